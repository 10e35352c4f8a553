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

/** What was read of an item. */
export interface Reading {
  item: CheckItem;
  /** Among all readings of the sheet. */
  place: number;
  /** Stands above its field. */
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

/** What somebody else has found before. */
export interface Earlier {
  text?: Stored;
  isBad?: boolean;
}

const kindOf = (item: CheckItem): ItemKind => {
  if (isMeasured(item)) return 'measured';
  return isSpan(item) ? 'spans' : 'chosen';
};

/** What tells one kind of inspection from another. Where a rule is left out, the comment says what holds. */
export interface InspectionRules {
  /** What the readings of one measured item have in common. `id` */
  idOf?: (item: CheckItem) => string | undefined;
  /** How many readings an item of the server takes. As many as it says. */
  timesOf?: (item: CheckItem) => number;
  /** Whether its readings, of which there are `count`, are named after the two lubricants if the item is. Where it takes several */
  isNamed?: (item: CheckItem, count: number) => boolean;
  /** What is compared with. */
  standard: (item: CheckItem) => string;
  /** Each table says what its columns are. False */
  hasTitles?: boolean;
  /** Who has found something before, and what: nothing of items that are not theirs. Nobody */
  earlier?: { who: string; found: (item: CheckItem) => Earlier | undefined };
  /** A number begins with what was found before. Empty */
  startsWith?: (item: CheckItem) => Stored | undefined;

  /** What can be chosen. What its standard lists. */
  answers?: (item: CheckItem) => string[];
  /** An answer that has details needs one of them ("needed"), may have one, or never offers any. "needed" */
  details?: 'needed' | 'optional' | 'none';
  /** Whether an answer, with its detail, is shown in red. One that is bad */
  isMarked?: (answer: string) => boolean;

  /** Of a number. 4 */
  decimals?: 4 | 6;
  /** What becomes of a number that cannot be read: what stood there before stays ("kept"), the field is "emptied", or it stands, and only what is no number can't be submitted ("warned"). "kept" */
  misread?: 'kept' | 'emptied' | 'warned';
  /** What the user reads then, and what when it is submitted. */
  misreadText?: string;
  submittedText?: string;
  maxLength?: number;

  /** What a floating span's second number is. "added" */
  floating?: FloatingSpan;
  /** Times begin now, and the end is later ("fromNow"); or they may lie in the past, and the end is no earlier; or anything goes. "fromNow" */
  times?: 'fromNow' | 'inOrder' | 'free';
  /** A span that has only begun is entered. False */
  mayRun?: boolean;

  /** The inspector's own judgment ("chosen"), what follows from the readings, or that until the inspector says otherwise ("proposed"). "derived" */
  judgment?: 'chosen' | 'derived' | 'proposed';
  /** What follows from the readings. `getResultText` */
  resultOf?: (readings: Reading[]) => Result;
  /** What the user reads while something is missing. */
  missingText?: string;
  /** Only those numbers count that were read. False */
  maySkip?: boolean;
}

/** Nothing before the first reading. Then one that is missing counts as bad. */
export function getResultText(readings: Reading[]): Result {
  if (!readings.some(({ value }) => value)) return '';
  return readings.every(({ value, flag }) => value && flag !== 'UN_QUALIFIED') ? '合格' : '不合格';
}

/** Good until something is bad. */
export const goodSoFar = (readings: Reading[]): Result => (readings.some(({ flag }) => flag === 'UN_QUALIFIED') ? '不合格' : '合格');

/** What is known of a reading before it is entered. Without a verdict it is judged. */
export type Given = Partial<Pick<Reading, 'flag'>> & { value?: Stored };

interface Start {
  /** `nth` counts the readings of one line, `place` those of the sheet. */
  given?: (item: CheckItem, nth: number, place: number) => Given | undefined;
  result?: Result;
}

export const timesOf = (item: CheckItem): number => (isMeasured(item) && inspectionTimesMap[item.inspectTimes ?? 'ONE']) || 1;

const captionOf = (item: CheckItem, nth: number, isNamed: boolean): string | undefined => {
  if (isNamed) return queryList[Math.min(nth, 1)];
  return item.inspectCustomDescription || (item.inspectionRelation === 'NONE' && item.inspectDescription) || undefined;
};

/** An inspection while it is made: what was read of each item, and what follows from that. It knows nothing of drawing. */
export class InspectionSheet {
  tables: Record<ItemKind, ItemLine[]> = { chosen: [], measured: [], spans: [] };
  /** There is something that would be lost. */
  isChanged = false;
  /** The last number could not be read: nothing follows before something else is entered. */
  private isMisread = false;
  private decided?: Result;
  /** When a number has failed the piece. */
  private failedAt = 0;

  constructor(
    readonly rules: InspectionRules,
    items: CheckItem[],
    { given, result }: Start = {},
  ) {
    this.decided = result;
    const { idOf = ({ id }) => id, timesOf: countOf = timesOf, isNamed = (item) => timesOf(item) > 1 } = rules;
    const lines = new Map<unknown, ItemLine>();
    const counts = new Map<unknown, number>();
    let place = 0;
    for (const [index, item] of items.entries()) {
      // Without an id, each is an item of its own.
      const id = idOf(item) || index;
      const line = (isMeasured(item) && lines.get(id)) || { item, readings: [] };
      if (!line.readings.length) this.tables[kindOf(item)].push(line);
      if (isMeasured(item)) lines.set(id, line);
      for (let count = countOf(item); count > 0; count--) {
        const nth = counts.get(id) ?? 0;
        counts.set(id, nth + 1);
        const { value: known = this.startOf(item), flag } = given?.(item, nth, place) ?? {};
        const value = isSpan(item) ? spanText(...spanOf(known)) : String(known ?? '');
        line.readings.push({ item, place: place++, value, flag: flag ?? this.judge(item, value) });
      }
    }
    for (const { item, readings } of this.tables.measured) {
      const isBoth = namesBoth(item) && isNamed(item, readings.length);
      readings.forEach((reading, nth) => (reading.caption = captionOf(reading.item, nth, isBoth)));
    }
  }

  private startOf(item: CheckItem): string {
    const text = isMeasured(item) ? String(this.rules.startsWith?.(item) ?? '') : '';
    return readingOf(text, this.decimals) === undefined ? '' : text;
  }

  /** In the order in which the server has named them. */
  get readings(): Reading[] {
    const all = kinds.flatMap((kind) => this.tables[kind].flatMap(({ readings }) => readings));
    return all.sort((one, other) => one.place - other.place);
  }

  get result(): Result {
    const { judgment = 'derived', resultOf = getResultText } = this.rules;
    if (judgment === 'derived') return this.isMisread ? '' : resultOf(this.readings);
    return this.decided ?? (judgment === 'chosen' ? '' : resultOf(this.readings));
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

  /** A reading as it is stored. */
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

  /** The inspector's own judgment. With the next reading what is proposed takes the place of 合格, but what was refused stays so. */
  decide(result: Result): void {
    this.decided = result;
    this.isChanged = true;
  }

  /** A number was typed. Answers what is wrong with it. */
  enter(place: number, typed: string): string | undefined {
    const text = typed.trim();
    const { misread = 'kept', misreadText = '保留四位小数的浮点型' } = this.rules;
    const isReadable = !text || readingOf(text, this.decimals) !== undefined;
    if (isReadable || misread === 'warned') this.put(place, text);
    else if (misread === 'emptied') {
      this.put(place, '');
      this.isMisread = true;
    }
    if (this.find(place).flag === 'UN_QUALIFIED') this.failedAt = Date.now();
    return isReadable ? undefined : misreadText;
  }

  /** One of `answersOf`, with its detail. */
  choose(place: number, answer: string, detail?: string): void {
    this.put(place, [answer, detail].filter(Boolean).join('&&'));
  }

  /** What was chosen by mistake is taken back: an answer, or one end of a time. */
  clear(place: number, isEnd?: boolean): void {
    const { item, value } = this.find(place);
    const [start, end] = spanOf(value);
    this.put(place, isSpan(item) ? spanText(isEnd ? start : '', isEnd ? '' : end) : '');
  }

  /** `opened`: when the picker was, before which nothing can have begun. Throws when the end comes first. */
  pickTime(place: number, isEnd: boolean, picked: Date, opened = new Date()): void {
    const { times = 'fromNow' } = this.rules;
    const written = (date: Date): string => unit.formatDate(date, 'YYYY/MM/DD HH:mm');
    const known = spanOf(this.find(place).value);
    const start = isEnd ? known[0] || (times === 'fromNow' ? written(opened) : '') : written(picked);
    const end = isEnd ? written(picked) : known[1];
    const taken = start && end ? unit.dateDiff(start, end, 'm') : 1;
    if (times !== 'free' && (taken < 0 || (times === 'fromNow' && !taken))) throw '开始时间不能小于结束时间';
    this.put(place, spanText(start, end));
  }

  private isFilled({ item, value }: Reading): boolean {
    if (!isSpan(item)) return value !== '';
    const [start, end] = spanOf(value);
    return Boolean(start && (end || this.rules.mayRun));
  }

  /** What was read, with the judgment. Throws what is missing. */
  finish(): { result: Result; readings: Reading[] } {
    const { judgment, misread, maySkip, missingText = '请选择/填写完整', submittedText = '最多保留4位小数' } = this.rules;
    const { readings: all, result } = this;
    if (!all.length) throw '请先设置检验指标';
    if (judgment === 'chosen' && !result) throw '判定结果不能为空';
    const readings = maySkip ? all.filter((reading) => !isMeasured(reading.item) || reading.value) : all;
    if (!readings.length || !readings.every((reading) => this.isFilled(reading))) throw missingText;
    // Where the user was only warned of too many decimals, they don't hold up the piece.
    const decimals = misread === 'warned' ? Infinity : this.decimals;
    const isMisread = ({ item, value }: Reading): boolean => isMeasured(item) && readingOf(value, decimals) === undefined;
    if (readings.some(isMisread)) throw submittedText;
    const { failedAt } = this;
    this.failedAt = 0;
    if (!this.decided) requireSeen(failedAt, '不合格');
    return { result, readings };
  }
}
