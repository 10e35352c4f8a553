import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmTask, TaskType } from '@/api/records/crm/tasks';
import { unit } from '@/core/unit';
import { asListed, type Fact, type Kind, tab } from '@/documents/kind';
import { daysText } from './kit';

/** The server's names for the three states of a kind of tasks. */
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
  /** The route of a single task. By default, it is the list's route with "Detail" behind it. */
  detailRoute?: string;
}

/** The user's own tasks of one kind. */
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
