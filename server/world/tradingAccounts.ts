import { accounts, findAccount } from './accounts';
import { findCompany, ownCompany } from './companies';
import { orders, partnerOrders, type StoredOrder } from './orders';
import { agencyCategory } from './partnerOrders';
import { buyersFrom, relationOf, sellersTo } from './partnerRelations';
import { customers, findPartner, type PartnerRecord, suppliers } from './partners';

/** An order is one record for its seller, its buyer and whoever acts between them. Each sees it from an own side. */

type Body = Record<string, any>;

/** The partner for which somebody trades; nothing for those who work in the world's own company. */
export const tradingPartner = (userName: string): PartnerRecord | undefined => findPartner(findAccount(userName)?.companyId);

/** From whom somebody can order: a partner from those that sell to it, everybody else from the own company's suppliers. */
export function sellersFor(userName: string): PartnerRecord[] {
  const buyer = tradingPartner(userName);
  return buyer ? sellersTo(buyer.companyId).map((seller) => ({ ...seller, relationId: relationOf(seller, buyer) })) : suppliers;
}

/** What lists of partners say of one. */
export type Listed = Pick<PartnerRecord, 'companyId' | 'relationId' | 'shortname' | 'connectionFlag' | 'resourceType' | 'zezevaFlag'>;

/** To whom somebody sells: a partner to the own company, too. */
export function buyersFor(userName: string): Listed[] {
  const seller = tradingPartner(userName);
  if (!seller) return customers;
  const own = { companyId: ownCompany, relationId: ownCompany, shortname: shortname(ownCompany) };
  return [{ ...own, connectionFlag: 'connect', resourceType: 'COMMON', zezevaFlag: false }, ...buyersFrom(seller.companyId)];
}

/** The company for which somebody trades. */
export const tradingCompany = (userName: string): string => tradingPartner(userName)?.companyId ?? ownCompany;

/** Whether somebody trades for this partner on the platform. */
export const hasAccount = (companyId: unknown): boolean =>
  findPartner(companyId) !== undefined && accounts.some((account) => account.companyId === String(companyId));

export const shortname = (companyId: unknown): string => (findPartner(companyId) ?? findCompany(companyId))?.shortname ?? '';

/** An order or a consignment as a partner sees it; nothing where it is none of its business. */
function fromSideOf<Row extends Body>({ companyId }: PartnerRecord, row: Row): Row[] {
  const { supplierEnterpriseId: seller, purchaseEnterpriseId: buyer, orderStatus } = row;
  // Its agent decides first.
  if (orderStatus === 'AGENT_APPROVAL_STATUS' || ![seller, buyer].includes(companyId)) return [];
  const isSale = seller === companyId;
  const other = isSale ? buyer : seller;
  return [
    {
      ...row,
      ...{ orderType: isSale ? 'Sale' : 'Purchase', orderCategory: 'OrderCategory_Normal_Order' },
      // The server gives the customer of a sale under the supplier's name, too.
      ...{ supplierName: shortname(other), supplierEnterpriseShortName: shortname(seller), supplierId: isSale ? companyId : seller },
      ...{ customerName: shortname(buyer), purchaseEnterpriseShortName: shortname(buyer), customerId: buyer, customerEnterpriseId: buyer },
    },
  ];
}

const isOfPartnersAlone = ({ supplierEnterpriseId, purchaseEnterpriseId, agentCompanyId }: Body): boolean =>
  Boolean(agentCompanyId) || (findPartner(supplierEnterpriseId) !== undefined && findPartner(purchaseEnterpriseId) !== undefined);

/** Orders or consignments as somebody's company sees them, as far as they are its business. */
export function seenBy<Row extends Body>(userName: string, rows: Row[]): Row[] {
  const partner = tradingPartner(userName);
  return partner ? rows.flatMap((row) => fromSideOf(partner, row)) : rows;
}

/** Which of them a list is about. An agent's own stand only where they are asked for. */
export function listedFor<Row extends Body>(userName: string, rows: Row[], { orderType, orderCategory }: Body): Row[] {
  if (tradingPartner(userName)) return seenBy(userName, rows);
  const isAgent = orderType === 'Purchase' && orderCategory === agencyCategory;
  return rows.filter((row) => (isAgent ? row['agentCompanyId'] === ownCompany : !isOfPartnersAlone(row)));
}

interface Supplier {
  supplierId: string;
  supplierName: string;
  /** The partner whose record says what was agreed on. */
  terms: PartnerRecord;
}

/** From whom somebody's company buys: the own company's customers buy from it, and from some of its suppliers. */
export function suppliersOf(userName: string): Supplier[] {
  const buyer = tradingPartner(userName);
  const sellers = buyer ? sellersTo(buyer.companyId) : suppliers;
  const known = sellers.map((terms) => ({ supplierId: terms.companyId, supplierName: terms.shortname, terms }));
  return buyer && customers.includes(buyer)
    ? [{ supplierId: ownCompany, supplierName: shortname(ownCompany), terms: buyer }, ...known]
    : known;
}

/** The orders with which it does. */
export const purchasesOf = (userName: string): StoredOrder[] =>
  listedFor(userName, [...orders, ...partnerOrders], { orderType: 'Purchase' })
    .filter(({ orderType }) => orderType === 'Purchase')
    .map((order) => ({ ...order, supplierId: order['supplierEnterpriseId'] }));
