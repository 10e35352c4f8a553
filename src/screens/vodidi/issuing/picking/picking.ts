import { call } from '@/api/endpoint';
import type { StockOutDocument, StockOutState } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import type { Kind, Tab } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { counted } from '../../receiving/stockInTabs';
import { Movement } from '../Movement';
import { counts } from '../stockOutLines';
import { remove } from '../stockOutOperations';
import { goodsSearch, plansOf, recordNumber, recordsOf, type StockOutTab, stockOutTabs } from '../stockOutTabs';
import { type FactOf, materialFacts, projectFacts } from './materialFacts';
import { closeMaterial, isForInstallation, issueMaterial, returnMaterial } from './materialOperations';
import { openCounts, quantities, stillOpen } from './quantities';

const planType = 'PRODUCTION_ORDER';
const { storageMoveOutPlanListDetail: readPlan, storageMoveOutListDetail: readRecord } = vodidiStorage;
const { order, team, requisition, returned, stockIn, products } = materialFacts;

/** The tabs of material for manufacture orders, or for projects, which issue and take back whole documents. */
function tabsOf(isProject: boolean): Tab<StockOutDocument>[] {
  const query = isProject ? { sourceTypeProject: 'PROJECT' } : {};

  /** Reads a document by an id of its own. A work task knows it by its plan, and a closed one by its number, too. */
  const detail =
    (method: typeof readPlan, idName: 'storageOutPlanId' | 'storageOutId', isClosed = false) =>
    (named: StockOutDocument & RouteParams) => {
      const task = { storageOutPlanId: named.sourceFromId, ...(isClosed && { businessNo: named.dispatchNo }) };
      return call(method, { ...(named._sourceType === 'workTasks' ? task : { [idName]: named[idName], planType }), ...query });
    };

  const records = (outType: StockOutState) => ({
    ...recordsOf(planType, outType, query),
    ...goodsSearch(planType, outType, query),
    detail: detail(readRecord, 'storageOutId', outType === 'CASE_CLOSED'),
  });

  /** What a detail says of the orders or of the project. Who moves the goods is shown once they have moved. */
  const onDetail = (ofOrders: FactOf[], ofProjects: FactOf[], hasMoved = false): StockOutTab['onDetail'] => ({
    facts: (doc) => [...(isProject ? ofProjects : ofOrders).map((factOf) => factOf(doc)), ...(isProject ? projectFacts(doc) : [])],
    Extra: hasMoved ? Movement : undefined,
  });

  /** Operations that are not for installation material: those who install it move it themselves. */
  const unlessInstalled = (...operations: Operation<StockOutDocument>[]): Operation<StockOutDocument>[] =>
    isProject ? operations.map((entry) => ({ ...entry, allows: (doc) => !isForInstallation(doc) })) : operations;

  const source = {
    picksLines: !isProject,
    owner: ({ produceGroupName, createDate }: StockOutDocument) => ({
      person: { staffName: produceGroupName, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
    }),
    documentOf: ({ sourceFromNumber }: StockOutDocument): [string, string] => ['领料单号', sourceFromNumber ?? ''],
    facts: (doc: StockOutDocument) => (isProject ? projectFacts(doc).slice(0, 1) : [order(doc)]),
  };

  return stockOutTabs(source, [
    {
      ...plansOf(planType, query),
      ...goodsSearch(planType, undefined, query),
      ...quantities.planned,
      // Also on cards, once a part has left.
      lineOf: (item) => ({ ...quantities.planned.lineOf?.(item), expandList: Number(item.outPlanCount) > 0 ? [stillOpen(item)] : [] }),
      detail: detail(readPlan, 'storageOutPlanId'),
      total: counted('本日共有', '个领料单计划办理出库'),
      countsOf: openCounts,
      onDetail: onDetail([order, team, products], [order, team, stockIn]),
      operations: unlessInstalled(issueMaterial(isProject), closeMaterial(isProject)),
    },
    {
      ...records('OUT_OF_STORAGE'),
      ...quantities.issued,
      documentOf: recordNumber('出库单号'),
      total: counted('本日共有', '个领料单已办理出库'),
      countsOf: [counts.cameBack, counts.warehouse, counts.batch],
      onDetail: onDetail([requisition, team, order, products], [requisition, team], true),
      operations: unlessInstalled(returnMaterial),
    },
    {
      ...records('RETURNED'),
      ...quantities.returned,
      documentOf: recordNumber('入库单号'),
      total: counted('本日共有', '个领料单货品退回信息'),
      countsOf: [counts.warehouse, counts.batch],
      onDetail: onDetail([returned, team, order, products], [returned, team], true),
    },
    {
      ...records('CASE_CLOSED'),
      ...quantities.planned,
      total: counted('本日共有', '个领料单已办理结案'),
      countsOf: [counts.issued, counts.returned, counts.offcut, counts.loss],
      onDetail: onDetail([team, order, products], [team]),
    },
    {
      ...records('DEFUNCT'),
      ...quantities.lapsed,
      total: counted('本日共有', '个领料单出库计划已失效'),
      onDetail: onDetail([order, products], [team]),
      operations: unlessInstalled(remove),
    },
  ]);
}

/** Material that manufacture orders and projects take out of the warehouses. */
export const picking: Kind<StockOutDocument>[] = [
  { title: '领料出库', subject: { value: '0' }, tabs: tabsOf(false) },
  { title: '项目领料出库', subject: { value: '1' }, tabs: tabsOf(true) },
].map((kind) => ({
  ...kind,
  // Work tasks have a name of their own for closed plans.
  tabOf: (_doc, _route, usual) => (usual === 'CLOSED' ? 'CASE_CLOSED' : usual),
}));
