import type { Id } from '../../endpoint';

type Text = string | null;

/** What a customer has complained of in public, with the replies. */
export interface Grumble {
  id?: Id;
  customerName?: Text;
  supplierLogo?: Text;
  purchaserName?: Text;
  supplierName?: Text;
  complainObject?: Text;
  content?: Text;
  /** Stored paths with ";" between them. */
  pictureAddress?: Text;
  createDate?: string | number | null;
  contentList?: { content?: Text }[] | null;
}
