/*
 * Builds the repairs, the three kinds of maintenance and the material requisitions, and keeps them
 * in arrays that are filled when the module loads. `repairOf`, `reportOf`, `upkeepOf` and
 * `requisitionOf` turn entered data into stored records by adding ids, numbers and dates. The
 * private builders wrap them for the sample records: they look up a device or goods, count dates
 * back from today, and then add what the given status implies, such as a decision, a number,
 * workers or methods. Decisions are attached to the bill number, so `pass` can run only after the
 * record has been made. One counter supplies the ids of records and of their project rows.
 */
import type {
  FaultCause,
  IrregularState,
  MaintainedAsset,
  MaterialUse,
  OutsourcedState,
  Principal,
  RegularState,
  Repair,
  RepairProject,
  RepairState,
  Upkeep,
  UpkeepProject,
} from '@/api/records/equipment/maintenance';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { machinesInUse } from '../finance/assets';
import { devices, workingLines } from '../production/lines';
import { idsAfter } from '../record';
import { workProduct } from '../production/rework';
import { findStaff } from '../staff';
import { paidUnits } from '../people/trips';

/** The company's devices: their faults, repairs, maintenance and materials. */

const nextId = idsAfter(92_000);

/** All devices that are maintained, with their main departments. */
export const maintainedAssets = (): MaintainedAsset[] => [
  ...devices.map(({ assetsName, assetsNo }) => ({
    assetsName,
    assetsNo,
    assetsImage: undefined,
    departmentId: '506',
    departmentName: '生产部',
    departmentType: 'product',
  })),
  ...[
    ['电动叉车', 'CCH-01'],
    ['仓储部一号库与二号库共用的重型货物升降平台', 'SJ-01'],
  ].map(([assetsName, assetsNo]) => ({
    assetsName,
    assetsNo,
    assetsImage: 'sample.png',
    departmentId: '504',
    departmentName: '仓储部',
    departmentType: 'storage',
  })),
  ...machinesInUse(),
];

/**
 * Renames the asset fields to the equipment fields that repairs and maintenance use. The number
 * must belong to a maintained asset; for an unknown one the destructuring throws.
 */
const deviceOf = (number: string) => {
  const { assetsName, assetsImage, ...place } = maintainedAssets().find(({ assetsNo }) => assetsNo === number)!;
  const { departmentId, departmentName, departmentType } = place;
  return { equipmentName: assetsName, equipmentNo: number, equipmentImage: assetsImage, departmentId, departmentName, departmentType };
};

/**
 * The order matters: `repair` picks the first or second entry by whether its days are even or odd,
 * and one report uses the first directly. The third, without a code, is not chosen by these
 * samples.
 */
export const causes: FaultCause[] = [
  { repairHitchReason: '轴承磨损', repairHitchCode: 'GZ-101' },
  { repairHitchReason: '电机过热', repairHitchCode: 'GZ-102' },
  { repairHitchReason: '液压系统漏油', repairHitchCode: undefined },
];

/** The possible repairs of a device, with their methods. */
export const repairProjects = [
  { repairProjectId: '101', repairContent: '更换轴承', methods: ['拆卸后压装新轴承', '整体更换轴承座'] },
  { repairProjectId: '102', repairContent: '检修电机', methods: ['更换碳刷', '重绕线圈', '清理风道'] },
  { repairProjectId: '103', repairContent: '更换液压管路密封件并重新加注液压油', methods: [] },
];

/**
 * The first method of a project is the one that `withMethods` records as used, so reordering the
 * methods changes the finished sample records.
 */
export const upkeepProjects = [
  { maintainProjectId: '201', maintainContent: '润滑导轨', methods: ['加注锂基脂', '更换润滑油'] },
  { maintainProjectId: '202', maintainContent: '清洁过滤网', methods: ['高压气吹扫', '清水冲洗'] },
  { maintainProjectId: '203', maintainContent: '校准压力表', methods: ['送检校准'] },
];

/**
 * `ids` is one string, tested by substring: '101 103' selects projects 101 and 103. This works
 * because the ids have equal length and are separated by spaces. The rows follow the order of
 * `repairProjects`, not that of the string, and are new objects with a record id of their own, so
 * later changes to them leave the list of projects intact.
 */
const repairing = (ids: string): RepairProject[] =>
  repairProjects
    .filter(({ repairProjectId }) => ids.includes(repairProjectId))
    .map(({ methods: _methods, ...project }) => ({ ...project, repairRecordId: nextId() }));

/**
 * Works like `repairing`. The `maintainRecordId` set here survives `upkeepOf`, which lets an
 * existing id win over a new one.
 */
const keeping = (ids: string): UpkeepProject[] =>
  upkeepProjects
    .filter(({ maintainProjectId }) => ids.includes(maintainProjectId))
    .map(({ methods: _methods, ...project }) => ({ ...project, maintainRecordId: nextId() }));

const people = (...names: string[]): Principal[] =>
  names.map((name) => {
    // Each name has to be a known user, otherwise the destructuring throws.
    const { staffId, staffName, staffNo } = findStaff(name)!;
    return { employeeId: staffId, employeeName: `${staffName} ${staffNo}` };
  });

/**
 * Only the first unit is used. If there is none, its fields below are undefined while the budget
 * is still set.
 */
const [company] = paidUnits('修理费');
const byOthers = {
  implementUint: company?.unitName,
  implementUintNo: company?.unitId,
  invoicetype: company?.invoiceType,
  taxRate: company?.rate,
  budgetAmount: '1200',
};

/** Adds the decision on one of the first records, if its state needs one. */
const pass = (billNo: string, status: string | undefined, days: number, waiting = 'PENDING'): void => {
  // A cancelled record gets a failed decision with a reason. States before a decision get none,
  // and the remaining ones count as approved. `waiting` names the state that awaits approval,
  // because 'WAIT' means already approved for repairs but still undecided for requisitions.
  if (status === 'CANCEL') decide(billNo, approver, 'Already_Fail', daysAgo(days), '设备即将报废');
  else if (!['WAIT_SUBMIT', 'ALREADY_REJECT', waiting].includes(status!)) decide(billNo, approver, 'Already_Ratify', daysAgo(days));
};

/** The author of the first records: the colleague who is responsible for the devices. */
const keeper = { createUser: 'cuiyongsheng' };

// Repairs

/** A stored repair. `createUser` is the author of the first records. */
export type StoredRepair = Repair & { repairId: string; id: string; applyNo: string | undefined; createUser?: string };

/** A new repair. Approvals use an id of their own. */
export function repairOf(entered: Repair, date = new Date()): StoredRepair {
  // The approval id is the repair id with an 8 in front, so repair 92010 has the id 892010. Both
  // are set after the entered data and replace any ids in it.
  const repairId = nextId();
  return { ...entered, repairId, id: `8${repairId}`, applyNo: billNumber('WXSQ', repairId, date), createDate: dateTime(date) };
}

/**
 * Goes through `repairOf` for the id and date, then clears the request number, since a report has
 * only a report number. Way and status are forced here, whatever was entered.
 */
export function reportOf(entered: Repair, date = new Date()): StoredRepair {
  const report = repairOf(entered, date);
  const reportNo = billNumber('BX', report.repairId, date);
  return { ...report, applyNo: undefined, reportNo, repairWays: 'INSIDE_REPAIR', repairStatus: 'REPORT' };
}

/**
 * Built from the same `repairId` as the request number, so the two differ in their prefix and
 * possibly their date.
 */
export const repairNumber = ({ repairId }: StoredRepair, date = new Date()): string => billNumber('WX', repairId, date);

/**
 * In these states the work is over, so `repair` fills in the method of each project and, for
 * inside repairs, who did it.
 */
const doneStates: RepairState[] = ['END', 'ACCEPTANCE', 'FINISHED', 'ACCEPTED', 'SETTLE_PENDING', 'SETTLEMENT'];
/**
 * Includes the finished states, so a finished repair also has a repair number and, if done inside,
 * its dispatch data.
 */
const dispatchedStates: RepairState[] = ['WAIT', 'UNDERWAY', ...doneStates];

/**
 * Makes a sample repair in the given state, `days` days old. `more` overrides the defaults, and
 * its `repairWays` also decides whether the repair counts as outside.
 */
function repair(repairStatus: RepairState, number: string, days: number, more: Partial<Repair> = {}): StoredRepair {
  const date = daysAgo(days);
  const isOutside = more.repairWays === 'OUT_REPAIR';
  // For 5 days the cause is `causes[1]`, a comment is set, and the work runs from `inDays(-4)` to
  // `inDays(-2)`. The outside data comes before `more`, so a caller can still replace single
  // values of it.
  const made = repairOf(
    {
      repairWays: 'INSIDE_REPAIR',
      repairStatus,
      ...deviceOf(number),
      ...causes[days % 2],
      comments: days % 2 ? '尽量安排在午休时' : undefined,
      repairStartDate: inDays(1 - days),
      repairEndDate: inDays(3 - days),
      arrRepairRecord: repairing('101 102'),
      ...(isOutside && byOthers),
      ...more,
    },
    date,
  );
  // Must follow `repairOf`, which creates the number that the decision is stored under.
  pass(made.applyNo!, repairStatus, days);
  // An approved repair already has its number before it is dispatched. Waiting, rejected and
  // cancelled ones have none.
  if (dispatchedStates.includes(repairStatus) || repairStatus === 'APPROVED') made.repairNo = repairNumber(made, date);
  const workers = people('zhongjianhua', 'tanqiming');
  // Workers are assigned only to inside repairs.
  if (!isOutside && dispatchedStates.includes(repairStatus)) made.dispatchInfo = { principals: workers };
  if (doneStates.includes(repairStatus)) {
    // The fallback is needed for the settled sample, whose projects are set to undefined.
    for (const project of made.arrRepairRecord ?? []) {
      // A project without methods, such as 103, gets undefined here.
      project.repairMethod = repairProjects.find(({ repairProjectId }) => repairProjectId === project.repairProjectId)?.methods[0];
      // Two people are dispatched, but only the first is entered as having done the project.
      if (!isOutside) project.principals = workers.slice(0, 1);
    }
  }
  // `keeper` is applied last, so `createUser` cannot be changed through `more`.
  return Object.assign(made, keeper);
}

/**
 * `more` is applied after `reportOf`, because that function sets the status to REPORT. Only in
 * this way can the false alarm below be stored as cancelled.
 */
function report(number: string, days: number, errorInfo: string, more: Partial<Repair> = {}): StoredRepair {
  // A device that stands on no working line, such as a forklift, leaves both line fields
  // undefined.
  const line = workingLines().find((each) => each.devices?.some(({ deviceNum }) => deviceNum === number));
  const { productionLineId: lineId, productionLineName: lineName } = line ?? {};
  return Object.assign(reportOf({ ...deviceOf(number), lineId, lineName, errorInfo }, daysAgo(days)), more);
}

const outside = { repairWays: 'OUT_REPAIR' } as const;

export const repairs: StoredRepair[] = [
  report('QM-01', 0, '运转时有异响，温度比平时高'),
  report('GY-01', 1, '窑尾传动链条打滑，停机两次', causes[0]),
  // The platform leaves out empty fields.
  report('CCH-01', 2, '', { errorInfo: undefined, lineId: undefined, lineName: undefined }),
  report('YZ-01', 9, '误报：急停按钮被按下', { repairStatus: 'CANCEL', comments: '复位后正常' }),
  repair('WAIT_SUBMIT', 'YZ-01', 0),
  repair('ALREADY_REJECT', 'YZ-02', 2, { repairHitchReason: undefined, repairHitchCode: undefined }),
  repair('PENDING', 'JB-01', 1),
  // A record that another user has to approve
  repair('PENDING', 'JB-02', 1, { isStart: false, isAudit: false }),
  repair('PENDING', 'CC-01', 1, { _isFromMes: true }),
  repair('APPROVED', 'QM-02', 2),
  repair('WAIT', 'GZ-01', 3),
  repair('UNDERWAY', 'CC-02', 4, { arrRepairRecord: repairing('101 103') }),
  repair('END', 'YZ-03', 5, { description: '试运转两小时正常', pictureUrl: ['sample.png', ''] }),
  repair('ACCEPTANCE', 'QM-01', 6),
  repair('FINISHED', 'JB-01', 20, { repairHitchReasonDescription: '长期缺油' }),
  repair('CANCEL', 'GZ-01', 21, { repairNo: undefined }),
  repair('WAIT_SUBMIT', 'SJ-01', 0, outside),
  // This repair was made from a record that names the device.
  repair('ALREADY_REJECT', 'CCH-01', 1, { ...outside, preFlag: 2 }),
  repair('PENDING', 'CCH-01', 1, outside),
  repair('WAIT', 'GY-01', 2, outside),
  repair('UNDERWAY', 'SJ-01', 3, outside),
  repair('END', 'YZ-01', 4, outside),
  repair('ACCEPTED', 'QM-02', 6, outside),
  repair('SETTLE_PENDING', 'YZ-02', 8, { ...outside, repairExpense: '980.5' }),
  repair('SETTLEMENT', 'CC-02', 25, { ...outside, repairExpense: '1150', arrRepairRecord: undefined }),
  repair('CANCEL', 'GY-01', 26, outside),
];

// Maintenance

export type StoredUpkeep = Upkeep & { applyNo: string };

/**
 * The id is optional because a maintenance has either an inside or a foreign id. Without one the
 * number is built from 0.
 */
export const keepingNumber = (id: string | undefined, date = new Date()): string => billNumber('BY', id ?? 0, date);

/** A new maintenance, by the company itself or by another one. */
export function upkeepOf(entered: Upkeep, isOutside: boolean, date = new Date()): StoredUpkeep {
  // This one id ends up in `maintainInsideId` or `maintainForeignId`, depending on `isOutside`,
  // and also goes into the request number.
  const id = nextId();
  // The rows are taken out of the rest because inside maintenance stores them under another name,
  // `arrMaintainProject`. Left in, they would appear there twice.
  const { arrMaintainRecord, ...upkeep } = entered;
  // The new record id comes first, so a row that brings its own id keeps it. A number is still
  // drawn from the counter for such a row, which leaves gaps in the ids.
  const projects = (arrMaintainRecord ?? []).map((project) => ({ maintainRecordId: nextId(), ...project }));
  return {
    ...upkeep,
    applyNo: billNumber('BYSQ', id, date),
    createDate: dateTime(date),
    ...(isOutside
      ? { maintainForeignId: id, arrMaintainRecord: projects }
      : {
          maintainInsideId: id,
          maintainType: entered.maintainType ?? 'WITHOUTDAY',
          arrMaintainProject: projects.map((project) => ({ ...project, maintainInsideId: id })),
        }),
  };
}

/**
 * Changes the rows in place and does nothing when there are none. Without `principals`, those of
 * the rows stay as they are.
 */
const withMethods = (projects: UpkeepProject[] | undefined, principals?: Principal[]): void =>
  projects?.forEach((project) => {
    project.maintainMethod = upkeepProjects.find(({ maintainProjectId }) => maintainProjectId === project.maintainProjectId)?.methods[0];
    if (principals) project.principals = principals;
  });

/**
 * Regular maintenance skips `pass`, so no decision is recorded for it, and it has a maintenance
 * number in every state, even when cancelled. For 3 days it starts at `inDays(-3)` and ends at
 * `inDays(-2)`.
 */
function regular(maintainRegularStatus: RegularState, number: string, days: number, more: Partial<Upkeep> = {}): StoredUpkeep {
  const entry = {
    ...deviceOf(number),
    maintainStartDate: inDays(-days),
    maintainEndDate: inDays(1 - days),
    arrMaintainRecord: keeping('201 202'),
  };
  const made = upkeepOf({ ...entry, maintainType: 'REGULAR', maintainRegularStatus }, false, daysAgo(days));
  // No workers are passed, so finished regular maintenance shows the methods but not who applied
  // them.
  if (maintainRegularStatus === 'FINISH') withMethods(made.arrMaintainProject);
  return Object.assign(made, { maintainNo: keepingNumber(made.maintainInsideId, daysAgo(days)), ...more });
}

/**
 * Unlike regular maintenance, this needs an approval, and it starts a day after it was requested:
 * for 3 days, `inDays(-2)` to `inDays(-1)`. `projects` is a string of ids for `keeping`.
 */
function irregular(
  maintainInsideStatus: IrregularState,
  number: string,
  days: number,
  projects = '201',
  more: Partial<Upkeep> = {},
): StoredUpkeep {
  const entry = { ...deviceOf(number), maintainStartDate: inDays(1 - days), maintainEndDate: inDays(2 - days) };
  const made = upkeepOf({ ...entry, maintainInsideStatus, arrMaintainRecord: keeping(projects) }, false, daysAgo(days));
  pass(made.applyNo, maintainInsideStatus, days);
  const principals = people('tanqiming');
  // The number depends on the approval, so waiting, rejected and cancelled records have none.
  if (['APPROVED', 'DISPATCH', 'UNDERWAY', 'END'].includes(maintainInsideStatus)) {
    made.maintainNo = keepingNumber(made.maintainInsideId, daysAgo(days));
  }
  // Workers are known from the dispatch on; an approved record that is not yet dispatched has
  // none.
  if (['DISPATCH', 'UNDERWAY', 'END'].includes(maintainInsideStatus)) made.dispatchInfo = { principals };
  if (maintainInsideStatus === 'END') withMethods(made.arrMaintainProject, principals);
  // `more` comes last here, so it can replace anything set above, including the author.
  return Object.assign(made, keeper, more);
}

/**
 * The other firm's data comes from `byOthers`, and the employee is the colleague who looks after
 * the order. Passing `true` to `upkeepOf` keeps the rows in `arrMaintainRecord`, which is why
 * `withMethods` gets that field here.
 */
function outsourced(maintainForeignStatus: OutsourcedState, number: string, days: number, more: Partial<Upkeep> = {}): StoredUpkeep {
  const { staffId: employeeId, staffName: employeeName, staffNo } = findStaff('cuiyongsheng')!;
  const entry = { ...deviceOf(number), ...byOthers, employeeId, employeeName, staffNo, arrMaintainRecord: keeping('202 203') };
  const made = upkeepOf({ ...entry, maintainForeignStatus }, true, daysAgo(days));
  pass(made.applyNo, maintainForeignStatus, days);
  // In this list WAIT comes after the approval, so it already has a number. There is no dispatch
  // step, as no own workers are assigned.
  if (['WAIT', 'UNDERWAY', 'END', 'SETTLEMENT'].includes(maintainForeignStatus)) {
    made.maintainNo = keepingNumber(made.maintainForeignId, daysAgo(days));
  }
  if (['END', 'SETTLEMENT'].includes(maintainForeignStatus)) withMethods(made.arrMaintainRecord);
  return Object.assign(made, keeper, more);
}

export const regularUpkeep: StoredUpkeep[] = [
  regular('WAIT', 'QM-01', 0),
  regular('WAIT', 'SJ-01', 1, { maintainStartDate: undefined, maintainEndDate: undefined }),
  regular('UNDERWAY', 'YZ-01', 1),
  regular('FINISH', 'GY-01', 3, { description: '滤网已破损，下次带新件', pictureUrl: ['sample.png'] }),
  regular('FINISH', 'GZ-01', 30, { reviewRemark: '符合要求', reviewDate: dateTime(daysAgo(29)) }),
  regular('CANCEL', 'CC-01', 31),
];

export const irregularUpkeep: StoredUpkeep[] = [
  irregular('WAIT_SUBMIT', 'YZ-02', 0),
  // A maintenance with several projects, which was entered on a computer
  irregular('ALREADY_REJECT', 'YZ-03', 1, '201 202 203'),
  irregular('PENDING', 'JB-01', 1),
  irregular('PENDING', 'JB-02', 2, '202', { isStart: false, isAudit: false }),
  irregular('APPROVED', 'QM-02', 3),
  irregular('DISPATCH', 'CC-01', 3, '201 203'),
  irregular('UNDERWAY', 'CC-02', 4),
  irregular('END', 'GY-01', 6, '202', { description: '已恢复正常', pictureUrl: undefined }),
  irregular('CANCEL', 'GZ-01', 20),
];

export const outsourcedUpkeep: StoredUpkeep[] = [
  outsourced('WAIT_SUBMIT', 'SJ-01', 0),
  outsourced('PENDING', 'CCH-01', 1),
  outsourced('WAIT', 'GY-01', 2),
  outsourced('UNDERWAY', 'YZ-01', 3),
  outsourced('END', 'YZ-02', 5),
  outsourced('SETTLEMENT', 'QM-01', 25, { maintainExpense: '860' }),
  outsourced('CANCEL', 'QM-02', 26, { budgetAmount: undefined }),
];

// Materials for it

export type StoredUse = MaterialUse & { receiveId: string; receiveNo: string };

/**
 * The id is stored twice, at the top level and inside `receiveInfo`; both must stay equal.
 */
export function requisitionOf(entered: MaterialUse, createUser: string, date = new Date()): StoredUse {
  const receiveId = nextId();
  const receiveNo = billNumber('BYLY', receiveId, date);
  return { ...entered, receiveId, receiveNo, receiveInfo: { receiveId }, createUser, createDate: dateTime(date) };
}

/**
 * `goods` lists products as 'id planned received', separated by a comma and a space. '7005 6 4,
 * 7003 2 2' gives two rows, the first with 6 planned and 4 received. In '7003 4' the received
 * quantity is undefined. The quantities remain strings.
 */
function requisition(status: MaterialUse['status'], days: number, goods: string, more: Partial<MaterialUse> = {}): StoredUse {
  const { staffId, staffName } = findStaff('zhongjianhua')!;
  const goodsInfoList = goods.split(', ').map((entry) => {
    const [productId, planNum, receiveNum] = entry.split(' ');
    return { ...workProduct(findGoods(productId)!), planNum, receiveNum };
  });
  const entered = { departmentId: '509', departmentName: '设备部', staffId, staffName, remark: '', status, goodsInfoList };
  // `more` is merged before the call, so it can replace form data but not the id, number, author
  // or date.
  const made = requisitionOf({ ...entered, ...more }, 'cuiyongsheng', daysAgo(days));
  // Without the last argument, requisitions in the state WAIT would be approved at once.
  pass(made.receiveNo, status, days, 'WAIT');
  return made;
}

export const materialUses: StoredUse[] = [
  requisition('WAIT_SUBMIT', 0, '7003 2.5, 7005 3', { remark: '一车间月度保养' }),
  requisition('ALREADY_REJECT', 1, '7005 200'),
  requisition('WAIT', 1, '7003 4'),
  requisition('WAIT', 2, '7004 1', { isStart: false, isAudit: false }),
  requisition('CLOSE', 20, '7005 6 4, 7003 2 2'),
  requisition('CANCEL', 21, '7003 80', { staffId: undefined, staffName: undefined, remark: undefined }),
];
