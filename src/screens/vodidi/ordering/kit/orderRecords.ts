import type { Connection, ResourceType } from '@/vocabulary/orders';

/** The company with which an order is placed, or which places it. */
export interface Partner {
  companyId?: number | string;
  /** The relation with that company; orders name it as their customer. */
  relationId?: number | string;
  connectionFlag?: Connection;
  resourceType?: ResourceType;
  zezevaFlag?: boolean;
  label?: string;
  value?: number | string;
  [field: string]: any;
}

/** A connected partner's orders are priced with its policies; any other's with the price that is typed. */
export const isConnect = (partner: Partner = {}): boolean => partner.connectionFlag === 'connect' || partner.resourceType === 'AGENT';
