import { call } from '@/api/endpoint';
import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { dialog, type Question } from '@/documents/ask';
import type { Kind } from '@/documents/kind';
import { operation, type Page, readNow } from '@/documents/operation';
import { proposedCrew } from '@/stock/dispatch/crew';
import type { Placing } from '@/stock/placing/placing';
import type { Received } from '../StockInDialog';
import { itemsOf, madeAt } from '@/stock/stockInLines';
import { chosenItems, needed, receive } from '../stockInOperations';
import { goodsSearch } from '../stockInSearch';
import { ReturnDialog } from './ReturnDialog';
import { reworkPlacing } from './reworkPlacing';
import { reworkTabs } from './reworkTabs';

const inboundCategory = 'DISMANTLING';
const title = '入库/退回';

const anyGoods = reworkPlacing('DISASSEMBLE');
const placing: Placing = {
  ...anyGoods,
  crewTitle: '入库',
  toSent: (line, goods, index) => ({ productInspectionItemId: goods.productInspectionItemId, ...anyGoods.toSent(line, goods, index) }),
};

/** Receives what is left of dismantled goods. */
const stockIn = {
  ...receive({ inboundCategory, type: 'IN_PRODUCTION_DISMANTLING' }, placing),
  title,
  isFor: ({ type }: StockInDocument) => type !== 'DISMANTLING',
  allows: ({ type }: StockInDocument) => type === 'IN_PRODUCTION_DISMANTLING',
};

async function askHowMuch(doc: StockInDocument, items: StockInItem[], page: Page): Promise<Question<Received>> {
  const readItems = async () => itemsOf(await readNow(doc, page));
  return dialog(ReturnDialog, { items, readItems, crew: await proposedCrew(doc.storageInputPlanId, page) });
}

/** Sends dismantled goods back, in plans of that type. The server finds the plan of a return by its lines. */
const giveBack = operation({
  point: '新增',
  needed,
  title,
  isFor: ({ type }: StockInDocument) => type === 'DISMANTLING',
  ask: (doc, page) => askHowMuch(doc, chosenItems(doc, page), page),
  send: (_doc, { workers, items }) => call(vodidiStorage.stockInput, { inboundCategory, type: 'DISMANTLING', sendWorkers: workers, items }),
});

const source = {
  ...goodsSearch,
  owner: (doc: StockInDocument) => ({ person: { ...doc.staff, date: madeAt(doc) } }),
  // A stock-in order has a number of its own, so its lines name their plan.
  lineOf: (_item: StockInItem, { inboundOrderSn, warehousingPlanSnHead, warehousingPlanSn }: StockInDocument) =>
    inboundOrderSn ? { billNo: `${warehousingPlanSnHead ?? ''}: ${warehousingPlanSn ?? ''}` } : {},
};

/** Goods that were taken apart. */
export const dismantling: Kind<StockInDocument> = {
  title: '拆解入库',
  tabs: reworkTabs(inboundCategory, '拆解单', source, [stockIn, giveBack]),
};
