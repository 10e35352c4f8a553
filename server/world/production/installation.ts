import type {
  Installer,
  InstallBom,
  InstallBomLine,
  InstallProject,
  InstallProjectState,
  InstallReceipt,
  InstallSite,
  InstallState,
  InstallTask,
  InstallTaskState,
  InstallTeam,
  ReceivedMaterial,
  SiteChoice,
} from '@/api/records/production/installation';
import { math } from '@/core/unit/money';
import { approver, askFor, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods, goods } from '../goods';
import { suppliers } from '../partners';
import { projects as saleProjects } from '../projects';
import { type Body, idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { issue, planLine, plans, planStockOut, records, type StockOutPlan } from '../issuing/stockOut';

/** Installations at customers' places: the projects with their people and materials, and the work. */

interface Stored {
  billNo: string;
  createUser: string;
  /** Whether the user may approve the record. */
  isAudit?: boolean;
}

export type StoredProject = InstallProject & Stored & { projectManagementId: string; status: InstallProjectState };
export type StoredTeam = InstallTeam & Stored & { installTeamId: string };
export type StoredBom = InstallBom & Stored & { installBomId: string };
export type StoredReceipt = InstallReceipt & Stored & { installReceiveId: string };
export type StoredTask = InstallTask & { id: string; projectManagementId: string; dispatcherState: InstallTaskState };

export const projects: StoredProject[] = [];
export const teams: StoredTeam[] = [];
export const boms: StoredBom[] = [];
export const receipts: StoredReceipt[] = [];
export const tasks: StoredTask[] = [];

const nextId = idsAfter(6400);

/** The id, number, author and date of a new record. */
export function entered(letters: string, createUser: string, date = new Date()) {
  const id = nextId();
  return { id, made: { billNo: billNumber(letters, id, date), createUser, createDate: dateTime(date) } };
}

/** Companies that install for others, and the types of payments. */
export const outsourceCompanies = suppliers.slice(8, 20).map(({ companyId: unitId, companyName: unitName }) => ({ unitId, unitName }));
export const payTypes = ['安装费', '吊装费', '高空作业费'].map((payTypeName, index) => ({ payTypeId: String(6391 + index), payTypeName }));

/** The products of a customer's project. */
export function productsOf({ projectNo }: SiteChoice) {
  const place = saleProjects.findIndex((project) => project.projectNo === projectNo);
  return [0, 7, 13]
    .map((step) => goods[(place * 2 + step) % goods.length]!)
    .map(({ productId, productName }) => ({ productId, productName }));
}

const isAt =
  ({ projectNo, projectBatch }: InstallSite) =>
  (other: InstallSite): boolean =>
    other.projectNo === projectNo && other.projectBatch === projectBatch;
const siteOf = ({ projectName, projectNo, payBatch: projectBatch }: SiteChoice): InstallSite => ({ projectName, projectNo, projectBatch });

/** The approved projects that are not finished. They need people and materials. */
export const openSites = (): InstallSite[] => {
  const open = projects.filter(({ status }) => status === 'WAIT_START' || status === 'INSTALL').map(siteOf);
  return open.filter((site, place) => open.findIndex(isAt(site)) === place);
};

/** The materials in a project's approved bills of materials. */
export const listedMaterials = (site: InstallSite): InstallBomLine[] =>
  boms.filter((bom) => bom.status === 'APPROVED' && isAt(site)(bom)).flatMap(({ installBomItemList }) => installBomItemList ?? []);

// Requisitions and the warehouse

const planType = 'PROJECT_INSTALLATION';

/** Plans the issue of a requisition's materials in the warehouse. */
export function fetchMaterials(receipt: StoredReceipt): StockOutPlan {
  const { projectNo, projectName, projectBatch: batch, billNo: sourceFromNumber, createUser, productList } = receipt;
  const { projectId, customerId, customerName: customer } = saleProjects.find((project) => project.projectNo === projectNo) ?? {};
  const lines = (productList ?? []).map(({ productId, planQuantity }) => planLine(String(productId), Number(planQuantity)));
  const project = { installationId: `r${receipt.installReceiveId}`, projectId, projectNo, projectName, batch, customerId, customer };
  return planStockOut(planType, lines, { ...project, sourceType: planType, sourceFromNumber, createUser });
}

/** The materials that were issued for a requisition and not returned. */
const issuedFor = ({ billNo }: StoredReceipt): Body[] =>
  records
    .filter((record) => record['sourceFromNumber'] === billNo && record.outType === 'OUT_OF_STORAGE')
    .flatMap(({ storageOutItemList }) => storageOutItemList)
    .map((item) => ({ ...item, quantity: math.subtract(item['outPlanCount'], item['untreadCount']) }))
    .filter(({ quantity }) => quantity > 0);

/** The requisitions, with the progress of the warehouse. */
export function currentReceipts(): StoredReceipt[] {
  for (const receipt of receipts) {
    if (receipt.status === 'APPROVED' || receipt.status === 'WAIT_RECEIVE')
      receipt.status = issuedFor(receipt).length ? 'WAIT_RECEIVE' : 'APPROVED';
  }
  return receipts;
}

/** Cancels the issue of a requisition's materials. */
export function callOff(receipt: StoredReceipt): void {
  if (issuedFor(receipt).length) refuse('材料已出库，请先在安装出库中退回');
  const place = plans.findIndex(({ sourceFromNumber }) => sourceFromNumber === receipt.billNo);
  if (place >= 0) plans.splice(place, 1);
}

function received(project: StoredProject): ReceivedMaterial[] {
  const lines = receipts.filter(isAt(siteOf(project))).flatMap(issuedFor);
  return lines.map(({ productId, productName, unitName, quantity }) => {
    const price = findGoods(productId)?.unitPrice;
    return { productName, unitName, quantity, totalAmount: price ? math.multiply(price, quantity) : undefined };
  });
}

/** The projects, with the materials that were issued for them. */
export const currentProjects = (): StoredProject[] => projects.map((project) => ({ ...project, receiveList: received(project) }));

// The work

/** Makes the task for an approved project. */
export function dispatch(project: StoredProject, own: Partial<StoredTask> = {}): void {
  const { projectManagementId, customerName, projectName, productName, installType, outsourceCompanyName } = project;
  const id = nextId();
  tasks.unshift({
    id,
    projectManagementId,
    dispatcherState: 'WAIT_START',
    createDate: dateTime(),
    manufactureSn: billNumber('ZL', id),
    orderSn: billNumber('XS', id),
    programName: projectName,
    customerName,
    installType,
    outsourceCompanyName,
    taskName: `${productName ?? ''}安装`,
    constructionStartTime: inDays(1),
    constructionEndTime: inDays(8),
    lateTime: null,
    productInfo: [{ rackMountingSetName: productName, number: 1, affirmedProducts: productName }],
    rackMountingSetInfo: [],
    ...own,
  });
}

const projectOf = ({ projectManagementId }: StoredTask): StoredProject | undefined =>
  projects.find((project) => project.projectManagementId === projectManagementId);

/** The tasks with the people who do them: the project's team, once there is one. */
export const currentTasks = (): StoredTask[] =>
  tasks.map((task) => {
    const project = projectOf(task);
    const team = project && teams.find((each) => each.status === 'APPROVED' && isAt(siteOf(project))(each));
    const members = team?.installTeamItemDTOList?.flatMap(({ installTeamItemList }) => installTeamItemList ?? []);
    return { projectLeaderName: team?.staffName, staffInfo: members ?? project?.installStaffList, ...task };
  });

/** Moves a task to another state, and its project with it. */
export function moveTask(task: StoredTask, state: InstallTaskState): void {
  task.dispatcherState = state;
  const project = projectOf(task);
  if (project) project.status = state === 'END' ? 'ENDED' : 'INSTALL';
}

// The first records

const people = (names: string): Installer[] =>
  names.split(' ').flatMap((name) => {
    const { staffId, staffName, staffNo } = findStaff(name) ?? {};
    return staffId ? [{ staffId, staffName, staffNo }] : [];
  });

/** Adds the approval of a bill that was made some days ago. */
function pass({ billNo }: Stored, status: string | undefined, days: number): void {
  if (status === 'PENDING_APPROVAL' || status === 'WAIT_APPROVE') askFor(billNo);
  else if (status !== 'WAIT_SUBMIT') {
    const verdict = { EXPIRED: 'Already_Fail', ALREADY_REJECT: 'ALREADY_REJECT' }[status ?? ''] ?? 'Already_Ratify';
    decide(billNo, approver, verdict, daysAgo(days - 1));
  }
}

function seedProject(status: InstallProjectState, place: number, installers: string, own: Partial<StoredProject> = {}): StoredProject {
  const days = place + 2;
  const { id: projectManagementId, made } = entered('AZXM', 'wangfang', daysAgo(days));
  const { customerId, customerName, projectName, projectNo, payBatch } = saleProjects[place]!;
  const company = outsourceCompanies[place % outsourceCompanies.length]!;
  const project: StoredProject = {
    ...made,
    projectManagementId,
    status,
    customerId,
    customerName,
    projectName,
    projectNo,
    payBatch,
    ...productsOf({ projectNo })[0],
    ...(installers
      ? { installType: 'AUTONOMOUS_INSTALL', installStaffList: people(installers) }
      : { installType: 'OUTSOURCE_INSTALL', outsourceCompanyId: company.unitId, outsourceCompanyName: company.unitName }),
    ...own,
  };
  projects.push(project);
  pass(project, status, days);
  return project;
}

const reports = (...percents: number[]) =>
  percents.map((reportInstallation, index) => ({ reportTime: inDays(index - percents.length), reportInstallation }));

seedProject('WAIT_SUBMIT', 0, 'yaojinlong luguangming');
seedProject('ALREADY_REJECT', 1, '');
seedProject('WAIT_APPROVE', 2, 'jiangtiezhu');
// A record that another user has to approve
seedProject('WAIT_APPROVE', 3, '', { isAudit: false });
const planned = seedProject('WAIT_START', 4, 'luguangming');
const begun = seedProject('INSTALL', 5, 'yaojinlong');
const givenAway = seedProject('INSTALL', 6, '', { projectName: '和顺装饰城东商务区一期三号楼公共部位及地下车库出入口翻新' });
const ended = seedProject('ENDED', 7, 'yaojinlong jiangtiezhu');
seedProject('ENDED', 8, '', {
  customerName: undefined,
  outsourceCompanyId: undefined,
  outsourceCompanyName: undefined,
  productName: undefined,
});
seedProject('TO_BE_ACCEPTED', 9, 'luguangming');
seedProject('TO_BE_ACCEPTED', 10, '');
seedProject('ACCEPTED', 11, '', { revisePrice: '12800', settlement: '9600.5', costName: '安装费', acceptanceOpinion: '' });
seedProject('EXPIRED', 12, 'jiangtiezhu');

dispatch(planned);
const components = ['立柱组件', '横梁组件', '面板与收口条组件'].map((rackMountingSetName, index) => ({
  rackMountingSetName,
  number: (index + 1) * 12,
  affirmedProducts: begun.productName,
}));
const past = { constructionStartTime: inDays(-12), constructionEndTime: inDays(-2), createDate: dateTime(daysAgo(14)) };
dispatch(begun, { ...past, dispatcherState: 'INSTALL', productInfo: components, lateTime: 2, rackMountingSetInfo: reports(20, 45) });
// A task with few data
dispatch(givenAway, {
  dispatcherState: 'INSTALL',
  manufactureSn: undefined,
  orderSn: undefined,
  productInfo: undefined,
  rackMountingSetInfo: undefined,
});
dispatch(ended, { ...past, dispatcherState: 'END', lateTime: 0, rackMountingSetInfo: reports(30, 80, 100) });

function seedTeam(status: InstallState, project: StoredProject, leader: string, members: Record<string, string>, days: number): void {
  const { id: installTeamId, made } = entered('AZBZ', 'renzhiyuan', daysAgo(days));
  const installTeamItemDTOList = Object.values(members).map((names) => {
    const { departmentId, departmentName } = findStaff(names.split(' ')[0]!)!;
    return { departmentId, departmentName, installTeamItemList: people(names) };
  });
  const team = { ...made, installTeamId, status, ...siteOf(project), ...people(leader)[0], installTeamItemDTOList };
  teams.push(team);
  pass(team, status, days);
}

const builders = 'yaojinlong luguangming jiangtiezhu';
seedTeam('WAIT_SUBMIT', givenAway, 'renzhiyuan', { engineering: 'jiangtiezhu' }, 1);
seedTeam('PENDING_APPROVAL', begun, 'renzhiyuan', { engineering: 'luguangming', equipment: 'zhongjianhua tanqiming' }, 2);
seedTeam('APPROVED', begun, 'renzhiyuan', { engineering: builders, equipment: 'tanqiming' }, 6);
seedTeam('EXPIRED', ended, 'renzhiyuan', { engineering: 'jiangtiezhu' }, 12);

/** Reads a text such as "product quantity, product quantity". */
const quantities = (items: string): [productId: string, quantity: number][] =>
  items.split(', ').map((item) => {
    const [productId = '', quantity] = item.split(' ');
    return [productId, Number(quantity)];
  });

function seedBom(status: InstallState, project: StoredProject, items: string, days: number): void {
  const { id: installBomId, made } = entered('AZQD', 'luwenbo', daysAgo(days));
  const { productId, productName } = project;
  const installBomItemList = quantities(items).map(([id, dosage]) => {
    const { productName: name, baseUnitName: dosageUnitName, unitType: dosageUnitType } = findGoods(id)!;
    return { productId: id, productName: name, dosage, dosageUnitName, dosageUnitType };
  });
  const bom = { ...made, installBomId, status, ...siteOf(project), productId, productName, installBomItemList };
  boms.push(bom);
  pass(bom, status, days);
}

seedBom('WAIT_SUBMIT', planned, '7403 12.5, 7204 8', 1);
seedBom('PENDING_APPROVAL', givenAway, '7211 200', 2);
seedBom('APPROVED', begun, '7402 60, 7211 400, 7005 2', 7);
seedBom('EXPIRED', ended, '7402 5', 13);

function seedReceipt(status: InstallState, project: StoredProject, who: string, items: string, days: number): StoredReceipt {
  const { id: installReceiveId, made } = entered('AZLL', who, daysAgo(days));
  const { staffId, staffName, staffNo, departmentId, departmentName } = findStaff(who)!;
  const productList = quantities(items).map(([productId, planQuantity]) => {
    const { productName, baseUnitName: unitName, unitType, pic1: picturePath } = findGoods(productId)!;
    return { productId, productName, unitName, unitType, picturePath, planQuantity };
  });
  const person = { staffId, staffName, staffNo, departmentId, departmentName };
  const receipt: StoredReceipt = { ...made, installReceiveId, status, ...siteOf(project), ...person, productList };
  receipts.push(receipt);
  pass(receipt, status, days);
  return receipt;
}

seedReceipt('WAIT_SUBMIT', begun, 'yaojinlong', '7402 12.5', 0);
seedReceipt('WAIT_SUBMIT', planned, 'luguangming', '7005 3', 1);
seedReceipt('PENDING_APPROVAL', begun, 'yaojinlong', '7211 100, 7005 1', 1);
fetchMaterials(seedReceipt('APPROVED', begun, 'luguangming', '7211 50', 2));
const waiting = fetchMaterials(seedReceipt('APPROVED', begun, 'yaojinlong', '7402 20, 7005 2', 3));
issue({
  storageOutPlanId: waiting.storageOutPlanId,
  storageOutItemList: waiting.storageOutPlanItemList.map(({ storageOutPlanItemId, planCount: outPlanCount }) => ({
    placeId: '8001010101',
    warehouseId: '8001',
    warehouseName: '成品仓 A区 01架 01位',
    storageOutPlanItemId,
    outPlanCount,
  })),
});
seedReceipt('EXPIRED', ended, 'jiangtiezhu', '7402 5', 12);
