import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { TextRow } from '@/components/card/KtTextItem';
import type { RouteParams } from '@/components/page/pageProps';
import { getProductLabel } from '@/core/productTexts';
import { byStockType, manufactureTabs, orderCaption } from '../production/manufactureTabs';
import type { StockInPlan } from '../stockInRecords';
import { counted, planRow, warehousingPlan } from '../stockInTabs';

const inboundCategory = 'BY_PRODUCT_STORAGE';

/** What was made, and where. */
const factsOf = ({ itemBO, productionLineName }: StockInPlan): TextRow[] => [
  { label: '主产品信息', value: getProductLabel(itemBO) },
  { label: '生产线', value: productionLineName },
];

const closedQuery =
  (status: string) =>
  ({ storageInputPlanId }: RouteParams): Params => ({ status, inboundCategory, storageInputPlanId });

/** Inspectors' records are counted by their type here, and read by category. */
const inspections = (isInspect: boolean) => ({
  documentOf: warehousingPlan,
  countToday: () => vodidiStorage.productInspectionCount({ type: `IN_${inboundCategory}`, isInspect }),
  detail: vodidiStorage.productInspectionListDetail,
  detailQuery: ({ storageInspectionId }: RouteParams): Params => ({ isInspect, inboundCategory, storageInspectionId }),
  factsOf,
});

/** The way of what a manufacture order yields beside its goods. */
export const byProductTabs = manufactureTabs(inboundCategory, {
  INTEND: {
    documentOf: warehousingPlan,
    headerTotal: counted('本日共有', '个制令单产品待办理入库'),
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons: ['入库', '派工'],
    factsOf,
  },
  1: { ...inspections(false), quantityOf: ({ pendingQuantity }) => pendingQuantity, buttons: [] },
  // Lists and details have the good part of a line under different names.
  2: {
    ...inspections(true),
    quantityOf: byStockType('stockQuantity'),
    detailQuantityOf: byStockType('qualifiedQuantity'),
    buttons: ['入库'],
  },
  3: {
    documentOf: (plan) => [orderCaption(plan), plan.inboundOrderSn],
    quantityOf: byStockType('qualifiedQuantity'),
    detailQuantityOf: byStockType('stockQuantity'),
    buttons: [],
    factsOf: (plan) => [planRow(plan), ...factsOf(plan)],
  },
  CLOSED: {
    documentOf: ({ warehousingPlanSn }) => ['制令单号', warehousingPlanSn],
    quantityOf: ({ qualifiedQuantity }) => qualifiedQuantity,
    buttons: [],
    detailQuery: closedQuery('CLOSED'),
    factsOf,
  },
  INVALID: {
    documentOf: warehousingPlan,
    quantityOf: ({ expirationQuantity }) => expirationQuantity,
    buttons: ['删除'],
    detailQuery: closedQuery('INVALID'),
    factsOf,
  },
});
