import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { LocalTransfer, LocalTransferItem } from '../issuing/localTransfers';
import type { ScannedGoods, ScannedPlace, SentStaff } from './scanning';

/** A measure by which goods are sorted, such as "直径" from 25 to 27 mm. */
export interface GoodsGrade {
  type?: string;
  unitName?: string;
  minValue?: Amount;
  maxValue?: Amount;
}

/** Goods that should be moved to another place. */
export interface GoodsToMove extends ScannedGoods {
  /** Whether the goods must be inspected first. After the inspection, `productInspectionItemId` is set. */
  needTest?: boolean;
  productInspectionItemId?: Id;
  /** The number of the stock-in with which the goods came. */
  warehousingSn?: string;
  /** The group to which the goods were sorted, and its measures. */
  gradeProductId?: Id;
  prodOrderProductGradeDtos?: GoodsGrade[];
  subjectId?: Id;
  subjectName?: string;
  brandId?: Id;
  gradeId?: Id;
  modelId?: Id;
  specificationId?: Id;
  colorId?: Id;
  unitId?: Id;
}

/** A code stands for a transfer order, or for goods. */
export type TransferAnswer =
  | { codeType: 'DOCUMENT'; bo?: LocalTransfer | LocalTransfer[] }
  | { codeType?: 'PRODUCT' | 'PACK'; bo?: GoodsToMove | GoodsToMove[] };

/** Goods of an order's line that were moved to this place. */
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

/** Goods that were moved without an order, with the place from which they came. */
export interface QuickTransferItem extends Omit<GoodsToMove, 'num' | keyof ScannedPlace> {
  quantity?: Amount;
  sourceFromSn?: string;
  barcodeNums?: string[];
  outWarehouseTopId?: Id;
  outWarehouseTopName?: string;
  outMidWarehouseId?: Id;
  outMidWarehouseName?: string;
  outWarehouseId?: Id;
  outWarehouseName?: string;
}

export interface QuickTransfer {
  warehouseTransferLogSn?: string;
  createDate?: WrittenDate;
  inputWarehouseTopId?: Id;
  inputWarehouseTopName?: string;
  inputMidWarehouseId?: Id;
  inputMidWarehouseName?: string;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  warehouseTransferLogDispatchList?: SentStaff[];
  warehouseTransferLogProductList?: QuickTransferItem[];
}

/** The range that an order needs for one measure. */
export interface GradeGroup {
  gradeName?: string;
  gradeUnitName?: string;
  gradeMin?: Amount;
  gradeMax?: Amount;
}

/** A line of an order for which goods are sorted: how much of it can still be moved, and for which customer's order. */
export interface SortLine {
  sourceProductId?: Id;
  canOutCount?: Amount;
  orderSn?: string;
  childrenAdds?: GradeGroup[];
}

export interface SortOrder {
  moveSn?: string;
  moveItemList?: SortLine[];
}

/** Sorted goods, as they are submitted. */
export interface SortedGoods extends Omit<SortLine, 'canOutCount'> {
  productName?: string;
  outCount: number;
  warehouseTopId?: Id;
  outWarehouseId?: Id;
  outWarehouseName?: string;
  batch?: string;
  barcodeCodeList: string[];
}

/** Goods that were sorted together for an order. */
export interface SortedTransfer {
  moveSn?: string;
  createDate?: WrittenDate;
  /** The number of the consignment with which the goods leave. `customerName` is its customer. */
  checkingSn?: string;
  customerName?: string;
  moveItemList?: (ScannedGoods & Pick<SortLine, 'orderSn'> & { outCount?: Amount; outWarehouseName?: string; batch?: string })[];
}
