import { findGoods } from './goods';
import { documents, type StockInDocument } from './stockIn';

/** Deliveries on the weighbridge: first the loaded vehicle is weighed, then the empty one. */

type Body = Record<string, any>;

/** A vehicle that brings goods of a plan. */
export interface Delivery {
  carNo: string;
  customerId: string;
  customerName: string;
  consignmentNo: string;
  plan: StockInDocument;
}

const plates = ['沪B·06K17', '苏B·M5521', '浙B·33T08'];

/** Whatever is planned and sold by weight comes over the bridge. */
export const deliveries: Delivery[] = documents
  .filter(({ kind, inboundCategory, status }) => kind === 'plan' && inboundCategory === 'COMMODITY_STORAGE' && status === 'INTEND')
  .filter(({ items }) => items.some(({ unitType }) => unitType === 'Weight_Unit'))
  .map((plan, index) => ({
    carNo: plan['carSn'] ?? plates[index],
    customerId: plan['customerId'],
    customerName: plan['customerName'],
    consignmentNo: plan['warehousingPlanSn'],
    plan,
  }));

export const weighings: Body[] = [];
let lastId = 60;

export const productOf = ({ plan }: Delivery): Body => {
  const [item] = plan.items;
  const { productId, productName, unitName, planQuantity } = item!;
  return { productId, productName, unitName, planCount: planQuantity, sourceId: item!['storageInputPlanItemId'], planId: plan['id'] };
};

export function addWeighing(body: Body): Body {
  const { productName, baseUnitName: unitName } = findGoods(body['productId'])!;
  const { sourceId, planId } = body;
  lastId += 1;
  const weighing = { ...body, id: String(lastId), status: 'WAIT_WEIGHT', productInfoDTO: { productName, unitName, sourceId, planId } };
  weighings.unshift(weighing);
  return weighing;
}

const [first, second] = deliveries;
for (const delivery of [first!, second!]) {
  const { carNo, customerId, customerName, consignmentNo } = delivery;
  addWeighing({ ...productOf(delivery), type: 'INPUT', carNo, customerId, customerName, consignmentNo });
}
Object.assign(weighings[0]!, { status: 'WEIGHING', grossWeight: 18_460 });
