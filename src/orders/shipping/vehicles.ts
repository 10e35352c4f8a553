import { type Call, pagedAs, type Params } from '@/api/endpoint';
import type { Vehicle } from '@/api/records/ordering/shipping';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField, UploadEntry } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { form } from '@/documents/ask';
import { askAndSend } from '@/documents/sendOnce';
import { vehicleFault } from './addressForms';

/** The vehicles of a logistics category; a searched plate may stand anywhere in an option's label. */
export const vehicles = pagedAs(vodidiStorage.getVehicleList, async (asked: Params & { logisticsType?: string; plateNumber?: string }) => {
  const { logisticsType, plateNumber, ...query } = asked;
  const records = await vodidiStorage.getVehicleList({ ...query, logisticsCompanyType: logisticsType, plateNumber });
  const options = (records ?? []).map((vehicle): Choice => {
    const { driverName = '', driverPhone = '' } = vehicle;
    return { ...vehicle, label: [driverName, vehicle.plateNumber, driverPhone].join(' '), value: String(vehicle.plateNumber) };
  });
  const itemList = matching(options, plateNumber);
  return { currentPage: 1, totalPage: 1, totalNum: itemList.length, itemList };
});

/** The vehicle that travels under a plate. */
export async function vehicleWithPlate(
  plateNumber: string | undefined,
  logisticsType: string | undefined,
  rel: PermissionRecord,
): Promise<Choice | undefined> {
  const query = { currentPage: 1, pageSize: 20, plateNumber, logisticsType };
  const { itemList } = await vehicles(withRel(query, rel));
  return itemList.find(({ value }) => value === String(plateNumber));
}

interface VehicleForm {
  plateNumber?: Choice;
  motorcycleType?: Choice;
  driverName?: Choice;
  phone?: Choice;
  loadingVolume?: Choice;
  loadCount?: Choice;
  image?: UploadEntry[];
}

const rows: FormField<VehicleForm>[] = [
  { type: 'input', title: '车牌号码', name: 'plateNumber', required: true },
  { type: 'input', title: '车型', name: 'motorcycleType' },
  { type: 'input', title: '司机名称', name: 'driverName', required: true },
  { type: 'input', title: '手机号码', name: 'phone', required: true, attr: { keyboardType: 'phone-pad' } },
  { type: 'input', title: '装载体积', name: 'loadingVolume' },
  { type: 'input', title: '装载重量', name: 'loadCount' },
  { type: 'upload', title: '车辆图片', name: 'image', attr: { num: 3 } },
];

function toRecord({ plateNumber, motorcycleType, driverName, phone, loadingVolume, loadCount, image }: VehicleForm): Vehicle {
  const [vehicleFrontImg = '', vehicleBackImg = '', vehicleSideImg = ''] = filePaths(image);
  return {
    plateNumber: plateNumber?.value,
    motorcycleType: motorcycleType?.value,
    driverName: driverName?.value,
    phone: phone?.value,
    loadingVolume: loadingVolume?.value,
    loadCount: loadCount?.value,
    vehicleFrontImg,
    vehicleBackImg,
    vehicleSideImg,
    makeUse: 'ENABLE',
    logisticsCompanyType: 'ECTOCYST',
  };
}

/** Asks for a hired vehicle with its driver, or for changes of one. */
export function enterVehicle(save: (record: Vehicle) => Call, vehicle: Vehicle = {}): Promise<boolean> {
  const { vehicleId, driverPhone, phone = driverPhone, vehicleFrontImg, vehicleBackImg, vehicleSideImg } = vehicle;
  const image = [vehicleFrontImg, vehicleBackImg, vehicleSideImg].filter(Boolean);
  return askAndSend(form(vehicleId ? '修改车辆' : '新增车辆', rows, { ...vehicle, phone, image }), (values) => {
    const record = toRecord(values);
    const fault = vehicleFault(record);
    if (fault) throw fault;
    return save({ ...record, vehicleId });
  });
}
