import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { Consignment, Order } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { appStore } from '@/core/store/appStore';
import { dialog } from '@/documents/ask';
import type { Kind } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { OrderEntryForm } from '@/orders/entry/OrderEntryForm';
import { RandomLengthDialog } from '@/orders/entry/RandomLengthDialog';
import { EditDelivery } from '@/orders/shipping/EditDelivery';
import { LinkVehicelModal } from '@/orders/shipping/LinkVehicelModal';
import { PurchaseSendModal } from '@/orders/shipping/SendModal';
import { linesOf } from '@/orders/orderGoods';
import { approve, cancelPurchase, consignmentChanges, depart, entry, isAlongWith, readyPart, shipping } from '@/orders/orderOperations';
import { orderKind } from './orderTabs';
import { ofOneSupplier } from '@/orders/shipping/shippingRules';

const isOwn = ({ createUser }: Order): boolean =>
  (createUser ?? '').toLowerCase() === (appStore.getState().account.userInfo.uname ?? '').toLowerCase();

const cancel = operation({ ...cancelPurchase, allows: isOwn });

const edit = editing({
  needed: 'never',
  allows: ({ orderCategory }: Order) => orderCategory !== 'OrderCategory_FixedAssets_Car_Order',
  ask: (order, page) => entry(order.packingConfirm === 'Indefinite_Packing' ? RandomLengthDialog : OrderEntryForm, page, order),
});

const add = adding({ needed: 'never', ask: (page) => entry(OrderEntryForm, page) });

export const putInStock = operation({
  needed: 'never',
  stays: true,
  title: '在库',
  point: '修改',
  ask: '您确认货物已经在库了吗?',
  send: (order: Order) =>
    call(vodidiOrder.orderInStock, {
      orderId: order.orderId,
      orderNo: order.orderNo,
      orderMerchandiseIdList: linesOf(order)
        .filter(isAlongWith(order))
        .map(({ id }) => id),
    }),
});

/** Links one of our vehicles. It cannot fetch goods that the supplier's own system ships. */
const linkVehicle = operation({
  needed: 'never',
  stays: true,
  title: '关联车辆',
  point: '修改',
  ask: async (order: Order, page) => {
    const linked = (await page.read(call(vodidiOrder.checkIsTrueBToA, { orderNo: order.orderNo }))) ?? [];
    if (order.zezevaDemandConnection !== 'no_connect' && !linked.every(({ flag }) => isYes(flag))) throw '包含有链接订单，不可以关联车辆';
    return dialog(LinkVehicelModal, { title: '关联车辆', rel: page.permissions, orders: [readyPart(order)] });
  },
  send: (_order, shipment) => call(vodidiOrder.unconnectedPurchaseOrderAssociatedVehicle, shipment),
});

const { ship, batch } = shipping({ Dialog: PurchaseSendModal, title: '申请发货', wait: '申请发货提交中...', rules: ofOneSupplier });

const sendBack = operation({
  needed: 'never',
  stays: true,
  title: '退货',
  point: '修改',
  ask: '您确定要退货吗?',
  send: (consignment: Consignment) =>
    call(vodidiOrder.returnOrderGoods, {
      deliveryApplyNo: consignment.deliveryApplyNo,
      orderConsignmentBillIdList: linesOf(consignment).map(({ orderConsignmentBillId }) => orderConsignmentBillId),
    }),
});

const { driver, address } = consignmentChanges(({ connectionFlag }) => connectionFlag === 'connect');

/** Orders that were placed with domestic suppliers. */
export const purchaseOrders: Kind = {
  ...orderKind({
    orderType: 'Purchase',
    partner: ({ supplierName }) => ['供应商', supplierName],
    isOurs: () => true,
    orders: {
      PENDING_REVIEW_ORDER_STATUS: [
        cancel,
        edit,
        approve(vodidiOrder.approvalOrder, (order) => linesOf(order).some(({ approvalFlag }) => isYes(approvalFlag))),
      ],
      ACCEPT_ORDER_STATUS: [operation({ ...cancel, isFor: ({ whetherCancle }: Order) => isYes(whetherCancle) }), putInStock, linkVehicle],
      IN_THE_WAREHOUSE_ORDER_STATUS: [ship],
      In_Local_Warehouse: [ship],
    },
    consignments: { TO_BE_DELIVERED_ORDER_STATUS: [depart], THE_ARRIVAL_ORDER_STATUS: [sendBack] },
    changes: { driver, sender: address('发货地址', EditDelivery) },
    batch,
  }),
  title: '国内采购',
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  add,
};
