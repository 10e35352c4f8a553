import { call, prepared } from '@/api/endpoint';
import type { PlanItem } from '@/api/records/people/plans';
import { vodidiControl } from '@/api/vodidiControl';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isNumber } from '@/vocabulary/quantities';

export interface ProgressForm {
  percent?: Choice;
  report?: Choice;
}

const report: FormField<ProgressForm> = {
  type: 'input',
  title: '汇报',
  name: 'report',
  required: true,
  attr: { placeholder: '请填写汇报结果', numberOfLines: 6, maxLen: 100 },
};

/** The rows for a report on a task, and for the progress of a part of a plan. */
export const resultRows = [report];
export const progressRows: FormField<ProgressForm>[] = [
  { type: 'input', title: '进度', name: 'percent', required: true, number: 'byScreen', attr: { placeholder: '请填写', suffix: '%' } },
  report,
];

/** Throws what is wrong with a progress. The server sends the lowest and the highest possible value, or 0 for none. */
export function checkProgress(percent: string, { least, most }: { least?: number; most?: number }): void {
  const [from, to] = [least, most].map((bound) => bound ?? 0) as [number, number];
  if (from >= 0 && to > 0 && (Number(percent) < from || Number(percent) > to)) throw `进度为${from}%-${to}%`;
  if (!isNumber(percent, { decimals: 2, most: 100 })) throw '进度为大于0小于100的浮点型(保留两位小数)';
}

/** The planned task of a list's row, which has it in a record of its own. */
export const plannedIn = (plan: PlanItem): PlanItem => ({ ...plan, ...plan.concreteTasksItem });

export const idsOf = (plan: PlanItem) => ({
  workExecutionId: plan.workExecutionId,
  concreteTasksItemId: plannedIn(plan).concreteTasksItemId,
});

/** Reports on a part of a plan, after the server has sent the possible values for its progress. */
export function reportProgress(plan: PlanItem, { percent, report: text }: ProgressForm) {
  const { workExecutionId, concreteTasksItemId } = idsOf(plan);
  const speed = textOf(percent);
  return prepared(async () => {
    const scope = await vodidiControl.getSpeedScope({ concreteTasksItemId });
    if (!scope) throw '没有取到进度范围，请重试';
    checkProgress(speed, scope);
    const concreteTasksItemReportList = [{ concreteTasksItemId, debriefing: textOf(text), speed }];
    return call(vodidiControl.workPlanSubmit, { workExecutionId, concreteTasksItemReportList });
  });
}
