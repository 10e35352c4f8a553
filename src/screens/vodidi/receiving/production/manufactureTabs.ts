import { call } from '@/api/endpoint';
import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Amount } from '@/core/unit/money';
import type { Tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { Entrance, ExpiredEntrance } from '../Entrance';
import { goodsSearch } from '../stockInSearch';
import { closedPlans, counted, ordersOf, plansIn, type StockInTab, stockInTabs, countToday } from '../stockInTabs';
import { shownQuantity } from '@/vocabulary/quantities';

type TabValue = 'INTEND' | '1' | '2' | '3' | 'CLOSED' | 'INVALID';
/** What each kind of goods sets for itself, in all tabs and in a single one. It may replace what the kinds share. */
type Source = Pick<StockInTab, 'owner'> & Partial<StockInTab>;
type Own = Pick<StockInTab, 'documentOf' | 'quantityOf'> & Partial<StockInTab>;

/** A stock-in is provisional until its loan status says that it has taken place. */
export const orderCaption = ({ loanStatus }: StockInDocument): string => (loanStatus === 'OCCUR' ? '入库单号' : '预入库单号');

const count = (label: string, quantity: Amount) => ({ label, value: shownQuantity(quantity) });
const planned = ({ planQuantity }: StockInItem) => count('计划量', planQuantity);

const inspections = (inboundCategory: string, isInspect: boolean) => ({
  list: call(vodidiStorage.produceInspectionList, { type: `IN_${inboundCategory}`, isInspect }),
  complete: withMakers,
  figure: countToday(() => vodidiStorage.productInspectionCount({ inboundCategory, isInspect })),
  total: counted('本日共有', '个制令单待办理入库'),
  detail: ({ storageInspectionId }: StockInDocument) => call(vodidiStorage.produceInspectionListDetail, { isInspect, storageInspectionId }),
});

/** The tabs of goods that a manufacture order makes: planned, inspected, received. */
export const manufactureTabs = (inboundCategory: string, source: Source, own: Record<TabValue, Own>): Tab<StockInDocument>[] =>
  // A detail shows the team that makes them, and not who has made the document.
  stockInTabs<'owner' | 'fieldsOf'>({ ...goodsSearch, Extra: Entrance, onDetail: { complete: undefined }, ...source }, [
    {
      ...plansIn(inboundCategory, 'INTEND'),
      title: '计划',
      tabType: 'PLAN',
      total: counted('本日共有', '个制令单待办理入库'),
      detail: ({ storageInputPlanId }) => call(vodidiStorage.storageInputPlanListDetail, { inboundCategory, storageInputPlanId }),
      countsOf: ({ pendingQuantity, qualifiedQuantity, defectiveQuantity, inspectType }) => [
        count('待检量', pendingQuantity),
        { label: '入库量', value: `合格品: ${shownQuantity(qualifiedQuantity)}/次品: ${shownQuantity(defectiveQuantity)}` },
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
      value: '3',
      total: (found, received, isSearched) => (isSearched ? `已办理商品入库${found}次` : `本日已办理商品入库${received}次`),
      detail: ({ storageInputId }) => call(vodidiStorage.storageInputListDetail, { inboundCategory, storageInputId }),
      countsOf: (item) => [planned(item), { label: '类别', value: item.stockTypeMean || '-' }],
      ...own['3'],
    },
    {
      ...closedPlans(inboundCategory),
      total: counted('本日有', '个制令单已办理结案'),
      countsOf: (item) => [planned(item), count('次品量', item.defectiveQuantity), count('废品量', item.scrapQuantity)],
      ...own.CLOSED,
    },
    {
      ...plansIn(inboundCategory, 'INVALID'),
      title: '已失效',
      tabType: 'EXPIRED',
      total: counted('本日共有', '个制令单入库计划已失效'),
      countsOf: (item) => [planned(item)],
      Extra: ExpiredEntrance,
      ...own.INVALID,
    },
  ]);
