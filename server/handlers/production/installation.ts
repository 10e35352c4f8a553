/*
 * Serves installation work from the teams and material lists to the jobs on site. Teams, material
 * lists, receipts and projects share one approval pattern: each has its own course, and verdict
 * turns the approver's answer into a state. Approval has a further effect for two of them: an
 * approved receipt is passed to fetchMaterials and an approved project to dispatch. Afterwards
 * projects advance by moveProject and tasks by moveTask, and the present state is checked before
 * each of these steps. Tasks take progress reports until one reaches 100.
 */
import type { InstallVerdict, ProjectProductQuery } from '@/api/records/production/installation';
import { dateTime } from '../../world/dates';
import { findGoods, goods, namesOf } from '../../world/goods';
import {
  boms,
  callOff,
  currentProjects,
  currentReceipts,
  currentTasks,
  dispatch,
  entered,
  fetchMaterials,
  listedMaterials,
  moveTask,
  openSites,
  outsourceCompanies,
  payTypes,
  productsOf,
  projects,
  receipts,
  type StoredProject,
  tasks,
  teams,
} from '../../world/production/installation';
import { projects as saleProjects } from '../../world/projects';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const billStates = { entered: 'WAIT_SUBMIT', waiting: 'PENDING_APPROVAL', passed: 'APPROVED', failed: 'EXPIRED' };
/**
 * Projects wait under WAIT_APPROVE and stand at WAIT_START once approved; the other two states
 * come from billStates.
 */
const projectStates = { ...billStates, waiting: 'WAIT_APPROVE', passed: 'WAIT_START' };
const named = { billNo: 'billNo', state: 'status' } as const;

const teamCourse = approvedBills({
  rows: teams,
  id: 'installTeamId',
  ...named,
  states: billStates,
  kind: { type: 'INSTALL_TEAM', name: '安装班组', path: 'VodidiProdInstallTeam' },
});
const bomCourse = approvedBills({
  rows: boms,
  id: 'installBomId',
  ...named,
  states: billStates,
  kind: { type: 'INSTALL_BOM', name: '安装材料清单', path: 'VodidiProdInstallBom' },
});
const receiptCourse = approvedBills({
  rows: receipts,
  id: 'installReceiveId',
  ...named,
  states: billStates,
  kind: { type: 'INSTALL_RECEIVE', name: '安装领料单', path: 'VodidiProdInstallReceive' },
});
const projectCourse = approvedBills({
  rows: projects,
  id: 'projectManagementId',
  ...named,
  states: projectStates,
  kind: { type: 'INSTALL_PROJECT', name: '安装项目', path: 'VodidiProdInstallProject' },
});

/** The bills in a state. Returned ones are listed with the new ones. */
const bills = <Row extends Body>(rows: Row[], { status, ...asked }: Body) =>
  page(
    search(rows, { ...asked, status: status === 'WAIT_SUBMIT' ? ['WAIT_SUBMIT', 'ALREADY_REJECT'] : status }).filter(isWithin(asked)),
    asked,
  );

/**
 * AGREE gives APPROVED with the default states, but WAIT_START when the project states are passed
 * in. REJECT gives ALREADY_REJECT for both.
 */
const verdict = ({ approvalResult }: InstallVerdict, { passed, failed } = billStates): string =>
  ({ AGREE: passed, DISAGREE: failed, REJECT: 'ALREADY_REJECT' })[approvalResult];

/** The products that can be chosen as materials. */
const materials = goods
  .filter(({ classId, isForbidden }) => classId !== '501' && !isForbidden)
  .map((product) => {
    // This runs once, when the module loads, so bomGetProductByType searches a fixed list.
    const { productId, baseUnitName, unitType, pic1 } = product;
    return { ...namesOf(product), productId, baseUnitName, unitType, pic1 };
  });

const moveProject = (id: unknown, from: string, next: StoredProject['status'], more: Partial<StoredProject> = {}): void => {
  const project = projectCourse.find(id);
  if (project.status !== from) refuse('单据状态已变更，请刷新后重试');
  // The new status is assigned last, so a status inside `more` can't replace it.
  Object.assign(project, more, { status: next });
};

const findTask = (id: unknown, state: string) => {
  const task = tasks.find((each) => each.id === String(id)) ?? refuse('任务不存在或已被删除');
  // Asking for the expected state here keeps a repeated or late request from moving a task a
  // second time.
  return task.dispatcherState === state ? task : refuse('任务状态已变更，请刷新后重试');
};

const projectsFor = ({ customerId, projectName, projectNo, payBatch }: ProjectProductQuery) =>
  search(saleProjects, { customerId, projectName, projectNo, payBatch });

/** Installations at customers' places. */
export const installManagement = {
  vodidiProduction: {
    // The search runs on the site's own field names; only the result has projectBatch renamed to
    // payBatch.
    bomGetProjectName: (body) =>
      page(
        search(openSites(), body).map(({ projectBatch: payBatch, ...site }) => ({ ...site, payBatch })),
        body,
      ),

    installTeamPage: (body) => bills(teams, body),
    installTeamAdd: (body, userName) => {
      // `made` and the id are spread after the body, so what `entered` supplies wins over fields
      // of the same name in the request. The other add handlers do the same.
      const { id: installTeamId, made } = entered('AZBZ', userName);
      teamCourse.add({ ...body, ...made, installTeamId });
    },
    installTeamEdit: (body) => {
      const team = teamCourse.find(body.installTeamId);
      // An approved team can also be changed, as a member may need a substitute.
      if (team.status === 'APPROVED') Object.assign(team, body);
      else teamCourse.change(body);
    },
    installTeamSubmit: ({ idList }) => teamCourse.submit(idList),
    installTeamapprovApprove: ({ installTeamIdList, approvalRemark, ...decided }, userName) =>
      teamCourse.decide(installTeamIdList, verdict({ ...decided, approvalRemark }), userName, approvalRemark),
    installTeamCancel: ({ installTeamId }) => teamCourse.revoke(installTeamId),
    installTeamDelete: ({ installTeamIdList }) => teamCourse.remove(installTeamIdList),

    bomPage: (body) => bills(boms, body),
    // moduleId is taken out so that it doesn't end up in the stored list.
    bomAdd: ({ moduleId: _moduleId, ...body }, userName) => {
      const { id: installBomId, made } = entered('AZQD', userName);
      bomCourse.add({ ...body, ...made, installBomId });
    },
    bomEdit: ({ moduleId: _moduleId, ...body }) => bomCourse.change(body),
    bomSubmit: ({ idList }) => bomCourse.submit(idList),
    bomApprove: ({ installBomIdList, approvalRemark, ...decided }, userName) =>
      bomCourse.decide(installBomIdList, verdict({ ...decided, approvalRemark }), userName, approvalRemark),
    bomCancel: ({ installBomId }) => bomCourse.revoke(installBomId),
    bomDelete: ({ installBomIdList }) => bomCourse.remove(installBomIdList),
    bomGetProductByType: ({ condition, ...body }) => page(search(materials, { productName: condition }), body),

    installManageReceivePage: (body) => bills(currentReceipts(), body),
    installManageReceiveProjectPull: (body) =>
      page(
        search(openSites(), body).map((site) => ({ ...site, installBomExists: listedMaterials(site).length > 0 })),
        body,
      ),
    productMessagePull: ({ productName, ...body }) => {
      // The productName asked for is kept out of the call to listedMaterials and applied after the
      // renaming. unique comes before it, so a product that is listed several times is offered
      // once.
      const listed = listedMaterials(body).map(({ productId, productName: name, dosageUnitName: unitName, dosageUnitType: unitType }) => ({
        productId,
        productName: name,
        unitName,
        unitType,
        picturePath: findGoods(productId)?.pic1,
      }));
      return page(search(unique(listed, 'productId'), { productName }), body);
    },
    installManageReceiveAdd: (body, userName) => {
      const { id: installReceiveId, made } = entered('AZLL', userName);
      receiptCourse.add({ ...body, ...made, installReceiveId });
    },
    installManageReceiveEdit: (body) => receiptCourse.change(body),
    installManageReceiveSubmit: ({ idList }) => receiptCourse.submit(idList),
    installManageReceiveApprove: ({ installReceiveIdList, approvalRemark, ...decided }, userName) => {
      receiptCourse.decide(installReceiveIdList, verdict({ ...decided, approvalRemark }), userName, approvalRemark);
      // Materials are fetched only for AGREE and only after decide has returned. The receipts are
      // looked up by id here, as decide is given ids and not rows.
      if (decided.approvalResult === 'AGREE') installReceiveIdList.map(receiptCourse.find).forEach(fetchMaterials);
    },
    installManageReceiveCancel: ({ installReceiveId }) => {
      // callOff comes before revoke, so it gets the receipt in the state it had until then.
      callOff(receiptCourse.find(installReceiveId));
      receiptCourse.revoke(installReceiveId);
    },
    installManageReceiveDelete: ({ installReceiveIdList }) => receiptCourse.remove(installReceiveIdList),

    projectManagementPage: (body) => bills(currentProjects(), body),
    customerPullByFielProject: ({ status, ...body }) => page(unique(search(projects, { ...body, status }), 'customerId'), body),
    // The client's orderName is the projectName of the stored projects: it is renamed for the
    // search and renamed back in the result.
    projectPullByFielProject: ({ status, orderName, ...body }) =>
      page(
        unique(search(projects, { status, projectName: orderName }), 'projectName').map(({ projectName }) => ({ orderName: projectName })),
        body,
      ),
    projectManagementAdd: (body, userName) => {
      const { id: projectManagementId, made } = entered('AZXM', userName);
      projectCourse.add({ ...body, ...made, projectManagementId, status: 'WAIT_SUBMIT' });
    },
    projectManagementEdit: (body) =>
      // The former installers are removed unless the request names them again.
      projectCourse.change({ installStaffList: undefined, outsourceCompanyId: undefined, outsourceCompanyName: undefined, ...body }),
    subjectProjectManagement: ({ idList }) => projectCourse.submit(idList),
    projectManagementApprove: ({ projectManagementIdList, approvalRemark, ...decided }, userName) => {
      projectCourse.decide(projectManagementIdList, verdict({ ...decided, approvalRemark }, projectStates), userName, approvalRemark);
      // The arrow hands over the project alone; given directly, dispatch would also get the index
      // and the array from forEach.
      if (decided.approvalResult === 'AGREE') projectManagementIdList.map(projectCourse.find).forEach((project) => dispatch(project));
    },
    projectManagementCel: ({ projectManagementId }) => {
      const { status } = projectCourse.find(projectManagementId);
      // Once approved, a project can't be cancelled here, because WAIT_START and the states after
      // it aren't in the list.
      if (!['WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT_APPROVE'].includes(status)) refuse('单据状态已变更，请刷新后重试');
      projectCourse.cancel(projectManagementId);
    },
    projectManagementDel: ({ projectManagementIdList }) => projectCourse.remove(projectManagementIdList),
    // Acceptance takes two steps, from ENDED to TO_BE_ACCEPTED and from there to ACCEPTED.
    // moveProject refuses a step whose starting state doesn't fit, so the first can't be skipped.
    submitForAcceptance: ({ projectManagementId }) => moveProject(projectManagementId, 'ENDED', 'TO_BE_ACCEPTED'),
    acceptance: ({ projectManagementId, ...accepted }) => moveProject(projectManagementId, 'TO_BE_ACCEPTED', 'ACCEPTED', accepted),

    queryListByInstDispatch: (body) => page(search(currentTasks(), body).filter(isWithin(body)), body),
    queryListProjectListByInstDispatch: (body) => page(unique(search(tasks, body), 'programName'), body),
    queryItemByInstDispatch: ({ id }) => currentTasks().find((task) => task.id === String(id)),
    startByInstDispatch: ({ id }) => moveTask(findTask(id, 'WAIT_START'), 'INSTALL'),
    reportByInstDispatch: ({ id, ...report }) => {
      const task = findTask(id, 'INSTALL');
      const before = task.rackMountingSetInfo ?? [];
      // Progress may stand still but not fall: after a report of 40, another 40 is taken and 30 is
      // refused. The first report is compared with 0.
      if (Number(report.reportInstallation) < Number(before.at(-1)?.reportInstallation ?? 0)) refuse('安装进度不能小于上次报告的进度');
      // The history becomes a new array with this report at its end, where the next call looks for
      // the latest value.
      task.rackMountingSetInfo = [...before, { reportTime: dateTime(), ...report }];
      // Only a report of exactly 100 moves the task on to END.
      if (Number(report.reportInstallation) === 100) moveTask(task, 'END');
    },
  },
  vodidiOrder: {
    getProjectCustomer: (body) => page(unique(search(saleProjects, body), 'customerId'), body),
    // Several projects can share a product, so duplicates are dropped before the name search and
    // the paging.
    getProjectProduct: ({ productName, ...body }: Body) =>
      page(search(unique(projectsFor(body).flatMap(productsOf), 'productId'), { productName }), body),
  },
  vodidiHuman: {},
  account: {
    searchUnitInfoPage: (body) => page(search(outsourceCompanies, body), body),
    // Without a unit the list is empty; with one, the same payTypes are given whichever unit it
    // is.
    payTypeListSearchByUnitId: ({ unitId }) => ({ itemList: unitId ? payTypes : [] }),
  },
} satisfies Handlers;
