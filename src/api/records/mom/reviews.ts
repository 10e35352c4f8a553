import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { CirculationEntry } from './collections';
import type { CheckItem } from './inspections';

/** How the bad pieces were found. This decides how their review is approved. */
export type ReviewSource =
  /** Collected in a turnover box. */
  | 'REJECTS_COLLECT'
  /** Reported: with a whole line, by somebody who inspects nothing, or with a procedure. */
  | 'MAIN_ORDER_TIP'
  | 'DISPERSED_NO_SELF_INSPECTION'
  | 'PROCESS_ORDER_TIP'
  /** Found by an inspection. If the pieces have no serial numbers, the decision is about quantities. */
  | 'NOT_SORT_DISPERSED_INSPECTION'
  | 'NOT_SORT_MUTUAL_INSPECTION'
  | 'DISPERSED_INSPECTION'
  | 'MUTUAL_INSPECTION'
  | 'FLOW_INSPECTION'
  | 'SUPPLEMENT_INSPECTION'
  | 'DELIVERY_INSPECTION';

/** Pieces of a box that one person has made in one procedure. */
export interface ReviewedItem {
  id?: string;
  procedureAttributeId?: string;
  manufactureOrderId?: string;
  collectQuantity?: Amount;
  groupId?: string;
  groupName?: string;
  procedureName?: string;
  procedureNo?: string;
  collectStaffName?: string;
  collectStaffId?: string;
  sortNoList?: string[];
}

/** Bad pieces, from when they were found until somebody has decided about them. */
export interface Review {
  id?: string;
  /** The id, if `id` is missing. */
  qualityRejectsApprovalId?: string;
  inspectionTypeEnum?: ReviewSource;
  /** "NOT_ADD": the review can't be approved yet, because nobody has entered which materials the piece takes. */
  processBomAddEnum?: string;
  qualityRejectsQuantity?: Amount;
  productId?: string;
  productName?: string;
  baseUnitName?: string;
  unitType?: string;
  groupId?: string;
  groupName?: string;
  procedureName?: string;
  procedureNo?: string;
  /** Serial numbers, separated by ",". */
  sortNo?: string;
  /** Who has made the pieces. `inspectionStaffName` has found the faults. */
  staffName?: string;
  positionName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  inspectionStaffName?: string;
  /** The code of the turnover box. */
  collectSn?: string;
  /** Set if the pieces are in a container whose code must be scanned first. */
  containerState?: string;
  reviewSheetNo?: string;
  createDate?: WrittenDate;
  approvalDate?: WrittenDate;
  qualityRejectsApprovalCollectItemDtoList?: ReviewedItem[];
  /** The decisions about the pieces. */
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[];
}

/** Pieces with the same decision, on their way to the line that continues with them. */
export interface Circulation extends CirculationEntry {
  productId?: string;
  groupId?: string;
  unitType?: string;
  createDate?: WrittenDate;
  /** The line and the order to which the pieces have gone. */
  prodLineName?: string;
  orderSn?: string;
}

/** The decision for a quantity of the pieces. */
export interface QuantityDecision {
  rejectsApprovalResult: string;
  qualityRejectsQuantity: number;
}

/** The data of an inspection that has found bad pieces. */
export interface ReviewSheet {
  inspectionDetail?: CheckItem[];
  billNo?: string;
  approvalInstructions?: string;
  /** Stored paths: a list, or one text with "#" between them. */
  pic?: string | (string | null)[];
  unqualifiedPicture?: string;
}

export interface ReviewCourse {
  approvalProcessListDtoList?: { qualityRejectsApprovalResultDtoList?: QuantityDecision[] }[];
}

/** What a report says about its bad pieces. */
export interface RejectedQuantities {
  defectiveQuantity?: Amount;
  scrapQuantity?: Amount;
  qualifiedQuantity?: Amount;
}

/** A reason why pieces are bad. */
export interface ReasonCode {
  rejectsReasonCode?: string;
  rejectsReason?: string;
  reasonCodeDescription?: string;
}

export interface AnalysedReason extends ReasonCode {
  quantity: Typed;
  unitName?: string;
}

/** Ends a review. The fields that are set depend on how the bad pieces were found. */
export interface ReviewApproval extends RejectedQuantities {
  id?: string;
  approvalStatus: 'WAIT_APPROVAL';
  rejectsApprovalResult?: string;
  approvalInstructions?: string;
  /** Only for pieces from an inspection. */
  selectRejectsApprovalItemDtoList?: (CheckItem & {
    inspectProjectId?: string;
    reviewValue?: string;
    reviewResult?: string;
    rejectsApprovalResult?: string;
  })[];
  unqualifiedPicture?: string;
  quantityRejectsApprovalResultDtoList?: QuantityDecision[];
  /** Only for pieces from a report. */
  rejectsReasonDtoList?: AnalysedReason[];
}

/** The decision about some of the pieces in a box. */
export interface CollectDecision {
  rejectsApprovalResult: string;
  approveQuantity: number;
  sortNoList?: string[];
}

export interface CollectApproval extends Omit<ReviewedItem, 'id' | 'sortNoList' | 'collectStaffName' | 'collectStaffId'> {
  collectSn?: string;
  productName?: string;
  productId?: string;
  rejectsApprovalCollectItemId?: string;
  qualityRejectsApprovalId?: string;
  rejectCollectApprovalItemDtoList: CollectDecision[];
}

/** Passes pieces on. */
export interface CirculationBody extends Circulation {
  prodLineId?: string;
  procedureAttributeId?: string;
  staffId?: string;
}
