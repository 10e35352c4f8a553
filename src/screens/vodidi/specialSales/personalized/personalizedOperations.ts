import { call } from '@/api/endpoint';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { confirmation, dialog, onceAgreed } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, editing, submitting } from '@/documents/usual';
import { depart, shipping } from '@/orders/orderOperations';
import { SaleSendModal } from '@/orders/shipping/SendModal';
import { CustomOrderForm } from './CustomOrderForm';
import { andLeave, approveOrder, cancelConsignment, cancelOrder, removeOrder } from '@/orders/specialOperations';

export const orderCategory = 'CUSTOM_SALE_MADE_ORDER';

/** Whether the company can change an order. Those of connected customers are changed by the customer alone. */
const isOwn = ({ zezevaDemandConnection }: SpecialOrder): boolean => zezevaDemandConnection === 'no_connect';

export const add = adding({ needed: 'never', ask: (page) => dialog(CustomOrderForm, { page }) });

const edit = editing({
  stays: false,
  needed: 'never',
  allows: isOwn,
  ask: (order: SpecialOrder, page) => onceAgreed('您确定要修改吗?', dialog(CustomOrderForm, { page, order })),
});

const submit = operation({
  ...submitting,
  needed: 'never',
  allows: isOwn,
  ask: () => confirmation('您确认提交吗'),
  send: ({ orderNo }: SpecialOrder, _answer, { pageId }) =>
    call(vodidiOrder.submitConfineCustomOrder, { orderNoList: [orderNo], salePageId: pageId }),
});

const { ship } = shipping({ Dialog: SaleSendModal, title: '代客发货', wait: '正在提交中...', rules: [] });

/** The operations of custom-made orders. After each of them, the details return to the list. */
export const steps = {
  cancel: andLeave(cancelOrder((orderMerchandiseIdList) => call(vodidiOrder.orderMerchandiseCancel, { orderMerchandiseIdList }))),
  edit,
  submit,
  approve: andLeave(approveOrder(orderCategory)),
  ship: andLeave(ship),
  takeBack: andLeave(cancelConsignment((bills) => call(vodidiOrder.cancelShippingOrder, bills))),
  depart: andLeave(depart),
  remove: removeOrder,
};
