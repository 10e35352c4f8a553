import type { ScannedGoods } from '@/api/records/scanning/scanning';
import { unit } from '@/core/unit';

/** Scanned goods, with the quantity so far and the codes. */
export type ScannedLine<Goods extends ScannedGoods = ScannedGoods> = Goods & {
  quantity: number;
  barcodeNum: string[];
  /** Whether the user has picked the line, if not all lines are submitted. */
  check?: boolean;
  /** The line as the document lists it. It is shown before anything is scanned, and after all scans were taken back. */
  listed?: Goods;
  /** How much each scan has added. */
  reads?: Read[];
};

interface Read extends Pick<ScannedGoods, 'num' | 'pageNum' | 'oldBarcodeNum'>, Code {}

/** The code of a label, and of the pallet on which its goods stand. */
export interface Code {
  code: string;
  pallet?: string;
}

export const isRead = ({ quantity }: ScannedLine): boolean => quantity > 0;

/** Whether two scans fall into one line, by these fields. A missing value counts as empty. */
export const sameBy =
  <Goods>(...fields: (keyof Goods)[]) =>
  (one: Goods, other: Goods): boolean =>
    fields.every((field) => String(one[field] ?? '') === String(other[field] ?? ''));

const unread = <Goods extends ScannedGoods>(goods: Goods): ScannedLine<Goods> => ({
  ...goods,
  quantity: 0,
  barcodeNum: [],
  check: false,
  listed: goods,
});

type IsSame<Goods> = (one: Goods, other: Goods) => boolean;

export const holds = (lines: readonly ScannedLine[], code: string): boolean => lines.some(({ barcodeNum }) => barcodeNum.includes(code));

/** Whether goods were counted already: by their own code, by that of their pallet, or one by one if the code is a pallet's. */
export const isCounted = (lines: readonly ScannedLine[], { code, pallet }: Code): boolean =>
  holds(lines, code) ||
  (pallet !== undefined && holds(lines, pallet)) ||
  lines.some(({ reads = [] }) => reads.some((read) => read.pallet === code));

/** The lines with those that a document lists. Earlier scans stay. */
export function withListed<Goods extends ScannedGoods>(
  lines: readonly ScannedLine<Goods>[],
  listed: readonly Goods[],
  isSame: IsSame<Goods>,
): ScannedLine<Goods>[] {
  const read = lines.filter(isRead);
  const all = listed.map(unread).flatMap((line) => {
    const own = read.filter((other) => isSame(line, other));
    return own.length ? own : [line];
  });
  return [...all, ...read.filter((line) => !all.includes(line))];
}

/** The line with more goods, or fewer. If packs are counted as well, their number changes, too. */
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
  pallet?: string,
): ScannedLine<Goods>[] {
  const { num, pageNum, oldBarcodeNum } = goods;
  const quantity = Number(num ?? 0);
  const read = { code, num, pageNum, ...(oldBarcodeNum && { oldBarcodeNum }), ...(pallet && { pallet }) };
  const place = lines.findIndex((line) => isSame(line, goods));
  if (place < 0) {
    const picked = lines.some(({ listed }) => listed) && { check: true };
    const barcodeNum = [...new Set([...(goods.codeList ?? []), code])];
    return [...lines, { ...goods, quantity, barcodeNum, reads: [read], ...picked }];
  }
  const more = (line: ScannedLine<Goods>): ScannedLine<Goods> => ({
    // Scanned goods know more than the document that lists them: their batch, for example.
    ...(isRead(line) ? counted(line, goods) : { ...line, ...goods, quantity }),
    barcodeNum: [...line.barcodeNum, code],
    reads: [...(line.reads ?? []), read],
    ...(line.listed && { check: true }),
  });
  return lines.map((line, index) => (index === place ? more(line) : line));
}

/** The items without the first one for which `isMeant` is true. */
function withoutOne<Item>(items: readonly Item[], isMeant: (item: Item) => boolean): Item[] {
  const place = items.findIndex(isMeant);
  return items.filter((_item, index) => index !== place);
}

/** The line without one scan of a code. If nothing is left, the line is gone, or is again as the document lists it. */
function reduced<Goods extends ScannedGoods>(line: ScannedLine<Goods>, goods: ScannedGoods, code: string): ScannedLine<Goods>[] {
  const num = Math.abs(Number(goods.num ?? 0));
  if (line.quantity <= num) return line.listed ? [unread(line.listed)] : [];
  const reads = withoutOne(line.reads ?? [], (read) => read.code === code);
  const [{ oldBarcodeNum } = {}]: Partial<Read>[] = reads;
  return [
    {
      ...counted(line, { ...goods, num }, -1),
      barcodeNum: withoutOne(line.barcodeNum, (other) => other === code),
      reads,
      // The label that was read first may have been taken back.
      ...(oldBarcodeNum && { oldBarcodeNum }),
    },
  ];
}

/**
 * The lines without the goods of a code. If it is no longer known which goods these are, everything that the code has added is
 * removed. Undefined if no line has that code.
 */
export function withoutGoods<Goods extends ScannedGoods>(
  lines: readonly ScannedLine<Goods>[],
  goods: readonly Goods[],
  code: string,
  isSame: IsSame<Goods>,
): ScannedLine<Goods>[] | undefined {
  if (!holds(lines, code)) return undefined;
  if (!goods.length)
    return lines.flatMap((line) =>
      (line.reads ?? [])
        .filter((read) => read.code === code)
        .reduce<ScannedLine<Goods>[]>((left, read) => left.flatMap((rest) => reduced(rest, read, code)), [line]),
    );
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
