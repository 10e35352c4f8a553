import { call } from '@/api/endpoint';
import type { StockInDocument, StockInQuery } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { RouteParams } from '@/components/page/pageProps';
import { getDistinctProductName } from '@/core/productTexts';
import type { Fact, Kind } from '@/documents/kind';
import { manufactureTabs, orderCaption } from '../production/manufactureTabs';
import { byStockType } from '../production/stockTypes';
import { teamOf } from '../production/teamOf';
import { manager } from '@/stock/stockInLines';
import { deletePlan, dispatch, receive } from '../stockInOperations';
import { counted, planFact, countToday, warehousingPlan } from '../stockInTabs';
import { byProductPlacing } from './byProductPlacing';

const inboundCategory = 'BY_PRODUCT_STORAGE';

/** A work task knows its document by the number only. */
const taskQuery = ({ dispatchNo }: RouteParams, status?: string): StockInQuery => ({
  businessNo: dispatchNo,
  status,
  storageInputPlanId: undefined,
});

/** The product that was made, and its production line. */
const headFacts = ({ itemBO, productionLineName }: StockInDocument): Fact[] => [
  ['主产品信息', getDistinctProductName(itemBO)],
  ['生产线', productionLineName],
];

const source = { owner: teamOf(), remarkOf: manager, headFacts, taskQuery };

/** Inspectors' records are counted by their type here, and read by category. */
const inspections = (isInspect: boolean) => ({
  documentOf: warehousingPlan,
  figure: countToday(() => vodidiStorage.productInspectionCount({ type: `IN_${inboundCategory}`, isInspect })),
  detail: ({ storageInspectionId }: StockInDocument) =>
    call(vodidiStorage.productInspectionListDetail, { isInspect, inboundCategory, storageInspectionId }),
});

/** Details of plans that are over are asked for with their state. */
const plansThatAre = (status: string) => ({
  detail: ({ storageInputPlanId }: StockInDocument) =>
    call(vodidiStorage.storageInputPlanListDetail, { status, inboundCategory, storageInputPlanId }),
});

const stockIn = receive({ inboundCategory }, byProductPlacing);

/** What manufacture orders yield beside their goods. */
export const byProduct: Kind<StockInDocument> = {
  title: '副产品入库',
  tabs: manufactureTabs(inboundCategory, source, {
    INTEND: {
      documentOf: warehousingPlan,
      total: counted('本日共有', '个制令单产品待办理入库'),
      quantityOf: ({ planQuantity }) => planQuantity,
      operations: [stockIn, dispatch()],
    },
    1: { ...inspections(false), quantityOf: ({ pendingQuantity }) => pendingQuantity },
    // Lists and details have the good part of a line under different names.
    2: {
      ...inspections(true),
      quantityOf: byStockType('stockQuantity'),
      detailQuantityOf: byStockType('qualifiedQuantity'),
      operations: [stockIn],
    },
    3: {
      documentOf: (doc) => [orderCaption(doc), doc.inboundOrderSn],
      quantityOf: byStockType('qualifiedQuantity'),
      detailQuantityOf: byStockType('stockQuantity'),
      headFacts: (doc) => [planFact(doc), ...headFacts(doc)],
    },
    CLOSED: {
      ...plansThatAre('CLOSED'),
      documentOf: ({ warehousingPlanSn }) => ['制令单号', warehousingPlanSn],
      quantityOf: ({ qualifiedQuantity }) => qualifiedQuantity,
      taskQuery,
    },
    INVALID: {
      ...plansThatAre('INVALID'),
      documentOf: warehousingPlan,
      quantityOf: ({ expirationQuantity }) => expirationQuantity,
      operations: [{ ...deletePlan, keepsFigure: true }],
    },
  }),
};
