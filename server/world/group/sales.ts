/*
 * Keeps the head office's sales in a list in memory, newest first. Entering and changing a sale
 * both check the goods first, and entering also asks for approval under the new bill number. A
 * sale can be changed only while it is pending. The calls at the end enter the first sales through
 * the same checks when the module loads.
 */
import type { ManagerSale, SaleEntry } from '@/api/records/group/managerSales';
import { askFor, tellAsked } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { memberUnits } from './memberUnits';
import { customers } from '../partners';
import { idsAfter, refuse } from '../record';

/** Sales of the head office for the group's companies. */
export type StoredSale = ManagerSale & { id: string; billNo: string; createUser: string; isAudit?: boolean };

export const managerSales: StoredSale[] = [];
const nextId = idsAfter(87_000);

/** The unit in which a product is sold: its pack, or the base unit. */
export const soldIn = (productId: unknown): string | undefined => {
  // An unknown product gives undefined instead of an error, and a product without packings falls
  // back to its base unit.
  const { packings = [], baseUnitName } = findGoods(productId) ?? {};
  return packings[0]?.packingName ?? baseUnitName;
};

export function findSale(id: unknown, from?: ManagerSale['status']): StoredSale {
  const sale = managerSales.find((each) => each.id === String(id)) ?? refuse('该单据不存在或已被删除');
  if (from && sale.status !== from) throw '单据状态已变更，请刷新后重试';
  return sale;
}

function checkGoods({ productEntities }: SaleEntry): void {
  if (!productEntities?.length) throw '请添加商品后提交';
  for (const { productId, purchaseQuantity } of productEntities) {
    const { unitType, productName } = findGoods(productId) ?? refuse('商品不存在或已下架，请重新选择');
    // Products counted in pieces need a whole number, so 2.5 is refused and a missing quantity
    // too. Other units accept fractions.
    if (unitType === 'Quantity_Unit' && !Number.isInteger(Number(purchaseQuantity))) throw `${productName}只能按整数销售`;
  }
}

export function enterSale(entry: SaleEntry, createUser: string, date = new Date()): StoredSale {
  checkGoods(entry);
  const id = nextId();
  const billNo = billNumber('JX', id.slice(-4), date);
  // The entry is spread first, so it can't set its own id, status, bill number or creation date.
  const sale: StoredSale = { ...entry, id, createUser, status: 'PENDING_APPROVAL', billNo, createDate: date.getTime() };
  managerSales.unshift(tellAsked(sale, billNo));
  askFor(billNo);
  return sale;
}

export function changeSale({ id, ...entry }: SaleEntry): void {
  checkGoods(entry);
  // The instalments are removed, as they belong to the old amount.
  const unpaid = { firstPayTime: undefined, secondPayTime: undefined, thirdPayTime: undefined };
  // `unpaid` comes last and therefore also clears payment dates that the entry itself brings.
  // `findSale` throws before anything is assigned if the sale is no longer pending.
  Object.assign(findSale(id, 'PENDING_APPROVAL'), entry, unpaid);
}

/** Enters a sale. `items` is "product quantity price", with commas between the products. */
function enter(member: number, buyer: number, items: string, days: number, own: Partial<StoredSale>): void {
  const [company, customer] = [memberUnits[member]!, customers[buyer]!];
  // The separator is a comma with a space, and the parts of an item are split at single spaces.
  // '7003 2.5 252, 7005 2 150' gives 2.5 units at 252 and 2 at 150. The tax rate is a percentage
  // in the goods and a fraction here, so 13 becomes 0.13.
  const productEntities = items.split(', ').map((item) => {
    const [productId, purchaseQuantity, unitPrice] = item.split(' ');
    const { productCode, productName, pic1, taxRate, brandName } = findGoods(productId)!;
    return {
      productId,
      productCode,
      productName,
      productImg: pic1,
      productTax: taxRate / 100,
      brandName,
      unitName: soldIn(productId),
      purchaseQuantity: Number(purchaseQuantity),
      unitPrice: Number(unitPrice),
    };
  });
  const entry: SaleEntry = {
    childrenCompanyId: company.companyId,
    childrenCompanyName: company.companyName,
    productEntities,
    customerId: customer.companyId,
    customerName: customer.companyName,
    relationId: customer.relationId,
    payCategory: 'CashShip',
  };
  Object.assign(enterSale(entry, 'chenjing', daysAgo(days, '14:30')), own);
}

// Entered from the oldest to the newest, as each sale goes to the front of the list.
enter(1, 4, '7004 6 36', 20, { status: 'INVALID' });
enter(0, 2, '7002 30 124.5', 12, { status: 'EFFECTIVE', payCategory: 'CashPay' });
// A sale by another user
enter(2, 6, '7001 100 72', 5, { createUser: 'shenguoping', payCategory: 'CashOnDelivery', maxPayDayAfterReceipt: 30 });
// The quantity of 2.5 passes only while product 7003 is not sold by the piece. Otherwise loading
// the module would throw.
enter(1, 0, '7003 2.5 252, 7005 2 150', 2, { payCategory: 'Installment' });
// The customer has another name by now.
enter(0, 1, '7001 30 74', 1, { customerName: '宁波北岸贸易商行', payCategory: 'CashOnDelivery', maxPayDayAfterReceipt: 15 });
