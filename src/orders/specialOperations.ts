import { type Call, call, type Change, type Id } from '@/api/endpoint';
import type { TermsDefinition } from '@/api/records/saleProjects/independentOrders';
import type { OrderType } from '@/api/records/ordering/orders';
import type { CancelledBill } from '@/api/records/ordering/shipping';
import type { SpecialApproval, SpecialConsignment, SpecialOrder, SpecialSubmission } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type Approval, approval, approvalEnum, confirmation, dialog, form } from '@/documents/ask';
import { type Operation, operation } from '@/documents/operation';
import { deleting, editing, submitting } from '@/documents/usual';
import { depositFault, depositFields, depositOf } from './terms/entryRows';
import { instalmentTerms } from './goods/instalments';
import { linesOf } from './orderGoods';
import { approvalBody, approvingOrder, billsOf, cancellingOrder, consignmentChanges, depart } from './orderOperations';
import { PaymentTermsDialog } from './terms/PaymentTermsDialog';
import { planFault, termsBody } from './terms/paymentTerms';
import { SpecialEditDelivery } from './shipping/SpecialEditDelivery';
import { isByInstalments, toPayTerm } from '@/vocabulary/orders';

/** What is done with special orders of every kind. The kinds have requests of their own. */

/** The same operation, after which details return to the list. */
export const andLeave = <Doc>(operation: Operation<Doc>): Operation<Doc> => ({ ...operation, stays: false });

type Ids = (Id | undefined)[];

export const cancelOrder = (request: (lineIds: Ids) => Call) =>
  operation({ ...cancellingOrder, stays: true, send: (order: SpecialOrder) => request(linesOf(order).map(({ id }) => id)) });

/** Takes a consignment back before it leaves. After that it doesn't exist any more. */
export const cancelConsignment = (request: (bills: CancelledBill[], consignment: SpecialConsignment) => Call) =>
  operation({ ...cancellingOrder, send: (consignment: SpecialConsignment) => request(billsOf(consignment), consignment) });

/** What is wrong with the terms of payment, so that the order can't be submitted. */
export const paymentFault = (order: SpecialOrder): string | undefined =>
  toPayTerm(order.payTerm) === 'UnKnown' ? '未设置付款条件' : planFault(order);

export const submitOrder = (method: Change<SpecialSubmission>) =>
  operation({
    ...submitting,
    needed: 'never',
    stays: true,
    ask: () => confirmation('您确认提交吗'),
    send: (order: SpecialOrder, _answer, { pageId }) => {
      const fault = paymentFault(order);
      if (fault) throw fault;
      return call(method, { orderNoList: [order.orderNo], moduleId: pageId });
    },
  });

export const approveOrder = (orderCategory: string, orderType: OrderType = 'Sale') =>
  operation({
    ...approvingOrder,
    stays: true,
    ofWhole: true,
    ask: () => approval({ canReject: true }),
    send: (order: SpecialOrder, verdict, { pageId }) =>
      call(vodidiOrder.approvalOrder, {
        ...approvalBody(order, verdict, pageId),
        approvalEnum: approvalEnum[verdict.result],
        orderType,
        orderCategory,
      }),
  });

/** The decision on all lines of an order. Of one paid by instalments the whole is approved. */
export const approvalOfAll = (
  order: SpecialOrder,
  { result, remark }: Approval,
  pageId: number,
  orderCategory: string,
): SpecialApproval => {
  const { orderNo, payTerm } = order;
  const lines = linesOf(order).map(({ itemId = 0 }) => ({ itemId }));
  return {
    pageId,
    payTerms: payTerm,
    approvalEnum: result,
    approvalRemark: remark,
    orderType: 'Sale',
    orderCategory,
    orderDTOList: [{ orderNo, ...(!isByInstalments(payTerm) && { orderMerchandiseDTO: lines }) }],
  };
};

/** The decision of a buyer on what is ordered in its name. */
export const approvePurchase = (orderCategory: string) =>
  operation({
    ...approvingOrder,
    stays: true,
    ofWhole: true,
    ask: () => approval(),
    send: (order: SpecialOrder, verdict, { pageId }) =>
      call(vodidiOrder.approvalOrder, { ...approvalOfAll(order, verdict, pageId, orderCategory), orderType: 'Purchase' }),
  });

export const removeOrder = operation({
  ...deleting,
  needed: 'never',
  send: ({ orderNo }: SpecialOrder) => call(vodidiOrder.orderInvalid, { orderNoList: [orderNo] }),
});

// What is settled on the details

const isUnsubmitted = ({ orderStatus }: SpecialOrder): boolean => orderStatus === 'Wait_Submit';

export const defineTerms = (method: Change<TermsDefinition>) =>
  operation({
    needed: 'never',
    stays: true,
    overwrites: true,
    point: [],
    isFor: isUnsubmitted,
    ask: (order: SpecialOrder) => dialog(PaymentTermsDialog, { order, maxPayCount: 3 }),
    send: (order, entered) => call(method, termsBody(order, entered, instalmentTerms)),
  });

export const setDeposit = editing({
  needed: 'never',
  isFor: isUnsubmitted,
  ask: ({ earnestMoney }: SpecialOrder) =>
    form('订金', depositFields, { deposit: Number(earnestMoney) ? String(earnestMoney) : undefined }),
  send: ({ orderNo }, values) => {
    const earnestMoney = depositOf(values);
    const fault = depositFault(earnestMoney);
    if (fault) throw fault;
    return call(vodidiOrder.openCustomOrderSetDeposit, { orderNo, earnestMoney });
  },
});

const { driver, address } = consignmentChanges(() => true);

/** What can be changed of a consignment of goods that are made for their customer: its address is one of the customer's. */
export const customChanges = { driver, receiver: address('收货地址', SpecialEditDelivery) };

export const changes = {
  driver,
  receiver: address('收货地址', SpecialEditDelivery, ({ supplierId, deliveryApplyNo }, receiver) =>
    call(vodidiOrder.modifyShipper, { ...receiver, senderId: supplierId, deliveryApplyNo }),
  ),
  depart: operation({ ...depart, isFor: ({ orderStatus }: SpecialConsignment) => orderStatus === 'TO_BE_DELIVERED_ORDER_STATUS' }),
};
