import { percent } from '@/core/unit/money';

/** The order values that the server writes, with the labels that the user sees. All look-ups of labels are views of these tables. */

/** States of an order line, in the order of an order's life. */
export const orderStates = {
  PENDING_REVIEW_ORDER_STATUS: '待审',
  ACCEPT_ORDER_STATUS: '受订',
  PENDING_ORDER_STATUS: '待制',
  MAKING_ORDER_STATUS: '在制',
  IN_THE_WAREHOUSE_ORDER_STATUS: '在库',
  In_Local_Warehouse: '本仓在库',
  TO_BE_DELIVERED_ORDER_STATUS: '待发',
  LOADING_ORDER_STATUS: '装车中',
  ON_THE_WAY_ORDER_STATUS: '在途',
  THE_ARRIVAL_ORDER_STATUS: '到货',
  STORAGE_ORDER_STATUS: '入库',
  RETURN_ORDER_STATUS: '退回',
  INVALID_ORDER_STATUS: '失效',
  ORDER_BUYING_STATUS: '申购中',
  AGENT_APPROVAL_STATUS: '代理商代审',
  OUT_WAREHOUSE_CLOSING_CASE_STATUS: '出库结案',
  ENTER_WAREHOUSE_CLOSING_CASE_STATUS: '入库结案',
} as const;

export type OrderState = keyof typeof orderStates;

/** The tabs whose rows are consignments rather than orders. */
export const consignmentStates: readonly string[] = [
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'ON_THE_WAY_ORDER_STATUS',
  'THE_ARRIVAL_ORDER_STATUS',
  'STORAGE_ORDER_STATUS',
] satisfies OrderState[];

/** Label of a state in a list of orders; undefined for an unknown code. */
export function getSastus(code = ''): string | undefined {
  return code === 'ORDER_BUYING_STATUS' ? '--' : orderStates[code as OrderState];
}

/** The state of an order that was opened from its approval; undefined if the approval doesn't tell. */
export function approvalOrderState(auditState?: string): OrderState | undefined {
  if (auditState === 'Wait_Audit' || auditState === 'Wait_Up_Audit') return 'PENDING_REVIEW_ORDER_STATUS';
  return auditState === 'Already_Fail' ? 'INVALID_ORDER_STATUS' : undefined;
}

export type Connection = 'connect' | 'no_connect';
export type ResourceType = 'AGENT' | 'COMMON';

/** A customer who buys through an agent counts as an agent's resource. */
export const resourceTypeOf = (orderCategory?: string): ResourceType =>
  orderCategory === 'ORDER_CATEGORY_AGENT_ORDER' || orderCategory === 'ORDER_CATEGORY_TRADE_ORDER' ? 'AGENT' : 'COMMON';

/** Terms of payment. `code` is the picker's number, `payType` the condition of the payment dialog. */
export const payTerms = [
  { payTerm: 'CashPay', label: '有款下单', code: '0', payType: 'HAVEMONEYORDER' },
  { payTerm: 'CashShip', label: '有款发货', code: '1', payType: 'HAVEMONEYGOODS' },
  { payTerm: 'CashOnDelivery', label: '货到付款', code: '2', payType: 'GOODSPAYMONEY' },
  { payTerm: 'Installment', label: '分期付款', code: '4', payType: 'PERIODPAYMONEY' },
  { payTerm: 'UnKnown', label: '未定义' },
  { payTerm: 'PayInAdvance', label: '预付' },
  { payTerm: 'AdvancePayment', label: '垫付' },
] as const;

/** The terms to choose from: for methods that take a term's name, and for those that take its number. */
export const termsByName = payTerms.flatMap((term) => ('code' in term ? [{ label: term.label, value: term.payTerm }] : []));
export const termsByCode = payTerms.flatMap((term) => ('code' in term ? [{ label: term.label, value: term.code }] : []));

export type PayTerm = (typeof payTerms)[number]['payTerm'];

export const payTermMap: Record<string, string> = Object.fromEntries(payTerms.map(({ payTerm, label }) => [payTerm, label]));

const payTermOf = (value: unknown) =>
  payTerms.find(
    (term) =>
      term.payTerm === value || term.label === value || ('code' in term && (term.code === String(value ?? '') || term.payType === value)),
  );

/** Label of a term, given by name, label, number or payment condition; empty for anything else. */
export const getPayTerm = (value?: unknown): string => payTermOf(value)?.label ?? '';

/** The term's name, from any of the ways in which it is written. */
export const toPayTerm = (value?: unknown): PayTerm | undefined => payTermOf(value)?.payTerm;

export const isByInstalments = (value?: unknown): boolean => toPayTerm(value) === 'Installment';

/** The payment dialog's condition for a term of payment, if there is one. */
export function toPayType(value?: unknown) {
  const term = payTermOf(value);
  return term && 'payType' in term ? term.payType : undefined;
}

/** Sales policies that apply to a line. */
export const policyMap: Record<string, string> = {
  Base_Authorization: '基础授权',
  Base: '基础政策',
  Tying: '搭售',
  Buy_Gifts: '买赠',
  Quantity: '数量',
  Buy_Rebate: '买返',
  Come_Account: '来款',
  Integral: '积分',
  Commission: '佣金',
  Payment: '付款',
  Staff_Authorization: '员工授权',
  Credit: '授信管理',
  Total_Buy_Rebate: '总买返',
  Non: '无',
};

/** Kinds that are never listed as the policies of a line. */
export const hidePolicy: readonly string[] = ['Non', 'Base_Authorization'];

export const logisticsCategories = [
  { label: '自营车辆', value: 'AUTOTROPHY' },
  { label: '社会车辆', value: 'ECTOCYST' },
  { label: '柯塔帕克', value: 'KOLTAPAXEL' },
  { label: '柯塔润达', value: 'KOLTARUNDO' },
  { label: '无', value: 'NO_VEHICLE' },
  { label: '快递', value: 'EXPRESS_DELIVERY' },
] as const;

export type LogisticsCategory = (typeof logisticsCategories)[number]['value'];

export const logisticsCompanyMap: Record<string, string> = Object.fromEntries(
  logisticsCategories.map(({ value, label }) => [value, label]),
);

/** The categories to choose from, without those in `filter`. */
export const getLogisticsOptions = ({ filter = [] }: { filter?: readonly LogisticsCategory[] } = {}) =>
  logisticsCategories.filter(({ value }) => !filter.includes(value)).map((option) => ({ ...option }));

/** The platform's own logistics system: its shipments carry transport terms, and are changed there alone. */
export const isPlatformLogistics = (category?: string): boolean => category === 'KOLTAPAXEL' || category === 'KOLTARUNDO';

/** Categories whose shipments need a vehicle. */
export const needsVehicle = (category?: string): boolean => category === 'AUTOTROPHY' || category === 'ECTOCYST';

/** Whether an order is paid, as a text for its detail. */
export const getisPayed = (isPayed?: unknown): string => (['1', 'true', 'PAYED'].includes(String(isPayed)) ? '已付款' : '未付款');

export const productNatureMap: Record<string, string> = { PRODUCT: '商品', INSTALL_AUXILIARY: '安装辅料' };

export const plateStatusMap: Record<string, string> = { CAR_HAS_ARRIVED: '车已到', CAR_NOT_ARRIVED: '车未到', CAR_NOT_FIX: '未定车' };

/** The warehouse that serves a line, from the chosen option: an empty value or "0" is the company's own. */
export function warehouseOf({
  value,
  label,
  warehouseName = label,
}: { value?: string | number; label?: string; warehouseName?: string } = {}) {
  const isLocal = !value || String(value) === '0';
  return isLocal
    ? { warehouseType: 'LOCAL_WAREHOUSE' as const, warehouseId: '' }
    : { warehouseType: 'DIFFERENT_WAREHOUSE' as const, warehouseId: String(value), warehouseName };
}

/** The tax rate of an order's line as a text. `rate` is a ratio, or a text that has its "%" already. */
export const taxRateText = (rate: unknown): string => {
  const text = String(rate || '');
  return !text || text.includes('%') ? text : percent(text);
};

/** Whether the buyer does not pay from the balance. Orders say so by a word, orders from the cart by a number. */
export const leavesBalance = (useCutBillFlag: unknown): boolean => ['Not_UseCutBill', '1'].includes(String(useCutBillFlag));
