import type { CheckItem, InspectionRecord, NumberedItem, UsedTooling, Verdict } from '@/api/records/mom/inspections';
import type { ArticleInspection, PatrolInspection, PatrolItem, ProductWork } from '@/api/records/mom/processInspections';
import { readSortNo } from '@/vocabulary/manufacturing';
import { billNumber, dateTime, daysAgo } from '../dates';
import { checkItems, type ItemSet, selfInspected } from './inspection';
import { procedures, piecesOf, stations, type StoredProcedure } from './production';
import { type BadPieces, putToReview } from './review';
import { countTasks } from './tasks';
import { at, idsAfter, refuse } from '../record';
import { staffOf } from '../staff';

/**
 * Inspections of the lines' output: single pieces, the quantity of a procedure, and whole products. The inspectors' rounds through the
 * halls are also here. Defective pieces go on to a review.
 */

const nextId = idsAfter(18_500);
const nextBill = idsAfter(2600);

/** The type of inspection. */
export type Way = 'discrete' | 'mutual' | 'flow' | 'product';

export interface StoredWork extends ProductWork {
  id: string;
  way: Way;
  procedure: StoredProcedure;
  items: CheckItem[];
  records: (InspectionRecord & { id: string })[];
  toolings: UsedTooling[];
}

/** The sets of items for the first inspections. */
const itemSets: ItemSet[] = ['all', 'measured', 'short', 'chosen', 'spans', 'none'];

function workOf(way: Way, procedure: StoredProcedure, index: number, more: Partial<StoredWork> = {}): StoredWork {
  const { procedureAttributeId, lineNodeId, productId, lineManufactureOrderId, manufactureSn, productionLineName, prodLineName } =
    procedure;
  const id = nextId();
  const all = checkItems(id, at(itemSets, index));
  // A flow has no items for durations.
  const items = way === 'flow' ? all.filter(({ inspectIndicatorType }) => inspectIndicatorType !== 'TIME') : selfInspected(all);
  const [equiName, equiNo] = procedure.deviceName?.split(' ') ?? [];
  return {
    id,
    way,
    procedure,
    items,
    records: [],
    toolings: [],
    procedureAttributeId,
    nowProcedureAttributeId: procedureAttributeId,
    lineNodeId,
    prodLineNodeId: lineNodeId,
    beforeProdLineNodeId: lineNodeId,
    prodLineId: procedure.prodLineId,
    prodLineName: prodLineName ?? productionLineName,
    departmentId: procedure.departmentId,
    equiName: equiName ?? procedure.prodLineNodeName,
    equiNo,
    prodLineNodeName: procedure.prodLineNodeName,
    procedureName: procedure.procedureName,
    beforeProcedureName: procedure.procedureName,
    procedureNo: procedure.procedureNo,
    lineSchedulingId: procedure.lineSchedulingId,
    startWorkTime: procedure.startWorkTime,
    endWorkTime: procedure.endWorkTime,
    manufactureId: lineManufactureOrderId,
    manufactureSn,
    supportingOrderSn: index % 2 ? undefined : `PT${manufactureSn ?? ''}`,
    manufactureOrderId: procedure.manufactureOrderId,
    lineManufactureOrderId,
    orderSn: procedure.orderSn,
    productId,
    productName: procedure.productName,
    outputProductId: productId,
    outputProductName: procedure.productName,
    bomProductId: productId,
    qualityBomCheckStandId: `B${id}`,
    unitName: procedure.unitName,
    quantityNotInspected: 1,
    amountOfInspected: 0,
    ...more,
  };
}

const made = (lineName: string): StoredProcedure[] =>
  procedures.filter(
    ({ reportedBy, productionLineName, productionQuantity }) =>
      reportedBy === 'procedure' && productionLineName === lineName && productionQuantity > 0,
  );

/** The inspections for single pieces of a procedure. Some pieces have no number. */
const pieces = (way: Way, procedure: StoredProcedure, index: number): StoredWork[] => {
  const numbers = procedure.sortNo?.length ? procedure.sortNo : piecesOf(procedure.productId, 2);
  return numbers.slice(0, 4).map((text, place) => {
    const sortNo = procedure.sortNo?.length === 0 ? undefined : readSortNo(text).serialNo;
    // The first piece also has sizes.
    const sizes = place ? {} : { diameterRangeStr: 'Φ600±0.5', lengthRangeStr: '1200±1' };
    return workOf(way, procedure, place && index + place, { sortNo, ...sizes });
  });
};

export const works: StoredWork[] = [
  ...made('一号线').flatMap((procedure, index) => pieces('discrete', procedure, index)),
  ...made('装配线').flatMap((procedure, index) => pieces('mutual', procedure, index)),
  ...[...made('二号线'), ...made('涂料线')].map((procedure, index) =>
    workOf('flow', procedure, index, { quantityNotInspected: procedure.productionQuantity }),
  ),
  // Each product is inspected only once, even if it has several procedures.
  ...[...made('装配线'), ...made('一号线')]
    .filter(({ productId }, index, all) => all.findIndex((each) => each.productId === productId) === index)
    .slice(0, 6)
    .map((procedure, index) =>
      workOf('product', procedure, index, {
        procedureName: undefined,
        procedureNo: undefined,
        prodLineNodeName: undefined,
        equiNo: undefined,
      }),
    ),
];

export const isWaiting = ({ records }: StoredWork): boolean => !records.length;

export const findWork = (id: unknown): StoredWork => works.find((each) => each.id === String(id)) ?? refuse('该检验不存在，请刷新列表');

/** All single pieces of a procedure. */
export const piecesAt = (procedureAttributeId: unknown): StoredWork[] =>
  works.filter((each) => each.way === 'discrete' && each.procedureAttributeId === procedureAttributeId);

const sources: Record<Way, BadPieces['inspectionTypeEnum']> = {
  discrete: 'DISPERSED_INSPECTION',
  mutual: 'MUTUAL_INSPECTION',
  flow: 'FLOW_INSPECTION',
  product: 'SUPPLEMENT_INSPECTION',
};

type SentItem = CheckItem & { qualityBomCheckStandardItemId?: string };

interface Found extends Omit<InspectionRecord, 'pic'> {
  inspectionDetail: CheckItem[];
  inspectResult: Verdict;
  pic?: string[];
  toolings?: UsedTooling[];
}

/** Saves the results of an inspection. Defective pieces go on to a review. */
export function inspect(work: StoredWork, { toolings = [], ...found }: Found, userName: string, date = new Date()): void {
  if (!isWaiting(work)) refuse('该产品已检验，请刷新列表');
  if (!found.inspectionDetail.length || !found.inspectionDetail.every(({ inspectResult }) => inspectResult)) refuse('请填写检验结果');
  // The standard value of an item is saved with its result.
  const standardOf = ({ techSemiInspectId = '', qualityBomCheckStandardItemId = '' }: SentItem): CheckItem | undefined =>
    work.items.find((item) => item.techSemiInspectId === techSemiInspectId || item.id === qualityBomCheckStandardItemId);
  const inspectionDetail = found.inspectionDetail.map((each) => ({ ...standardOf(each), ...each }));
  work.records.push({ ...found, inspectionDetail, id: nextId(), billNo: billNumber('JY', nextBill(), date), createDate: dateTime(date) });
  Object.assign(work, { toolings, amountOfInspected: work.quantityNotInspected, quantityNotInspected: 0 });
  if (found.inspectResult === 'QUALIFIED') return;
  const { way, procedure, sortNo, amountOfInspected } = work;
  putToReview(
    {
      inspectionTypeEnum: sources[way],
      procedure,
      userName,
      items: inspectionDetail,
      ...(sortNo ? { sortNoList: [sortNo] } : { quantity: amountOfInspected ?? 1 }),
      approvalInstructions: found.approvalInstructions,
      pictures: found.pic,
    },
    date,
  );
}

// One inspection of each type was finished yesterday.
(['discrete', 'mutual', 'flow', 'product'] as const).forEach((way) => {
  const work = works.filter((each) => each.way === way).at(-1)!;
  const inspectionDetail = checkItems(work.id, 'short').map((item): CheckItem => ({
    ...item,
    inspectResult: '合格',
    inspectFlag: 'QUALIFIED',
  }));
  inspectionDetail.forEach((item) => {
    if (item.inspectIndicatorType === 'QUANTITATIVE')
      item.inspectResult = item.inspectionRelation === 'SMALL' ? '7.2' : item.standardValues;
  });
  inspect(work, { inspectionDetail, inspectResult: 'QUALIFIED', approvalInstructions: '' }, 'zhoujianguo', daysAgo(1, '16:20'));
});

// The inspectors' rounds

export interface StoredPatrol extends PatrolInspection {
  id: string;
  items: PatrolItem[];
}

export const patrols: StoredPatrol[] = [...made('一号线'), ...made('装配线'), ...made('涂料线')].map((procedure, index) => {
  const id = nextId();
  const { prodLineId, productionLineName, procedureName, productName, lineSchedulingId, departmentId } = procedure;
  const date = daysAgo(index % 9, '08:30');
  return {
    id,
    billNo: billNumber('XJ', nextBill(), date),
    prodLineId,
    prodLineName: productionLineName,
    procedureName,
    productName,
    lineSchedulingId,
    staffName: at(staffOf(departmentId), index)?.staffName,
    createDate: dateTime(date),
    items: index % 2 ? checkItems(id, at(itemSets, index)) : selfInspected(checkItems(id, at(itemSets, index))),
  };
});

export const findPatrol = (id: unknown): StoredPatrol =>
  patrols.find((each) => each.id === String(id)) ?? refuse('该检验不存在，请刷新列表');

// First and last pieces

export interface StoredArticle extends ArticleInspection {
  id: string;
  type: 'FIRST' | 'LAST';
  items: CheckItem[];
  record?: { items: NumberedItem[]; picList: string[] };
}

export const articles: StoredArticle[] = stations()
  .slice(0, 14)
  .flatMap((station, index) => {
    const procedure = procedures.find(({ lineNodeId, reportedBy }) => lineNodeId === station.lineNodeId && reportedBy === 'procedure');
    if (!procedure) return [];
    const id = nextId();
    const date = daysAgo(index % 4, '08:10');
    return {
      id,
      type: index % 3 === 2 ? 'LAST' : 'FIRST',
      billNo: billNumber('SJ', nextBill(), date),
      createDate: dateTime(date),
      procedureName: procedure.procedureName,
      prodLineNodeId: station.lineNodeId,
      prodLineNodeName: station.prodLineNodeName,
      productionLineId: station.prodLineId,
      productionLineName: station.productionLineName,
      departmentId: procedure.departmentId,
      productId: procedure.productId,
      productName: procedure.productName,
      staffName: staffOf(procedure.departmentId)[0]?.staffName,
      inspectionStaffName: index % 4 ? staffOf(procedure.departmentId)[1]?.staffName : undefined,
      items: checkItems(id, at(itemSets, index), 'upTo'),
    };
  });

const waiting = (way: Way) => (): number => works.filter((each) => each.way === way && isWaiting(each)).length;

countTasks(
  '离散工序检验',
  () => new Set(works.filter((each) => each.way === 'discrete' && isWaiting(each)).map(({ procedure }) => procedure)).size,
);
countTasks('工序互检', waiting('mutual'));
countTasks('流程工序检验', waiting('flow'));
countTasks('补充产品检验', waiting('product'));
countTasks('巡检', () => patrols.filter(({ inspectionResult }) => !inspectionResult).length);
countTasks(
  '首末件检验',
  () => articles.filter(({ type, inspectionResult }) => type === 'FIRST' && inspectionResult !== 'QUALIFIED').length,
);
