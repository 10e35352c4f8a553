import type { NumberedItem, UsedTooling, Verdict } from './inspections';
import type { NamedProcedure, ProcedureReportBody } from './procedureReports';

/** The fields by which the inspection of a single piece is found. */
export interface InspectedPiece extends NamedProcedure {
  productId: string;
  sortNo: string;
}

/** The result of the maker's own inspection, as the server stores it. */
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

/** What is done with a piece that has failed. */
export type QualityRoute = 'UNQUALIFIED_REVIEW' | 'REWORK' | 'SCRAP';
