import { listOf } from '@/documents/screens';
import { workHourApprovals } from './approvals/workHourApprovals';
import { assembly } from './assembly/assembly';
import { characterCodes, packageCodes } from './packages/packages';
import { procedures, workHours } from './procedures/procedureReports';
import { wholeLine } from './wholeLine/wholeLine';

export const MomProcedureReport = listOf(procedures);
export const MomScanReportProcess = listOf(workHours);
export const MomWholeLineReport = listOf(wholeLine);
export const MomScanReportPackage = listOf(packageCodes);
export const MomScanReportCharacter = listOf(characterCodes);
export const MomScanReportAssembly = listOf(assembly);
export const MomWorkHourApproval = listOf(workHourApprovals);
export { MomScanReportAssemblyWork, MomScanReportAssemblyWorkDetail, MomScanReportSpecialProduct } from './approvals/placeholders';
export { MomWorkRecord } from './workRecords/MomWorkRecord';
export {
  MomOverviewProductionMonitor,
  MomOverviewProductLineOee,
  MomOverviewQualityMonitor,
  MomOverviewScheduledTask,
} from './monitors/monitors';
export { default as MomOverview } from './overview/MomOverview';
export { MomOverviewOrderDay, MomOverviewOrderFifteen, MomOverviewOrderMonth, MomOverviewOrderSeven } from './overview/orders';
