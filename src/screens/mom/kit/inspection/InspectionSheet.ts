import type { CheckItem, Verdict } from '@/api/records/mom/inspections';
import { unit } from '@/core/unit';
import { requireSeen } from '@/vocabulary/standards';
import {
  type FloatingSpan,
  getInspectFlag,
  getTimeFlag,
  inspectionTimesMap,
  isMeasured,
  isSpan,
  namesBoth,
  queryList,
  readingOf,
  type Result,
  spanOf,
  spanText,
  type Stored,
} from './judging';

/** One reading of an item. */
export interface Reading {
  item: CheckItem;
  /** The place among all readings of the sheet. */
  place: number;
  /** The text above the reading's field. */
  caption?: string;
  /** A number as typed, an answer with its detail, or a start and an end: see `spanOf`. */
  value: string;
  flag: Verdict;
}

/** All readings of one item, which stand together. */
export interface ItemLine {
  item: CheckItem;
  readings: Reading[];
}

export const kinds = ['chosen', 'measured', 'spans'] as const;
export type ItemKind = (typeof kinds)[number];

/** What somebody else has found at an earlier inspection. */
export interface Earlier {
  text?: Stored;
  isBad?: boolean;
}

const kindOf = (item: CheckItem): ItemKind => {
  if (isMeasured(item)) return 'measured';
  return isSpan(item) ? 'spans' : 'chosen';
};

/** The settings in which kinds of inspections differ, with their defaults. */
export interface InspectionRules {
  /** The id that all readings of one measured item share. Default: `id` */
  idOf?: (item: CheckItem) => string | undefined;
  /** How many readings an item of the server takes. Default: as many as the item says */
  timesOf?: (item: CheckItem) => number;
  /** Whether the `count` readings of an item that names both lubricants are captioned with them. Default: if it takes several */
  isNamed?: (item: CheckItem, count: number) => boolean;
  /** The standard that readings are compared with, in words. */
  standard: (item: CheckItem) => string;
  /** Whether each table has column titles. Default: false */
  hasTitles?: boolean;
  /** Who has inspected before, and what they found: undefined for items that they don't inspect. Default: nobody */
  earlier?: { who: string; found: (item: CheckItem) => Earlier | undefined };

  /** The answers that can be chosen. Default: those that the standard lists */
  answers?: (item: CheckItem) => string[];
  /** An answer that has details needs one of them ("needed"), may have one, or never offers any. Default: "needed" */
  details?: 'needed' | 'optional' | 'none';
  /** Whether an answer, with its detail, is shown in red. Default: if it is bad */
  isMarked?: (answer: string) => boolean;

  /** The most decimals of a number. Default: 4 */
  decimals?: 4 | 6;
  /** After an unreadable number, the former value stays ("kept"), the field is "emptied", or the user is only "warned". Default: "kept" */
  misread?: 'kept' | 'emptied' | 'warned';
  /** The messages about an unreadable number: when it is entered, and when the sheet is submitted. */
  misreadText?: string;
  submittedText?: string;
  maxLength?: number;

  /** What the second number of a floating span means. Default: "added" */
  floating?: FloatingSpan;
  /** Times begin now and end later ("fromNow"), lie in the past but in order ("inOrder"), or are "free". Default: "fromNow" */
  times?: 'fromNow' | 'inOrder' | 'free';
  /** Whether a span without an end can be submitted. Default: false */
  mayRun?: boolean;

  /** Who judges: the inspector ("chosen"), the readings ("derived"), or the readings at first ("proposed"). Default: "derived" */
  judgment?: 'chosen' | 'derived' | 'proposed';
  /** The result that follows from the readings. Default: `getResultText` */
  resultOf?: (readings: Reading[]) => Result;
  /** The message if a reading is missing. */
  missingText?: string;
  /** Whether measured items without a reading are left out. Default: false */
  maySkip?: boolean;
}

/** Empty until all readings are entered, unless one is bad already: a missing reading has not failed. */
export function getResultText(readings: Reading[]): Result {
  if (readings.some(({ flag }) => flag === 'UN_QUALIFIED')) return '不合格';
  return readings.length && readings.every(({ value }) => value) ? '合格' : '';
}

/** Good until a reading is bad. */
export const goodSoFar = (readings: Reading[]): Result => (readings.some(({ flag }) => flag === 'UN_QUALIFIED') ? '不合格' : '合格');

/** The first value of a reading. If the verdict is missing, the sheet judges the value. */
export type Given = Partial<Pick<Reading, 'flag'>> & { value?: Stored };

interface Start {
  /** `nth` counts the readings of one line, `place` those of the sheet. */
  given?: (item: CheckItem, nth: number, place: number) => Given | undefined;
  /** What the inspector has judged on the sheet before. */
  result?: Result;
}

export const timesOf = (item: CheckItem): number => (isMeasured(item) && inspectionTimesMap[item.inspectTimes ?? 'ONE']) || 1;

const captionOf = (item: CheckItem, nth: number, isNamed: boolean): string | undefined => {
  if (isNamed) return queryList[Math.min(nth, 1)];
  return item.inspectCustomDescription || (item.inspectionRelation === 'NONE' && item.inspectDescription) || undefined;
};

/** An inspection while it is made: the readings of each item, and the result that follows from them. Draws nothing. */
export class InspectionSheet {
  tables: Record<ItemKind, ItemLine[]> = { chosen: [], measured: [], spans: [] };
  /** Whether something was entered that would be lost. */
  isChanged = false;
  /** The last number could not be read: there is no result until something else is entered. */
  private isMisread = false;
  /** What the inspector has judged on this sheet. */
  private decided?: Result;
  private readonly before?: Result;
  /** When a number has failed a piece that was good until then. */
  failedAt = 0;

  constructor(
    readonly rules: InspectionRules,
    items: CheckItem[],
    { given, result }: Start = {},
  ) {
    this.before = result;
    const { idOf = ({ id }) => id, timesOf: countOf = timesOf, isNamed = (item) => timesOf(item) > 1 } = rules;
    const lines = new Map<unknown, ItemLine>();
    const counts = new Map<unknown, number>();
    let place = 0;
    for (const [index, item] of items.entries()) {
      // Each record without an id is an item of its own.
      const id = idOf(item) || index;
      const line = (isMeasured(item) && lines.get(id)) || { item, readings: [] };
      if (!line.readings.length) this.tables[kindOf(item)].push(line);
      if (isMeasured(item)) lines.set(id, line);
      for (let count = countOf(item); count > 0; count--) {
        const nth = counts.get(id) ?? 0;
        counts.set(id, nth + 1);
        const { value: known, flag } = given?.(item, nth, place) ?? {};
        const value = isSpan(item) ? spanText(...spanOf(known)) : String(known ?? '');
        line.readings.push({ item, place: place++, value, flag: flag ?? this.judge(item, value) });
      }
    }
    for (const { item, readings } of this.tables.measured) {
      const isBoth = namesBoth(item) && isNamed(item, readings.length);
      readings.forEach((reading, nth) => (reading.caption = captionOf(reading.item, nth, isBoth)));
    }
  }

  /** All readings, in the server's order. */
  get readings(): Reading[] {
    const all = kinds.flatMap((kind) => this.tables[kind].flatMap(({ readings }) => readings));
    return all.sort((one, other) => one.place - other.place);
  }

  get result(): Result {
    const { judgment = 'derived', resultOf = getResultText } = this.rules;
    if (judgment === 'derived') return this.isMisread ? '' : resultOf(this.readings);
    if (this.decided) return this.decided;
    if (judgment === 'proposed') return resultOf(this.readings);
    // The judgment of the last sheet only stands while the readings of this one agree with it.
    return this.before === goodSoFar(this.readings) ? this.before : '';
  }

  /** The inspector's last judgment, here or on the sheets before. */
  get judged(): Result | undefined {
    return this.decided ?? this.before;
  }

  private get decimals(): number {
    return this.rules.decimals ?? 4;
  }

  private judge(item: CheckItem, value: string): Verdict {
    return isSpan(item) ? getTimeFlag(item, value, this.rules.floating) : getInspectFlag(item, value);
  }

  private find(place: number): Reading {
    return this.readings[place]!;
  }

  /** Stores the new value of a reading, and judges it. */
  put(place: number, value: string): void {
    const changed = (reading: Reading): Reading => ({ ...reading, value, flag: this.judge(reading.item, value) });
    for (const kind of kinds) {
      this.tables[kind] = this.tables[kind].map((line) =>
        line.readings.some((reading) => reading.place === place)
          ? { ...line, readings: line.readings.map((reading) => (reading.place === place ? changed(reading) : reading)) }
          : line,
      );
    }
    this.isChanged = true;
    this.isMisread = false;
    if (this.rules.judgment === 'proposed' && this.decided !== '不合格') this.decided = undefined;
  }

  /** Stores the inspector's own judgment. The next reading replaces 合格 with the proposed judgment, but 不合格 stays. */
  decide(result: Result): void {
    this.decided = result;
    this.isChanged = true;
  }

  /** Enters a typed number. Returns what is wrong with it. */
  enter(place: number, typed: string): string | undefined {
    const text = typed.trim();
    const { misread = 'kept', misreadText = '保留四位小数的浮点型' } = this.rules;
    const isReadable = !text || readingOf(text, this.decimals) !== undefined;
    if (isReadable || misread === 'warned') this.put(place, text);
    else if (misread === 'emptied') {
      this.put(place, '');
      this.isMisread = true;
    }
    const failed = this.readings.filter(({ flag }) => flag === 'UN_QUALIFIED');
    if (failed.length === 1 && failed[0]!.place === place) this.failedAt = Date.now();
    return isReadable ? undefined : misreadText;
  }

  /** Enters one of `answersOf`, with its detail. */
  choose(place: number, answer: string, detail?: string): void {
    this.put(place, [answer, detail].filter(Boolean).join('&&'));
  }

  /** Takes back what was chosen by mistake: an answer, or one end of a time. */
  clear(place: number, isEnd?: boolean): void {
    const { item, value } = this.find(place);
    const [start, end] = spanOf(value);
    this.put(place, isSpan(item) ? spanText(isEnd ? start : '', isEnd ? '' : end) : '');
  }

  /** `opened`: when the picker was opened, which is the start if only the end is picked. Throws if the end comes before the start. */
  pickTime(place: number, isEnd: boolean, picked: Date, opened = new Date()): void {
    const { times = 'fromNow' } = this.rules;
    const written = (date: Date): string => unit.formatDate(date, 'YYYY/MM/DD HH:mm');
    const known = spanOf(this.find(place).value);
    const start = isEnd ? known[0] || (times === 'fromNow' ? written(opened) : '') : written(picked);
    const end = isEnd ? written(picked) : known[1];
    const taken = start && end ? unit.dateDiff(start, end, 'm') : 1;
    if (times !== 'free' && (taken < 0 || (times === 'fromNow' && !taken))) throw '结束时间应晚于开始时间';
    this.put(place, spanText(start, end));
  }

  private isFilled({ item, value }: Reading): boolean {
    if (!isSpan(item)) return value !== '';
    const [start, end] = spanOf(value);
    return Boolean(start && (end || this.rules.mayRun));
  }

  /** All readings, with the judgment. Throws what is missing. */
  finish(): { result: Result; readings: Reading[] } {
    const { judgment, misread, maySkip, missingText = '请选择/填写完整', submittedText = '最多保留4位小数' } = this.rules;
    const { readings: all, result } = this;
    if (!all.length) throw '请先设置检验指标';
    if (judgment === 'chosen' && !result) throw '判定结果不能为空';
    const readings = maySkip ? all.filter((reading) => !isMeasured(reading.item) || reading.value) : all;
    if (!readings.length || !readings.every((reading) => this.isFilled(reading))) throw missingText;
    // Too many decimals don't hold up the piece if the user was only warned of them.
    const decimals = misread === 'warned' ? Infinity : this.decimals;
    const isMisread = ({ item, value }: Reading): boolean => isMeasured(item) && readingOf(value, decimals) === undefined;
    if (readings.some(isMisread)) throw submittedText;
    const { failedAt } = this;
    this.failedAt = 0;
    if (!this.decided && result === '不合格') requireSeen(failedAt, '不合格');
    return { result, readings };
  }
}
