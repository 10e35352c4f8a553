import { type Amount, knownCurrency } from '@/core/unit/money';

/** The numbers of the documents behind a payable, which are joined in one text. */
export const numbersIn = (joined?: string): string[] => (joined ?? '').split(',').filter(Boolean);

/** "CGDD...0012": a shortened number. Its end makes it different from others of the same kind. */
export const getHiddenBillNo = (number: string): string => (number.length > 8 ? `${number.slice(0, 4)}...${number.slice(-4)}` : number);

export const moneyText = (money: Amount): string => knownCurrency(money, { prefix: '', fixed: 2 }) ?? '--';
