import type { CheckItem } from '@/api/records/mom/inspections';
import { type Earlier, getResultText, goodSoFar, type InspectionRules, type Reading, timesOf } from './InspectionSheet';
import { isDetailed, isMeasured, isSpan, listed, spanOf, usualAnswers } from './judging';
import { describedStandard, plainStandard, standardText, wordedStandard, writtenStandard } from './standards';

const isChosen = (item: CheckItem): boolean => !isMeasured(item) && !isSpan(item);

/** Nothing before all was read, unless something is bad already: what is only missing has not failed. */
const onceFilled = (readings: Reading[]) =>
  readings.every(({ item, value }) => (isSpan(item) ? spanOf(value).every(Boolean) : value)) ||
  readings.some(({ flag }) => flag === 'UN_QUALIFIED')
    ? getResultText(readings)
    : '';

/** Whoever made the product has inspected it first. */
const selfInspected = {
  who: '自检',
  found: ({ selfInspectionJudgment: text, selfResult }: CheckItem): Earlier => ({ text, isBad: selfResult === 'UN_QUALIFIED' }),
};

const one = (): number => 1;

/** What a worker on the line reads: times may lie in the past, and a number that looks wrong is only pointed out. */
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
  standard: plainStandard,
  answers: ({ standardValues, indicators }) => listed(standardValues || indicators),
  details: 'none',
  misread: 'emptied',
  mayRun: true,
  resultOf: (readings: Reading[]) => (readings.some(({ flag }) => flag) ? getResultText(readings) : ''),
  missingText: '请填写完整数据',
};

/** What is handed over has a judgment written in that place, which says nothing of a time. */
const recordedStandard = (item: CheckItem): string =>
  (isSpan(item) && item.indicators === '合格' ? '' : writtenStandard(item)) || standardText(item);

const stored: InspectionRules = {
  // Each reading has an id of its own, and two items may have one name.
  idOf: (item) => (item.inspectProject ? `${item.inspectProject} ${recordedStandard(item)}` : undefined),
  timesOf: one,
  isNamed: (_item, count) => count > 1,
  standard: recordedStandard,
};

/** All inspections of manufacturing. */
export const inspectionRules = {
  /** Of a piece before it is reported. */
  reporting: { ...ownWork, decimals: 6, misreadText: '定量指标最多保留6位小数', submittedText: '定量指标最多保留6位小数' },
  /** Of a piece that was reworked. What its maker has found before takes the place of further readings. */
  rework: {
    idOf: ({ inspectionDetailId, id }) => inspectionDetailId ?? id,
    timesOf: (item) => (item.selfInspectionJudgment ? 1 : timesOf(item)),
    standard: plainStandard,
    earlier: selfInspected,
    resultOf: onceFilled,
  },
  /** Of single pieces by an inspector, or by the next procedure. */
  discrete: {
    standard: standardText,
    earlier: selfInspected,
    startsWith: ({ selfInspectionJudgment }) => selfInspectionJudgment,
    misread: 'emptied',
    resultOf: onceFilled,
  },
  /** Of what flows through a procedure. */
  flow: { ...judgedByHand, hasTitles: true },
  /** Of a product against a standard of its own. */
  product: {
    ...judgedByHand,
    standard: (item) => (isChosen(item) ? (item.standardValues ?? '') : writtenStandard(item)),
    earlier: { who: '自检', found: (item) => (isChosen(item) ? selfInspected.found(item) : undefined) },
    isMarked: (answer) => answer === '不合格',
  },
  /** On the way through the halls. */
  patrol: {
    standard: patrolStandard,
    earlier: { who: '自检', found: (item) => (isChosen(item) && item.selfInspectionJudgment ? selfInspected.found(item) : undefined) },
    misread: 'emptied',
    judgment: 'proposed',
    resultOf: goodSoFar,
    maySkip: true,
  },
  /** Of what is handed over. */
  delivery: delivered,
  /** The same, once more by a reviewer. */
  deliveryReview: {
    ...delivered,
    earlier: { who: '检验', found: ({ inspectionValue: text, selfResult }) => ({ text, isBad: selfResult === 'UN_QUALIFIED' }) },
  },
  /** Of the first and the last piece of a procedure. */
  article: {
    ...ownWork,
    standard: (item) => describedStandard(item, 'upTo'),
    // Without details there are the usual answers, whatever its standard lists.
    answers: (item) => (isDetailed(item) ? listed(item.standardValues) : usualAnswers),
    timesOf: ({ inspectTimes, ...item }) =>
      timesOf({ ...item, inspectTimes: ['TWO', 'THREE'].includes(inspectTimes ?? '') ? inspectTimes : 'ONE' }),
    misreadText: '最多保留4位小数',
  },
  /** That was made: it shows what is stored. */
  record: {
    ...stored,
    earlier: { who: '自检', found: ({ inspectionValue: text, selfResult }) => ({ text, isBad: selfResult === 'UN_QUALIFIED' }) },
  },
  /** The same, where the maker has inspected nothing. */
  soleRecord: stored,
  /** Its standards read as they did on the way. */
  patrolRecord: { ...stored, standard: patrolStandard },
} satisfies Record<string, InspectionRules>;
