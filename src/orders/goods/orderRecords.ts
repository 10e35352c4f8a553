import type { Principal } from '@/api/records/ordering/agentOrders';
import type { PartnerKeys, TradePartner } from '@/api/records/ordering/trade';
import type { Chosen } from '@/components/form/formField';

/** The company with which an order is placed, or which places it, as a picker offers it. */
export interface Partner extends TradePartner {
  label?: string;
  value?: number | string;
  /** Whose goods an agent sells to it. */
  principal?: Chosen<Principal>;
}

export const keysOf = ({ relationId, companyId, principal }: Partner): PartnerKeys => ({
  customerId: relationId,
  ...(principal && { tradeCompanyId: companyId }),
});

/** A connected partner's orders are priced with its policies; any other's with the price that is typed. */
export const isConnect = (partner: Partner = {}): boolean => partner.connectionFlag === 'connect' || partner.resourceType === 'AGENT';
