type Text = string | null;

/** A product whose code somebody has scanned to learn where it comes from. */
export interface TraceScan {
  traceScanId?: string | number;
  barcodeNum?: Text;
  productName?: Text;
  productImg?: Text;
  /** Code of the region where it was made. */
  originCode?: string | number | null;
  supplierName?: Text;
  createDate?: string | number | null;
}
