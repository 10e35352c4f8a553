import { isYes } from '@/core/flags';
import { type Call, call } from '@/api/endpoint';
import type { Consignment, Order, OrderLine } from '@/api/records/ordering/orders';
import type { AddressChange, CancelledBill, OrderApproval } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import { switchPoints } from '@/components/page/permissions';
import { type Approval, approval, confirmation, dialog, type Question } from '@/documents/ask';
import { operation, type Page, readNow } from '@/documents/operation';
import { approving, cancelling } from '@/documents/usual';
import { isByInstalments, isPlatformLogistics } from '@/vocabulary/orders';
import type { OrderEntryForm, OrderEntryFormProps } from './entry/OrderEntryForm';
import type { EditAddressLogistics } from './shipping/EditAddressLogistics';
import type { AddressDialogProps } from './shipping/EditDelivery';
import { EditDriverName } from './shipping/EditDriverName';
import type { ShipmentModal, ShipmentProps } from './shipping/ShipmentModal';
import { goodsOf, linesOf } from './orderGoods';
import { moneyOn } from './secrecy';
import { vehicleWithPlate } from './shipping/vehicles';
import { batchFault, type BatchRule, orderFault } from './shipping/shippingRules';

/** What buyers and sellers do with orders in the same way. */

/** Whoever may start and stop documents approves orders, and takes them back. The server sees to it that nobody else does. */
export const approvingOrder = { ...approving, title: '审批', point: switchPoints, needed: 'never' } as const;
export const cancellingOrder = { ...cancelling, title: '取消', point: switchPoints, needed: 'never' } as const;

/** Opens an order form for a new order, or for an existing one. */
export const entry = (Form: typeof OrderEntryForm, page: Page, order?: Order): Question<void> =>
  dialog(Form<OrderEntryFormProps>, { rel: page.permissions, pageId: page.pageId, order });

/** Of an order paid by instalments the whole is approved, of any other those lines that are open to it. */
export function approvalBody(order: Order, { result, remark }: Approval, pageId: number): OrderApproval {
  const { orderNo, payTerm, orderCategory } = order;
  const lines = linesOf(order).filter(({ approvalFlag }) => isYes(approvalFlag));
  return {
    approvalEnum: result,
    pageId,
    payTerms: payTerm,
    approvalRemark: remark,
    orderDTOList: [isByInstalments(payTerm) ? { orderNo } : { orderNo, orderMerchandiseDTO: lines.map(({ itemId = 0 }) => ({ itemId })) }],
    ...(orderCategory === 'OrderCategory_FixedAssets_Car_Order' && { orderCategory }),
  };
}

export const approve = (method: typeof vodidiOrder.approvalOrder, allows: (order: Order, page: Page) => boolean) =>
  operation({
    ...approvingOrder,
    stays: true,
    allows,
    ofWhole: true,
    ask: () => approval(),
    send: (order: Order, verdict, { pageId }) => call(method, approvalBody(order, verdict, pageId)),
  });

/** The buyer takes back what it has ordered, with all that belongs to it. */
export const cancelPurchase = operation({
  ...cancellingOrder,
  stays: true,
  send: (order: Order) => call(vodidiOrder.orderMerchandiseCancelApproval, { orderMerchandiseIdList: goodsOf(order).map(({ id }) => id) }),
});

interface Shipping {
  Dialog: new (props: ShipmentProps) => ShipmentModal;
  title: string;
  wait: string;
  /** What several orders must have in common. */
  rules: readonly BatchRule[];
}

/** Whether a line is in the state of its order. Some lines may have left already, or not be made yet. */
export const isAlongWith =
  (order: Order) =>
  ({ orderStatus: state }: OrderLine): boolean =>
    !state || state === order.orderStatus;

const isReady =
  (order: Order) =>
  (line: OrderLine): boolean =>
    isAlongWith(order)(line) || ['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse'].includes(line.orderStatus ?? '');

/** The main lines of an order of which something is in stock, were it only a gift. */
export const linesInStock = (order: Order): OrderLine[] =>
  linesOf(order).filter((line) => [line, ...(line.orderMerchandiseDTOList ?? [])].some(isReady(order)));

/** What of an order can leave. Each line stands for itself: a gift may go without its product. */
export function readyPart(order: Order, lines = goodsOf(order)): Order {
  const ready = lines.filter(isReady(order));
  return { ...order, orderMerchandiseDTO: ready.map((line) => ({ ...line, orderMerchandiseDTOList: [] })) };
}

/** Ships one order, or on a detail its ticked lines; `batch` ships several. */
export function shipping({ Dialog, title, wait, rules }: Shipping) {
  const open = (orders: Order[], page: Page) => {
    const readLines = async () =>
      (await Promise.all(orders.map((order) => readNow(order, page)))).flatMap((order) => linesOf(readyPart(order)));
    return dialog(Dialog, { title, rel: page.permissions, money: moneyOn(page), orders, readLines, showCheck: true });
  };
  const shared = { needed: 'never', stays: true, wait, point: '修改' } as const;
  const ship = operation({
    ...shared,
    title,
    ask: (order: Order, page) => {
      const shipped = readyPart(order, page.chosen(goodsOf(order)));
      const fault = orderFault(shipped);
      if (fault) throw fault;
      return open([shipped], page);
    },
    send: (_order, shipment) => call(vodidiOrder.applyForDelivery, shipment),
  });
  const shipSeveral = operation({
    ...shared,
    // The shipment ends the choice of orders.
    stays: false,
    ofWhole: true,
    ask: (orders: Order[], page) => {
      const fault = batchFault(orders, rules);
      if (fault) throw fault;
      return open(
        orders.map((order) => readyPart(order)),
        page,
      );
    },
    send: (_orders, shipment) => call(vodidiOrder.applyForDelivery, shipment),
  });
  return { ship, batch: { title: '批量发货', operation: { ...shipSeveral, title: '申请发货' } } };
}

/** Somebody has seen the goods of a consignment leave. */
export const depart = operation({
  needed: 'never',
  stays: true,
  title: '在途',
  point: '修改',
  ask: ({ connectionFlag }: Consignment) => {
    if (connectionFlag === 'connect') throw '包含有链接订单,不能执行在途操作';
    return confirmation('您确定货物已经在途了吗?');
  },
  send: (consignment) =>
    call(
      vodidiOrder.manualChangeOnTheWay,
      linesOf(consignment).map(({ orderConsignmentBillId }) => ({ orderConsignmentBillId })),
    ),
});

/** The lines of a consignment, as they are taken back before they leave. */
export const billsOf = (consignment: Consignment): CancelledBill[] => {
  const { deliveryApplyNo, connectionFlag, customerEnterpriseId } = consignment;
  return linesOf(consignment).map(({ orderConsignmentBillId }) => ({
    orderType: 'Sale',
    orderConsignmentBillId,
    deliveryApplyNo,
    connectionFlag,
    customerEnterpriseId,
  }));
};

const changeAddress = ({ remoteTransferId }: Consignment, address: AddressChange): Call =>
  call(vodidiOrder.modifyTheConsignee, { ...address, remoteTransferId });

/** In these states a consignment has not left, but its vehicle may be there already. */
const waiting = ['TO_BE_DELIVERED_ORDER_STATUS', 'LOADING_ORDER_STATUS'];
const hasNotArrived = ({ orderStatus = '' }: Consignment): boolean => [...waiting, 'ON_THE_WAY_ORDER_STATUS'].includes(orderStatus);

/**
 * What is changed of a consignment that has not arrived: its driver and an address. Once the vehicle is there, nothing is.
 * `mayHaveCome` tells of which consignments the server knows that.
 */
export function consignmentChanges(mayHaveCome: (consignment: Consignment) => boolean) {
  const check = async (consignment: Consignment, page: Page): Promise<void> => {
    const { logisticsCompanyType, orderStatus = '', deliveryApplyNo } = consignment;
    if (isPlatformLogistics(logisticsCompanyType)) throw '请到柯塔物流进行修改';
    if (!waiting.includes(orderStatus) || !mayHaveCome(consignment)) return;
    if (await page.read(call(vodidiOrder.getCarTurnoverStatus, { deliveryApplyNo }))) throw '车已到不能修改';
  };
  const change = { needed: 'never', stays: true, point: '修改', isFor: hasNotArrived } as const;
  return {
    driver: operation({
      ...change,
      ask: async (consignment: Consignment, page) => {
        await check(consignment, page);
        const { logisticsCompanyType, numberPlate } = consignment;
        // Parcels have no vehicle.
        const logistics = logisticsCompanyType === 'EXPRESS_DELIVERY' ? 'NO_VEHICLE' : logisticsCompanyType;
        const vehicle = await vehicleWithPlate(numberPlate, logistics, page.permissions.perSearchRel);
        return dialog(EditDriverName, { title: '修改司机', rel: page.permissions, consignment, values: { logistics, vehicle } });
      },
      send: (_consignment, vehicle) => call(vodidiOrder.modifyLogisticsChauffeur, vehicle),
    }),
    address: (title: string, Dialog: new (props: AddressDialogProps) => EditAddressLogistics<AddressDialogProps>, send = changeAddress) =>
      operation({
        ...change,
        ask: async (consignment: Consignment, page) => {
          await check(consignment, page);
          return dialog(Dialog, { title, rel: page.permissions, consignment });
        },
        send,
      }),
  };
}
