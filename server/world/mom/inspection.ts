import type { CheckItem, ProcedureTooling } from '@/api/records/mom/inspections';
import { pieces } from '../equipment/toolingPieces';

/**
 * The inspection items for procedures. All screens of manufacturing with an inspection get their items here.
 * `checkItems(id, 'all')` has each type once, with one, three and five readings, and spans in minutes and in hours.
 */

const measured = (inspectProject: string, more: CheckItem): CheckItem => ({
  inspectIndicatorType: 'QUANTITATIVE',
  inspectProject,
  ...more,
});

const looks: CheckItem = {
  inspectIndicatorType: 'QUALITATIVE',
  inspectProject: '外观',
  standardValues: '合格、不合格、不涉及',
  indicators: '合格',
  detailedIndicatorListQualified: ['', null],
  detailedIndicatorListUnQualified: ['划痕', '缺釉', '缺角'],
};

/** This item has no details to choose, although it says so. */
const label: CheckItem = { ...looks, inspectProject: '标识', standardValues: '合格、不合格', detailedIndicatorFalg: 'YES' };

const thickness = measured('厚度偏差', {
  inspectionRelation: 'FLOATING',
  standardValues: '0.8',
  volatility: '0.1',
  volatilityUnit: 'mm',
  unit: 'mm',
  inspectTimes: 'ONE',
});

const flatness = measured('平整度', { inspectionRelation: 'SMALL_EQUALS', standardValues: '0.5', unit: 'mm', inspectTimes: 'THREE' });

const weight = measured('单片重量', { inspectionRelation: 'LARGER', standardValues: '26', unit: 'kg', inspectTimes: 'FIVE' });

const shrinkage = measured('烧成收缩率', { inspectionRelation: 'SMALL', standardValues: '8', unit: '%' });

/** Any temperature is allowed, even below zero. */
const temperature = measured('环境温度', { inspectionRelation: 'NONE', inspectDescription: '检验时的室温（℃）', inspectTimes: 'ONE' });

const grease = measured('轴承润滑量（Aero shell22、二硫化钼）', { inspectionRelation: 'NONE', inspectTimes: 'TWO', unit: 'g' });

/** The meaning of a span's second number: an addition to the first number, or the longest time. */
type FloatingSpan = 'added' | 'upTo';

/** Items for durations: 30 to 40 minutes, and at most 2 hours. */
const spans = (floating: FloatingSpan): CheckItem[] => [
  {
    inspectIndicatorType: 'TIME',
    inspectProject: '干燥时间',
    inspectionRelation: 'FLOATING',
    standardValues: '30',
    volatility: floating === 'added' ? '10' : '40',
    timeUnit: 'MINUTE',
    volatilityUnit: 'MINUTE',
  },
  {
    inspectIndicatorType: 'TIME',
    inspectProject: '养护时间',
    inspectionRelation: 'SMALL_EQUALS',
    standardValues: '2',
    timeUnit: 'HOUR',
    volatilityUnit: 'HOUR',
  },
];

const itemSets = {
  all: [looks, label, thickness, flatness, grease, temperature],
  /** Items without any duration. */
  short: [looks, thickness, shrinkage],
  measured: [thickness, flatness, weight],
  chosen: [looks, label],
  spans: [],
  none: [],
} satisfies Record<string, CheckItem[]>;

export type ItemSet = keyof typeof itemSets;

const symbols: Record<string, string | undefined> = { LARGER: '>', SMALL: '<', SMALL_EQUALS: '≤' };

/** The items for a procedure or another record. Their ids follow from its id. `floating` is the meaning of a span's second number. */
export function checkItems(id: string, set: ItemSet = 'all', floating: FloatingSpan = 'added'): CheckItem[] {
  const items = set === 'all' || set === 'spans' ? [...itemSets[set], ...spans(floating)] : itemSets[set];
  return items.map((item, index) => {
    const own = `${id}${String(index + 1).padStart(2, '0')}`;
    const sign = item.inspectIndicatorType !== 'TIME' ? '±' : floating === 'added' ? '+' : '~';
    const standard = [
      symbols[item.inspectionRelation ?? ''],
      item.standardValues,
      item.volatility && `${sign}${item.volatility}`,
      item.unit,
    ].join('');
    return {
      id: own,
      techSemiInspectId: `T${own}`,
      inspectionDetailId: `D${own}`,
      completeInspectionDetailsId: `C${own}`,
      inspectIndicator: item.indicators ?? standard,
      indicators: standard,
      ...item,
    };
  });
}

/** The results from the worker's own inspection. One number is bad, and some items were not inspected. */
const foundBefore: Record<string, string | undefined> = {
  外观: '合格',
  厚度偏差: '0.95',
  平整度: '0.4',
  烧成收缩率: '7.2',
  单片重量: '26.5',
};

export const selfInspected = (items: CheckItem[]): CheckItem[] =>
  items.map((item) => {
    const selfInspectionJudgment = foundBefore[item.inspectProject ?? ''];
    const selfResult = item.inspectProject === '厚度偏差' ? 'UN_QUALIFIED' : 'QUALIFIED';
    return selfInspectionJudgment ? { ...item, selfInspectionJudgment, selfResult } : item;
  });

const toolingOf = (toolingId: string, toolingNoList: string[]): ProcedureTooling => {
  const { productName: toolingName, className: toolingType } = pieces.find(({ frockProductId }) => frockProductId === toolingId)!;
  return { toolingId, toolingName, toolingType, toolingNoList };
};

/** The tools of a procedure: one with several pieces, one with a single piece, and one without numbers. */
export const procedureToolings = (): ProcedureTooling[] => [
  toolingOf('9101', ['MJ-01', 'MJ-02']),
  toolingOf('9103', ['JJ-03']),
  toolingOf('9105', []),
];
