import type {
  Device,
  EndedWork,
  FaultCause,
  MaterialUse,
  RepairState,
  RepairVerdict,
  RepairWays,
  TaskId,
  TaskQuery,
  TaskState,
  Upkeep,
  UpkeepQuery,
  UsedGoods,
  WorkTask,
} from '@/api/records/equipment/maintenance';
import { math } from '@/core/unit/money';
import { askFor, decide, involve, requireAsked, tellAsked } from '../../world/approvals';
import { dateTime } from '../../world/dates';
import {
  causes,
  irregularUpkeep,
  keepingNumber,
  maintainedAssets,
  materialUses,
  outsourcedUpkeep,
  regularUpkeep,
  repairNumber,
  repairOf,
  repairProjects,
  repairs,
  reportOf,
  type StoredRepair,
  type StoredUpkeep,
  type StoredUse,
  upkeepOf,
  upkeepProjects,
  requisitionOf,
} from '../../world/equipment/maintenance';
import { workingLines } from '../../world/production/lines';
import { staff } from '../../world/staff';
import { closePlan, lapse, planLine, plans, planStockOut, type StockOutPlan } from '../../world/issuing/stockOut';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const moved = '单据状态已变更，请刷新后重试';

/** Whether a record belongs to a state. Returned ones are listed with the new ones. */
const inState = (state: string | undefined, own: string | undefined): boolean =>
  !state || own === state || (state === 'WAIT_SUBMIT' && own === 'ALREADY_REJECT');

const kept = ({ rel: _rel, pageId: _pageId, ...body }: Body): Body => body;

/** The different departments of some records, and their different devices. */
const departmentsIn = (rows: Device[], { departmentName, ...asked }: Body) =>
  page(search(unique(rows, 'departmentId'), { departmentName }), asked);
const devicesIn = (rows: Device[], { departmentId, equipmentName, ...asked }: Body) =>
  page(search(unique(rows, 'equipmentNo'), { departmentId, equipmentName }), asked);

// Repairs

const repairCourse = approvedBills<StoredRepair & Body>({
  rows: repairs,
  id: 'repairId',
  billNo: 'applyNo',
  state: 'repairStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'APPROVED', failed: 'CANCEL' },
  kind: {
    type: 'equipmentRepair',
    name: '设备维修',
    path: 'VodidiDeviceMaintenanceRepair',
    // A fault that was only reported has no number yet.
    has: ({ applyNo }) => Boolean(applyNo),
    // In this state a repair doesn't wait for an approval, but for the repairer.
    means: { WAIT: 'Already_Ratify' },
  },
});

const verdicts = { Agree: 'Already_Ratify', Refuse: 'Already_Fail', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

const repairsIn = ({ repairWays, repairStatus, departmentId, equipmentNo }: Body) =>
  search(repairs, { repairWays, departmentId, equipmentNo }).filter((repair) => inState(repairStatus, repair.repairStatus));

/** Changes a repair if it is in one of the given states. */
export function moveRepair(id: unknown, from: RepairState[], changed: Partial<StoredRepair>): StoredRepair {
  const repair = repairCourse.find(id);
  if (!from.includes(repair.repairStatus!)) refuse(moved);
  return Object.assign(repair, changed);
}

/** Turns a reported fault into a repair. It waits for approval, unless `entered` has another state. */
export function repairReported(repairId: StoredRepair['repairId'] | number | undefined, entered: Body): StoredRepair {
  const { applyNo, arrRepairRecord } = repairOf(entered);
  const repair = moveRepair(repairId, ['REPORT'], {
    repairStatus: 'PENDING',
    ...kept(entered),
    applyNo,
    arrRepairRecord: arrRepairRecord?.map((project) => ({ ...project, repairRecordId: `${repairId}${project.repairProjectId}` })),
  });
  return tellAsked(repair, applyNo!);
}

const byApprovalId = (ids: RepairVerdict['ids']): StoredRepair[] =>
  ids.map((id) => repairs.find((repair) => repair.id === String(id)) ?? refuse('单据不存在或已被删除'));

function approveRepairs({ ids, approvalOperate, approvalRemark }: RepairVerdict, userName: string): void {
  const decided = byApprovalId(ids);
  const next = { Agree: 'APPROVED', Refuse: 'CANCEL', ALREADY_REJECT: 'ALREADY_REJECT' }[approvalOperate];
  repairCourse.decide(
    decided.map(({ repairId }) => repairId),
    next,
    userName,
    approvalRemark,
  );
  if (approvalOperate !== 'Agree') return;
  for (const repair of decided) {
    repair.repairNo = repairNumber(repair);
    // An outside company chooses its own people, so its repair needs no dispatch.
    if (repair.repairWays === 'OUT_REPAIR') repair.repairStatus = 'WAIT';
  }
}

function approveSettlements({ ids, approvalOperate, approvalRemark }: RepairVerdict, userName: string): void {
  if (approvalOperate === 'ALREADY_REJECT') refuse('已决算不能驳回');
  for (const { repairId, applyNo } of byApprovalId(ids).map(requireAsked)) {
    // After a refusal, the settlement is entered again.
    moveRepair(repairId, ['SETTLE_PENDING'], { repairStatus: approvalOperate === 'Agree' ? 'SETTLEMENT' : 'ACCEPTED' });
    decide(applyNo!, userName, verdicts[approvalOperate], new Date(), approvalRemark);
  }
}

export const placeOf = (equipmentNo: unknown) => {
  const asset = maintainedAssets().find(({ assetsNo }) => assetsNo === equipmentNo);
  return asset && { departmentId: asset.departmentId, departmentName: asset.departmentName, departmentType: asset.departmentType };
};

// Upkeep

const insideCourse = approvedBills<StoredUpkeep & Body>({
  rows: irregularUpkeep,
  id: 'maintainInsideId',
  billNo: 'applyNo',
  state: 'maintainInsideStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'APPROVED', failed: 'CANCEL' },
  kind: { type: 'equipmentMaintainInside', name: '设备保养', path: 'VodidiDeviceMaintenanceMaintain' },
});

const outsideCourse = approvedBills<StoredUpkeep & Body>({
  rows: outsourcedUpkeep,
  id: 'maintainForeignId',
  billNo: 'applyNo',
  state: 'maintainForeignStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'WAIT', failed: 'CANCEL' },
  kind: { type: 'equipmentMaintainForeign', name: '委外保养', path: 'VodidiDeviceMaintenanceMaintain' },
});

const findRegular = (id: unknown): StoredUpkeep | undefined =>
  regularUpkeep.find(({ maintainInsideId }) => String(maintainInsideId) === String(id));
const findInside = (id: unknown): StoredUpkeep => findRegular(id) ?? insideCourse.find(id);

const statusOf = ({ maintainRegularStatus, maintainInsideStatus, maintainForeignStatus }: Upkeep): string | undefined =>
  maintainRegularStatus ?? maintainInsideStatus ?? maintainForeignStatus;

const inAskedState = (rows: StoredUpkeep[], asked: UpkeepQuery): StoredUpkeep[] =>
  rows.filter((upkeep) => inState(statusOf(asked as Upkeep), statusOf(upkeep)));

const upkeepIn = (rows: StoredUpkeep[]) => (asked: UpkeepQuery) => {
  const { departmentId, equipmentNo } = asked;
  return page(search(inAskedState(rows, asked), { departmentId, equipmentNo }), asked);
};

/** The records that nobody has reviewed yet. */
const toReview = (rows: StoredUpkeep[]) => (asked: UpkeepQuery) => upkeepIn(rows.filter(({ reviewRemark }) => !reviewRemark))(asked);

const ownUpkeep = ({ maintainType }: UpkeepQuery): StoredUpkeep[] => (maintainType === 'REGULAR' ? regularUpkeep : irregularUpkeep);
const searched = (rows: (asked: UpkeepQuery) => StoredUpkeep[]) => ({
  departments: (asked: UpkeepQuery) => departmentsIn(inAskedState(rows(asked), asked), asked),
  devices: (asked: UpkeepQuery) => devicesIn(inAskedState(rows(asked), asked), asked),
});
const [own, ofOthers] = [searched(ownUpkeep), searched(() => outsourcedUpkeep)];

function changeUpkeep(course: typeof insideCourse, id: 'maintainInsideId' | 'maintainForeignId', body: Upkeep): void {
  // New projects get ids of their own.
  const { applyNo: _applyNo, createDate: _createDate, ...changed } = upkeepOf(kept(body), id === 'maintainForeignId');
  const ofThis = changed.arrMaintainProject?.map((project) => ({ ...project, maintainInsideId: body.maintainInsideId }));
  course.change({ ...changed, [id]: body[id], ...(ofThis && { arrMaintainProject: ofThis }) });
}

// The work

const taskStates: Record<string, TaskState | undefined> = { WAIT: 'WAIT', DISPATCH: 'WAIT', UNDERWAY: 'UNDERWAY' };
const notYet = ['REPORT', 'WAIT_SUBMIT', 'ALREADY_REJECT', 'PENDING', 'APPROVED', 'CANCEL'];

type Status = 'repairStatus' | 'maintainRegularStatus' | 'maintainInsideStatus' | 'maintainForeignStatus';
type Stored = StoredRepair | StoredUpkeep;

const statusName = (record: Stored): Status =>
  (['repairStatus', 'maintainRegularStatus', 'maintainInsideStatus', 'maintainForeignStatus'] as const).find((name) => name in record)!;

/** A record with the state that its workers see. */
function taskOf(record: Stored): WorkTask {
  const name = statusName(record);
  const state = taskStates[Reflect.get(record, name)] ?? 'END';
  return { ...record, [name === 'maintainRegularStatus' ? 'maintainInsideStatus' : name]: state } as WorkTask;
}

/** The methods of one kind of work. */
function work(rows: () => Stored[]) {
  const find = ({ repairId, maintainInsideId, maintainForeignId }: TaskId): Stored =>
    rows().find((row) =>
      [
        [repairId, 'repairId'],
        [maintainInsideId, 'maintainInsideId'],
        [maintainForeignId, 'maintainForeignId'],
      ].some(([id, name]) => id !== undefined && String(Reflect.get(row, name as string)) === String(id)),
    ) ?? refuse('任务不存在或已被处理');
  const move = (record: Stored, from: TaskState, next: string): void => {
    const name = statusName(record);
    if (taskStates[Reflect.get(record, name)] !== from) refuse(moved);
    Reflect.set(record, name, next);
  };
  return {
    list: ({ status, equipmentName, ...asked }: TaskQuery) =>
      page(
        search(rows(), { equipmentName })
          .filter((row) => !notYet.includes(Reflect.get(row, statusName(row))))
          .map(taskOf)
          .filter((task) => (task.repairStatus ?? task.maintainInsideStatus ?? task.maintainForeignStatus) === status),
        asked,
      ),
    detail: (asked: TaskId) => taskOf(find(asked)),
    start: (asked: TaskId) => move(find(asked), 'WAIT', 'UNDERWAY'),
    end: ({ arrRepairRecord, arrMaintainRecord, description, pictureUrl, ...asked }: EndedWork) => {
      const record = find(asked) as StoredRepair & StoredUpkeep;
      const projects = record.arrRepairRecord ?? record.arrMaintainProject ?? record.arrMaintainRecord ?? [];
      const done = arrRepairRecord ?? arrMaintainRecord ?? [];
      if (done.length < projects.length) refuse('请填写全部项目的处理方法');
      move(record, 'UNDERWAY', statusName(record) === 'maintainRegularStatus' ? 'FINISH' : 'END');
      const idOf = (project: object): string => String(Reflect.get(project, 'repairRecordId') ?? Reflect.get(project, 'maintainRecordId'));
      for (const project of projects) {
        Object.assign(
          project,
          done.find((each) => idOf(each) === idOf(project)),
        );
      }
      Object.assign(record, { description, pictureUrl });
    },
  };
}

const repairsBy = (ways: RepairWays) => () => repairs.filter(({ repairWays }) => repairWays === ways);
const ownRepairs = work(repairsBy('INSIDE_REPAIR'));
const outsideRepairs = work(repairsBy('OUT_REPAIR'));
const ownKeeping = work(() => [...regularUpkeep, ...irregularUpkeep]);
const outsideKeeping = work(() => outsourcedUpkeep);

// Materials for it

const useCourse = approvedBills<StoredUse & Body>({
  rows: materialUses,
  id: 'receiveId',
  billNo: 'receiveNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
  kind: { type: 'equipmentMaintainReceive', name: '保养领用', path: 'VodidiDeviceMaintenanceUse' },
});

/** The warehouse's plans for approved requisitions, by number. They tell how much was collected. */
const fetched = new Map<string, StockOutPlan>();

const planGoods = ({ receiveNo, staffName, departmentName, goodsInfoList }: StoredUse): void => {
  const lines = (goodsInfoList ?? []).map(({ productId, planNum }) => planLine(String(productId), Number(planNum)));
  fetched.set(receiveNo, planStockOut('USE', lines, { sourceFromNumber: receiveNo, staffName, departmentName }));
};

function currentUse(use: StoredUse): StoredUse {
  const items = fetched.get(use.receiveNo)?.storageOutPlanItemList;
  if (!items) return use;
  const received = (line: UsedGoods, place: number): UsedGoods => ({
    ...line,
    receiveNum: math.subtract(items[place]?.['outPlanCount'], items[place]?.['untreadCount']),
  });
  return { ...use, goodsInfoList: use.goodsInfoList?.map(received) };
}

/** A material use as the list shows it. All values except the goods are in a record of their own. */
const listedUse = ({ goodsInfoList, receiveInfo: _id, ...receiveInfo }: StoredUse): MaterialUse => ({ goodsInfoList, receiveInfo });

const openPlanOf = ({ receiveNo }: StoredUse): StockOutPlan | undefined => plans.find((plan) => plan === fetched.get(receiveNo));

const causesFor = ({ repairHitchReason }: Body): FaultCause[] => search(causes, { repairHitchReason });

/** Repairs and maintenance of devices, and the materials for them. */
export const deviceUpkeep = {
  equipmentAssetsApi: {
    getAssetNameAdd: ({ departmentId, assetsName, ...asked }: Body) =>
      page(search(maintainedAssets(), { departmentId, assetsName }), asked),
  },
  momProduction: {
    list: ({ lineName, departmentId = '', ...asked }) =>
      page(
        search(
          workingLines()
            .filter(({ groups }) => groups?.some(({ groupId }) => String(groupId).startsWith(departmentId)))
            .map(({ productionLineId: id, productionLineName }) => ({ id, lineName: productionLineName })),
          { lineName },
        ),
        asked,
      ),
  },
  vodidiHuman: { getStaffListByPosName: ({ staffName }) => ({ staffList: search(staff, { departmentProperty: 'equipment', staffName }) }) },
  vodidiProduction: {
    // Reports
    findReportPage: (asked) => page(repairsIn(asked), asked),
    findReportPageDepart: (asked) => departmentsIn(repairsIn(asked), asked),
    findReportPageEquipment: (asked) => devicesIn(repairsIn({ repairStatus: asked.repairStatus }), asked),
    getByProductionLineId: ({ productionLineId }) =>
      workingLines().find((line) => line.productionLineId === String(productionLineId))?.devices ?? [],
    reportRepairAdd: (body) => void repairs.unshift(reportOf({ ...kept(body), ...placeOf(body.equipmentNo) })),
    reportRepairUpdate: ({ repairId, ...body }) => void moveRepair(repairId, ['REPORT'], { ...kept(body), ...placeOf(body.equipmentNo) }),
    reportRepairCancel: ({ repairId }) => void moveRepair(repairId, ['REPORT'], { repairStatus: 'CANCEL' }),
    reportRepairHandle: ({ repairId, handleFlag, ...body }) => {
      if (!handleFlag) return void moveRepair(repairId, ['REPORT'], { repairStatus: 'CANCEL', comments: body.comments });
      askFor(repairReported(repairId, body).applyNo!);
    },

    // Repairs
    getDeviceRepairList: (asked) => page(repairsIn(asked), asked),
    getDeprtmentSearch: (asked) => departmentsIn(repairs, asked),
    getAssetsNameSearch: (asked) => devicesIn(repairs, asked),
    findReasonAndCodeByEquipmentNoAndProject: (asked) => causesFor(asked),
    getRepairProjectAdd: ({ repairContent }: Body) =>
      search(repairProjects, { repairContent }).map(({ methods: _methods, ...project }) => project),
    getRepairMethodList: ({ repairProjectId }) =>
      (repairProjects.find((project) => project.repairProjectId === String(repairProjectId))?.methods ?? []).map((repairMethod) => ({
        repairMethod,
      })),
    findRepairOrMaintainByApplyNo: ({ applyNo, businessId, approvalType }) => {
      const fits = (record: Stored): boolean => {
        const ids = ['repairId', 'maintainInsideId', 'maintainForeignId'].map((name) => Reflect.get(record, name));
        return applyNo
          ? [record.applyNo, Reflect.get(record, 'maintainNo'), Reflect.get(record, 'repairNo')].includes(applyNo)
          : ids.includes(String(businessId));
      };
      const rows: Record<string, Stored[]> = {
        equipmentRepair: repairs,
        equipmentMaintainInside: irregularUpkeep,
        equipmentMaintainForeign: outsourcedUpkeep,
      };
      return (rows[approvalType ?? ''] ?? regularUpkeep).find(fits);
    },
    getRepairAdd: ({ repair, arrRepairRecord }) => repairCourse.add(withRecords(repairOf({ ...repair, arrRepairRecord }))),
    getRepairUpdate: ({ repair, arrRepairRecord }) => repairCourse.change(withRecords({ ...(repair as StoredRepair), arrRepairRecord })),
    getRepairSubmit: ({ repairId }) => repairCourse.submit(repairId),
    getRepairApproval: approveRepairs,
    getRepairCancel: ({ repairId }) => {
      const { repairStatus } = repairCourse.find(repairId);
      if (!['WAIT_SUBMIT', 'ALREADY_REJECT', 'PENDING', 'APPROVED', 'WAIT', 'UNDERWAY'].includes(repairStatus!)) refuse(moved);
      repairCourse.revoke(repairId);
    },
    getRepairDispatch: ({ repairId, principals }) => {
      const { applyNo } = moveRepair(repairId, ['APPROVED'], { repairStatus: 'WAIT', dispatchInfo: { principals } });
      involve(applyNo!, '待处理', principals ?? []);
    },
    finishRepairHandle: ({ repairId, ...result }) => void moveRepair(repairId, ['END'], { ...kept(result), repairStatus: 'ACCEPTANCE' }),
    getRepairAcceptance: ({ repairId, acceptanceResult, acceptanceRemark }) => {
      const isOutside = repairCourse.find(repairId).repairWays === 'OUT_REPAIR';
      const accepted = isOutside ? 'ACCEPTED' : 'FINISHED';
      moveRepair(repairId, [isOutside ? 'END' : 'ACCEPTANCE'], {
        repairStatus: acceptanceResult === 'PASS' ? accepted : 'WAIT',
        acceptanceRemark,
      });
    },
    getRepairAccount: ({ repairId, ...result }) =>
      askFor(moveRepair(repairId, ['ACCEPTED'], { ...kept(result), repairStatus: 'SETTLE_PENDING' }).applyNo!),
    apporvalOutRepairSettlement: approveSettlements,

    // Upkeep
    getRegilarList: upkeepIn(regularUpkeep),
    getInIrRegularList: upkeepIn(irregularUpkeep),
    getOutIrRegularList: upkeepIn(outsourcedUpkeep),
    listMaintainReviewPeriodicalPage: toReview(regularUpkeep),
    listMaintainReviewIrregularPage: toReview(irregularUpkeep),
    getDeprtmentMaintainSearch: own.departments,
    listDepartmentReview: own.departments,
    listEquipmentReview: own.devices,
    getAssetsNameRegularSearch: own.devices,
    getAssetsNameInMaintainSearch: own.devices,
    getDeprtmentMaintainOutSearch: ofOthers.departments,
    getAssetsNameOutMaintainSearch: ofOthers.devices,
    getInMaintainList: ({ maintainContent }: Body) =>
      search(upkeepProjects, { maintainContent }).map(({ methods: _methods, ...project }) => project),
    getMaintainMethodList: ({ maintainProjectId }) =>
      (upkeepProjects.find((project) => project.maintainProjectId === String(maintainProjectId))?.methods ?? []).map((maintainMethod) => ({
        maintainMethod,
      })),
    getInMaintainAdd: (body) => insideCourse.add(upkeepOf(kept(body), false)),
    getOutMaintainAdd: (body) => outsideCourse.add(upkeepOf(kept(body), true)),
    getInMaintainUpdate: (body) => changeUpkeep(insideCourse, 'maintainInsideId', body),
    getOutMaintainUpdate: (body) => changeUpkeep(outsideCourse, 'maintainForeignId', body),
    getInMaintainSubmit: ({ maintainInsideId }) => insideCourse.submit(maintainInsideId),
    getOutMaintainSubmit: ({ maintainForeignId }) => outsideCourse.submit(maintainForeignId),
    getInMaintainApproval: ({ maintainInsideId, flag, approvalRemark }, userName) => {
      insideCourse.decide(maintainInsideId, ['CANCEL', 'APPROVED', 'ALREADY_REJECT'][flag]!, userName, approvalRemark);
      if (flag === 1) insideCourse.find(maintainInsideId).maintainNo = keepingNumber(maintainInsideId);
    },
    getOutMaintainApproval: ({ maintainForeignId, flag, approvalRemark }, userName) => {
      outsideCourse.decide(maintainForeignId, ['CANCEL', 'WAIT', 'ALREADY_REJECT'][flag]!, userName, approvalRemark);
      if (flag === 1) outsideCourse.find(maintainForeignId).maintainNo = keepingNumber(maintainForeignId);
    },
    getInMaintainCancel: ({ maintainInsideId }) => {
      const regular = findRegular(maintainInsideId);
      const upkeep = regular ?? insideCourse.find(maintainInsideId);
      if (['FINISH', 'END', 'CANCEL'].includes(statusOf(upkeep)!)) refuse(moved);
      if (regular) regular.maintainRegularStatus = 'CANCEL';
      else insideCourse.revoke(maintainInsideId);
    },
    getOutMaintainCancel: ({ maintainForeignId }) => {
      if (['END', 'SETTLEMENT'].includes(statusOf(outsideCourse.find(maintainForeignId))!)) refuse(moved);
      outsideCourse.revoke(maintainForeignId);
    },
    getInMaintainDel: ({ maintainInsideId }) => {
      const regular = findRegular(maintainInsideId);
      if (!regular) insideCourse.remove(maintainInsideId);
      else if (regular.maintainRegularStatus !== 'CANCEL') refuse('该单据不能删除');
      else regularUpkeep.splice(regularUpkeep.indexOf(regular), 1);
    },
    getOutMaintainDel: ({ maintainForeignId }) => outsideCourse.remove(maintainForeignId),
    getMaintainDispatch: ({ maintainInsideId, principals }) => {
      const upkeep = insideCourse.find(maintainInsideId);
      if (upkeep.maintainInsideStatus !== 'APPROVED') refuse(moved);
      Object.assign(upkeep, { maintainInsideStatus: 'DISPATCH', dispatchInfo: { principals } });
      involve(upkeep.applyNo, '待处理', principals ?? []);
    },
    getMaintainAccount: ({ maintainForeignId, maintainExpense }) => {
      const upkeep = outsideCourse.find(maintainForeignId);
      if (upkeep.maintainForeignStatus !== 'END') refuse(moved);
      Object.assign(upkeep, { maintainForeignStatus: 'SETTLEMENT', maintainExpense });
    },
    getMaintainReview: ({ maintainInsideId, reviewRemark }) => {
      const upkeep = findInside(maintainInsideId);
      if (upkeep.reviewRemark || !['FINISH', 'END'].includes(statusOf(upkeep)!)) refuse(moved);
      Object.assign(upkeep, { reviewRemark, reviewDate: dateTime() });
    },

    // The work
    getInRepairTaskList: ownRepairs.list,
    getInRepairTaskDetail: ownRepairs.detail,
    getInRepairStartTask: ownRepairs.start,
    getInRepairEndTask: ownRepairs.end,
    getOutRepairTaskList: outsideRepairs.list,
    getOutRepairTaskDetail: outsideRepairs.detail,
    getOutRepairStartTask: outsideRepairs.start,
    getOutRepairEndTask: outsideRepairs.end,
    getInMaintainTaskList: ownKeeping.list,
    getInMaintainTaskDetail: ownKeeping.detail,
    getInMaintainStartTask: ownKeeping.start,
    getInMaintainEndTask: ownKeeping.end,
    getOutMaintainTaskList: outsideKeeping.list,
    getOutMaintainTaskDetail: outsideKeeping.detail,
    getOutMaintainStartTask: outsideKeeping.start,
    getOutMaintainEndTask: outsideKeeping.end,

    // Materials for it
    getMaintenceUseList: ({ status, receiveNo, ...asked }: Body) =>
      page(
        search(materialUses.filter(isWithin(asked)), { receiveNo })
          .filter((use) => inState(status, use.status))
          .map((use) => listedUse(currentUse(use))),
        asked,
      ),
    getMaintenceUseDetail: ({ receiveId, receiveNo }) => {
      const found = materialUses.find((use) => (receiveId ? use.receiveId === String(receiveId) : use.receiveNo === receiveNo));
      return found && currentUse(found);
    },
    getMaintenceUseAdd: (body, userName) => useCourse.add(requisitionOf(kept(body), userName)),
    getMaintenceUseUpdate: (body) => useCourse.change(kept(body)),
    getMaintenceUseSubmit: ({ receiveIds }) => useCourse.submit(receiveIds),
    waitSuperiorBatch: ({ receiveIds, flag, approvalRemark }, userName) => {
      useCourse.decide(receiveIds, ['CANCEL', 'APPROVE', 'ALREADY_REJECT'][Number(flag)]!, userName, approvalRemark);
      if (flag === '1') receiveIds.map(useCourse.find).forEach(planGoods);
    },
    getMaintenceUseCancel: ({ receiveId }) => {
      const use = useCourse.find(receiveId);
      if (use.status === 'CLOSE') refuse(moved);
      const plan = openPlanOf(use);
      if (plan?.storageOutPlanItemList.some(({ outPlanCount }) => outPlanCount > 0)) refuse('商品已出库，不能取消');
      useCourse.revoke(receiveId);
      if (plan) lapse(plan);
    },
    getMaintenceUseClose: ({ receiveId }) => {
      const use = useCourse.find(receiveId);
      if (use.status !== 'APPROVE') refuse(moved);
      const plan = openPlanOf(use);
      if (plan) closePlan(plan);
      Object.assign(use, { status: 'CLOSE' });
    },
    getMaintenceUseDel: ({ receiveId }) => useCourse.remove(receiveId),
  },
} satisfies Handlers;

/** Gives ids to the new projects of a repair. */
function withRecords<Row extends Pick<StoredRepair, 'repairId' | 'arrRepairRecord'>>(repair: Row): Row {
  const arrRepairRecord = (repair.arrRepairRecord ?? []).map((project) => ({
    ...project,
    repairRecordId: project.repairRecordId ?? `${repair.repairId}${project.repairProjectId}`,
  }));
  return { ...repair, arrRepairRecord };
}
