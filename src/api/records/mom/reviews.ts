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
  manufactureOrderId?: string | null;
  collectQuantity?: number | string | null;
  groupId?: string;
  groupName?: string | null;
  procedureName?: string | null;
  procedureNo?: string | null;
  collectStaffName?: string | null;
  collectStaffId?: string;
  sortNoList?: string[] | null;
}

/** Bad pieces, from when they were found until somebody has decided about them. */
export interface Review {
  id?: string;
  /** Stands for the id where that is missing. */
  qualityRejectsApprovalId?: string;
  inspectionTypeEnum?: ReviewSource;
  /** "NOT_ADD": it cannot be approved yet, as nobody has said which materials the piece takes. */
  processBomAddEnum?: string | null;
  qualityRejectsQuantity?: number | string | null;
  productId?: string;
  productName?: string | null;
  baseUnitName?: string | null;
  unitType?: string | null;
  groupId?: string;
  groupName?: string | null;
  procedureName?: string | null;
  procedureNo?: string | null;
  /** Joined by ",". */
  sortNo?: string | null;
  /** Who has made them, and when; and who has found it. */
  staffName?: string | null;
  positionName?: string | null;
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  inspectionStaffName?: string | null;
  /** The turnover box. */
  collectSn?: string | null;
  /** It lies in a container whose code is read first. */
  containerState?: string | null;
  reviewSheetNo?: string | null;
  createDate?: string | null;
  approvalDate?: string | null;
  qualityRejectsApprovalCollectItemDtoList?: ReviewedItem[] | null;
  /** What was decided. */
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[] | null;
}

/** Pieces about which one thing was decided, on their way to whoever goes on with them. */
export interface Circulation extends CirculationEntry {
  productId?: string;
  groupId?: string;
  unitType?: string | null;
  createDate?: string | null;
  /** To whom they have gone. */
  prodLineName?: string | null;
  orderSn?: string | null;
}

/** So many of them get this result. */
export interface QuantityDecision {
  rejectsApprovalResult: string;
  qualityRejectsQuantity: number;
}

/** What is known of an inspection that has found bad pieces. */
export interface ReviewSheet {
  inspectionDetail?: CheckItem[] | null;
  billNo?: string | null;
  approvalInstructions?: string | null;
  /** Stored paths: a list, or joined by "#". */
  pic?: (string | null)[] | null;
  unqualifiedPicture?: string | null;
}

export interface ReviewCourse {
  approvalProcessListDtoList?: { qualityRejectsApprovalResultDtoList?: QuantityDecision[] | null }[] | null;
}

/** What a report has said about its bad pieces. */
export interface RejectedQuantities {
  defectiveQuantity?: number | string | null;
  scrapQuantity?: number | string | null;
  qualifiedQuantity?: number | string | null;
}

/** Why pieces are bad. */
export interface ReasonCode {
  rejectsReasonCode?: string;
  rejectsReason?: string | null;
  reasonCodeDescription?: string | null;
}

export interface AnalysedReason extends ReasonCode {
  quantity: string;
  unitName?: string | null;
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
    reviewValue?: string | null;
    reviewResult?: string | null;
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
  collectSn?: string | null;
  productName?: string | null;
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
