/*
 * Takes insurances of assets through approval and then through their life with the insurer. The
 * approval course covers entry up to Already_Audit; from there, requests change the shared rows
 * directly, through the contract to renewals and claims. Each of these later steps fetches its row
 * by `insuranceIn`, which checks the state first.
 */
import { claimOn, currentInsurances, insurableAssets, insurances as rows, newInsurance } from '../../world/administration/insurance';
import { approvedBills } from '../approvedBills';
import { isWithin, search, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows,
  id: 'insuranceManageId',
  billNo: 'billNo',
  state: 'state',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  kind: {
    type: 'INSURANCE_MANAGE',
    name: '资产保险',
    path: 'VodidiControlAssetInsurance',
    current: currentInsurances,
    // Claims are decided by the insurer, so they are not listed for approval.
    has: ({ state }) => !state.endsWith('Compensate'),
  },
});

/**
 * Returns the stored row itself, so callers change it in place. It is looked up among the current
 * insurances and refused if it is missing or in none of the given states.
 */
function insuranceIn(id: unknown, ...states: (typeof rows)[0]['state'][]) {
  const insurance = currentInsurances().find(({ insuranceManageId }) => insuranceManageId === String(id)) ?? refuse('保险不存在或已被删除');
  return states.includes(insurance.state) ? insurance : refuse('单据状态已变更，请刷新后重试');
}

/** Insurances of the company's assets. */
export const insurances = {
  vodidiControl: {
    // The department belongs to the insured assets, not to the insurance, so it is filtered
    // separately: one matching asset is enough. This happens before paging to keep pages full.
    insuranceManagerList: ({ state, deptId, ...asked }: Body) => {
      const found = search(currentInsurances().filter(isWithin(asked)), { ...asked, state: withRejected(state) });
      return page(
        found.filter(({ assetsList }) => !deptId || assetsList?.some((asset) => asset.deptId === deptId)),
        asked,
      );
    },
    getInsuranceNameSelect: ({ state, insuranceName, ...asked }) => page(search(currentInsurances(), { state, insuranceName }), asked),
    insuranceManagerAdd: (entry, userName) => course.add(newInsurance(entry, userName, 'WAIT_SUBMIT')),
    insuranceManagerUpdate: course.change,
    insuranceManagerSubmit: ({ ids }) => course.submit(ids),
    insuranceManagerAudit: ({ insuranceManageId, state, approvalRemark }, userName) =>
      course.decide(insuranceManageId, state!, userName, approvalRemark),
    insuranceManagerCancel: ({ insuranceManageId }) => course.revoke(insuranceManageId),
    insuranceManagerDel: ({ insuranceManageId }) => course.remove(insuranceManageId),
    // `void` keeps the changed row out of the answer.
    insuranceManagerHandle: ({ insuranceManageId, contractNo }) =>
      void Object.assign(insuranceIn(insuranceManageId, 'Already_Audit'), { contractNo, state: 'Already_Insurance' }),
    insuranceManagerRenewal: ({ insuranceManageId, insuranceMoney, ...period }) => {
      const insurance = insuranceIn(insuranceManageId, 'Already_Insurance', 'Be_Overdue');
      // An empty or zero sum keeps the old one: with 1000 stored, 0 leaves 1000 and 1200 replaces
      // it.
      const terms = { ...period, insuranceMoney: insuranceMoney || insurance.insuranceMoney };
      // An overdue insurance becomes valid again here.
      Object.assign(insurance, { ...terms, state: 'Already_Insurance' });
    },
    // Overdue insurances are refused, so they must be renewed before a claim.
    insuranceManagerCompensate: ({ insuranceManageId, compensateMoneySum }, userName) =>
      claimOn(insuranceIn(insuranceManageId, 'Already_Insurance'), compensateMoneySum, userName),
  },
  vodidiFixedAssets: {
    assets: { findInsuranceEquipment: ({ assetsName, ...asked }) => page(search(insurableAssets(), { assetsName }), asked) },
  },
} satisfies Handlers;
