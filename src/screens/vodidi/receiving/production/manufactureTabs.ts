import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { RouteParams } from '@/components/page/pageProps';
import type { Amount } from '@/core/unit/money';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { counted, ordersOf, plansIn, type StockInTab } from '../stockInTabs';

type TabValue = 'INTEND' | '1' | '2' | '3' | 'CLOSED' | 'INVALID';
/** What each kind of goods has for itself. It may replace what they share, too. */
type Own = Pick<StockInTab, 'documentOf' | 'quantityOf' | 'buttons'> & Partial<StockInTab>;

/** A stock-in is provisional until its loan status says that it has taken place. */
export const orderCaption = ({ loanStatus }: StockInPlan): string => (loanStatus === 'OCCUR' ? '入库单号' : '预入库单号');

const count = (label: string, quantity: Amount) => ({ label, value: quantity || 0 });
const planned = ({ planQuantity }: StockInItem) => count('计划量', planQuantity);

const inspections = (inboundCategory: string, isInspect: boolean) => ({
  list: vodidiStorage.produceInspectionList,
  filter: { type: `IN_${inboundCategory}`, isInspect } as Params,
  withUsers: true,
  countToday: () => vodidiStorage.productInspectionCount({ inboundCategory, isInspect }),
  headerTotal: counted('本日共有', '个制令单待办理入库'),
  detail: vodidiStorage.produceInspectionListDetail,
  detailQuery: ({ storageInspectionId }: RouteParams): Params => ({ isInspect, storageInspectionId }),
});

/** The way of goods that a manufacture order makes: planned, inspected, received. */
export const manufactureTabs = (inboundCategory: string, own: Record<TabValue, Own>): StockInTab[] => [
  {
    ...plansIn(inboundCategory, 'INTEND'),
    title: '计划',
    tabType: 'PLAN',
    headerTotal: counted('本日共有', '个制令单待办理入库'),
    detailQuery: ({ storageInputPlanId }) => ({ inboundCategory, storageInputPlanId }),
    countsOf: ({ pendingQuantity, qualifiedQuantity, defectiveQuantity, inspectType }) => [
      count('待检量', pendingQuantity),
      { label: '入库量', value: `合格品: ${qualifiedQuantity || 0}/次品: ${defectiveQuantity || 0}` },
      { label: '检验属性', value: inspectType === 'NEED_INSPECT' ? '需检验' : '免检' },
    ],
    ...own.INTEND,
  },
  {
    ...inspections(inboundCategory, false),
    title: '待检验',
    value: '1',
    tabType: 'PENDING_INSPECTED',
    countsOf: (item) => [planned(item)],
    ...own['1'],
  },
  { ...inspections(inboundCategory, true), title: '已检验', value: '2', tabType: 'PRODUCTION_INSPECTED', ...own['2'] },
  {
    ...ordersOf(inboundCategory),
    title: '已入库',
    value: '3',
    tabType: 'WAREHOUSING',
    headerTotal: (orders, isToday) => `${isToday ? '本日' : ''}已办理商品入库${orders}次`,
    detailQuery: ({ storageInputId }) => ({ inboundCategory, storageInputId }),
    countsOf: (item) => [planned(item), count('类别', item['stockTypeMean'])],
    ...own['3'],
  },
  {
    ...plansIn(inboundCategory, 'CLOSED'),
    title: '已结案',
    tabType: 'CLOSED',
    headerTotal: counted('本日有', '个制令单已办理结案'),
    countsOf: (item) => [planned(item), count('次品量', item.defectiveQuantity), count('废品量', item.scrapQuantity)],
    ...own.CLOSED,
  },
  {
    ...plansIn(inboundCategory, 'INVALID'),
    title: '已失效',
    tabType: 'EXPIRED',
    headerTotal: counted('本日共有', '个制令单入库计划已失效'),
    countsOf: (item) => [planned(item)],
    ...own.INVALID,
  },
];

/** One of three quantities, by what an inspector has found a line to be. */
export const byStockType =
  (qualified: string, defective = 'defectiveQuantity', scrap = 'scrapQuantity') =>
  (item: StockInItem): Amount => {
    const { stockTypeMean } = item;
    if (stockTypeMean === '合格品') return item[qualified];
    return item[stockTypeMean === '废品' ? scrap : defective];
  };
