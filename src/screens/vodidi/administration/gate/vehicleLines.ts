import type { GateCustomer, PlannedGoods, VehicleEntry, VehicleOrder, VehiclePlan, VehicleWay } from '@/api/records/administration/gate';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { isNumber, numberOf, quantityRule } from '@/vocabulary/quantities';

/** The driver who brings or collects the goods of all lines. */
export interface VehicleForm {
  driverName: Choice;
  carSn: Choice;
  phone: Choice;
  connectCustomer: Chosen<GateCustomer>;
}

export interface GoodsForm {
  connectOrder: Chosen<VehiclePlan>;
  goodMess: Chosen<PlannedGoods>;
  number: Choice;
}

export interface VehicleLine {
  order: Chosen<VehiclePlan>;
  goods: Chosen<PlannedGoods>;
  quantity: number;
}

interface WayRules {
  /** The title of a quantity. */
  noun: string;
  plannedOf: (goods: PlannedGoods) => number | undefined;
  /** Whether only the planned quantity can go. */
  isWhole: (order?: VehiclePlan) => boolean;
  /** Why goods of this order cannot be on a vehicle with those of other orders. */
  apart: (order: VehiclePlan) => string | undefined;
}

const international = '国际业务托运单不能和其他单号合并添加';
const isConsignment = ({ type }: VehiclePlan = {}): boolean =>
  type === 'IN_CONSIGNMENT_RECEIPT' || type === 'IN_FOREIGN_CONSIGNMENT_RECEIPT';

/** The rules in which arriving goods and leaving goods differ. */
export const wayRules: Record<VehicleWay, WayRules> = {
  ARRIVAL: {
    noun: '来货量',
    plannedOf: ({ planQuantity }) => planQuantity,
    isWhole: isConsignment,
    apart: (order) => (isConsignment(order) ? international : undefined),
  },
  DEPARTURE: {
    noun: '发货量',
    plannedOf: ({ planCount }) => planCount,
    isWhole: () => true,
    apart: ({ sourceType }) => {
      if (sourceType === 'Inter') return international;
      return sourceType === 'HIRE' || sourceType === 'RENTORDER' ? '租赁单不能和其他单号合并添加' : undefined;
    },
  },
};

/** A mobile number. The gate accepts more numbers than the other pages. */
const isMobile = (text: string): boolean => /^(13\d|14[57]|15[0-35-9]|1[6-9]\d)\d{8}$/.test(text);

const keyOf = ({ productId = '', itemId = '' }: PlannedGoods): string => `${productId} ${itemId}`;

/** The lines with one more. Throws why it cannot be added. */
export function addVehicleLine(
  way: VehicleWay,
  lines: VehicleLine[],
  { connectOrder: order, goodMess: goods, number }: GoodsForm,
  { phone }: Pick<VehicleForm, 'phone'>,
): VehicleLine[] {
  const { noun, plannedOf, apart } = wayRules[way];
  const text = textOf(number);
  const quantity = numberOf(text, { from0: true });
  const planned = plannedOf(goods) ?? Infinity;
  if (text.startsWith('-') && numberOf(text.slice(1), {}) !== undefined) throw `${noun}不能小于零`;
  if (quantity === undefined) throw `${noun}只能输入数字`;
  if (quantity > planned) throw `${noun}不能大于计划量`;
  // The planned quantity is always accepted, since the user mostly cannot change it.
  if (quantity !== planned && !isNumber(String(quantity), { ...quantityRule(goods.unitType), from0: true })) throw `${noun}格式不正确`;
  if (!isMobile(textOf(phone))) throw '请输入正确的手机号';
  const isSameOrder = (line: VehicleLine): boolean => line.order.label === order.label;
  if (lines.some((line) => isSameOrder(line) && keyOf(line.goods) === keyOf(goods))) throw '相同单号下的相同商品不能重复添加';
  const other = lines.find((line) => !isSameOrder(line));
  const refusal = other && (apart(order) ?? apart(other.order));
  if (refusal) throw refusal;
  return [...lines, { order, goods, quantity }];
}

/** The goods, grouped by their plans in the order of entry. Several plans can have the same order number. */
function ordersOf(lines: VehicleLine[]): VehicleOrder[] {
  const planIds = [...new Set(lines.map(({ order }) => order.value))];
  return planIds.map((planId) => {
    const own = lines.filter(({ order }) => order.value === planId);
    const items = own.map(({ goods, quantity }) => ({
      productId: goods.productId,
      itemId: goods.itemId,
      quantity,
      productName: getDistinctProductName(goods),
      unitName: getUnitName(goods),
    }));
    return { planId, orderNo: own[0]!.order.label, items };
  });
}

/** A vehicle with its goods, as the server takes it. */
export const vehicleOf = ({ head, lines }: Entered<VehicleForm, VehicleLine>): Omit<VehicleEntry, 'type' | 'moduleId'> => ({
  carSn: textOf(head.carSn),
  driverName: textOf(head.driverName),
  driverMobile: textOf(head.phone),
  customerId: head.connectCustomer.value,
  customerName: head.connectCustomer.label,
  orderList: ordersOf(lines),
});
