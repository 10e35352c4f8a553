import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { IndependentOrder } from '@/api/records/saleProjects/independentOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { getBtnBusAuth } from '@/components/page/permissions';
import { appStore } from '@/core/store/appStore';
import { approval, approvalEnum } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, approving, cancelling, deleting, editing, submitting } from '@/documents/usual';
import { entry } from '@/orders/orderOperations';
import { noteChanges } from '@/orders/terms/orderTerms';
import { cancelledIds, linesOf } from '@/orders/orderGoods';
import type { IndependentOrderForm } from './IndependentOrderForm';
import { isByInstalments, toPayTerm } from '@/vocabulary/orders';

/** The states of an application, before it becomes one of the sales orders. */
export const states = {
  unsubmitted: 'Wait_Submit',
  waiting: 'PENDING_REVIEW_ORDER_STATUS',
  /** Further people decide on the application. */
  inApproval: 'In_Approval',
  failed: 'INVALID_ORDER_STATUS',
} as const;

const isIn =
  (...wanted: string[]) =>
  ({ orderStatus = '' }: IndependentOrder): boolean =>
    wanted.includes(orderStatus);

export const cancel = operation({
  ...cancelling,
  send: (order: IndependentOrder) => call(vodidiOrder.orderMerchandiseCancel, { orderMerchandiseIdList: cancelledIds(order) }),
});

export const cancelWaiting = operation({ ...cancel, allows: (order: IndependentOrder) => !getBtnBusAuth(order).cancelDisabled });

/** Only the author can cancel an application on which others decide. */
export const cancelOwn = operation({
  ...cancel,
  allows: ({ createUser }: IndependentOrder) => createUser === appStore.getState().account.userInfo.uname,
});

export const submit = operation({
  ...submitting,
  // The request says how the order is paid, which may have been agreed on since the list was read.
  ofWhole: true,
  ask: '您确认要提交吗？',
  send: ({ orderNo, sourceBillNo, payTerm }: IndependentOrder, _answer, { pageId }) =>
    call(vodidiOrder.submitAutoOrder, { orderDTOList: [{ orderNo, sourceBillNo, payTerm }], pageId }),
});

export const approve = operation({
  ...approving,
  // The terms of payment may have been agreed on since the list was read.
  ofWhole: true,
  ask: () => approval({ canReject: true }),
  send: (order: IndependentOrder, { result, remark }) => {
    const { orderNo, sourceBillNo, payTerm } = order;
    if (result === 'Already_Ratify' && (toPayTerm(payTerm) ?? 'UnKnown') === 'UnKnown') throw '未设置付款条件';
    const lines = linesOf(order).map(({ itemId }) => ({ itemId }));
    return call(vodidiOrder.autoPriceApprovalOrderPlus, {
      approvalEnum: approvalEnum[result],
      approvalRemark: remark,
      // An order that is paid by instalments is always approved as a whole.
      orderDTOList: [{ orderNo, sourceBillNo, payTerm, ...(!isByInstalments(payTerm) && { orderMerchandiseDTO: lines }) }],
    });
  },
});

export const remove = operation({
  ...deleting,
  allows: ({ deleteSign }: IndependentOrder) => isYes(deleteSign),
  send: ({ orderNo }) => call(vodidiOrder.orderInvalid, { orderNoList: [orderNo] }),
});

/** Entering and changing an order, in the form of its subject. */
export const entering = (Form: typeof IndependentOrderForm) => ({
  add: adding({ ask: (page) => entry(Form, page) }),
  edit: editing({ ask: (order: IndependentOrder, page) => entry(Form, page, order) }),
});

// What is settled on the details

export const notes = noteChanges('Sale', { needed: 'never', isFor: isIn(states.unsubmitted) });
