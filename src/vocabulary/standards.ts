import { type Amount, math } from '@/core/unit/money';

/** What a measured number is compared with. */
export interface Standard {
  symbol?: string;
  standardValue?: Amount;
  /** The allowed difference, for the symbol "±". */
  floatValue?: Amount;
}

/** Whether goods fail because of a measured number. The bound itself is allowed, unless the symbol excludes it. */
export function breaksStandard(reading: Amount, { symbol, standardValue, floatValue }: Standard): boolean {
  const difference = math.subtract(reading, standardValue);
  switch (symbol) {
    case '=':
      return difference !== 0;
    case '±':
      return math.subtract(Math.abs(difference), floatValue) > 0;
    case '>':
      return difference <= 0;
    case '<':
      return difference >= 0;
    case '≥':
      return difference < 0;
    case '≤':
      return difference > 0;
    default:
      return false;
  }
}

/** A text about a reading. If that has failed, the text says so, too: not everybody sees the red. In a narrow column this stands below. */
export const judgedText = (text: string, isBad?: boolean, gap: ' ' | '\n' = ' '): string =>
  isBad && !text.includes('不合格') ? `${text}${gap}不合格` : text;

/** In milliseconds. */
const readingTime = 1000;

/** Nobody sends a judgment that they haven't read: the last number may have been typed just before the press. Throws what they have to look at. */
export function requireSeen(judgedAt: number, judgment: '合格' | '不合格'): void {
  if (Date.now() - judgedAt < readingTime) throw `检验结果${judgment}，请核对检验判定后再确认`;
}
