import { dateText } from '@/core/unit/dates';
import type { VisitReport, VisitResult } from '@/api/records/crm/visits';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';

export const visitResults: { label: string; value: VisitResult }[] = [
  { label: '全部达成', value: 'ALL_CONCLUDE' },
  { label: '部分达成', value: 'PART_CONCLUDE' },
  { label: '未达成', value: 'NO_CONCLUDE' },
];

export const resultText = (result?: VisitResult | null): string => labelOf(visitResults, result);

export const resultField = { type: 'picker', title: '达成结果', name: 'result', attr: { items: visitResults } } satisfies FormField;

/** The rows that every record has. */
export const reportRows: FormField<Pick<ReportForm, 'result' | 'interviewee' | 'info'>>[] = [
  { ...resultField, name: 'result' },
  { type: 'input', title: '受访人', name: 'interviewee', required: true, attr: { maxLen: 50 } },
  { type: 'input', title: '详细内容', name: 'info', required: true, attr: { numberOfLines: 6, maxLen: 200 } },
];

/** The values of the form for a simple record. The times include the day. */
export interface ReportForm {
  result?: Choice;
  interviewee?: Choice;
  info?: Choice;
  dataStr?: Choice;
  timeStart?: Choice;
  timeEnd?: Choice;
}

/** The rows of a simple record. A written result can be changed, but not removed, as the server keeps a result that isn't sent. */
export const reportFields = (hasResult: boolean, { timeStart }: ReportForm): FormField<ReportForm>[] => [
  ...reportRows.map((row) => (row.name === 'result' && hasResult ? { ...row, attr: { ...row.attr, canClear: false } } : row)),
  { type: 'date', title: '拜访日期', name: 'dataStr' },
  { type: 'datetime', title: '开始时间', name: 'timeStart' },
  { type: 'datetime', title: '结束时间', name: 'timeEnd', attr: { minDate: timeStart?.value } },
];

const moment = /^(\d{4})[-.](\d{1,2})[-.](\d{1,2}) (\d{1,2}):(\d{1,2})$/;

/** A day and a time, as a form holds them. Undefined if there is no such time. */
function readMoment(text: string): string | undefined {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = (moment.exec(text) ?? []).slice(1).map(Number);
  const found = new Date(year, month - 1, day, hour, minute);
  const isReal = year >= 1000 && found.getMonth() === month - 1 && found.getDate() === day && hour < 24 && minute < 60;
  return isReal ? unit.formatDate(found, 'YYYY-MM-DD HH:mm') : undefined;
}

/** The start and the end of a visit from its record. Some records have the day in each time, others only once. */
export function timesOf({ dataStr, timeStr }: VisitReport): { timeStart?: string; timeEnd?: string } {
  const text = timeStr ?? '';
  const [timeStart, timeEnd] = text
    .split(text.includes('~') ? '~' : '-')
    .map((piece) => piece.trim())
    .map((piece) => readMoment(piece.includes(' ') ? piece : `${dateText(dataStr)} ${piece}`));
  return { timeStart, timeEnd };
}

/** "09:00 ~ 10:30". Empty if either time is missing. Throws if the end does not come after the start. */
export function timeText(start = '', end = '', canBeAtOnce = false): string {
  if (!start || !end) return '';
  if (end < start || (end === start && !canBeAtOnce)) throw '结束时间必须大于开始时间';
  return `${start} ~ ${end}`;
}

export function reportOf({ result, interviewee, info, dataStr, timeStart, timeEnd }: ReportForm): VisitReport {
  const day = textOf(dataStr);
  // The user may have signed in and out within the same minute.
  const times = timeText(textOf(timeStart), textOf(timeEnd), true);
  // Some readers of a record can't read times with a day. So the day is only included if it differs from that of the visit.
  const isWithinDay = [timeStart, timeEnd].every((time) => textOf(time).startsWith(`${day} `));
  return {
    interviewee: textOf(interviewee),
    info: textOf(info),
    dataStr: day,
    timeStr: day && isWithinDay ? times.replaceAll(`${day} `, '') : times,
    ...(result?.value && { result: result.value }),
  };
}
