import { findAccount } from './accounts';
import { findPartner, type PartnerRecord } from './partners';

/** The partner for which somebody trades; nothing for those who work in the world's own company. */
export const tradingPartner = (userName: string): PartnerRecord | undefined => findPartner(findAccount(userName)?.companyId);
