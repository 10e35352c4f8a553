/*
 * Builds a set of CRM tasks from lists of names when the module loads, then derives the leads,
 * orders, used goods, purchases, expenses, files, projects, invitations and service work that
 * belong to them. The derived lists are flat and point back to their task through `taskId` or
 * `otherServiceId`. Most of them take their tasks through `ofTypes`, which leaves out tasks that
 * have not begun. Several lists draw on the one counter `nextTaskRecord`, so their order in the
 * module decides which numbers they get. After loading, `findTask` and `activityOf` look up a
 * task, and `currentUses` works out the issued quantities anew at each call.
 */
import type {
  ActivityType,
  CrmTask,
  OrderAim,
  TaskCustomer,
  TaskExpense,
  TaskFile,
  ServiceStaff,
  TaskLead,
  TaskOrder,
  TaskOrderLine,
  TaskProject,
  TaskPurchase,
  TaskType,
  TaskUse,
} from '@/api/records/crm/tasks';
import { math } from '@/core/unit/money';
import { crmCustomers, leads, sellers } from './customers';
import { billNumber, daysAgo } from '../dates';
import { type Goods, goods } from '../goods';
import { suppliers } from '../partners';
import { at, type Body, idsAfter, refuse } from '../record';
import { findStaff, type StaffMember } from '../staff';

/** A task with its customers and products. The entries that people made in it are in the lists below, with its `taskId`. */
export interface StoredTask extends CrmTask {
  taskId: string;
  type: TaskType;
  /**
   * One of the three names in `states` for the type of this task. The names differ between types,
   * so a check has to go through `states` and not through a fixed word.
   */
  status: string;
  /**
   * `findTask` compares this number only when the request has no `taskId`.
   */
  activityNo: string;
  activityName: string;
  /** The budget in yuan. Some tasks have none. */
  budget?: number;
  /**
   * Orders, uses and expenses pick customers from this list by position, so its order matters and
   * the first three places must be filled.
   */
  customerIds: string[];
  /**
   * The ids come from `goods`, which is why `orderOf` can look them up there without handling a
   * miss.
   */
  productIds: string[];
  /** The people who work in the task. */
  people: StaffMember[];
}

/**
 * Adds the link to the task, so that one flat list can hold the entries of many tasks and be
 * filtered by `taskId`.
 */
type InTask<Entry> = Entry & { taskId: string };

/** The names of the three states for each type of task: to begin, running, and finished. */
const states: Record<TaskType, [string, string, string]> = {
  MARKETING_ACTIVITY: ['APPROVAL', 'UNDERWAY', 'FINISH'],
  MARKET_DEVELOPMENT: ['APPROVAL', 'UNDERWAY', 'FINISH'],
  MARKET_SUPERVISION: ['APPROVAL', 'UNDERWAY', 'FINISH'],
  MARKET_SURVEY: ['WAITING_BEGIN', 'ONGOING', 'ENDED'],
  MARKET_ACTIVITY: ['Approval_Agree', 'Have_inHand', 'Has_ended'],
  CUSTOMER_ACTIVITY: ['Approval_Agree', 'Have_inHand', 'Has_ended'],
  MEMBER_ACTIVITY: ['Approval_Agree', 'Have_inHand', 'Has_ended'],
  SATISFACTION_SURVEY: ['ASSIGN_WORK', 'UNDERWAY', 'FINISH'],
  OTHER_SERVICE: ['Approved', 'Have_inHand', 'Has_ended'],
};

/**
 * Both orders count here. The order of the types decides the ids of the tasks, and the place of a
 * title decides its state: the third title of a type is a task that has not begun, and a fourth
 * one is finished.
 */
const names: Record<TaskType, string[]> = {
  MARKETING_ACTIVITY: ['秋季瓷砖团购节', '新品涂料推广月', '工程客户答谢周', '门店焕新计划'],
  MARKET_DEVELOPMENT: ['苏南市场开发', '宁波沿海开发', '合肥新区走访', '上海郊区走访'],
  MARKET_SURVEY: ['瓷砖价格调查', '涂料品牌认知调查', '门店客流调查'],
  MARKET_ACTIVITY: ['华东建材展', '设计师沙龙', '小区样板间开放日', '工长技术交流会'],
  CUSTOMER_ACTIVITY: ['重点客户工厂参观', '经销商年中会', '客户技术培训', '工程客户联谊'],
  MARKET_SUPERVISION: ['门店陈列督导', '价格执行督导', '窜货检查'],
  SATISFACTION_SURVEY: ['交付满意度调查', '售后满意度调查', '年度满意度调查'],
  MEMBER_ACTIVITY: ['金卡会员品鉴会', '会员亲子日', '会员家装讲座', '会员积分兑换日'],
  OTHER_SERVICE: ['旧砖回收服务', '铺贴指导上门', '色卡上门服务'],
};

/**
 * The field in which a task repeats its id, for types that have a field of their own. For the
 * other types, `tasks` falls back to `id`.
 */
export const idNames: Partial<Record<TaskType, 'marketingCampaignId' | 'marketDevelopmentId' | 'marketActivityId'>> = {
  MARKETING_ACTIVITY: 'marketingCampaignId',
  MARKET_DEVELOPMENT: 'marketDevelopmentId',
  MARKET_ACTIVITY: 'marketActivityId',
  CUSTOMER_ACTIVITY: 'marketActivityId',
  MEMBER_ACTIVITY: 'marketActivityId',
};

const nextTask = idsAfter(31_000);

/** The states of the first four tasks of each type. Two of them are running. */
const course = [1, 1, 0, 2];

export const tasks: StoredTask[] = Object.entries(names).flatMap(([kind, titles]) => {
  // `Object.entries` widens the keys to plain strings, so the type has to be restored before it
  // can index `states` and `idNames`.
  const type = kind as TaskType;
  return titles.map((activityName, index) => {
    const taskId = nextTask();
    // The distance of the id from the start of the counter. It goes on counting across types, so
    // tasks of different types get different sellers, customers and bill dates.
    const serial = Number(taskId) - 31_000;
    const person = at(sellers, serial);
    // An index into both `states[type]` and the day offsets below, so the status and the dates of
    // a task always agree.
    const state = at(course, index);
    // Negative days lie ahead. A running first task (state 1, index 0) began 4 days ago and ends
    // in 9 days; the third task (state 0, index 2) begins in 4 days and ends in 10; a fourth one
    // (state 2, index 3) ran from 33 to 21 days ago. The first task has the small budget with a
    // fraction, the second has none, and the others have 28600.
    return {
      taskId,
      type,
      status: states[type][state]!,
      activityName,
      [idNames[type] ?? 'id']: taskId,
      activityNo: billNumber('HD', serial, daysAgo(20 + serial)),
      staffId: person.staffId,
      staffName: person.staffName,
      startTime: daysAgo([-6, 4, 30][state]! + index).getTime(),
      endTime: daysAgo([-12, -9, 18][state]! + index, '18:00').getTime(),
      address: index === 2 ? undefined : at(crmCustomers(), serial).address,
      createDate: daysAgo(40 + index).getTime(),
      ...(index !== 1 && { budget: index ? 28600 : 1001.4 }),
      customerIds: Array.from({ length: 6 }, (_customer, place) => at(crmCustomers(), serial + place * 5).companyId),
      productIds: [goods[0]!, goods[1]!, goods[2]!, goods[4]!, at(goods, 8 + serial)].map(({ productId }) => productId),
      people: [findStaff('chenjing')!, at(sellers, serial), at(sellers, serial + 1)],
    };
  });
});

/** Finds a task by its id or its number. */
export const findTask = ({ taskId, activityNo }: { taskId?: unknown; activityNo?: unknown }): StoredTask =>
  tasks.find((task) => (taskId ? task.taskId === String(taskId) : task.activityNo === activityNo)) ?? refuse('任务不存在');

/**
 * Finished tasks count as begun too, because only the first state of the type is ruled out.
 */
const isBegun = ({ type, status }: StoredTask): boolean => status !== states[type][0];
/**
 * The result follows the order of `tasks`, not the order of the arguments. A type with four titles
 * gives three tasks, and one with three titles gives two.
 */
const ofTypes = (...types: TaskType[]): StoredTask[] => tasks.filter((task) => types.includes(task.type) && isBegun(task));

/** Makes the id for the next document of a task. */
export const nextTaskRecord = idsAfter(57_000);

/** The leads that were found in tasks. As in all these lists, the newest comes first. */
export const taskLeads: InTask<TaskLead>[] = ofTypes('MARKETING_ACTIVITY', 'MARKET_DEVELOPMENT', 'MARKET_ACTIVITY').flatMap(
  ({ taskId, people }, index) =>
    [0, 1, 2].map((place) => {
      const { staffId, staffName: providerName, staffNo: providerNo } = at(people, place);
      // The third lead of each task has no known source.
      const provided = place === 2 ? { providerName: undefined, providerNo: undefined } : { providerName, providerNo };
      // Each task takes the next three leads: the second task (index 1) asks for places 3, 4 and
      // 5. The later fields replace those of the lead, even with `undefined`, so only the first
      // lead of a task keeps a mobile number.
      return { ...at(leads, index * 3 + place), taskId, staffId, companyMobile: place ? undefined : '13957180022', ...provided };
    }),
);

/**
 * Turns a product into a line of an order. The product has one unit, which fills both `unitName`
 * and `baseUnitName`.
 */
export const toOrderLine = (
  { productId, productName, brandName, className, pic1, unitPrice, baseUnitName }: Goods,
  orderQuantity: number,
): TaskOrderLine => ({
  materialId: productId,
  productName,
  brandName,
  className,
  productImg: pic1,
  unitPrice,
  unitName: baseUnitName,
  baseUnitName,
  orderQuantity,
});

/** The total price of some lines in yuan. */
export const sumOf = (lines: TaskOrderLine[]): number =>
  Math.round(lines.reduce((sum, { unitPrice, orderQuantity }) => sum + Number(unitPrice) * Number(orderQuantity), 0) * 100) / 100;

/**
 * Makes one of the three orders of a task. `place` selects the staff member, the customer, the age
 * in days and the number of lines, so it must be a valid position in both `people` and
 * `customerIds`.
 */
const orderOf = ({ taskId, type, people, customerIds, productIds }: StoredTask, place: number): InTask<TaskOrder & { aim: OrderAim }> => {
  const number = nextTaskRecord();
  const person = at(people, place);
  // The order at place 0 has one line of 40. The one at place 2 has three lines, with quantities
  // 42, 82 and 122.
  const lines = productIds.slice(0, 1 + place).map((id, index) =>
    toOrderLine(
      goods.find(({ productId }) => productId === id)!,
      40 * (index + 1) + place,
    ),
  );
  // The first order of a task counts as a new sale and the later ones as repeat sales, except in
  // market development, where all are new.
  return {
    taskId,
    aim: place && type !== 'MARKET_DEVELOPMENT' ? 'OLD_SALES' : 'NEW_SALES',
    staffId: person.staffId,
    customerId: customerIds[place],
    orderNo: billNumber('XS', number, daysAgo(place)),
    purchaseEnterpriseName: crmCustomers().find(({ companyId }) => companyId === customerIds[place])!.companyName,
    createDate: daysAgo(place, '10:20').getTime(),
    bossName: place === 2 ? undefined : '王芳',
    orderMerchandiseDTO: lines,
    orderDealTotalPrice: sumOf(lines),
  };
};

/**
 * Places 0 to 2 are today, yesterday and the day before, which puts the newest order of each task
 * first.
 */
export const taskOrders: InTask<TaskOrder & { aim: OrderAim }>[] = ofTypes(
  'MARKETING_ACTIVITY',
  'MARKET_DEVELOPMENT',
  'MARKET_ACTIVITY',
  'CUSTOMER_ACTIVITY',
).flatMap((task) => [0, 1, 2].map((place) => orderOf(task, place)));

/**
 * Worked out once on loading. A task whose status changes later doesn't join this list, nor the
 * lists built from it.
 */
const activities = ofTypes('MARKET_ACTIVITY', 'CUSTOMER_ACTIVITY', 'MEMBER_ACTIVITY');
/**
 * The name of the customer at a position in the task, for entries that are charged to a customer.
 */
const bearer = ({ customerIds }: StoredTask, place: number): string =>
  crmCustomers().find(({ companyId }) => companyId === customerIds[place])!.companyName;

/** The goods used in tasks. `planned` is the line in the warehouse's plan. */
export const taskUses: (InTask<TaskUse> & { planned?: Body })[] = activities.flatMap((task) =>
  [goods[4]!, goods[2]!].map(({ productName, brandName, className, baseUnitName, pic1 }, place) => ({
    taskId: task.taskId,
    productName,
    brandName: place ? undefined : brandName,
    className,
    baseUnitName,
    shopPic: pic1,
    customerName: bearer(task, place),
    shopNum: 20 + place,
    receiveShopNum: place ? undefined : 12,
  })),
);

/** The goods used in tasks, with the quantities that were issued so far. */
export const currentUses = (): InTask<TaskUse>[] =>
  taskUses.map(({ planned, ...use }) => ({
    ...use,
    ...(planned && { receiveShopNum: math.subtract(planned['outPlanCount'], planned['untreadCount']) }),
  }));

export const taskPurchases: InTask<TaskPurchase>[] = activities.flatMap(({ taskId, people }, index) =>
  [0, 1].map((place) => {
    // The first purchase has two lines, with quantities 5 and 6. The second has only the last
    // product, and its quantity is 5 because `line` starts from 0 again after the slice.
    const lines = [goods[3]!, goods[4]!].slice(place).map((product, line) => {
      const entry = toOrderLine(product, 5 + line);
      // The quantity is kept under both names: `shopNum` goes with the purchase, while `sumOf`
      // reads `orderQuantity` for the total.
      return { ...entry, shopPic: product.pic1, shopNum: entry.orderQuantity };
    });
    return {
      taskId,
      dispatchNo: billNumber('SG', nextTaskRecord(), daysAgo(place)),
      customerName: at(suppliers, index + place).companyName,
      createDate: daysAgo(place, '14:00').getTime(),
      staffName: people[0]!.staffName,
      bossName: '王芳',
      auditStaffDTOS: place ? undefined : [{ staffName: '王芳' }, { staffName: '陈静' }],
      notTreatyShopList: lines,
      money: sumOf(lines),
    };
  }),
);

/**
 * Each activity gets two expenses: 4800 with one invoice from today, and 36.5 with two invoices
 * from yesterday. The second has a fraction, so amounts can't be taken for whole yuan.
 */
export const taskExpenses: InTask<TaskExpense>[] = activities.flatMap((task) =>
  ['场地费', '手续费'].map((subjectName, place) => ({
    taskId: task.taskId,
    approveNo: billNumber('BX', nextTaskRecord(), daysAgo(place)),
    createDate: daysAgo(place).getTime(),
    customerName: bearer(task, place),
    subjectName,
    invoiceNumber: place + 1,
    money: place ? 36.5 : 4800,
    staffName: task.people[place]!.staffName,
  })),
);

/** The files of tasks. `isPlanned` marks those from before the beginning of the activity. */
export const taskFiles: InTask<TaskFile & { isPlanned?: boolean }>[] = ofTypes('MARKET_ACTIVITY').flatMap(({ taskId, people }) => {
  // The fields that the three files of a task have in common.
  const own = { taskId, createDate: daysAgo(3).getTime(), staffName: people[0]!.staffName };
  return [
    { ...own, fileName: '活动方案.pdf', filePath: 'files/proposal.pdf', fileSize: 2_306_867, isPlanned: true },
    { ...own, fileName: '场地合同（尚未上传）', filePath: undefined, fileSize: undefined, isPlanned: true },
    {
      ...own,
      fileName: '现场照片',
      filePath: 'goods/tiles.png',
      fileUrl: 'goods/tiles.png',
      fileSize: 5120,
      blurb: '开幕当天的展台，左侧是新品区，右侧是洽谈区。人流集中在上午十点到十一点半，下次展台可以往入口方向移动，并多准备一倍的样册。',
    },
  ];
});

/** The projects of tasks. Most have no result yet. */
export const taskProjects: InTask<TaskProject>[] = activities.flatMap(({ taskId, people }) =>
  ['布置展台', '接待客户', '回访客户'].map((checkName, place) => ({
    taskId,
    marketActivityUserId: nextTaskRecord(),
    staffId: people[place]!.staffId,
    checkName,
    handlingResults: place ? undefined : '已按方案布置完毕',
    createDate: daysAgo(5).getTime(),
  })),
);

/** The invited customers, and whether they came. */
export const taskCustomers: InTask<TaskCustomer>[] = tasks
  .filter(({ type }) => type === 'MARKET_ACTIVITY' || type === 'MEMBER_ACTIVITY')
  .flatMap((task) =>
    task.customerIds.map((id, place) => {
      const { companyName: customerName, concatName, phone } = crmCustomers().find(({ companyId }) => companyId === id)!;
      // Invitations exist before a task begins, so this list filters by type alone and doesn't use
      // `ofTypes`. In a task that has not begun, nobody can have signed in, and all its customers
      // are `to_start`.
      const signinType = isBegun(task) ? at(['signed_in', 'no_sign_in', 'to_start', undefined] as const, place) : 'to_start';
      return { id: nextTaskRecord(), taskId: task.taskId, customerName, concatName, phone, signinType };
    }),
  );

/** The people who take part in services. */
export const serviceStaff: ServiceStaff[] = tasks
  .filter(({ type }) => type === 'OTHER_SERVICE')
  .flatMap((task) =>
    task.people.flatMap(({ staffId, staffName }, place) =>
      at([['上门查看', '交付验收'], ['联系客户'], ['准备物料']], place).map((serviceContent) => ({
        id: nextTaskRecord(),
        otherServiceId: task.taskId,
        staffId,
        staffName,
        serviceContent,
        handlingResult: place === 1 && isBegun(task) ? '客户约定周五上午' : undefined,
        createDate: daysAgo(6).getTime(),
      })),
    ),
  );

/** Finds the task of an activity. The request has its id or its number. */
export const activityOf = (asked: { activityNo?: unknown; marketingActivityId?: unknown; activityType?: ActivityType }): StoredTask =>
  findTask({ taskId: asked.marketingActivityId, activityNo: asked.activityNo });
