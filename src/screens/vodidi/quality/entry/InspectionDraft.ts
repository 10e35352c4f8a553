import type { InspectionItem, ItemReading, TestedItem } from '@/api/records/quality/inspectionItems';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { breaksStandard, requireSeen } from '@/vocabulary/standards';
import { isNumber } from '@/vocabulary/quantities';
import { arranged, type ItemTables, type NamedItem } from './standardItems';

/** The rules in which the inspections of different documents differ. */
export interface InspectionRules {
  /** The possible judgments, from goods that passed to goods that failed. */
  judgments: Choice[];
  /** Whether a chosen text makes the goods fail. Without it nothing is marked, and only the inspector judges. */
  isBad?: (choice: string) => boolean;
  /** Each item has only one reading, which is judged at once. Otherwise it has one in each set. */
  isSingle?: boolean;
  /** Choices are empty at first. Otherwise they begin with 合格. */
  startsEmpty?: boolean;
}

const judging = (failure: string): Choice[] => [
  { label: '合格', value: 'QUALIFIED' },
  { label: '不合格', value: failure },
];

const isRefused = (choice: string): boolean => choice === '不合格';

export const inspectionRules = {
  /** For purchases, the server has this spelling. */
  purchase: { judgments: judging('FAIlLED'), isBad: isRefused },
  /** For own products, returns, samples from production and dismantled goods. */
  goods: { judgments: judging('WASTE'), isBad: isRefused },
  /** For first and last articles. */
  article: { judgments: judging('WASTE'), isBad: (choice) => choice !== '合格', isSingle: true },
  /** For inspection documents. The judgment is sent as it is shown. */
  document: { judgments: ['合格', '不合格'].map((text) => ({ label: text, value: text })), startsEmpty: true },
  /** For submitted samples, and for goods in stock. */
  sample: { judgments: judging('WASTE') },
} satisfies Record<string, InspectionRules>;

/** An item with its readings. */
export interface InspectedRow extends NamedItem<InspectionItem> {
  /** The reading in the present set, and whether the inspector has entered it. */
  entry: string;
  isEntered: boolean;
  /** The readings of all finished sets. */
  readings: string[];
  average?: number;
  /** One of the readings was outside the standard. The item stays marked, whatever is entered later. */
  hasFailed: boolean;
  /** The item is marked: a finished reading has failed, or the present one when it was last judged. */
  isBad: boolean;
}

export type ItemKind = keyof ItemTables<InspectedRow>;

/** The data that an inspection begins with. */
export interface InspectionStart {
  items: InspectionItem[];
  /** The document's earlier results and judgment. */
  earlier?: TestedItem[];
  judgment?: string;
  /** Each item must have a reading for each inspected piece. Then only finished sets count. */
  isCounted?: boolean;
}

const kinds: ItemKind[] = ['measured', 'chosen'];
const names: Record<ItemKind, string> = { measured: '定量', chosen: '定性' };

/** The server's marks for an item whose only reading has failed. */
const marks: Record<string, string | undefined> = { 定量: 'colorText', 定性: '不合格' };

const unreadable = '请输入检验结果或输入检验结果格式不规范';

/** The earlier results of an item. They are found by its name, unless it is a dimension, or another item has the same name. */
function earlierOf(item: InspectionItem, { items, earlier }: InspectionStart): TestedItem | undefined {
  const isNamesake = ({ targetType, project }: InspectionItem | TestedItem): boolean =>
    targetType === item.targetType && (project ?? '') === (item.project ?? '');
  const found = (earlier ?? []).filter(isNamesake);
  const isAlone = item.sizeType !== 'DIMENSIONAL' && found.length === 1 && items.filter(isNamesake).length === 1;
  return isAlone
    ? found[0]
    : found.find(({ target, sizeType }) => target === item.target && (sizeType ?? null) === (item.sizeType ?? null));
}

/** The inspection of one product: the readings for each item of its standard, and the judgment that follows from them. */
export class InspectionDraft {
  tables: ItemTables<InspectedRow>;
  judgment?: string;
  /** Whether anything was entered that would be lost. */
  isChanged = false;
  /** Whether the inspector has chosen the judgment. */
  private isDecided = false;
  /** The time when readings have last changed the judgment, or made the goods fail. */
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

  /** The number of finished sets. */
  setsOf(kind: ItemKind): number {
    return Math.max(0, ...this.tables[kind].map(({ readings }) => readings.length));
  }

  /** Enters a typed reading or a chosen text. */
  enter(kind: ItemKind, index: number, text: string): void {
    const { isSingle } = this.rules;
    const isFirstChoice = isSingle && kind === 'chosen' && !this.tables.chosen.some(({ isEntered }) => isEntered);
    const wasBad = this.tables[kind][index]?.isBad;
    const rows = this.tables[kind].map((row, place) => {
      if (place === index) return { ...row, entry: text.trim(), isEntered: true, isBad: row.hasFailed };
      // For a single article, the first choice empties the others, so that all items have to be chosen.
      return isFirstChoice ? { ...row, entry: '' } : row;
    });
    this.isChanged = true;
    this.tables[kind] = isSingle ? rows.map((row) => this.marked(kind, row)) : rows;
    const { judgment } = this;
    // The reading that has made the goods fail may have been corrected.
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

  /** Sets the inspector's own judgment. It stays until a reading fails. */
  decide(judgment?: string): void {
    this.judgment = judgment;
    this.isDecided = Boolean(judgment);
    this.isChanged = true;
  }

  /** Proposes a judgment. If all readings are good, the inspector's own one stays: they may have seen a fault that isn't measured. */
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

  /** Finishes the entered set, and begins the next one. Throws if something is missing or cannot be read. */
  add(kind: ItemKind): void {
    this.check(kind);
    this.take(kind);
    this.isChanged = true;
  }

  private take(kind: ItemKind): void {
    const isFirst = !this.setsOf(kind);
    this.judge(kind, isFirst, (row) => this.withReading(kind, row));
    // Failed readings of the other table count here, too. "确定" doesn't do this: it would always undo the inspector's judgment.
    if (kinds.some((other) => other !== kind && this.tables[other].some(({ isBad }) => isBad))) this.propose(true);
  }

  /** Marks the rows of the entered set, and judges the goods by them. */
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
      average: kind === 'measured' ? unit.math.round(mean, 4) : undefined,
      hasFailed,
      isBad: hasFailed,
    };
  }

  /** Removes all finished sets. The judgment stays. */
  reset(kind: ItemKind): void {
    this.tables[kind] = this.tables[kind].map((row) => ({ ...row, readings: [], average: undefined, hasFailed: false, isBad: false }));
  }

  /** All readings and the judgment for this quantity of goods. Throws what is missing. */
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
   * Entries that were not added yet count as a set, too. So does the untouched first set with all choices at 合格. They stay in their
   * fields, where they can be corrected until the inspection is sent.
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
