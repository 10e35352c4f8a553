import type { ExchangeDocument, ExchangeItem } from '@/api/records/issuing/exchanges';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getUnitName } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import { stockOutLine } from '../stockOutLines';
import { firstFilled } from '@/core/firstFilled';
import { shownQuantity } from '@/vocabulary/quantities';

export const itemsOf = ({ storageOutPlanItemList, storageOutItemList, items }: ExchangeDocument): ExchangeItem[] =>
  firstFilled(storageOutPlanItemList, storageOutItemList, items);

/** The inspected goods that were neither received nor sent back yet. */
export function openInspected<Item extends Pick<ExchangeItem, 'stockQuantity'>>(items: Item[]): Item[] {
  const open = items.filter(({ stockQuantity }) => Number(stockQuantity) > 0);
  if (!open.length) throw '货品已全部入库或退回';
  return open;
}

export const exchangeLine = (item: ExchangeItem, quantity: Amount): ProductLine =>
  stockOutLine({ ...item, unitName: getUnitName(item), productImg: item.productImg || item.pic }, quantity);

type Count = NonNullable<ProductLine['expandList']>[number];

const stockTypes: Record<string, string | undefined> = { QUALIFIED: '合格品', DEFECTIVE: '次品' };

/** Figures under a line of a detail. */
export const counts: Record<'planned' | 'issued' | 'returned' | 'result' | 'warehouse', (item: ExchangeItem) => Count> = {
  planned: ({ planCount, planQuantity }) => ({ label: '计划量', value: shownQuantity(planCount ?? planQuantity) }),
  issued: ({ outPlanCount }) => ({ label: '退回量', value: shownQuantity(outPlanCount) }),
  returned: ({ returnQuantity }) => ({ label: '退回量', value: shownQuantity(returnQuantity) }),
  result: ({ stockType = '' }) => ({ label: '检验结果', value: stockTypes[stockType] ?? '废品' }),
  warehouse: ({ warehouseName }) => ({ label: '仓库名称', value: warehouseName ?? '' }),
};
