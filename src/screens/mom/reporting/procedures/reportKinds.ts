import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { Question } from '@/documents/ask';
import { isByHours } from '../../kit/rows';
import { reportBoxes } from './loading/loadings';
import type { ProcedureReport } from './ProcedureReport';
import type { Request } from './report';
import { reportAmounts } from './steps/amounts';
import { reportGrades } from './steps/grades';
import { reportHours } from './steps/hours';
import { reportImported } from './steps/ImportDialog';
import { byStaff } from './steps/makers';
import { inspectPiece, isInspected } from './steps/selfInspection';
import { reportTags } from './steps/TagsDialog';

interface ReportKind {
  fits: (row: LineProcedureRow) => boolean;
  /** The dialog for the report. Reads what the dialog needs first. */
  ask: (report: ProcedureReport) => Question<Request> | Promise<Question<Request>>;
}

const imports = ['SCAN_CODE_IMPORT_FIRST_NUMBER', 'SCAN_CODE_IMPORT_SERIAL_NUMBER'];

/** The ways of reporting a procedure. The first one that fits a row is used. */
export const reportKinds: readonly ReportKind[] = [
  { fits: ({ productGradeGroupId }) => Boolean(productGradeGroupId), ask: byStaff(reportGrades) },
  { fits: ({ loadingReportType }) => loadingReportType === 'SCAN_CONTAINER_CODE', ask: reportBoxes },
  { fits: isByHours, ask: byStaff(reportHours) },
  { fits: isInspected, ask: byStaff(inspectPiece) },
  { fits: ({ loadingReportType }) => imports.includes(loadingReportType ?? ''), ask: byStaff(reportImported) },
  { fits: ({ loadingReportType }) => loadingReportType === 'SCAN_TRACE_BOX', ask: byStaff(reportTags) },
  { fits: () => true, ask: byStaff(reportAmounts) },
];
