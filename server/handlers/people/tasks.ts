import { dateText } from '@/core/unit/dates';
import type { PlanType } from '@/api/records/people/plans';
import { assignedTasks, planItems } from '../../world/people/plans';
import type { TaskSubject } from '@/api/records/production/tasks';
import type { SystemTask, TaskCounts, TaskCountQuery, TaskQuery, TaskState } from '@/api/records/people/tasks';
import { taskSourceRoutes } from '@/documents/opening/taskSourceRoutes';
import { accept, addClass, arrange, arrangedTasks, classes, report } from '../../world/people/tasks';
import { inDays } from '../../world/dates';
import { irregularUpkeep, regularUpkeep, type StoredUpkeep } from '../../world/equipment/maintenance';
import { type GoodsSource, inspectedGoods, waitingGoods } from '../../world/quality/goods';
import { equipmentServices, projectServices } from '../../world/specialSales/maintenance';
import { tasks as projectTasks } from '../../world/saleProjects/project';
import { findStaff, staff } from '../../world/staff';
import { currentTrips } from '../../world/people/trips';
import { openSchedules, orders } from '../../world/production/tasks';
import { documents as stockInDocuments } from '../../world/receiving/stockIn';
import { isLeaving, openPlans } from '../../world/issuing/stockOut';
import { waitingBills } from './approvals';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

interface TaskKind {
  sourceType: string;
  taskName: string;
  /** The type of the department that does the task. If undefined, it is everybody's. */
  department?: string;
  /** The open tasks. A finished record has none. Some tasks belong to a single person. */
  tasks: (userName: string) => Omit<SystemTask, 'sourceType' | 'taskName'>[];
}

/** Stock-ins of goods from one source. */
const stockInKind = (inboundCategory: string, sourceType: string, taskName: string, department: string, state = 'INTEND'): TaskKind => ({
  sourceType,
  taskName,
  department,
  tasks: () =>
    stockInDocuments
      .filter((plan) => plan.kind === 'plan' && plan.inboundCategory === inboundCategory && [state, 'CLOSED'].includes(plan.status))
      .map((plan) => ({
        sourceFromId: plan['storageInputPlanId'],
        businessNo: plan['warehousingPlanSn'],
        status: plan.status,
        statusShow: plan.status === 'CLOSED' ? '已结案' : '待入库',
        businessTime: plan.since,
        taskStartDate: plan['arrivalTime'],
        taskEndDate: plan.status === 'INTEND' ? undefined : inDays(1),
        itemList: [
          { label: plan['warehousingPlanSnHead'], content: plan['warehousingPlanSn'] },
          { label: '商品', content: plan.items.map(({ productName }) => productName).join('、') },
        ],
      })),
});

/** Goods that wait for an inspection, and inspected ones. */
const inspectionKind = (source: GoodsSource, sourceType: string, taskName: string, done: string): TaskKind => ({
  sourceType,
  taskName,
  department: 'inspect',
  tasks: () => [
    ...waitingGoods(source).map(({ purchaseId, businessNo, createDate, items }) => ({
      sourceFromId: purchaseId,
      businessNo,
      status: 'HANDLE_NO',
      statusShow: '待检验',
      businessTime: String(createDate),
      itemList: [{ label: '商品', content: items?.map(({ productName }) => productName).join('、') }],
    })),
    ...inspectedGoods
      .filter((inspected) => inspected.source === source && inspected.approvalType === 'FAIlLED')
      .map(({ purchaseId, businessNo, createDate, productInspectionSn }) => ({
        sourceFromId: purchaseId,
        businessNo,
        status: done,
        statusShow: '已检验',
        businessTime: String(createDate),
        itemList: [{ label: '检验单号', content: productInspectionSn }],
      })),
  ],
});

const projectServiceKind = (billType: 21 | 22, sourceType: string, taskName: string): TaskKind => ({
  sourceType,
  taskName,
  department: 'engineering',
  tasks: () =>
    projectServices
      .filter((project) => project.billType === billType)
      .map((project) => ({ ...project, satus: Math.min(...project.children.map(({ satus }) => satus)) }))
      .filter(({ satus }) => satus === 2 || satus === 4)
      .map(({ id, billNo, projectName, satus }) => ({
        sourceFromId: id,
        businessNo: billNo,
        statusShow: satus === 2 ? '待开始' : '作业中',
        itemList: [
          { label: '项目编号', content: billNo },
          { label: '项目名称', content: projectName },
        ],
      })),
});

/** Schedules that wait for a production line, and unfinished orders. */
const productionKind = (subject: TaskSubject, sourceType: string): TaskKind => ({
  sourceType,
  taskName: '生产任务',
  department: 'product',
  tasks: () =>
    [...openSchedules(), ...orders.filter(({ status }) => status !== 'CLOSED')]
      .filter((task) => task.subject === subject)
      .map(({ dischargeId, dischargeSn, manufactureId = dischargeId, manufactureSn = dischargeSn, status, orderDate, items }) => ({
        sourceFromId: manufactureId,
        businessNo: manufactureSn,
        status,
        taskStartDate: orderDate,
        statusShow: { WAITING_SCHEDULING: '待派工', SCHEDULED: '待开机', PRODUCTION: '生产中' }[status as string],
        itemList: [
          { label: '生产单号', content: manufactureSn },
          { label: '产品', content: items.map(({ productName }) => productName).join('、') },
        ],
      })),
});

/** A user's own plans that are not finished. */
const planKind = (sourceType: PlanType, taskName: string): TaskKind => ({
  sourceType,
  taskName,
  tasks: (userName) =>
    planItems
      .filter(({ type, status, ...plan }) => type === sourceType && status !== 'CLOSED' && plan.userName === userName)
      .map(({ planNo, planName, status, createDate, concreteTasksItem: { concreteTasksItemId, taskContent, startDate, endDate } }) => ({
        sourceFromId: concreteTasksItemId,
        businessNo: planNo,
        status,
        businessTime: createDate,
        taskStartDate: startDate,
        taskEndDate: endDate,
        statusShow: status === 'WAIT_START' ? '待开始' : '进行中',
        itemList: [
          { label: '计划编号', content: planNo },
          { label: '任务内容', content: taskContent },
          { label: '计划名称', content: planName },
        ],
      })),
});

/** Maintenance that waits for the equipment department. */
const upkeepKind = (sourceType: string, rows: StoredUpkeep[]): TaskKind => ({
  sourceType,
  taskName: '设备保养',
  department: 'equipment',
  tasks: () =>
    rows.flatMap(({ maintainInsideId, maintainNo, equipmentName, maintainRegularStatus, maintainInsideStatus, ...upkeep }) => {
      const status = maintainRegularStatus ?? maintainInsideStatus ?? '';
      const statusShow = { WAIT: '待保养', DISPATCH: '待保养', UNDERWAY: '保养中' }[status as string];
      return statusShow
        ? {
            sourceFromId: maintainInsideId,
            businessNo: maintainNo,
            status,
            statusShow,
            taskStartDate: upkeep.maintainStartDate,
            taskEndDate: upkeep.maintainEndDate,
            itemList: [
              { label: '保养单号', content: maintainNo },
              { label: '设备名称', content: equipmentName },
            ],
          }
        : [];
    }),
});

/** The tasks that follow from business records. Waiting approvals are added to them. */
const kinds: TaskKind[] = [
  {
    sourceType: 'BUSINESS_TRIP',
    taskName: '出差',
    tasks: (userName) =>
      currentTrips()
        .filter(({ status, createUser }) => createUser === userName && (status === 'RATIFY' || status === 'BUSINESSTRIP'))
        .map(({ businessTripId, billNo, status, createDate, businessTripDeteilList: legs }) => ({
          sourceFromId: businessTripId,
          businessNo: billNo,
          status,
          statusShow: status === 'RATIFY' ? '待出差' : '出差中',
          businessTime: String(createDate),
          taskStartDate: legs[0]?.staDate,
          taskEndDate: legs.at(-1)?.endDate,
          itemList: [
            { label: '出差单号', content: billNo },
            { label: '出差目的', content: legs[0]?.purpose },
          ],
        })),
  },
  {
    sourceType: 'SALE_PROJECT_MANAGEMENT',
    taskName: '项目任务',
    department: 'sale',
    tasks: () =>
      projectTasks
        .filter(({ projectManageType }) => projectManageType === 'PRODUCT_PROJECT')
        .map(({ projectTaskId, projectNo, projectName, taskName, taskStatus, startDate }) => ({
          sourceFromId: projectTaskId,
          businessNo: projectNo,
          status: taskStatus,
          businessTime: startDate,
          statusShow: { WAIT_START: '待开始', HAVE_IN: '进行中', END: '已结束' }[taskStatus!],
          itemList: [
            { label: '项目编号', content: projectNo },
            { label: '项目名称', content: projectName },
            { label: '任务名称', content: taskName },
          ],
        })),
  },
  stockInKind('COMMODITY_STORAGE', 'PURCHASE_RECEIPT', '采购收货', 'inspect', 'ARRIVED'),
  stockInKind('PRODUCTION_WAREHOUSING', 'WAREHOUSING_OF_PRODUCTS', '产品入库', 'inspect'),
  inspectionKind('purchase', 'COMMODITY_INSPECTION', '采购检验', 'CLOSED'),
  inspectionKind('product', 'PRODUCT_INSPECTION', '制品检验', 'FAIlLED'),
  stockInKind('BY_PRODUCT_STORAGE', 'BY_PRODUCT_STORAGE', '副产品入库', 'storage'),
  productionKind('NATURAL_FIXED', 'PRODUCTIVE_TASK'),
  productionKind('OTHER', 'PRODUCTIVE_PLAN_SCHEDULING'),
  productionKind('SPECIAL_PRIMARY_PRODUCT', 'PRODUCTIVE_SPECIAL_PRODUCTS'),
  {
    sourceType: 'PRODUCTION_PICKING',
    taskName: '领料出库',
    department: 'storage',
    tasks: () =>
      openPlans()
        .filter((plan) => plan.planType === 'PRODUCTION_ORDER' && isLeaving(plan))
        .map((plan) => ({
          sourceFromId: plan['storageOutPlanId'],
          businessNo: plan['sourceFromNumber'],
          status: 'PLAN',
          statusShow: '待出库',
          businessTime: plan['createDate'],
          itemList: [{ label: '领料单号', content: plan['sourceFromNumber'] }],
        })),
  },
  {
    sourceType: 'SERVICE_ORDER_EQUIPMENT_OPERATION_AND_MAINTENANCE',
    taskName: '设备运维',
    department: 'engineering',
    tasks: () =>
      equipmentServices
        .filter(({ satus }) => [2, 3, 4].includes(Number(satus)))
        .map(({ id, billNo, equiName, satus }) => ({
          sourceFromId: id,
          businessNo: billNo,
          statusShow: { 2: '待派工', 3: '待作业', 4: '作业中' }[Number(satus)],
          itemList: [
            { label: '服务单号', content: billNo },
            { label: '设备名称', content: equiName },
          ],
        })),
  },
  upkeepKind('EQUIPMENT_UPKEEP', regularUpkeep),
  upkeepKind('EQUIPMENT_UPKEEP_IRREGULARLY', irregularUpkeep),
  projectServiceKind(21, 'ENGINEERING_PROJECT_INSTALLATION_ENGINEERING', '安装工程'),
  projectServiceKind(22, 'ENGINEERING_PROJECT_CONSTRUCTION_ENGINEERING', '装修工程'),
  {
    sourceType: 'ASSIGNED_BY_LEADERS',
    taskName: '领导交办',
    tasks: (userName) =>
      assignedTasks
        .filter((task) => task.userName === userName)
        .map(({ id, assignedNo, assignedStatus, assignedContent, leaderName, startDate, endDate, createDate }) => ({
          sourceFromId: id,
          businessNo: assignedNo,
          status: assignedStatus,
          businessTime: createDate,
          taskStartDate: startDate,
          taskEndDate: endDate,
          statusShow: assignedStatus === 'TO_BE_IMPLEMENTED' ? '待开始' : '进行中',
          itemList: [
            { label: '任务编号', content: assignedNo },
            { label: '任务内容', content: assignedContent },
            { label: '交办人', content: leaderName },
          ],
        })),
  },
  planKind('MONTHLY_PLAN', '月度计划'),
  planKind('PROJECT_PLAN', '项目计划'),
  {
    sourceType: 'YEAR_END_STATEMENT',
    taskName: '年度总结',
    tasks: () => [{ statusShow: '待办理', businessTime: undefined, itemList: undefined }],
  },
];

/** Whether a type of approval has the same name as a task with another target. Such approvals are not listed as tasks. */
const makesTasks = (approvalType: string): boolean => kinds.some(({ sourceType }) => sourceType === approvalType);

/** Each subject has its own states. What is shown of them says which tasks wait to be begun, such as 待审批, and which are over. */
function stateOf({ statusShow = '' }: SystemTask): TaskState {
  if (statusShow.startsWith('待')) return 'WAIT_START';
  return statusShow.startsWith('已') ? 'CLOSED' : 'UNDER_WAY';
}

function systemTasks({ taskViewType }: Pick<TaskQuery, 'taskViewType'>, userName: string): SystemTask[] {
  const { departmentProperty: own, positionName = '' } = findStaff(userName) ?? {};
  const isShown = ({ department }: TaskKind): boolean => taskViewType === 'DEPARTMENT_TASK' || !department || department === own;
  const made = kinds
    .filter(isShown)
    .flatMap(({ tasks, ...kind }) => tasks(userName).map((task) => ({ ...kind, department: undefined, ...task })));
  const decides = taskViewType === 'DEPARTMENT_TASK' || /经理|主管/.test(positionName);
  const approvals = waitingBills()
    .filter(({ approvalType = '' }) => decides && taskSourceRoutes[approvalType] && !makesTasks(approvalType))
    .map(({ approvalType, approvalTypeName, dispatchId, dispatchNo, createDate }): SystemTask => ({
      ...(approvalType === 'COLLAR_USE' ? { sourceType: undefined, taskType: approvalType } : { sourceType: approvalType }),
      taskName: `${approvalTypeName}审批`,
      sourceFromId: dispatchId,
      businessNo: dispatchNo,
      businessTime: createDate,
      statusShow: '待审批',
      itemList: [{ label: '业务单号', content: dispatchNo }],
    }));
  return [...made, ...approvals];
}

const isColleague = (person: unknown, departmentId?: string): boolean =>
  staff.some((member) => [member.userName, member.staffId].includes(String(person)) && member.departmentId === departmentId);

const arranged = ({ taskViewType }: Pick<TaskQuery, 'taskViewType'>, userName: string) => {
  const own = findStaff(userName);
  return taskViewType === 'DEPARTMENT_TASK'
    ? arrangedTasks.filter(({ createUser, headId }) => [createUser, headId].some((person) => isColleague(person, own?.departmentId)))
    : arrangedTasks.filter(({ headId }) => String(headId) === own?.staffId);
};

/** Whether a task belongs to a tab. Closed tasks are only listed under their own state. */
const inState = (asked: string | undefined, state: TaskState | undefined): boolean =>
  asked && asked !== 'ALL' ? state === asked : state !== 'CLOSED';

function statesOf(asked: Omit<TaskCountQuery, 'unifyStatus'>, userName: string): [state: TaskState | undefined, end?: string][] {
  return asked.taskSiftType === 'ARRANGE_TASK'
    ? arranged(asked, userName).map(({ unifyStatus, taskEndDate, operateType }) => [
        unifyStatus,
        // What waits for its acceptance is done.
        operateType === 'REPORT' ? dateText(taskEndDate) : undefined,
      ])
    : systemTasks(asked, userName).map((task) => [stateOf(task), dateText(task.taskEndDate)]);
}

export const tasks = {
  vodidiPersonal: {
    listSystemTask: (asked, userName) =>
      page(
        systemTasks(asked, userName).filter((task) => inState(asked.unifyStatus, stateOf(task))),
        asked,
      ),
    listArrangeTask: (asked, userName) =>
      page(
        arranged(asked, userName).filter(({ unifyStatus }) => asked.unifyStatus === 'ALL' || unifyStatus === asked.unifyStatus),
        asked,
      ),
    countNotCompletedNumber: (asked, userName) =>
      statesOf(asked, userName).filter(([state]) => state !== 'CLOSED' && inState(asked.unifyStatus, state)).length,
    countTaskByStatus: (asked, userName): TaskCounts => {
      const all = statesOf(asked, userName);
      const count = (state: TaskState): number => all.filter(([each]) => each === state).length;
      const today = inDays(0);
      return {
        toBeProcessed: count('WAIT_START'),
        inProgress: count('UNDER_WAY'),
        completed: count('CLOSED'),
        overdue: all.filter(([state, end]) => state !== 'CLOSED' && end && end.slice(0, 10) < today).length,
      };
    },
    getArrangeTaskById: ({ arrangeTaskId }) => arrangedTasks.find((task) => task.arrangeTaskId === String(arrangeTaskId)),
    saveArrangeTask: (entry, userName) => void arrange(entry, userName),
    saveTaskReportRecordList: ({ arrangeTaskId, taskReportRecordList: [next] }, userName) =>
      next ? report(arrangeTaskId, next, userName) : refuse('请填写汇报内容'),
    updateArrangeTaskCheck: ({ arrangeTaskId, ...result }, userName) => accept(arrangeTaskId, result, userName),
    listTaskClassification: () => classes,
    saveTaskClassification: ({ classificationName }) => addClass(classificationName),
    removeTaskClassification: ({ classificationId }) => {
      const place = classes.findIndex((entry) => entry.classificationId === classificationId);
      if (place < 0) refuse('任务分类不存在或已被删除');
      classes.splice(place, 1);
    },
  },
} satisfies Handlers;
