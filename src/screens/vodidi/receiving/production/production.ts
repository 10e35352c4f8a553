import { call } from '@/api/endpoint';
import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Kind } from '@/documents/kind';
import { itemsOf, sourceOrder, receivedQuantity } from '@/stock/stockInLines';
import { closePlan, deletePlan, dispatch, receive } from '../stockInOperations';
import { planFact, warehousingPlan } from '../stockInTabs';
import { manufactureTabs, orderCaption } from './manufactureTabs';
import { productionPlacing } from './productionPlacing';
import { byStockType } from './stockTypes';
import { teamOf } from './teamOf';

const inboundCategory = 'PRODUCTION_WAREHOUSING';

const numberOf = ({ preWarehousingSn, inboundOrderSn }: StockInDocument) => preWarehousingSn || inboundOrderSn;
const headFacts = (doc: StockInDocument) => [planFact(doc)];
const source = { owner: teamOf('businessDate'), lineOf: (item: StockInItem) => ({ billNo: sourceOrder(item) }) };

const found = {
  quantityOf: byStockType('qualifiedQuantity'),
  convertedOf: byStockType('convertInboundQuantity', 'convertDefectiveQuantity', 'convertScrapQuantity'),
  summandOf: receivedQuantity,
};

/** How far the manufacture order is. */
const manufactureStates: Record<string, string | undefined> = { SCHEDULED: '待生产', PRODUCTION: '生产中', CLOSED: '已结案' };

const stockIn = receive({ inboundCategory }, productionPlacing);
const close = closePlan(inboundCategory, (plan) => ({ commodityQuantity: itemsOf(plan).length || '' }));

/** Finished goods. */
export const production: Kind<StockInDocument> = {
  title: '生产入库',
  tabs: manufactureTabs(inboundCategory, source, {
    INTEND: {
      documentOf: warehousingPlan,
      remarkOf: ({ manufactureStatusEnum }) => manufactureStates[manufactureStatusEnum ?? ''] ?? '',
      quantityOf: ({ planQuantity }) => planQuantity,
      convertedOf: ({ convertPlanNum }) => convertPlanNum,
      operations: [stockIn, close, dispatch({ idName: 'dispatchId' })],
    },
    1: {
      documentOf: (doc) => ['预入库单号', numberOf(doc)],
      quantityOf: ({ pendingQuantity }) => pendingQuantity,
      convertedOf: ({ convertPendingQuantity }) => convertPendingQuantity,
      headFacts,
    },
    2: { ...found, documentOf: (doc) => ['预入库单号', numberOf(doc)], headFacts, operations: [stockIn] },
    3: { ...found, owner: teamOf('inboundTime'), documentOf: (doc) => [orderCaption(doc), numberOf(doc)], headFacts },
    CLOSED: {
      owner: teamOf('closeTime'),
      documentOf: ({ inStockPlanSn }) => ['入库单号', inStockPlanSn],
      quantityOf: ({ qualifiedQuantity }) => qualifiedQuantity,
      convertedOf: ({ convertInboundQuantity }) => convertInboundQuantity,
      detail: ({ storageInputPlanId }) => call(vodidiStorage.storageInputPlanListDetail, { storageInputPlanId }),
    },
    INVALID: {
      owner: teamOf('expirationOrderTime'),
      documentOf: warehousingPlan,
      quantityOf: ({ noInboundQuantity }) => noInboundQuantity,
      operations: [deletePlan],
    },
  }),
};
