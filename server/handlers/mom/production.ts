/*
 * Builds the lists of procedures and of the reports made on them, for the screens that ask by
 * state. Procedures get their state from stateOf on each request, while reports carry a stored
 * reportState. Both kinds pass two filters, one for the kind of screen and one for department,
 * line, product and period, before they are shaped and paged. The filter fits and the row builder
 * shown are also used by other handlers, so a change to them reaches those lists too.
 */
import type { LineProcedureRow, ReportState } from '@/api/records/mom/lineProcedures';
import {
  groupStaff,
  procedures,
  type ReportedBy,
  reports,
  type StoredProcedure,
  type StoredReport,
  stateOf,
  unreportedPieces,
} from '../../world/mom/production';
import { unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** Whether a row fits the department, line, product and period of a request. */
export const fits =
  ({ departmentId, prodLineId, productId, startDate, endDate }: Body) =>
  (row: LineProcedureRow): boolean => {
    // The date of operation goes first and the start of work is the fallback. A row with neither
    // gets an empty text, which fails any startDate but passes any endDate, because an empty text
    // sorts before all others.
    const date = row.operateDate ?? row.startWorkTime ?? '';
    return (
      (row.departmentId ?? '').startsWith(departmentId ?? '') &&
      (!prodLineId || row.prodLineId === String(prodLineId)) &&
      (!productId || row.productId === String(productId)) &&
      (!startDate || date >= startDate) &&
      (!endDate || date <= endDate)
    );
  };

/** Whether a procedure belongs to a screen: for assembly, for packages, or for neither. */
const isAsked =
  ({ characterCodeState, assemblyState }: Body) =>
  ({ reportedBy, loadingReportType }: StoredProcedure): boolean => {
    // Assembly is decided first, so characterCodeState has no effect on an assembly screen.
    if (assemblyState === 'YES') return loadingReportType === 'SCAN_CODE_ASSEMBLY';
    // YES asks for procedures reported by character and any other filled value, such as NO, for
    // those reported by package. Without a value, the ordinary procedures are meant.
    return reportedBy === (characterCodeState ? (characterCodeState === 'YES' ? 'character' : 'package') : 'procedure');
  };

/**
 * The outer function ignores the request. It exists so that the result has the shape of Which and
 * can stand in for isAsked.
 */
const isBy = (by: ReportedBy) => () => (procedure: StoredProcedure) => procedure.reportedBy === by;

/**
 * Drops the drawing, the process card and the kind of reporting, and fills sortNo with the pieces
 * that are not yet reported at the moment of the call.
 */
export function shown(procedure: StoredProcedure): LineProcedureRow {
  const { drawing: _drawing, processCard: _card, reportedBy: _by, ...row } = procedure;
  return { ...row, sortNo: unreportedPieces(procedure) };
}

function shownReport({ procedure, sortNoList, ...row }: StoredReport): LineProcedureRow {
  const { qualifiedQuantity, defectiveQuantity, scrapQuantity, batchNo, ...report } = row;
  // If a whole line has no defective goods, the client only gets the total quantity.
  const isTold = procedure.reportedBy !== 'line' || Number(defectiveQuantity) > 0;
  // Each number is joined with the batch: number 7 of batch B1 becomes "7&&B1", and without a
  // batch "7&&". When isTold is false, the spread adds nothing, so the three quantity keys are
  // absent instead of undefined.
  return {
    ...report,
    batchNo,
    sortNo: sortNoList?.map((number) => `${number}&&${batchNo ?? ''}`),
    ...(isTold && { qualifiedQuantity, defectiveQuantity, scrapQuantity }),
  };
}

/**
 * Takes the request first and the procedure second, so the request can be fixed once and the rest
 * used as a filter.
 */
type Which = (asked: Body) => (procedure: StoredProcedure) => boolean;

const proceduresAt = (state: ReturnType<typeof stateOf>, asked: Body, which: Which = isAsked): LineProcedureRow[] =>
  procedures.filter((procedure) => stateOf(procedure) === state && which(asked)(procedure) && fits(asked)(procedure)).map(shown);

/**
 * The kind of screen is judged by the procedure behind the report, but department, product and
 * period by the report itself, which may have its own date of operation.
 */
const reportsAt = (state: ReportState, asked: Body, which: Which = isAsked): LineProcedureRow[] =>
  reports.filter((each) => each.reportState === state && which(asked)(each.procedure) && fits(asked)(each)).map(shownReport);

/**
 * The two report states are passed on as they are, including the spelling AlREADY_CLOSED with a
 * small l, which must match the stored state exactly. Any other value lists procedures that wait
 * for a report.
 */
const lineRows = (asked: Body): LineProcedureRow[] =>
  asked['prodTipEnum'] === 'HAS_TIP' || asked['prodTipEnum'] === 'AlREADY_CLOSED'
    ? reportsAt(asked['prodTipEnum'], asked, isBy('line'))
    : proceduresAt('WAIT_TIP', asked, isBy('line'));

/** The choices of a search field. */
const offered = (asked: Body): LineProcedureRow[] => procedures.filter(fits(asked)).map(shown);

/** The lists of procedures and their reports, and the choices for their screens. */
export const momProductionLists = {
  momCommon: {
    // The company has no own name for the numbers of maintenance orders.
    getDocumentNameAttribute: ({ documentNameType }) => (documentNameType === 'ZZ' ? '制令单号' : ''),
    queryWaitLineProcedureDetail: (asked) =>
      page(asked.prodTipEnum === 'AlREADY_CLOSED' ? reportsAt('AlREADY_CLOSED', asked) : proceduresAt('WAIT_PROD', asked), asked),
    queryNewLineProcedureDetail: (asked) => page(proceduresAt('WAIT_TIP', asked), asked),
    getWaitReportWorkHourProcedureDetail: (asked) => page(proceduresAt('WAIT_PROD', asked, isBy('hours')), asked),
    getReportWorkHourProcedureDetail: (asked) => page(proceduresAt('WAIT_TIP', asked, isBy('hours')), asked),
    getWorkHourClosedTipRecord: (asked) => page(reportsAt('HAS_TIP', asked, isBy('hours')), asked),
    getReportWorkHourTipRecord: (asked) => page(reportsAt('AlREADY_CLOSED', asked, isBy('hours')), asked),
    selectProdTipRecord: (asked) => page(lineRows(asked), asked),
    // fits does not look at productionLineName, so the name is matched here, after the fallback to
    // prodLineName. The choices ignore the state of a procedure, and unique leaves one entry per
    // line.
    selectProductionProdLineName: ({ productionLineName = '', ...asked }) =>
      page(
        unique(
          offered(asked)
            .map((row) => ({ prodLineId: row.prodLineId, productionLineName: row.productionLineName ?? row.prodLineName ?? '' }))
            .filter((line) => line.productionLineName.includes(productionLineName)),
          'prodLineId',
        ),
        asked,
      ),
    // A row without a product name is dropped even when nothing is searched for, because the
    // optional call then gives undefined.
    scanSelectProductName: ({ productName = '', ...asked }) =>
      page(
        unique(
          offered(asked)
            .map((row) => ({ productId: row.productId, productName: row.productName }))
            .filter((product) => product.productName?.includes(productName)),
          'productId',
        ),
        asked,
      ),
    getGroupStaff: ({ lineSchedulingId }) =>
      groupStaff(lineSchedulingId).map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo })),
  },
  momProduction: {
    getProcedureTipRecord: (asked) => page(reportsAt('HAS_TIP', asked), asked),
    getAlreadyTipRecord: (asked) => page(reportsAt('AlREADY_CLOSED', asked), asked),
    // Gives the same list as the two requests beside it. What separates the screens is the
    // characterCodeState or assemblyState in the request, which isAsked evaluates.
    getreportCharacterPageReport: (asked) => page(reportsAt('AlREADY_CLOSED', asked), asked),
    getcharacterCharacterPageReport: (asked) => page(reportsAt('AlREADY_CLOSED', asked), asked),
    // If no procedure fits both ids, the answer is undefined and not a refusal.
    queryLineProcedureDetailByOrder: ({ lineNodeId, manufactureOrderId }) => {
      const found = procedures.find((each) => each.lineNodeId === lineNodeId && each.lineManufactureOrderId === manufactureOrderId);
      return found && shown(found);
    },
  },
} satisfies Handlers;
