import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ReturnLogistics, StockInDocument, StockInItem } from '../receiving/stockIn';
import type { StockOutDocument, StockOutItem } from './stockOut';

/** The stock of returned goods: goods that are given back, or goods that are exchanged for others. */
export type ReturnedStock = 'RETURN_WAREHOUSE' | 'EXCHANGE_WAREHOUSE';

/** The order from which returned goods come. */
export type ReturnSource = 'PURCHASE_ORDER' | 'SALES_ORDER';

/** A line of returned goods or of their replacements, on the way out or in. */
export type ExchangeItem = StockOutItem &
  StockInItem & {
    storageInspectionId?: Id;
    /** The result of the inspection. */
    stockType?: 'QUALIFIED' | 'DEFECTIVE' | 'SCRAP';
  };

/** A document for returned goods or their replacements, on the way out or in. */
export type ExchangeDocument = Omit<StockOutDocument, 'storageOutPlanItemList' | 'storageOutItemList'> &
  Omit<StockInDocument, 'items'> & {
    storageOutPlanItemList?: ExchangeItem[];
    storageOutItemList?: ExchangeItem[];
    items?: ExchangeItem[];

    /** The document from which this one was made. */
    sourceBillName?: string;
    sourceRelationOrderSnHead?: string;
    sourceRelationOrderSn?: string;

    /** Other names for the receiver and the sender. */
    consigneeName?: string;
    phone?: string;
    areaName?: string;
    senderPhone?: string;
  };

/** Identifies a record of issued goods. */
export interface ReturnIssueQuery {
  planType?: string;
  outType?: string;
  sourceType: ReturnSource;
  storageStock: ReturnedStock;
  storageOutPlanId?: Id;
  storageOutId?: Id;
}

/** Identifies a return order of exchanged goods. */
export interface ReturnOrderQuery {
  planType: 'RETURN_GOODS';
  sourceType: 'Purchase' | 'Sale';
  inboundCategory: ReturnedStock;
  storageReturnOrderId?: Id;
}

/** Asks for the warehouses that hold all of the goods. */
export interface HoldersQuery {
  items: { sourceCompanyId?: Id; sourceProductId?: Id }[];
  stockType: 'QUALIFIED';
}

/** Asks where in a warehouse a product is stored. */
export interface PickingQuery {
  picking: true;
  stockType: 'QUALIFIED';
  sourceProductId?: Id;
  warehouseTopId?: Id;
}

/** Which part of an earlier entry is changed. */
export type ShippingPart = 'SENDER' | 'RECEIVING' | 'LOGISTICS';

/** The sender, the receiver and the logistics of a plan's goods. Only the parts that were entered are set. */
export interface ReturnShipping extends Partial<Omit<ReturnLogistics, 'orderList' | 'arrivalTime'>> {
  storageOutPlanId?: Id;
  storageInputPlanId?: Id;
  updateType?: ShippingPart;
  senderName?: string;
  senderTel?: string;
  senderAddress?: string;
  senderAddressId?: Id;
  sendLongitude?: Amount;
  sendLatitude?: Amount;
}

/** Sends inspected goods back to where they came from. */
export interface AssistedReturn extends Omit<ReturnLogistics, 'orderList'> {
  storageInspectionId?: Id;
  items: { storageInputPlanItemId?: Id; returnQuantity: number }[];
}
