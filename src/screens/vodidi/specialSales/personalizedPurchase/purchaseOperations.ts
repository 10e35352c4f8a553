import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { CustomPurchase } from '@/api/records/specialSales/customPurchases';
import { vodidiOrder } from '@/api/vodidiOrder';
import { user } from '@/core/user';
import { isKnown } from '@/core/unit/money';
import { approval, dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { instalmentsOf } from '@/orders/goods/instalments';
import { linesOf } from '@/orders/orderGoods';
import { approvalBody, approvingOrder, entry, shipping } from '@/orders/orderOperations';
import { SendModal } from '@/orders/shipping/SendModal';
import { andLeave, cancelOrder } from '@/orders/specialOperations';
import { isByInstalments } from '@/vocabulary/orders';
import { CustomPurchaseForm } from './CustomPurchaseForm';
import { TransferModal } from './TransferModal';

export const orderCategory = 'CUSTOM_PURCHASE_MADE_ORDER';

/** Whether a line of the order waits for this user's approval. */
const isOpen = (order: CustomPurchase): boolean => linesOf(order).some(({ approvalFlag }) => isYes(approvalFlag));

export const cancel = operation({
  ...cancelOrder((orderMerchandiseIdList) => call(vodidiOrder.orderMerchandiseCancelApproval, { orderMerchandiseIdList })),
  allows: isOpen,
  stays: false,
});

export const add = adding({ needed: 'never', ask: (page) => entry(CustomPurchaseForm, page) });

export const edit = editing({
  needed: 'never',
  allows: isOpen,
  ask: (order: CustomPurchase, page) => entry(CustomPurchaseForm, page, order),
});

/** Whether the instalments are missing. A purchase that was made from a sales order has none until somebody changes it. */
function lacksPayments(order: CustomPurchase): boolean {
  const first = order.firstPayMoney ?? order.paymentTerms?.firstPayMoney;
  return isByInstalments(order.payTerm) && isKnown(first) && !instalmentsOf(order).length;
}

export const approve = operation({
  ...approvingOrder,
  allows: (order: CustomPurchase) => isOpen(order) && approvingOrder.allows(order),
  ofWhole: true,
  ask: () => approval(),
  send: (order: CustomPurchase, verdict, { pageId }) => {
    if (verdict.result === 'Already_Ratify' && lacksPayments(order)) throw '请先修改订单，定义分期付款条件！';
    return call(vodidiOrder.customApprovalOrder, { ...approvalBody(order, verdict, pageId), orderType: 'Purchase', orderCategory });
  },
});

const shipped = shipping({ Dialog: SendModal, title: '申请发货', wait: '申请发货提交中...', rules: [] });
export const ship = andLeave(shipped.ship);

/** Buys the goods of a sales order. That also changes the sales order, so the user must be allowed to see it. */
export const transfer = operation({
  needed: 'never',
  title: '转单',
  point: '新增',
  ask: (order: CustomPurchase, page) => dialog(TransferModal, { order, rel: page.permissions.perSearchRel }),
  send: (_order, body, { pageId: purchasePageId }) => {
    const { authorityId: salePageId } = user.getPointRelPath('VodidiSalePersonalized');
    if (!salePageId) throw '账号暂无销售订单访问权限，请到电脑端授权！';
    return call(vodidiOrder.customCreateOrder, { ...body, purchasePageId, salePageId });
  },
});
