import type { GradeStock, TransferGoods, TransferItem, TransferWarehouse } from '@/api/records/issuing/transfers';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { gradeLabel } from '@/stock/productLabel';
import { isCounted, isNumber, isQuantity } from '@/vocabulary/quantities';

/** What tells one kind of transfer from another, as their common form sees it. */
export interface TransferSettings {
  /** By which the server looks up the stock of single grades. */
  gradeQuery: { moveType?: 'OFF_SITE' };
  /** Which figure of a product says how much of it can move. */
  stockField: 'available' | 'stock';
  /** Set where the user says whether good or defective goods move. An automatic warehouse takes good ones only. */
  stockTypes?: Choice[];
  /** Any warehouse can receive, the automatic ones too. Otherwise those are offered that suit the first. */
  receivesAnywhere?: boolean;
}

/** From where to where. */
export interface Places {
  outStock?: Chosen<TransferWarehouse>;
  inStock?: Chosen<TransferWarehouse>;
}

/** One product, as it is entered. */
export interface EnteredGoods {
  good?: Chosen<TransferGoods>;
  type?: Choice;
  classAttr?: Chosen<GradeStock>;
  number?: Choice;
  /** Of the chosen goods. They have no row of their own. */
  grades?: Chosen<GradeStock>[];
}

/** A line below the form. */
export interface TransferLine extends TransferItem {
  /** As it was typed. */
  inputCount: string;
  /** The most that can be planned of it. */
  numberTotal: number;
}

/** What the dialog hands over. */
export type TransferEntry = Entered<Places, TransferLine>;

type Stocked = Pick<TransferItem, 'sourceProductId' | 'stockType' | 'gradeProductId'>;

const keyOf = ({ sourceProductId, stockType, gradeProductId }: Stocked): string =>
  [sourceProductId, stockType || 'QUALIFIED', Number(gradeProductId) ? gradeProductId : ''].join('_');

const sumOf = <Line extends Stocked>(lines: Line[], goods: Stocked, quantityOf: (line: Line) => Amount): number =>
  unit.math.add(...lines.filter((line) => keyOf(line) === keyOf(goods)).map(quantityOf));

/** Some of the goods may never have been graded: they are an entry like the others, by the number 0. */
export const toGrade = (grade: GradeStock): Chosen<GradeStock> => ({
  ...grade,
  label: gradeLabel(grade),
  value: String(grade.gradeProductId ?? 0),
});

/** What lies there of the entered goods, and nothing where the server counts less than none. */
function stockOf({ good, type, classAttr }: EnteredGoods, { stockField }: TransferSettings): number {
  const stock = classAttr?.value ? classAttr[type?.value === 'DEFECTIVE' ? 'defectiveStock' : 'qualifiedStock'] : good?.[stockField];
  return Math.max(0, Number(stock) || 0);
}

const stockedAs = ({ good, type, classAttr }: EnteredGoods): Stocked => ({
  sourceProductId: good?.sourceProductId,
  stockType: type?.value ?? good?.stockType,
  gradeProductId: classAttr?.value,
});

/** How much of them can be planned at all. A transfer that is being changed has kept some for itself: `kept` are its lines. */
const limitOf = (entered: EnteredGoods, kept: TransferItem[], settings: TransferSettings): number =>
  unit.math.add(
    stockOf(entered, settings),
    sumOf(kept, stockedAs(entered), ({ planQuantity }) => planQuantity),
  );

/** What the form proposes: all that no line has yet. */
export const proposedQuantity = (
  entered: EnteredGoods,
  lines: TransferLine[],
  kept: TransferItem[],
  settings: TransferSettings,
): number => {
  const planned = sumOf(lines, stockedAs(entered), ({ inputCount }) => inputCount);
  return Math.max(0, unit.math.subtract(limitOf(entered, kept, settings), planned));
};

/** Throws what is wrong with a line's quantity. */
export function checkLine({ unitType, inputCount, numberTotal, productName }: TransferLine): void {
  if (isCounted(unitType)) {
    if (!isNumber(inputCount, { decimals: 0, length: 11 })) throw '数量请输入1-11位的正整数';
  } else if (!isQuantity(inputCount, unitType, 6)) throw '数量请输入最多保留六位小数的正数';
  if (Number(inputCount) > numberTotal) throw `【${productName ?? ''}】计划数量不能大于当前商品最大库存量：${numberTotal}`;
}

/** The lines with what was entered; more of the same goods goes to their line. Throws why that cannot be. */
export function addLine(lines: TransferLine[], entered: EnteredGoods, kept: TransferItem[], settings: TransferSettings): TransferLine[] {
  const { good, classAttr, number } = entered;
  const { label: _label, value: _value, available: _available, stock: _stock, ...product } = good ?? {};
  const goods = stockedAs(entered);
  const added: TransferLine = {
    ...product,
    ...goods,
    ...(classAttr && { diameterRangeStr: classAttr.diameterRangeStr, lengthRangeStr: classAttr.lengthRangeStr }),
    inputCount: textOf(number),
    numberTotal: limitOf(entered, kept, settings),
  };
  const same = lines.find((line) => keyOf(line) === keyOf(goods));
  if (!same) {
    checkLine(added);
    return [...lines, added];
  }
  checkLine({ ...added, numberTotal: Infinity });
  const more = { ...same, inputCount: String(unit.math.add(same.inputCount, added.inputCount)) };
  checkLine(more);
  return lines.map((line) => (line === same ? more : line));
}

/** Throws why the lines cannot be sent. */
export function checkLines(lines: TransferLine[]): void {
  if (!lines.length) throw '请先添加数据';
  lines.forEach(checkLine);
}

/** The lines of an existing transfer, as the dialog holds them. `stocks` says what is left, by "grade_product" or by product. */
export const toLines = (items: TransferItem[], stocks: Record<string, Amount> = {}): TransferLine[] =>
  items.map((item) => {
    const { sourceProductId, gradeProductId, planQuantity } = item;
    const keys = Number(gradeProductId) ? [`${gradeProductId}_`] : ['', '0_', '_'];
    const stock = keys.map((key) => stocks[`${key}${sourceProductId}`]).find((found) => found !== undefined);
    return {
      ...item,
      inputCount: String(Number(planQuantity) || ''),
      numberTotal: unit.math.add(Math.max(0, Number(stock) || 0), planQuantity),
    };
  });

/** What a line takes over from its product. */
const shared = [
  'sourceProductId',
  'sourceCompanyId',
  'productName',
  'productId',
  'productImg',
  'goodsId',
  'goodsName',
  'gradeId',
  'gradeName',
  'brandId',
  'brandName',
  'modelId',
  'modelName',
  'dimension',
  'material',
  'specificationId',
  'specificationName',
  'colorId',
  'colorName',
  'unitId',
] as const satisfies (keyof TransferItem)[];

/** A line as the server takes it. */
export const toItem = (line: TransferLine): TransferItem => ({
  ...Object.fromEntries(shared.map((name) => [name, line[name] ?? ''])),
  unitName: line.unitName,
  unitType: line.unitType,
  planQuantity: line.inputCount,
  ...(Number(line.gradeProductId) && { gradeProductId: line.gradeProductId }),
});
