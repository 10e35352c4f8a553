import type { ScannedGoods } from '@/api/records/scanning/scanning';
import { unit } from '@/core/unit';

/** Goods that were scanned: how many so far, and by which codes. */
export type ScannedLine<Goods extends ScannedGoods = ScannedGoods> = Goods & {
  quantity: number;
  barcodeNum: string[];
  /** The user has picked it, where not all lines are submitted. */
  check?: boolean;
  /** The document lists it: it is there before anything of it was read, and stays when all of that was taken back. */
  isListed?: boolean;
};

export const isRead = ({ quantity }: ScannedLine): boolean => quantity > 0;

/** The fields by which two reads fall into one line. What is missing counts as empty. */
export const sameBy =
  <Goods>(...fields: (keyof Goods)[]) =>
  (one: Goods, other: Goods): boolean =>
    fields.every((field) => String(one[field] ?? '') === String(other[field] ?? ''));

type IsSame<Goods> = (one: Goods, other: Goods) => boolean;

export const holds = (lines: readonly ScannedLine[], code: string): boolean => lines.some(({ barcodeNum }) => barcodeNum.includes(code));

/** The lines with what a document lists. What was read of it already stays. */
export function withListed<Goods extends ScannedGoods>(
  lines: readonly ScannedLine<Goods>[],
  listed: readonly Goods[],
  isSame: IsSame<Goods>,
): ScannedLine<Goods>[] {
  const read = lines.filter(isRead);
  const all = listed.flatMap((goods) => {
    const unread = { ...goods, quantity: 0, barcodeNum: [], isListed: true };
    const own = read.filter((line) => isSame(unread, line));
    return own.length ? own : [unread];
  });
  return [...all, ...read.filter((line) => !all.includes(line))];
}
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
  if (place < 0) {
    const picked = lines.some(({ isListed }) => isListed) && { check: true };
    return [...lines, { ...goods, quantity, barcodeNum: [...new Set([...(goods.codeList ?? []), code])], ...picked }];
  }
  const more = (line: ScannedLine<Goods>): ScannedLine<Goods> => ({
    // Goods know more of themselves than the document that lists them: their batch, for example.
    ...(isRead(line) ? counted(line, goods) : { ...line, ...goods, quantity }),
    barcodeNum: [...line.barcodeNum, code],
    ...(line.isListed && { check: true }),
  });
  return lines.map((line, index) => (index === place ? more(line) : line));
}

/** Without one read of a code. A line of which nothing is left is gone, unless the document lists it. */
function reduced<Goods extends ScannedGoods>(line: ScannedLine<Goods>, goods: Goods, code: string): ScannedLine<Goods>[] {
  const num = Math.abs(Number(goods.num ?? 0));
  if (line.quantity <= num) return line.isListed ? [{ ...line, quantity: 0, barcodeNum: [], check: false }] : [];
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
