/*
 * Keeps groups of customers and of goods in one list in memory, and resolves a group's member ids
 * to records. Both lookups go through findGroup and leave out members that do not resolve. The
 * list is filled by the enter calls, and their order matters: an id is 67001 plus the place in the
 * list, and the first policies name some groups by these ids.
 */
import type { GroupCategory, SaleGroup } from '@/api/records/marketing/saleGroups';
import { daysAgo } from '../dates';
import { findGoods, type Goods } from '../goods';
import { findPartner, type PartnerRecord } from '../partners';

interface StoredGroup extends SaleGroup {
  groupId: string;
  groupName: string;
  groupCategory: GroupCategory;
  state: 'ENABLE' | 'DISABLE';
  /** The ids of the group's customers or products. */
  members: string[];
  /** The only customers who may buy the group's products. If undefined, all may. */
  buyers?: string[];
}

/** Groups of customers or products with the same policies. */
export const saleGroups: StoredGroup[] = [];

export const findGroup = (id: unknown): StoredGroup | undefined => saleGroups.find(({ groupId }) => groupId === String(id));

export const customersOf = (groupId: unknown): PartnerRecord[] =>
  (findGroup(groupId)?.members ?? []).flatMap((member) => findPartner(member) ?? []);

/** The products of a group that all these customers may buy. */
export function productsFor(groupId: unknown, customerIds: string[]): Goods[] {
  const { members = [], buyers } = findGroup(groupId) ?? {};
  // One customer outside the buyers is enough to hide all products: for the group 酒店专供, 2103 with
  // 2114 gets both, but 2103 with 2101 gets none. With an empty list of customers, every() is true
  // and nothing is hidden.
  const mayBuy = !buyers || customerIds.every((id) => buyers.includes(id));
  return mayBuy ? members.flatMap((member) => findGoods(member) ?? []) : [];
}

function enter(groupCategory: GroupCategory, groupName: string, members: string, more?: Partial<StoredGroup>): void {
  // Read before the push, so the first group gets 67001 and was created 90 days ago, the second
  // 67002 and 89 days ago.
  const number = saleGroups.length;
  // An empty string splits into one empty id, which the filter drops, so a group without members
  // gets an empty list.
  const ids = members.split(' ').filter(Boolean);
  saleGroups.push({
    groupId: String(67001 + number),
    groupName,
    groupCategory,
    members: ids,
    state: 'ENABLE',
    memberNames: ids.map((id) => (groupCategory === 'Customer' ? findPartner(id)?.shortname : findGoods(id)?.productName) ?? ''),
    createDate: daysAgo(90 - number).getTime(),
    createUser: 'wangfang',
    regUser: 'zhaomingxuan',
    ...more,
  });
}

const forSales = { groupApplicationModule: 'sale_customer' };
const forPurchases = { groupApplicationModule: 'purchase_supplier' };
const forFlashSales = { groupApplicationModule: 'Sec_Kill_Group_Purchase' };

enter('Customer', '华东装饰公司', '2101 2106 2117', forSales);
enter('Customer', '酒店客户', '2103 2114 2138', forSales);
enter('Customer', '年度战略客户', '2103 2104 2108');
enter('Customer', '老客户回馈', '2107 2109', { state: 'DISABLE' });
enter('Customer', '秒杀专享客户', '2101 2102 2103', forFlashSales);
enter('Merchandise', '瓷砖系列', '7001 7002', forSales);
enter('Merchandise', '施工工具', '7004 7005', forSales);
enter('Merchandise', '酒店专供', '7002 7003', { ...forSales, buyers: ['2103', '2114', '2138'] });
enter('Merchandise', '新品（筹备中）', '', forSales);
enter('Merchandise', '年度主推商品', '7001 7003');
enter('Customer', '瓷砖供应商', '2001 2006', forPurchases);
// The platform leaves out empty fields.
enter('Customer', '未分类客户', '', {
  ...forSales,
  memberNames: undefined,
  createDate: undefined,
  regUser: undefined,
  createUser: undefined,
});
