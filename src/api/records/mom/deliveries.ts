import type { WrittenDate } from '@/core/unit/dates';
import type { CheckItem, UsedTooling, Verdict } from './inspections';

/** A reading for something that is handed over, first by an inspector, then by a reviewer. */
export interface DeliveryItem extends CheckItem {
  reviewValue?: string;
  reviewResult?: Verdict;
  /** For a number, the result of both readings. */
  result?: string;
  /** False if the reading comes from a saved sheet. */
  flag?: boolean;
}

/** A free field of a sheet. */
export interface CoverField {
  id?: string;
  fieldName?: string;
  fieldData?: string;
}

export type DeliveryState = 'WAIT_INSPECT' | 'WAIT_REVIEW' | 'ALREADY_REVIEW';

/** What an inspector or a reviewer fills in. */
export interface DeliverySheet {
  id?: string;
  deliveryInspectionItemDtoList?: DeliveryItem[];
  inspectionCoverFieldDtoList?: CoverField[];
  qualityCompleteDeliveryInspectionToolingDtoList?: UsedTooling[];
}

/** Something that a procedure hands over. */
export interface Delivery extends DeliverySheet {
  completeInspectionItemId?: string;
  completeInspectionState?: DeliveryState;
  procedureName?: string;
  productName?: string;
  /** The number of the manufacture order. */
  produceNo?: string;
  productionLineName?: string;
  sortNo?: string;
  staffName?: string;
  createDate?: WrittenDate;
  checkResult?: Verdict;
  reviewResult?: Verdict;
  unqualifiedExplain?: string;
  /** Stored paths, joined by "#". */
  unqualifiedPicture?: string;
}

export interface SavedDelivery extends DeliverySheet {
  procedureName?: string;
  produceNo?: string;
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
  procedureName?: string;
  detailsResultList?: DeliveryItem[];
}

/** The report after it was submitted. */
export interface AcceptanceReport {
  customerName?: string;
  apply?: string;
  referenceReportNo?: string;
  comacProductNo?: string;
  diriProductNo?: string;
}

/** A row of the report about an acceptance test. */
export interface ReportField {
  title?: string;
  name: keyof AcceptanceReport;
  value?: string;
  attr?: { disabled?: boolean };
}

export interface AcceptanceTest extends AcceptanceReport {
  id?: string;
  acceptanceTestState?: 'WAIT_INSPECT' | 'ALREADY_REVIEW';
  productName?: string;
  sortNo?: string;
  produceNo?: string;
  createDate?: WrittenDate;
  resultType?: Verdict;
  procedures?: AcceptedProcedure[];
  reportFields?: ReportField[];
}

export interface AcceptanceBody extends AcceptanceReport {
  id?: string;
  checkResult: Verdict;
  procedures: AcceptedProcedure[];
}
