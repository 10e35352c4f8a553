import type { Id } from '../../endpoint';
import type { MessageType } from '@/vocabulary/crmMessages';

type Text = string | null;

/** Tells somebody in customer relations what has happened to their customers. */
export interface CrmMessage {
  newsType?: MessageType | null;
  /** Of the visit. */
  id?: Id | null;
  orderNo?: Text;
  customerId?: Id | null;
  customerName?: Text;
  customerValue?: Text;
  /** Whether the customer is tracked as one with whom the company works, or as a lead. */
  customerTrackType?: 'HAS_COOPERATION' | 'CLUE' | null;
  staffName?: Text;
  dateTime?: Id | null;
  /** How far the visit is, and whether it belongs to a business trip. */
  businessTripStatusEnum?: Text;
  visitSource?: Id | null;
}

export interface MessageQuery {
  /** "OTHER": leads, customers and receipts. */
  newsType?: MessageType | 'OTHER';
  customerName?: string;
  startTime?: string;
  endTime?: string;
}

/** What somebody has to do in customer relations, and has done. */
export interface EmployeeRecord {
  /** Whether there are customers or leads for whom they are responsible. */
  flag?: boolean | null;
  customerNum?: number | null;
  clueNum?: number | null;
  /** Customers and leads with whom they have to be in touch today. */
  todayTrackNum?: number | null;
  /** Of this month. */
  visitNum?: number | null;
}
