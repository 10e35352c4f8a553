import type { StockType } from '@/api/localTransfers';

const names: Record<StockType, string> = { QUALIFIED: '合格品', DEFECTIVE: '次品' };

/** What an inspector has found goods to be. They are good unless something else is said. */
export const stockTypeName = (stockType?: StockType | null): string => names[stockType ?? 'QUALIFIED'];
