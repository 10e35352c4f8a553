import type { WrittenDate } from '@/core/unit/dates';
import type { Connection } from '@/vocabulary/orders';
import type { Id, Typed } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

/** Goods only leave after the payment. Goods that have left are in separate stock-outs. */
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
  /** The unit of the quantity. `smallUnitId` is the unit of the price. */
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

/** A line from the server. Its packings are JSON texts. */
export interface SoldLine extends BillLine {
  packageJsonValue?: string;
  /** The quantity in stock for the line. `stockOutQuantity` has left. Both are in the unit of the price. */
  stockQuantity?: number;
  stockOutQuantity?: number;
}

interface Buyer {
  purchaseEnterpriseId?: Id;
  /** The id of the relation with the customer. */
  purchaseId?: Id;
  purchaseName?: string;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
}

export interface BillOrder extends Buyer {
  id?: Id;
  applyNo?: string;
  orderNo?: string;
  /** The number of the stock-out. */
  outStockNo?: string;
  orderRemarks?: string;
  date?: WrittenDate;
  /** The employee who looks after the customer. */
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

/** Without a quantity, all stock for the line leaves. */
export interface BillStockOut {
  outputList: { id?: Id; stockOutQuantity?: Typed }[];
}
