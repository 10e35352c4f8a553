import type { ChangeableLine, ChangeableOrder, ChangeableQuantity, StateQuantity } from '@/api/records/saleProjects/orderChanges';
import { math } from '@/core/unit/money';
import { consignments } from '../ordering/consignments';
import './independent';
import { orders, type StoredOrder } from '../ordering/orders';
import { withQuantity } from '../ordering/pricing';
import { type Body, refuse } from '../record';

/** Sales orders that can still be changed, and the functions that change them. */

const accepted = 'ACCEPT_ORDER_STATUS';
const inProduction = ['PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS'];
const inStock = ['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse'];
const here = [accepted, ...inProduction, ...inStock];
/** Whether goods in this state were not shipped yet. */
export const isHere = (state = ''): boolean => here.includes(state);

export const changeableOrders = (): StoredOrder[] =>
  orders.filter(({ orderType, orderStatus }) => orderType === 'Sale' && isHere(orderStatus));

export function changeableOrder(orderNo: unknown): StoredOrder {
  return changeableOrders().find((each) => each.orderNo === orderNo) ?? refuse('该订单已不能变更');
}

export function lineIn(order: StoredOrder, itemId: unknown): Body {
  return order.orderMerchandiseDTO.find((each) => each['itemId'] === String(itemId)) ?? refuse('商品不在订单中');
}

const sum = (quantities: Record<string, number>, states = Object.keys(quantities)): number =>
  math.add(...states.map((state) => quantities[state] ?? 0));

/** The quantities of a line by state. In an accepted order, a part may already be in a later state. */
export function quantitiesOf({ orderStatus }: StoredOrder, line: Body): Record<string, number> {
  const elsewhere: Record<string, number> = orderStatus === accepted ? { ...line['ahead'] } : {};
  for (const { orderStatus: state, orderMerchandiseDTOS } of consignments) {
    const gone = orderMerchandiseDTOS.filter(({ id }) => id === line['id']).map(({ businessQuantity }) => businessQuantity);
    if (gone.length) elsewhere[state] = math.add(elsewhere[state], ...gone);
  }
  const rest = math.subtract(line['businessQuantity'], sum(elsewhere));
  return { ...(rest > 0 && { [orderStatus]: rest }), ...elsewhere };
}

/** The quantity of a line that can be changed. Another quantity is only possible before production, other changes until the shipment. */
export function changeableQuantity(order: StoredOrder, line: Body, changeType: unknown): ChangeableQuantity & { changeQuantity: number } {
  const quantities = quantitiesOf(order, line);
  return {
    orderQuantity: line['businessQuantity'],
    changeQuantity: sum(quantities, changeType === 'Quantity_Change' ? [accepted] : here),
    acceptQuantity: sum(quantities, [accepted]),
    productionQuantity: sum(quantities, inProduction),
    inventoryQuantity: sum(quantities, inStock),
  };
}

const toChangeable = (order: StoredOrder, line: Body): ChangeableLine => ({
  itemId: line['itemId'],
  productId: line['materialId'],
  productCode: line['materialCode'],
  productName: line['productName'],
  picturePath: line['picturePath'],
  unitType: line['unitType'],
  smallestUnitId: line['smallestUnitId'],
  smallestUnitName: line['smallestUnitName'],
  gradeList: line['orderProductGradeDTOS'],
  gradeInfo: line['diameterRangeStr'] && { lengthRangeStr: line['lengthRangeStr'], diameterRangeStr: line['diameterRangeStr'] },
  packageRelationJson: line['packageJsonValue'],
  packageRelationName: line['packageValueList'],
  orderQuantity: line['businessQuantity'],
  unitPrice: line['unitPrice'],
  makeUpPrice: line['makeUpPrice'],
  totalMakeUpPrice: line['totalMakeUpPrice'],
  dealTotalPrice: line['dealTotalPrice'],
  warehouseType: line['warehouseType'],
  planDate: line['demandDeliveryTime'],
  itemStatusList: Object.entries(quantitiesOf(order, line)).map(([orderStatus, businessQuantity]): StateQuantity => ({
    itemId: line['itemId'],
    orderStatus,
    businessQuantity,
    smallestUnitName: line['smallestUnitName'],
    operateStatus: 'UNKNOWN',
  })),
});

export function toChangeableOrder(order: StoredOrder): ChangeableOrder & { orderItemList: ChangeableLine[] } {
  const { orderNo, orderStatus, connectionFlag, zezevaFlag, pageType, orderMerchandiseDTO: lines } = order;
  const { warehouseId, warehouseName, warehouseType } = lines[0] ?? {};
  return {
    orderNo,
    connectionFlag,
    zezevaFlag,
    warehouseId,
    warehouseType,
    warehouseName: warehouseName ?? '本仓',
    pageType: pageType ?? 'GENERAL_ORDER',
    addFlag: !inStock.includes(orderStatus),
    orderItemList: lines.map((line) => toChangeable(order, line)),
  };
}

const cents = (amount: number): number => Math.round(amount * 100) / 100;

/** Sets another quantity or price of a line. Agreed prices are not changed by policies. */
export function agree(line: Body, { quantity = line['businessQuantity'], price }: { quantity?: number; price?: number }): void {
  const packs = math.divide(line['businessQuantity'], line['orderQuantity']);
  if (price !== undefined)
    Object.assign(line, { unitPrice: price, businessDealPrice: price, dealPrice: math.add(price, line['makeUpPrice']) });
  Object.assign(line, withQuantity(line, quantity), {
    orderQuantity: math.divide(quantity, packs),
    totalMakeUpPrice: cents(math.multiply(line['makeUpPrice'], quantity)),
  });
}

/** Updates the totals of an order after a change of its lines. Discounts by coupons stay, and the last instalment gets the difference. */
export function addUp(order: StoredOrder): void {
  const all = order.orderMerchandiseDTO.flatMap((line) => [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]);
  const total = math.add(...all.map(({ dealTotalPrice }) => dealTotalPrice));
  const change = math.subtract(total, order['orderTotalPrice']);
  Object.assign(order, {
    orderTotalPrice: total,
    orderDealTotalPrice: Math.max(0, math.add(order['orderDealTotalPrice'], change)),
    tax: math.add(...all.map(({ totalTax }) => totalTax)),
  });
  const terms: Body = order['paymentTerms'] ?? {};
  const last = terms['payDetailList']?.at(-1);
  if (last) last.payMoney = math.add(last.payMoney, change);
  else if (terms['secondPayMoney']) terms['secondPayMoney'] = math.add(terms['secondPayMoney'], change);
}
