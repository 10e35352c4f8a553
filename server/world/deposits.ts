import type { Amount } from '@/core/unit/money';
import { refuse } from './record';

/** What is paid in advance for something of that price. */
export const depositWithin = (price: Amount, deposit: unknown): number =>
  Number(deposit) > Number(price) ? refuse('订金不能大于总金额') : Number(deposit);
