import type { ScannedGoods } from '@/api/scanning';
import { unit } from '@/core/unit';

/** Goods that were scanned: how many so far, and by which codes. */
export type ScannedLine<Goods extends ScannedGoods = ScannedGoods> = Goods & {
  quantity: number;
  barcodeNum: string[];
  /** Only ticked lines are worked on, where there is something to tick. */
  check?: boolean;
};

/** The fields by which two reads fall into one line. What is missing counts as empty. */
export const sameBy =
  <Goods>(...fields: (keyof Goods)[]) =>
  (one: Goods, other: Goods): boolean =>
    fields.every((field) => String(one[field] ?? '') === String(other[field] ?? ''));

type IsSame<Goods> = (one: Goods, other: Goods) => boolean;

export const holds = (lines: readonly ScannedLine[], code: string): boolean => lines.some(({ barcodeNum }) => barcodeNum.includes(code));

/** With so many more goods, or fewer. Where packs are counted, too, these go along. */
const counted = <Goods extends ScannedGoods>(
  line: ScannedLine<Goods>,
  { num, pageNum, inboundSnList }: ScannedGoods,
  sign = 1,
): ScannedLine<Goods> => ({
  ...line,
  ...(inboundSnList && { inboundSnList: [...new Set([...(line.inboundSnList ?? []), ...inboundSnList])] }),
  quantity: unit.math.add(line.quantity, unit.math.multiply(num, sign)),
  ...(pageNum && { pageNum: unit.math.add(line.pageNum, unit.math.multiply(pageNum, sign)) }),
});

/** The lines with the goods of one more code. */
export function withGoods<Goods extends ScannedGoods>(
  lines: readonly ScannedLine<Goods>[],
  goods: Goods,
  code: string,
  isSame: IsSame<Goods>,
): ScannedLine<Goods>[] {
  const quantity = Number(goods.num ?? 0);
  const place = lines.findIndex((line) => isSame(line, goods));
  if (place < 0) return [...lines, { ...goods, quantity, barcodeNum: [code] }];
  return lines.map((line, index) => (index === place ? { ...counted(line, goods), barcodeNum: [...line.barcodeNum, code] } : line));
}

/** Without one read of a code; a line of which nothing is left is gone. */
function reduced<Goods extends ScannedGoods>(line: ScannedLine<Goods>, goods: Goods, code: string): ScannedLine<Goods>[] {
  const num = Math.abs(Number(goods.num ?? 0));
  if (line.quantity <= num) return [];
  const place = line.barcodeNum.indexOf(code);
  const barcodeNum = line.barcodeNum.filter((_code, index) => index !== place);
  return [{ ...counted(line, { ...goods, num }, -1), barcodeNum }];
}

/** The lines without the goods of a code, each off its own line. Nothing when no line has that code. */
export function withoutGoods<Goods extends ScannedGoods>(
  lines: readonly ScannedLine<Goods>[],
  goods: readonly Goods[],
  code: string,
  isSame: IsSame<Goods>,
): ScannedLine<Goods>[] | undefined {
  if (!holds(lines, code)) return undefined;
  return goods.reduce<ScannedLine<Goods>[]>(
    (left, item) => {
      const holders = left.filter(({ barcodeNum }) => barcodeNum.includes(code));
      const own = holders.find((line) => isSame(line, item)) ?? holders.find(({ productId }) => productId === item.productId);
      return left.flatMap((line) => (line === own ? reduced(line, item, code) : [line]));
    },
    [...lines],
  );
}

export const totalOf = (lines: readonly ScannedLine[]): number => unit.math.add(...lines.map(({ quantity }) => quantity));
