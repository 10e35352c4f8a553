import type { Connection } from '@/vocabulary/orders';
import type { Id } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

type Text = string | null;

/** Nothing leaves before it is paid. What has left stands on stock-outs of its own. */
export type BillState = 'Wait_Submit' | 'Wait_Receive' | 'Payment_Received' | 'Stock_Out' | 'Already_Fail';

/** A line as it is entered. */
export interface BillLine {
  id?: Id;
  materialId?: Id;
  materialCode?: string;
  productName?: Text;
  classId?: Id;
  className?: Text;
  sizeType?: Text;
  sizeId?: Id;
  sizeValue?: Text;
  unitType?: Text;
  /** The unit in which the quantity counts, and the one that has the price. */
  unitId?: Id;
  unitName?: Text;
  smallUnitId?: Id;
  smallUnitName?: Text;
  picturePath?: Text;
  orderQuantity: number;
  dealPrice: number;
  /** The packings up to the unit of the quantity, as text and as records. */
  packageValueList?: Text;
  packingUnitDTOList?: PackingUnit[] | null;
  /** All packings that were chosen, as JSON text. */
  producePackageJson?: Text;
}

/** A line as it is read. Its packings come as JSON text. */
export interface SoldLine extends BillLine {
  packageJsonValue?: Text;
  /** What is there for it now, and what has left, in the unit of the price. */
  stockQuantity?: number | null;
  stockOutQuantity?: number | null;
}

interface Buyer {
  purchaseEnterpriseId?: Id;
  /** The relation with the customer. */
  purchaseId?: Id;
  purchaseName?: Text;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
}

export interface BillOrder extends Buyer {
  id?: Id;
  applyNo?: string;
  orderNo?: Text;
  /** Of what has left. */
  outStockNo?: string;
  orderRemarks?: Text;
  date?: string;
  /** Who looks after the customer. */
  superiorStaffName?: Text;
  merchandiseList?: SoldLine[] | null;
  discountTotalPrice?: number | null;
  dealTotalPrice?: number | null;
  totalTax?: number | null;
  receivingNo?: Text;
  receivingAccountName?: Text;
}

export interface BillOrderEntry extends Buyer {
  businessType: 'Order_Sales';
  managementType: 'SALES';
  merchandiseList: BillLine[];
  orderRemarks: string;
}

export interface BillOrderQuery {
  businessType: 'Order_Sales';
  businessStatus: BillState;
  purchaseEnterpriseId?: Id;
  startTime?: string;
  endTime?: string;
}

export interface BillOrderIds {
  businessType: 'Order_Sales';
  businessStatus: BillState;
  id?: Id;
  outStockNo?: string;
}

export interface BillReceipt {
  applyNoList: string[];
  receivingAmount: string;
  recType?: string;
  receivingAccountId?: Id;
  receivingAccountName?: string;
}

/** Without a quantity, all that is there of a line leaves. */
export interface BillStockOut {
  outputList: { id?: Id; stockOutQuantity?: string }[];
}
