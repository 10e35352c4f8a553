import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StockInItem } from '../receiving/stockIn';
import type { ItemReading, TestedItem } from './inspectionItems';

/** A product of goods that are inspected. */
export interface InspectedLine extends StockInItem {
  /** The line itself, to the server. */
  productsItemId?: Id;
  /** How much of it an inspector has looked at. */
  testRandomQuantity?: Amount;
  batchNo?: string;
  purchaseSn?: string;
  manufactureSn?: string;
  productionTeam?: string;
}

/** What a reviewer has decided on goods that failed, and for how many of them. */
export interface ReviewedQuantity {
  operation?: string;
  quantity?: Amount;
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
  productInspectionSn?: string;
  /** Asks for one that was inspected: how far its approval is. */
  approvalType?: string;
  createDate?: WrittenDate;
  items?: InspectedLine[];

  customerName?: string;
  carSn?: string;
  purchaseSnList?: string[];
  productionTeam?: string;
  manufactureSnList?: string[];
  refundNumList?: string[];
  storageClerkAssociatedList?: { clerkName?: string }[];
  /** Of samples taken in production: whether they wait. */
  testStatus?: 'UNCLOSED' | 'CLOSED';
  /** The same of own products. */
  testEnum?: string;

  testQuantity?: Amount;
  /** Who has inspected them. */
  operateName?: string;
  staffName?: string;
  judgment?: string;
  testedJudgmentEnum?: string;
  testedEnum?: string;
  itemBOList?: TestedItem[];
  approvalList?: ReviewedQuantity[];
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
  inspectionSn?: string;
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
