/*
 * Leads sales projects from a pool through an application, a first approval, bargaining and a
 * final approval to a task and, for products, an order. workflowFlag holds the step an application
 * has reached, and isApprove marks whose turn it is within an approval stage. Work that takes time
 * is stored as a due time, which settle acts on when the data is read. All records are in arrays
 * in memory, and services and products share them. Loading the module plays sample projects
 * through the same functions.
 */
import type {
  ApplicationState,
  ApprovalStage,
  DecodeNode,
  PoolProject,
  ProductNeed,
  ProjectApplication,
  ProjectApprover,
  ProjectBook,
  ProjectDocument,
  ProjectKind,
  ProjectOrder,
  ProjectProduct,
  ProjectTask,
  StageFile,
} from '@/api/records/saleProjects/saleProjects';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, passOn, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods, type Goods, goods, namesOf } from '../goods';
import { customers } from '../partners';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Projects for selling services and products: the pool, the applications, and the tasks and orders. */

type Side = ProjectKind['projectManageType'];
/**
 * Adds the kind to a record, so that services and products can lie in one array and still be told
 * apart.
 */
export type Stored<Row> = Row & ProjectKind;

/**
 * One counter serves pool entries, applications, tasks, their stages, documents and order numbers,
 * so the sequence in which records are made decides their ids.
 */
const nextId = idsAfter(70_000);

/** The time that colleagues need for their work on a computer, such as writing application books and confirming orders. */
const soon = 8_000;

// Products

/** The data of a product in a project. */
const toProduct = (product: Goods): ProjectProduct => {
  const { productId, classId, brandId, baseUnitName, unitType } = product;
  return { ...namesOf(product), productId, classId, brandId, unitType, unitName: baseUnitName, baseUnitName };
};

/**
 * Without a unit name, both unit fields are left out instead of being set to undefined.
 */
const service = (productId: string, productName: string, unitName?: string): ProjectProduct => ({
  productId,
  productName,
  classId: '590',
  className: '工程服务',
  unitType: 'Weight_Unit',
  ...(unitName && { unitName, baseUnitName: unitName }),
});

/**
 * fillSide takes the first four products of each side, so both lists need at least four. Forbidden
 * goods are filtered once, at load.
 */
export const productsOf: Record<Side, ProjectProduct[]> = {
  SERVICE_PROJECT: [
    service('7951', '室内装修设计', '平方米'),
    service('7952', '瓷砖铺贴施工', '平方米'),
    service('7953', '外墙翻新工程', '平方米'),
    service('7954', '年度维保', '年'),
    // The unit of this service is unknown.
    service('7955', '现场勘测'),
  ],
  PRODUCT_PROJECT: goods.filter(({ isForbidden }) => !isForbidden).map(toProduct),
};

/** The attributes with their ids. For one of them, the company has its own name. */
export const attributeNames = ['品牌', '规格', '型号', '尺寸', '颜色', '材质', '其他'].map((name, index) => ({
  name,
  value: String(31 + index),
  replaceName: name === '品牌' ? '厂牌' : undefined,
}));

/**
 * Values are split at spaces, so a single value can't contain one. Each inner key has to be a name
 * in attributeNames, because attributesOf relies on finding it.
 */
const offered: Record<string, Record<string, string>> = {
  瓷砖: { 规格: '哑光 抛光 防滑', 尺寸: '600×600 800×800 900×1800', 颜色: '米白 浅灰 深灰', 材质: '瓷质 炻质' },
  涂料: { 规格: '18升 20升', 型号: 'N1 N2', 颜色: '象牙白 天青 定制色' },
};

/** The possible attributes of a new product in a class. */
export const attributesOf = (className: string) =>
  Object.entries(offered[className] ?? {}).map(([name, values]) => {
    const attrId = attributeNames.find((attribute) => attribute.name === name)!.value;
    // A value's id is the attribute's id followed by its position: 尺寸 has the id 34, so its three
    // sizes get 340, 341 and 342.
    return { attrId, attrs: values.split(' ').map((attrName, index) => ({ attrName, attrValueId: `${attrId}${index}` })) };
  });

const rule = (id: string, attrName: string): DecodeNode => ({ id, attrName });

/** The groups of goods. Tools have none. */
const groups: Record<string, DecodeNode> = {
  瓷砖: { id: '411', groupName: '瓷砖', ruleList: [rule('4111', '尺寸'), rule('4112', '颜色')] },
  涂料: { id: '412', groupName: '涂料', ruleList: [rule('4121', '规格')] },
};
export const goodTypes: DecodeNode[] = [
  { id: '41', attrName: '建筑材料', ruleList: Object.values(groups) },
  {
    id: '42',
    attrName: '施工工具',
    ruleList: [
      { id: '421', groupName: '手动工具' },
      { id: '422', groupName: '电动工具' },
    ],
  },
];
/**
 * Finds the class name through any product of that class, then the group by that name. A class
 * without products or without a group gives undefined.
 */
export const goodTypeOf = (classId: string): DecodeNode | undefined =>
  groups[goods.find((product) => product.classId === classId)?.className ?? ''];

// The pool

export const pool: (Stored<PoolProject> & { applyFlag: boolean })[] = [];

/**
 * The generated fields follow the entry, so an id or number that comes with it is replaced.
 * applyFlag turns true in apply, when an application names this approveNo.
 */
export function addToPool(entry: Stored<PoolProject>, date = new Date()): void {
  const projectPoolId = nextId();
  const approveNo = billNumber('XMC', projectPoolId.slice(-3), date);
  pool.unshift({ ...entry, projectPoolId, approveNo, createDate: dateTime(date), applyFlag: false });
}

// Applications

export interface StoredApplication extends Stored<ProjectApplication> {
  /**
   * apply sets the fields declared here, so the other functions can use them without a check.
   */
  projectApplyId: string;
  projectNo: string;
  workflowFlag: ApplicationState;
  projectApplyApprovalDTOS: ProjectApprover[];
  /** The time at which the application book will be written. */
  writtenAt?: number;
}

/**
 * apply, order, addTask and addDocument put new records at the front, and the samples rely on this
 * when they take the first task as the latest.
 */
export const applications: StoredApplication[] = [];
/**
 * confirmedAt is the time in milliseconds at which production starts. Without it, settle leaves
 * the order alone.
 */
export const orders: (ProjectOrder & { orderNo: string; confirmedAt?: number })[] = [];
export const tasks: Stored<ProjectTask>[] = [];
export const documents: Stored<ProjectDocument>[] = [];

/** The approvers of each stage, in their order. One person is in both stages. */
const approvers: Record<ApprovalStage, string[]> = {
  PROJECT_APPLY_APPROVAL: ['wangfang', 'luwenbo'],
  PROJECT_FINAL_APPROVAL: ['jinhuimin', 'wangfang', 'shenguoping'],
};

/**
 * Makes one row for each person and stage, five in all, so someone in both stages has two
 * independent rows. serialNo starts at 1 again in each stage. At first just the first approver of
 * the first stage has the turn; the final stage opens when quote calls ask.
 */
const approversFor = (projectApplyId: string): ProjectApprover[] =>
  Object.entries(approvers).flatMap(([approvalType, names]) =>
    names.map((userName, index) => {
      const { staffId, staffName, departmentName } = findStaff(userName)!;
      return {
        userName,
        staffId,
        staffName,
        departmentName,
        approvalType: approvalType as ApprovalStage,
        serialNo: index + 1,
        projectApplyId,
        projectApplyBookId: `${projectApplyId}1`,
        isApprove: approvalType === 'PROJECT_APPLY_APPROVAL' && !index,
      };
    }),
  );

/** Completes the application books whose time has come. */
function settle(): void {
  for (const application of applications) {
    // No time, or zero, means that nothing is due.
    if (!application.writtenAt || application.writtenAt > Date.now()) continue;
    // HAS_EDIT is what lets the first approval begin. Clearing writtenAt keeps the next read from
    // setting the dates and the state again.
    Object.assign(application, { editStatus: 'HAS_EDIT', writtenAt: undefined, projectStartDate: inDays(10), projectEndDate: inDays(100) });
    if (application.projectManageType === 'PRODUCT_PROJECT') Object.assign(application, { installType: 'INSTALL_TRUE', installCycle: 15 });
  }
  for (const order of orders) {
    if (!order.confirmedAt || order.confirmedAt > Date.now()) continue;
    Object.assign(order, { orderStatus: 'In_Production', confirmedAt: undefined });
  }
}

/**
 * No timer completes due work: it happens on reading, here and in currentOrders. The plain
 * `applications` array can still show a book as unwritten after its time has come.
 */
export function currentApplications(): StoredApplication[] {
  settle();
  return applications;
}

export function currentOrders(): typeof orders {
  settle();
  return orders;
}

/**
 * Settles due work first, then returns the stored object itself, so changes made to it by the
 * caller last. Numeric ids match because both sides are strings.
 */
export function findApplication(id: unknown): StoredApplication {
  return currentApplications().find(({ projectApplyId }) => projectApplyId === String(id)) ?? refuse('单据不存在或已被处理');
}

/**
 * Shares of the price. They add up to 0.8, so a price of 100 has costs of 80 and a planned profit
 * of 20.
 */
const costs = [
  ['产品直接材料成本', 0.45],
  ['直接人工成本', 0.2],
  ['制造费用', 0.08],
  ['运输安装费用', 0.07],
] as const;
const costOf = (price: ProjectApplication['unitPrice']): number => math.add(...costs.map(([, part]) => math.multiply(price, part)));

/** The planned price and unit, which may have been changed. */
const budgetOf = ({ unitPrice, unitName }: ProjectApplication, userName: string, date: Date) => ({
  date: dateTime(date),
  staffName: findStaff(userName)?.staffName,
  price: unitPrice,
  unitName,
  profit: math.subtract(unitPrice, costOf(unitPrice)),
});

/**
 * The generated fields follow the entry, so it can't bring its own number, state or approvers. A
 * past `date` affects the dates shown and the number, but the book is still written 8 seconds from
 * the present.
 */
export function apply(entry: Stored<ProjectApplication>, userName: string, date = new Date()): StoredApplication {
  const projectApplyId = nextId();
  const application: StoredApplication = {
    ...entry,
    projectApplyId,
    projectNo: billNumber(entry.projectManageType === 'SERVICE_PROJECT' ? 'FWX' : 'CPX', projectApplyId.slice(-3), date),
    managerNo: entry.managerCode,
    workflowFlag: 'TO_BE_PROJECT',
    editStatus: 'NOT_EDIT',
    createDate: dateTime(date),
    createUser: userName,
    projectApplyApprovalDTOS: approversFor(projectApplyId),
    projectQuateDTOS: [],
    projectBudgetDTOS: [budgetOf(entry, userName, date)],
    writtenAt: Date.now() + soon,
  };
  applications.unshift(application);
  // The approval is filed under projectNo, the same key that approve passes to passOn and decide.
  askFor(application.projectNo);
  // The first test keeps pool drafts, which have no approveNo, from matching an application that
  // names no pool project.
  for (const project of pool) if (project.approveNo && project.approveNo === entry.projectPoolNo) project.applyFlag = true;
  return application;
}

export function changeApplication(entry: ProjectApplication, userName: string): void {
  const application = findApplication(entry.projectApplyId);
  // The first agreement changes this state to TO_BE_PROJECT_IN and so closes the application to
  // changes. A rejection in the first stage opens it again.
  if (application.workflowFlag !== 'TO_BE_PROJECT') throw '该项目已在审批，不能修改';
  // Has to be worked out before the assignment below replaces the old price. Both are compared as
  // numbers, so '88.50' equals 88.5, and a difference in either direction counts.
  const isDearer = Number(entry.unitPrice) !== Number(application.unitPrice);
  Object.assign(application, entry, { managerNo: entry.managerCode });
  // Reads the application after the assignment, so the new price and unit are added while the
  // earlier plans stay in the list.
  if (isDearer) application.projectBudgetDTOS?.push(budgetOf(application, userName, new Date()));
}

/** The present content of the application book. */
export function bookOf(application: StoredApplication): ProjectBook {
  const { unitPrice } = application;
  // Made anew on each call and not stored, so the costs follow the present price: 200 gives 90,
  // 40, 16 and 14. The phases run from day 10 to day 100, the same span that settle gives a
  // project.
  return {
    ...application,
    productName: application.productName ?? application.className,
    background: `${application.customerName ?? '客户'}计划在年内完成该项目，要求按期交付并提供质保。`,
    costList: costs.map(([label, part]) => ({ label, value: math.multiply(unitPrice, part) })),
    materialFactor: 1.05,
    phaseList: [
      { phaseName: '方案设计', startDate: inDays(10), endDate: inDays(25), content: '完成方案并由客户确认' },
      { phaseName: '实施', startDate: inDays(26), endDate: inDays(85), content: '按计划组织生产与施工' },
      { phaseName: '验收', startDate: inDays(86), endDate: inDays(100) },
    ],
  };
}

/**
 * Returns the stored rows in their order of approval, so changing a row changes the application.
 * approve and ask depend on both.
 */
const stagesOf = (application: StoredApplication, stage: ApprovalStage): ProjectApprover[] =>
  application.projectApplyApprovalDTOS.filter(({ approvalType }) => approvalType === stage);

/** Begins a stage of the approval, perhaps again. Earlier remarks stay. */
function ask(application: StoredApplication, stage: ApprovalStage): void {
  // `!index` is true for the first row alone, which gets the turn. The old results must go,
  // because approve takes the first row without a result as the next approver.
  for (const [index, each] of stagesOf(application, stage).entries())
    Object.assign(each, { isApprove: !index, approvalResult: undefined, approvalDate: undefined });
}

const stageNames = ['方案设计', '实施', '验收'];

/**
 * Copies the manager and the dates as they are now, so later changes to the application don't
 * reach the task. Each stage gets its own id, by which addStageFile finds it.
 */
function addTask(application: StoredApplication, date = new Date()): Stored<ProjectTask> {
  const { projectManageType, projectName, projectNo, managerName: staffName, projectStartDate, projectEndDate } = application;
  const task: Stored<ProjectTask> = {
    projectManageType,
    projectTaskId: nextId(),
    projectName,
    projectNo,
    staffName,
    createDate: dateTime(date),
    taskName: '项目实施',
    taskStatus: 'WAIT_START',
    startDate: projectStartDate,
    endDate: projectEndDate,
    projectTaskStageDTOS: stageNames.map((stageName) => ({ id: nextId(), stageName, endDate: projectEndDate, fileList: [] })),
  };
  tasks.unshift(task);
  return task;
}

/** Adds a file to a stage of a task, which completes the stage. */
export function addStageFile(stageId: unknown, file: StageFile): void {
  // The caller gives no task, so all of them are searched for the stage. The first match ends the
  // search, and an unknown id reaches the throw after the loop.
  for (const task of tasks) {
    const stages = task.projectTaskStageDTOS ?? [];
    const stage = stages.find(({ id }) => id === String(stageId));
    if (!stage) continue;
    stage.fileList = [...(stage.fileList ?? []), file];
    // With three stages, files in one or two of them give HAVE_IN, and at least one file in each
    // gives END. Further files in the same stage make no difference.
    task.taskStatus = stages.every(({ fileList }) => fileList?.length) ? 'END' : 'HAVE_IN';
    return;
  }
  throw '任务阶段不存在';
}

/**
 * The defaults precede the entry, so a caller can choose another state or type, while the id,
 * number and date follow it and can't be replaced. An explicit undefined also overrides a default,
 * which is how one sample loses its deleteSign.
 */
export function addDocument(entry: Stored<ProjectDocument>, date = new Date()): Stored<ProjectDocument> {
  const id = nextId();
  const document: Stored<ProjectDocument> = {
    documentStatus: 'WAIT_SUBMIT',
    documentType: 'UPLOAD',
    createType: 'ADD',
    deleteSign: true,
    ...entry,
    id,
    approveNo: billNumber('WD', id.slice(-3), date),
    createDate: dateTime(date),
  };
  documents.unshift(tellAsked(document, document.approveNo!));
  return document;
}

/** The data of a project that its documents contain. */
const projectOf = (application: StoredApplication) => {
  const { projectManageType, projectApplyId, projectNo, projectName, customerId, customerName } = application;
  const { managerId, managerName, projectStartDate, projectEndDate } = application;
  return {
    projectManageType,
    projectApplyId,
    projectNo,
    projectName,
    customerId,
    customerName,
    managerId,
    managerName,
    projectStartDate,
    projectEndDate,
  };
};

/**
 * The order waits for confirmation until its 8 seconds are over and settle moves it to
 * In_Production. It copies contractNo, so that has to be set before the call.
 */
function order(application: StoredApplication, date = new Date()): (typeof orders)[number] {
  const { projectName, projectNo, customerName, installType, editStatus, contractNo, orderQuantity, unitName } = application;
  const placed = {
    projectName,
    projectNo,
    customerName,
    installType,
    editStatus,
    contractNo,
    createDate: dateTime(date),
    orderNo: billNumber('XS', nextId().slice(-4), date),
    version: 'V1.0',
    orderStatus: 'Wait_Confirmed',
    confirmedAt: Date.now() + soon,
    projectOrderMerchandiseDTOS: [{ unitName, pendingQuantity: orderQuantity }],
  };
  orders.unshift(placed);
  return placed;
}

/** Moves an application on when all approvers of a stage have agreed. */
function pass(application: StoredApplication, stage: ApprovalStage, date = new Date()): void {
  if (stage === 'PROJECT_APPLY_APPROVAL') {
    application.workflowFlag = 'BARGAINING';
    // The approved application is also filed as a document, already APPROVED and marked as made by
    // the system.
    addDocument({ ...projectOf(application), documentType: 'PROJECT_APPLY', documentStatus: 'APPROVED', createType: 'SYSTEM' }, date);
    return;
  }
  application.workflowFlag = 'AGREE_APPROVAL';
  // A contract number that came with an offer is kept, and otherwise one is made. This stands
  // before the call of order, which copies the number.
  application.contractNo ??= billNumber('HT', application.projectApplyId.slice(-3), date);
  addTask(application, date);
  if (application.projectManageType === 'PRODUCT_PROJECT') order(application, date);
}

/** Saves an approver's decision. The next approver follows, or the application moves on or back. */
export function approve(application: StoredApplication, stage: ApprovalStage, given: ProjectApprover, date = new Date()): void {
  // A rejection leaves REJECT_EDIT, so this stage stays closed until settle has completed the new
  // book. The final stage isn't checked here, because quote opens it.
  if (application.editStatus !== 'HAS_EDIT' && stage === 'PROJECT_APPLY_APPROVAL') throw '立项申请书还未编辑，不能审批';
  const all = stagesOf(application, stage);
  // The row must belong to this user and have the turn, so nobody can decide early or twice. `all`
  // holds one stage, which keeps the two rows of the same person apart.
  const own = all.find(({ userName, isApprove }) => isApprove && userName === given.userName) ?? refuse('该项目已审批');
  // A decision by the first approver begins a new round.
  if (own === all[0]) ask(application, stage);
  const { approvalResult, approvalContent, approvalConclusion } = given;
  // Must follow ask, which clears the first row and gives it the turn; the other way round, the
  // first approver's decision would be wiped out.
  Object.assign(own, { approvalResult, approvalContent, approvalConclusion, approvalDate: dateTime(date), isApprove: false });
  if (approvalResult === 'NOT_AGREE') {
    decide(application.projectNo, given.userName!, 'ALREADY_REJECT', date, approvalContent ?? '');
    // Gives the turn back to the first approver, whose next decision starts a new round. Until
    // then the other results remain visible.
    all[0]!.isApprove = true;
    // A refused final approval returns to bargaining, where quote takes new offers. A refused
    // application returns to its start, and its book is written again after the usual delay.
    if (stage === 'PROJECT_FINAL_APPROVAL') Object.assign(application, { workflowFlag: 'BARGAINING', editStatus: 'REJECT_PRICE' });
    else Object.assign(application, { workflowFlag: 'TO_BE_PROJECT', editStatus: 'REJECT_EDIT', writtenAt: Date.now() + soon });
    return;
  }
  // Approvers get a result in turn, so the first row without one comes next. After the last
  // agreement there is none, and the stage is passed.
  const next = all.find((each) => !each.approvalResult);
  if (next) {
    next.isApprove = true;
    passOn(application.projectNo);
  } else {
    pass(application, stage, date);
    decide(application.projectNo, given.userName!, 'Already_Ratify', date, approvalContent ?? '');
  }
  // Reached with this flag when the first stage still has approvers to come. If the stage is
  // complete, pass has already set BARGAINING.
  if (application.workflowFlag === 'TO_BE_PROJECT') application.workflowFlag = 'TO_BE_PROJECT_IN';
}

interface Offer {
  quatePrice: number;
  quateProfit: number;
  lastFlag: 'YES' | 'NO';
  contractNo?: string;
}

/**
 * Adds an offer while bargaining is open. lastFlag and contractNo are taken out before the offer
 * is stored, since they concern the application. A last offer ends the bargaining and starts the
 * final approval.
 */
export function quote(
  application: StoredApplication,
  { lastFlag, contractNo, ...offer }: Offer,
  userName: string,
  date = new Date(),
): void {
  if (application.workflowFlag !== 'BARGAINING') throw '该项目已结束报价';
  const { unitName: quateUnitName } = application;
  const staffName = findStaff(userName)?.staffName;
  application.projectQuateDTOS = [
    ...(application.projectQuateDTOS ?? []),
    { ...offer, quateUnitName, staffName, createDate: dateTime(date) },
  ];
  // Saved with any offer, not just the last; pass then uses this number instead of making one.
  if (contractNo) application.contractNo = contractNo;
  if (lastFlag === 'NO') return;
  // HAS_EDIT also replaces the REJECT_PRICE that an earlier refusal left behind.
  Object.assign(application, { workflowFlag: 'WAIT_APPROVAL', editStatus: 'HAS_EDIT' });
  // After a refused round, some approvers still have results, and these must be cleared before the
  // stage begins again.
  ask(application, 'PROJECT_FINAL_APPROVAL');
  askFor(application.projectNo);
}

// The first records

const need = (product: ProjectProduct, quantity: number): ProductNeed => ({ ...product, quantity });

/**
 * `place` is a position in `customers`. The customer after it becomes the stakeholder, so that
 * position has to exist as well.
 */
function poolEntry(projectManageType: Side, place: number, kind: string, needs: ProductNeed[]): Stored<PoolProject> {
  const {
    companyId,
    shortname,
    companyName,
    linkmanName,
    phone,
    provinceName,
    provinceCode,
    cityName,
    cityCode,
    areaName,
    areaCode,
    address,
  } = customers[place]!;
  const manager = findStaff('zhaomingxuan')!;
  const other = customers[place + 1]!;
  return {
    projectManageType,
    projectName: `${shortname}${kind}`,
    customerId: companyId,
    customerName: companyName,
    departmentId: manager.departmentId,
    departmentName: manager.departmentName,
    managerId: manager.staffId,
    managerName: manager.staffName,
    managerCode: manager.staffNo,
    province: provinceName,
    provinceCode,
    city: cityName,
    cityCode,
    area: areaName,
    areaCode,
    addressDetail: address,
    otherDemand: '需在合同签订后两周内进场',
    poolCustomerDTOS: [
      {
        customerId: companyId,
        customerName: companyName,
        crmCompanyId: `C${companyId}`,
        customerRole: 'PURCHASER',
        liaisonMan: linkmanName,
        phone,
        role: '采购经理',
      },
      {
        customerId: other.companyId,
        customerName: other.companyName,
        crmCompanyId: `C${other.companyId}`,
        customerRole: 'STAKEHOLDER',
        liaisonMan: other.linkmanName,
        phone: other.phone,
        role: '监理',
      },
    ],
    poolProductDTOS: needs,
  };
}

const leader = findStaff('sunjiayi')!;

/** An application for a product, in the name of a customer. */
function seed(projectManageType: Side, place: number, kind: string, product: ProjectProduct, days: number, more: ProjectApplication = {}) {
  const { companyId, companyName, shortname } = customers[place]!;
  // `more` is spread last, so it can replace the price of 100, the quantity of 1 and the fields of
  // the product.
  const application = apply(
    {
      projectManageType,
      projectName: `${shortname}${kind}`,
      customerId: companyId,
      customerName: companyName,
      managerId: leader.staffId,
      managerName: leader.staffName,
      managerCode: leader.staffNo,
      departmentId: leader.departmentId,
      departmentName: leader.departmentName,
      ...product,
      unitPrice: 100,
      orderQuantity: 1,
      ...more,
    },
    'sunjiayi',
    daysAgo(days),
  );
  // Makes the book due at once, so the sample can be approved without waiting. Zero wouldn't do,
  // since settle takes it for no time at all.
  application.writtenAt = 1;
  settle();
  return application;
}

/** Lets the first `count` approvers of a stage agree. */
function agree(application: StoredApplication, stage: ApprovalStage, days: number, count = 9): void {
  // Each agreement passes the turn to the next person, so the rows have to be taken in order. The
  // default of 9 is more than a stage has and so means everyone.
  for (const { userName } of stagesOf(application, stage).slice(0, count))
    approve(application, stage, { userName, approvalResult: 'AGREE', approvalContent: '同意', approvalConclusion: '' }, daysAgo(days));
}

/** Adds offers. With `isLast`, the last one is final. */
function offer(application: StoredApplication, days: number, prices: number[], isLast = false): void {
  prices.forEach((price, index) => {
    // With `isLast`, the prices 150 and 135 give NO and YES. No offer can follow a YES, because
    // quote then refuses. The profit is counted from the planned price: 135 against 100 gives 35.
    const lastFlag = isLast && index === prices.length - 1 ? 'YES' : 'NO';
    quote(
      application,
      { quatePrice: price, quateProfit: math.subtract(price, application.unitPrice), lastFlag },
      'sunjiayi',
      daysAgo(days),
    );
  });
}

/**
 * Plays one sample through each step for one side. The steps of a project have to keep their
 * order, since approve and quote refuse a project that isn't ready for them.
 */
function fillSide(side: Side): void {
  const [first, second, third, fourth] = productsOf[side] as [ProjectProduct, ProjectProduct, ProjectProduct, ProjectProduct];
  const isService = side === 'SERVICE_PROJECT';
  const [kind, otherKind] = isService ? ['大堂翻新', '外墙维护'] : ['样板间供货', '全屋瓷砖'];
  addToPool(poolEntry(side, 9, otherKind, [need(second, 300)]), daysAgo(30));
  addToPool(poolEntry(side, 12, kind, [need(first, 120.5), need(third, 2)]), daysAgo(9));
  addToPool(poolEntry(side, 14, otherKind, [need(fourth, 1)]), daysAgo(2));
  // A draft without a number or contacts
  pool.unshift({
    projectManageType: side,
    projectPoolId: nextId(),
    approveNo: undefined,
    applyFlag: false,
    createDate: dateTime(daysAgo(1)),
    projectName: isService ? '园区维保意向' : '连锁门店意向',
    customerId: customers[20]!.companyId,
    customerName: customers[20]!.companyName,
    departmentName: undefined,
    managerName: undefined,
    province: undefined,
    otherDemand: undefined,
    poolCustomerDTOS: undefined,
    poolProductDTOS: undefined,
  });

  // Empty for services, which keep the quantity of 1 from seed, while products get 600.
  const design: ProjectApplication = isService ? {} : { projectType: 'EXISTING_SCHEME', payBatch: 1, orderQuantity: 600 };
  const newest = seed(side, 2, kind, first, 1, design);
  // seed has already completed this book, so it is set back to unwritten. It is due 400 seconds
  // after loading, far enough ahead for the settle calls of the later samples to leave it alone.
  Object.assign(newest, { editStatus: 'NOT_EDIT', writtenAt: Date.now() + 50 * soon });
  seed(side, 3, kind, second, 3, { ...design, unitPrice: 88.5 });
  // One of two approvers has agreed, so this project waits in TO_BE_PROJECT_IN.
  agree(seed(side, 4, otherKind, third, 8, design), 'PROJECT_APPLY_APPROVAL', 7, 1);

  const open = seed(side, 5, kind, first, 20, { ...design, unitPrice: 100 });
  agree(open, 'PROJECT_APPLY_APPROVAL', 18);
  // Neither offer is final, so the project stays open for more.
  offer(open, 12, [130, 120]);

  const waiting = seed(side, 6, otherKind, second, 30, { ...design, ...(!isService && { projectType: 'UPDATE_SCHEME', payBatch: 2 }) });
  agree(waiting, 'PROJECT_APPLY_APPROVAL', 28);
  offer(waiting, 25, [150, 135], true);
  // The first of three has agreed, and the project stays in WAIT_APPROVAL for the second.
  agree(waiting, 'PROJECT_FINAL_APPROVAL', 20, 1);

  const agreed = seed(side, 7, kind, first, 60, design);
  agree(agreed, 'PROJECT_APPLY_APPROVAL', 55);
  offer(agreed, 50, [140], true);
  agree(agreed, 'PROJECT_FINAL_APPROVAL', 45);
  // The final agreement above has just put the task of this project at the front.
  const [task] = tasks;
  // A file in one of three stages brings the task to HAVE_IN. The next task gets one in each stage
  // and so reaches END.
  addStageFile(task!.projectTaskStageDTOS![0]!.id, { fileName: '设计方案', filePath: 'projects/design.pdf' });
  const finished = addTask(agreed, daysAgo(44));
  finished.taskName = '现场勘测';
  for (const { id } of finished.projectTaskStageDTOS!) addStageFile(id, { fileName: '勘测照片', filePath: 'projects/site.png' });
  // A task without a person
  Object.assign(addTask(agreed, daysAgo(40)), { taskName: '售后回访', staffName: undefined, startDate: undefined, endDate: undefined });

  // Shared by the documents below. Fields written after the spread win, so `wordPath: undefined`
  // makes a document without a file.
  const file = { ...projectOf(agreed), wordPath: 'projects/plan.docx' };
  addDocument({ ...file, documentName: '施工组织方案' }, daysAgo(6));
  addDocument({ ...file, documentName: '会议纪要', wordPath: undefined }, daysAgo(5));
  addDocument({ ...file, documentName: '材料清单', wordPath: 'projects/list.xlsx', documentStatus: 'WAIT_APPROVAL' }, daysAgo(5));
  // This document waits for another approver.
  addDocument(
    { ...file, documentName: '现场照片', wordPath: 'projects/site.png', documentStatus: 'WAIT_APPROVAL', isStart: false },
    daysAgo(4),
  );
  const settled = [
    addDocument({ ...file, documentName: '交底记录', documentStatus: 'ALREADY_REJECT' }, daysAgo(20)),
    addDocument({ ...file, documentName: '竣工图', wordPath: 'projects/final.pdf', documentStatus: 'APPROVED' }, daysAgo(18)),
    addDocument({ ...file, documentName: '旧版方案', documentStatus: 'INVALID' }, daysAgo(30)),
    addDocument({ ...file, documentName: '归档报告', documentStatus: 'INVALID', deleteSign: undefined }, daysAgo(32)),
  ];
  // Turns the state of a document into the verdict recorded for it. Each state used in `settled`
  // needs an entry, because the cast below hides a missing one from the type check.
  const results = { ALREADY_REJECT: 'Already_Reject', APPROVED: 'Already_Ratify', INVALID: 'Already_Fail' };
  // The decisions are dated 17 days ago, a day after the newest of these documents was made.
  for (const { approveNo, documentStatus } of settled)
    decide(approveNo!, approver, results[documentStatus as keyof typeof results], daysAgo(17));
}

function fill(): void {
  fillSide('SERVICE_PROJECT');
  fillSide('PRODUCT_PROJECT');

  // A product that still has to be designed
  const tile = toProduct(findGoods('7001')!);
  // Just the class is passed to seed, without a product id or name, so bookOf shows the class name
  // instead.
  const { classId, className, unitType } = tile;
  const design = {
    projectType: 'DESIGN_NEW_SCHEME',
    payBatch: 1,
    orderQuantity: 2000,
    unitName: undefined,
    dimension: '900×1800',
  } as const;
  // These ids follow the numbering of attributesOf for 瓷砖: 342 is the third size, 350 the first
  // colour and 321 the second finish. Reordering the values in `offered` would separate the ids
  // from their names.
  const look = { dimensionId: '342', colorId: '350', colorName: '米白', stardId: '321', stardName: '抛光' };
  const designed = seed('PRODUCT_PROJECT', 8, '定制地砖', { classId, className, unitType }, 26, { ...design, ...look, unitPrice: 66 });
  // Stores the group and its two rules as a flat JSON list of three nodes. The nested ruleList
  // disappears, since JSON.stringify leaves out undefined fields.
  designed.productType = JSON.stringify([groups['瓷砖'], ...groups['瓷砖']!.ruleList!].map((node) => ({ ...node, ruleList: undefined })));
  agree(designed, 'PROJECT_APPLY_APPROVAL', 24);
  offer(designed, 20, [80], true);
  agree(designed, 'PROJECT_FINAL_APPROVAL', 12, 1);

  // Orders that are in later states than the last one.
  const [placed] = orders as [(typeof orders)[number]];
  // Copies the one order that the product side has made and replaces its number, state, date and
  // quantities. The copies are older, so they go to the end of the list.
  const later = (orderStatus: string, quantities: object, days: number): void => {
    const orderNo = billNumber('XS', nextId().slice(-4), daysAgo(days));
    const projectOrderMerchandiseDTOS = [{ unitName: '片', ...quantities }];
    orders.push({
      ...placed,
      orderNo,
      orderStatus,
      confirmedAt: undefined,
      createDate: dateTime(daysAgo(days)),
      projectOrderMerchandiseDTOS,
    });
  };
  // Without a due time, settle passes over this order, so it remains in Wait_Confirmed as a
  // lasting sample.
  placed.confirmedAt = undefined;
  later('In_Production', { pendingQuantity: 5 }, 50);
  // The four quantities add up to 600, the quantity of the product project that the order was
  // copied from.
  later('In_Delivery', { inProductionQuantity: 120, inStockQuantity: 80, loadingQuantity: 40, installingQuantity: 360 }, 80);
  later('Finished', {}, 160);
}

// Has to stay at the end, because the samples use the arrays and constant functions above, which
// don't exist until their lines have run.
fill();
