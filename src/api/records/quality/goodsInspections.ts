import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StockInItem } from '../receiving/stockIn';
import type { ItemReading, TestedItem } from './inspectionItems';

/** A product of goods that are inspected. */
export interface InspectedLine extends StockInItem {
  /** The id by which the server identifies the line. */
  productsItemId?: Id;
  /** The quantity that an inspector has examined. */
  testRandomQuantity?: Amount;
  batchNo?: string;
  purchaseSn?: string;
  manufactureSn?: string;
  productionTeam?: string;
}

/** A reviewer's decision on goods that have failed, and its quantity. */
export interface ReviewedQuantity {
  operation?: string;
  quantity?: Amount;
}

/**
 * Goods that wait for an inspector, or that were inspected. The fields and the name of the judgment depend on where the goods come from.
 */
export interface GoodsInspection {
  /** Only for goods that wait. */
  purchaseId?: Id;
  refundId?: Id;
  /** Only for goods that were inspected. */
  productInspectionSn?: string;
  /** The state of the approval. Requests for inspected goods need it. */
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
  /** Only for samples from production: whether they still wait. */
  testStatus?: 'UNCLOSED' | 'CLOSED';
  /** `testStatus` for the company's own products. */
  testEnum?: string;

  testQuantity?: Amount;
  /** The inspector. */
  operateName?: string;
  staffName?: string;
  judgment?: string;
  testedJudgmentEnum?: string;
  testedEnum?: string;
  itemBOList?: TestedItem[];
  approvalList?: ReviewedQuantity[];
}

/** Identifies goods that wait. A work task only has the number of their document. */
export interface WaitingQuery {
  purchaseId?: Id;
  refundId?: Id;
  businessNo?: string;
}

/** Identifies goods that were inspected, by id or by the number of their document. */
export interface InspectedQuery extends Pick<WaitingQuery, 'purchaseId' | 'businessNo'> {
  approvalTypeEnum?: string;
  inspectionSn?: string;
  returnOrderSn?: string;
}

/** An inspector's results for one line. */
export interface GoodsResult extends WaitingQuery {
  productsItemId?: Id;
  productId?: Id;
  testQuantity?: number;
  batchNo?: string;
  judgment: string;
  itemList: ItemReading[];
}
