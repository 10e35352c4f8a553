import { involve } from '../../world/approvals';
import {
  currentRequisitions,
  currentUpkeeps,
  enterRequisition,
  enterUpkeep,
  materials,
  planMaterial,
  recallMaterial,
  requisitions,
  type StoredRequisition,
  upkeeps,
} from '../../world/administration/upkeep';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { inState, oneOf } from './ownedLists';
import { page } from '../page';

const states = { entered: 'WAIT_SUBMIT', waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' };
const course = approvedBills({
  rows: upkeeps,
  id: 'maintenanceId',
  billNo: 'requestNo',
  state: 'status',
  states,
  kind: {
    type: 'PROPERTY_MAINTENANCE',
    name: '不动产维保',
    path: 'VodidiControlPropertyMaintenance',
    opens: ({ maintenanceWays }) => ({ _type: maintenanceWays }),
  },
});
const drawing = approvedBills({
  rows: requisitions,
  id: 'receiveId',
  billNo: 'billNo',
  state: 'status',
  states,
  kind: { type: 'MAINTENANCE_RECEIVE', name: '维保领用', path: 'VodidiControlMaintenanceReceive' },
});

/** The approver's decisions. Clients send their place in this list. */
const verdicts = ['CANCEL', 'APPROVE', 'ALREADY_REJECT'] as const;

/** The tab of waiting records also has those that wait for a superior. */
const waiting = { WAIT: ['WAIT', 'WAITSUPERIOR'] };

const moved = '单据状态已变更，请刷新后重试';

const shown = ({ receiveId, planId, billNo: receiveNo, comeNo, status, deleteSign, ...requisition }: StoredRequisition) => ({
  ...requisition,
  receiveInfo: { receiveId, planId, receiveNo, comeNo, status, deleteSign },
});

/** Work on buildings, and its material. */
export const upkeep = {
  vodidiControl: {
    maintenanceList: (asked) =>
      page(search(inState(currentUpkeeps(), asked, waiting), { ...asked, status: '' }).filter(isWithin(asked)), asked),
    maintenanceDetail: (asked) => oneOf(currentUpkeeps(), 'maintenanceId', asked),
    maintenanceFindName: ({ assetsName, maintenanceWays, insideMaintenanceStatus, outMaintenanceStatus, ...asked }) => {
      const status = insideMaintenanceStatus ?? outMaintenanceStatus;
      return page(search(inState(currentUpkeeps(), { status }, waiting), { assetsName, maintenanceWays }), asked);
    },
    maintenanceAdd: (entry, userName) => course.add(enterUpkeep(entry, userName)),
    maintenanceUpdate: course.change,
    maintenanceSubmit: ({ ids }) => course.submit(ids),
    maintenanceApproveBatch: ({ ids, flag, approvalRemark }, userName) => course.decide(ids, verdicts[flag], userName, approvalRemark),
    maintenanceCancel: ({ maintenanceId }) => course.revoke(maintenanceId),
    maintenanceFakeDelete: ({ maintenanceId }) => course.remove(maintenanceId),
    maintenanceDispatch: ({ arrDispatch }) => {
      if (arrDispatch.length < 1 || arrDispatch.length > 3) refuse('请选择1-3名维保工');
      const work = course.find(arrDispatch[0]?.maintenanceId);
      if (work.status !== 'APPROVE' || work.maintenanceWays !== 'INSIDE') refuse(moved);
      Object.assign(work, { status: 'UNDERWAY', receiveExpense: 0 });
      involve(work.requestNo!, '待处理', arrDispatch);
    },
    maintenanceSettlement: ({ maintenanceId, settlementAmount }) => {
      const work = course.find(maintenanceId);
      if (work.status !== 'APPROVE' || work.maintenanceWays !== 'OUT') refuse(moved);
      Object.assign(work, { status: 'SETTLEMENT', settlementAmount });
    },

    receiveComeNoList: ({ comeNo: voucherNo, ...asked }) =>
      page(search(currentUpkeeps(), { voucherNo, status: 'UNDERWAY', maintenanceWays: 'INSIDE' }), asked),
    receiveGoodsList: ({ productName, ...asked }) => page(search(materials, { productName }), asked),
    receiveList: ({ status, comeNo, ...asked }) => {
      const found = search(inState(currentRequisitions(), { status }, waiting), { comeNo }).filter(isWithin(asked));
      return page(found.map(shown), asked);
    },
    receiveDetail: ({ receiveId, receiveNo: billNo }) => shown(oneOf(currentRequisitions(), 'receiveId', { receiveId, billNo })),
    receiveAdd: ({ goodsInfoList: goodsList, comeNo }, userName) => drawing.add(enterRequisition({ goodsList, comeNo }, userName)),
    receiveUpdate: ({ goodsInfoList: goodsList, receiveId }) => drawing.change({ receiveId, goodsList }),
    receiveSubmit: ({ ids }) => drawing.submit(ids),
    receiveCancel: ({ receiveId }) => {
      recallMaterial(drawing.find(receiveId));
      drawing.revoke(receiveId);
    },
    receiveFakeDelete: ({ receiveId }) => drawing.remove(receiveId),
    waitSuperiorBatch: ({ ids, flag, approvalRemark }, userName) => {
      drawing.decide(ids, verdicts[flag], userName, approvalRemark);
      if (verdicts[flag] === 'APPROVE') ids.map(drawing.find).forEach(planMaterial);
    },
  },
} satisfies Handlers;
