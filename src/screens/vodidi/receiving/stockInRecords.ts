import type { Staff } from '@/api/accountHelpers';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

type Id = string | number;
type Text = string | null;

/** A line of a stock-in document. Which quantities it has depends on how far the document is. */
export interface StockInItem extends ProductNames {
  storageInputPlanItemId?: Id;
  storageInputItemId?: Id;
  storageReturnOrderItemId?: Id;
  productId?: Id;
  sourceProductId?: Id;
  goodsId?: Id;
  gradeProductId?: Id;
  subjectId?: Id;
  sourceCompanyId?: Id;

  productName?: string;
  productDecode?: Text;
  productImg?: string;
  pic?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** Counted goods are "Quantity_Unit": they come in whole numbers. */
  unitType?: string;
  /** Packs that hold no fixed quantity. */
  storageIndefiniteInfoDTO?: { packageCount?: Id; customAttribute?: Text; customValve?: Text; packageInfo?: Text } | null;

  /** The document that the goods come from. */
  sourceRelationOrderType?: string;
  sourceRelationOrderTypeMean?: Text;
  sourceRelationOrderSn?: Text;
  orderCategory?: string;

  planQuantity?: Amount;
  quantity?: Amount;
  /** Waits for inspection. */
  pendingQuantity?: Amount;
  canInboundQuantity?: Amount;
  inboundQuantity?: Amount;
  noInboundQuantity?: Amount;
  returnQuantity?: Amount;
  expirationQuantity?: Amount;
  qualifiedQuantity?: Amount;
  defectiveQuantity?: Amount;
  scrapQuantity?: Amount;

  warehouseName?: Text;
  batch?: Text;
  inboundDate?: Id | null;
  /** Its label can be printed. */
  canCoding?: boolean;
  /** Ticked on the detail. */
  check?: boolean;
  [field: string]: any;
}

/** A plan, an inspection, a stock-in order or a return order: whatever the tab lists. */
export interface StockInPlan {
  storageInputPlanId?: Id;
  storageInspectionId?: Id;
  storageInputId?: Id;
  storageReturnOrderId?: Id;
  storageExpirationOrderId?: Id;
  type?: string;
  status?: string;
  items?: StockInItem[] | null;

  customerId?: Id;
  customerName?: string;
  createDate?: Id;
  arrivalTime?: Id | null;
  /** Who is responsible. */
  clientName?: Text;
  /** Who made the record. */
  staff?: Staff;
  /** The vehicle's plate. */
  carSn?: Text;
  logisticsCompanyType?: string;

  /** Numbers of documents, and what they are called. */
  warehousingPlanSnHead?: Text;
  warehousingPlanSn?: Text;
  inStockPlanSnHead?: Text;
  inStockPlanSn?: Text;
  inboundOrderSn?: Text;
  returnOrderSnName?: Text;
  returnOrderSn?: Text;
  [field: string]: any;
}

export const itemsOf = ({ items }: StockInPlan): StockInItem[] => items ?? [];
