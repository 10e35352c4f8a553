import type { TeamReceipt } from '@/api/records/production/teams';
import { dateTime } from '../../world/dates';
import { goods } from '../../world/goods';
import { workProduct } from '../../world/production/rework';
import { lapse, planLine, plans, planStockOut } from '../../world/issuing/stockOut';
import { receiptOf, receivingLines, rollCalls, type StoredReceipt, teamReceipts } from '../../world/production/teams';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills<StoredReceipt & Body>({
  rows: teamReceipts,
  id: 'processIngredientsReceiveId',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_APPROVE', passed: 'APPROVED', failed: 'EXPIRED' },
  kind: { type: 'PROCESS_INGREDIENTS_RECEIVE', name: '班组辅料领用', path: 'VodidiProdTeamReceive' },
});

const next = { AGREE: 'APPROVED', DISAGREE: 'EXPIRED', REJECT: 'ALREADY_REJECT' } as const;

/** The warehouse issues the materials of approved requisitions. */
function planMaterials({ billNo, departmentName, groupName: staffName, productDTOList }: TeamReceipt): void {
  const lines = (productDTOList ?? []).map(({ productId, quantity }) => planLine(String(productId), Number(quantity)));
  planStockOut('USE', lines, { sourceFromNumber: billNo, staffName, departmentName });
}

const kept = ({ rel: _rel, moduleId: _moduleId, ...body }: Body) => body;

/** Teams and their attendance, and their auxiliary materials. */
export const teams = {
  vodidiProduction: {
    rollCallPage: ({ startTime, endTime, ...asked }: Body) => {
      const isAsked = isWithin({ startTime, endTime });
      return page(
        search(rollCalls, asked).filter(({ workDate }) => isAsked({ createDate: workDate })),
        asked,
      );
    },
    rollCall: ({ rollCallId, staffIds }) => {
      const call = rollCalls.find((each) => each.rollCallId === String(rollCallId));
      if (call?.rollCallState !== 'Roll_CALL') refuse('该班组已点名，请刷新后重试');
      const presentList = (call!.staffList ?? []).filter(({ staffId }) => staffIds.map(String).includes(String(staffId)));
      Object.assign(call!, { presentList, rollCallState: 'Already_Roll_CALL', rollCallTime: dateTime() });
    },

    receivePage: ({ status, ...asked }) => {
      // Returned requisitions are listed with the new ones.
      const states = status === 'WAIT_SUBMIT' ? ['WAIT_SUBMIT', 'ALREADY_REJECT'] : status;
      return page(search(teamReceipts.filter(isWithin(asked)), { ...asked, status: states }), asked);
    },
    receiveDetail: ({ processIngredientsReceiveId: id, billNo }) =>
      id ? course.find(id) : teamReceipts.find((receipt) => receipt.billNo === billNo),
    receiveLinePull: (asked) => page(search(receivingLines(), { productionLineName: asked.productionLineName }), asked),
    receiveProductPull: ({ productName, ...asked }) => page(search(goods.map(workProduct), { productName }), asked),
    receiveAdd: (body, userName) => course.add(receiptOf(kept(body), userName)),
    receiveEdit: (body) => course.change(kept(body)),
    receiveSubmit: ({ idList }) => course.submit(idList),
    receiveCancel: ({ processIngredientsReceiveId }) => {
      course.revoke(processIngredientsReceiveId);
      const { billNo } = course.find(processIngredientsReceiveId);
      const plan = plans.find(({ sourceFromNumber }) => sourceFromNumber === billNo);
      if (plan) lapse(plan);
    },
    receiveApprove: ({ processIngredientsReceiveIdList, approveOpinionEnum, approvalRemark }, userName) => {
      course.decide(processIngredientsReceiveIdList, next[approveOpinionEnum], userName, approvalRemark);
      if (approveOpinionEnum === 'AGREE') processIngredientsReceiveIdList.map(course.find).forEach(planMaterials);
    },
    receiveDelete: ({ processIngredientsReceiveId }) => course.remove(processIngredientsReceiveId),
  },
} satisfies Handlers;
