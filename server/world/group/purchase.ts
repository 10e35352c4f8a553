/*
 * Keeps the head office's purchases in a list in memory, newest first, and lets them be entered
 * and changed. Both ways pass through `termsIn`, which refuses an entry without products and moves
 * the products to the field that the stored record uses. Changes are possible only while a
 * purchase is pending. The calls at the end fill the list when the module loads.
 */
import type { GroupPurchase, GroupPurchaseEntry, GroupPurchaseLine } from '@/api/records/group/groupPurchases';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { memberUnits } from './memberUnits';
import { suppliers } from '../partners';
import { idsAfter, refuse } from '../record';

/** Purchases of the head office for the group's companies. */
export const groupPurchases: GroupPurchase[] = [];
const nextId = idsAfter(88_000);

const termsIn = ({ productReqDTOList, ...terms }: GroupPurchaseEntry): GroupPurchase => {
  if (!productReqDTOList.length) throw '请添加商品后提交';
  return { ...terms, prductionList: productReqDTOList };
};

export function enterPurchase(entry: GroupPurchaseEntry, date = new Date()): GroupPurchase {
  const id = nextId();
  const named = { id, billNo: billNumber('JG', id.slice(-4), date), createDate: date.getTime(), status: 'PENDING_APPROVAL' } as const;
  // `named` comes last, so an id that the entry brings can't replace the new one.
  const purchase: GroupPurchase = { ...termsIn(entry), ...named };
  groupPurchases.unshift(purchase);
  return purchase;
}

/**
 * The id is split off so that the merge can't overwrite the stored one. `termsIn` throws before
 * anything is assigned, and fields that the entry doesn't have keep their values.
 */
export function changePurchase({ id, ...entry }: GroupPurchaseEntry): void {
  const purchase = groupPurchases.find((each) => each.id === String(id)) ?? refuse('该单据不存在或已被删除');
  if (purchase.status !== 'PENDING_APPROVAL') throw '单据状态已变更，请刷新后重试';
  Object.assign(purchase, termsIn(entry));
}

/** A line with a quantity in base units, or in packs of the first packing. */
function lineOf(id: string, quantity: number, { inPacks = false } = {}): GroupPurchaseLine {
  const { productId, productCode, productName, classId, brandName, pic1, unitType, baseUnitName, unitPrice, taxRate, packings } =
    findGoods(id)!;
  const [packing] = packings;
  const line = { productId, productCode, productName, classId, brandName, picturePath: pic1, unitType, baseUnitName, unitPrice };
  // The later spread replaces the quantity when packs are meant. With 4 units in a pack, 30 packs
  // become a `purchaseQuantity` of 120 and a `packagingQuantity` of 30. A product without packings
  // keeps the plain quantity, even with `inPacks`.
  return {
    ...line,
    taxRate,
    purchaseQuantity: quantity,
    ...(inPacks &&
      packing && {
        purchaseQuantity: quantity * packing.packageValue,
        packagingQuantity: quantity,
        packageValueList: `${packing.packageValue}${packing.smallUnitName}/${packing.bigUnitName}`,
        packingUnitDTOList: JSON.stringify([packing]),
      }),
  };
}

function enter(member: number, seller: number, days: number, productReqDTOList: GroupPurchaseLine[], own: Partial<GroupPurchase>): void {
  const [company, supplier] = [memberUnits[member]!, suppliers[seller]!];
  const entry: GroupPurchaseEntry = {
    childrenCompanyId: company.companyId,
    childrenCompanyName: company.companyName,
    payCategory: 'CashShip',
    productReqDTOList,
    suppierId: supplier.companyId,
    suppierName: supplier.companyName,
    relationId: supplier.relationId,
  };
  // `member` and `seller` are places in their lists. `own` is assigned last and can replace the
  // default payment terms, the supplier's name and the status.
  Object.assign(enterPurchase(entry, daysAgo(days, '09:40')), own);
}

enter(1, 3, 30, [lineOf('7004', 12)], { status: 'INVALID' });
enter(0, 0, 16, [lineOf('7002', 30, { inPacks: true })], { status: 'EFFECTIVE', payCategory: 'CashOnDelivery' });
// The supplier has another name by now.
enter(2, 1, 4, [lineOf('7005', 24)], { suppierName: '苏州石桥五金厂', payCategory: 'CashPay' });
// The same product may appear twice, here once in packs and once in base units. The lines are not
// merged.
enter(1, 2, 1, [lineOf('7003', 8, { inPacks: true }), lineOf('7003', 12.5)], {});
