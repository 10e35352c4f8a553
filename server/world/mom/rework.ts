import type { CheckItem } from '@/api/records/mom/inspections';
import type { DefectDispatch, LineDefect, ProcedureDefect, ReworkResult } from '@/api/records/mom/rework';
import { math } from '@/core/unit/money';
import { dateTime, daysAgo } from '../dates';
import { checkItems, type ItemSet, selfInspected } from './inspection';
import { countTasks } from './tasks';
import {
  findProcedure,
  lineSchedulings,
  passOn,
  piecesOf,
  type ReportedBy,
  procedures,
  type StoredProcedure,
  takeDefective,
} from './production';
import { idsAfter, refuse } from '../record';
import { staffOf } from '../staff';

/** Defective goods that are reworked in a procedure, or on a whole line. */

interface Made {
  /** The procedure that made the piece, even if another one reworks it. */
  madeIn: string;
}

interface StoredDefect extends ProcedureDefect, Made {
  id: string;
  status: 'WAIT_HANDLE' | 'WAIT_REWORKED' | 'ALREADY_REWORKED';
  groupId?: string;
  items: CheckItem[];
  /** The results of an unfinished inspection. */
  saved?: CheckItem[];
}

interface StoredLineDefect extends LineDefect, Made {
  id: string;
}

const nextId = idsAfter(16_600);

const placeOf = (procedure: StoredProcedure): Omit<ProcedureDefect, 'id'> & Made => ({
  madeIn: procedure.procedureAttributeId,
  defectiveProductName: procedure.productName,
  manufactureProductId: procedure.productId,
  manufactureSn: procedure.manufactureSn,
  unitName: procedure.unitName,
  unitType: procedure.unitName === '千克' ? 'Weight_Unit' : 'Quantity_Unit',
  departmentId: procedure.departmentId,
  prodLineId: procedure.prodLineId,
  productionLineName: procedure.productionLineName ?? procedure.prodLineName,
  schedulingId: procedure.lineSchedulingId,
  procedureAttributeId: procedure.procedureAttributeId,
  prodLineNodeId: procedure.lineNodeId,
  procedureName: procedure.procedureName,
  loadingReportType: procedure.loadingReportType,
  reportType: 'PROCEDURE_TIP',
});

const reportedBy = (by: ReportedBy): StoredProcedure[] => procedures.filter((procedure) => procedure.reportedBy === by);

const { groupId, groupName, startWorkTime, endWorkTime } = lineSchedulings.find((scheduling) => scheduling.groupId)!;
const work = { groupId, groupName, startWorkTime, endWorkTime, staffName: staffOf(groupId)[0]!.staffName };

function seed(
  place: number,
  quantity: number,
  status: StoredDefect['status'],
  items: ItemSet,
  more: Partial<StoredDefect> = {},
): StoredDefect {
  const id = nextId();
  const procedure = reportedBy('procedure')[place]!;
  return {
    ...placeOf(procedure),
    id,
    status,
    items: checkItems(id, items),
    ...(status === 'WAIT_HANDLE' ? { defectivePlanQuantity: quantity } : { defectivePlanQuantity: 0, dispatchQuantity: quantity, ...work }),
    ...more,
  };
}

const pieces = piecesOf('7002', 4).map((text) => text.split('&&')[0]!);

const paint = reportedBy('procedure').findIndex(({ productionLineName }) => productionLineName === '涂料线');

/** Defects from all types of inspections, with and without items, counted and measured. */
export const procedureDefects: StoredDefect[] = [
  seed(0, 6, 'WAIT_HANDLE', 'none'),
  seed(1, 1, 'WAIT_HANDLE', 'all', {
    inspectionTypeEnum: 'DISPERSED_INSPECTION',
    loadingReportType: 'SCAN_CODE_LOADING_GENERAL',
    sortNo: pieces[3],
  }),
  seed(paint, 0.75, 'WAIT_HANDLE', 'none', { unitName: '千克', unitType: 'Weight_Unit' }),
  seed(0, 1, 'WAIT_REWORKED', 'all', {
    inspectionTypeEnum: 'DISPERSED_INSPECTION',
    loadingReportType: 'SCAN_CODE_LOADING_GENERAL',
    sortNo: pieces[0],
  }),
  // This piece has no items for durations, so its inspection can't be saved unfinished.
  seed(0, 1, 'WAIT_REWORKED', 'short', {
    inspectionTypeEnum: 'DELIVERY_INSPECTION',
    loadingReportType: 'SCAN_CODE_LOADING_PAGE',
    sortNo: pieces[1],
  }),
  // These procedures are usually inspected, but have no items, or are not loaded by scanning.
  seed(2, 3, 'WAIT_REWORKED', 'none', { inspectionTypeEnum: 'MUTUAL_INSPECTION', loadingReportType: 'SCAN_CODE_LOADING_PAGE' }),
  seed(1, 4, 'WAIT_REWORKED', 'all', { inspectionTypeEnum: 'DISPERSED_INSPECTION', loadingReportType: 'NULL', staffName: undefined }),
  seed(1, 0, 'ALREADY_REWORKED', 'none', {
    defectiveReworkQuantity: 2,
    rejectsEnum: 'QUALITY_PRODUCT',
    reworkDate: dateTime(daysAgo(1, '14:30')),
  }),
];
procedureDefects[4]!.items = selfInspected(procedureDefects[4]!.items);

export const lineDefects: StoredLineDefect[] = (['ALREADY_DISPATCHED', 'ALREADY_DISPATCHED', 'ALREADY_REWORKED'] as const).map(
  (status, index) => {
    const { procedureName: _procedure, ...place } = placeOf(reportedBy('line')[index]!);
    const done = { defectiveReworkQuantity: 12, rejectsEnum: 'REJECTS_PRODUCT', reworkDate: dateTime(daysAgo(2, '10:20')) } as const;
    return { ...place, ...work, id: nextId(), status, ...(status === 'ALREADY_REWORKED' ? done : { dispatchQuantity: 20 + 5 * index }) };
  },
);

takeDefective((procedure, quantity) => {
  const { groupName, startWorkTime, endWorkTime } = lineSchedulings.find(
    ({ lineSchedulingId }) => lineSchedulingId === procedure.lineSchedulingId,
  )!;
  const defect = { ...placeOf(procedure), id: nextId() };
  if (procedure.reportedBy !== 'line')
    procedureDefects.push({ ...defect, status: 'WAIT_HANDLE', items: [], defectivePlanQuantity: quantity });
  else lineDefects.push({ ...defect, groupName, startWorkTime, endWorkTime, status: 'ALREADY_DISPATCHED', dispatchQuantity: quantity });
});

export const findDefect = (id: unknown): StoredDefect =>
  procedureDefects.find((defect) => defect.id === String(id)) ?? refuse('该次品已处理，请刷新列表');

/** Assigns some of the pieces to a person. The rest still waits. */
export function dispatchDefect({ id, quantity, ...dispatched }: DefectDispatch): void {
  const defect = findDefect(id);
  const { defectivePlanQuantity: planned } = defect;
  if (defect.status !== 'WAIT_HANDLE' || !(quantity > 0) || quantity > Number(planned)) refuse('派工数量已变更，请刷新列表');
  const { groupName, groupId, staffName, startWorkTime, endWorkTime, procedureAttributeId, procedureName } = dispatched;
  // Some people have no id, so only the name is required.
  if (!groupId || !staffName || !procedureAttributeId) refuse('请选择班组、工序和作业人员');
  procedureDefects.push({
    ...defect,
    id: nextId(),
    status: 'WAIT_REWORKED',
    defectivePlanQuantity: 0,
    dispatchQuantity: quantity,
    groupName,
    groupId,
    staffName,
    startWorkTime,
    endWorkTime,
    procedureAttributeId,
    procedureName,
  });
  defect.defectivePlanQuantity = math.subtract(planned, quantity);
  if (!defect.defectivePlanQuantity) procedureDefects.splice(procedureDefects.indexOf(defect), 1);
}

type Done = Pick<ReworkResult, 'id' | 'rejectsEnum' | 'defectiveReworkQuantity'>;

/** The reworked part of the waiting pieces, with the result. */
function reworked<Defect extends ProcedureDefect & Made>(
  defect: Defect,
  { rejectsEnum, defectiveReworkQuantity: quantity }: Done,
): Defect | undefined {
  const { dispatchQuantity: waiting } = defect;
  if (!(Number(quantity) > 0) || Number(quantity) > Number(waiting)) refuse('返工数量已变更，请刷新列表');
  if (!rejectsEnum) refuse('请选择产品质量');
  if (rejectsEnum === 'QUALITY_PRODUCT') passOn(findProcedure(defect.madeIn), Number(quantity));
  const done = { rejectsEnum, defectiveReworkQuantity: quantity, reworkDate: dateTime() };
  defect.dispatchQuantity = math.subtract(waiting, quantity);
  const isAll = !defect.dispatchQuantity;
  if (isAll) Object.assign(defect, done);
  return isAll ? undefined : { ...defect, ...done, id: nextId(), dispatchQuantity: 0 };
}

export function reworkDefect({ prodSelfInspectionItemDtoList, ...result }: ReworkResult): void {
  const defect = findDefect(result.id);
  if (defect.status !== 'WAIT_REWORKED') refuse('该次品已返工，请刷新列表');
  const part = reworked(defect, result);
  const found = { status: 'ALREADY_REWORKED', saved: prodSelfInspectionItemDtoList } as const;
  if (!part) {
    Object.assign(defect, found);
    return;
  }
  procedureDefects.push({ ...part, ...found });
  // The next piece begins with an empty inspection.
  defect.saved = undefined;
}

export function reworkLine(result: Done): void {
  const defect =
    lineDefects.find(({ id, status }) => id === result.id && status === 'ALREADY_DISPATCHED') ?? refuse('该次品已返工，请刷新列表');
  const part = reworked(defect, result);
  if (part) lineDefects.push({ ...part, status: 'ALREADY_REWORKED' });
  else defect.status = 'ALREADY_REWORKED';
}

countTasks('工序次品返工', () => procedureDefects.filter(({ status }) => status === 'WAIT_HANDLE').length);
countTasks('产线次品返工', () => lineDefects.filter(({ status }) => status === 'ALREADY_DISPATCHED').length);
