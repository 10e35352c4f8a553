import type { BoxContent, ClassifiedCode } from '@/api/records/mom/loadings';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { math } from '@/core/unit/money';
import { isNumber } from '@/vocabulary/quantities';

/** An item in a turnover box, with the quantity that is taken out. */
export interface ChosenBox {
  content: BoxContent;
  quantity: string;
}

/** A line of the dialog in which the quantities are entered. */
export interface BoxLine extends ChosenBox {
  /** Lines without a tick only show what else the box holds. */
  canTick: boolean;
  isTicked?: boolean;
  /** The highest quantity that can be taken out or given back. */
  most?: number;
}

const textOfQuantity = (quantity: BoxContent['collectQuantity']): string => String(quantity ?? '');

export const quantityFrom = ({ quantity }: ChosenBox): boolean => Number(quantity) > 0;

const takenOf = (chosen: ChosenBox[], { id }: BoxContent): string => chosen.find(({ content }) => content.id === id)?.quantity ?? '0';

/** The lines of a box that is reported itself. It stands first, and its content can't be ticked. */
export function linesOfBox({ prodContainerScanCodeDto: box, prodContainerScanCodeDtoList: contents }: ClassifiedCode): BoxLine[] {
  const others = (contents ?? []).filter(({ id }) => !box || id !== box.id);
  const lines = others.map((content) => ({ content, quantity: textOfQuantity(content.collectQuantity), canTick: !box }));
  return box ? [{ content: box, quantity: textOfQuantity(box.waitProductionQuantity), canTick: true }, ...lines] : lines;
}

/** The content of a box, with the quantities that can still be taken out. */
export const linesToFeed = (contents: BoxContent[], chosen: ChosenBox[]): BoxLine[] =>
  contents.map((content) => {
    const most = math.subtract(content.collectQuantity, takenOf(chosen, content));
    return { content, quantity: String(most), canTick: true, most };
  });

/** The quantities that were taken out and can be given back. Throws if there are none. */
export function linesToRecoil(contents: BoxContent[], chosen: ChosenBox[]): BoxLine[] {
  const taken = chosen.filter((box) => quantityFrom(box) && contents.some(({ id }) => id === box.content.id));
  if (!taken.length) throw '只能反冲已扫码的数据';
  return taken.map((box) => ({ ...box, canTick: true, most: Number(box.quantity) }));
}

/** The ticked lines. Throws what is wrong with them. */
export function tickedLines(lines: BoxLine[]): BoxLine[] {
  if (!lines.length) throw '周转箱的货品信息不能为空';
  const ticked = lines.filter(({ isTicked, quantity }) => isTicked && quantity);
  if (!ticked.length) throw '请勾选并填写周转箱的货品信息';
  for (const { content, quantity } of [...ticked].reverse()) {
    const isCounted = (content.unitType ?? content.collectUnitName) === 'Quantity_Unit';
    if (isNumber(quantity, { decimals: isCounted ? 0 : 6, length: 11 })) continue;
    throw `${content.collectProcedureProductName ?? ''} ${isCounted ? '请输入正整数' : '请输入大于零的浮点型(6位小数)'}`;
  }
  return ticked;
}

/** Throws if a line uses more than the procedure still has to do. */
export function checkWaiting(lines: BoxLine[], { waitProductionQuantity }: LineProcedureRow): void {
  const waiting = waitProductionQuantity ?? 0;
  const tooMuch = lines.filter(({ quantity }) => Number(quantity) > waiting).at(-1);
  if (tooMuch) throw `${tooMuch.content.collectProcedureProductName ?? ''}填写的量不能超过待加工量${waiting}`;
}

/** The boxes of a loading after the quantities of these lines were added or given back. */
export function withLines(chosen: ChosenBox[], lines: BoxLine[], mode: 'scan' | 'recoil'): ChosenBox[] {
  if (lines.some(({ quantity, most = Infinity }) => Number(quantity) > most)) throw mode === 'scan' ? '不能超出剩余量' : '不能超出投料量';
  const others = chosen.filter(({ content }) => !lines.some((line) => line.content.id === content.id));
  const changed = lines.map(({ content, quantity }) => {
    const taken = takenOf(chosen, content);
    return { content, quantity: String(mode === 'scan' ? math.add(taken, quantity) : math.subtract(taken, quantity)) };
  });
  return [...others, ...changed].filter(quantityFrom);
}
