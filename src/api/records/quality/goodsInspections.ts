import type { Id } from '../../endpoint';
import type { StockInItem } from '../receiving/stockIn';
import type { ItemReading, TestedItem } from './inspectionItems';

type Text = string | null;

/** A product of goods that are inspected. */
export interface InspectedLine extends StockInItem {
  /** The line itself, to the server. */
  productsItemId?: Id;
  /** How much of it an inspector has looked at. */
  testRandomQuantity?: number | string | null;
  batchNo?: Text;
  purchaseSn?: Text;
  manufactureSn?: Text;
  productionTeam?: Text;
}

/** What a reviewer has decided on goods that failed, and for how many of them. */
export interface ReviewedQuantity {
  operation?: Text;
  quantity?: number | string | null;
}

/**
 * Goods that wait for an inspector, or that were inspected. Where they come from decides which fields there are, and how the
 * judgment is called.
 */
export interface GoodsInspection {
  /** Of goods that wait. */
  purchaseId?: Id;
  refundId?: Id;
  /** Of goods that were inspected. */
  productInspectionSn?: Text;
  /** Asks for one that was inspected: how far its approval is. */
  approvalType?: string;
  createDate?: string | number | null;
  items?: InspectedLine[] | null;

  customerName?: Text;
  carSn?: Text;
  purchaseSnList?: Text[] | null;
  productionTeam?: Text;
  manufactureSnList?: Text[] | null;
  refundNumList?: Text[] | null;
  storageClerkAssociatedList?: { clerkName?: Text }[] | null;
  /** Of samples taken in production: whether they wait. */
  testStatus?: 'UNCLOSED' | 'CLOSED';
  /** The same of own products. */
  testEnum?: string;

  testQuantity?: number | string | null;
  /** Who has inspected them. */
  operateName?: Text;
  staffName?: Text;
  judgment?: Text;
  testedJudgmentEnum?: Text;
  testedEnum?: Text;
  itemBOList?: TestedItem[] | null;
  approvalList?: ReviewedQuantity[] | null;
}

/** Names goods that wait. A work task knows them by the number of their document. */
export interface WaitingQuery {
  purchaseId?: Id;
  refundId?: Id;
  businessNo?: string;
}

/** Names goods that were inspected, in the same two ways. */
export interface InspectedQuery extends Pick<WaitingQuery, 'purchaseId' | 'businessNo'> {
  approvalTypeEnum?: string;
  inspectionSn?: Text;
  returnOrderSn?: string;
}

/** What an inspector has found of one line. */
export interface GoodsResult extends WaitingQuery {
  productsItemId?: Id;
  productId?: Id;
  testQuantity?: number;
  batchNo?: string;
  judgment: string;
  itemList: ItemReading[];
}
