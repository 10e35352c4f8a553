import { call, type Endpoint, type PageOf, type Params } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { unit } from '@/core/unit';
import type { Fact, Kind, Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { hoursVerdict, piecesOf, placeOf } from '../../kit/procedureFacts';
import { reportSearch } from '../../kit/search';
import { reportList, reportTab, type ReportTab } from '../lists/reportTabs';
import { viewing } from './details';
import { figuresOf, reportedFigures } from './figures';
import { assembling, feeding, reportingBox, UnsentLoadings } from './loading/loadings';
import { printing } from './printing';
import { reporting } from './report';
import { RowExtras } from './RowExtras';

type Methods = Record<ReportTab, Endpoint<any, PageOf<LineProcedureRow> | undefined>>;

const byQuantity: Methods = {
  WAIT_TIP: momCommon.queryNewLineProcedureDetail,
  WAIT_PROD: momCommon.queryWaitLineProcedureDetail,
  HAS_TIP: momProduction.getProcedureTipRecord,
  AlREADY_CLOSED: momProduction.getAlreadyTipRecord,
};

const byHours: Methods = {
  WAIT_TIP: momCommon.getReportWorkHourProcedureDetail,
  WAIT_PROD: momCommon.getWaitReportWorkHourProcedureDetail,
  HAS_TIP: momCommon.getWorkHourClosedTipRecord,
  AlREADY_CLOSED: momCommon.getReportWorkHourTipRecord,
};

/** The period of the last year, up to now. */
function lastYear(): Params {
  const now = Date.now();
  const pattern = 'YYYY-MM-DD HH:mm:ss';
  return { startDate: unit.formatDate(now - 365 * 86_400_000, pattern), endDate: unit.formatDate(now, pattern) };
}

const rowOf = (figures: typeof figuresOf, isOpen = false): Partial<Tab<LineProcedureRow>> => ({
  // The quantity already stands among the figures.
  sum: undefined,
  CardExtra: ({ doc, page }) => <RowExtras row={doc} page={page} isOpen={isOpen} figures={figures(doc)} />,
});

const report: Partial<Tab<LineProcedureRow>> = {
  ...rowOf(reportedFigures),
  facts: (row) => [
    ...placeOf(row),
    ...(row.batchNo ? [['批号', row.batchNo] as Fact] : []),
    ...piecesOf(row),
    ['报产人', row.staffName],
    ['报产时间', unit.formatDate(row.operateDate, 'YYYY.MM.DD HH:mm')],
    ...hoursVerdict(row),
  ],
  operations: [viewing, printing],
};

/** The facts and buttons on the rows of each state. */
const rows: Record<ReportTab, Partial<Tab<LineProcedureRow>>> = {
  WAIT_TIP: { ...rowOf(figuresOf, true), facts: placeOf, operations: [reporting, feeding, reportingBox, assembling, viewing, printing] },
  WAIT_PROD: { ...rowOf(figuresOf), facts: placeOf },
  HAS_TIP: report,
  AlREADY_CLOSED: report,
};

/** Procedures and their reports. Each step of a report is a dialog above this list. */
const procedureReports = (title: string, methods: Methods): Kind<LineProcedureRow> => ({
  ...reportList,
  title,
  paging: { ...reportList.paging, pageSize: 5 },
  keepsSearch: true,
  Companion: UnsentLoadings,
  tabs: (Object.keys(methods) as ReportTab[]).map((state) =>
    reportTab(state, call(methods[state], {}), {
      ...(state === 'AlREADY_CLOSED' && { list: () => call(methods[state], lastYear()) }),
      search: (page: Page) => reportSearch(page, state),
      ...rows[state],
    }),
  ),
});

export const procedures = procedureReports('工序报产', byQuantity);
export const workHours = procedureReports('工时报工', byHours);
