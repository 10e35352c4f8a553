import { billNumber } from '../../world/dates';
import { delayRuleRecords, delayRules, noticeRecords, notices, rechargeRecords, recharges } from '../../world/administration/office';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { listed, stateOf } from '../people/hrLists';
import { page } from '../page';

const named = { billNo: 'billNo', state: 'status' } as const;
const states = { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' };

const noticeCourse = approvedBills({
  rows: notices,
  id: 'noticeId',
  ...named,
  states,
  kind: [
    {
      type: 'CompanyNotice',
      name: '公司通知',
      path: 'VodidiControlCompanyNotice',
      has: ({ noticeType }) => noticeType === 'COMPANY_NOTICE',
    },
    {
      type: 'DepartmentNotice',
      name: '部门通知',
      path: 'VodidiControlDepartmentNotice',
      has: ({ noticeType }) => noticeType === 'DEPARTMENT_NOTICE',
    },
  ],
});
const delayRuleCourse = approvedBills({
  rows: delayRules,
  id: 'delayRuleId',
  ...named,
  states,
  kind: { type: 'DELAYED_OR_MISSING', name: '汇报延误规则', path: 'VodidiControlReportDelayAttr' },
});
const rechargeCourse = approvedBills({
  rows: recharges,
  id: 'rechargeId',
  ...named,
  states,
  kind: { type: 'ConsumptionCardRecharge', name: '消费卡充值', path: 'VodidiControlCardRecharge' },
});

/** Notices, rules for late reports, and money for the staff's cards. */
export const officeRecords = {
  vodidiControl: {
    listNotice: listed(notices),
    findNoticeName: ({ noticeName, noticeType, ...asked }) =>
      page(search(notices, { noticeName, noticeType, status: stateOf(asked) }), asked),
    saveNotice: ({ moduleId: _moduleId, ...body }, userName) => noticeCourse.add(noticeRecords.enter(body, userName)),
    updateNotice: (body) => noticeCourse.change(body),
    submitNotice: ({ ids }) => noticeCourse.submit(ids),
    cancelNotice: ({ noticeId }) => noticeCourse.cancel(noticeId),
    approvalNotice: ({ ids, flag, approvalRemark }, userName) => noticeCourse.decide(ids, flag, userName, approvalRemark),
    updateNoticeMakeUse: ({ noticeId, makeUse }) => {
      const notice = noticeCourse.find(noticeId);
      const [from, to] = makeUse === 'stop' ? (['RATIFY', 'RATIFY_STOP'] as const) : (['RATIFY_STOP', 'RATIFY'] as const);
      if (notice.status !== from) refuse('单据状态已变更，请刷新后重试');
      notice.status = to;
    },
    deleteNotice: ({ noticeId }) => noticeCourse.remove(noticeId),

    listReportDelayRule: listed(delayRules),
    saveReportDelayRule: ({ moduleId: _moduleId, ...body }, userName) => delayRuleCourse.add(delayRuleRecords.enter(body, userName)),
    updateReportDelayRule: (body) => delayRuleCourse.change(body),
    submitReportDelayRule: ({ ids }) => delayRuleCourse.submit(ids),
    cancelReportDelayRule: ({ delayRuleId }) => delayRuleCourse.cancel(delayRuleId),
    approvalReportDelayRule: ({ ids, flag, approvalRemark }, userName) => delayRuleCourse.decide(ids, flag, userName, approvalRemark),
    deleteReportDelayRule: ({ delayRuleId }) => delayRuleCourse.remove(delayRuleId),

    listCardRecharge: listed(recharges),
    saveConsumptionCardRecharge: ({ moduleId: _moduleId, ...body }, userName) => {
      const { departmentName } = staff.find(({ staffId }) => staffId === String(body.staffId)) ?? refuse('员工不存在');
      rechargeCourse.add(rechargeRecords.enter({ ...body, departmentName }, userName));
    },
    updateCardRecharge: ({ moduleId: _moduleId, ...body }) => rechargeCourse.change(body),
    submitCardRecharge: ({ ids }) => rechargeCourse.submit(ids),
    cancelCardRecharge: ({ rechargeId }) => rechargeCourse.cancel(rechargeId),
    approvalCardRecharge: ({ rechargeIds, rechargeState, approvalRemark }, userName) => {
      rechargeCourse.decide(rechargeIds, rechargeState, userName, approvalRemark);
      for (const recharge of rechargeIds.map(rechargeCourse.find))
        if (recharge.status === 'RATIFY') recharge.approvalNo = billNumber('CZP', String(recharge.rechargeId).slice(-4));
    },
    deleteCardRecharge: ({ rechargeId }) => rechargeCourse.remove(rechargeId),
  },
} satisfies Handlers;
