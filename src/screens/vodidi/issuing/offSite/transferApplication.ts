import type { OffSiteOrder, OrderBatch, PackedLine, TransferApplication } from '@/api/records/issuing/offSiteOrders';
import { call } from '@/api/endpoint';
import type { Order, OrderLine } from '@/api/records/ordering/orders';
import { vodidiStorage } from '@/api/vodidiStorage';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { isQuantity } from '@/vocabulary/quantities';

/** Goods that are to be moved: a line of an order, or one batch of it. `businessQuantity` is the most that can go. */
export interface AppliedLine extends OrderLine, Pick<PackedLine, 'orderSn' | 'sourceProductId' | 'gradeProductId' | 'quantity'> {
  /** Undefined if the goods have no batches. */
  batch?: string;
  packing: string;
}

interface AppliedOrder extends Order {
  orderMerchandiseDTO: AppliedLine[];
}

type Key = Pick<PackedLine, 'orderSn' | 'sourceProductId' | 'gradeProductId'>;

const isSameProduct = (one: Key, other: Key): boolean =>
  one.orderSn === other.orderSn && String(one.sourceProductId) === String(other.sourceProductId);

const isSameGrade = (one: Key, other: Key): boolean => (one.gradeProductId || '') === (other.gradeProductId || '');

/** The goods of the chosen lines, by order. Each batch begins with as much as it has of the whole line. */
export function toApplied(chosen: OffSiteOrder[], packed: PackedLine[], batches: OrderBatch[]): AppliedOrder[] {
  const lines = packed.flatMap((line): AppliedLine[] => {
    const { orderSn, itemId, sourceProductId, gradeProductId, quantity, shipVolume, shipWeight } = line;
    const goods = { ...line, ...chosen.find((entry) => isSameProduct(entry, line))?.productInfo };
    const whole: AppliedLine = {
      orderSn,
      itemId,
      sourceProductId,
      gradeProductId,
      quantity,
      shipVolume,
      shipWeight,
      productImg: goods.productImg,
      unitType: goods.unitType,
      packing: unit.getFormatProductAttrs(line.packageJson),
      productName: getDistinctProductName(goods),
      smallestUnitName: getUnitName(goods),
      businessQuantity: Number(quantity) || 0,
    };
    const held = batches.filter((batch) => isSameProduct(batch, line) && isSameGrade(batch, line));
    if (!held.length) return [whole];
    return held.map(({ batch, stock, shipVolume, shipWeight }) => ({
      ...whole,
      batch: batch ?? '',
      shipVolume,
      shipWeight,
      businessQuantity: Math.max(0, Math.min(Number(stock) || 0, Number(quantity) || 0)),
    }));
  });
  return unit.setGroup(lines, 'orderSn').map(({ orderSn, data }) => {
    const { customerName, createDate } = chosen.find((entry) => entry.orderSn === orderSn) ?? {};
    return { orderNo: orderSn, supplierName: customerName, createDate, orderMerchandiseDTO: data };
  });
}

/** Asks how the chosen lines are packed, which batches of them are in stock, and what they measure. */
export async function readApplied(chosen: OffSiteOrder[], page: Page): Promise<AppliedOrder[]> {
  const transferBOList = chosen.map(({ orderSn, sourceProductId }) => ({ orderSn, sourceProductId }));
  const packed = (await page.read(call(vodidiStorage.getPackagingInfoList, { transferBOList }))) ?? [];
  if (!packed.length) throw '没有可移库的货品';
  const batchStockParam = packed.map(({ quantity, shipVolume, shipWeight, orderSn, gradeProductId, sourceProductId }) => ({
    quantity,
    shipVolume,
    shipWeight,
    orderSn,
    sourceProductId,
    gradeProductId: gradeProductId || 0,
  }));
  return toApplied(chosen, packed, (await page.read(call(vodidiStorage.getBatchStock, { batchStockParam }))) ?? []);
}

const isMoved = ({ check, shipmentsQuantity }: AppliedLine): boolean => Boolean(check) && Number(shipmentsQuantity) > 0;

/** Why these lines cannot be moved: together the batches of a line may hold more than was ordered. */
export function appliedFault(lines: AppliedLine[]): string | undefined {
  const moved = lines.filter(isMoved);
  for (const line of moved) {
    const { unitType, productName, shipmentsQuantity, businessQuantity, quantity, smallestUnitName = '' } = line;
    if (!isQuantity(String(shipmentsQuantity), unitType, { wholes: [businessQuantity] })) return `${productName ?? ''}移库量为非法字符`;
    const batches = moved.filter((other) => isSameProduct(other, line) && isSameGrade(other, line) && other.itemId === line.itemId);
    if (unit.math.add(...batches.map((batch) => batch.shipmentsQuantity)) > Number(quantity))
      return `${productName ?? ''}各批号移库量合计不能大于订单量${quantity ?? 0}${smallestUnitName}`;
  }
  return undefined;
}

export const toSent = (lines: AppliedLine[]): TransferApplication['transferItemBOList'] =>
  lines
    .filter(isMoved)
    .map((line) => ({
      orderSn: line.orderSn,
      itemId: line.itemId,
      sourceProductId: line.sourceProductId,
      gradeProductId: line.gradeProductId,
      batch: line.batch,
      quantity: line.shipmentsQuantity,
      shipVolume: line.shipVolume,
      shipWeight: line.shipWeight,
    }));
