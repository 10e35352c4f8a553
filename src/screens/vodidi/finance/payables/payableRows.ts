import { type Amount, knownCurrency } from '@/core/unit/money';

/** The documents behind a payable stand in one text. */
export const numbersIn = (joined?: string): string[] => (joined ?? '').split(',').filter(Boolean);

/** "CGDD...0012": the end is what tells documents of one kind apart. */
export const getHiddenBillNo = (number: string): string => (number.length > 8 ? `${number.slice(0, 4)}...${number.slice(-4)}` : number);

export const moneyText = (money: Amount): string => knownCurrency(money, { prefix: '', fixed: 2 }) ?? '--';
