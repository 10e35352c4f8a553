import type { Call } from '@/api/endpoint';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { Question } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { onceChecked } from '../../kit/CheckDialog';
import { ProcedureReport } from './ProcedureReport';
import { reportKinds } from './reportKinds';

/** Makes the request from what was entered. Throws what is wrong with the entries. */
export type Request = () => Call;

/** The dialogs for the report of a procedure, after the check that it may need first. */
async function askForReport(row: LineProcedureRow, page: Page, onChecked?: () => void): Promise<Question<Request>> {
  const report = new ProcedureReport(row, page);
  const kind = reportKinds.find(({ fits }) => fits(row))!;
  const [items, question] = await Promise.all([report.checkItems(), kind.ask(report)]);
  return items.length ? onceChecked(report, items, question, { onChecked }) : question;
}

/** The operation that reports a procedure. `onChecked` hears that everything in the check before it was normal. */
export const reportingAfter = (onChecked?: () => void) =>
  operation({
    title: '报产',
    point: '查询',
    needed: 'never',
    wait: '正在加载中...',
    ask: (row: LineProcedureRow, page: Page) => askForReport(row, page, onChecked),
    send: (_row, request: Request) => request(),
  });

export const reporting = reportingAfter();
