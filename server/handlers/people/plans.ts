import { dateTime } from '../../world/dates';
import { assignedTasks, planItems, type StoredPlan, type StoredTask } from '../../world/people/plans';
import { people } from '../../world/staff';
import { isWithin, search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const moved = '任务状态已变更，请刷新后重试';

const tasksOf = (userName: string): StoredTask[] => assignedTasks.filter((task) => task.userName === userName);

/** A plan as the user sees it. Only its owner can start it. */
const shown = (plan: StoredPlan, userName: string): StoredPlan => ({ ...plan, clickStart: plan.userName === userName });

const findPlan = (id: unknown): StoredPlan =>
  planItems.find(({ concreteTasksItem }) => concreteTasksItem.concreteTasksItemId === String(id)) ?? refuse('计划不存在或已被删除');

const ownPlan = (id: unknown, userName: string, status: StoredPlan['status']): StoredPlan => {
  const plan = findPlan(id);
  return plan.userName === userName && plan.status === status ? plan : refuse(moved);
};

const scopeOf = ({ scope, concreteTasksItem: { concreteTasksItemReportList: reports } }: StoredPlan) =>
  scope ?? { least: Number(reports[0]?.speed ?? 0), most: 100 };

export const plans = {
  vodidiControl: {
    getAssignedPage: (asked, userName) => page(search(tasksOf(userName).filter(isWithin(asked)), asked), asked),
    getAssignedItem: ({ id, assignedStatus }, userName) =>
      tasksOf(userName).find((task) => task.id === String(id) && task.assignedStatus === assignedStatus),
    updateAssignedStatus: ({ updateType, ids, result }, userName) => {
      const from = updateType === 'start' ? 'TO_BE_IMPLEMENTED' : 'UNDER_IMPLEMENTATION';
      for (const id of ids) {
        const task = tasksOf(userName).find((each) => each.id === String(id));
        if (task?.assignedStatus !== from || !task.canUpdate) throw moved;
        task.assignedStatus = 'UNDER_IMPLEMENTATION';
        if (updateType === 'report') task.itemList = [{ businessTime: dateTime(), result }, ...(task.itemList ?? [])];
      }
    },
    getLeaderNamePut: ({ leaderName, ...asked }, userName) => {
      const leaders = people.filter(({ staffId }) => tasksOf(userName).some(({ leaderId }) => leaderId === staffId));
      return page(search(leaders, { staffName: leaderName }), asked);
    },

    workPlanPageList: (asked, userName) => {
      const found = search(planItems.filter(isWithin(asked)), asked);
      return page(
        found.map((plan) => shown(plan, userName)),
        asked,
      );
    },
    workPlanPageItem: ({ concreteTasksItemId, type }, userName) => {
      const plan = planItems.find(
        ({ concreteTasksItem, ...each }) => each.type === type && concreteTasksItem.concreteTasksItemId === String(concreteTasksItemId),
      );
      if (!plan) return undefined;
      const { concreteTasksItem, ...item } = shown(plan, userName);
      return { ...item, ...concreteTasksItem };
    },
    workPlanStart: ({ concreteTasksItemId }, userName) => void (ownPlan(concreteTasksItemId, userName, 'WAIT_START').status = 'UNDER_WAY'),
    getSpeedScope: ({ concreteTasksItemId }) => scopeOf(findPlan(concreteTasksItemId)),
    workPlanSubmit: ({ concreteTasksItemReportList }, userName) => {
      for (const { concreteTasksItemId, speed, debriefing } of concreteTasksItemReportList) {
        const plan = ownPlan(concreteTasksItemId, userName, 'UNDER_WAY');
        const { least, most } = scopeOf(plan);
        if (most && (Number(speed) < (least ?? 0) || Number(speed) > most)) throw '进度超出允许的范围';
        plan.concreteTasksItem.concreteTasksItemReportList.unshift({ speed, debriefing, debriefingDate: dateTime() });
        if (Number(speed) === 100) plan.status = 'CLOSED';
      }
    },
    staffPull: ({ staffName, current, size }) => {
      const inCharge = people.filter(({ userName }) => planItems.some((plan) => plan.userName === userName));
      return page(search(inCharge, { staffName }), { current, size });
    },
  },
} satisfies Handlers;
