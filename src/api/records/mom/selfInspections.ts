import type { NumberedItem, UsedTooling, Verdict } from './inspections';
import type { NamedProcedure, ProcedureReportBody } from './procedureReports';

/** By what the inspection of a single piece is found. */
export interface InspectedPiece extends NamedProcedure {
  productId: string;
  sortNo: string;
}

/** What whoever has made a piece has found, as the server keeps it. */
export interface SelfInspection {
  modelName?: string | null;
  sortNo?: string[] | null;
  prodSelfInspectionDataDtoList?: NumberedItem[] | null;
  procedureReportToolingDtoList?: UsedTooling[] | null;
}

export interface SavedSelfInspection {
  getProcedureSelfInspectionDto?: SelfInspection | null;
  picList?: string[] | null;
}

/** The report of a piece that its maker has inspected. */
export interface SelfInspectionBody extends ProcedureReportBody, SelfInspection {
  inspectionResult: Verdict;
}

/** What becomes of a piece that has failed. */
export type QualityRoute = 'UNQUALIFIED_REVIEW' | 'REWORK' | 'SCRAP';
