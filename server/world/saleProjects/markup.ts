/*
 * Keeps the additional price per unit that applies to a customer's goods from a certain warehouse.
 * Each list stands for one pair of customer and warehouse, and reading, checking, adding and
 * changing all find it through listFor. Adding merges into a list that exists, and changing
 * refuses a pair that another list holds, so a pair keeps a single list. The lists live in the
 * `markupLists` array, which starts with two samples.
 */
import type { Markup, MarkupCheck, MarkupEntry, MarkupList } from '@/api/records/saleProjects/markups';
import { ownCompany } from '../companies';
import { findGoods, plainGoods } from '../goods';
import { customers, findPartner } from '../partners';
import { idsAfter, refuse } from '../record';

/** Lists of markups for each customer: the additional price of each unit from a warehouse elsewhere. */

export const markupLists: MarkupList[] = [];
const nextId = idsAfter(68_000);

type Scope = Pick<MarkupList, 'purchaseEnterpriseId' | 'warehouseId'>;

/**
 * Both ids are compared as strings, the form in which toList stores them, so numeric ids match
 * too.
 */
const listFor = ({ purchaseEnterpriseId, warehouseId }: Scope): MarkupList | undefined =>
  markupLists.find((list) => list.purchaseEnterpriseId === String(purchaseEnterpriseId) && list.warehouseId === String(warehouseId));

/** The markups that suppliers charge the company, by warehouse and product. */
const bySuppliers: Record<string, number | undefined> = { '8101 7003': 0.6 };

/**
 * The company's own purchases use bySuppliers, with keys of warehouse and product joined by a
 * space: '8101' and '7003' give 0.6. Customers use their list. A missing list, product or price
 * counts as 0, so the result is a number that can be added directly.
 */
export function markupOf(companyId: string, warehouseId: unknown, productId: unknown): number {
  if (companyId === ownCompany) return bySuppliers[`${String(warehouseId)} ${String(productId)}`] ?? 0;
  const { merchandiseList = [] } = listFor({ purchaseEnterpriseId: companyId, warehouseId: String(warehouseId) }) ?? {};
  return Number(merchandiseList.find(({ merchandiseId }) => String(merchandiseId) === String(productId))?.makeUpPrice ?? 0);
}

/** Refuses a second markup for the same customer, product and warehouse. It can only be changed in its own list. */
export function checkMarkups({ merchandiseCodeList, warehouseAttributeId, ...scope }: MarkupCheck): void {
  // A request with this id passes without any search.
  if (warehouseAttributeId) return;
  // One product with a markup is enough to refuse the whole request, and the message names the
  // first one found.
  const marked = listFor(scope)?.merchandiseList?.find(({ merchandiseCode }) => merchandiseCodeList.includes(merchandiseCode ?? ''));
  if (marked) throw `${marked.merchandise?.productName ?? '该商品'}在此仓库已有加价，请在原价目表中修改`;
}

/**
 * Leaves out the id on purpose of its callers: changeMarkups keeps the id of the list it assigns
 * to, and addMarkups gives a new one.
 */
const toList = (entry: MarkupEntry): MarkupList => ({
  purchaseEnterpriseId: String(entry.purchaseEnterpriseId),
  purchaseCompanyName: entry.purchaseCompanyName,
  purchaseCompanyShortName: entry.purchaseCompanyShortName,
  warehouseId: String(entry.warehouseId),
  storageWarehouse: { warehouseName: entry.warehouseName },
  merchandiseList: entry.merchandiseList.map(({ productObject, merchandiseId, merchandiseCode, unitPrice, makeUpPrice }) => ({
    merchandise: productObject,
    merchandiseId,
    merchandiseCode,
    unitPrice,
    makeUpPrice,
  })),
});

/** Adds products to a customer's list for a warehouse, or makes a new list. */
export function addMarkups(entry: MarkupEntry): void {
  const list = toList(entry);
  const same = listFor(list);
  // Lines are appended without a search for the same product, and markupOf reads the first match.
  // Repeated products have to be refused by checkMarkups beforehand.
  if (same) same.merchandiseList = [...(same.merchandiseList ?? []), ...(list.merchandiseList ?? [])];
  else markupLists.unshift({ ...list, id: nextId() });
}

export function changeMarkups(entry: MarkupEntry): void {
  const list = markupLists.find(({ id }) => id === String(entry.id)) ?? refuse('价目表不存在或已被删除');
  const changed = toList(entry);
  // The edited list may keep its pair or move to a free one. If it took another list's pair,
  // listFor would reach just the first of the two.
  if ((listFor(changed) ?? list) !== list) throw '该客户在此仓库已有价目表';
  Object.assign(list, changed);
}

/** Adds a list. `markups` is "product markup, product markup". */
function enter(customer: string, warehouse: number, markups: string): MarkupList {
  const partner = findPartner(customer) ?? customers[0]!;
  const { warehouseId, warehouseName } = partner.warehouses[warehouse]!;
  // '7004 0.5' becomes product 7004 with the price '0.5', still a string, which markupOf turns
  // into a number.
  const merchandiseList = markups.split(', ').map((markup): Markup => {
    const [merchandiseId = '', makeUpPrice] = markup.split(' ');
    const merchandise = plainGoods(findGoods(merchandiseId)!);
    return { merchandise, merchandiseId, merchandiseCode: merchandise.productCode, unitPrice: merchandise.unitPrice, makeUpPrice };
  });
  const list: MarkupList = {
    id: nextId(),
    purchaseEnterpriseId: partner.companyId,
    purchaseCompanyName: partner.companyName,
    purchaseCompanyShortName: partner.shortname,
    warehouseId,
    storageWarehouse: { warehouseName },
    merchandiseList,
  };
  markupLists.unshift(list);
  return list;
}

// The platform leaves out empty fields.
const sparse = enter('2101', 0, '7004 0.5, 7005 1');
sparse.purchaseCompanyShortName = undefined;
// The second line, product 7005, loses its prices, so markupOf gives 0 for it.
Object.assign(sparse.merchandiseList![1]!, { unitPrice: undefined, makeUpPrice: undefined });
enter('2108', 0, '7001 0.35, 7300 0.6');
