import type { HandedGoods, PickingUse, ShelfGoods, Shelving } from '@/api/records/issuing/shelving';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { idsAfter, refuse } from '../record';
import { findLabel } from '../scanning/labels';
import { findWarehouse, takeStock } from '../stock';
import { records } from './stockOut';

/** Goods that are put on shelves or taken from them. */

const nextId = idsAfter(0);

type StoredGoods = ShelfGoods & { barcodeNum: string };

/** Whether a code stands for goods: it is their product's own, or that of a label with the product. */
export const isCodeOf = (code: string, { barcodeNum }: Pick<StoredGoods, 'barcodeNum'>): boolean =>
  [code, ...(findLabel(code)?.goods ?? []).map(({ productId }) => findGoods(productId)?.productCode)].includes(barcodeNum);

/** Adds goods that have arrived in a warehouse, and have no place there yet. */
function arrive(productId: string, count: number, warehouseId: string, days: number, batchNo = ''): StoredGoods {
  const product = findGoods(productId)!;
  const { pic1: productImg, baseUnitName: unitName, unitType, productCode: barcodeNum } = product;
  return {
    ...namesOf(product),
    shelfGoodsId: nextId(),
    productId,
    productImg,
    unitName,
    unitType,
    barcodeNum,
    count,
    batchNo,
    warehouseId,
    warehouseName: findWarehouse(warehouseId)!.warehouseName,
    createDate: dateTime(daysAgo(days, '10:30')),
  };
}

export const waiting: StoredGoods[] = [
  arrive('7001', 120, '8001', 0, 'B1221'),
  arrive('7003', 60.5, '8002', 1, 'B1220'),
  // Tools have no batches.
  arrive('7004', 15, '8001', 3),
];
export const shelved: StoredGoods[] = [];

/** Puts goods on a shelf, which adds them to the stock. */
export function shelve({ shelfGoodsId, placeId, placeName, count }: Shelving): void {
  const goods = waiting.find((each) => each.shelfGoodsId === String(shelfGoodsId)) ?? refuse('该商品已上架');
  if (Number(count) > Number(goods.count)) throw '上架量不能大于待上架量';
  takeStock({ productId: String(goods.productId), placeId: String(placeId), batch: goods.batchNo ?? '' }, -Number(count));
  shelved.unshift({ ...goods, shelfGoodsId: nextId(), placeName, count: Number(count), createDate: dateTime() });
  goods.count = math.subtract(goods.count, count);
  if (!goods.count) waiting.splice(waiting.indexOf(goods), 1);
}

type StoredItem = HandedGoods & { barcodeNum: string };
type StoredDocument = Omit<PickingUse, 'items'> & { items: StoredItem[]; storageOutId?: string };

const item = (productId: string, count: number, sourceFromNumber: string): StoredItem => {
  const { productName, baseUnitName: unitName, productCode: barcodeNum } = findGoods(productId)!;
  return { itemId: nextId(), productName, sourceFromNumber, count, unitName, barcodeNum, shelfStatus: 'PendingListing' };
};

function order(serial: number, items: string, more: Partial<PickingUse>): StoredDocument {
  const sourceFromNumber = billNumber(more.planType === 'USE' ? 'LY' : 'SC', serial, daysAgo(serial % 4));
  return {
    pickingUseId: nextId(),
    sourceFromNumber,
    createDate: dateTime(daysAgo(serial % 4, '08:20')),
    shelfStatus: 'PendingListing',
    ...more,
    items: items.split(', ').map((entry) => {
      const [productId = '', count] = entry.split(' ');
      return item(productId, Number(count), sourceFromNumber);
    }),
  };
}

const documents: StoredDocument[] = [
  order(11, '7003 40, 7001 120', { planType: 'PRODUCTION_ORDER', produceGroupName: '调色一组' }),
  order(12, '7005 4', { planType: 'USE', departmentName: '行政部' }),
  order(13, '7004 1', { planType: 'USE', departmentName: undefined }),
  // This order is of an unknown type.
  order(14, '7005 2', { planType: undefined }),
];

/** The documents with goods that were issued for use or production, and wait to be collected. */
export function handedOut(): StoredDocument[] {
  for (const {
    storageOutId,
    outType,
    planType,
    sourceFromNumber,
    departmentName,
    produceGroupName,
    createDate,
    storageOutItemList,
  } of records) {
    const isFetched = outType === 'OUT_OF_STORAGE' && (planType === 'USE' || planType === 'PRODUCTION_ORDER');
    if (!isFetched || documents.some((known) => known.storageOutId === storageOutId)) continue;
    documents.unshift({
      pickingUseId: nextId(),
      storageOutId,
      planType,
      sourceFromNumber,
      departmentName,
      produceGroupName,
      createDate,
      shelfStatus: 'PendingListing',
      items: storageOutItemList.map(({ sourceProductId, planCount }) => item(String(sourceProductId), Number(planCount), sourceFromNumber)),
    });
  }
  return documents;
}

/** Hands out goods to the person who collects them. The document ends with its last goods. */
export function handOut({ itemId, barcodeNum }: Pick<HandedGoods, 'itemId'> & { barcodeNum: string }): void {
  const document = documents.find(({ items }) => items.some((each) => each.itemId === String(itemId)));
  const goods = document?.items.find((each) => each.itemId === String(itemId));
  if (!document || !goods) throw '单据不存在或已被处理';
  if (!isCodeOf(barcodeNum, goods)) throw `条码与${goods.productName}不符`;
  goods.shelfStatus = 'AlreadyListed';
  if (document.items.every(({ shelfStatus }) => shelfStatus === 'AlreadyListed')) document.shelfStatus = 'AlreadyListed';
}
