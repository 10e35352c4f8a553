import type { InspectionDocument, InspectionState, InspectionSubject } from '@/api/records/quality/inspectionDocuments';
import { approver, decide, withhold } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { findOrder, orders } from '../ordering/orders';
import { findPartner } from '../partners';
import { type Body, idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { testedEarlier } from './testedItems';

export interface StoredDocument extends InspectionDocument {
  businessNo: string;
  businessType: InspectionSubject;
  status: InspectionState;
  isAudit?: boolean;
}

const nextId = idsAfter(7500);

export const productOf = (productId: unknown) => {
  const { productId: id, productName, baseUnitName: unitName } = findGoods(productId) ?? refuse('产品不存在');
  return { productId: id, productName, unitName };
};

// Customers' orders

const isToBeDelivered = ({ orderType, orderStatus }: (typeof orders)[number]): boolean =>
  orderType === 'Sale' && ['MAKING_ORDER_STATUS', 'IN_THE_WAREHOUSE_ORDER_STATUS'].includes(orderStatus);

/** Customers' orders whose goods can be inspected before the shipment. */
export const ordersToInspect = () => orders.filter(isToBeDelivered);

export const customerOf = (order: Body) => {
  const { companyId, companyName } = findPartner(order['customerId']) ?? refuse('客户不存在');
  return { companyId, companyName };
};

/** The products of an order, with the quantity to be inspected. */
export const productsToInspect = (orderNo: unknown) =>
  (findOrder({ orderNo })?.orderMerchandiseDTO ?? []).map(({ materialId, orderQuantity }) => ({
    ...productOf(materialId),
    quantity: Number(orderQuantity),
  }));

export function enterDocument(createUser: string, entry: Partial<StoredDocument>, date = new Date()): StoredDocument {
  const documentsId = nextId();
  return {
    id: `9${documentsId}`,
    documentsId,
    businessNo: billNumber('JY', documentsId, date),
    businessType: 'DELIVERY_INSPECTION',
    status: 'WAIT_SUBMIT',
    createUser,
    createDate: dateTime(date),
    ...entry,
  };
}

export const documents: StoredDocument[] = [];

function first(
  businessType: InspectionSubject,
  status: InspectionState,
  productId: string,
  days: number,
  own: Partial<StoredDocument>,
): void {
  const doc = enterDocument('sumin', { businessType, status, productSimpleDTO: productOf(productId), ...own }, daysAgo(days, '10:30'));
  const samples = Number(doc.inspectionQuantity);
  if (['WAIT_AUDIT', 'HANDLE_OK'].includes(status))
    Object.assign(doc, { judge: '合格', operateName: findStaff('weizihan')!.staffName, itemBOList: testedEarlier(productId, samples) });
  if (status === 'HANDLE_NO' && !doc.judge) withhold(doc.businessNo);
  if (status === 'HANDLE_NO' && doc.judge) decide(doc.businessNo, approver, 'Already_Fail', daysAgo(days - 1), '粘度请复测');
  if (status === 'HANDLE_OK') decide(doc.businessNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (status === 'ALREADY_REJECT') decide(doc.businessNo, approver, 'ALREADY_REJECT', daysAgo(days - 1), '抽样量不足');
  documents.push(doc);
}

const forOrder = (index: number, inspectionQuantity: number): [string, Partial<StoredDocument>] => {
  const order = ordersToInspect()[index]!;
  const [{ productId, quantity } = productsToInspect(order.orderNo)[0]!] = productsToInspect(order.orderNo);
  const { companyId: customerId, companyName: customerName } = customerOf(order);
  return [productId, { customerId, customerName, orderNo: order.orderNo, productQuantity: quantity, inspectionQuantity }];
};

const delivered = (status: InspectionState, days: number, index: number, samples: number, more: Partial<StoredDocument> = {}): void => {
  const [productId, own] = forOrder(index, samples);
  first('DELIVERY_INSPECTION', status, productId, days, { ...own, ...more });
};
delivered('WAIT_SUBMIT', 0, 0, 2);
delivered('ALREADY_REJECT', 3, 1, 1);
delivered('HANDLE_NO', 1, 2, 3);
delivered('WAIT_AUDIT', 2, 3, 2);
// A record that another user has to approve
delivered('WAIT_AUDIT', 2, 4, 1, { isAudit: false });
delivered('HANDLE_OK', 6, 5, 5);

// The approver has returned these for new readings.
first('PURCHASED_INSPECTION', 'HANDLE_NO', '7003', 4, {
  productQuantity: 400,
  inspectionQuantity: 2,
  judge: '合格',
  operateName: '吕思思',
  itemBOList: testedEarlier('7003', 2),
});
// The inspector says how many samples there are.
first('PURCHASED_INSPECTION', 'HANDLE_NO', '7005', 1, { productQuantity: 60 });
// There is no standard for this inspection.
first('PURCHASED_INSPECTION', 'HANDLE_NO', '7204', 1, {
  productQuantity: 120,
  inspectionQuantity: 2,
  operateName: undefined,
  judge: undefined,
});
first('PURCHASED_INSPECTION', 'WAIT_AUDIT', '7400', 2, { productQuantity: 12_000, inspectionQuantity: 8 });
first('PURCHASED_INSPECTION', 'HANDLE_OK', '7402', 9, { productQuantity: 800, inspectionQuantity: 3 });

const made = {
  manufactureSn: billNumber('ZL', 502, daysAgo(9)),
  schedulingName: '早班',
  productionLineName: '一号线',
  productionTeam: '甲班',
};
first('PRODUCT_INSPECTION', 'HANDLE_NO', '7002', 1, { ...made, productQuantity: 900, inspectionQuantity: 2 });
first('PRODUCT_INSPECTION', 'HANDLE_NO', '7104', 1, { productQuantity: 600, inspectionQuantity: 1, productionLineName: '二号线' });
first('PRODUCT_INSPECTION', 'WAIT_AUDIT', '7106', 2, { ...made, productQuantity: 300, inspectionQuantity: 2 });
first('PRODUCT_INSPECTION', 'HANDLE_OK', '7108', 12, { ...made, productQuantity: 450, inspectionQuantity: 2 });
