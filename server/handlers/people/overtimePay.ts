import { billNumber } from '../../world/dates';
import { ruleOf, rules, standardOf, standards } from '../../world/people/overtimePay';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { stateOf } from './hrLists';
import { page } from '../page';

const named = { billNo: 'sqBillNo', state: 'status' } as const;
const states = { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' };

const standardCourse = approvedBills({
  rows: standards,
  id: 'standardId',
  ...named,
  states,
  kind: { type: 'OVERTIME_STANDARD', name: '加班费标准', path: 'VodidiOvertimeStandard' },
});
const ruleCourse = approvedBills({
  rows: rules,
  id: 'ruleId',
  ...named,
  states,
  kind: { type: 'OVERTIME_CALCULATE_RULE', name: '加班费取整规则', path: 'VodidiOvertimeStandard' },
});

/** Approves or refuses records. Approved ones get a number. */
const decided =
  (course: typeof standardCourse | typeof ruleCourse, letters: string) =>
  ({ ids, status, approvalRemark }: Body, userName: string): void => {
    course.decide(ids, status, userName, approvalRemark);
    if (status === 'RATIFY') for (const id of ids) course.find(id).billNo = billNumber(letters, id);
  };

export const overtimePay = {
  vodidiHuman: {
    overtimeStandardList: (asked) => page(search(standards.filter(isWithin(asked)), { ...asked, status: stateOf(asked) }), asked),
    overtimeStandardAdd: ({ type, money, staffList }, userName) =>
      standardCourse.add({ ...standardOf(userName, 'WAIT_SUBMIT', 0, type, { money, staffList }) }),
    overtimeStandardUpdate: (changed) => standardCourse.change(changed),
    overtimeStandardBatchSubmit: ({ ids }) => standardCourse.submit(ids),
    overTimeGeneralCancel: ({ standardId }) => standardCourse.revoke(standardId),
    overTimeBatchApproval: decided(standardCourse, 'JBF'),
    overtimeStandardDelete: ({ ids }) => standardCourse.remove(ids),

    overtimeCalculateRuleList: (asked) => page(search(rules.filter(isWithin(asked)), { ...asked, status: stateOf(asked) }), asked),
    overtimeCalculateRuleAdd: ({ minute }, userName) => ruleCourse.add({ ...ruleOf(userName, 'WAIT_SUBMIT', 0, minute) }),
    overtimeCalculateRuleUpdate: (changed) => ruleCourse.change(changed),
    overtimeCalculateRuleSubmit: ({ ids }) => ruleCourse.submit(ids),
    overtimeCalculateRuleCancel: ({ ruleId }) => ruleCourse.revoke(ruleId),
    overtimeCalculateRuleApproval: decided(ruleCourse, 'JBQ'),
    overtimeCalculateRuleDelete: ({ ids }) => ruleCourse.remove(ids),
  },
} satisfies Handlers;
