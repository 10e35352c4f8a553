import { call, pagedAs } from '@/api/endpoint';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { approval, dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, approving, editing } from '@/documents/usual';
import { instalmentsOf, instalmentTerms } from '@/orders/goods/instalments';
import { shipping } from '@/orders/orderOperations';
import { planFault, termsBody } from '@/orders/terms/paymentTerms';
import { PaymentTermsDialog } from '@/orders/terms/PaymentTermsDialog';
import { SaleSendModal } from '@/orders/shipping/SendModal';
import { partnerName } from '@/vocabulary/partners';
import { changeMadeGoods, enterMadeGoods } from '../kit/MadeGoodsDialog';
import { andLeave, approvalOfAll, cancelConsignment, cancelOrder, setDeposit } from '@/orders/specialOperations';
import { isByInstalments } from '@/vocabulary/orders';

export const orderCategory = 'OPEN_CUSTOM_MADE_ORDER';

const customersOn = (): ChoiceLoader =>
  pagedAs(vodidiSale.getAuthSupplierNew, ({ customerName: shortname, ...params }) =>
    choices(vodidiSale.getAuthSupplierNew, partnerName, 'relationId', { resourceType: 'NOT_AGENT' })({ ...params, shortname }),
  );

export const add = adding({
  needed: 'never',
  ask: (page) => enterMadeGoods(page, customersOn()),
  send: (goods) => call(vodidiOrder.addOpenCustomOrder, goods),
});

/** Changes an order. Those of connected customers are changed by the customer alone. The server refuses what else cannot be changed. */
const edit = editing({
  stays: false,
  needed: 'never',
  isFor: ({ zezevaDemandConnection }: SpecialOrder) => zezevaDemandConnection === 'no_connect',
  ask: async (order, page) => {
    const { orderNo, orderId } = order;
    await vodidiOrder.getSaleUpdateVerify(withRel({ orderNo, orderId }, page.permissions.perEditRel));
    return changeMadeGoods(page, customersOn(), order);
  },
  send: ({ orderNo, orderId }, goods) => call(vodidiOrder.updateOpenCustomOrder, { ...goods, orderNo, orderId }),
});

/** Whether an order is to be paid by instalments without a plan, or with one that doesn't fit its present total. */
const lacksPlan = (order: SpecialOrder): boolean =>
  isByInstalments(order.payTerm) && (!instalmentsOf(order).length || planFault(order) !== undefined);

/** Why an order cannot be approved yet. */
export function approvalFault(order: SpecialOrder): string | undefined {
  if (lacksPlan(order)) return '请定义分期付款';
  const isUnpaid = order.firstPayMoney !== null && Number(order.firstPayMoney) === 0;
  return order.orderCategory === 'INVENTORY_SHORTAGE' && isUnpaid ? '请先修改订单，定义分期付款条件！' : undefined;
}

const approve = operation({
  ...approving,
  needed: 'never',
  title: '审批',
  // The server asks for no permission.
  point: [],
  ask: (order: SpecialOrder) => {
    const fault = approvalFault(order);
    if (fault) throw fault;
    return approval();
  },
  send: (order, verdict, { pageId }) => call(vodidiOrder.approvalOrder, approvalOfAll(order, verdict, pageId, orderCategory)),
});

const { ship } = shipping({ Dialog: SaleSendModal, title: '代客发货', wait: '数据加载中...', rules: [] });

export const steps = {
  cancel: andLeave(cancelOrder((orderMerchandiseIdList) => call(vodidiOrder.orderMerchandiseCancel, { orderMerchandiseIdList }))),
  edit,
  approve,
  ship: andLeave(ship),
  takeBack: andLeave(cancelConsignment((bills) => call(vodidiOrder.cancelShippingOrder, bills))),
};

// Changes on the details

export const definePlan = operation({
  point: '修改',
  needed: 'never',
  stays: true,
  title: '定义',
  isFor: lacksPlan,
  ask: (order: SpecialOrder) => dialog(PaymentTermsDialog, { order, maxPayCount: 3, isPlan: true }),
  send: (order, entered) => call(vodidiOrder.autoPriceOrderPayKindVerification, termsBody(order, entered, instalmentTerms)),
});

/** Sets the deposit. It can be set while the order waits for approval: there is no state before that. */
export const deposit = { ...setDeposit, isFor: ({ orderStatus }: SpecialOrder) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS' };
