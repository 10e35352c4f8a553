import { math } from '@/core/unit/money';
import { findGoods } from '../../world/goods';
import {
  applyForTransfer,
  bills,
  cancelTransfer,
  changeWay,
  findOrder,
  load,
  type OffSiteOrder,
  openOrders,
  orders,
  putAway,
} from '../../world/issuing/offSite';
import { findWarehouse, holding, stocksOf } from '../../world/stock';
import { offSiteWarehouses, type Warehouse } from '../../world/warehouses';
import { unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The lines of an order or of a transfer. */
const linesOf = (document: Body): Body[] => document['transferItemBOList'] ?? [document];

const isSame = (own: unknown, asked: unknown): boolean => !asked || String(own) === String(asked);

const documentsFor = ({ offsiteOrderStatus, customerId, sourceProductId, inputWarehouseId, startDate, endDate }: Body) =>
  (bills[offsiteOrderStatus]?.() ?? openOrders()).filter(
    (document) =>
      isSame(document['inputWarehouseId'], inputWarehouseId) &&
      (!startDate || document['createDate'] >= startDate) &&
      (!endDate || document['createDate'] <= endDate) &&
      linesOf(document).some((line) => isSame(line['customerId'], customerId) && isSame(line['sourceProductId'], sourceProductId)),
  );

const list = (body: Body) => page(documentsFor(body) as any[], body);

/** The different values of one search field in the documents of a stage. */
function searched(body: Body, entryOf: (line: Body) => Body, id: string, text = '') {
  const entries = documentsFor(body).flatMap(linesOf).map(entryOf);
  return page(unique(entries, id).filter((entry) => Object.values(entry).some((value) => String(value).includes(text))) as any[], body);
}

function packed({ itemId, quantity, ...asked }: Body): Body[] {
  const order = findOrder(asked);
  if (!order) return [];
  const goods = findGoods(order.sourceProductId)!;
  const count = quantity ?? order['orderQuantity'];
  const [packing] = goods.packings;
  return [
    {
      ...order['productInfo'],
      orderSn: order.orderSn,
      itemId: itemId ?? order.itemId,
      sourceProductId: order.sourceProductId,
      quantity: count,
      shipVolume: math.multiply(goods.volume, count),
      shipWeight: math.multiply(goods.weight, count),
      packageJson: packing ? [packing] : [],
    },
  ];
}

const batchesOf = (order: OffSiteOrder): Body[] =>
  order.held.map(({ batch, stock }) => {
    const { volume, weight } = findGoods(order.sourceProductId)!;
    const count = Math.min(stock ?? 0, order['orderQuantity']);
    return {
      orderSn: order.orderSn,
      sourceProductId: order.sourceProductId,
      gradeProductId: 0,
      batch,
      stock,
      shipVolume: math.multiply(volume, count),
      shipWeight: math.multiply(weight, count),
    };
  });

const toPlace = ({ warehouseId, warehouseName, stock, children = [] }: Body): Body => ({
  firstWarehouseId: warehouseId,
  firstWarehouseName: warehouseName,
  stock,
  warehouseItemList: children.map(toPlace),
});

const toChoice = ({ warehouseId: value, warehouseName: label, childrenWarehouse }: Warehouse): Body => ({
  value,
  label,
  children: childrenWarehouse.map(toChoice),
});

/** Orders with goods in warehouses elsewhere. */
export const offSiteOrders = {
  vodidiStorage: {
    selectOffsiteOrderTransferPage: list,
    selectOtherOffsiteOrderTransferPage: list,
    selectOffsiteOrderCustomer: (body: Body) =>
      searched(body, ({ customerId: id, customerName: name }) => ({ id, name }), 'id', body['customerName']),
    selectOffsiteOrderProduct: (body: Body) =>
      searched(
        body,
        ({ sourceProductId }) => orders.find((order) => order.sourceProductId === sourceProductId)!['productInfo'],
        'productId',
        body['productName'],
      ),
    getInputWarehouseInfo: ({ warehouseName = '', ...body }: Body) =>
      page(offSiteWarehouses.filter((warehouse) => warehouse.warehouseName.includes(warehouseName)).map(toChoice), body),
    getPackagingInfoList: ({ transferBOList }: Body) => (transferBOList as Body[]).flatMap(packed),
    getBatchStock: ({ batchStockParam }: Body) =>
      (batchStockParam as Body[]).flatMap((asked) => {
        const order = findOrder(asked);
        return order ? batchesOf(order) : [];
      }),
    applyForTransfer: (body: Body) => void applyForTransfer(body),
    transferToThisWarehouse: ({ orderSnList, sourceProductIdList }: Body) =>
      (orderSnList as string[]).forEach((orderSn, index) => {
        const order = findOrder({ orderSn, sourceProductId: sourceProductIdList[index] }) ?? refuse('单据不存在或已被处理');
        orders.splice(orders.indexOf(order), 1);
      }),
    orderUpdateLogistics: changeWay,
    cancelOffsiteOrderTransfer: cancelTransfer,
    loadOffsiteOrderTransfer: load,
    inputOffsiteOrderTransfer: putAway,
    selectWarehouseInfoByKeyId: ({ warehouseTopId, sourceProductId, batch: asked }: Body) => {
      const held = stocksOf().filter(({ batch }) => !asked || batch === asked);
      return holding(findWarehouse(warehouseTopId)?.childrenWarehouse ?? [], [String(sourceProductId)], held).map(toPlace);
    },
  },
} satisfies Handlers;
