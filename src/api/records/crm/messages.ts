import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { MessageType } from '@/vocabulary/crmMessages';

/** A message to an employee about what has happened to their customers. */
export interface CrmMessage {
  newsType?: MessageType;
  /** The id of the visit. */
  id?: Id;
  orderNo?: string;
  customerId?: Id;
  customerName?: string;
  customerValue?: string;
  /** Whether the customer is tracked as one with whom the company works, or as a lead. */
  customerTrackType?: 'HAS_COOPERATION' | 'CLUE';
  staffName?: string;
  dateTime?: WrittenDate;
  /** The state of the visit. `visitSource`: whether it belongs to a business trip. */
  businessTripStatusEnum?: string;
  visitSource?: string | number;
}

export interface MessageQuery {
  /** "OTHER" means leads, customers and receipts. */
  newsType?: MessageType | 'OTHER';
  customerName?: string;
  startTime?: string;
  endTime?: string;
}

/** What an employee in customer relations has to do, and has done. */
export interface EmployeeRecord {
  /** Whether the employee is responsible for any customers or leads. */
  flag?: boolean;
  customerNum?: number;
  clueNum?: number;
  /** The customers and leads whom the employee must contact today. */
  todayTrackNum?: number;
  /** The number of visits this month. */
  visitNum?: number;
}
