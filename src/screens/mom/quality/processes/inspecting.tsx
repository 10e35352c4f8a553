import React from 'react';
import { type Call, call, type Change } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { CheckItem as CheckedItem } from '@/api/records/mom/procedureReports';
import type { CheckItem } from '@/api/records/mom/inspections';
import type { InspectionWork } from '@/api/records/mom/processInspections';
import { telling } from '@/components/form/LinesForm';
import type { Question } from '@/documents/ask';
import { type Operation, operation, type Page } from '@/documents/operation';
import { onceChecked } from '../../kit/CheckDialog';
import { type InspectionRules, InspectionSheet } from '../../kit/inspection/InspectionSheet';
import { type Inspected, TestModal } from '../../kit/inspection/TestModal';
import { checkedProcedure } from '../../kit/preCheck';

/** The last sheet of each list: the inspector's judgment stays chosen from one row to the next. */
const lastSheets = new WeakMap<Page, InspectionSheet>();

/** Asks for an inspection that the inspector judges. */
export const judgedSheet =
  <Row, Body>(rules: InspectionRules, itemsOf: (row: Row) => Call<CheckItem[] | undefined>, bodyOf: (row: Row, found: Inspected) => Body) =>
  async (row: Row, page: Page): Promise<Question<Body>> => {
    const items = await page.read(itemsOf(row));
    const sheet = new InspectionSheet(rules, items ?? [], { result: lastSheets.get(page)?.judged });
    lastSheets.set(page, sheet);
    return ({ onSubmit, close }) => (
      <TestModal sheet={sheet} close={close} onSubmit={(found) => telling(() => onSubmit(bodyOf(row, found)))} />
    );
  };

/** The items to check before the output of a procedure is inspected. */
async function itemsBefore(row: InspectionWork, page: Page): Promise<CheckedItem[]> {
  const { nowProcedureAttributeId: procedureAttributeId, beforeProdLineNodeId: lineNodeId } = row;
  // The screen of a single procedure was opened with the procedure's id.
  const { id = row.id } = page.routeParams as { id?: string };
  const asked = { ...checkedProcedure({ ...row, procedureAttributeId, lineNodeId: lineNodeId ?? '' }), id, pageSize: 20 };
  return (await page.read(call(momCommon.beforeProcessInspectList, asked)))?.beforeProcessInfos ?? [];
}

/** The dialog of an inspection, and the method that takes the result. */
export interface Inspecting<Row, Body> {
  ask: (row: Row, page: Page) => Promise<Question<Body>>;
  submit: Change<Body>;
  /** Whether the procedure may need a check before the inspection. */
  isChecked?: boolean;
}

export const inspecting = <Row extends InspectionWork, Body extends object>({
  ask,
  submit,
  isChecked,
}: Inspecting<Row, Body>): Operation<Row> =>
  operation({
    point: '修改',
    needed: 'never',
    title: '检验',
    icon: 'mom-prod',
    wait: '正在检验中...',
    ask: async (row: Row, page) => {
      const [items, question] = await Promise.all([isChecked ? itemsBefore(row, page) : [], ask(row, page)]);
      return items.length ? onceChecked({ row, page }, items, question, { title: '检验前检查', savesEach: true }) : question;
    },
    send: (_row, found: Body) => call(submit, found),
  });
