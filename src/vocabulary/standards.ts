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
