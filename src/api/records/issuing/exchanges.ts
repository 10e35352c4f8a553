import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ReturnLogistics, StockInDocument, StockInItem } from '../receiving/stockIn';
import type { StockOutDocument, StockOutItem } from './stockOut';

/** Where returned goods are kept: those that are given back, or those for which others are given. */
export type ReturnedStock = 'RETURN_WAREHOUSE' | 'EXCHANGE_WAREHOUSE';

/** The order from which returned goods come. */
export type ReturnSource = 'PURCHASE_ORDER' | 'SALES_ORDER';

/** A line of goods that are returned, or that replace them: on their way out, or on their way in. */
export type ExchangeItem = StockOutItem &
  StockInItem & {
    storageInspectionId?: Id;
    /** What an inspector has found the goods to be. */
    stockType?: 'QUALIFIED' | 'DEFECTIVE' | 'SCRAP';
  };

/** Returned goods, or what replaces them, on whichever way they are. */
export type ExchangeDocument = Omit<StockOutDocument, 'storageOutPlanItemList' | 'storageOutItemList'> &
  Omit<StockInDocument, 'items'> & {
    storageOutPlanItemList?: ExchangeItem[];
    storageOutItemList?: ExchangeItem[];
    items?: ExchangeItem[];

    /** The document from which it comes. */
    sourceBillName?: string;
    sourceRelationOrderSnHead?: string;
    sourceRelationOrderSn?: string;

    /** Other names for the receiver and the sender. */
    consigneeName?: string;
    phone?: string;
    areaName?: string;
    senderPhone?: string;
  };

/** Names the record of goods that were issued. */
export interface ReturnIssueQuery {
  planType?: string;
  outType?: string;
  sourceType: ReturnSource;
  storageStock: ReturnedStock;
  storageOutPlanId?: Id;
  storageOutId?: Id;
}

/** Names a return order of exchanged goods. */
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

/** Asks where in a warehouse a product lies. */
export interface PickingQuery {
  picking: true;
  stockType: 'QUALIFIED';
  sourceProductId?: Id;
  warehouseTopId?: Id;
}

/** Which part of an earlier entry is changed. */
export type ShippingPart = 'SENDER' | 'RECEIVING' | 'LOGISTICS';

/** From where, to where and how the goods of a plan travel; or those of the three that were entered. */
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
