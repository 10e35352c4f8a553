import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { MessageType } from '@/vocabulary/crmMessages';

/** Tells somebody in customer relations what has happened to their customers. */
export interface CrmMessage {
  newsType?: MessageType;
  /** Of the visit. */
  id?: Id;
  orderNo?: string;
  customerId?: Id;
  customerName?: string;
  customerValue?: string;
  /** Whether the customer is tracked as one with whom the company works, or as a lead. */
  customerTrackType?: 'HAS_COOPERATION' | 'CLUE';
  staffName?: string;
  dateTime?: WrittenDate;
  /** How far the visit is, and whether it belongs to a business trip. */
  businessTripStatusEnum?: string;
  visitSource?: string | number;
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
  flag?: boolean;
  customerNum?: number;
  clueNum?: number;
  /** Customers and leads with whom they have to be in touch today. */
  todayTrackNum?: number;
  /** Of this month. */
  visitNum?: number;
}
