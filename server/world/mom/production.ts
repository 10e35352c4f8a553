import type { GradeAttribute, LineProcedureRow, LoadedMaterial, ReportState } from '@/api/records/mom/lineProcedures';
import { type Amount, math } from '@/core/unit/money';
import { readSortNo } from '@/vocabulary/manufacturing';
import { askFor } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { manufactureOrders } from '../production/manufactureOrders';
import { handIn, type StockInDocument } from '../receiving/stockIn';
import { packRest } from './materialPacks';
import { countTasks } from './tasks';
import { processes } from '../production/processes';
import { workingLines } from '../production/lines';
import { at, type Body, idsAfter, refuse } from '../record';
import { departmentAt, findStaff, shiftsOf, staff, type StaffMember, staffOf } from '../staff';

/**
 * Production on the lines: manufacture orders with their procedures, each at a station and in a shift, and the reports.
 * `report` is the only way to add output. Procedures, plans and the counts of the home follow from it.
 */

/** A station of a line. */
export interface Station {
  lineNodeId: string;
  prodLineNodeName: string;
  prodLineId: string;
  productionLineName: string;
  processName: string;
  /** Undefined if the station has no device. */
  deviceName?: string;
  deviceNo?: string;
  /** The code on the station's label. */
  barcode: string;
}

/** The stations of all lines. Devices stand at the first ones, and at one process two people work side by side. */
export const stations = (): Station[] =>
  workingLines().flatMap(({ productionLineId: prodLineId, productionLineName, devices }) =>
    processes()
      .filter((process) => process.productionLineId === prodLineId)
      .flatMap(({ processName }, index) => {
        const device = devices?.[index];
        return (processName === '装配' ? ['A', 'B'] : ['']).map((letter) => ({
          lineNodeId: `${prodLineId}${index + 1}0${letter && letter.charCodeAt(0) - 64}`,
          prodLineId,
          productionLineName: productionLineName ?? '',
          processName,
          prodLineNodeName: `${index + 1}号工位${letter}`,
          ...(device && { deviceName: `${device.deviceName} ${device.deviceNum}`, deviceNo: device.deviceNum }),
          barcode: `GW${prodLineId}-${index + 1}${letter}`,
        }));
      }),
  );

/** A team that works on a line in a shift. */
export interface LineScheduling {
  lineSchedulingId: string;
  prodLineId: string;
  productionLineName: string;
  departmentId: string;
  groupId?: string;
  groupName?: string;
  startWorkTime?: string;
  endWorkTime?: string;
}

const nextScheduling = idsAfter(16_100);

export const lineSchedulings: LineScheduling[] = [];

/** The shift of a line today. Teams without a shift work as long as they need, and one line has no team. */
function schedule(lineName: string, groupId?: string): LineScheduling {
  const { productionLineId: prodLineId } = workingLines().find(({ productionLineName }) => productionLineName === lineName)!;
  const known = lineSchedulings.find((each) => each.prodLineId === prodLineId && each.groupId === groupId);
  if (known) return known;
  const [shift] = shiftsOf(groupId);
  const today = dateTime().slice(0, 10);
  const team = groupId && departmentAt(groupId);
  const entry: LineScheduling = {
    lineSchedulingId: nextScheduling(),
    prodLineId,
    productionLineName: lineName,
    departmentId: groupId?.slice(0, 5) ?? '506',
    ...(team && { groupId, groupName: team.departmentName }),
    ...(shift && { startWorkTime: `${today} ${shift.startTime}:00`, endWorkTime: `${today} ${shift.endTime}:00` }),
  };
  lineSchedulings.push(entry);
  return entry;
}

/** Keeps one record for each shift. Records for new shifts are added when the returned function is called. */
export function ofEachScheduling<Kept>(make: (scheduling: LineScheduling, index: number) => Kept): () => Kept[] {
  const kept: Kept[] = [];
  return () => {
    for (const scheduling of lineSchedulings.slice(kept.length)) kept.push(make(scheduling, kept.length));
    return kept;
  };
}

/** The members of the team in a shift. There may be none. */
export function groupStaff(lineSchedulingId: unknown): StaffMember[] {
  const groupId = lineSchedulings.find((each) => each.lineSchedulingId === lineSchedulingId)?.groupId;
  return groupId ? staffOf(groupId) : [];
}

/** The screen on which a procedure is reported: with its whole line, alone, by hours, or by the codes of packages. */
export type ReportedBy = 'line' | 'procedure' | 'hours' | 'package' | 'character';

export interface StoredProcedure extends LineProcedureRow {
  id: string;
  procedureAttributeId: string;
  lineManufactureOrderId: string;
  /** The line of the warehouse's plan for these goods. */
  storageInputPlanItemId: string;
  prodLineId: string;
  productId: string;
  lineSchedulingId: string;
  planQuantity: number;
  waitProductionQuantity: number;
  productionQuantity: number;
  reportedBy: ReportedBy;
  /** The stored paths of the drawing and the process card. */
  drawing?: string;
  processCard?: string;
}

export interface StoredReport extends LineProcedureRow {
  id: string;
  procedure: StoredProcedure;
  reportState: ReportState;
  sortNoList?: string[];
  /** The person who has made the report. The work may be that of others. */
  createUser: string;
}

/** The values that distinguish the grades of a product. */
export const gradeAttributes: GradeAttribute[] = [
  { id: '7901', typeName: '等级', attributeValue: '优等品' },
  { id: '7902', typeName: '等级', attributeValue: '一级品' },
  { id: '7903', typeName: '长度', attributeValue: '600mm' },
  { id: '7904', typeName: '长度', attributeValue: '800mm' },
];

type Settings = Partial<StoredProcedure>;

/** The types of procedures, which are reported in different ways. */
export const procedureKinds = {
  plain: { drawing: 'drawings/press.pdf', processCard: 'drawings/press.MOV' },
  general: { loadingReportType: 'SCAN_CODE_LOADING_GENERAL', drawing: 'drawings/mixing.MOV' },
  page: { loadingReportType: 'SCAN_CODE_LOADING_PAGE', drawing: 'drawings/glaze.pdf' },
  container: { loadingReportType: 'SCAN_CONTAINER_CODE' },
  oneByOne: { loadingReportType: 'SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE', transferPackageUnit: '箱', drawing: 'drawings/punch.pdf' },
  assembly: { loadingReportType: 'SCAN_CODE_ASSEMBLY', drawing: 'drawings/assembly.docx' },
  mainCode: { loadingReportType: 'SCAN_MAIN_CODE' },
  firstNumber: { loadingReportType: 'SCAN_CODE_IMPORT_FIRST_NUMBER', transferPackageUnit: '托', batchSource: 'NONE' },
  serialNumber: { loadingReportType: 'SCAN_CODE_IMPORT_SERIAL_NUMBER', transferPackageUnit: '托', batchSource: 'PRODUCTION' },
  traceBox: { loadingReportType: 'SCAN_TRACE_BOX' },
  hours: {
    reportedBy: 'hours',
    dischargeCategory: 'SCHEDULE_BY_HOURS',
    drawing: 'drawings/kiln.pdf',
    workingHours: 8,
    timeUnit: 'HOUR',
    planReportWorkTime: 8,
    reportWorkTime: 2.5,
  },
  discrete: { techType: 'DISPERSED', drawing: 'drawings/press.pdf' },
  inspected: { selfInspectionFlag: true, drawing: 'drawings/glaze.pdf', processCard: 'drawings/glaze.docx' },
  imported: { orderType: 'ZADUR_IMPORT', selfInspectionFlag: true },
  graded: { productGradeGroupId: '7900' },
  package: { reportedBy: 'package' },
  character: { reportedBy: 'character' },
} satisfies Record<string, Settings>;

export const isOneByOne = ({ loadingReportType }: StoredProcedure): boolean =>
  loadingReportType === procedureKinds.oneByOne.loadingReportType;

/** A type of procedure, with its waiting and its finished quantity, and special settings. */
type Step = [kind: keyof typeof procedureKinds, waiting: number, done: number, more?: Settings];

/** Numbered pieces, such as "P7002-001&&B1201". Some have no batch. */
export const piecesOf = (productId: string, count: number, batch = ''): string[] =>
  Array.from({ length: count }, (_, index) => [`P${productId}-${String(index + 1).padStart(3, '0')}`, batch].filter(Boolean).join('&&'));

const nextOrder = idsAfter(16_200);
const nextReport = idsAfter(169_000);

export const procedures: StoredProcedure[] = [];
export const reports: StoredReport[] = [];

/** The next procedure of an order. It works on the good pieces of this one. */
const nextOf = (procedure: StoredProcedure): StoredProcedure | undefined => {
  const own = procedures.filter(({ lineManufactureOrderId }) => lineManufactureOrderId === procedure.lineManufactureOrderId);
  return own[own.indexOf(procedure) + 1];
};

/** Whether a procedure may make more than planned. The first discrete procedure of an order always may. */
const isEndless = ({ techType, firstProcedure }: StoredProcedure): boolean => techType === 'DISPERSED' && firstProcedure === true;

const isDone = (procedure: StoredProcedure): boolean => procedure.productionQuantity >= procedure.planQuantity && !isEndless(procedure);

/** Whether a procedure can be reported, or waits for the one before it. Undefined if it is finished. */
export function stateOf(procedure: StoredProcedure): 'WAIT_TIP' | 'WAIT_PROD' | undefined {
  if (isDone(procedure)) return undefined;
  return procedure.waitProductionQuantity > 0 || procedure.techType === 'DISPERSED' ? 'WAIT_TIP' : 'WAIT_PROD';
}

export interface Output {
  qualifiedQuantity?: Amount;
  defectiveQuantity?: Amount;
  scrapQuantity?: Amount;
  batchNo?: string;
  sortNoList?: string[];
  /** The people who did the work, if this was not the reporter. */
  replaceStaffIds?: string[];
  attributeIdList?: (string | undefined)[] | undefined;
  reportWorkTime?: Amount;
}

const makerNames = (staffIds?: string[]): string =>
  staff
    .filter(({ staffId }) => staffIds?.includes(staffId))
    .map(({ staffName }) => staffName)
    .join('、');

function record(procedure: StoredProcedure, output: Output, createUser: string, date = new Date()): StoredReport {
  const { waitProductionQuantity: _wait, drawing: _drawing, processCard: _card, reportedBy: _by, ...row } = procedure;
  const { qualifiedQuantity, defectiveQuantity, scrapQuantity, batchNo, sortNoList, attributeIdList } = output;
  const hours = output.reportWorkTime ?? row.reportWorkTime;
  const entry: StoredReport = {
    ...row,
    id: nextReport(),
    procedure,
    reportState: isDone(procedure) ? 'AlREADY_CLOSED' : 'HAS_TIP',
    qualifiedQuantity: math.add(qualifiedQuantity),
    defectiveQuantity: math.add(defectiveQuantity),
    scrapQuantity: math.add(scrapQuantity),
    productionQuantity: math.add(qualifiedQuantity, defectiveQuantity, scrapQuantity),
    batchNo,
    sortNoList,
    gradeAttributeList: attributeIdList && gradeAttributes.filter(({ id }) => attributeIdList.includes(id)),
    staffName: makerNames(output.replaceStaffIds) || findStaff(createUser)?.staffName,
    createUser,
    operateDate: dateTime(date),
    reportWorkTime: hours,
  };
  reports.unshift(entry);
  return entry;
}

/** Passes good pieces on to the order's next procedure. From the last one they go to the inspection. */
export function passOn(procedure: StoredProcedure, quantity: number): void {
  const next = nextOf(procedure);
  if (next) next.waitProductionQuantity = math.add(next.waitProductionQuantity, quantity);
  else if (quantity) handIn(procedure.storageInputPlanItemId, quantity);
}

const defectiveTo: ((procedure: StoredProcedure, quantity: number) => void)[] = [];

/** Adds a function that handles defective goods. */
export const takeDefective = (take: (typeof defectiveTo)[number]): void => void defectiveTo.push(take);

/** Closes the reports of a finished procedure. */
function closeReports(procedure: StoredProcedure): void {
  if (isDone(procedure)) for (const each of reports) if (each.procedure === procedure) each.reportState = 'AlREADY_CLOSED';
}

/** Reports the output of a procedure. Returns the report. */
export function report(procedure: StoredProcedure, output: Output, userName: string): StoredReport {
  const { qualifiedQuantity, defectiveQuantity, scrapQuantity } = output;
  const made = math.add(qualifiedQuantity, defectiveQuantity, scrapQuantity);
  const { waitProductionQuantity: waiting, unitName } = procedure;
  // Working hours can be reported without a quantity, since a piece may take several reports.
  if (!(made > 0) && !Number(output.reportWorkTime)) refuse('报产数量必须大于0');
  const isReported = (number: string) => reports.some((each) => each.procedure === procedure && each.sortNoList?.includes(number));
  if (output.sortNoList?.some(isReported)) refuse('该序列号已报产');
  if (made > waiting && !isEndless(procedure)) refuse(`报产数量不能大于待加工量${waiting}${unitName ?? ''}`);
  if (findGoods(procedure.productId)?.unitType === 'Quantity_Unit' && !Number.isInteger(made)) refuse('报产数量必须为整数');
  procedure.waitProductionQuantity = Math.max(0, math.subtract(waiting, made));
  procedure.productionQuantity = math.add(procedure.productionQuantity, made);
  if (output.reportWorkTime) procedure.reportWorkTime = math.add(procedure.reportWorkTime, output.reportWorkTime);
  const entry = record(procedure, output, userName);
  passOn(procedure, Number(entry.qualifiedQuantity));
  if (entry.defectiveQuantity) for (const take of defectiveTo) take(procedure, entry.defectiveQuantity);
  if (procedure.reportedBy === 'hours') askFor(entry.id);
  closeReports(procedure);
  return entry;
}

/** Adds the procedures by which a line makes an item of a manufacture order. */
function makeOn(lineName: string, groupId: string | undefined, manufactureSn: string, item: Body, steps: Step[]): void {
  const { productId, productName, baseUnitName, planQuantity, orderSn, storageInputPlanItemId } = item;
  const { groupName: _groupName, groupId: _groupId, productionLineName, ...shift } = schedule(lineName, groupId);
  const lineManufactureOrderId = nextOrder();
  const places = stations().filter(({ prodLineId }) => prodLineId === shift.prodLineId);
  steps.forEach(([kind, waiting, done, more], index) => {
    const { processName, lineNodeId, deviceName, prodLineNodeName } = at(places, index);
    const procedure: StoredProcedure = {
      ...shift,
      id: `${lineManufactureOrderId}${index + 1}`,
      lineManufactureOrderId,
      storageInputPlanItemId,
      manufactureOrderId: `Z${lineManufactureOrderId}`,
      procedureAttributeId: `${lineManufactureOrderId}${index + 1}`,
      lineNodeId,
      deviceName,
      prodLineNodeName,
      productionLineName,
      procedureName: processName,
      procedureNo: `GX-${index + 1}`,
      firstProcedure: !index,
      productId,
      productName,
      goodsId: productId,
      unitName: baseUnitName,
      manufactureSn,
      orderSn,
      orderId: orderSn ? `D${orderSn}` : undefined,
      planQuantity,
      waitProductionQuantity: waiting,
      productionQuantity: done,
      dischargeCategory: 'SCHEDULE_BY_QUANTITY',
      techType: 'FLOW',
      loadingReportType: 'NULL',
      selfInspectionFlag: false,
      batchSource: 'PRODUCTION',
      reportedBy: 'procedure',
    };
    Object.assign(procedure, procedureKinds[kind], more);
    if (procedure.reportedBy === 'line') procedure.id = lineManufactureOrderId;
    procedures.push(procedure);
    if (!done) return;
    // The finished quantity was reported in two parts. The second part had a defective piece.
    const first = Math.ceil(done / 2);
    record(procedure, { qualifiedQuantity: first }, 'yuhongbo', daysAgo(2, '15:40'));
    if (done > first) {
      const rest = math.subtract(done, first);
      record(
        procedure,
        { qualifiedQuantity: math.subtract(rest, Math.min(1, rest)), defectiveQuantity: Math.min(1, rest) },
        'jiangchunsheng',
        daysAgo(1, '10:05'),
      );
    }
  });
}

function seed([number, place]: [number, number], lineName: string, groupId: string | undefined, steps: Step[]): void {
  const { warehousingPlanSn, items } = manufactureOrders[number]!;
  makeOn(lineName, groupId, warehousingPlanSn, items[place]!, steps);
}

const loaded = (productId: string, remainingQuantity: number, more: LoadedMaterial = {}): LoadedMaterial => {
  const { productName, baseUnitName } = findGoods(productId)!;
  const code = { loadingBarcodeNum: `YL${productId}`, codeEffectiveState: 'YES' };
  const material = {
    productId,
    productName,
    baseUnitName,
    remainingQuantity,
    theoryRemainingQuantity: remainingQuantity,
    ...code,
    ...more,
  };
  if (more.newLoadingBarcodeNum) packRest(more.newLoadingBarcodeNum, material, remainingQuantity);
  return material;
};

const pictures = (count: number): string[] => Array.from({ length: count }, (_, index) => `procedures/${index + 1}.png`);

seed([0, 0], '一号线', '5060101', [
  [
    ...(['general', 40, 200] as const),
    {
      fileUrlList: [...pictures(2), '', null, 'procedures/3.png'],
      prodScanCodeMaterialDtoList: [
        loaded('7003', 12.5, { customValve: '色号 A12', newLoadingBarcodeNum: 'YL7003-2' }),
        loaded('7003', 6),
        loaded('7005', 3, { codeEffectiveState: 'NO' }),
      ],
    },
  ],
  ['plain', 60, 140, { sortNo: piecesOf('7002', 6, 'B1201'), fileUrlList: pictures(4) }],
  ['inspected', 30, 110, { sortNo: piecesOf('7002', 4, 'B1201') }],
  ['hours', 20, 90, { sortNo: piecesOf('7002', 3, 'B1201') }],
  ['package', 36, 54],
]);
seed([0, 1], '一号线', '5060102', [
  ['discrete', 0, 120, { sortNo: piecesOf('7002', 3) }],
  // All pieces that came are finished.
  ['discrete', 0, 80, { sortNo: [] }],
  ['page', 24, 56, { sortNo: piecesOf('7002', 5, 'B1202') }],
  ['container', 16, 40],
  ['character', 12, 28],
]);
seed([0, 2], '一号线', '5060102', [
  ['firstNumber', 20, 40, { sortNo: piecesOf('7104', 8, 'B1207') }],
  ['serialNumber', 15, 25, { sortNo: piecesOf('7104', 8, 'B1207') }],
  ['traceBox', 10, 15, { sortNo: undefined }],
  // Pieces that are reported one by one, and by hours
  [...(['oneByOne', 5, 10] as const), { ...procedureKinds.hours, sortNo: piecesOf('7104', 5, 'B1208') }],
  ['plain', 0, 0],
]);
// Weighed goods without a shift
seed([1, 0], '涂料线', '5060201', [
  ['general', 0.8, 1.2, { firstProcedure: undefined, sortNo: undefined }],
  ['graded', 0.7, 0.5],
  ['package', 0, 0],
]);
seed([2, 0], '装配线', '50603', [
  ['oneByOne', 12, 36, { sortNo: piecesOf('7004', 12, 'B1203') }],
  // Of this line, only the other name is given.
  [
    'assembly',
    8,
    28,
    { sortNo: piecesOf('7004', 8, 'B1203'), productionLineName: undefined, prodLineName: '装配线', manufactureOrderId: undefined },
  ],
]);
seed([2, 1], '装配线', '5060101', [
  ['imported', 40, 80, { sortNo: piecesOf('7005', 6, 'B1204') }],
  ['mainCode', 30, 50, { deviceName: undefined }],
]);
/** Only a part of this order is made on another line. */
const part: Settings = { planQuantity: 120 };
seed([4, 1], '二号线', '5060102', [
  ['plain', 0, 120, part],
  ['plain', 0, 120, part],
  ['plain', 0, 120, part],
  ['hours', 0, 120, part],
  ['character', 0, 120, part],
]);
// At the last station, the first piece has failed.
seed([3, 0], '二号线', '5060102', [
  ['plain', 20, 100, part],
  ['plain', 0, 99, part],
  ['plain', 0, 98, part],
  ['plain', 0, 97, part],
  ['character', 40, 56, part],
]);
seed([2, 1], '装配线', '50603', [
  ['plain', 0, 20, { planQuantity: 20 }],
  ['assembly', 19, 0, { planQuantity: 20, sortNo: piecesOf('7005', 3, 'B1204') }],
]);
/** A repeated product on the same line belongs to another manufacture order. */
const later = (serial: number): Settings => ({ manufactureSn: billNumber('ZL', serial, daysAgo(2)) });
seed([2, 2], '装配线', '50603', [
  ['plain', 0, 12, { planQuantity: 12, ...later(704) }],
  ['package', 0, 12, { planQuantity: 12, ...later(704) }],
]);
// Waiting work, and old assemblies
const begun: Settings = { planQuantity: 10 };
seed([2, 0], '装配线', '5060101', [
  ['plain', 10, 0, begun],
  ['assembly', 0, 0, begun],
]);
seed([2, 0], '装配线', '50603', [
  ['plain', 0, 10, { ...begun, ...later(705) }],
  ['assembly', 0, 10, { ...begun, ...later(705) }],
]);
seed([0, 2], '二号线', '5060102', [
  ['plain', 10, 0, begun],
  ['plain', 0, 0, begun],
  ['plain', 0, 0, begun],
  ['hours', 0, 0, { ...begun, reportWorkTime: 0 }],
  ['character', 0, 0, begun],
]);
/** Settings for procedures that are reported with their whole line. */
const whole: Settings = {
  reportedBy: 'line',
  procedureName: undefined,
  procedureNo: undefined,
  deviceName: undefined,
  prodLineNodeName: undefined,
};

/** Starts a manufacture order on its line. It is reported as a whole. */
export function startOrder(plan: StockInDocument): void {
  const { productionLineName, productionTeamId, warehousingPlanSn, items } = plan;
  manufactureOrders.push(plan);
  for (const item of items)
    makeOn(productionLineName, productionTeamId, warehousingPlanSn, item, [['plain', item['planQuantity'], 0, whole]]);
}

/** Ends a manufacture order, even if not all of it was made. */
export function endOrder(plan: StockInDocument): void {
  plan['manufactureStatusEnum'] = 'CLOSED';
  for (const procedure of procedures.filter(({ manufactureSn }) => manufactureSn === plan['warehousingPlanSn'])) {
    Object.assign(procedure, { planQuantity: procedure.productionQuantity, waitProductionQuantity: 0 });
    closeReports(procedure);
  }
}

seed([3, 0], '二号线', '50601', [['plain', 1800, 600, { ...whole, connectType: 'ONE_PROCEDURE_MANY_STATION' }]]);
seed([4, 1], '二号线', '5060102', [['graded', 420, 180, { ...whole, ...later(706) }]]);
seed([4, 0], '一号线', '5060101', [['plain', 900, 0, whole]]);
seed([1, 1], '涂料线', undefined, [['plain', 2.3, 1.2, whole]]);
seed([2, 2], '装配线', '50603', [['plain', 36, 0, whole]]);
seed([2, 3], '装配线', '50603', [['plain', 0, 60, whole]]);
// The output of whole lines waits for an inspection.
for (const { procedure, qualifiedQuantity } of reports) if (procedure.reportedBy === 'line') passOn(procedure, Number(qualifiedQuantity));

/** The pieces that were not reported yet, in the form of `sortNo`. */
export function unreportedPieces(procedure: StoredProcedure): string[] | undefined {
  const reported = reports.filter((each) => each.procedure === procedure).flatMap(({ sortNoList }) => sortNoList ?? []);
  return procedure.sortNo?.filter((text) => !reported.includes(readSortNo(text).serialNo));
}

export const findProcedure = (procedureAttributeId: unknown): StoredProcedure =>
  procedures.find((each) => each.procedureAttributeId === String(procedureAttributeId)) ?? refuse('工序不存在，请刷新列表');

/** The results of inspected first and last pieces, by station. */
export const headTailResults = new Map<string, 'QUALIFIED' | 'UN_QUALIFIED'>([
  [
    stations().find(({ prodLineNodeName, productionLineName }) => productionLineName === '二号线' && prodLineNodeName === '5号工位')!
      .lineNodeId,
    'UN_QUALIFIED',
  ],
  [stations()[0]!.lineNodeId, 'QUALIFIED'],
]);

const waitingFor = (by: ReportedBy) => (): number =>
  procedures.filter((procedure) => procedure.reportedBy === by && stateOf(procedure) === 'WAIT_TIP').length;

countTasks('整线报产', waitingFor('line'));
countTasks('工序报产', waitingFor('procedure'));
countTasks('工时报工', waitingFor('hours'));
countTasks('包装码报产', waitingFor('package'));
countTasks('字符码包装报产', waitingFor('character'));
