import { accounts, findAccount } from '../account/accounts';
import { findCompany, ownCompany } from '../companies';
import { buyersFrom, relationOf, sellersTo } from './partnerRelations';
import { customers, findPartner, type PartnerRecord, suppliers } from '../partners';

/** For which company somebody trades, and with whom that company does. */

/** The partner for which somebody trades; nothing for those who work in the world's own company. */
export const tradingPartner = (userName: string): PartnerRecord | undefined => findPartner(findAccount(userName)?.companyId);

/** The company for which somebody trades. */
export const tradingCompany = (userName: string): string => tradingPartner(userName)?.companyId ?? ownCompany;

/** Whether somebody trades for this partner on the platform. */
export const hasAccount = (companyId: unknown): boolean =>
  findPartner(companyId) !== undefined && accounts.some((account) => account.companyId === String(companyId));

export const shortname = (companyId: unknown): string => (findPartner(companyId) ?? findCompany(companyId))?.shortname ?? '';

/** From whom somebody can order: a partner from those that sell to it, as the own company may, everybody else from its suppliers. */
export function sellersFor(userName: string): PartnerRecord[] {
  const buyer = tradingPartner(userName);
  if (!buyer) return suppliers;
  // What was agreed on with the own company stands with its customer.
  const own = customers.includes(buyer) ? [{ ...buyer, companyId: ownCompany, shortname: shortname(ownCompany) }] : [];
  return [...sellersTo(buyer.companyId), ...own].map((seller) => ({ ...seller, relationId: relationOf(seller, buyer) }));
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
