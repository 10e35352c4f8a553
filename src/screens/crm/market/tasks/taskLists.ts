import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmTask, TaskType } from '@/api/records/crm/tasks';
import { unit } from '@/core/unit';
import { asListed, type Fact, type Kind, tab } from '@/documents/kind';
import { daysText } from './kit';

/** What the server calls the states of a kind of task: to begin, running, over. */
export type States = readonly [waiting: string, running: string, ended: string];

export const marketingStates = ['APPROVAL', 'UNDERWAY', 'FINISH'] as const;
export const surveyStates = ['WAITING_BEGIN', 'ONGOING', 'ENDED'] as const;
export const activityStates = ['Approval_Agree', 'Have_inHand', 'Has_ended'] as const;
export const satisfactionStates = ['ASSIGN_WORK', 'UNDERWAY', 'FINISH'] as const;
export const serviceStates = ['Approved', 'Have_inHand', 'Has_ended'] as const;

const facts = ({ activityNo, startTime, endTime, address, staffName }: CrmTask): Fact[] => [
  ['任务编号', activityNo],
  ['起止时间', daysText(startTime, endTime)],
  ['地点', address],
  ['负责人', staffName],
];

interface TaskList {
  title: string;
  taskType: TaskType;
  states: States;
  /** Of one task, where that is not the list's with "Detail" behind it. */
  detailRoute?: string;
}

/** The tasks of one kind that the user has. */
export const taskList = ({ title, taskType, states, detailRoute }: TaskList): Kind<CrmTask> => ({
  title,
  detailTitle: `${title}详情`,
  detailRoute,
  tabs: ['待开始', '进行中', '已结束'].map((state, place) =>
    tab<CrmTask>({
      title: state,
      value: states[place]!,
      list: call(crmCustomerVisit.getCrmTaskPage, { taskType, status: states[place]! }),
      total: (count) => `共有${count}个任务`,
      detail: asListed,
      owner: ({ activityName, createDate }) => ({ company: { name: activityName, date: unit.formatDate(createDate, 'YYYY.MM.DD') } }),
      facts,
    }),
  ),
});
