import { accounts, findAccount } from '../account/accounts';
import { findCompany, ownCompany } from '../companies';
import { buyersFrom, relationOf, sellersTo } from './partnerRelations';
import { customers, findPartner, type PartnerRecord, suppliers } from '../partners';

/** The companies of trading accounts, and their trading partners. */

/** The partner to which a user belongs. Undefined for the company's own staff. */
export const tradingPartner = (userName: string): PartnerRecord | undefined => findPartner(findAccount(userName)?.companyId);

/** The id of the company to which a user belongs. */
export const tradingCompany = (userName: string): string => tradingPartner(userName)?.companyId ?? ownCompany;

/** Whether a partner has a trading account on the platform. */
export const hasAccount = (companyId: unknown): boolean =>
  findPartner(companyId) !== undefined && accounts.some((account) => account.companyId === String(companyId));

const companyOf = (companyId: unknown) => findPartner(companyId) ?? findCompany(companyId);
export const shortname = (companyId: unknown): string => companyOf(companyId)?.shortname ?? '';
export const companyName = (companyId: unknown): string => companyOf(companyId)?.companyName ?? '';

/** The companies from which a user can order. For partners, the company itself may be among them. */
export function sellersFor(userName: string): PartnerRecord[] {
  const buyer = tradingPartner(userName);
  if (!buyer) return suppliers;
  // The terms between the company and a customer are in the customer's record.
  const own = customers.includes(buyer) ? [{ ...buyer, companyId: ownCompany, shortname: shortname(ownCompany) }] : [];
  return [...sellersTo(buyer.companyId), ...own].map((seller) => ({ ...seller, relationId: relationOf(seller, buyer) }));
}

/** The fields of partners in lists. */
export type Listed = Pick<PartnerRecord, 'companyId' | 'relationId' | 'shortname' | 'connectionFlag' | 'resourceType' | 'zezevaFlag'>;

/** The companies to which a user sells. For partners, the company itself is among them. */
export function buyersFor(userName: string): Listed[] {
  const seller = tradingPartner(userName);
  if (!seller) return customers;
  const own = { companyId: ownCompany, relationId: ownCompany, shortname: shortname(ownCompany) };
  return [{ ...own, connectionFlag: 'connect', resourceType: 'COMMON', zezevaFlag: false }, ...buyersFrom(seller.companyId)];
}

interface Supplier {
  supplierId: string;
  supplierName: string;
  /** The partner record that contains the agreed terms. */
  terms: PartnerRecord;
  /** The partner record that contains the supplier's debts. Between two partners, it is the buyer's. */
  debts: PartnerRecord;
}

/** The suppliers of a user's company. The company's customers buy from it, and from some of its suppliers. */
export function suppliersOf(userName: string): Supplier[] {
  const buyer = tradingPartner(userName);
  const sellers = buyer ? sellersTo(buyer.companyId) : suppliers;
  const known = sellers.map((seller) => ({
    supplierId: seller.companyId,
    supplierName: seller.shortname,
    terms: seller,
    debts: buyer ?? seller,
  }));
  return buyer && customers.includes(buyer)
    ? [{ supplierId: ownCompany, supplierName: shortname(ownCompany), terms: buyer, debts: buyer }, ...known]
    : known;
}
