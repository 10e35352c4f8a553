import type { WrittenDate } from '@/core/unit/dates';
import { companyOwner } from '@/documents/owners';
import type { Owner } from '@/documents/kind';

interface Agreed {
  customerName?: string;
  createDate?: WrittenDate;
}

/** The customer or supplier abroad, with the date of the document. */
export const partyOwner = ({ customerName, createDate }: Agreed): Owner => companyOwner(customerName, createDate);
