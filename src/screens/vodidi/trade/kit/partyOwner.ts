import { companyOwner } from '@/documents/owners';
import type { Owner } from '@/documents/kind';

interface Agreed {
  customerName?: string;
  createDate?: string | number;
}

/** The company abroad with which something was agreed on, and since when. */
export const partyOwner = ({ customerName, createDate }: Agreed): Owner => companyOwner(customerName, createDate);
