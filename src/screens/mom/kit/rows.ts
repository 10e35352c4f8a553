import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { unit } from '@/core/unit';

export const lineNameOf = ({ productionLineName, prodLineName }: LineProcedureRow): string => productionLineName || prodLineName || '';

/** The id of the row's order, or else of the order's part on the line. */
export const orderOf = ({ manufactureOrderId, lineManufactureOrderId }: LineProcedureRow): string =>
  manufactureOrderId || lineManufactureOrderId || '';

export const stationOf = ({ deviceName, prodLineNodeName }: LineProcedureRow): string => deviceName || prodLineNodeName || '';

/** "压制成型 GX-2" */
export const procedureOf = ({ procedureName, procedureNo }: Pick<LineProcedureRow, 'procedureName' | 'procedureNo'>): string =>
  [procedureName, procedureNo].filter(Boolean).join(' ');

export const shiftOf = (
  { startWorkTime, endWorkTime }: Pick<LineProcedureRow, 'startWorkTime' | 'endWorkTime'>,
  format = 'YYYY.MM.DD HH:mm',
): string => [startWorkTime, endWorkTime].flatMap((time) => unit.formatDate(time, format) || []).join(' ~ ');

export const isByHours = ({ dischargeCategory }: LineProcedureRow): boolean => dischargeCategory === 'SCHEDULE_BY_HOURS';

/** Whether pieces are loaded, and leave in packages, one by one. */
export const isOneByOne = ({ loadingReportType }: LineProcedureRow): boolean =>
  loadingReportType === 'SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE';
