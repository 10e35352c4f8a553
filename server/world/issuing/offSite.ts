import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { customers } from '../partners';
import { type Body, refuse } from '../record';
import { stocks, takeStock } from '../stock';
import { findPlan, isLeaving, issue, lapse, nextNumber, openPlans, planLine, planStockOut, records, type StockOutPlan } from './stockOut';
import { offSiteWarehouses, warehouses } from '../warehouses';

/**
 * Orders with goods for a warehouse elsewhere. An application plans the issue of the goods. After the issue, they travel and are
 * put away at their destination.
 */

export interface OffSiteOrder extends Body {
  orderSn: string;
  itemId: string;
  sourceProductId: string;
  /** The stock that is reserved for the order, by batch. */
  held: Body[];
}

/** "product, ordered quantity, stock, batches with their stock", by order. */
const first: [customer: number, warehouse: number, lines: [string, number, number, string][]][] = [
  [
    0,
    0,
    [
      ['7001', 400, 400, 'B1201 400'],
      // The batches hold more than the ordered quantity.
      ['7002', 90, 90, 'B1201 50, B1202 60'],
    ],
  ],
  [3, 0, [['7003', 120.5, 80, 'B1203 80']]],
  [2, 1, [['7005', 60, 60, '']]],
  // The quantity of this batch is unknown.
  [1, 1, [['7104', 30, 30, 'B1201']]],
];

export const orders: OffSiteOrder[] = first.flatMap(([customer, warehouse, lines], index) => {
  const { companyId: customerId, companyName } = customers[customer]!;
  const { warehouseId: inputWarehouseId, warehouseName: inputWarehouseName } = offSiteWarehouses[warehouse]!;
  const createDate = dateTime(daysAgo(index + 1, '10:20'));
  return lines.map(([productId, orderQuantity, relationQuantity, batches]) => {
    const goods = findGoods(productId)!;
    const { baseUnitName: unitName, unitType, pic1: productImg } = goods;
    return {
      orderSn: billNumber('XS', 4100 + index, daysAgo(index + 1)),
      itemId: nextNumber(),
      sourceProductId: productId,
      customerId,
      customerName: index === 3 ? undefined : companyName,
      inputWarehouseId,
      inputWarehouseName,
      createDate,
      orderQuantity,
      relationQuantity,
      discountTotalPrice: math.multiply(goods.unitPrice, orderQuantity),
      productInfo: { ...namesOf(goods), productId, sourceProductId: productId, unitName, unitType, productImg },
      held: batches
        .split(', ')
        .filter(Boolean)
        .map((entry) => {
          const [batch, stock] = entry.split(' ');
          return { batch, ...(stock && { stock: Number(stock) }) };
        }),
    };
  });
});

export const findOrder = ({ orderSn, sourceProductId }: Body): OffSiteOrder | undefined =>
  orders.find((order) => order.orderSn === orderSn && order.sourceProductId === String(sourceProductId));

const isOpen = ({ orderQuantity }: Body): boolean => orderQuantity > 0;
export const openOrders = (): OffSiteOrder[] => orders.filter(isOpen);

/** Reserves a quantity of an order for a transfer. A negative quantity releases it again. */
function reserve(order: Body, quantity: number): void {
  order['orderQuantity'] = math.subtract(order['orderQuantity'], quantity);
  order['relationQuantity'] = math.subtract(order['relationQuantity'], quantity);
}

/** The sender and the receiver of a transfer, with the field names of stock-out plans. */
const wayOf = (body: Body): Body => ({
  senderName: body['senderName'],
  senderTel: body['senderPhone'],
  senderAddress: body['senderAddress'],
  receiverName: body['receiverName'],
  receiverTel: body['receiverPhone'],
  receiverAddress: body['receiverAddress'],
});

/** The vehicle of a transfer. The platform's own logistics find one by themselves. */
const vehicleOf = ({ logisticsCompanyType, numberPlate, carSn = numberPlate, driverName, driverPhone }: Body): Body => ({
  logisticsCompanyType,
  plateNumber: carSn || (logisticsCompanyType === 'NO_VEHICLE' ? '' : '沪C·N6637'),
  driverName,
  driverTel: driverPhone,
  plateStatus: 'CAR_NOT_ARRIVED',
});

export function applyForTransfer({ transferItemBOList, ...way }: Body): StockOutPlan {
  const lines = transferItemBOList as Body[];
  if (!lines.length) throw '请至少选择一条信息';
  const chosen = lines.map((line) => ({ line, order: findOrder(line) }));
  for (const { order } of chosen) {
    const total = math.add(...chosen.filter((other) => other.order === order).map(({ line }) => line['quantity']));
    if (!order || total > order['orderQuantity']) throw '移库量不能大于订单量';
  }
  const { inputWarehouseId, inputWarehouseName } = chosen[0]!.order!;
  const items = chosen.map(({ line, order }) => {
    const { orderSn, customerId, customerName } = order!;
    reserve(order!, Number(line['quantity']));
    return { ...planLine(order!.sourceProductId, Number(line['quantity'])), orderSn, customerId, customerName, batch: line['batch'] };
  });
  return planStockOut('MOVE_STOCK', items, { ...wayOf(way), ...vehicleOf(way), inputWarehouseId, inputWarehouseName });
}

/** The company's warehouses that have a product in stock, in this batch if one is named. */
const holders = (productId: string, batch?: string): Body[] =>
  warehouses
    .filter(({ warehouseId }) =>
      stocks.some((held) => held.topId === warehouseId && held.productId === productId && (!batch || held.batch === batch)),
    )
    .map(({ warehouseId: value, warehouseName: label }) => ({ value, label }));

const drive = 60_000;

/** The quantity of a line that was issued and not returned. */
const loadedOf = ({ outPlanCount, untreadCount }: Body): number => math.subtract(outPlanCount, untreadCount);

/** A plan or an issue, as the screens for transfers to other warehouses get it. */
function billOf(document: Body, countOf = loadedOf): Body {
  const { inputWarehouseId, inputWarehouseName, logisticsCompanyType, plateNumber: carSn, createDate } = document;
  const { senderName, senderTel, senderAddress, receiverName, receiverTel, receiverAddress, driverName, driverTel } = document;
  const keyId = document['storageOutId'] ?? document['storageOutPlanId'];
  const lines = (document['storageOutPlanItemList'] ?? document['storageOutItemList']) as Body[];
  const isThere = document['storageOutId'] && new Date(document['createDate']).getTime() + drive <= Date.now();
  return {
    keyId,
    moveSn: document['moveBillNo'],
    inputWarehouseName,
    inputWarehouseId,
    logisticsCompanyType,
    carSn,
    createDate,
    plateStatus: isThere ? 'CAR_ARRIVED' : document['plateStatus'],
    logistics: {
      senderName,
      senderPhone: senderTel,
      senderAddress,
      driverName,
      driverPhone: driverTel,
      receiverName,
      receiverPhone: receiverTel,
      receiverAddress,
    },
    transferItemBOList: lines.map((line) => ({
      ...line,
      keyId,
      itemId: line['storageOutItemId'] ?? line['storageOutPlanItemId'],
      inputWarehouseId,
      inputWarehouseName,
      batch: line['batchNo'] ?? line['batch'],
      planQuantity: line['planCount'],
      outQuantity: countOf(line),
      productInfo: { sourceProductId: line['sourceProductId'] },
      warehouseIdAndName: holders(line['sourceProductId'], line['batchNo'] ?? line['batch']),
    })),
  };
}

const isOffSite = (document: Body): boolean => Boolean(document['inputWarehouseId']);
/** The goods of an issue that are still on their way. */
const travelling = (record: Body): Body => billOf(record, (line) => math.subtract(loadedOf(line), line['received']));
const issued = () => records.filter((record) => isOffSite(record) && record.outType === 'OUT_OF_STORAGE');

/** Goods that were put away in other warehouses. */
const received: Body[] = [];

/** The transfers in each stage. */
export const bills: Record<string, () => Body[]> = {
  TO_BE_LOADED: () =>
    openPlans()
      .filter((plan) => isOffSite(plan) && isLeaving(plan))
      .map((plan) => billOf(plan)),
  LOADED: () => issued().map((record) => billOf(record)),
  IN_TRANSIT: () =>
    issued()
      .map(travelling)
      .filter(({ transferItemBOList }) => transferItemBOList.some(({ outQuantity }: Body) => outQuantity > 0)),
  ENTERED_REMOTE: () => received,
};

export function cancelTransfer({ keyId }: Body): void {
  const plan = findPlan(keyId);
  if (plan.storageOutPlanItemList.some(({ outPlanCount }) => outPlanCount > 0)) throw '已装车,不能取消';
  for (const item of plan.storageOutPlanItemList) {
    const order = findOrder(item);
    if (order) reserve(order, -item['planCount']);
  }
  lapse(plan);
}

export const load = ({ keyId, transferItemBOList }: Body): void =>
  issue({
    storageOutPlanId: keyId,
    storageOutItemList: (transferItemBOList as Body[]).map((line) => ({
      storageOutPlanItemId: line['itemId'],
      outPlanCount: line['quantity'],
      batchNo: line['batch'],
      warehouseId: line['warehouseTopId'],
      placeId: line['warehouseId'],
      warehouseName: [line['warehouseName'], line['locationName']].join(' '),
    })),
  });

/** Puts arrived goods away. */
export function putAway({ keyId, transferItemBOList }: Body): void {
  const record = issued().find(({ storageOutId }) => storageOutId === String(keyId)) ?? refuse('单据不存在或已被处理');
  const bill = travelling(record);
  const moved = (transferItemBOList as Body[]).map((entry) => {
    const index = record.storageOutItemList.findIndex(({ storageOutItemId }) => storageOutItemId === String(entry['itemId']));
    return { entry, item: record.storageOutItemList[index], line: bill['transferItemBOList'][index] };
  });
  for (const { item, line } of moved) {
    const total = math.add(...moved.filter((other) => other.item === item).map(({ entry }) => entry['quantity']));
    if (!item || total > line.outQuantity) throw '入库量不能大于装车量';
  }
  for (const { entry, item } of moved) {
    item!['received'] = math.add(item!['received'], entry['quantity']);
    takeStock({ productId: item!['sourceProductId'], placeId: String(entry['warehouseId']), batch: entry['batch'] }, -entry['quantity']);
  }
  received.unshift({
    ...bill,
    keyId: nextNumber(),
    createDate: dateTime(),
    transferItemBOList: moved.map(({ entry, line }) => ({ ...line, outQuantity: entry['quantity'] })),
  });
}

/** Changes the vehicle or the address of a transfer, even after the goods were issued. */
export function changeWay({ keyId, updateType, ...body }: Body): void {
  const document = issued().find(({ storageOutId }) => storageOutId === String(keyId)) ?? findPlan(keyId);
  const changed = updateType === 'LOGISTICS' ? vehicleOf(body) : wayOf(body);
  Object.assign(document, Object.fromEntries(Object.entries(changed).filter(([, value]) => value !== undefined)));
}

/** The first transfers: one waits for its vehicle, one is partly loaded, and one without a number has partly arrived. */
function fill(): void {
  const [tiles, , paint, tools] = orders;
  const way = {
    senderName: '韩志远',
    senderPhone: '13700004301',
    senderAddress: '上海市嘉定区安亭镇园区路18号',
    receiverName: '沈立',
    receiverPhone: '13800002101',
    receiverAddress: '浙江省杭州市余杭区仓前街道66号',
  };
  const car = { logisticsCompanyType: 'ECTOCYST', driverName: '郝师傅', driverPhone: '13700004305' };
  const start = (order: OffSiteOrder, quantity: number, vehicle: Body, more: Body = {}): StockOutPlan => {
    order['orderQuantity'] = math.add(order['orderQuantity'], quantity);
    order['relationQuantity'] = math.add(order['relationQuantity'], quantity);
    const line = { ...order, quantity, batch: order.held[0]?.['batch'] };
    const plan = applyForTransfer({ transferItemBOList: [line], ...way, ...vehicle });
    return Object.assign(plan, more);
  };
  const loadHalf = ({ storageOutPlanId, storageOutPlanItemList: [item] }: StockOutPlan, quantity: number): void =>
    load({
      keyId: storageOutPlanId,
      transferItemBOList: [
        {
          itemId: item!['storageOutPlanItemId'],
          quantity,
          warehouseTopId: '8001',
          warehouseName: '成品仓',
          ...(item!['batch'] === 'B1203'
            ? { warehouseId: '8001020304', locationName: 'B区/03架/04位', batch: 'B1203' }
            : { warehouseId: '8001010101', locationName: 'A区/01架/01位', batch: item!['batch'] }),
        },
      ],
    });
  start(tiles!, 120, { ...car, numberPlate: '沪A·D1183' }, { plateStatus: 'CAR_NOT_FIX' });
  start(tools!, 20, { logisticsCompanyType: 'NO_VEHICLE' }, { plateNumber: '' });
  loadHalf(start(paint!, 40, { ...car, numberPlate: '苏A·9H205' }, { plateStatus: 'CAR_HAS_ARRIVED' }), 15);
  const [left] = records;
  Object.assign(left!, { createDate: dateTime(daysAgo(1)), moveBillNo: undefined });
  const [{ storageOutItemId: itemId }] = left!.storageOutItemList as [Body];
  putAway({ keyId: left!.storageOutId, transferItemBOList: [{ itemId, quantity: 3, warehouseId: '8101010101', batch: 'B1203' }] });
}

fill();
