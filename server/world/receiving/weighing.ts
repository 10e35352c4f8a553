import { findGoods } from '../goods';
import type { Body } from '../record';
import { documents } from './stockIn';
import { plans } from '../issuing/stockOut';

/** Deliveries on the weighbridge. The loaded vehicle is weighed first, then the empty one. */

/** A vehicle that delivers or collects goods of a plan. */
export interface Delivery extends Body {
  type: 'INPUT' | 'OUT';
  carNo: string;
  customerId: string;
  customerName: string;
  consignmentNo: string;
  /** The goods on the vehicle. */
  product: Body;
}

const plates = ['沪B·06K17', '苏B·M5521', '浙B·33T08'];
const platesOf = new Map<unknown, string>();
/** A plate for a delivery without a vehicle. It stays the same afterwards. */
function plateOf(planId: unknown): string {
  const plate = platesOf.get(planId) ?? plates[platesOf.size % plates.length]!;
  platesOf.set(planId, plate);
  return plate;
}

const isWeighed = ({ unitType }: Body): boolean => unitType === 'Weight_Unit';

const coming = (): Delivery[] =>
  documents
    .filter(({ kind, inboundCategory, status }) => kind === 'plan' && inboundCategory === 'COMMODITY_STORAGE' && status === 'INTEND')
    .flatMap(({ items, ...plan }) => items.filter(isWeighed).map((item) => ({ plan, item })))
    .map(({ plan, item }): Delivery => {
      const { productId, productName, unitName, planQuantity: planCount, storageInputPlanItemId: sourceId } = item;
      return {
        type: 'INPUT',
        carNo: plan['carSn'] ?? plateOf(plan['id']),
        customerId: plan['customerId'],
        customerName: plan['customerName'],
        consignmentNo: plan['warehousingPlanSn'],
        product: { productId, productName, unitName, planCount, sourceId, planId: plan['id'] },
      };
    });

/** The inspections of products: one is finished, and one is not. All other products need none. */
const inspections: Record<string, Body | undefined> = {
  7402: { inspectionId: '811', inspectionItemId: '8111' },
  7003: { inspectionId: '812' },
};

const leaving = (): Delivery[] =>
  plans
    .filter(({ planType }) => planType === 'SALES_ORDER')
    .flatMap(({ storageOutPlanItemList: items, ...plan }) => items.filter(isWeighed).map((item) => ({ plan, item })))
    .map(({ plan, item }): Delivery => {
      const { productId, productName, unitName, planCount, storageOutPlanItemId: sourceId } = item;
      return {
        type: 'OUT',
        carNo: plan['plateNumber'] ?? plates[0],
        customerId: plan['customerId'],
        customerName: plan['customerName'],
        consignmentNo: plan['sourceFromNumber'],
        product: { productId, productName, unitName, planCount, sourceId, planId: plan.storageOutPlanId, ...inspections[productId] },
      };
    });

/** All planned deliveries of goods that are sold by weight. */
export const deliveries = (): Delivery[] => [...coming(), ...leaving()];

export const weighings: Body[] = [];
let lastId = 60;

/** A load with the data of its product. */
export function withProduct(load: Body): Body {
  const { productName, baseUnitName: unitName } = findGoods(load['productId'])!;
  const { sourceId, planId } = load;
  return { ...load, productInfoDTO: { productName, unitName, sourceId, planId } };
}

export function addWeighing(body: Body): Body {
  lastId += 1;
  const weighing = { ...withProduct(body), id: String(lastId), status: 'WAIT_WEIGHT' };
  weighings.unshift(weighing);
  return weighing;
}

for (const { product, ...delivery } of [...coming().slice(0, 2), ...leaving()]) addWeighing({ ...product, ...delivery });
const weighedOnce = (type: Delivery['type'], weights: Body): void =>
  void Object.assign(
    weighings.find((weighing) => weighing['type'] === type)!,
    { status: 'WEIGHING', ...weights },
  );
weighedOnce('INPUT', { grossWeight: 18_460 });
weighedOnce('OUT', { tare: 4_620 });
