import type { WrittenDate } from '@/core/unit/dates';
import type { Connection } from '@/vocabulary/orders';
import type { Id, Typed } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

/** Nothing leaves before it is paid. What has left stands on stock-outs of its own. */
export type BillState = 'Wait_Submit' | 'Wait_Receive' | 'Payment_Received' | 'Stock_Out' | 'Already_Fail';

/** A line as it is entered. */
export interface BillLine {
  id?: Id;
  materialId?: Id;
  materialCode?: string;
  productName?: string;
  classId?: Id;
  className?: string;
  sizeType?: string;
  sizeId?: Id;
  sizeValue?: string;
  unitType?: string;
  /** The unit in which the quantity counts, and the one that has the price. */
  unitId?: Id;
  unitName?: string;
  smallUnitId?: Id;
  smallUnitName?: string;
  picturePath?: string;
  orderQuantity: number;
  dealPrice: number;
  /** The packings up to the unit of the quantity, as text and as records. */
  packageValueList?: string;
  packingUnitDTOList?: PackingUnit[];
  /** All packings that were chosen, as JSON text. */
  producePackageJson?: string;
}

/** A line as it is read. Its packings come as JSON text. */
export interface SoldLine extends BillLine {
  packageJsonValue?: string;
  /** What is there for it now, and what has left, in the unit of the price. */
  stockQuantity?: number;
  stockOutQuantity?: number;
}

interface Buyer {
  purchaseEnterpriseId?: Id;
  /** The relation with the customer. */
  purchaseId?: Id;
  purchaseName?: string;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
}

export interface BillOrder extends Buyer {
  id?: Id;
  applyNo?: string;
  orderNo?: string;
  /** Of what has left. */
  outStockNo?: string;
  orderRemarks?: string;
  date?: WrittenDate;
  /** Who looks after the customer. */
  superiorStaffName?: string;
  merchandiseList?: SoldLine[];
  discountTotalPrice?: number;
  dealTotalPrice?: number;
  totalTax?: number;
  receivingNo?: string;
  receivingAccountName?: string;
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
  outputList: { id?: Id; stockOutQuantity?: Typed }[];
}
