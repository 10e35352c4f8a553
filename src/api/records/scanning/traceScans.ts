import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
/** A product whose code was scanned to find its origin. */
export interface TraceScan {
  traceScanId?: Id;
  barcodeNum?: string;
  productName?: string;
  productImg?: string;
  /** The code of the region where the product was made. */
  originCode?: string | number;
  supplierName?: string;
  createDate?: WrittenDate;
}
