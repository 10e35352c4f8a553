import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { CirculationEntry } from './collections';
import type { CheckItem } from './inspections';

/** How pieces were found to be bad. It decides how their review is approved. */
export type ReviewSource =
  /** Collected in a turnover box. */
  | 'REJECTS_COLLECT'
  /** Reported with a whole line, by somebody who inspects nothing, or with a procedure. */
  | 'MAIN_ORDER_TIP'
  | 'DISPERSED_NO_SELF_INSPECTION'
  | 'PROCESS_ORDER_TIP'
  /** Inspected: pieces without numbers are decided about by their quantity. */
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
  /** Stands for the id where that is missing. */
  qualityRejectsApprovalId?: string;
  inspectionTypeEnum?: ReviewSource;
  /** "NOT_ADD": it cannot be approved yet, as nobody has said which materials the piece takes. */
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
  /** Joined by ",". */
  sortNo?: string;
  /** Who has made them, and when; and who has found it. */
  staffName?: string;
  positionName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  inspectionStaffName?: string;
  /** The turnover box. */
  collectSn?: string;
  /** It lies in a container whose code is read first. */
  containerState?: string;
  reviewSheetNo?: string;
  createDate?: WrittenDate;
  approvalDate?: WrittenDate;
  qualityRejectsApprovalCollectItemDtoList?: ReviewedItem[];
  /** What was decided. */
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[];
}

/** Pieces about which one thing was decided, on their way to whoever goes on with them. */
export interface Circulation extends CirculationEntry {
  productId?: string;
  groupId?: string;
  unitType?: string;
  createDate?: WrittenDate;
  /** To whom they have gone. */
  prodLineName?: string;
  orderSn?: string;
}

/** So many of them get this result. */
export interface QuantityDecision {
  rejectsApprovalResult: string;
  qualityRejectsQuantity: number;
}

/** What is known of an inspection that has found bad pieces. */
export interface ReviewSheet {
  inspectionDetail?: CheckItem[];
  billNo?: string;
  approvalInstructions?: string;
  /** Stored paths: a list, or joined by "#". */
  pic?: string | (string | null)[];
  unqualifiedPicture?: string;
}

export interface ReviewCourse {
  approvalProcessListDtoList?: { qualityRejectsApprovalResultDtoList?: QuantityDecision[] }[];
}

/** What a report has said about its bad pieces. */
export interface RejectedQuantities {
  defectiveQuantity?: Amount;
  scrapQuantity?: Amount;
  qualifiedQuantity?: Amount;
}

/** Why pieces are bad. */
export interface ReasonCode {
  rejectsReasonCode?: string;
  rejectsReason?: string;
  reasonCodeDescription?: string;
}

export interface AnalysedReason extends ReasonCode {
  quantity: Typed;
  unitName?: string;
}

/** Ends a review, whichever way it was approved. */
export interface ReviewApproval extends RejectedQuantities {
  id?: string;
  approvalStatus: 'WAIT_APPROVAL';
  rejectsApprovalResult?: string;
  approvalInstructions?: string;
  /** Of an inspection. */
  selectRejectsApprovalItemDtoList?: (CheckItem & {
    inspectProjectId?: string;
    reviewValue?: string;
    reviewResult?: string;
    rejectsApprovalResult?: string;
  })[];
  unqualifiedPicture?: string;
  quantityRejectsApprovalResultDtoList?: QuantityDecision[];
  /** Of a report. */
  rejectsReasonDtoList?: AnalysedReason[];
}

/** What was decided about some of the pieces in a box. */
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

/** Hands pieces on. */
export interface CirculationBody extends Circulation {
  prodLineId?: string;
  procedureAttributeId?: string;
  staffId?: string;
}
