import type { GradeStock, TransferGoods, TransferItem, TransferWarehouse } from '@/api/records/issuing/transfers';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { gradeLabel } from '@/stock/productLabel';
import { isCounted, isNumber, isQuantity } from '@/vocabulary/quantities';

/** The settings in which kinds of transfers differ. Their form is the same. */
export interface TransferSettings {
  /** A condition with which the server looks up the stock of single grades. */
  gradeQuery: { moveType?: 'OFF_SITE' };
  /** The field of a product that says how much of it can move. */
  stockField: 'available' | 'stock';
  /** Set if the user chooses between good and defective goods. An automatic warehouse takes good ones only. */
  stockTypes?: Choice[];
  /** Any warehouse can receive, including automatic ones. Otherwise only those are offered that fit the first warehouse. */
  receivesAnywhere?: boolean;
}

/** The warehouses that the goods leave and reach. */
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
  /** The grades of the chosen goods. They have no row of their own. */
  grades?: Chosen<GradeStock>[];
}

/** A line below the form. */
export interface TransferLine extends TransferItem {
  /** The quantity as it was typed. */
  inputCount: string;
  /** The highest quantity that can be planned. */
  numberTotal: number;
}

/** What the dialog hands over. */
export type TransferEntry = Entered<Places, TransferLine>;

type Stocked = Pick<TransferItem, 'sourceProductId' | 'stockType' | 'gradeProductId'>;

const keyOf = ({ sourceProductId, stockType, gradeProductId }: Stocked): string =>
  [sourceProductId, stockType || 'QUALIFIED', Number(gradeProductId) ? gradeProductId : ''].join('_');

const sumOf = <Line extends Stocked>(lines: Line[], goods: Stocked, quantityOf: (line: Line) => Amount): number =>
  unit.math.add(...lines.filter((line) => keyOf(line) === keyOf(goods)).map(quantityOf));

/** A grade as a choice. Goods that were never graded are a choice, too, with the number 0. */
export const toGrade = (grade: GradeStock): Chosen<GradeStock> => ({
  ...grade,
  label: gradeLabel(grade),
  value: String(grade.gradeProductId ?? 0),
});

/** The stock of the entered goods. 0 if the server counts less than none. */
function stockOf({ good, type, classAttr }: EnteredGoods, { stockField }: TransferSettings): number {
  const stock = classAttr?.value ? classAttr[type?.value === 'DEFECTIVE' ? 'defectiveStock' : 'qualifiedStock'] : good?.[stockField];
  return Math.max(0, Number(stock) || 0);
}

const stockedAs = ({ good, type, classAttr }: EnteredGoods): Stocked => ({
  sourceProductId: good?.sourceProductId,
  stockType: type?.value ?? good?.stockType,
  gradeProductId: classAttr?.value,
});

/** How much of the goods can be planned. A transfer that is being changed has kept some for itself: `kept` are its lines. */
const limitOf = (entered: EnteredGoods, kept: TransferItem[], settings: TransferSettings): number =>
  unit.math.add(
    stockOf(entered, settings),
    sumOf(kept, stockedAs(entered), ({ planQuantity }) => planQuantity),
  );

/** The quantity that the form proposes: all that no line has yet. */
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
  } else if (!isQuantity(inputCount, unitType, { decimals: 6 })) throw '数量请输入最多保留六位小数的正数';
  if (Number(inputCount) > numberTotal) throw `【${productName ?? ''}】计划数量不能大于当前商品最大库存量：${numberTotal}`;
}

/** The lines with the entered goods, which are added to a line of the same goods. Throws why they cannot be added. */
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

/** The lines of an existing transfer, as the dialog holds them. `stocks` has the stock that is left, by "grade_product" or by product. */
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

/** Fields that a line takes over from its product. */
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
