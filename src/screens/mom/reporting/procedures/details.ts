import type { WrittenDate } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { ReportedHours, ReportedItem } from '@/api/records/mom/procedureReports';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { timeUnitName } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';
import { hoursVerdict } from '../../kit/procedureFacts';
import { isByHours } from '../../kit/rows';
import { named } from './ProcedureReport';
import { ReportedDialog } from './steps/ReportedDialog';

/** A block of facts about something that was reported. */
export interface Reported {
  title: string;
  facts: Fact[];
}

const timeOf = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD HH:mm');

const loaded = (item: ReportedItem): Fact[] => [
  ['原料条码', item.barcodeNum],
  ['上料量', withUnitName(item.quantity, item.baseUnitName)],
  ['批号', item.batchNo],
  ['序列号', item.sortNo],
];

const assembled = (item: ReportedItem): Fact[] => [
  ['组件条码', item.barcodeNum],
  ['作业量', `${item.quantity ?? 0}/${item.productPlanQuantity ?? 0}`],
  ['序列号', item.sortNo],
];

const boxed = (item: ReportedItem): Fact[] => [
  ['箱码', item.barcodeNum],
  ['数量', withUnitName(item.quantity, item.baseUnitName)],
  ['批号', item.batchNo],
];

/** The facts about materials, by the way in which they get into the procedure. All other materials come in boxes. */
const factsBy: Record<string, typeof loaded | undefined> = {
  SCAN_CODE_LOADING_GENERAL: loaded,
  SCAN_CODE_LOADING_PAGE: loaded,
  SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE: loaded,
  SCAN_CODE_ASSEMBLY: assembled,
  SCAN_MAIN_CODE: assembled,
};

export const itemsReported = ({ loadingReportType }: LineProcedureRow, items: ReportedItem[]): Reported[] =>
  items.map((item) => ({
    title: item.materialProductName || '-',
    facts: [...(factsBy[loadingReportType ?? ''] ?? boxed)(item), ['操作人', item.staffName], ['操作时间', timeOf(item.operateDate)]],
  }));

export function hoursReported({ workingHours, planReportWorkTime, reportWorkTime, timeUnit, reportList }: ReportedHours): Reported[] {
  const hours = (value?: number | string): string | undefined => withUnitName(value, timeUnitName(timeUnit));
  const sum: Fact[] = [
    ['额定工时', hours(workingHours)],
    ['计划工时', hours(planReportWorkTime)],
    ['已报工时', hours(reportWorkTime)],
  ];
  const each = (reportList ?? []).map((report) => ({
    title: report.staffName || '-',
    facts: [['报工工时', hours(report.reportWorkTime)], ['报工时间', timeOf(report.operateDate)], ...hoursVerdict(report)] as Fact[],
  }));
  return [{ title: '工时', facts: sum }, ...each];
}

async function readReported(row: LineProcedureRow, page: Page): Promise<Reported[]> {
  if (isByHours(row)) {
    const { procedureAttributeId, lineManufactureOrderId, manufactureOrderId } = row;
    const asked = { procedureAttributeId, manufactureOrderId: lineManufactureOrderId || manufactureOrderId };
    return hoursReported((await page.read(call(momProduction.selectWorkHourAlreadyReportItem, asked))) ?? {});
  }
  const { id, productId, orderType, loadingReportType, prodScanCodeLoadingId } = row;
  const asked = { ...named(row), id, productId, orderType, loadingReportType, prodScanCodeLoadingId };
  return itemsReported(row, (await page.read(call(momProduction.selectAlreadyReportItem, asked))) ?? []);
}

/** Shows the materials of a procedure, or its hours. */
export const viewing = operation({
  title: '查看详情',
  point: '查询',
  needed: 'never',
  type: 'white',
  changesNothing: true,
  isFor: (row: LineProcedureRow) => isByHours(row) || (row.loadingReportType ?? 'NULL') !== 'NULL',
  ask: async (row: LineProcedureRow, page: Page) => dialog(ReportedDialog, { reported: await readReported(row, page) }),
});
