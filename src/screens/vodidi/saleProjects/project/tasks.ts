/*
 * Describes the tasks of one project side as a Kind with a tab for each of three states. The cards
 * and the detail share factsOf, and TaskStages renders the stages as the body.
 */
import { call } from '@/api/endpoint';
import type { ProjectTask } from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';
import { periodField } from '@/components/form/periodField';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { periodOf } from './facts';
import type { ProjectSide } from './sides';
import { doneStages, TaskStages } from './TaskStages';

/**
 * The last row counts finished stages against all of them: two done out of five reads 2/5, and a
 * task without stages has 0 as its total.
 */
const factsOf = (task: ProjectTask): Fact[] => [
  ['项目名称', task.projectName],
  ['项目编号', task.projectNo],
  ['负责人', task.staffName],
  ['起止时间', periodOf(task.startDate, task.endDate)],
  ['完成阶段', `${doneStages(task).length}/${task.projectTaskStageDTOS?.length ?? 0}`],
];

/** The tasks of the projects. Each stage of a task ends with documents. */
export function tasksOf({ projectManageType }: ProjectSide): Kind {
  const inState = (title: string, taskStatus: ProjectTask['taskStatus']) =>
    tab<ProjectTask>({
      title,
      value: taskStatus,
      list: call(vodidiSale.getProjectTaskPage, { projectManageType, taskStatus }),
      search: () => [{ type: 'input', title: '项目名称', name: 'projectName' }, periodField],
      // A record without a projectTaskId is looked up by its sourceFromId instead.
      detail: ({ projectTaskId, sourceFromId }) => call(vodidiSale.getProjectTaskDetail, { projectTaskId: projectTaskId ?? sourceFromId }),
      // The card has the task's name in its caption, so only the detail adds it as a row.
      caption: ({ taskName }) => ({ left: taskName ?? '' }),
      facts: factsOf,
      onDetail: { facts: (task) => [['任务名称', task.taskName], ...factsOf(task)] },
      Body: TaskStages,
    });
  return {
    title: '项目任务管理',
    detailTitle: '任务阶段',
    stateName: 'taskStatus',
    tabs: [inState('待开始', 'WAIT_START'), inState('进行中', 'HAVE_IN'), inState('已结束', 'END')],
  };
}
