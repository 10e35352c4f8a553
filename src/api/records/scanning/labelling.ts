import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { Printer } from '../receiving/stockIn';

/** Goods that get their labels when they arrive. If one plan line arrives in pieces that differ, this is "非标入库". */

/** `inputWay` is missing if the pieces differ. */
interface LabellingQuery extends PageQuery<'current' | 'size'> {
  inputWay?: 'LABELING_AND_WAREHOUSING';
}

export interface LabellingPlansQuery extends LabellingQuery {
  customerId?: Id;
}

export interface LabellingPlan {
  warehousingPlanSn?: string;
}

export interface LabellingLinesQuery extends LabellingQuery {
  planNumber?: string;
}

/** How many smaller units a pack contains. */
export interface PackagingUnit {
  packageValue?: Amount;
  smallUnitName?: string;
  bigUnitName?: string;
}

/** The ids of a product that a stock-in needs besides the plan line. */
interface ProductIds {
  classId?: Id;
  resourceClassId?: Id;
  brandId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
}

/** The ids of a plan's line. */
interface PlanLineIds {
  storageInputPlanId?: Id;
  storageInputPlanItemId?: Id;
  storageInspectionItemId?: Id;
}

export interface LabelledProduct extends ProductNames {
  productName?: string;
  productDecode?: string;
  productImg?: string;
  regularSizeValue?: string;
  sizeName?: string;
}

/** A line of a plan, with goods that have not arrived yet. */
export interface LabellingLine extends LabelledProduct, ProductIds, PlanLineIds {
  /** The supplier. */
  customerId?: Id;
  customerName?: string;
  sourceRelationOrderSn?: string;
  sourceRelationOrderType?: string;
  subjectId?: Id;
  goodsId?: Id;
  productId?: Id;
  sourceProductId?: Id;
  bindingStock?: boolean;
  packageName?: string;
  taxRate?: Amount;

  unitId?: Id;
  /** "Quantity_Unit" for goods in pieces. */
  unitType?: string;
  unitDTOList?: PackagingUnit[];
  /** Only for goods with a shelf life. */
  expirationDate?: WrittenDate;
  noInboundQuantity?: Amount;
  /** The data by which packs without a fixed quantity differ. */
  storageIndefiniteInfoDTO?: { customAttribute?: string };
}

export interface LabelledStockIn extends PlanLineIds {
  clerkId?: Id;
  clerkName?: string;
  sourceOrderSn?: string;
  supplierId?: Id;
  supplierName?: string;
  topWarehouseId?: Id;
  topWarehouseName?: string;
  warehouseId?: Id;
  warehouseName: string;
  unitId?: Id;
  unitName?: string;
  unitType?: string;
  warehousingQuantity: Typed;
  productId?: Id;
  productName: string;
  linePrinterConnectionDto: Printer;
  batchNo?: string;
  /** The unit as JSON text. */
  packagingUnit?: string;
  inboundDate?: WrittenDate;
}

/** One of the pieces in which a plan line has arrived. */
export interface NonStandardItem {
  sortNo: string;
  storageQuantity: Typed;
  baseUnitName?: string;
  baseUnitType?: string;
  packageName?: string;
  /** The name of the piece's own measure. `customValve` is its value. */
  customAttribute?: string;
  customValve?: string;
  batchNo?: string;
  inboundDate?: WrittenDate;
}

export interface NonStandardStockIn extends PlanLineIds, ProductIds, Omit<ProductNames, 'unitName'> {
  packageName?: string;
  warehouseTopId?: Id | null;
  warehouseTopName?: string | null;
  midWarehouseId?: Id | null;
  midWarehouseName?: string | null;
  warehouseId?: Id | null;
  warehouseName?: string | null;
  purchaseNo?: string;
  supplierId?: Id;
  supplierName?: string;
  productId?: Id;
  productName?: string;
  goodsId?: Id;
  nonStandardPutInStorageItemDtoList: NonStandardItem[];
  linePrinterConnectionDto: Printer;
}

/** Goods that have arrived and got their labels. */
export interface LabellingRecord {
  labelingWarehousingBarcodeId?: Id;
  warehouseSn?: string;
  sourceOrderSn?: string;
  supplierName?: string;
  businessTime?: WrittenDate;
  expirationDate?: WrittenDate;
  /** The day on which the goods were made. */
  inboundDate?: WrittenDate;
  barcodeKeyList?: string[];
  items?: LabellingRecordItem[];
}

export interface LabellingRecordItem extends LabelledProduct {
  packagingUnit?: PackagingUnit;
  warehousingQuantity?: Amount;
}

export interface LabelPrinting {
  labelingWarehousingBarcodeId?: Id;
  linePrinterConnectionDto: Printer;
  barcodeKeyList: string[];
}

export interface NonStandardQuery {
  inputWay: 'SCAN';
  inboundCategory: string;
}

/** Goods that have arrived in pieces that differ. */
export interface NonStandardRecord {
  id?: Id;
  storageSn?: string;
  purchaseNo?: string;
  supplierName?: string;
  businessTime?: WrittenDate;
  expirationDate?: WrittenDate;
  inboundDate?: WrittenDate;
  items?: NonStandardRecordItem[];
}

export interface NonStandardRecordItem {
  productName?: string;
  productCode?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** The name of the pack. */
  unitName?: string;
  storageQuantity?: Amount;
  baseUnitName?: string;
}
