import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { Fact, Kind, Tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { consignmentStates } from '@/vocabulary/orders';
import { termsFact } from '@/orders/terms/agreedTerms';
import { OrderBody } from '@/orders/OrderBody';
import { goodsOf } from '@/orders/orderGoods';
import { yuanOn } from '@/orders/secrecy';
import { customersOfOrders, productsOfOrders } from '../kit/lookUps';
import { measure } from '../kit/specialFacts';
import { detailLine } from '../kit/specialLines';
import { removeOrder } from '@/orders/specialOperations';
import { type SpecialOrders, specialKind } from '../kit/specialOrders';
import { inWork, shipped, type StateTab } from '../kit/stateTabs';
import { approve, cancel, describing, entering, orderCategory, submit } from './fiduciaryOperations';
import { progressFacts, readProgress } from '../kit/productionProgress';

const number = ['受托单号', 'saleProcessNo'] as const;
const customerOf = ({ purchaseEnterpriseShortName, customerName }: SpecialOrder): string =>
  purchaseEnterpriseShortName || customerName || '';

const detailFacts = (order: SpecialOrder, page: Page): Fact[] => {
  const { earnestMoney, tax, sumVolume, sumWeight } = order;
  return [
    termsFact(order, page),
    ['订金', yuanOn(page)(earnestMoney)],
    ['销项税额', yuanOn(page)(tax)],
    ['体积', sumVolume === undefined ? '--' : `${measure(sumVolume)}立方米`],
    ['重量', sumWeight === undefined ? '--' : `${measure(sumWeight)}千克`],
  ];
};

/** The settings in which these orders differ from other special orders. */
const ownOf =
  (approvalType: string) =>
  (state: StateTab): Partial<Tab<SpecialOrder>> => ({
    facts: (order) => [
      ['受托单号', order.saleProcessNo ?? ''],
      ['供应商名称', customerOf(order)],
    ],
    // No approval is shown if the goods have left, or if the customer is unknown.
    approvals: ({ orderNo, orderStatus = '', companyInfo }) =>
      companyInfo?.companyName && !consignmentStates.includes(orderStatus) ? { billNo: orderNo, approvalType } : undefined,
    Body: OrderBody,
    onDetail: {
      lines: (order) =>
        goodsOf(order).map((line) => {
          const shown = detailLine(line, state);
          return { ...shown, expandList: [...(shown.expandList ?? []), ...progressFacts(line, 'YYYY.MM.DD')] };
        }),
      facts: detailFacts,
      complete: async (orders, page) =>
        accountHelpers.getCompanyListByIds(
          state.value === 'ACCEPT_ORDER_STATUS' ? await readProgress(orders, page) : orders,
          'purchaseEnterpriseId',
        ),
    },
  });

interface Subject extends Pick<SpecialOrders, 'title' | 'order' | 'add'> {
  /** The subject's name in routes and approvals. */
  value: string;
  customOrderType?: string;
  cancel: Operation<SpecialOrder>;
  edit: Operation<SpecialOrder>;
  /** An approver can send orders back to their author. Without it, waiting orders can be changed. */
  canReject: boolean;
}

function fiduciaryKind({ value, customOrderType, cancel: cancelOrder, edit, canReject, ...given }: Subject): Kind {
  const tab = (title: string, state: string, more: Partial<StateTab> = {}): StateTab => ({ title, value: state, number, ...more });
  const waiting = [cancelOrder, ...(canReject ? [] : [edit]), approve(canReject)];
  return specialKind({
    ...given,
    subject: { value, approvalType: value },
    approvalType: value,
    query: { orderCategory, customOrderType, pendingFlag: undefined },
    tabs: [
      tab('待提交', 'Wait_Submit', { isToMake: true, operations: [cancelOrder, edit, submit] }),
      tab('待审批', 'PENDING_REVIEW_ORDER_STATUS', { query: { pendingFlag: false }, isToMake: true, operations: waiting }),
      tab('已受订', 'ACCEPT_ORDER_STATUS', {
        query: { orderStatusArray: inWork },
        isToMake: true,
        operations: [{ ...cancelOrder, type: undefined }],
      }),
      tab('已发货', 'ON_THE_WAY_ORDER_STATUS', { query: { orderStatusArray: shipped } }),
      tab('已失效', 'INVALID_ORDER_STATUS', { operations: [removeOrder] }),
    ],
    customers: customersOfOrders,
    products: productsOfOrders,
    own: ownOf(value),
  });
}

/** Orders for work on goods that customers have entrusted. */
const entrusted = fiduciaryKind({
  title: '受托加工订单',
  value: 'SaleApplyApproval',
  order: vodidiOrder.getOrderInfoByParamPlus,
  ...entering,
  cancel: cancel((orderMerchandiseIdList) => call(vodidiOrder.orderMerchandiseCancel, { orderMerchandiseIdList })),
  canReject: false,
});

/** Orders for goods that are made as customers describe them. */
const processing = fiduciaryKind({
  title: '加工定制订单',
  value: 'processOrderBeEntrusted',
  customOrderType: 'FromByProcess',
  order: vodidiOrder.getProcessCustomOrderDetail,
  ...describing,
  cancel: cancel((idList) => call(vodidiOrder.cancelProcessCustomOrder, { idList })),
  canReject: true,
});

export const fiduciaryOrders = [entrusted, processing];
