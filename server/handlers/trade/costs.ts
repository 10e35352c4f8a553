import { addCost, addDeposit, approve, changeDeposit, costs, deposits, findCost, findDeposit, submit } from '../../world/trade/costs';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const states = { AGREE: 'Already_Audit', REFUSE: 'Invalid', ALREADY_REJECT: 'WAIT_SUBMIT' } as const;

/** The additional costs of foreign trade, and the deposits for its orders. */
export const tradeCosts = {
  vodidiInternational: {
    costPage: (body) => page(search(costs, body), body),
    getCostById: ({ costId, billNo }) => findCost(costId ?? billNo),
    saveCost: (entry, userName) => void addCost(entry, userName),
    updateCostBatchSubmit: ({ ids }) => ids.forEach((id) => submit(findCost(id, 'WAIT_SUBMIT'))),
    costApprove: ({ ids, approve: verdict, approvalRemark }, userName) =>
      ids.forEach((id) => approve(findCost(id, 'Wait_Audit'), userName, states[verdict], approvalRemark)),

    depositSalePage: (body) => page(search(deposits, body), body),
    getDepositSaleById: ({ depositId, billNo }) => findDeposit(depositId ?? billNo),
    saveDepositSale: (entry, userName) => void addDeposit(entry, userName),
    updateDepositSale: changeDeposit,
    updateDepositSaleBatchSubmit: ({ depositIds }) => depositIds.forEach((id) => submit(findDeposit(id, 'WAIT_SUBMIT'))),
    depositSaleAuditBatch: ({ depositIds, state, approvalRemark }, userName) =>
      depositIds.forEach((id) => {
        const next = state === 'ALREADY_REJECT' ? 'WAIT_SUBMIT' : state;
        approve(findDeposit(id, 'Wait_Audit'), userName, next, approvalRemark);
      }),
    depositSaleCancel: ({ depositIds }) =>
      depositIds.forEach((id) => void (findDeposit(id, 'WAIT_SUBMIT', 'Wait_Audit', 'Already_Audit').status = 'Invalid')),
    depositSaleDelete: ({ depositIds }) =>
      depositIds.forEach((id) => void deposits.splice(deposits.indexOf(findDeposit(id, 'Invalid')), 1)),
  },
} satisfies Handlers;
