import { type Call, call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { PageAnswer } from '@/components/list/readPage';
import { type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { prepareCaption } from '../../kit/caption';
import { procedureDrawing, reportDrawing } from '../../kit/procedureFacts';
import { reportSearch, timeNames, timeSearch } from '../../kit/search';

type Rows = Call<PageAnswer<LineProcedureRow>>;

/** The states of procedures and their reports, with their names in the lists. */
export const reportStates = { WAIT_PROD: '待生产', WAIT_TIP: '待报产', HAS_TIP: '已报产', AlREADY_CLOSED: '已结案' } as const;

export type ReportTab = keyof typeof reportStates;

/** The settings that all lists of procedures and their reports share. */
export const reportList = { prepare: prepareCaption, paging: { pageSize: 10 } } satisfies Partial<Kind<LineProcedureRow>>;

/** The settings that the tabs of these lists share. They need no details, as the rows show everything. */
export const reportRows = (state: string) =>
  ({
    detail: noDetail,
    search: (page) => [...reportSearch(page, state), timeSearch],
    searchNames: timeNames,
    total: (count) => `共有${count}条信息`,
  }) satisfies Partial<Tab<LineProcedureRow>>;

export const reportTab = (state: ReportTab, list: Rows, more: Partial<Tab<LineProcedureRow>> = {}): Tab<any> =>
  tab<LineProcedureRow>({
    ...reportRows(state),
    title: reportStates[state],
    value: state,
    list,
    ...(state === 'HAS_TIP' || state === 'AlREADY_CLOSED' ? reportDrawing : procedureDrawing),
    ...more,
  });

/** The procedures that a list shows. */
type Which = { characterCodeState: 'YES' | 'NO' } | { assemblyState: 'YES'; prodTipEnum: string };

export const waitingOnLine = (which: Which): Rows => call(momCommon.queryWaitLineProcedureDetail, which);
export const waitingForReport = (which: Which): Rows => call(momCommon.queryNewLineProcedureDetail, which);
export const reported = (which: Which): Rows => call(momProduction.getProcedureTipRecord, which);
