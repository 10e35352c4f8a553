import { repunches, systemAssessments } from '../../world/people/staffReviews';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const named = { id: 'id', billNo: 'billNo', state: 'status' } as const;

/** The list and the approval of one kind of reviews. They can't be entered here. */
const reviewed = (rows: Body[], kind: KindName<Body>, states: { waiting: string; passed: string; failed: string }) => {
  const course = approvedBills({ rows, ...named, states: { entered: 'WAIT_SUBMIT', ...states }, kind });
  return {
    list: (asked: Body) => page(search(rows.filter(isWithin(asked)), asked), asked),
    decide: ({ id, status, approvalRemark }: Body, userName: string): void => course.decide(id, status, userName, approvalRemark),
  };
};

const punches = reviewed(
  repunches,
  { type: 'REPUNCH_APPROVAL', name: '补卡', path: 'VodidiDailyApprovalRepunchList' },
  { waiting: 'WAIT', passed: 'RATIFY', failed: 'ABATE' },
);
const assessments = reviewed(
  systemAssessments,
  { type: 'SYSTEM_ASSESSMENT', name: '系统考核', path: 'VodidiDailyApprovalAssessList' },
  { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
);

export const staffReviews = {
  vodidiHuman: {
    repunchList: punches.list as never,
    repunchUpdateStatus: punches.decide,
    systemAssessList: assessments.list as never,
    systemAssessUpdateStatus: assessments.decide,
  },
} satisfies Handlers;
