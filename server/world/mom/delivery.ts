/*
 * Builds sample deliveries and acceptance tests in several stages of inspection and keeps them in
 * memory. Each record expands a set of check items into one item per reading, and helpers then
 * fill in the worker's results and, after a review, the reviewer's results too. Item and cover
 * field ids are derived from the id of their record, so that id has to be drawn first. The two
 * task counts look only at records that still wait for inspection.
 */
import type {
  AcceptanceTest,
  CoverField,
  Delivery,
  DeliveryItem,
  DeliverySheet,
  DeliveryState,
  ReportField,
} from '@/api/records/mom/deliveries';
import type { UsedTooling } from '@/api/records/mom/inspections';
import { dateTime, daysAgo } from '../dates';
import { checkItems, type ItemSet, procedureToolings } from './inspection';
import { piecesOf, procedures, type StoredProcedure } from './production';
import { countTasks } from './tasks';
import { at, idsAfter } from '../record';
import { staff } from '../staff';

/** Inspections of goods that a procedure hands over, and the acceptance of finished products. */

export interface StoredDelivery extends Delivery {
  id: string;
  completeInspectionState: DeliveryState;
  /**
   * The whole source procedure stays on the record, next to the few of its fields that are copied
   * to the top level.
   */
  procedure: StoredProcedure;
  /** The values that were saved before the end of the inspection. */
  saved?: DeliverySheet;
}

export interface StoredAcceptance extends AcceptanceTest {
  id: string;
  acceptanceTestState: 'WAIT_INSPECT' | 'ALREADY_REVIEW';
}

const nextId = idsAfter(18_700);

/** The possible answers to this item are only in its description. */
const packing: DeliveryItem = { inspectIndicatorType: 'QUALITATIVE', inspectProject: '包装', indicators: '合格、不合格、不涉及' };

/** The items of a sheet. Each reading is an item of its own. */
const itemsOf = (id: string, set: ItemSet): DeliveryItem[] => {
  // An item with THREE readings and id X04 becomes X040, X041 and X042, each with its own place on
  // the piece. Only `id` gets this suffix, so the readings of one item share their other ids. ONE
  // or a missing value gives a single item, whose id still ends in 0.
  const items: DeliveryItem[] = checkItems(id, set).flatMap(({ inspectTimes, ...item }) =>
    Array.from({ length: { THREE: 3, FIVE: 5, TWO: 2 }[inspectTimes ?? ''] ?? 1 }, (_, nth) => ({
      ...item,
      id: `${item.id}${nth}`,
      ...(inspectTimes === 'THREE' && { inspectCustomDescription: ['左侧边缘', '中部', '右侧边缘，距边10毫米处'][nth] }),
    })),
  );
  // Only the full set gets the packing item. Its id ends in two digits after the record id, while
  // the others have three, so it can't collide with them. The full set comes to 12 items: 8 check
  // items, 3 extra readings and packing.
  return set === 'all' ? [...items, { ...packing, id: `${id}99`, completeInspectionDetailsId: `C${id}99` }] : items;
};

/**
 * The dashes of the date become slashes before the two ends are joined, so the only dash left is
 * the separator between start and end.
 */
const spanOn = (days: number, from: string, to: string): string =>
  [from, to].map((time) => dateTime(daysAgo(days, time)).slice(0, 16).replaceAll('-', '/')).join(' - ');

/**
 * Passing values, keyed by the name of the item, so a renamed check item loses its reading here.
 * They fit the limits of the check items: 0.82 lies within 0.8 ± 0.1, and the 35 minutes from
 * 09:00 to 09:35 lie between 30 and 40.
 */
const readings: Record<string, string | undefined> = {
  厚度偏差: '0.82',
  平整度: '0.4',
  单片重量: '26.5',
  烧成收缩率: '7.2',
  环境温度: '-3.5',
  干燥时间: spanOn(2, '09:00', '09:35'),
  养护时间: spanOn(2, '10:00', '11:30'),
};

/**
 * Without an entry in the table, a qualitative item passes and any other item reads 12. The grease
 * item takes this path, and it has no limit to break.
 */
const read = ({ inspectProject, inspectIndicatorType }: DeliveryItem): string =>
  readings[inspectProject ?? ''] ?? (inspectIndicatorType === 'QUALITATIVE' ? '合格' : '12');

/** Fills in the results of all items. With `isBad`, the first one has failed. */
const inspected = (items: DeliveryItem[], isBad = false): DeliveryItem[] =>
  items.map((item, index) =>
    isBad && !index
      ? { ...item, inspectionValue: item.inspectIndicatorType === 'QUALITATIVE' ? '不合格' : '9', selfResult: 'UN_QUALIFIED' }
      : { ...item, inspectionValue: read(item), selfResult: 'QUALIFIED' },
  );

/**
 * The reviewer agrees with the worker on each item: the review value and the final result repeat
 * the inspected value, also for the failed item.
 */
const reviewed = (items: DeliveryItem[], isBad = false): DeliveryItem[] =>
  inspected(items, isBad).map((item) => ({
    ...item,
    reviewValue: item.inspectionValue,
    reviewResult: item.selfResult,
    result: item.inspectionValue,
  }));

const coverFields = (id: string): CoverField[] =>
  ['炉号', '批次数量（合)', '环境湿度百分比'].map((fieldName, index) => ({ id: `${id}F${index}`, fieldName, fieldData: '' }));

/**
 * Makes one row per tooling number. The index restarts for each tooling, so the first number of
 * each is in use and the rest are still to be used. A tooling with an empty number list gives no
 * row.
 */
const toolings = (): UsedTooling[] =>
  procedureToolings().flatMap(({ toolingNoList, ...tooling }) =>
    (toolingNoList ?? []).map(
      (toolingNo, index) => ({ ...tooling, toolingNo: toolingNo ?? undefined, usedState: index ? 'TO_BE_USED' : 'USED' }) as const,
    ),
  );

/**
 * `more` is spread last, so a seed can blank a field by passing undefined, as one does with
 * `sortNo` and the cover fields.
 */
function delivery(place: number, completeInspectionState: DeliveryState, set: ItemSet, more: Partial<StoredDelivery> = {}): StoredDelivery {
  const procedure = at(procedures, place);
  const id = nextId();
  const { procedureName, manufactureSn, productName, productId, productionLineName } = procedure;
  return {
    id,
    completeInspectionState,
    completeInspectionItemId: `J${id}`,
    procedure,
    procedureName,
    productName,
    productionLineName,
    produceNo: manufactureSn,
    sortNo: piecesOf(productId, place + 1).at(-1),
    createDate: dateTime(daysAgo(place % 4, '08:20')),
    staffName: at(staff, place).staffName,
    deliveryInspectionItemDtoList: itemsOf(id, set),
    inspectionCoverFieldDtoList: coverFields(id),
    qualityCompleteDeliveryInspectionToolingDtoList: [],
    ...more,
  };
}

/**
 * Returns a copy with results, according to the state of the entry. WAIT_REVIEW gets only the
 * worker's values, and any other state gets the review as well, so an entry that waits for
 * inspection must not be passed in. A failed review also carries an explanation and two picture
 * paths in one string, joined by #.
 */
const done = (entry: StoredDelivery, isBad = false): StoredDelivery => ({
  ...entry,
  checkResult: isBad ? 'UN_QUALIFIED' : 'QUALIFIED',
  ...(entry.completeInspectionState === 'WAIT_REVIEW'
    ? { deliveryInspectionItemDtoList: inspected(entry.deliveryInspectionItemDtoList ?? [], isBad) }
    : {
        deliveryInspectionItemDtoList: reviewed(entry.deliveryInspectionItemDtoList ?? [], isBad),
        reviewResult: isBad ? 'UN_QUALIFIED' : 'QUALIFIED',
        ...(isBad && { unqualifiedExplain: '外观有划痕，整批返工后重新交收', unqualifiedPicture: 'procedures/1.png#procedures/2.png' }),
      }),
});

/**
 * Built apart from the list because its saved sheet needs its id and its items.
 */
const begun = delivery(2, 'WAIT_INSPECT', 'all');
// A half-filled sheet: items at even places have a value, those at odd places are empty, and only
// the first cover field is filled. The items of the delivery itself stay without results, so the
// saved and the original values remain distinct.
begun.saved = {
  id: begun.id,
  deliveryInspectionItemDtoList: (begun.deliveryInspectionItemDtoList ?? []).map((item, index) => ({
    ...item,
    indicators: '合格',
    inspectionValue: index % 2 ? '' : read(item),
  })),
  inspectionCoverFieldDtoList: coverFields(begun.id).map((field, index) => ({ ...field, fieldData: index ? '' : 'L-03' })),
  qualityCompleteDeliveryInspectionToolingDtoList: toolings(),
};

export const deliveries: StoredDelivery[] = [
  delivery(0, 'WAIT_INSPECT', 'all', { qualityCompleteDeliveryInspectionToolingDtoList: toolings() }),
  delivery(1, 'WAIT_INSPECT', 'short'),
  begun,
  delivery(5, 'WAIT_INSPECT', 'spans', { sortNo: undefined, inspectionCoverFieldDtoList: undefined }),
  delivery(6, 'WAIT_INSPECT', 'none'),
  done(delivery(3, 'WAIT_REVIEW', 'all')),
  done(delivery(7, 'WAIT_REVIEW', 'measured'), true),
  done(delivery(4, 'ALREADY_REVIEW', 'all')),
  done(delivery(8, 'ALREADY_REVIEW', 'chosen'), true),
];

/**
 * Only the customer name comes filled in, and it is disabled, so the other four fields are left to
 * the user.
 */
const reportFields = (customerName: string): ReportField[] => [
  { title: '客户名称', name: 'customerName', value: customerName, attr: { disabled: true } },
  { title: '适用范围', name: 'apply' },
  { title: '参考报告编号', name: 'referenceReportNo' },
  { title: '客户产品编号', name: 'comacProductNo' },
  { title: '本厂产品编号', name: 'diriProductNo' },
];

/**
 * Each procedure gets its own set of items. With `isBad`, only the first item of the first
 * procedure fails. In a measured set that is the thickness, whose value 9 is far outside 0.8 ±
 * 0.1.
 */
function acceptance(
  place: number,
  acceptanceTestState: StoredAcceptance['acceptanceTestState'],
  sets: [procedureName: string, set: ItemSet][],
  isBad = false,
): StoredAcceptance {
  const { productName, productId, manufactureSn } = at(procedures, place);
  const id = nextId();
  const isAccepted = acceptanceTestState === 'ALREADY_REVIEW';
  // The procedure's index is part of the item ids, so two procedures with the same set still have
  // different ids. The overall result and the report values exist only after acceptance. A waiting
  // test with a failed item therefore shows the failure on that item alone.
  return {
    id,
    acceptanceTestState,
    productName,
    produceNo: manufactureSn,
    sortNo: piecesOf(productId, place + 1).at(-1),
    createDate: dateTime(daysAgo(place % 3, '11:10')),
    procedures: sets.map(([procedureName, set], index) => ({
      procedureName,
      detailsResultList: (isAccepted ? reviewed : inspected)(itemsOf(`${id}${index}`, set), isBad && !index),
    })),
    reportFields: reportFields('上海春晖装饰有限公司'),
    ...(isAccepted && {
      resultType: isBad ? 'UN_QUALIFIED' : 'QUALIFIED',
      customerName: '上海春晖装饰有限公司',
      apply: '室内地面',
      referenceReportNo: 'BG-2026-018',
      comacProductNo: 'KH-7002-18',
    }),
  };
}

export const acceptances: StoredAcceptance[] = [
  acceptance(0, 'WAIT_INSPECT', [
    ['压制成型', 'all'],
    ['施釉', 'short'],
    ['烧成', 'none'],
    ['打磨', 'spans'],
  ]),
  acceptance(3, 'WAIT_INSPECT', [['压制成型', 'measured']], true),
  acceptance(6, 'WAIT_INSPECT', [['包装', 'none']]),
  acceptance(1, 'ALREADY_REVIEW', [
    ['压制成型', 'all'],
    ['包装', 'chosen'],
  ]),
  acceptance(2, 'ALREADY_REVIEW', [['压制成型', 'short']], true),
];

// Deliveries that wait for review are not counted, so five of the nine seeds are.
countTasks('交收检验', () => deliveries.filter(({ completeInspectionState }) => completeInspectionState === 'WAIT_INSPECT').length);
countTasks('验收试验', () => acceptances.filter(({ acceptanceTestState }) => acceptanceTestState === 'WAIT_INSPECT').length);
