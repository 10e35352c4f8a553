import type { CompanyInfo } from '@/api/records/account/companyRecord';
import { accountHelpers } from '@/api/accountHelpers';
import { call, type Call } from '@/api/endpoint';
import type { IndependentOrder, IndependentQuery, PricingSubject } from '@/api/records/saleProjects/independentOrders';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { OrderSum } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { firstOf, type Kind, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { partnerOwner } from '@/documents/owners';
import { getisPayed, getSastus, type OrderState } from '@/vocabulary/orders';
import { goodsOf, linesOf } from '@/orders/orderGoods';
import { termsFact } from '@/orders/terms/agreedTerms';
import { managersCell, managersOf } from '@/orders/managers';
import { foundText } from '@/orders/orderSums';
import { moneyOn, withSecrecy } from '@/orders/secrecy';
import { noteFacts } from '@/orders/terms/orderTerms';
import { cardLine, detailLine } from './independentLines';
import { approve, cancel, cancelOwn, cancelWaiting, entering, notes, remove, states, submit } from './independentOperations';
import { GradedOrderForm, IndependentOrderForm } from './IndependentOrderForm';

type Row = IndependentOrder & { companyInfo?: CompanyInfo };

/** The states of approved orders, which are the same as those of other sales orders. */
const approvedStates: OrderState[] = [
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
  'In_Local_Warehouse',
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'ON_THE_WAY_ORDER_STATUS',
  'THE_ARRIVAL_ORDER_STATUS',
  'STORAGE_ORDER_STATUS',
];
const approved = approvedStates.join(',');
/** The value of the tab with orders in all states, for those who have had a part in the approval. */
const everyState = 'all';

/** The tab of an order. If it is opened from an approval, that says how far the user's own part is, until the order has moved on. */
function tabOf({ orderStatus }: IndependentOrder, { _sourceType = '', auditState, tabValue }: RouteParams): string | undefined {
  const own = approvedStates.some((state) => state === orderStatus) ? approved : orderStatus;
  const isApproval = _sourceType === 'approval';
  if (!auditState || (!isApproval && _sourceType !== 'workTasks')) return own ?? tabValue;
  if (auditState === 'Wait_Audit') return own ?? states.waiting;
  if (auditState === 'Already_Fail') return own ?? states.failed;
  return isApproval ? everyState : approved;
}

const inquiry = { isQueryAuto: true, orderType: 'Sale', orderCategory: 'OrderCategory_Normal_Order', pendingFlag: false } as const;

const search = (query: IndependentQuery) => (): FormField[] => {
  const more = () => query;
  const customers = choices(
    vodidiOrder.getAutoCustomerOrSupplier,
    ({ shortname, purchaseEnterpriseName }) => shortname || purchaseEnterpriseName,
    ({ companyId, customerId }) => companyId || customerId,
    more,
  );
  const managers = choices(vodidiOrder.queryAutoStaffByUserId, 'staffName', 'staffName', more);
  return [
    choiceField('客户名称', 'customer', 'condition', customers, { placeholder: '请选择客户名称' }),
    choiceField('业务主管', 'workerName', 'condition', managers, { placeholder: '请选择业务主管' }),
    periodField,
  ];
};

const searchNames = {
  date: ['startTime', 'endTime'],
  customer: ['companyCondition', 'customerEnterpriseId'],
  workerName: 'staffNameCondition',
} as const;

const sumOf = ({ isPayed, discountTotalPrice, orderDealTotalPrice }: IndependentOrder, lines: OrderLine[], page: Page): string => {
  const quantity = unit.math.add(...lines.map(({ businessQuantity }) => Number(businessQuantity) || 0));
  const total = knownCurrency(discountTotalPrice ?? orderDealTotalPrice, { format: true });
  const pieces = quantity ? `共${unit.currency(quantity, { prefix: '' })}件商品  ` : '';
  return `${getisPayed(isPayed)}  ${pieces}${total ? `总额：${moneyOn(page)(total)}` : ''}`.trim();
};

/** Applications have a number of their own, and orders another. */
const applied: readonly string[] = Object.values(states);
/** Both numbers find an order. */
const numbers = { businessNo: ['orderNo', 'sourceBillNo'] } as const;

/** The orders in one state. */
function ordersIn(subject: PricingSubject, title: string, value: string, own: Partial<Tab<Row>> = {}): Tab<any> {
  const query = { ...inquiry, pageType: subject, ...(value === approved ? { orderStatusArray: approvedStates } : { orderStatus: value }) };
  const numberOf = ({ sourceBillNo, orderNo }: Row): string =>
    applied.includes(value) ? `申请单号：${sourceBillNo ?? ''}` : `订单号：${orderNo ?? ''}`;
  return tab<Row, OrderSum>({
    title,
    value,
    list: call(vodidiOrder.getAutoOrderInfo, query),
    complete: (rows) => accountHelpers.getCompanyListByIds(rows, 'purchaseEnterpriseId'),
    search: search(query),
    searchNames,
    figure: async (page, conditions) => {
      const found = call(vodidiOrder.getAutoOrderInfo, { ...query, ...conditions, currentPage: 1, pageSize: 1 });
      return (await page.read(firstOf<IndependentOrder>(found)))?.statisticsOrderInfoVO ?? {};
    },
    total: (count, { sumBusinessMoney }, _isSearched, page) => foundText('条业务信息', count, sumBusinessMoney, page),
    detail: ({ orderNo, dispatchNo }) =>
      firstOf<Row>(
        call(vodidiOrder.queryAutoPriceAll, {
          businessNo: orderNo ?? dispatchNo,
          isQueryAuto: true,
          currentPage: 1,
          pageSize: 10,
          startTime: '',
          endTime: '',
        }),
        numbers,
      ),
    approvals: ({ sourceBillNo, approvalType = '' }) => ({ billNo: sourceBillNo, approvalType }),
    owner: (order) => partnerOwner(order.companyInfo?.companyName || order.purchaseEnterpriseName || order.customerName, order),
    caption: (order) => ({ left: numberOf(order), right: managersOf(order)[0] && `主管：${managersOf(order)[0]}` }),
    lines: (order, page) => goodsOf(order).map((line) => cardLine(line, page)),
    sum: (order, page) => sumOf(order, goodsOf(order), page),
    ...own,
    onDetail: {
      caption: (order) => ({ left: numberOf(order), right: managersCell(order) }),
      lines: (order, page) => linesOf(order).map((line) => detailLine(line, page, value === states.waiting)),
      sum: (order, page) => sumOf(order, linesOf(order), page),
      facts: (order, page) => [termsFact(order, page), ...noteFacts(order, notes, page)],
      ...own.onDetail,
    },
  });
}

/** An order that was approved before, with all approved lines. By now they may be in several states. */
const approvedBefore = (subject: PricingSubject): Tab<any> =>
  ordersIn(subject, '全部', everyState, {
    isUnlisted: true,
    detail: ({ orderNo, dispatchNo, approvalType }) =>
      firstOf<Row>(call(vodidiOrder.queryBusinessDetailByNo, { approvalType, businessNo: dispatchNo ?? orderNo }) as Call<Row>, numbers),
    onDetail: {
      lines: (order, page) =>
        linesOf(order).map((line) => ({ ...detailLine(line, page, false), statusText: getSastus(line.orderStatus) ?? '本地在库' })),
    },
  });

function independentKind(subject: PricingSubject, approvalType: string, title: string, Form: typeof IndependentOrderForm): Kind {
  const { add, edit } = entering(Form);
  return withSecrecy({
    title,
    subject: { value: subject, approvalType },
    tabs: [
      ordersIn(subject, '待提交', states.unsubmitted, { operations: [cancel, edit, submit] }),
      ordersIn(subject, '待审批', states.waiting, { operations: [cancelWaiting, approve] }),
      ordersIn(subject, '审批中', states.inApproval, { operations: [cancelOwn] }),
      ordersIn(subject, '已批准', approved),
      ordersIn(subject, '已失效', states.failed, { operations: [remove] }),
      approvedBefore(subject),
    ],
    prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
    stateName: 'orderStatus',
    tabOf,
    add,
  });
}

/** Sales orders whose prices the seller names. */
export const generalOrders = independentKind('GENERAL_ORDER', 'AUTONOMOUS_PRICING_ORDER', '自主定价订单', IndependentOrderForm);

/** Sales orders of goods that are sold by grades. */
export const gradedOrders = independentKind('GRADE_GROUP', 'GRADE_PRICING_ORDER', '等级定价订单', GradedOrderForm);
