import type { Cargo } from '@/api/records/zezeva/cargoFlow';
import { vehicleStates } from '@/vocabulary/vehicleStates';
import { ownCompany } from '../companies';
import { type Consignment, consignments, travel } from '../ordering/consignments';
import { billNumber, daysAgo } from '../dates';
import { shortname, tradingCompany } from './accounts';

/** Consignments, as their sellers and buyers can follow them. */

interface StoredCargo extends Cargo {
  supplierEnterpriseId?: string;
  purchaseEnterpriseId?: string;
}

const stateOf: Partial<Record<Consignment['orderStatus'], string>> = {
  TO_BE_DELIVERED_ORDER_STATUS: 'car_take',
  LOADING_ORDER_STATUS: 'car_loading',
  ON_THE_WAY_ORDER_STATUS: 'car_onTheWay',
  THE_ARRIVAL_ORDER_STATUS: 'car_goArrival',
  STORAGE_ORDER_STATUS: 'car_success',
};

const hour = 3_600_000;

/** Sets the state of a consignment, with a time that fits. Each step takes three hours. */
function inState(cargo: StoredCargo, logisticsStatus: string): StoredCargo {
  const { time } = vehicleStates[logisticsStatus] ?? {};
  const hours = 3 * Object.keys(vehicleStates).indexOf(logisticsStatus);
  return { ...cargo, logisticsStatus, ...(time && { [time]: Math.min(Date.now(), Number(cargo.createDate) + hours * hour) }) };
}

const toCargo = ({ orderStatus, ...consignment }: Consignment): StoredCargo =>
  inState(consignment, consignment['numberPlate'] ? (stateOf[orderStatus] ?? 'car_unknow') : 'car_untake');

/** States that no consignment gets by itself. The last one is unknown to the application. */
const otherStates = ['car_untake', 'car_comeArrival', 'car_assembleFinish', 'car_disabled', 'car_unknow', 'car_weighing'];

const others = otherStates.flatMap((state, index) =>
  ['supplierEnterpriseId', 'purchaseEnterpriseId'].map((ownSide, place) => {
    const samples = consignments.filter((consignment) => consignment[ownSide] === ownCompany);
    const createDate = daysAgo(index + 1, '10:20');
    const deliveryApplyNo = billNumber('TY', 900 + 10 * place + index, createDate);
    const vehicle = state === 'car_untake' && { numberPlate: undefined, driverName: undefined, driverPhone: undefined };
    return inState({ ...toCargo(samples[index % samples.length]!), ...vehicle, deliveryApplyNo, createDate: createDate.getTime() }, state);
  }),
);
// A consignment from an unknown supplier
others.findLast(({ logisticsStatus }) => logisticsStatus === 'car_disabled')!.supplierEnterpriseId = '2999';

/** The consignments that a user's company sends or receives, with the other company. */
export function cargoOf(userName: string, type: 'go' | 'come'): Cargo[] {
  const company = tradingCompany(userName);
  const newestFirst = [...travel().map(toCargo), ...others].toSorted((one, other) => Number(other.createDate) - Number(one.createDate));
  return newestFirst.flatMap((cargo) => {
    const { supplierEnterpriseId: seller, purchaseEnterpriseId: buyer } = cargo;
    const [own, customerId] = type === 'go' ? [seller, buyer] : [buyer, seller];
    return own === company ? [{ ...cargo, customerId, customerName: shortname(customerId) || undefined }] : [];
  });
}
