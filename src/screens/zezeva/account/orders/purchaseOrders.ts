import { isYes } from '@/core/flags';
import { isKnown } from '@/core/unit/money';
import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import type { TradedConsignment } from '@/api/records/zezeva/tradedOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField, UploadEntry } from '@/components/form/formField';
import { filePaths } from '@/components/form/uploads';
import { form, oneOf } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { documentUpload } from '@/components/form/uploadFields';
import { goodsOf, productLine, type ToLine } from '@/orders/orderGoods';
import { cancelPurchase, consignmentChanges, entry, shipping } from '@/orders/orderOperations';
import { noteChanges } from '@/orders/terms/orderTerms';
import { putInStock } from '@/screens/vodidi/ordering/orders/purchaseOrders';
import { ofOneSupplier } from '@/orders/shipping/shippingRules';
import { EditDelivery } from '@/orders/shipping/EditDelivery';
import { PurchaseSendModal } from '@/orders/shipping/SendModal';
import { andLeave } from '@/orders/specialOperations';
import { resourceTypeOf } from '@/vocabulary/orders';
import { refuseDecided } from '../../orders/refuseDecided';
import { tradedKind } from '../../orders/tradedOrders';
import { PurchaseDomesticOrderModel, TradingRandomLengthDialog } from './purchaseForms';

const add = adding({
  needed: 'never',
  ask: (page) =>
    oneOf('请选择下单方式', [
      { label: '采购订单', value: () => entry(PurchaseDomesticOrderModel, page) },
      { label: '不定包装订单', value: () => entry(TradingRandomLengthDialog, page) },
    ]),
});

/** Goods that are made for the buyer are described in other forms, which only the seller has. */
const isOrdinary = ({ orderCategory = 'OrderCategory_Normal_Order' }: Order): boolean =>
  orderCategory === 'OrderCategory_Normal_Order' || resourceTypeOf(orderCategory) === 'AGENT';

const edit = editing({
  needed: 'never',
  isFor: (order: Order, { isDetail }) => isDetail && isOrdinary(order),
  ask: async (order, page) => {
    await refuseDecided({ orderId: order.orderId, orderNo: order.orderNo }, page);
    const Form = order.packingConfirm === 'Indefinite_Packing' ? TradingRandomLengthDialog : PurchaseDomesticOrderModel;
    return entry(Form, page, order);
  },
});

const inStock = 'IN_THE_WAREHOUSE_ORDER_STATUS';

const { ship, batch } = shipping({ Dialog: PurchaseSendModal, title: '申请发货', wait: '申请发货提交中...', rules: ofOneSupplier });
const { driver, address } = consignmentChanges(({ connectionFlag }) => connectionFlag === 'connect');

interface Receipt {
  file?: UploadEntry[];
}

const certificate = (required: boolean): FormField<Receipt>[] => [
  { type: 'upload', title: '到货凭证', name: 'file', required, attr: documentUpload },
];

const receipt = ({ orderConsignmentBillId }: TradedConsignment, { file }: Receipt) => ({
  consignmentBillId: orderConsignmentBillId,
  deliveryCertificate: filePaths(file)[0],
});

/** The buyer confirms that the goods have arrived. */
const receive = operation({
  title: '到货',
  point: '修改',
  needed: 'never',
  ofWhole: true,
  ask: () => form<Receipt>('收货', certificate(false)),
  send: (consignment: TradedConsignment, values) => call(vodidiOrder.purchaseZezevaManualArrival, receipt(consignment, values)),
});

const replaceCertificate = editing({
  needed: 'never',
  isFor: ({ orderStatus }: TradedConsignment) => orderStatus === 'THE_ARRIVAL_ORDER_STATUS',
  ask: ({ deliveryCertificate }) => form<Receipt>('收货', certificate(true), { file: deliveryCertificate ? [deliveryCertificate] : [] }),
  send: (consignment, values) => call(vodidiOrder.updateDeliveryCertificate, receipt(consignment, values)),
});

/** The price includes the surcharge of another warehouse. If the usual price is lower because of that, it isn't crossed out. */
export const boughtLine: ToLine = (given, page) => {
  const { unitPrice, dealPrice } = given;
  const shown = productLine(given, page);
  return isKnown(dealPrice) ? { ...shown, price: Math.max(Number(unitPrice) || 0, Number(dealPrice)), disPrice: dealPrice } : shown;
};

const cancel = operation({ ...andLeave(cancelPurchase), type: 'white', allows: ({ whetherCancle }: Order) => isYes(whetherCancle) });
/** Records that the supplier has the goods ready. */
const ready = operation({ ...andLeave(putInStock), isFor: (_order: Order, { isDetail }) => isDetail });

/** Orders of a trading account from suppliers in the same country. */
export const purchaseOrders = tradedKind({
  title: '国内采购',
  detailTitle: '国内采购详情',
  add,
  orderType: 'Purchase',
  partner: ({ supplierName }) => ['供应商', supplierName],
  companyId: () => 'supplierEnterpriseId',
  states: [
    'PENDING_REVIEW_ORDER_STATUS',
    'ACCEPT_ORDER_STATUS',
    'PENDING_ORDER_STATUS',
    'MAKING_ORDER_STATUS',
    'IN_THE_WAREHOUSE_ORDER_STATUS',
    'TO_BE_DELIVERED_ORDER_STATUS',
    'LOADING_ORDER_STATUS',
    'ON_THE_WAY_ORDER_STATUS',
    'THE_ARRIVAL_ORDER_STATUS',
  ],
  // Nothing else tells the buyer that the supplier has refused an order: they would wait for the goods.
  alsoListed: ['INVALID_ORDER_STATUS'],
  orders: {
    PENDING_REVIEW_ORDER_STATUS: [cancel, edit],
    ACCEPT_ORDER_STATUS: [cancel, ready],
    IN_THE_WAREHOUSE_ORDER_STATUS: [andLeave(ship)],
    In_Local_Warehouse: [andLeave(ship)],
  },
  consignments: { ON_THE_WAY_ORDER_STATUS: [receive] },
  batch,
  // Only goods in this warehouse can be shipped: not those elsewhere, those already shipped, or those not made yet.
  ticked: (order) => goodsOf(order).map(({ orderStatus = inStock }) => orderStatus === inStock),
  changes: { driver, sender: address('发货地址', EditDelivery), certificate: replaceCertificate },
  additions: {
    couponName: '抵扣券',
    notes: noteChanges(
      'Sale',
      { needed: 'never', isFor: ({ orderStatus }: Order) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS' },
      { named: ({ supplierEnterpriseId: enterpriseId }) => ({ enterpriseId }) },
    ),
  },
  line: boughtLine,
  consignedLine: boughtLine,
  // The lines of an order may be in several states. Only those in `orderStatus` are read.
  order: ({ orderType }, orderNo, orderStatus) => call(vodidiOrder.getOrderInfoByParam, { orderType, orderStatus, orderNo }),
  consignedAs: 'Sale',
});
