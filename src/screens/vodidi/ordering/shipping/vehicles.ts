import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/form/formField';
import { matching } from '@/components/form/lookup';

/** The vehicles of a logistics category; a searched plate may stand anywhere in an option's label. */
export async function vehicles({ logisticsType, plateNumber, ...query }: Params & { logisticsType?: string; plateNumber?: string }) {
  const records = await vodidiStorage.getVehicleList({ ...query, logisticsCompanyType: logisticsType, plateNumber });
  const options = (records ?? []).map((vehicle): Choice => {
    const { driverName = '', driverPhone = '' } = vehicle;
    return { ...vehicle, label: [driverName, vehicle.plateNumber, driverPhone].join(' '), value: String(vehicle.plateNumber) };
  });
  const itemList = matching(options, plateNumber);
  return { currentPage: 1, totalPage: 1, totalNum: itemList.length, itemList };
}
