import type { Amount } from '@/core/unit/money';
import { refuse } from './record';

/** The deposit as a number. Refused if it is higher than the price. */
export const depositWithin = (price: Amount, deposit: unknown): number =>
  Number(deposit) > Number(price) ? refuse(`订金不能大于总金额${price}元`) : Number(deposit);
