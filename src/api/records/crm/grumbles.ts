import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** What a customer has complained of in public, with the replies. */
export interface Grumble {
  id?: Id;
  customerName?: string;
  supplierLogo?: string;
  purchaserName?: string;
  supplierName?: string;
  complainObject?: string;
  content?: string;
  /** Stored paths with ";" between them. */
  pictureAddress?: string;
  createDate?: WrittenDate;
  contentList?: { content?: string }[];
}
