import { askFor, decide, recall, requireAsked, shareCourse, withhold } from '../../world/approvals';
import {
  createPlan,
  installationStock,
  type Issue,
  issues,
  nextNumber,
  type OutPlan,
  planItem,
  plans,
  type StockRow,
} from '../../world/receiving/installation';
import { warehouses } from '../../world/warehouses';
import { isWithin, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const contains = (text: string, part: unknown): boolean => text.includes(String(part ?? ''));

const stockFor = ({ customerId, customerName, projectName, productName, sourceProductId }: Body): StockRow[] =>
  installationStock.filter(
    (row) =>
      (!customerId || row.customerId === String(customerId)) &&
      (!sourceProductId || row.sourceProductId === String(sourceProductId)) &&
      contains(row.customerName, customerName) &&
      contains(row.projectName, projectName) &&
      contains(row.productName, productName),
  );

/** Finds a plan by either of its ids. It must be in one of the given states. */
function planOf(id: unknown, ...states: string[]): OutPlan {
  const found = plans.find(({ storageOutPlanId, installId }) => [storageOutPlanId, installId].includes(String(id)));
  return found && (!states.length || states.includes(found.planStatus)) ? found : refuse('单据不存在或已被处理');
}

const matches = ({ projectName, sourceProductId }: Body, record: { projectName: string }, items: { sourceProductId: string }[]): boolean =>
  contains(record.projectName, projectName) && (!sourceProductId || items.some((item) => item.sourceProductId === String(sourceProductId)));

/** A picking as the client gets it, with the lines in a record of their own. */
const pickingRow = ({ storageOutPlanItemList, ...plan }: OutPlan): Body => ({
  ...plan,
  storageOutPlan: { serviceName: 'install', storageOutPlanItemList },
});

const plansOf = (sourceType: string, body: Body, ...states: string[]): OutPlan[] =>
  plans
    .filter(isWithin(body))
    .filter(
      (plan) => plan.sourceType === sourceType && states.includes(plan.planStatus) && matches(body, plan, plan.storageOutPlanItemList),
    );

const issuesOf = (sourceType: string, body: Body): Issue[] =>
  issues
    .filter(isWithin(body))
    .filter(
      (issue) => issue.sourceType === sourceType && issue.outType === body['outType'] && matches(body, issue, issue.storageOutItemList),
    );

const { warehouseName } = warehouses.find(({ warehouseId }) => warehouseId === '8003')!;

/** Issues the goods of a plan. The plan is closed once everything is issued. */
function storageOutAll({ storageOutPlanId, storageOutItemList }: Body): void {
  const plan = planOf(storageOutPlanId, 'WAIT_RELEASE');
  const left = new Map(installationStock.map((row) => [row, row.stockQuantity]));
  const found = (storageOutItemList as Body[]).map(({ storageOutPlanItemId, sourceProductId, outPlanCount: count }) => {
    if (!(count > 0)) throw '请填写出库量';
    const item = plan.storageOutPlanItemList.find((line) => line.storageOutPlanItemId === storageOutPlanItemId);
    const stock = installationStock.find((row) => row.sourceProductId === sourceProductId && row.customerId === plan.customerId);
    if (!item || !stock) throw '货品不在计划中';
    if (count > item.planCount + item.untreadCount - item.outPlanCount) throw `${item.productName}出库量超出计划`;
    // Several lines may take the same goods.
    left.set(stock, left.get(stock)! - count);
    if (left.get(stock)! < 0) throw `${stock.productName}库存不足`;
    return { item, stock, count };
  });
  // Nothing leaves unless all of it can.
  const issued = found.map(({ item, stock, count }) => {
    item.outPlanCount += count;
    stock.stockQuantity -= count;
    return {
      ...item,
      ...planItem(stock, count),
      storageOutPlanItemId: item.storageOutPlanItemId,
      outPlanCount: count,
      untreadCount: 0,
      storageOutItemId: nextNumber(),
      warehouseName,
    };
  });
  if (plan.storageOutPlanItemList.every((item) => item.outPlanCount >= item.planCount + item.untreadCount)) plan.planStatus = 'DONE';
  const { storageOutPlanItemList: _lines, planStatus: _status, ...facts } = plan;
  const storageOutId = nextNumber();
  issues.unshift({
    ...facts,
    storageOutId,
    outType: 'OUT_OF_STORAGE',
    installUseNo: plan.billNo,
    makeName: `ZL${storageOutId}`,
    storageOutItemList: issued,
  });
}

/** Opens a plan for returned goods, so that they can be issued again. Closed plans stay closed. */
function reopen(id: string, count: number): void {
  for (const plan of plans) {
    const line = plan.storageOutPlanItemList.find(({ storageOutPlanItemId }) => storageOutPlanItemId === id);
    if (!line || plan.planStatus === 'CLOSED') continue;
    line.untreadCount += count;
    plan.planStatus = 'WAIT_RELEASE';
  }
}

function returnLibrary({ storageOutId, storageOutItemList }: Body): void {
  const issue = issues.find((record) => record.storageOutId === String(storageOutId)) ?? refuse('出库单不存在');
  const returned = (storageOutItemList as Body[]).map(({ storageOutItemId, outQuantity: count }) => {
    if (!(count > 0)) throw '请填写退回量';
    const item = issue.storageOutItemList.find((line) => line.storageOutItemId === storageOutItemId);
    if (!item || count > item.outPlanCount - item.untreadCount) throw '退回量超出出库量';
    item.untreadCount += count;
    reopen(item.storageOutPlanItemId, count);
    const stock = installationStock.find((row) => row.sourceProductId === item.sourceProductId && row.customerId === issue.customerId);
    if (stock) stock.stockQuantity += count;
    return { ...item, outPlanCount: count };
  });
  issues.unshift({ ...issue, storageOutId: nextNumber(), outType: 'RETURNED', storageOutItemList: returned });
}

function linesOf(requisitionItem: Body[], body: Body) {
  return requisitionItem.map(({ productId, planQuantity }) => {
    const stock = stockFor(body).find((row) => row.sourceProductId === String(productId)) ?? refuse('安装库存中没有该物料');
    return planItem(stock, Number(planQuantity));
  });
}

/** The states in which the author can change a requisition. */
const entered = ['WAIT_SUBMIT', 'ALREADY_REJECT'];

const move = (ids: unknown[], planStatus: string, ...from: string[]): void =>
  ids.map((id) => planOf(id, ...from)).forEach((plan) => void (plan.planStatus = planStatus));

function remove(records: { [field: string]: any }[], field: string, ids: unknown[]): void {
  for (const id of ids) {
    const place = records.findIndex((record) => record[field] === String(id));
    if (place >= 0) records.splice(place, 1);
  }
}

/** The general methods for stock-outs, as they work for goods of installation projects. */
export const installationOut = {
  owns: ({ storageOutPlanId, storageOutId, ids, sourceType, sourceTypeProject }: Body): boolean =>
    String(sourceType ?? sourceTypeProject).startsWith('INSTALL') ||
    plans.some((plan) => plan.storageOutPlanId === String(storageOutPlanId)) ||
    issues.some((issue) => issue.storageOutId === String(storageOutId ?? ids?.[0])),
  /** What the plan's customer has of the same class. */
  productClassifyListHaveExistToo: (items: Body[]) =>
    Object.fromEntries(
      items.map(({ sourceProductIds: id, storageOutPlanItemId }) => {
        const plan = plans.find(({ storageOutPlanItemList: lines }) =>
          lines.some((line) => line.storageOutPlanItemId === storageOutPlanItemId),
        );
        const held = installationStock.filter(({ customerId }) => customerId === plan?.customerId);
        const own = held.find((row) => row.sourceProductId === String(id));
        return [
          id,
          unique(
            held.filter((row) => row.className === own?.className),
            'sourceProductId',
          ),
        ];
      }),
    ),
  selectStorageOutGoodsNames: (body: Body) => page(unique(stockFor(body), 'sourceProductId'), body),
  storageOutList: (body: Body) => page(issuesOf(body['sourceType'], body), body),
  storageOutListDetail: ({ storageOutId }: Body) => issues.find((issue) => issue.storageOutId === String(storageOutId)),
  storageOutAll,
  returnLibrary,
  storageOutClosedAll: ({ storageOutPlanId }: Body) => {
    const plan = planOf(storageOutPlanId, 'WAIT_RELEASE');
    plan.planStatus = 'CLOSED';
    // A closed plan is listed under the number of its order, so its approval is kept under this number, too.
    shareCourse(plan.billNo, plan.sourceFromNumber);
    const { storageOutPlanItemList, planStatus: _status, ...facts } = plan;
    issues.unshift({
      ...facts,
      storageOutId: nextNumber(),
      outType: 'CASE_CLOSED',
      sendStatus: 'stop',
      installUseNo: plan.billNo,
      makeName: '',
      storageOutItemList: storageOutPlanItemList.map((item) => ({ ...item, storageOutItemId: nextNumber() })),
    });
  },
  deleteDefunct: ({ ids }: Body) => remove(issues, 'storageOutId', ids),
};

/** The plan's new state and the stored result, by decision. Any other decision returns the requisition to its author. */
const decisions: Record<string, [planStatus: string, result: string] | undefined> = {
  Agree: ['WAIT_RELEASE', 'Already_Ratify'],
  Refuse: ['INVALID', 'Already_Fail'],
};

/** The stock for installations, with its pickings and requisitions. */
export const installation = {
  vodidiStorage: {
    listInstallStockByProduct: (body: Body) => page(stockFor(body), body),
    listInstallStockByProjectName: (body: Body) => page(unique(stockFor(body), 'projectName'), body),
    listInstallStockQueryProject: (body: Body) => page(unique(stockFor(body), 'projectName'), body),
    listInstallStockQueryCustomer: (body: Body) => page(unique(stockFor(body), 'customerId'), body),
    listSceneInstallPickingPage: (body: Body) => page(plansOf('INSTALL_PICKING', body, 'WAIT_RELEASE').map(pickingRow), body),
    getOutListInstallStockoutPicking: (body: Body) => page(issuesOf('INSTALL_PICKING', body), body),
    selectStorageProjectReceiveOutPlanItem: ({ storageOutPlanId }: Body) => pickingRow(planOf(storageOutPlanId)),

    listSceneInstallUsePage: ({ planStatus, ...body }: Body) =>
      page(plansOf('INSTALL_REQUISITION', body, ...(planStatus === 'WAIT_SUBMIT' ? entered : [planStatus])), body),
    selectSceneInstallUseItem: ({ storageOutPlanId, billNo }: Body) =>
      storageOutPlanId ? planOf(storageOutPlanId) : plans.find((plan) => plan.billNo === billNo),
    listSceneInstallUseByProduct: (body: Body) => page(unique(stockFor(body), 'sourceProductId'), body),
    saveSceneInstallRequisition: (body: Body) => {
      const lines = linesOf(body['requisitionItem'], body);
      const plan = createPlan('INSTALL_REQUISITION', 'WAIT_SUBMIT', stockFor(body)[0]!, lines);
      withhold(plan.billNo);
      plans.unshift(plan);
    },
    updateSceneInstallRequisition: (body: Body) => {
      planOf(body['storageOutPlanId'], ...entered).storageOutPlanItemList = linesOf(body['requisitionItem'], body);
    },
    updateSceneInstallUseBySubmit: ({ ids }: Body) => {
      move(ids, 'WAIT_AUDIT', ...entered);
      for (const id of ids) askFor(planOf(id).billNo);
    },
    updateSceneInstallUseByApproval: ({ ids, approvalOperate, approvalRemark }: Body, userName) => {
      const [planStatus, result] = decisions[approvalOperate] ?? ['ALREADY_REJECT', 'ALREADY_REJECT'];
      for (const id of ids) requireAsked(planOf(id));
      move(ids, planStatus, 'WAIT_AUDIT');
      for (const id of ids) decide(planOf(id).billNo, userName, result, new Date(), approvalRemark);
    },
    updateSceneInstallUseByCancel: ({ storageOutPlanId }: Body) => {
      move([storageOutPlanId], 'INVALID', ...entered, 'WAIT_AUDIT');
      recall(planOf(storageOutPlanId).billNo);
    },
    deleteInstallPickingByIds: ({ ids }: Body) => {
      ids.forEach((id: unknown) => planOf(id, 'INVALID'));
      remove(plans, 'installId', ids);
    },
  },
} satisfies Handlers;
