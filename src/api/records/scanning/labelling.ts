import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id, PageQuery } from '@/api/endpoint';
import type { Printer } from '../receiving/stockIn';

type Text = string | null;

/** Goods that get their labels as they come in. One plan line may come in as pieces that differ; then it is "非标入库". */

/** Says which of the two asks: nothing for pieces that differ. */
interface LabellingQuery extends PageQuery<'current' | 'size'> {
  inputWay?: 'LABELING_AND_WAREHOUSING';
}

export interface LabellingPlansQuery extends LabellingQuery {
  customerId?: Id;
}

export interface LabellingPlan {
  warehousingPlanSn?: Text;
}

export interface LabellingLinesQuery extends LabellingQuery {
  planNumber?: Text;
}

/** How many of the smaller unit a pack holds. */
export interface PackagingUnit {
  packageValue?: Amount;
  smallUnitName?: Text;
  bigUnitName?: Text;
}

/** What a stock-in tells of a product, besides its plan line. */
interface ProductIds {
  classId?: Id;
  resourceClassId?: Id;
  brandId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
}

/** Names the line of a plan. */
interface PlanLineIds {
  storageInputPlanId?: Id;
  storageInputPlanItemId?: Id;
  storageInspectionItemId?: Id;
}

export interface LabelledProduct extends ProductNames {
  productName?: Text;
  productDecode?: Text;
  productImg?: Text;
  regularSizeValue?: Text;
  sizeName?: Text;
}

/** A line of a plan of which something is still to come in. */
export interface LabellingLine extends LabelledProduct, ProductIds, PlanLineIds {
  /** The supplier. */
  customerId?: Id;
  customerName?: Text;
  sourceRelationOrderSn?: Text;
  sourceRelationOrderType?: string;
  subjectId?: Id;
  goodsId?: Id;
  productId?: Id;
  sourceProductId?: Id;
  bindingStock?: boolean;
  packageName?: Text;
  taxRate?: Amount;

  unitId?: Id;
  /** Goods in pieces are "Quantity_Unit". */
  unitType?: string;
  unitDTOList?: PackagingUnit[] | null;
  /** Only of goods with a shelf life. */
  expirationDate?: Id | null;
  noInboundQuantity?: Amount;
  /** What tells packs of no fixed quantity from one another. */
  storageIndefiniteInfoDTO?: { customAttribute?: Text } | null;
}

export interface LabelledStockIn extends PlanLineIds {
  clerkId?: Id;
  clerkName?: Text;
  sourceOrderSn?: Text;
  supplierId?: Id;
  supplierName?: Text;
  topWarehouseId?: Id;
  topWarehouseName?: string;
  warehouseId?: Id;
  warehouseName: string;
  unitId?: Id;
  unitName?: Text;
  unitType?: string;
  warehousingQuantity: string;
  productId?: Id;
  productName: string;
  linePrinterConnectionDto: Printer;
  batchNo?: string;
  /** The unit as JSON text. */
  packagingUnit?: string;
  inboundDate?: string;
}

/** One of the pieces in which a plan line came in. */
export interface NonStandardItem {
  sortNo: string;
  storageQuantity: string;
  baseUnitName?: Text;
  baseUnitType?: string;
  packageName?: string;
  /** A measure of its own, and what that is called. */
  customAttribute?: string;
  customValve?: string;
  batchNo?: string;
  inboundDate?: string;
}

export interface NonStandardStockIn extends PlanLineIds, ProductIds, Omit<ProductNames, 'unitName'> {
  packageName?: Text;
  warehouseTopId: Id | null;
  warehouseTopName: string | null;
  midWarehouseId: Id | null;
  midWarehouseName: string | null;
  warehouseId: Id | null;
  warehouseName: string | null;
  purchaseNo?: Text;
  supplierId?: Id;
  supplierName?: Text;
  productId?: Id;
  productName?: Text;
  goodsId?: Id;
  nonStandardPutInStorageItemDtoList: NonStandardItem[];
  linePrinterConnectionDto: Printer;
}

/** What has come in with its labels. */
export interface LabellingRecord {
  labelingWarehousingBarcodeId?: Id;
  warehouseSn?: Text;
  sourceOrderSn?: Text;
  supplierName?: Text;
  businessTime?: Id | null;
  expirationDate?: Id | null;
  /** When the goods were made. */
  inboundDate?: Id | null;
  barcodeKeyList?: string[] | null;
  items?: LabellingRecordItem[] | null;
}

export interface LabellingRecordItem extends LabelledProduct {
  packagingUnit?: PackagingUnit | null;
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

/** What has come in in pieces that differ. */
export interface NonStandardRecord {
  id?: Id;
  storageSn?: Text;
  purchaseNo?: Text;
  supplierName?: Text;
  businessTime?: Id | null;
  expirationDate?: Id | null;
  inboundDate?: Id | null;
  items?: NonStandardRecordItem[] | null;
}

export interface NonStandardRecordItem {
  productName?: Text;
  productCode?: Text;
  productImg?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  /** The pack. */
  unitName?: Text;
  storageQuantity?: Amount;
  baseUnitName?: Text;
}
