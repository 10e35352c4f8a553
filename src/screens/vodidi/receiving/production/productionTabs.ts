import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { planRow, warehousingPlan } from '../stockInTabs';
import { byStockType, manufactureTabs, orderCaption } from './manufactureTabs';

const numberOf = ({ preWarehousingSn, inboundOrderSn }: StockInPlan): string => preWarehousingSn || inboundOrderSn;
const factsOf = (plan: StockInPlan) => [planRow(plan)];
const found = byStockType('qualifiedQuantity');
const foundInAll = ({ qualifiedQuantity, scrapQuantity, defectiveQuantity }: StockInItem): number =>
  unit.math.add(qualifiedQuantity, scrapQuantity, defectiveQuantity);

/** The way of finished goods. */
export const productionTabs = manufactureTabs('PRODUCTION_WAREHOUSING', {
  INTEND: {
    documentOf: warehousingPlan,
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons: ['入库', '结案', '派工'],
  },
  1: {
    documentOf: (plan) => ['预入库单号', numberOf(plan)],
    quantityOf: ({ pendingQuantity }) => pendingQuantity,
    buttons: [],
    factsOf,
  },
  2: {
    documentOf: (plan) => ['预入库单号', numberOf(plan)],
    quantityOf: found,
    summandOf: foundInAll,
    buttons: ['入库'],
    factsOf,
  },
  3: {
    documentOf: (plan) => [orderCaption(plan), numberOf(plan)],
    quantityOf: found,
    summandOf: foundInAll,
    buttons: [],
    factsOf,
  },
  CLOSED: {
    documentOf: ({ inStockPlanSn }) => ['入库单号', inStockPlanSn],
    quantityOf: ({ qualifiedQuantity }) => qualifiedQuantity,
    buttons: [],
    detailQuery: ({ storageInputPlanId }) => ({ storageInputPlanId }),
  },
  INVALID: {
    documentOf: warehousingPlan,
    quantityOf: ({ noInboundQuantity }) => noInboundQuantity,
    buttons: ['删除'],
  },
});

/** What `quantityOf` is in the second unit of goods that have one. */
export const convertedQuantity: Record<string, ((item: StockInItem) => Amount) | undefined> = {
  INTEND: ({ convertPlanNum }) => convertPlanNum,
  1: ({ convertPendingQuantity }) => convertPendingQuantity,
  2: byStockType('convertInboundQuantity', 'convertDefectiveQuantity', 'convertScrapQuantity'),
  3: byStockType('convertInboundQuantity', 'convertDefectiveQuantity', 'convertScrapQuantity'),
  CLOSED: ({ convertInboundQuantity }) => convertInboundQuantity,
};

/** When a document came into its state. */
export const dateFields: Record<string, string | undefined> = {
  INTEND: 'businessDate',
  1: 'businessDate',
  2: 'businessDate',
  3: 'inboundTime',
  CLOSED: 'closeTime',
  INVALID: 'expirationOrderTime',
};
