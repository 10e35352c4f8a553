import { findAccount } from './accounts';
import { ownCompany } from './companies';
import { findPartner, type PartnerRecord, suppliers } from './partners';

/** The partner for which somebody trades; nothing for those who work in the world's own company. */
export const tradingPartner = (userName: string): PartnerRecord | undefined => findPartner(findAccount(userName)?.companyId);

/** From whom somebody buys: customers from us, we from our suppliers. Those have nobody here. */
export function suppliersOf(userName: string): { supplierId: string; taxRate: number }[] {
  const partner = tradingPartner(userName);
  if (partner && suppliers.includes(partner)) return [];
  return (partner ? [ownCompany] : suppliers.map(({ companyId }) => companyId)).map((supplierId) => ({ supplierId, taxRate: 13 }));
}
