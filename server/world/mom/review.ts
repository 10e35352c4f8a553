import { dateText } from '@/core/unit/dates';
import type { CheckItem } from '@/api/records/mom/inspections';
import type {
  Circulation,
  CirculationBody,
  QuantityDecision,
  RejectedQuantities,
  Review,
  ReviewApproval,
  ReviewSheet,
  ReviewSource,
} from '@/api/records/mom/reviews';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { collections, type StoredCollection, type StoredItem } from './collection';
import { checkItems, type ItemSet, selfInspected } from './inspection';
import { lineSchedulings, piecesOf, procedures, type StoredProcedure } from './production';
import { countTasks } from './tasks';
import { idsAfter, refuse } from '../record';
import { findStaff, staff, staffOf } from '../staff';

/**
 * Defective pieces that somebody has to decide on. Inspections and reports add them by `putToReview`, and collected pieces come from
 * `collection.ts`. After the decision, the pieces wait to be passed on.
 */

export interface StoredReview extends Review {
  id: string;
  inspectionTypeEnum: ReviewSource;
  qualityRejectsQuantity: number;
  isApproved?: boolean;
  sheet: ReviewSheet;
  /** The decisions of earlier reviewers. */
  decisions: QuantityDecision[];
  /** The quantities from the report. */
  reported?: RejectedQuantities;
}

const nextId = idsAfter(18_100);

/** The reviews, the newest first. */
export const reviews: StoredReview[] = [];

export interface BadPieces {
  /** The type of inspection that found the pieces. Pieces without numbers get a type of their own later. */
  inspectionTypeEnum: Exclude<ReviewSource, 'REJECTS_COLLECT' | 'NOT_SORT_DISPERSED_INSPECTION' | 'NOT_SORT_MUTUAL_INSPECTION'>;
  procedure: StoredProcedure;
  /** The quantity. If undefined, it is the count of numbers, or one. */
  quantity?: number;
  /** The numbers without their batches. */
  sortNoList?: string[];
  /** The results of the inspection: `inspectResult` and `inspectFlag` of each item, and the worker's own results. */
  items?: CheckItem[];
  /** The ids of the people who made the pieces, if known. */
  staffIds?: string[];
  /** The login name of the inspector. */
  userName?: string;
  approvalInstructions?: string;
  /** The stored paths of the pictures. */
  pictures?: string[];
}

const withoutNumbers: Partial<Record<ReviewSource, ReviewSource>> = {
  DISPERSED_INSPECTION: 'NOT_SORT_DISPERSED_INSPECTION',
  MUTUAL_INSPECTION: 'NOT_SORT_MUTUAL_INSPECTION',
};

/** A shift's time on another day. */
const onDay = (time: string | undefined, date: Date): string | undefined => time && dateTime(date).slice(0, 10) + time.slice(10);

/** Adds defective pieces, which then wait for a decision. */
export function putToReview(found: BadPieces, date = new Date()): StoredReview {
  const { inspectionTypeEnum: source, procedure, sortNoList = [], items = [], userName = '', approvalInstructions, pictures } = found;
  const scheduling = lineSchedulings.find((each) => each.lineSchedulingId === procedure.lineSchedulingId);
  const { productId, productName, procedureName, procedureNo } = procedure;
  const { baseUnitName, unitType } = findGoods(productId) ?? {};
  const group = staffOf(scheduling?.groupId);
  const maker = group.find(({ staffId }) => found.staffIds?.includes(staffId)) ?? group[0];
  const id = nextId();
  const review: StoredReview = {
    id,
    inspectionTypeEnum: (!sortNoList.length && withoutNumbers[source]) || source,
    qualityRejectsQuantity: found.quantity ?? (sortNoList.length || 1),
    sortNo: sortNoList.join(','),
    productId,
    productName,
    baseUnitName,
    unitType,
    procedureName,
    procedureNo,
    groupId: scheduling?.groupId,
    groupName: scheduling?.groupName,
    startWorkTime: onDay(scheduling?.startWorkTime, date),
    endWorkTime: onDay(scheduling?.endWorkTime, date),
    staffName: maker?.staffName,
    positionName: maker?.positionName,
    inspectionStaffName: findStaff(userName)?.staffName,
    createDate: dateTime(date),
    decisions: [],
    sheet: {
      inspectionDetail: items.map((item) => ({ ...item, id: item.id ?? nextId() })),
      billNo: billNumber('JY', id.slice(-4), date),
      approvalInstructions,
      unqualifiedPicture: pictures?.join('#'),
    },
  };
  reviews.unshift(review);
  return review;
}

export const findReview = (id: unknown): StoredReview =>
  reviews.find((each) => each.id === String(id)) ?? refuse('该不合格品不存在，请刷新列表');

// Circulation

/** All decisions, from reviews and from boxes. */
const results = (): Circulation[] => [
  ...reviews.flatMap(({ qualityRejectsApprovalCirculationDtoList: own }) => own ?? []),
  ...collections.flatMap(({ results: own, productId, unitType, items }) =>
    own.map((entry) => {
      const groupId = items.find(({ groupName }) => groupName === entry.groupName)?.groupId;
      // This changes the box's own entry, so that the box also shows the progress.
      return Object.assign(entry, { productId, unitType, groupId, createDate: entry.approvalDate });
    }),
  ),
];

const waitingOf = ({ approveQuantity, circulationQuantity }: Circulation): number => math.subtract(approveQuantity, circulationQuantity);

const newestFirst = (rows: Circulation[]): Circulation[] =>
  [...rows].sort((one, other) => String(other.createDate).localeCompare(String(one.createDate)));

/** The pieces that still have to be passed on. Scrap is left out. */
export const waitingCirculations = (): Circulation[] =>
  newestFirst(results().filter((entry) => entry.rejectsApprovalResult !== 'SCRAP' && waitingOf(entry) > 0)).map((entry) => ({
    ...entry,
    approveQuantity: waitingOf(entry),
    circulationQuantity: undefined,
  }));

/** The pieces that were passed on, the newest first. */
export const circulated: Circulation[] = [];

/** Passes pieces on to a procedure, which then works on them. Without a quantity, all are passed on. */
export function circulate({ id, circulationQuantity, sortNo, ...to }: CirculationBody, date = new Date()): void {
  const entry = results().find((each) => each.id === String(id)) ?? refuse('该不合格品不存在，请刷新列表');
  const waiting = waitingOf(entry);
  const quantity = circulationQuantity === undefined || circulationQuantity === '' ? waiting : math.add(circulationQuantity);
  if (!to.prodLineId || !to.procedureAttributeId) refuse('请选择生产线和工序');
  if (!(quantity > 0) || quantity > waiting) refuse('待流转量已变更，请刷新列表');
  entry.circulationQuantity = math.add(entry.circulationQuantity, quantity);
  const { prodLineName, procedureName, procedureNo, staffName, orderSn } = to;
  circulated.unshift({
    ...entry,
    id: nextId(),
    approveQuantity: quantity,
    circulationQuantity: quantity,
    sortNo: sortNo ?? entry.sortNo,
    prodLineName,
    procedureName,
    procedureNo,
    staffName,
    orderSn,
    createDate: dateTime(date),
  });
  const procedure = procedures.find(({ procedureAttributeId }) => procedureAttributeId === to.procedureAttributeId);
  if (procedure) procedure.waitProductionQuantity = math.add(procedure.waitProductionQuantity, quantity);
}

/** The decisions on a review. A report is divided into good, reworked and scrapped pieces. All others have one or more results. */
function decisionsOf(review: StoredReview, approval: ReviewApproval): QuantityDecision[] {
  const { qualifiedQuantity, defectiveQuantity, scrapQuantity, rejectsApprovalResult } = approval;
  if (review.inspectionTypeEnum === 'PROCESS_ORDER_TIP') {
    const parts = { CONTINUE_TO_TURN_DOWN: qualifiedQuantity, REWORK: defectiveQuantity, SCRAP: scrapQuantity };
    return Object.entries(parts).flatMap(([result, quantity]) =>
      Number(quantity) ? { rejectsApprovalResult: result, qualityRejectsQuantity: Number(quantity) } : [],
    );
  }
  if (approval.quantityRejectsApprovalResultDtoList?.length) return approval.quantityRejectsApprovalResultDtoList;
  if (!rejectsApprovalResult) refuse('请选择审批意见');
  return [{ rejectsApprovalResult, qualityRejectsQuantity: review.qualityRejectsQuantity }];
}

export function approveReview(approval: ReviewApproval, date = new Date()): void {
  const review = findReview(approval.id);
  if (review.isApproved) refuse('该不合格品已审批，请刷新列表');
  if (review.processBomAddEnum === 'NOT_ADD') refuse('请先维护工序物料清单');
  const decisions = decisionsOf(review, approval);
  const decided = math.add(...decisions.map(({ qualityRejectsQuantity }) => qualityRejectsQuantity));
  if (decided !== review.qualityRejectsQuantity) refuse('审批数量与不合格量不一致');
  const { productId, productName, baseUnitName, unitType, groupId, groupName, procedureName, procedureNo, staffName, sortNo } = review;
  const approvalDate = dateTime(date);
  const reviewSheetNo = billNumber('SL', review.id.slice(-4), date);
  Object.assign(review, {
    isApproved: true,
    approvalDate,
    reviewSheetNo,
    decisions,
    sheet: { ...review.sheet, approvalInstructions: approval.approvalInstructions ?? review.sheet.approvalInstructions },
    qualityRejectsApprovalCirculationDtoList: decisions.map(
      ({ rejectsApprovalResult, qualityRejectsQuantity: approveQuantity }): Circulation => ({
        id: nextId(),
        rejectsApprovalResult,
        approveQuantity,
        reviewSheetNo,
        approvalDate,
        createDate: approvalDate,
        productId,
        productName,
        baseUnitName,
        unitType,
        groupId,
        groupName,
        procedureName,
        procedureNo,
        staffName,
        sortNo,
      }),
    ),
  });
}

/** A box as reviewers see it, with the entries that are still undecided. */
export function boxReview({ id, items, results: decided, createDate, state: _state, ...box }: StoredCollection): Review {
  const entry = ({ staffName, staffId, prodRejectsCollectSortDtoList: numbers, isReviewed: _done, ...item }: StoredItem) => ({
    ...item,
    collectStaffName: staffName,
    collectStaffId: staffId,
    sortNoList: (numbers ?? []).flatMap(({ sortNo }) => sortNo || []),
  });
  const open = items.filter(({ isReviewed }) => !isReviewed);
  return {
    ...box,
    id,
    createDate,
    inspectionTypeEnum: 'REJECTS_COLLECT',
    qualityRejectsQuantity: math.add(...(open.length ? open : items).map(({ collectQuantity }) => collectQuantity)),
    qualityRejectsApprovalCollectItemDtoList: open.map(entry),
    ...(decided.length && {
      qualityRejectsApprovalCirculationDtoList: decided,
      reviewSheetNo: decided[0]!.reviewSheetNo,
      approvalDate: decided.at(-1)!.approvalDate,
    }),
  };
}

const decidedIn = ({ results: decided }: StoredCollection): number => math.add(...decided.map(({ approveQuantity }) => approveQuantity));

/** All reviews that wait for a decision, or have one. A partly reviewed box is in both lists. */
export function reviewsIn(state: 'WAIT_APPROVAL' | 'APPROVED'): Review[] {
  const isWaiting = state === 'WAIT_APPROVAL';
  const boxes = collections
    .filter(({ state: own, results: decided }) => (isWaiting ? own === 'WAIT_APPROVE' : decided.length > 0))
    .map((box) => (isWaiting ? boxReview(box) : { ...boxReview(box), qualityRejectsQuantity: decidedIn(box) }));
  const found = reviews
    .filter(({ isApproved = false }) => isApproved !== isWaiting)
    .map(({ sheet: _sheet, decisions: _decisions, reported: _reported, isApproved: _done, ...review }): Review => review);
  const dateOf = ({ createDate, approvalDate }: Review): string => dateText(isWaiting ? createDate : approvalDate);
  return [...found, ...boxes].sort((one, other) => dateOf(other).localeCompare(dateOf(one)));
}

export const reasonCodes = [
  { rejectsReasonCode: 'YY01', rejectsReason: '操作不当', reasonCodeDescription: '未按作业指导书操作' },
  { rejectsReasonCode: 'YY02', rejectsReason: '模具磨损', reasonCodeDescription: '模具超过使用次数，尺寸超差' },
  { rejectsReasonCode: 'YY03', rejectsReason: '来料不良', reasonCodeDescription: '坯料含水率或粒度超标' },
  { rejectsReasonCode: 'YY04', rejectsReason: '设备故障', reasonCodeDescription: undefined },
];

// The first records

const first = procedures.filter(({ reportedBy }) => reportedBy === 'procedure');
const whole = procedures.find(({ reportedBy }) => reportedBy === 'line')!;
const paint = first.find(({ productionLineName }) => productionLineName === '涂料线')!;
const pieces = piecesOf('7002', 6);

/** The results of an inspection that found scratches and a board that is too thick. */
const inspected = (set: ItemSet): CheckItem[] => {
  // The date of the first review
  const day = inDays(-7).replaceAll('-', '/');
  const found: Record<string, string | undefined> = {
    外观: '不合格&&划痕',
    标识: '合格',
    厚度偏差: '1.05',
    单片重量: '26.4',
    平整度: '0.3',
  };
  return selfInspected(checkItems(String(Number(nextId())), set)).map(({ selfInspectionJudgment, ...item }) => {
    const isBad = ['外观', '厚度偏差'].includes(item.inspectProject ?? '');
    const value = item.inspectIndicatorType === 'TIME' ? `${day} 08:10 - ${day} 08:45` : (found[item.inspectProject ?? ''] ?? '5');
    return { ...item, inspectionValue: selfInspectionJudgment, inspectResult: value, inspectFlag: isBad ? 'UN_QUALIFIED' : 'QUALIFIED' };
  });
};

function seed(days: number, found: BadPieces, more: Partial<StoredReview> = {}): StoredReview {
  const inspector = staff.find(({ userName }) => userName === 'chenjing')?.userName;
  return Object.assign(putToReview({ userName: inspector, ...found }, daysAgo(days, '15:30')), more);
}

const remark = { approvalInstructions: '表面划痕贯穿釉层，厚度超上限', pictures: ['procedures/1.png', '', 'procedures/2.png'] };

const approved = (review: StoredReview, approval: Partial<ReviewApproval>): void =>
  approveReview({ approvalStatus: 'WAIT_APPROVAL', ...approval, id: review.id }, daysAgo(1, '10:20'));

// Reviews with all types of decisions. The pieces of one were already passed on.
approved(seed(9, { inspectionTypeEnum: 'MAIN_ORDER_TIP', procedure: whole, quantity: 12 }), { rejectsApprovalResult: 'REFORM' });
approved(seed(8, { inspectionTypeEnum: 'PROCESS_ORDER_TIP', procedure: first[1]!, quantity: 4 }), {
  defectiveQuantity: 3,
  scrapQuantity: 1,
});
approved(
  seed(7, { inspectionTypeEnum: 'DISPERSED_INSPECTION', procedure: first[1]!, sortNoList: pieces.slice(0, 2), items: inspected('all') }),
  { rejectsApprovalResult: 'REWORK' },
);
approved(seed(6, { inspectionTypeEnum: 'MUTUAL_INSPECTION', procedure: first[2]!, quantity: 3, items: inspected('short') }), {
  quantityRejectsApprovalResultDtoList: [
    { rejectsApprovalResult: 'COMPROMISE', qualityRejectsQuantity: 2 },
    { rejectsApprovalResult: 'SCRAP', qualityRejectsQuantity: 1 },
  ],
});
const [gone] = waitingCirculations().filter(({ rejectsApprovalResult }) => rejectsApprovalResult === 'REFORM');
circulate(
  {
    ...gone,
    circulationQuantity: 5,
    prodLineId: first[0]!.prodLineId,
    prodLineName: first[0]!.productionLineName ?? '',
    procedureAttributeId: first[0]!.procedureAttributeId,
    procedureName: first[0]!.procedureName,
    procedureNo: first[0]!.procedureNo,
    orderSn: first[0]!.orderSn,
    staffName: staffOf(gone?.groupId)[0]?.staffName,
  },
  daysAgo(1, '11:00'),
);

// Reviews from all types of inspections
seed(5, { inspectionTypeEnum: 'DELIVERY_INSPECTION', procedure: first[3]!, quantity: 2 });
seed(5, { inspectionTypeEnum: 'SUPPLEMENT_INSPECTION', procedure: first[4]!, quantity: 1, items: inspected('chosen') });
seed(
  4,
  { inspectionTypeEnum: 'FLOW_INSPECTION', procedure: first[0]!, quantity: 1, items: inspected('measured') },
  {
    containerState: 'IN_CONTAINER',
    qualityRejectsApprovalCollectItemDtoList: [
      { procedureAttributeId: first[0]!.procedureAttributeId, manufactureOrderId: first[0]!.manufactureOrderId },
    ],
  },
);
seed(
  4,
  { inspectionTypeEnum: 'DISPERSED_INSPECTION', procedure: first[2]!, sortNoList: pieces.slice(5), items: inspected('short') },
  { processBomAddEnum: 'NOT_ADD' },
);
// Weighed goods. The sum of 0.1 and 0.2 must be 0.3.
seed(3, { inspectionTypeEnum: 'MUTUAL_INSPECTION', procedure: paint, quantity: 0.3, items: inspected('short'), ...remark });
seed(
  3,
  { inspectionTypeEnum: 'DISPERSED_NO_SELF_INSPECTION', procedure: paint, quantity: 0.3 },
  { staffName: undefined, positionName: undefined },
);
// Another reviewer has already decided on a part of these.
seed(
  2,
  { inspectionTypeEnum: 'DISPERSED_INSPECTION', procedure: first[0]!, quantity: 6, items: inspected('all'), ...remark },
  { decisions: [{ rejectsApprovalResult: 'REWORK', qualityRejectsQuantity: 2 }] },
);
seed(2, { inspectionTypeEnum: 'MAIN_ORDER_TIP', procedure: whole, quantity: 8 });
seed(
  1,
  { inspectionTypeEnum: 'PROCESS_ORDER_TIP', procedure: first[1]!, quantity: 5 },
  { reported: { defectiveQuantity: 4, scrapQuantity: 1 } },
);
seed(1, { inspectionTypeEnum: 'MUTUAL_INSPECTION', procedure: first[1]!, sortNoList: pieces.slice(4, 5), items: inspected('chosen') });
seed(0, {
  inspectionTypeEnum: 'DISPERSED_INSPECTION',
  procedure: first[1]!,
  sortNoList: pieces.slice(2, 4),
  items: inspected('all'),
  ...remark,
});

countTasks('不合格品审理', () => reviewsIn('WAIT_APPROVAL').length);
