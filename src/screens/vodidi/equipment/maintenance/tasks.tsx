import React from 'react';
import { call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import type { EndedWork, TaskId, TaskQuery, TaskState, WorkTask } from '@/api/records/equipment/maintenance';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { switchPoints } from '@/components/page/permissions';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { deviceFact, deviceOwner, namesOf, periodText, told } from './devices';
import { EndDialog } from './EndDialog';
import { taskId } from './ending';
import { WorkDone } from './WorkDone';

interface TaskKind {
  value: '0' | '1' | '2' | '3';
  title: string;
  work: '维修' | '保养';
  isOwn: boolean;
  list: Endpoint<TaskQuery, PageOf<WorkTask> | undefined>;
  detail: Endpoint<TaskId, WorkTask | undefined>;
  start: Change<TaskId>;
  end: Change<EndedWork>;
  cancel: Change<TaskId>;
}

const search: FormField[] = [{ type: 'input', title: '设备名称', name: 'equipmentName' }];

/** Repairs and upkeep for those who do the work. The tabs are: waiting, in progress, ended. */
function taskKind({ value, title, work, isOwn, list, detail, start, end, cancel }: TaskKind): Kind<WorkTask> {
  const begin = operation({
    point: switchPoints,
    needed: 'never',
    title: '开始',
    ask: '您确定要开始吗',
    send: (task: WorkTask) => call(start, taskId(task)),
  });
  const finish = operation({
    point: switchPoints,
    needed: 'never',
    title: '结束',
    ask: (task: WorkTask) => dialog(EndDialog, { task, work, isOwn }),
    send: (task, answer) => (answer === 'cancel' ? call(cancel, taskId(task)) : call(end, answer)),
  });
  const facts = ({ departmentName, implementUint, employeeName, dispatchInfo }: WorkTask): Fact[] => [
    ...(isOwn
      ? ([[`${work}人员`, namesOf(dispatchInfo?.principals)]] satisfies Fact[])
      : ([
          [`${work}单位`, implementUint],
          ['负责人', employeeName],
        ] satisfies Fact[])),
    ['部门名称', departmentName],
  ];
  const inState = (name: string, status: TaskState, operations: Kind<WorkTask>['tabs'][number]['operations']) =>
    tab<WorkTask>({
      title: name,
      value: status,
      operations,
      list: call(list, { status }),
      search: () => search,
      detail: (task) => call(detail, taskId(task)),
      owner: deviceOwner,
      headFacts: (task) => [
        deviceFact(task),
        [`${work}单号`, task.repairNo || task.maintainNo],
        ...told([
          `计划${work}时间`,
          isOwn && periodText(task.repairStartDate ?? task.maintainStartDate, task.repairEndDate ?? task.maintainEndDate),
        ]),
      ],
      facts,
      onDetail: {
        facts: (task) => [...facts(task), ...told(['备注', task.comments], ['验收说明', task.acceptanceRemark])],
        Extra: ({ doc }) => <WorkDone work={work} doc={doc} />,
      },
    });
  return {
    title,
    detailTitle: '详情',
    subject: { value },
    tabs: [inState('待开始', 'WAIT', [begin]), inState('进行中', 'UNDERWAY', [finish]), inState('已结束', 'END', [])],
    tabOf: ({ repairStatus, maintainInsideStatus, maintainForeignStatus }, { tabValue }) => {
      // `tabValue` comes first: upkeep that waits for its staff has another state in its record.
      const own = tabValue ?? repairStatus ?? maintainInsideStatus ?? maintainForeignStatus;
      return own === 'WAIT' || own === 'UNDERWAY' ? own : 'END';
    },
  };
}

export const workTasks: Kind<WorkTask>[] = [
  taskKind({
    value: '0',
    title: '内部维修任务',
    work: '维修',
    isOwn: true,
    list: vodidiProduction.getInRepairTaskList,
    detail: vodidiProduction.getInRepairTaskDetail,
    start: vodidiProduction.getInRepairStartTask,
    end: vodidiProduction.getInRepairEndTask,
    cancel: vodidiProduction.getRepairCancel,
  }),
  taskKind({
    value: '1',
    title: '内部保养任务',
    work: '保养',
    isOwn: true,
    list: vodidiProduction.getInMaintainTaskList,
    detail: vodidiProduction.getInMaintainTaskDetail,
    start: vodidiProduction.getInMaintainStartTask,
    end: vodidiProduction.getInMaintainEndTask,
    cancel: vodidiProduction.getInMaintainCancel,
  }),
  taskKind({
    value: '2',
    title: '委外维修任务',
    work: '维修',
    isOwn: false,
    list: vodidiProduction.getOutRepairTaskList,
    detail: vodidiProduction.getOutRepairTaskDetail,
    start: vodidiProduction.getOutRepairStartTask,
    end: vodidiProduction.getOutRepairEndTask,
    cancel: vodidiProduction.getRepairCancel,
  }),
  taskKind({
    value: '3',
    title: '委外保养任务',
    work: '保养',
    isOwn: false,
    list: vodidiProduction.getOutMaintainTaskList,
    detail: vodidiProduction.getOutMaintainTaskDetail,
    start: vodidiProduction.getOutMaintainStartTask,
    end: vodidiProduction.getOutMaintainEndTask,
    cancel: vodidiProduction.getOutMaintainCancel,
  }),
];
