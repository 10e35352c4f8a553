import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { LocalTransfer, LocalTransferItem } from '../issuing/localTransfers';
import type { ScannedGoods, ScannedPlace, SentStaff } from './scanning';

type Text = string | null;

/** A measure by which goods are sorted: "直径", from 25 to 27 mm. */
export interface GoodsGrade {
  type?: string;
  unitName?: Text;
  minValue?: Amount;
  maxValue?: Amount;
}

/** Goods that are to lie somewhere else. */
export interface GoodsToMove extends ScannedGoods {
  /** An inspector has to see them first. Has one done so, there is an inspection. */
  needTest?: boolean;
  productInspectionItemId?: Id | null;
  /** The stock-in with which they came. */
  warehousingSn?: Text;
  /** The group to which they were sorted, and its measures. */
  gradeProductId?: Id | null;
  prodOrderProductGradeDtos?: GoodsGrade[] | null;
  subjectId?: Id;
  subjectName?: Text;
  brandId?: Id;
  gradeId?: Id;
  modelId?: Id;
  specificationId?: Id;
  colorId?: Id;
  unitId?: Id;
}

/** A code means a transfer order, or goods. */
export type TransferAnswer =
  | { codeType: 'DOCUMENT'; bo?: LocalTransfer | LocalTransfer[] | null }
  | { codeType?: 'PRODUCT' | 'PACK'; bo?: GoodsToMove | GoodsToMove[] | null };

/** Goods of one order's line that went to the place beside them. */
export interface ScannedMove extends Pick<LocalTransferItem, 'warehouseTransferProductId'> {
  warehouseOutId?: Id;
  warehouseOutName?: string;
  transferQuantity: number;
  warehouseInputId?: Id;
  warehouseInputName?: string;
  barcodeNums: string[];
  dispatches: SentStaff[];
}

/** What was moved for an order, and where to. */
export interface ScannedTransfer extends ScannedPlace {
  wareHouseTransferDto: Pick<LocalTransfer, 'warehouseTransferId'> & { items: ScannedMove[] };
}

/** Goods that were moved without an order, from where they lay. */
export interface QuickTransferItem extends Omit<GoodsToMove, 'num' | keyof ScannedPlace> {
  quantity?: Amount;
  sourceFromSn?: Text;
  barcodeNums?: string[];
  outWarehouseTopId?: Id;
  outWarehouseTopName?: Text;
  outMidWarehouseId?: Id | null;
  outMidWarehouseName?: Text;
  outWarehouseId?: Id | null;
  outWarehouseName?: Text;
}

export interface QuickTransfer {
  warehouseTransferLogSn?: Text;
  createDate?: string;
  inputWarehouseTopId?: Id;
  inputWarehouseTopName?: Text;
  inputMidWarehouseId?: Id | null;
  inputMidWarehouseName?: Text;
  inputWarehouseId?: Id | null;
  inputWarehouseName?: Text;
  warehouseTransferLogDispatchList?: SentStaff[] | null;
  warehouseTransferLogProductList?: QuickTransferItem[] | null;
}

/** The range that an order asks for, in one measure. */
export interface GradeGroup {
  gradeName?: string;
  gradeUnitName?: Text;
  gradeMin?: Amount;
  gradeMax?: Amount;
}

/** A line of an order for which goods are sorted: how much of it can still be moved, and for which customer's order. */
export interface SortLine {
  sourceProductId?: Id;
  canOutCount?: Amount;
  orderSn?: Text;
  childrenAdds?: GradeGroup[] | null;
}

export interface SortOrder {
  moveSn?: Text;
  moveItemList?: SortLine[] | null;
}

/** Sorted goods, as they are submitted. */
export interface SortedGoods extends Omit<SortLine, 'canOutCount'> {
  productName?: Text;
  outCount: number;
  warehouseTopId?: Id;
  outWarehouseId?: Id;
  outWarehouseName?: Text;
  batch?: Text;
  barcodeCodeList: string[];
}

/** What was sorted at once for an order. */
export interface SortedTransfer {
  moveSn?: Text;
  createDate?: string;
  /** The consignment with which they leave, and whose it is. */
  checkingSn?: Text;
  customerName?: Text;
  moveItemList?: (ScannedGoods & Pick<SortLine, 'orderSn'> & { outCount?: Amount; outWarehouseName?: Text; batch?: Text })[] | null;
}
