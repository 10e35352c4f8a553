import type { StockInItem } from '@/api/records/receiving/stockIn';
import type { Amount } from '@/core/unit/money';

type Quantity = Extract<keyof StockInItem, `${string}Quantity`>;

/** One of three quantities, by what an inspector has found a line to be. */
export const byStockType =
  (qualified: Quantity, defective: Quantity = 'defectiveQuantity', scrap: Quantity = 'scrapQuantity') =>
  (item: StockInItem): Amount => {
    const { stockTypeMean } = item;
    if (stockTypeMean === '合格品') return item[qualified];
    return item[stockTypeMean === '废品' ? scrap : defective];
  };
