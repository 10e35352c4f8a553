import type { WrittenDate } from '@/core/unit/dates';
import { isYes } from '@/core/flags';
import React from 'react';
import { type Call, call } from '@/api/endpoint';
import type { AssignedState, AssignedTask, PlanItem, PlanType } from '@/api/records/people/plans';
import { vodidiControl } from '@/api/vodidiControl';
import { KtTextItem } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import { textOf } from '@/components/form/entries';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { staffLabel } from '@/vocabulary/staff';
import { dueBy } from '../kit/dueBy';
import { idsOf, plannedIn, type ProgressForm, progressRows, reportProgress, resultRows } from './reporting';

const starting = { point: switchPoints, title: '开始', ask: '您确认要开始吗?', done: '已开始' } as const;
const reporting = { point: '修改', title: '汇报', stays: true } as const;

const between = (from?: WrittenDate, to?: WrittenDate): string =>
  [from, to]
    .map((date) => unit.formatDate(date, 'YYYY.MM.DD'))
    .filter(Boolean)
    .join(' ~ ');

/** On which day the last report was made, if there is one. */
function lastReport(days: (WrittenDate | undefined)[] = []): Fact[] {
  const last = days
    .map((date) => unit.formatDate(date, 'YYYY.MM.DD'))
    .sort()
    .at(-1);
  return last ? [['最近汇报', last]] : [];
}

/** The reports so far. */
const Reported = ({ title, list }: { title: string; list: { label: string; value?: string }[] }): React.ReactNode =>
  list.length > 0 && (
    <KtTextList title={title}>
      {list.map(({ label, value }, index) => (
        <KtTextItem key={index} labelWidth={84} label={label || '-'} value={value} />
      ))}
    </KtTextList>
  );

// Tasks that a leader has given to the user

const inState = (assignedStatus: AssignedState) => ({ assignedStatus, assignedType: 'IMPLEMENTATION' }) as const;
const waiting = inState('TO_BE_IMPLEMENTED');
const underWay = inState('UNDER_IMPLEMENTATION');

/** Reads a task in both states: the server only finds it in its present one, which may not be that of the route. */
const findAssigned = ({ id, sourceFromId, tabValue }: AssignedTask & RouteParams): Call<AssignedTask | undefined> => ({
  method: async (asked: Pick<AssignedTask, 'id'>) => {
    const [first, second] = tabValue === waiting.assignedStatus ? [waiting, underWay] : [underWay, waiting];
    return (await vodidiControl.getAssignedItem({ ...asked, ...first! })) ?? vodidiControl.getAssignedItem({ ...asked, ...second! });
  },
  body: { id: id ?? sourceFromId },
});

const start = operation({
  ...starting,
  isFor: ({ assignedStatus }: AssignedTask) => assignedStatus === 'TO_BE_IMPLEMENTED',
  allows: ({ canUpdate }) => isYes(canUpdate),
  send: ({ id }) => call(vodidiControl.updateAssignedStatus, { updateType: 'start', ids: [id] }),
});

const report = operation({
  ...reporting,
  isFor: ({ assignedStatus }: AssignedTask) => assignedStatus === 'UNDER_IMPLEMENTATION',
  allows: ({ canUpdate }) => isYes(canUpdate),
  ask: () => form<ProgressForm>('汇报', resultRows),
  send: ({ id }, { report: text }) => call(vodidiControl.updateAssignedStatus, { updateType: 'report', ids: [id], result: textOf(text) }),
});

const assignedFacts = ({ assignedNo, assignedContent, startDate, endDate }: AssignedTask): Fact[] => [
  ['交办单号', assignedNo],
  ['任务内容', assignedContent],
  { label: '起止时间', ...dueBy(between(startDate, endDate), endDate) },
];

const assigned = (title: string, state: typeof waiting) =>
  tab({
    title,
    value: state.assignedStatus,
    list: call(vodidiControl.getAssignedPage, state),
    detail: findAssigned,
    search: () => [select('领导名称', 'leader', 'leaderName', choices(vodidiControl.getLeaderNamePut, staffLabel, 'staffId')), periodField],
    searchNames: { leader: 'leaderId' },
    owner: ({ leaderName }) => ({ person: { staffName: leaderName || '-' } }),
    facts: (task) => [...assignedFacts(task), ...lastReport(task.itemList?.map(({ businessTime }) => businessTime))],
    onDetail: {
      headFacts: assignedFacts,
      facts: () => [],
      Extra: ({ doc: { assignedStatus, itemList } }) => (
        <Reported
          title="汇报结果"
          list={
            assignedStatus === 'TO_BE_IMPLEMENTED'
              ? []
              : (itemList ?? []).map(({ businessTime, result }) => ({ label: unit.formatDate(businessTime), value: result }))
          }
        />
      ),
    },
    operations: [start, report],
  });

// The user's tasks in the plans of a month or a project

const planStates = { WAIT_START: '待开始', UNDER_WAY: '进行中', CLOSED: '已结束' };

const startPlanned = operation({
  ...starting,
  isFor: ({ status }: PlanItem) => status === 'WAIT_START',
  allows: ({ clickStart }) => isYes(clickStart),
  send: (plan) => call(vodidiControl.workPlanStart, idsOf(plan)),
});

const reportPlanned = operation({
  ...reporting,
  isFor: ({ status }: PlanItem) => status === 'UNDER_WAY',
  allows: ({ clickStart }) => isYes(clickStart),
  ask: () => form<ProgressForm>('汇报', progressRows),
  send: reportProgress,
});

function planFacts(plan: PlanItem): Fact[] {
  const { planNo, planName, status, taskContent, startDate, endDate } = plannedIn(plan);
  return [
    ['计划单号', planNo],
    ['计划名称', planName],
    ['工作内容', taskContent],
    { label: '起止时间', ...dueBy(between(startDate, endDate), status !== 'CLOSED' && endDate) },
    ['状态', status && planStates[status]],
  ];
}

const planned = (title: string, value: string, type: PlanType) =>
  tab({
    title,
    value,
    list: call(vodidiControl.workPlanPageList, { type }),
    detail: ({ sourceFromId, ...plan }) =>
      call(vodidiControl.workPlanPageItem, { type, concreteTasksItemId: idsOf(plan).concreteTasksItemId ?? sourceFromId }),
    search: () => [
      select('负责人', 'staffName', 'staffName', choices(vodidiControl.staffPull, staffLabel, 'staffId', { state: 'Wait_Audit' })),
      periodField,
    ],
    searchNames: { staffName: 'staffId' },
    owner: ({ staffName, departmentName }) => ({ person: { staffName: staffName || '-', departmentName } }),
    facts: (plan) => [
      ...planFacts(plan),
      ...lastReport(plannedIn(plan).concreteTasksItemReportList?.map(({ debriefingDate }) => debriefingDate)),
    ],
    onDetail: {
      headFacts: planFacts,
      facts: () => [],
      Extra: ({ doc: { status, concreteTasksItemReportList } }) => (
        <Reported
          title="工作汇报"
          list={
            status === 'WAIT_START'
              ? []
              : (concreteTasksItemReportList ?? []).map(({ debriefingDate, speed, debriefing }) => ({
                  label: unit.formatDate(debriefingDate, 'YYYY.MM.DD'),
                  value: `${speed ?? '-'}%\n${debriefing ?? ''}`,
                }))
          }
        />
      ),
    },
    operations: [startPlanned, reportPlanned],
  });

const monthly = planned('月度计划', 'monthlyPlan', 'MONTHLY_PLAN');
const project = planned('项目计划', 'projectPlan', 'PROJECT_PLAN');
const tasks = [assigned('交办待办', waiting), assigned('交办在办', underWay)];

/** Tasks that others have planned for the user, who starts them and reports on them. */
export const plans: Kind = {
  title: '工作计划',
  detailRoute: 'VodidiDailyPlanDetail',
  tabs: [...tasks, monthly, project],
  stateName: 'assignedStatus',
};

/** The details of such tasks when they are opened from the list of work tasks. Parts of plans can only be read there. */
export const leaderTask: Kind = { title: '领导交办', detailTitle: '领导交办', tabs: tasks };
export const monthlyTask: Kind = { title: '月度计划', detailTitle: '月度计划', tabs: [{ ...monthly, operations: [] }] };
export const projectTask: Kind = { title: '项目计划', detailTitle: '项目计划', tabs: [{ ...project, operations: [] }] };
