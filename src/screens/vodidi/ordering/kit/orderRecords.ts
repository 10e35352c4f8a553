import type { TradePartner } from '@/api/trade';

/** The company with which an order is placed, or which places it, as a picker offers it. */
export interface Partner extends TradePartner {
  label?: string;
  value?: number | string;
}

/** A connected partner's orders are priced with its policies; any other's with the price that is typed. */
export const isConnect = (partner: Partner = {}): boolean => partner.connectionFlag === 'connect' || partner.resourceType === 'AGENT';
