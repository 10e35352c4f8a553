import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import type { ProductionTask, TaskState } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { productPicker } from '@/orders/tradeFields';
import { type Subject, subjects } from './subjects';
import { TaskBody } from './TaskBody';
import { captionOf, dispatchedFact, formatItem, isWaiting, linesOf, madeFact, shiftText, textsOf, workTimeText } from './taskLines';
import { batchFor, operationsFor } from './taskOperations';
import { detailOfTask, dispatching, products, type TaskScreen } from './taskScreen';

const search = (): FormField[] => [{ type: 'select', title: '产品信息', name: 'productId', attr: productPicker() }, periodField];

/** The line, the team and the times of a task. */
function placeFacts(task: ProductionTask, state: TaskState, { value }: Subject): Fact[] {
  if (isWaiting(state)) return isYes(task.confirmFlag) ? [['排产', '已确认']] : [];
  const isByHours = value === 'SCHEDULE_BY_HOURS';
  return [
    ['生产线', task.productionLineName],
    ['班组', [task.groupName, !isByHours && shiftText(task)].filter(Boolean).join(' ')],
    ...(isByHours ? [['作业时间', workTimeText(task)] as Fact] : []),
  ];
}

/** The schedules of one subject, and the orders that are made from them, in one of the two lists. */
function tasksOf(screen: TaskScreen, subject: Subject): Kind<ProductionTask> {
  const operations = operationsFor(screen, subject);
  const inState = (title: string, state: TaskState) =>
    tab<ProductionTask>({
      title,
      value: state,
      list: call(vodidiProduction.productionTaskPage, { schedulingSubject: subject.value, status: state }),
      detail: (named) => detailOfTask(screen, subject, state, named),
      search,
      caption: (task) => captionOf(task, state, subject, false),
      lines: (task) =>
        linesOf(task).map((line) => ({
          ...formatItem(line, state),
          expandList: [...dispatchedFact(line, state), ...madeFact(line, state, subject)],
        })),
      facts: (task) => [...textsOf(task, state, subject, false).slice(1), ...placeFacts(task, state, subject)],
      Body: ({ doc, page }) => <TaskBody task={doc} state={state} subject={subject} screen={screen} page={page} />,
      operations: operations[state],
      batch: batchFor(screen, subject, state),
    });
  const { value, approvalType, title } = subject;
  return {
    title,
    detailTitle: '详情',
    subject: { value, approvalType },
    stateName: 'status',
    tabs: [
      inState('待排产', 'WAITING_SCHEDULING'),
      inState('已排产', 'SCHEDULED'),
      inState('生产中', 'PRODUCTION'),
      inState('已结案', 'CLOSED'),
    ],
  };
}

export const dispatchedTasks = subjects.map((subject) => tasksOf(dispatching, subject));
export const productTasks = subjects.map((subject) => tasksOf(products, subject));
