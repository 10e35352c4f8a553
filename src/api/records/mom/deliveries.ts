import type { CheckItem, UsedTooling, Verdict } from './inspections';

/** What was read about something that is handed over: first by an inspector, then by a reviewer. */
export interface DeliveryItem extends CheckItem {
  reviewValue?: string | null;
  reviewResult?: Verdict | null;
  /** Of a number, what both have come to. */
  result?: string | null;
  /** False once it comes from a sheet that was saved. */
  flag?: boolean | null;
}

/** A free field of a sheet. */
export interface CoverField {
  id?: string;
  fieldName?: string | null;
  fieldData?: string | null;
}

export type DeliveryState = 'WAIT_INSPECT' | 'WAIT_REVIEW' | 'ALREADY_REVIEW';

/** What an inspector or a reviewer fills in. */
export interface DeliverySheet {
  id?: string;
  deliveryInspectionItemDtoList?: DeliveryItem[] | null;
  inspectionCoverFieldDtoList?: CoverField[] | null;
  qualityCompleteDeliveryInspectionToolingDtoList?: UsedTooling[] | null;
}

/** Something that a procedure hands over. */
export interface Delivery extends DeliverySheet {
  completeInspectionItemId?: string;
  completeInspectionState?: DeliveryState;
  procedureName?: string | null;
  productName?: string | null;
  /** Number of its manufacture order. */
  produceNo?: string | null;
  productionLineName?: string | null;
  sortNo?: string | null;
  staffName?: string | null;
  createDate?: string | null;
  checkResult?: Verdict | null;
  reviewResult?: Verdict | null;
  unqualifiedExplain?: string | null;
  /** Stored paths, joined by "#". */
  unqualifiedPicture?: string | null;
}

export interface SavedDelivery extends DeliverySheet {
  procedureName?: string | null;
  produceNo?: string | null;
  completeInspectionState: 'WAIT_INSPECT';
}

export interface DeliveryInspection extends DeliverySheet {
  completeInspectionItemId?: string;
  checkResult: Verdict;
}

export interface DeliveryReview extends DeliverySheet {
  completeInspectionItemId?: string;
  reviewResult: Verdict;
  unqualifiedExplain: string;
  unqualifiedPicture: string;
}

/** What a procedure has found about a product that is accepted now. */
export interface AcceptedProcedure {
  procedureName?: string | null;
  detailsResultList?: DeliveryItem[] | null;
}

/** What the report says once it was submitted. */
export interface AcceptanceReport {
  customerName?: string | null;
  apply?: string | null;
  referenceReportNo?: string | null;
  comacProductNo?: string | null;
  diriProductNo?: string | null;
}

/** A row of the report about an acceptance test. */
export interface ReportField {
  title?: string | null;
  name: keyof AcceptanceReport;
  value?: string | null;
  attr?: { disabled?: boolean } | null;
}

export interface AcceptanceTest extends AcceptanceReport {
  id?: string;
  acceptanceTestState?: 'WAIT_INSPECT' | 'ALREADY_REVIEW';
  productName?: string | null;
  sortNo?: string | null;
  produceNo?: string | null;
  createDate?: string | null;
  resultType?: Verdict | null;
  procedures?: AcceptedProcedure[] | null;
  reportFields?: ReportField[] | null;
}

export interface AcceptanceBody extends AcceptanceReport {
  id?: string;
  checkResult: Verdict;
  procedures: AcceptedProcedure[];
}
