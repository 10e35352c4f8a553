import type { ActionBill } from '@/api/account';
import type { DeliveryTarget } from '@/api/records/les/plans';
import { decide, recall, requireAsked } from '../../world/approvals';
import {
  callMaterial,
  demandPlans,
  deliveryWorks,
  findPlan,
  materialsOf,
  type StoredWork,
  stateOf,
  takeOrder,
} from '../../world/les/plans';
import { count, requestMaterial, requests, type StoredRequest, withUnits } from '../../world/les/requests';
import { callSorted, findSorted, sortedPlans, sortedWorks } from '../../world/les/sorted';
import { unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The rows that contain the typed texts in the given fields. */
const holding = <Row extends object>(rows: Row[], asked: Body, fields: string[]): Row[] =>
  rows.filter((row) =>
    fields.every((field) => !asked[field] || String(Reflect.get(row, field) ?? '').includes(String(asked[field]).trim())),
  );

const places = ['manufactureSn', 'productName', 'productionLineName', 'processName'];
const deliveries = [...places, 'deliveryPeopleName'];

/** A plan or a delivery without the fields that clients don't get. */
const shown = ({ plan: _plan, order: _order, takenAt: _takenAt, calledAt: _calledAt, ...record }: Body): Body => record;

const findWork = (id: keyof StoredWork, given: unknown): Body => {
  const all = (['PRODUCTION_LINE', 'PROCESSES'] as DeliveryTarget[]).flatMap(deliveryWorks);
  return shown(all.find((work) => given && work[id] === String(given)) ?? refuse('单据不存在或已被处理'));
};

const findRequest = (id: unknown, ...states: StoredRequest['status'][]): StoredRequest => {
  const request = requests.find(({ replenishMaterialId }) => replenishMaterialId === String(id)) ?? refuse('单据不存在或已被删除');
  return !states.length || states.includes(request.status) ? request : refuse('单据状态已变更，请刷新后重试');
};

/** The lines, processes or orders that are in production. */
const running = ({ type, productionLineId, processId, ...asked }: Body, by: 'productionLineId' | 'processId' | 'manufactureSn') => {
  const plans = demandPlans(type).filter(
    (plan) =>
      stateOf(plan) === 'CONDUCT' &&
      plan[by] &&
      plan.productionLineName &&
      (!productionLineId || plan.productionLineId === String(productionLineId)) &&
      (!processId || plan.processId === String(processId)),
  );
  return page(holding(unique(plans, by), asked, places).map(shown), asked);
};

const inState = <Row extends { status?: unknown }>(rows: Row[], { status }: Body): Row[] => rows.filter((row) => row.status === status);

const sortedLookup = (asked: Body) => inState(sortedPlans(), asked);

/** The favourite logistics pages of each user. */
const actionBills = new Map<string, ActionBill[]>();
let lastBill = 0;

export const lesMaterial = {
  lesCommon: {
    getActionBills: (_body, userName) => actionBills.get(userName),
    addActionBills: ({ actionBills: added }, userName) =>
      void actionBills.set(userName, [
        ...(actionBills.get(userName) ?? []),
        ...added.map((bill) => ({ ...bill, actionBillId: String((lastBill += 1)) })),
      ]),
    deleteActionBills: ({ actionBillIds }, userName) =>
      void actionBills.set(
        userName,
        (actionBills.get(userName) ?? []).filter(({ actionBillId }) => !actionBillIds.map(String).includes(String(actionBillId))),
      ),
  },
  lesNon: {
    listDemandPlanning: ({ type, status, ...asked }) =>
      page(
        holding(demandPlans(type), asked, places)
          .filter((plan) => stateOf(plan) === status)
          .map(shown),
        asked,
      ),
    getDemandPlanningByPlanId: ({ distributionPlanId }) => shown(findPlan(distributionPlanId)),
    saveNeedMaterialCall: (body) => void callMaterial(body),
    listDeliveryWork: ({ type, status, ...asked }) =>
      page(inState(holding(deliveryWorks(type), asked, deliveries), { status }).map(shown), asked),
    getDeliveryWorkMaterialCallById: ({ wishMaterialId }) => findWork('wishMaterialId', wishMaterialId),
    getDeliveryWorkReceivingOrdersById: ({ distributionReceiveId }) => findWork('distributionReceiveId', distributionReceiveId),
    getDeliveryInProgressById: ({ sortingDeliverId }) => findWork('sortingDeliverId', sortingDeliverId),
    getAlreadyDeliveredById: ({ takeOverId }) => findWork('takeOverId', takeOverId),
    saveReceivingOrders: (body, userName) => void takeOrder(body, userName),
    listReplenishMaterial: ({ type, status, ...asked }) =>
      page(
        inState(
          holding(requests, asked, places).filter((request) => request.type === type),
          { status },
        ),
        asked,
      ),
    getReplenishMaterialById: ({ replenishMaterialId }) => findRequest(replenishMaterialId),
    saveReplenishMaterial: ({ rel: _rel, ...body }, userName) => void requestMaterial(body, userName),
    updateReplenishMaterial: ({ rel: _rel, ...body }) =>
      void Object.assign(findRequest(body.replenishMaterialId, 'WAIT_AUDIT'), withUnits(body)),
    cancelReplenishMaterial: ({ replenishMaterialId }) => {
      const request = findRequest(replenishMaterialId, 'WAIT_AUDIT', 'ALREADY_RATIFY');
      if (request.status === 'ALREADY_RATIFY') count(request, -1);
      request.status = 'ALREADY_FAIL';
      recall(request.replenishMaterialId);
    },
    approvalReplenishMaterial: ({ replenishMaterialId, status, approvalRemark }, userName) => {
      const request = requireAsked(findRequest(replenishMaterialId, 'WAIT_AUDIT'));
      Object.assign(request, { status, approvalRemark });
      if (request.status === 'ALREADY_RATIFY') count(request, 1);
      decide(request.replenishMaterialId, userName, status, new Date(), approvalRemark);
    },
    deleteReplenishMaterial: ({ replenishMaterialId }) =>
      void requests.splice(requests.indexOf(findRequest(replenishMaterialId, 'ALREADY_FAIL')), 1),
    listReplenishProductionLine: (asked) => running(asked, 'productionLineId'),
    listReplenishProcess: (asked) => running(asked, 'processId'),
    listReplenishManufactureSn: (asked) => running(asked, 'manufactureSn'),
    listReplenishMaterialName: ({ type, manufactureSn, ...asked }) =>
      page(holding(materialsOf(type, manufactureSn), asked, ['materialName']), asked),
  },
  lesSort: {
    listSortDemandPlanning: ({ productionLineId, productId, ...asked }: Body) =>
      page(
        inState(sortedPlans(), asked).filter(
          (plan) =>
            (!productionLineId || plan.productionLineId === String(productionLineId)) &&
            (!productId || plan.demandPlanItem?.some((line) => line.productId === String(productId))),
        ),
        asked,
      ),
    getSortDemandPlanningById: ({ distributionPlanId }) => findSorted(distributionPlanId),
    saveSortNeedMaterialCall: (body) => void callSorted(body),
    listSortPlanProductionLineName: (asked: Body) =>
      page(holding(unique(sortedLookup(asked), 'productionLineId'), asked, ['productionLineName']), asked),
    listSortPlanProductName: (asked: Body) =>
      page(
        holding(
          unique(
            sortedLookup(asked).flatMap(({ demandPlanItem }) => demandPlanItem ?? []),
            'productId',
          ),
          asked,
          ['productName'],
        ),
        asked,
      ),
    listSortDeliveryWork: ({ status, ...asked }: Body) =>
      page(inState(holding(sortedWorks(), asked, deliveries), { status }).map(shown), asked),
  },
} satisfies Handlers;
