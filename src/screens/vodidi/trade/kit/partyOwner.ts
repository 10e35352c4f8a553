import type { WrittenDate } from '@/core/unit/dates';
import { companyOwner } from '@/documents/owners';
import type { Owner } from '@/documents/kind';

interface Agreed {
  customerName?: string;
  createDate?: WrittenDate;
}

/** The company abroad with which something was agreed on, and since when. */
export const partyOwner = ({ customerName, createDate }: Agreed): Owner => companyOwner(customerName, createDate);
