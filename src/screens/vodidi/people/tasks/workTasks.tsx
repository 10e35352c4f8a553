import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { call } from '@/api/endpoint';
import { ownStaff } from '@/api/ownStaff';
import type { ArrangedTask, SystemTask, TaskCountQuery, TaskView } from '@/api/records/people/tasks';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { appStore } from '@/core/store/appStore';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type HeadProps, type Kind, noDetail, tab } from '@/documents/kind';
import { taskTarget } from '@/documents/opening/taskTarget';
import { type Operation, operation, type Page } from '@/documents/operation';
import { tell } from '@/documents/sendOnce';
import { adding } from '@/documents/usual';
import { dueBy } from '../kit/dueBy';
import { acceptanceOf, newReport, newTask, type StepForm, stepNames, type TaskForm } from './taskRules';
import { TaskClassField } from './TaskClassField';
import { type TaskFigures, TaskHead, taskStates } from './TaskHead';
import { TaskReports } from './TaskReports';

/** The page is in no menu, so it has no permissions. The server decides on them. */
const onTasks = { point: '新增', needed: 'never' } as const;

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');
const span = (from?: WrittenDate, to?: WrittenDate): string => [day(from), day(to)].filter(Boolean).join('~');

const figure =
  (taskViewType: TaskView, taskSiftType: TaskCountQuery['taskSiftType']) =>
  async ({ read }: Page, conditions: object): Promise<TaskFigures> => {
    const query = { taskViewType, taskSiftType };
    const [counts, unfinished] = await Promise.allSettled([
      read(call(vodidiPersonal.countTaskByStatus, query)),
      read(call(vodidiPersonal.countNotCompletedNumber, { ...query, dateInterval: 'THIS_WEEK', unifyStatus: 'ALL', ...conditions })),
    ]);
    // Both figures are independent: one can be shown if the other cannot be read.
    if (counts.status === 'rejected' && unfinished.status === 'rejected') throw counts.reason;
    return {
      ...(counts.status === 'fulfilled' && counts.value),
      ...(unfinished.status === 'fulfilled' && { unfinished: unfinished.value ?? 0 }),
    };
  };

// Tasks that follow from business records

/** The types of tasks that have a planned time. */
const planned = [
  'PRODUCT_INSPECTION',
  'COMMODITY_INSPECTION',
  'PURCHASE_RECEIPT',
  'WAREHOUSING_OF_PRODUCTS',
  'PROJECT_PLAN',
  'ASSIGNED_BY_LEADERS',
];
/** The types of tasks that have a remark behind their number. */
const remarked = ['PROJECT_PLAN', 'ASSIGNED_BY_LEADERS', 'MONTHLY_PLAN', 'SALE_PROJECT_MANAGEMENT'];

/** Each kind of record has its own states. What waits or is under way isn't over. */
const isUnfinished = (state = ''): boolean => /^待|中$/.test(state);

function systemFacts({ sourceType, statusShow, itemList, taskStartDate, taskEndDate, businessTime }: SystemTask): Fact[] {
  const [business, about, remark] = itemList ?? [];
  const note = remarked.includes(sourceType ?? '') && remark?.content ? `（${remark.content}）` : '';
  const days = planned.includes(sourceType ?? '') ? span(taskStartDate, taskEndDate) : '';
  return [
    { label: business?.label ?? '业务单号', value: `${business?.content ?? ''}${note}` },
    { label: about?.label ?? '内容', value: about?.content },
    { label: '任务日期', ...dueBy(days, isUnfinished(statusShow) && taskEndDate) },
    { label: '业务时间', value: day(businessTime) },
  ].filter(({ value }) => value);
}

const systemTasks = (taskViewType: TaskView) =>
  tab<SystemTask, TaskFigures>({
    title: '系统任务',
    value: 'SYSTEM',
    holds: [],
    list: call(vodidiPersonal.listSystemTask, { taskViewType, unifyStatus: 'ALL' }),
    figure: figure(taskViewType, 'SYSTEM_TASK'),
    Head: TaskHead,
    detail: noDetail,
    opens: (task) => taskTarget(task, taskViewType),
    caption: ({ taskName, statusShow }) => ({ left: taskName, right: statusShow }),
    facts: systemFacts,
  });

// Tasks that people arrange

const taskFields = (page: Page): FormField<TaskForm>[] => [
  { type: 'input', title: '任务名称', name: 'taskName', isMarked: true },
  { type: 'input', title: '任务内容', name: 'taskContent', isMarked: true, attr: { numberOfLines: 4 } },
  { type: 'daterange', title: '起止时间', name: 'taskDate', isMarked: true, showTime: true },
  {
    type: 'control',
    title: '任务分类',
    name: 'classify',
    isMarked: true,
    attr: { Control: (control) => <TaskClassField {...control} page={page} /> },
  },
  { ...staffField('负责人', 'head'), required: false, isMarked: true },
];

const arrange = adding({
  ...onTasks,
  title: '新增',
  ask: (page) => form<TaskForm>('新增任务', taskFields(page)),
  send: (entered) => call(vodidiPersonal.saveArrangeTask, newTask(entered)),
});

const stepForm = (title: string, names: { number: string; text: string }, suffix: string) =>
  form<StepForm>(title, [
    { type: 'input', title: names.number, name: 'contentInput', isMarked: true, number: 'byScreen', attr: { suffix } },
    { type: 'input', title: names.text, name: 'contentTextarea', isMarked: true, attr: { numberOfLines: 4 } },
  ]);

const isReported = ({ operateType }: ArrangedTask): boolean => operateType === 'REPORT';
/** Whether a task can still be worked on. After its acceptance, it has a text about that. */
const isOpen = ({ unifyStatus, acceptanceInstructions }: ArrangedTask): boolean => unifyStatus !== 'CLOSED' && !acceptanceInstructions;

/** The operations of a task: its head reports on it, and others accept it. Some servers only send the head's name. */
function stepsOf(isOwn: boolean): Operation<ArrangedTask>[] {
  const user = () => appStore.getState().account.staffInfo;
  const isHead = ({ headId, headName }: ArrangedTask): boolean =>
    isOwn || (headId ? isSame(headId, user().staffId) : Boolean(headName) && headName === user().staffName);
  return [
    operation({
      ...onTasks,
      title: '汇报',
      stays: true,
      isFor: (task: ArrangedTask, { isDetail }) => isDetail && isOpen(task) && isReported(task),
      allows: isHead,
      ask: () => stepForm('汇报进度', stepNames.report, '%'),
      send: (task, entered: StepForm) => {
        const { arrangeTaskId } = task;
        return call(vodidiPersonal.saveTaskReportRecordList, { arrangeTaskId, taskReportRecordList: [newReport(task, entered)] });
      },
    }),
    operation({
      ...onTasks,
      title: '验收',
      stays: true,
      isFor: (task: ArrangedTask, { isDetail }) => isDetail && isOpen(task) && !isReported(task),
      allows: (task) => !isHead(task) || task.taskCreateName === user().staffName,
      ask: () => stepForm('验收任务', stepNames.acceptance, '分'),
      send: ({ arrangeTaskId }, entered: StepForm) =>
        call(vodidiPersonal.updateArrangeTaskCheck, { arrangeTaskId, ...acceptanceOf(entered) }),
    }),
  ];
}

/** Reads the user first, since the buttons depend on whose task it is. */
async function knowingUser(tasks: ArrangedTask[]): Promise<ArrangedTask[]> {
  await ownStaff().catch(tell);
  return tasks;
}

/** Whether a task only waits for its acceptance. Some servers don't say so in lists. */
const isDone = (task: ArrangedTask): boolean => isOpen(task) && Boolean(task.operateType) && !isReported(task);

const stateOf = (task: ArrangedTask): string | undefined => (isDone(task) ? '待验收' : task.unifyStatus && taskStates[task.unifyStatus]);

/** Until when it has to be done, where the server says so in lists. */
const due = (task: ArrangedTask): Fact[] =>
  task.taskEndDate ? [{ label: '截止日期', ...dueBy(day(task.taskEndDate), isOpen(task) && !isDone(task) && task.taskEndDate) }] : [];

const accepted = ({ unifyStatus, checkScore, acceptanceInstructions }: ArrangedTask): Fact[] =>
  unifyStatus === 'CLOSED'
    ? [
        [stepNames.acceptance.number, (checkScore ?? '') === '' ? undefined : `${checkScore}分`],
        [stepNames.acceptance.text, acceptanceInstructions],
      ]
    : [];

const arrangedTasks = (taskViewType: TaskView) => {
  const isOwn = taskViewType === 'PERSONAL_TASK';
  return tab<ArrangedTask, TaskFigures>({
    title: '安排任务',
    value: 'ARRANGE',
    holds: [],
    list: call(vodidiPersonal.listArrangeTask, { taskViewType, unifyStatus: 'ALL' }),
    figure: figure(taskViewType, 'ARRANGE_TASK'),
    Head: isOwn ? TaskHead : (props: HeadProps<TaskFigures>) => <TaskHead {...props} add={arrange} />,
    detail: ({ arrangeTaskId }) => call(vodidiPersonal.getArrangeTaskById, { arrangeTaskId }),
    caption: (task) => ({ left: task.taskName, right: stateOf(task) }),
    facts: (task) => [
      ['任务单号', task.taskNo],
      ['任务分类', task.classificationName],
      isOwn ? ['安排人', task.taskCreateName] : ['负责人', task.headName],
      ['创建时间', day(task.createDate)],
      ...due(task),
    ],
    onDetail: {
      complete: knowingUser,
      title: ({ headName, classificationName }) => `${headName ?? ''}的任务报告（${classificationName ?? ''}）`,
      Extra: TaskReports,
      facts: (task) => [
        ['任务名称', task.taskName],
        ['任务内容', task.taskContent],
        ['任务单号', task.taskNo],
        ['任务状态', stateOf(task)],
        ['起止时间', span(task.taskStartDate, task.taskEndDate)],
        ['安排人', task.taskCreateName],
        ['负责人', task.headName],
        ...accepted(task),
      ],
    },
    operations: stepsOf(isOwn),
  });
};

const tasksIn = (view: TaskView, title: string): Kind => ({
  title,
  subject: { value: view },
  detailTitle: '任务报告',
  stateName: 'unifyStatus',
  paging: { pageSize: 10 },
  tabs: [systemTasks(view), arrangedTasks(view)],
});

/** The tasks of the user or of the department. They follow from business records, or were arranged by colleagues. */
export const workTasks = [tasksIn('PERSONAL_TASK', '本人任务'), tasksIn('DEPARTMENT_TASK', '部门任务')];
