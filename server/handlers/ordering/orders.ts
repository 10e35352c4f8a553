import { math } from '@/core/unit/money';
import { consignmentStates, type OrderState } from '@/vocabulary/orders';
import { accessorySales } from '../../world/afterSale/afterSale';
import { decide, isAsked } from '../../world/approvals';
import {
  awaitGoods,
  changePlan,
  type Consignment,
  consignments,
  giveUpReceipt,
  informWarehouse,
  inStock,
  sendBack,
  setConsignmentState,
  ship,
  takeBack,
  travel,
} from '../../world/ordering/consignments';
import { ownCompany } from '../../world/companies';
import { billNumber, daysAgo, inDays } from '../../world/dates';
import { toBeBought } from '../../world/specialSales/personalizedPurchase';
import { deliverEquipment } from '../../world/finance/equipmentOrders';
import { cancelForkliftOrder, deliverForklifts, forkliftCategory, models } from '../../world/issuing/forklift';
import { findGoods, goods } from '../../world/goods';
import { addressesOf, nextId, partnerAddresses, placesOf, toPartner, vehicles, warehouseAddresses } from '../../world/ordering/logistics';
import { listedFor } from '../../world/ordering/orderSides';
import { approveBetween } from '../../world/ordering/partnerOrders';
import { approveVehicle, vehicleOrderCategory } from '../../world/administration/vehicles';
import { sellerIn } from '../../world/zezeva/partnerRelations';
import { findPartner } from '../../world/partners';
import { findStaff } from '../../world/staff';
import { allOrders, findOrder, orders, partnerOrders, setState, specialOrders, type StoredOrder } from '../../world/ordering/orders';
import { asSpecial, isSpecial } from '../../world/specialSales/consignments';
import { make } from '../../world/specialSales/making';
import { hasAccount, tradingCompany, tradingPartner } from '../../world/zezeva/accounts';
import { isWithin, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Orders by an agent are also listed with the normal orders. */
const isOfCategory = ({ orderCategory }: Body, asked: string): boolean =>
  orderCategory === asked || (asked === 'OrderCategory_Normal_Order' && orderCategory === 'ORDER_CATEGORY_AGENT_ORDER');

/** Whether an order or a consignment fits the request. Special orders only fit with `anyCategory`, or if the request names theirs. */
export function matches({
  orderType,
  orderStatus,
  orderStatusArray,
  orderCategory,
  anyCategory,
  startTime,
  endTime,
  supplierEnterpriseId,
  customerEnterpriseId,
  materialId,
  merchandiseCode,
  businessStatus,
  customOrderType,
  orderNo,
}: Body) {
  const states: unknown[] = orderStatusArray ?? [orderStatus];
  // Some searches name a product with its unit.
  const [productId] = String(materialId).split('-');
  return (row: Body): boolean => {
    const lines = (row['orderMerchandiseDTO'] ?? row['orderMerchandiseDTOS']) as Body[];
    return (
      row['orderType'] === orderType &&
      (!orderNo || row['orderNo'] === orderNo) &&
      (orderCategory ? isOfCategory(row, orderCategory) : anyCategory || !isSpecial(row)) &&
      (!businessStatus || row['businessStatus'] === businessStatus) &&
      // Custom orders only fit if the request names their type.
      row['customOrderType'] === customOrderType &&
      states.includes(row['orderStatus']) &&
      isWithin({ startTime, endTime })(row) &&
      (!supplierEnterpriseId || row['supplierEnterpriseId'] === supplierEnterpriseId) &&
      (!customerEnterpriseId || row['customerEnterpriseId'] === customerEnterpriseId) &&
      (!materialId || lines.some((line) => line['materialId'] === productId)) &&
      (!merchandiseCode || lines.some((line) => line['materialCode'] === merchandiseCode))
    );
  };
}

/** The products of special orders, searched for by name. */
const specialProducts = ({ condition = '', ...asked }: Body) =>
  page(
    unique(
      [...specialOrders, ...travel()]
        .filter(matches(asked))
        .flatMap((row: Body): Body[] => row['orderMerchandiseDTO'] ?? row['orderMerchandiseDTOS']),
      'materialId',
    ).filter(({ productName }) => String(productName).includes(condition)),
    asked,
  );

function orderOf(ids: Body): StoredOrder {
  return findOrder(ids) ?? refuse('订单不存在');
}

/** The orders that contain any of these lines. The client only sends the lines' ids. */
const ordersWith = (ids: unknown[]): StoredOrder[] =>
  allOrders().filter(({ orderMerchandiseDTO }) => orderMerchandiseDTO.some(({ id }) => ids.includes(id)));

export function consignmentOf(billIds: unknown[], deliveryApplyNo?: string): Consignment {
  return (
    consignments.find(
      (row) =>
        (deliveryApplyNo && [row.deliveryApplyNo, row['returnApplyNo']].includes(deliveryApplyNo)) ||
        row.orderMerchandiseDTOS.some((line) => billIds.includes(line['orderConsignmentBillId'])),
    ) ?? refuse('托运单不存在')
  );
}

const waitsForApproval = ({ orderStatus }: StoredOrder): boolean =>
  ['PENDING_REVIEW_ORDER_STATUS', 'AGENT_APPROVAL_STATUS'].includes(orderStatus);

/** Sends an approved purchase order to the supplier, who has to accept it. */
const accept = (order: StoredOrder): void => setState(order, 'ACCEPT_ORDER_STATUS');

/** Whether the order has changed since the user has read it. A change gives an order new lines. */
const isOutdated = ({ orderMerchandiseDTO }: StoredOrder, seen: Body[] = []): boolean =>
  seen.some(({ itemId }) => itemId && !orderMerchandiseDTO.some((line) => String(line['itemId']) === String(itemId)));

const approve =
  (take: typeof accept) =>
  ({ orderDTOList, approvalEnum, approvalRemark }: Body, userName: string): void =>
    (orderDTOList as Body[]).forEach((asked) => {
      const order = orderOf(asked);
      if (!waitsForApproval(order)) throw '订单已经审批过了';
      if (isOutdated(order, asked['orderMerchandiseDTO'])) throw '订单已被修改，请刷新后重试';
      if (!isAsked(order['createUser'])) throw '您不是该订单的审批人';
      const isRejected = approvalEnum === 'Reject' || approvalEnum === 'ALREADY_REJECT';
      decide(order.orderNo, userName, isRejected ? 'ALREADY_REJECT' : approvalEnum, new Date(), approvalRemark);
      if (isRejected) setState(order, 'Wait_Submit');
      else if (approvalEnum === 'Already_Ratify') (isSpecial(order) && order.orderType === 'Sale' ? make : take)(order);
      else setState(order, 'INVALID_ORDER_STATUS');
    });

function cancel({ orderMerchandiseIdList, idList = orderMerchandiseIdList }: Body): void {
  const cancelled = ordersWith(idList);
  const assets = [...deliverForklifts(), ...deliverEquipment()].filter(({ orderMerchandiseDTO }) =>
    orderMerchandiseDTO?.some(({ id }: Body) => idList.includes(id)),
  );
  // All goods have been shipped, or a colleague has changed the order, which gave it new lines.
  const isGone = !cancelled.length && !assets.length;
  if (isGone || cancelled.some((order) => isUnderWay(order) || order.orderStatus === 'INVALID_ORDER_STATUS'))
    refuse('单据状态已变更，请刷新后重试');
  cancelled.forEach((order) => setState(order, 'INVALID_ORDER_STATUS'));
  assets.forEach(cancelForkliftOrder);
}

/** Refuses what can't be done any more with a consignment that has moved on. */
export function requireState(consignment: Consignment, ...states: OrderState[]): Consignment {
  if (!states.includes(consignment.orderStatus)) throw '单据状态已变更，请刷新后重试';
  return consignment;
}

function change({ orderConsignmentBillId, deliveryApplyNo, ...fields }: Body): void {
  const consignment = consignmentOf([orderConsignmentBillId], deliveryApplyNo);
  requireState(consignment, 'TO_BE_DELIVERED_ORDER_STATUS', 'LOADING_ORDER_STATUS', 'ON_THE_WAY_ORDER_STATUS');
  changePlan(Object.assign(consignment, fields));
}

/** The goods of an accepted purchase are ready at the supplier's. */
function putInStock(asked: Body): void {
  const order = orderOf(asked);
  if (order.orderStatus !== 'ACCEPT_ORDER_STATUS') throw '单据状态已变更，请刷新后重试';
  setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
}

const toRecipient = ({ senderAreaCode: recipientAreaName, ...body }: Body): Body => ({
  ...Object.fromEntries(Object.entries(body).map(([name, value]) => [name.replace('sender', 'recipient'), value])),
  recipientAreaName,
});

function figures(lines: Body[]): Body[] {
  const known = allOrders().flatMap(({ orderMerchandiseDTO }) =>
    orderMerchandiseDTO.flatMap((line) => [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]),
  );
  return lines.map(({ orderMerchandiseId, shipment, packingConfirm }) => {
    const line = known.find(({ id }) => id === orderMerchandiseId);
    const product = findGoods(line?.['materialId']);
    const round = (value: number): number => Math.round(value * 10_000) / 10_000;
    const measure = (name: 'volume' | 'weight'): number => {
      // For open packing, the order contains the total volume and weight of the line.
      const stated = packingConfirm === 'Indefinite_Packing' && Number(line?.[name]);
      return round((stated ? stated / line!['businessQuantity'] : (product?.[name] ?? 0)) * Number(shipment));
    };
    return { orderMerchandiseId, shipVolume: measure('volume'), shipWeight: measure('weight') };
  });
}

const isUnderWay = ({ orderStatus }: Body): boolean => [...consignmentStates, 'RETURN_ORDER_STATUS'].includes(orderStatus);

/** The rows that fit the request and belong to the user's company. Trading partners see all categories together. */
const listed = (rows: Body[], asked: Body, userName: string): Body[] =>
  listedFor(userName, rows, asked).filter(matches({ ...asked, anyCategory: tradingPartner(userName) !== undefined }));
/** An order with what is left of it in stock, and with the permissions of the current user. */
export function toReader(order: StoredOrder): StoredOrder {
  const shown = withRemarks(inStock(order));
  if (!waitsForApproval(order) || isAsked(order['createUser'])) return shown;
  return { ...shown, isAudit: false, orderMerchandiseDTO: shown.orderMerchandiseDTO.map((line) => ({ ...line, approvalFlag: false })) };
}

/** What the buyer has said of an order is there for both sides, until the seller writes remarks of its own. */
function withRemarks(order: StoredOrder): StoredOrder {
  const { orderType, sellerRemarks } = order;
  return orderType === 'Sale' && sellerRemarks !== undefined ? { ...order, orderRemarks: sellerRemarks } : order;
}

export function listedOrders(asked: Body, userName: string): Body[] {
  travel();
  approveBetween();
  return listed([...orders, ...specialOrders, ...partnerOrders], asked, userName)
    .map((order) => toReader(order as StoredOrder))
    .sort((one, other) => other['createDate'] - one['createDate']);
}

function sumUp(asked: Body, userName: string) {
  const found = isUnderWay(asked) ? listed(travel(), asked, userName) : listedOrders(asked, userName);
  const add = (amounts: unknown[]): number => amounts.reduce<number>((sum, amount) => sum + (Number(amount) || 0), 0);
  return {
    totalNumber: found.length,
    sumBusinessMoney: add(found.map(({ orderDealTotalPrice }) => orderDealTotalPrice)),
    sumBusinessQuantity: add(
      found.flatMap(({ orderMerchandiseDTOS = [] }) => (orderMerchandiseDTOS as Body[]).map(({ businessQuantity }) => businessQuantity)),
    ),
  };
}

/** Adds the total amount of all rows to the first one. */
const withSum = ([first, ...others]: Body[]): Body[] => {
  if (!first) return [];
  const sumBusinessMoney = math.add(...[first, ...others].map(({ orderDealTotalPrice }) => orderDealTotalPrice));
  return [{ ...first, statisticsOrderInfoVO: { sumBusinessMoney } }, ...others];
};

/** The planned dates of goods that still have to be made. The date for the second line is unknown. */
export const plan = ({ items, ...number }: Body): Body => ({
  ...number,
  items: (items as Body[]).flatMap(({ itemId }, index) => (index === 1 ? [] : [{ itemId, planDate: inDays(12 + index) }])),
});

/** Changes an address in a list. Partners and warehouses use the same methods. */
function changeIn(list: Body[], { addressId: id, ...body }: Body): void {
  const found = list.find(({ addressId }) => addressId === String(id)) ?? refuse('地址不存在');
  Object.assign(found, body);
}

function removeFrom(list: Body[], id: unknown): void {
  const place = list.findIndex(({ addressId }) => addressId === String(id));
  if (place >= 0) list.splice(place, 1);
}

/** A partner's address. For suppliers, the client sends the contact as `deliverName`, but reads it as `receiverName`. */
const toPartnerAddress = ({ supplierId, customerId, deliverName, receiverName = deliverName, ...body }: Body): Body => ({
  ...body,
  relationId: supplierId === undefined ? customerId : sellerIn(supplierId),
  receiverName,
});

/** Operations on existing orders: approving, shipping, returning. */
export const orderOperations = {
  account: {
    supplierDeliveryAddressListSearch: (body: Body) => page(addressesOf(sellerIn(body['supplierId'])), body),
    addSupplierDeliveryAddress: (body: Body) => void partnerAddresses.unshift({ ...toPartnerAddress(body), addressId: nextId() }),
    updateCustomerShipAddress: ({ deliveryAddressId, ...body }: Body) =>
      changeIn(partnerAddresses, { ...toPartnerAddress(body), addressId: deliveryAddressId }),
    customerReceivingAddressListSearch: (body: Body) => page(addressesOf(body['customerId']), body),
    addCustomerReceivingAddress: (body: Body) => void partnerAddresses.unshift({ ...toPartnerAddress(body), addressId: nextId() }),
    updateCustomerReceivingAddress: ({ receivingAddressId, ...body }: Body) =>
      changeIn(partnerAddresses, { ...toPartnerAddress(body), addressId: receivingAddressId }),
    deleteCustomerReceivingAddressStatus: ({ receivingAddressId }: Body) => removeFrom(partnerAddresses, receivingAddressId),
  },
  vodidiOrder: {
    getSaleOrderInfo: (body: Body, userName: string) =>
      page(
        [
          ...listedOrders(body, userName),
          ...toBeBought()
            .filter(matches(body))
            .map((order) => inStock(order as StoredOrder)),
        ],
        body,
      ),
    // Consignments only have the codes of their products, so the id is ignored.
    queryConsignmentNoteInfoPage: ({ materialId: _id, ...body }: Body, userName: string) =>
      page(withSum(listed(travel(), body, userName).map(asSpecial)), body),
    getSumOrderInfo: sumUp,
    getSaleSumOrderInfo: sumUp,
    queryConsignment: sumUp,
    queryDetailByNo: ({ orderNo, deliveryApplyNo, approveNo }: Body) => {
      if (approveNo) return accessorySales.find((sale) => sale.approveNo === approveNo) as object;
      return deliveryApplyNo ? consignmentOf([], deliveryApplyNo) : orders.filter((order) => order.orderNo === orderNo).map(toReader)[0];
    },
    queryMerchandiseInfoUseQueryLike: (body: Body) => {
      if (isSpecial(body)) return specialProducts(body);
      const offered: Body[] = body['orderCategory'] === forkliftCategory ? models : goods;
      const found = offered.filter(({ productName }) => productName.includes(body['productName'] ?? body['condition'] ?? ''));
      return page(
        found.map(({ productId, productCode, productName, className, brandName }) => ({
          materialId: productId,
          materialCode: productCode,
          productName,
          className,
          brandName,
        })),
        body,
      );
    },
    pageQueryOrderNoInfo: (body: Body) =>
      page(
        orders
          .filter(({ orderType, orderNo }) => orderType === body['orderType'] && orderNo.includes(body['condition'] ?? ''))
          .filter(({ supplierEnterpriseId }) => !body['supplierId'] || supplierEnterpriseId === String(body['supplierId']))
          .map(({ orderNo, createUser, createDate }) => ({
            orderNo,
            createStaffName: findStaff(createUser)?.staffName,
            createDateStr: new Date(createDate).toLocaleDateString('sv'),
          })),
        body,
      ),

    approvalOrder: (body: Body, userName) =>
      body['orderCategory'] === vehicleOrderCategory
        ? approveVehicle(body['orderDTOList'][0].orderNo, userName, body['approvalEnum'], body['approvalRemark'])
        : approve(accept)(body, userName),
    saleApprovalOrder: approve(awaitGoods),
    orderMerchandiseCancelApproval: cancel,
    orderMerchandiseCancel: cancel,
    cancelConfiguredOrder: cancel,
    cancelProcessCustomOrder: cancel,
    cancelOrderMerchandiseByStorage: cancel,
    orderInStock: putInStock,

    calculateVolumeAndWeight: figures,
    applyForDelivery: (body: Body) => informWarehouse(ship(body)),
    unconnectedPurchaseOrderAssociatedVehicle: (body: Body) => void ship(body),
    checkIsTrueBToA: () => [{ flag: true }],
    getCarTurnoverStatus: ({ deliveryApplyNo }: Body) => {
      travel();
      return consignmentOf([], deliveryApplyNo).orderStatus === 'LOADING_ORDER_STATUS';
    },
    modifyLogisticsChauffeur: change,
    // With these coordinates, the request contains the receiver's address, although its fields have the sender's names.
    modifyTheConsignee: (body: Body) => change(body['fromLng'] === undefined ? body : toRecipient(body)),
    modifyShipper: (body: Body) => change(toRecipient(body)),
    manualChangeOnTheWay: (bills: Body[], userName: string) => {
      const consignment = consignmentOf(bills.map(({ orderConsignmentBillId }) => orderConsignmentBillId));
      requireState(consignment, 'TO_BE_DELIVERED_ORDER_STATUS');
      setConsignmentState(consignment, 'ON_THE_WAY_ORDER_STATUS');
      // If the buyer has an account, the buyer confirms the arrival.
      const buyer = consignment['purchaseEnterpriseId'];
      if (hasAccount(buyer) || (tradingPartner(userName) && buyer === ownCompany)) consignment.movesAt = undefined;
    },
    returnOrderGoods: ({ deliveryApplyNo }: Body) => {
      const consignment = consignmentOf([], deliveryApplyNo);
      if (consignment.orderStatus === 'STORAGE_ORDER_STATUS') throw '商品已入库，不能退回';
      requireState(consignment, 'THE_ARRIVAL_ORDER_STATUS');
      giveUpReceipt(consignment);
      sendBack(consignment);
    },
    cancelShippingOrderNew: ({ orderConsignmentBillDTOList }: Body) =>
      takeBack(consignmentOf([], orderConsignmentBillDTOList[0]?.deliveryApplyNo)),
    cancelShippingOrder: (bills: Body[]) => takeBack(consignmentOf([], bills[0]?.['deliveryApplyNo'])),
    queryDeliveryTimeOfOrder: ({ orderDTO }: Body) => orderDTO.map(plan),
    // The more is wanted, the longer it takes.
    queryDeliveryTime: ({ quantity = 0 }: Body) => {
      const deliveryTime = 6 + Math.floor(Number(quantity) / 100);
      return { deliveryDate: inDays(deliveryTime), deliveryTime };
    },
  },
  vodidiMrp: { searchPlanDate: ({ orderDTO }: Body) => orderDTO.map(plan) },
  vodidiProduction: { getDeliveryPeriod: ({ itemList }: Body) => ({ itemList: itemList.map(plan) }) },
  vodidiStorage: {
    // The addresses that receive goods. For a return, this is the supplier's.
    customerReceivingAddressListSearch: ({ companyId, supplierId }: Body, userName: string) =>
      placesOf(companyId ?? supplierId ?? tradingCompany(userName), 'OBTAIN'),
    addressListSearchByCompanyId: (body: Body) =>
      page(
        warehouseAddresses.filter(({ addressType }) => addressType === body['addressType']),
        body,
      ),
    // Agents also enter their customers' addresses, and warehouses those to which goods are returned.
    addressAdd: ({ companyId, customerOrSupplierId, ...body }: Body) => {
      const addressId = nextId();
      if (customerOrSupplierId) partnerAddresses.unshift({ ...toPartnerAddress({ ...body, customerId: customerOrSupplierId }), addressId });
      else if (findPartner(companyId)) partnerAddresses.unshift({ ...toPartner(body), relationId: companyId, addressId });
      else warehouseAddresses.unshift({ ...body, addressId });
    },
    addressUpdate: ({ companyId, customerOrSupplierId, ...body }: Body) => {
      if (customerOrSupplierId) changeIn(partnerAddresses, toPartnerAddress({ ...body, customerId: customerOrSupplierId }));
      else if (findPartner(companyId)) changeIn(partnerAddresses, toPartner(body));
      else changeIn(warehouseAddresses, body);
    },
    addressDeleteOverLoad: ({ addressId }: Body) => [warehouseAddresses, partnerAddresses].forEach((list) => removeFrom(list, addressId)),
    getVehicleList: ({ logisticsCompanyType }: Body) =>
      vehicles.filter((vehicle) => !logisticsCompanyType || vehicle['logisticsCompanyType'] === logisticsCompanyType),
    vehicleAdd: ({ phone, ...body }: Body) => void vehicles.push({ ...body, driverPhone: phone, vehicleId: nextId(), driverId: nextId() }),
    vehicleUpdate: ({ phone, ...body }: Body) => {
      const vehicle = vehicles.find(({ vehicleId }) => vehicleId === body['vehicleId']) ?? refuse('车辆不存在');
      Object.assign(vehicle, { ...body, driverPhone: phone });
    },
    DeviceToolingExternal: {
      getPlanCustomerList: (body: Body) => page([{ supplierId: '2002', supplierName: '石桥五金' }], body),
      getPlanListByCustomer: (body: Body) => page([{ entrustOrderNo: billNumber('WX', 2, daysAgo(6)), productIds: [] }], body),
    },
  },
} satisfies Handlers;
