import type { CheckItem } from '@/api/records/mom/inspections';
import { type Earlier, getResultText, goodSoFar, type InspectionRules, type Reading, timesOf } from './InspectionSheet';
import { isDetailed, isMeasured, isSpan, listed, spanOf, usualAnswers } from './judging';
import { describedStandard, plainStandard, standardText, wordedStandard, writtenStandard } from './standards';

const isChosen = (item: CheckItem): boolean => !isMeasured(item) && !isSpan(item);

/** As `getResultText`, but a span without its end is missing, too. */
const onceEnded = (readings: Reading[]) => {
  const result = getResultText(readings);
  return result === '合格' && readings.some(({ item, value }) => isSpan(item) && !spanOf(value).every(Boolean)) ? '' : result;
};

/** What the maker of the product has found before. */
const selfInspected = {
  who: '自检',
  found: ({ selfInspectionJudgment: text, selfResult }: CheckItem): Earlier => ({ text, isBad: selfResult === 'UN_QUALIFIED' }),
};

const one = (): number => 1;

/** The rules for a worker on the line: times may lie in the past, and a number that looks wrong only gets a warning. */
const ownWork: InspectionRules = {
  standard: wordedStandard,
  details: 'optional',
  isNamed: ({ inspectionRelation, inspectTimes }) => inspectionRelation === 'NONE' && inspectTimes === 'TWO',
  misread: 'warned',
  floating: 'upTo',
  times: 'free',
  resultOf: goodSoFar,
};

const judgedByHand: InspectionRules = {
  standard: ({ inspectIndicator }) => inspectIndicator ?? '',
  timesOf: one,
  isNamed: () => false,
  answers: () => usualAnswers,
  misread: 'emptied',
  misreadText: '最多保留4位小数',
  maxLength: 12,
  times: 'inOrder',
  judgment: 'chosen',
  missingText: '请输入检验结果或输入检验结果格式不规范',
};

const patrolStandard = (item: CheckItem): string => describedStandard(item, 'added');

const delivered: InspectionRules = {
  idOf: ({ completeInspectionDetailsId }) => completeInspectionDetailsId,
  timesOf: one,
  isNamed: (_item, count) => count > 1,
  standard: plainStandard,
  answers: ({ standardValues, indicators }) => listed(standardValues || indicators),
  details: 'none',
  misread: 'emptied',
  mayRun: true,
  resultOf: (readings: Reading[]) => (readings.some(({ flag }) => flag) ? getResultText(readings) : ''),
  missingText: '请填写完整数据',
};

/** The standard of delivered goods: `indicators` may hold a judgment in its place, which says nothing of a time. */
const recordedStandard = (item: CheckItem): string =>
  (isSpan(item) && item.indicators === '合格' ? '' : writtenStandard(item)) || standardText(item);

const stored: InspectionRules = {
  // The readings of an item have different ids, and two items may have the same name.
  idOf: (item) => (item.inspectProject ? `${item.inspectProject} ${recordedStandard(item)}` : undefined),
  timesOf: one,
  isNamed: (_item, count) => count > 1,
  standard: recordedStandard,
};

/** The rules of all inspections in manufacturing. */
export const inspectionRules = {
  /** For a piece before it is reported. */
  reporting: { ...ownWork, decimals: 6, misreadText: '定量指标最多保留6位小数', submittedText: '定量指标最多保留6位小数' },
  /** For a piece that was reworked. An earlier judgment by its maker takes the place of further readings. */
  rework: {
    idOf: ({ inspectionDetailId, id }) => inspectionDetailId ?? id,
    timesOf: (item) => (item.selfInspectionJudgment ? 1 : timesOf(item)),
    standard: plainStandard,
    earlier: selfInspected,
    resultOf: onceEnded,
  },
  /** For single pieces, inspected by an inspector or at the next procedure. What the maker has found is only shown beside the readings. */
  discrete: { standard: standardText, earlier: selfInspected, misread: 'emptied', resultOf: onceEnded },
  /** For goods that flow through a procedure. */
  flow: { ...judgedByHand, hasTitles: true },
  /** For a product with a standard of its own. */
  product: {
    ...judgedByHand,
    standard: (item) => (isChosen(item) ? (item.standardValues ?? '') : writtenStandard(item)),
    earlier: { who: '自检', found: (item) => (isChosen(item) ? selfInspected.found(item) : undefined) },
    isMarked: (answer) => answer === '不合格',
  },
  /** For inspections on a patrol through the halls. */
  patrol: {
    standard: patrolStandard,
    earlier: { who: '自检', found: (item) => (isChosen(item) && item.selfInspectionJudgment ? selfInspected.found(item) : undefined) },
    misread: 'emptied',
    judgment: 'proposed',
    resultOf: goodSoFar,
    maySkip: true,
  },
  /** For goods that are handed over. */
  delivery: delivered,
  /** For goods that are handed over, when a reviewer inspects them again. */
  deliveryReview: {
    ...delivered,
    earlier: { who: '检验', found: ({ inspectionValue: text, selfResult }) => ({ text, isBad: selfResult === 'UN_QUALIFIED' }) },
  },
  /** For the first and the last piece of a procedure. */
  article: {
    ...ownWork,
    standard: (item) => describedStandard(item, 'upTo'),
    // An item without details offers the usual answers, whatever its standard lists.
    answers: (item) => (isDetailed(item) ? listed(item.standardValues) : usualAnswers),
    timesOf: ({ inspectTimes, ...item }) =>
      timesOf({ ...item, inspectTimes: ['TWO', 'THREE'].includes(inspectTimes ?? '') ? inspectTimes : 'ONE' }),
    misreadText: '最多保留4位小数',
  },
  /** For a finished inspection: shows what is stored. */
  record: {
    ...stored,
    earlier: { who: '自检', found: ({ inspectionValue: text, selfResult }) => ({ text, isBad: selfResult === 'UN_QUALIFIED' }) },
  },
  /** For a finished inspection of goods that their maker has not inspected. */
  soleRecord: stored,
  /** For a finished patrol inspection: its standards read as they did on the patrol. */
  patrolRecord: { ...stored, standard: patrolStandard },
} satisfies Record<string, InspectionRules>;
