import type { InspectionItem, ItemReading, TestedItem } from '@/api/records/quality/inspectionItems';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { breaksStandard, requireSeen } from '@/vocabulary/standards';
import { isNumber } from '@/vocabulary/quantities';
import { arranged, type ItemTables, type NamedItem } from './standardItems';

/** What tells the inspections of different documents apart. */
export interface InspectionRules {
  /** What goods can be judged: first those that conform, last those that failed. */
  judgments: Choice[];
  /** Which choices fail the goods. Without it nothing is marked, and the inspector judges alone. */
  isBad?: (choice: string) => boolean;
  /** Each item takes one reading, which is judged at once. Otherwise it takes one in each set. */
  isSingle?: boolean;
  /** Choices are empty until they are made. Otherwise they begin as 合格. */
  startsEmpty?: boolean;
}

const judging = (failure: string): Choice[] => [
  { label: '合格', value: 'QUALIFIED' },
  { label: '不合格', value: failure },
];

const isRefused = (choice: string): boolean => choice === '不合格';

export const inspectionRules = {
  /** The server spells it so for purchases. */
  purchase: { judgments: judging('FAIlLED'), isBad: isRefused },
  /** Own products, returns, samples taken in production and dismantled goods. */
  goods: { judgments: judging('WASTE'), isBad: isRefused },
  /** First and last articles. */
  article: { judgments: judging('WASTE'), isBad: (choice) => choice !== '合格', isSingle: true },
  /** Inspection documents show their judgment as it was sent. */
  document: { judgments: ['合格', '不合格'].map((text) => ({ label: text, value: text })), startsEmpty: true },
  /** Samples that were handed in, and goods in stock. */
  sample: { judgments: judging('WASTE') },
} satisfies Record<string, InspectionRules>;

/** An item with what was read of it. */
export interface InspectedRow extends NamedItem<InspectionItem> {
  /** What stands in the set that is being entered, and whether the inspector has put it there. */
  entry: string;
  isEntered: boolean;
  /** One of each set. */
  readings: string[];
  average?: number;
  /** One of these has broken the standard: the item stays marked, whatever is read later. */
  hasFailed: boolean;
  /** Marked: that, or what stands in the set that is being entered has, when it was last judged. */
  isBad: boolean;
}

export type ItemKind = keyof ItemTables<InspectedRow>;

/** What is known before the first reading. */
export interface InspectionStart {
  items: InspectionItem[];
  /** Results that the document has already, and its judgment. */
  earlier?: TestedItem[];
  judgment?: string;
  /** Each item must have as many readings as goods are inspected. Then nothing counts that was not added. */
  isCounted?: boolean;
}

const kinds: ItemKind[] = ['measured', 'chosen'];
const names: Record<ItemKind, string> = { measured: '定量', chosen: '定性' };

/** How the server is told that the only reading of an item has failed. */
const marks: Record<string, string | undefined> = { 定量: 'colorText', 定性: '不合格' };

const unreadable = '请输入检验结果或输入检验结果格式不规范';

/** The results of an item. Its name alone tells which they are, unless it is a dimension or another one has the same name. */
function earlierOf(item: InspectionItem, { items, earlier }: InspectionStart): TestedItem | undefined {
  const isNamesake = ({ targetType, project }: InspectionItem | TestedItem): boolean =>
    targetType === item.targetType && (project ?? '') === (item.project ?? '');
  const found = (earlier ?? []).filter(isNamesake);
  const isAlone = item.sizeType !== 'DIMENSIONAL' && found.length === 1 && items.filter(isNamesake).length === 1;
  return isAlone
    ? found[0]
    : found.find(({ target, sizeType }) => target === item.target && (sizeType ?? null) === (item.sizeType ?? null));
}

/** The inspection of one product: what was read of each item of its standard, and what follows from that. */
export class InspectionDraft {
  tables: ItemTables<InspectedRow>;
  judgment?: string;
  /** There is something that would be lost. */
  isChanged = false;
  /** The judgment is the inspector's own. */
  private isDecided = false;
  /** When the readings have changed what stood there as the judgment, or failed the goods. */
  private judgedAt = 0;

  constructor(
    readonly rules: InspectionRules,
    private start: InspectionStart,
  ) {
    const { measured, chosen } = arranged(start.items, '  ');
    const begin = (kind: ItemKind) => (row: NamedItem<InspectionItem>) => this.begin(kind, row);
    this.tables = { measured: measured.map(begin('measured')), chosen: chosen.map(begin('chosen')) };
    this.judgment = start.judgment;
  }

  private begin(kind: ItemKind, row: NamedItem<InspectionItem>): InspectedRow {
    const earlier = earlierOf(row.item, this.start);
    const readings = (earlier?.purchaseTestedItemBOList ?? []).map(({ result }) => result ?? '');
    const average = kind === 'measured' && readings.length ? Number(earlier?.avgResult ?? 0) : undefined;
    return { ...row, entry: this.emptyEntry(kind), isEntered: false, readings, average, hasFailed: false, isBad: false };
  }

  private emptyEntry(kind: ItemKind): string {
    return kind === 'measured' || this.rules.startsEmpty ? '' : '合格';
  }

  private breaks(kind: ItemKind, { item, entry }: InspectedRow): boolean {
    const { isBad } = this.rules;
    if (!isBad || !entry) return false;
    return kind === 'chosen' ? isBad(entry) : isNumber(entry, { decimals: 4, from0: true }) && breaksStandard(entry, item);
  }

  private get isFailed(): boolean {
    return kinds.some((kind) => this.tables[kind].some(({ isBad }) => isBad));
  }

  /** How many sets were added. */
  setsOf(kind: ItemKind): number {
    return Math.max(0, ...this.tables[kind].map(({ readings }) => readings.length));
  }

  /** A reading is typed, or a text is chosen. */
  enter(kind: ItemKind, index: number, text: string): void {
    const { isSingle } = this.rules;
    const isFirstChoice = isSingle && kind === 'chosen' && !this.tables.chosen.some(({ isEntered }) => isEntered);
    const wasBad = this.tables[kind][index]?.isBad;
    const rows = this.tables[kind].map((row, place) => {
      if (place === index) return { ...row, entry: text.trim(), isEntered: true, isBad: row.hasFailed };
      // Whoever chooses for one article has to choose for all of its items.
      return isFirstChoice ? { ...row, entry: '' } : row;
    });
    this.isChanged = true;
    this.tables[kind] = isSingle ? rows.map((row) => this.marked(kind, row)) : rows;
    const { judgment } = this;
    // What failed the goods may have been put right.
    if (isSingle || (wasBad && !this.isFailed)) this.propose(this.isFailed);
    this.noteChange(judgment);
  }

  private noteChange(before?: string): void {
    if (this.judgment !== before && (before || this.isFailed)) this.judgedAt = Date.now();
  }

  private marked(kind: ItemKind, row: InspectedRow): InspectedRow {
    const isBad = this.breaks(kind, row);
    return isBad === row.isBad ? row : { ...row, isBad };
  }

  /** The inspector's own judgment stands until something is found that is bad. */
  decide(judgment?: string): void {
    this.judgment = judgment;
    this.isDecided = Boolean(judgment);
    this.isChanged = true;
  }

  /** What is good takes nothing back: whoever refuses goods may have seen what nobody measures. */
  private propose(isFailed: boolean): void {
    if (this.isDecided && !isFailed) return;
    const proposed = this.rules.judgments.at(isFailed ? -1 : 0)?.value;
    this.isDecided &&= proposed === this.judgment;
    this.judgment = proposed;
  }

  private check(kind: ItemKind): void {
    const isReadable = ({ entry }: InspectedRow): boolean =>
      kind === 'measured' ? isNumber(entry, { decimals: 4, from0: true }) : entry !== '';
    if (!this.tables[kind].every(isReadable)) throw unreadable;
  }

  /** Makes a set of what was entered, and begins the next one. Throws when something is missing or cannot be read. */
  add(kind: ItemKind): void {
    this.check(kind);
    this.take(kind);
    this.isChanged = true;
  }

  private take(kind: ItemKind): void {
    const isFirst = !this.setsOf(kind);
    this.judge(kind, isFirst, (row) => this.withReading(kind, row));
    // What was found in the other table counts once more. Only here: 确定 would take back each time what the inspector decides.
    if (kinds.some((other) => other !== kind && this.tables[other].some(({ isBad }) => isBad))) this.propose(true);
  }

  /** What follows from the set that was entered, once its rows are marked. */
  private judge(kind: ItemKind, isFirst: boolean, mark: (row: InspectedRow) => InspectedRow): void {
    const before = this.tables[kind];
    const rows = before.map(mark);
    this.tables[kind] = rows;
    if (!this.rules.isBad) return;
    const isWorse = rows.some(({ isBad }, index) => isBad && !before[index]!.isBad);
    if (isWorse) this.propose(true);
    else if (isFirst && !this.isFailed) this.propose(false);
  }

  private withReading(kind: ItemKind, row: InspectedRow): InspectedRow {
    const { readings, average = 0, entry } = row;
    const count = readings.length;
    const { math } = unit;
    const mean = math.divide(math.add(math.multiply(average, count), entry), count + 1);
    const hasFailed = row.hasFailed || this.breaks(kind, row);
    return {
      ...row,
      entry: this.emptyEntry(kind),
      isEntered: false,
      readings: [...readings, entry],
      average: kind === 'measured' ? Number(unit.currency(mean, { prefix: '', fixed: 4 })) : undefined,
      hasFailed,
      isBad: hasFailed,
    };
  }

  /** Forgets what was added. The judgment stays. */
  reset(kind: ItemKind): void {
    this.tables[kind] = this.tables[kind].map((row) => ({ ...row, readings: [], average: undefined, hasFailed: false, isBad: false }));
  }

  /** All readings of so many goods, with the judgment. Throws what is missing. */
  finish(quantity?: number): { judgment: string; readings: ItemReading[] } {
    const inspected = kinds.filter((kind) => this.tables[kind].length);
    if (!inspected.length) throw '请到属性管理添加检验属性';
    const { judgment } = this;
    let begun: ItemKind[] = [];
    if (this.start.isCounted) this.checkCounts(inspected, quantity);
    else if (this.rules.isSingle) inspected.forEach((kind) => this.check(kind));
    else begun = this.judgeBegun(inspected);
    if (!this.judgment) throw '检验判定不能为空';
    this.noteChange(judgment);
    const { judgedAt } = this;
    this.judgedAt = 0;
    requireSeen(judgedAt, this.isFailed ? '不合格' : '合格');
    const rowsOf = (kind: ItemKind): InspectedRow[] =>
      begun.includes(kind) ? this.tables[kind].map((row) => this.withReading(kind, row)) : this.tables[kind];
    return { judgment: this.judgment, readings: inspected.flatMap((kind) => rowsOf(kind).flatMap((row) => this.readingsOf(row))) };
  }

  private checkCounts(inspected: ItemKind[], count?: number): void {
    if (!this.judgment) throw '检验判定不能为空';
    for (const kind of inspected) {
      const rows = this.tables[kind];
      if (!this.setsOf(kind)) throw `请完善${names[kind]}检验结果详情`;
      if (rows.some(({ readings, isEntered, entry }) => readings.length !== count || (isEntered && entry)))
        throw `${names[kind]}检验次数必须和填写的次数保持一致`;
    }
  }

  /**
   * What was entered and not added is a set, too. So is the first one as it stands, with all choices 合格. It stays in its fields, where
   * it can be put right until it is sent.
   */
  private judgeBegun(inspected: ItemKind[]): ItemKind[] {
    const begun = inspected.filter((kind) => !this.setsOf(kind) || this.tables[kind].some(({ isEntered, entry }) => isEntered && entry));
    begun.forEach((kind) => this.check(kind));
    for (const kind of begun) {
      this.judge(kind, !this.setsOf(kind), (row) => ({ ...row, isBad: row.hasFailed || this.breaks(kind, row) }));
    }
    return begun;
  }

  private readingsOf({ item, entry, readings, average, isBad }: InspectedRow): ItemReading[] {
    const { project, target, targetType, sizeType } = item;
    const named = { project, target, targetType, sizeType };
    if (this.rules.isSingle) return [{ ...named, result: entry, colour: isBad ? marks[targetType ?? ''] : '' }];
    const avgResult = average === undefined ? {} : { avgResult: average };
    return readings.map((result) => ({ ...named, result, ...avgResult }));
  }
}
