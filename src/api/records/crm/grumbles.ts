import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** A customer's public complaint, with the replies. */
export interface Grumble {
  id?: Id;
  customerName?: string;
  supplierLogo?: string;
  purchaserName?: string;
  supplierName?: string;
  complainObject?: string;
  content?: string;
  /** Stored paths, separated by ";". */
  pictureAddress?: string;
  createDate?: WrittenDate;
  contentList?: { content?: string }[];
}
