import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
/** A product whose code somebody has scanned to learn where it comes from. */
export interface TraceScan {
  traceScanId?: Id;
  barcodeNum?: string;
  productName?: string;
  productImg?: string;
  /** Code of the region where it was made. */
  originCode?: string | number;
  supplierName?: string;
  createDate?: WrittenDate;
}
