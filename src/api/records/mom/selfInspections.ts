import type { NumberedItem, UsedTooling, Verdict } from './inspections';
import type { NamedProcedure, ProcedureReportBody } from './procedureReports';

/** By what the inspection of a single piece is found. */
export interface InspectedPiece extends NamedProcedure {
  productId: string;
  sortNo: string;
}

/** What whoever has made a piece has found, as the server keeps it. */
export interface SelfInspection {
  modelName?: string;
  sortNo?: string[];
  prodSelfInspectionDataDtoList?: NumberedItem[];
  procedureReportToolingDtoList?: UsedTooling[];
}

export interface SavedSelfInspection {
  getProcedureSelfInspectionDto?: SelfInspection;
  picList?: string[];
}

/** The report of a piece that its maker has inspected. */
export interface SelfInspectionBody extends ProcedureReportBody, SelfInspection {
  inspectionResult: Verdict;
}

/** What becomes of a piece that has failed. */
export type QualityRoute = 'UNQUALIFIED_REVIEW' | 'REWORK' | 'SCRAP';
