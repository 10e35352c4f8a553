import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import type { TradedConsignment } from '@/api/records/zezeva/tradedOrders';
import { vodidiMrp } from '@/api/vodidiMrp';
import { vodidiOrder } from '@/api/vodidiOrder';
import { switchPoints } from '@/components/page/permissions';
import { operation } from '@/documents/operation';
import { goodsOf, linesOf, productLine } from '@/orders/orderGoods';
import { consignmentChanges, shipping } from '@/orders/orderOperations';
import { noteChanges } from '@/orders/terms/orderTerms';
import { ofOneCustomer } from '@/orders/shipping/shippingRules';
import { SaleEditDelivery } from '@/orders/shipping/SaleEditDelivery';
import { andLeave, cancelConsignment } from '@/orders/specialOperations';
import { TradingSaleSendModal } from '../../orders/sendDialogs';
import { tradedKind } from '../../orders/tradedOrders';

const depart = operation({
  title: '在途',
  point: switchPoints,
  needed: 'never',
  ask: '您确认货物已经在途了吗',
  send: ({ orderConsignmentBillId = '' }: TradedConsignment) => call(vodidiOrder.manualChangeOnTheWay, [{ orderConsignmentBillId }]),
});

/** Cancels a consignment. Here, the server needs the supplier of each line. */
const cancel = cancelConsignment((bills, consignment) => {
  const lines = linesOf(consignment);
  return call(
    vodidiOrder.cancelShippingOrder,
    bills.map((bill, index) => ({ ...bill, supplierEnterpriseId: lines[index]?.supplierEnterpriseId })),
  );
});

const { ship, batch } = shipping({ Dialog: TradingSaleSendModal, title: '代客发货', wait: '数据加载中...', rules: ofOneCustomer });
const { driver, address } = consignmentChanges(() => true);

/** Orders of a trading account's customers. */
export const saleOrders = tradedKind({
  title: '销售订单',
  detailTitle: '销售订单详情',
  orderType: 'Sale',
  category: 'OrderCategory_Normal_Order',
  partner: ({ supplierName }) => ['客户名称', supplierName],
  listedBy: { pendingFlag: undefined },
  companyId: (isConsigned) => (isConsigned ? 'customerEnterpriseId' : 'purchaseEnterpriseId'),
  states: [
    'PENDING_REVIEW_ORDER_STATUS',
    'ACCEPT_ORDER_STATUS',
    'PENDING_ORDER_STATUS',
    'MAKING_ORDER_STATUS',
    'TO_BE_DELIVERED_ORDER_STATUS',
    'LOADING_ORDER_STATUS',
    'ON_THE_WAY_ORDER_STATUS',
    'THE_ARRIVAL_ORDER_STATUS',
    'STORAGE_ORDER_STATUS',
    'RETURN_ORDER_STATUS',
  ],
  orders: { ACCEPT_ORDER_STATUS: [andLeave(ship)] },
  consignments: { TO_BE_DELIVERED_ORDER_STATUS: [depart, cancel] },
  shipsFrom: ['ACCEPT_ORDER_STATUS'],
  batch,
  ticked: (order) => goodsOf(order).map(({ orderStatus }) => orderStatus === 'ACCEPT_ORDER_STATUS'),
  changes: { driver, receiver: address('收货地址', SaleEditDelivery) },
  additions: {
    notes: noteChanges(
      'Sale',
      { needed: 'never', isFor: ({ orderStatus }: Order) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS' },
      { isTitled: false },
    ),
  },
  dates: vodidiMrp.searchOrderPlanDelivery,
  consignedLine: productLine,
  // Sellers don't see the surcharge of a warehouse.
  lineFacts: ({ warehouseName }) => [{ label: '仓库', value: warehouseName || '本地仓' }],
  order: (query, orderNo) => call(vodidiOrder.getOrderDetailInfoByParam, { ...query, orderNo }),
  approvalType: 'OrderInstallmentApproval',
});
