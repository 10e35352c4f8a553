import { listOf } from '@/documents/screens';
import { procedures, workHours } from './procedureReports';

export const MomProcedureReport = listOf(procedures);
export const MomScanReportProcess = listOf(workHours);
