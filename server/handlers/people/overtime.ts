import { dateText } from '@/core/unit/dates';
import { dayAfter } from '../../world/dates';
import { numberOf, overtimes, requestOf } from '../../world/people/overtime';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: overtimes,
  id: 'overTimeId',
  billNo: 'sqBillNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  kind: { type: 'OverTime', name: '加班申请', path: 'VodidiOvertimeManage' },
});

/** The planned time. If it ends before it begins, it ends on the next day. */
function planned({ date, startTime, endTime, remark }: Body) {
  const endDate = endTime > startTime ? date : dayAfter(date);
  return { staDate: date, endDate, staTime: `${startTime}:00`, endTime: `${endTime}:00`, remark };
}

/** Times that were checked and are free. */
const free = new Set<string>();
const hoursOf = ({ date, startTime, endTime }: Body, userName: string): string => [userName, date, startTime, endTime].join(' ');

/** Refuses overtime unless the client has checked first that the time is free. */
function checked(body: Body, userName: string) {
  if (!free.delete(hoursOf(body, userName))) refuse('请先校验加班时间');
  return planned(body);
}

export const overtime = {
  vodidiHuman: {
    overTimeList: ({ status, ...asked }) => {
      // Returned requests are listed with the new ones.
      const states = status === 'WAIT_SUBMIT' ? [status, 'ALREADY_REJECT'] : [status].filter(Boolean);
      const found = search(
        overtimes.filter(isWithin(asked)),
        { ...asked, status: states },
        { searchName: 'staffId', departmentName: 'departmentId' },
      );
      return page(found, asked);
    },
    overTimeNameListSearch: ({ staffName, ...asked }) => {
      const applicants = staff.filter(({ staffId }) => overtimes.some((request) => request.staffId === staffId));
      return page(unique(search(applicants, { staffName }), 'staffId'), asked);
    },
    overTimeCheck: ({ overTimeId, ...body }, userName) => {
      const { staDate, staTime, endDate, endTime } = planned(body);
      // The worker is the author of the request, even if somebody else changes it.
      const worker = overTimeId ? course.find(overTimeId).createUser : userName;
      const others = overtimes.filter((request) => request.createUser === worker && String(request.overTimeId) !== String(overTimeId));
      const isTaken = others.some(
        (other) =>
          other.status !== 'ABATE' &&
          `${staDate} ${staTime}` < `${dateText(other.endDate)} ${dateText(other.endTime)}` &&
          `${endDate} ${endTime}` > `${dateText(other.staDate)} ${dateText(other.staTime)}`,
      );
      if (isTaken) refuse('该时间段已有加班申请');
      free.add(hoursOf(body, userName));
    },
    overTimeAdd: (body, userName) => course.add({ ...requestOf(userName, 'WAIT_SUBMIT', 0, 0), ...checked(body, userName) }),
    overTimeUpdate: (body, userName) => course.change({ overTimeId: body.overTimeId, ...checked(body, userName) }),
    overTimeBatchSubmit: ({ ids }) => course.submit(ids),
    generalCancelOverTime: ({ overTimeId }) => course.revoke(overTimeId),
    overTimeUpdateStatus: ({ overTimeId, status, approvalRemark }, userName) => {
      course.decide(overTimeId, status, userName, approvalRemark);
      const request = course.find(overTimeId);
      if (status === 'RATIFY') request.billNo = numberOf(request);
    },
    overTimeUpdateMakeUse: ({ overTimeId, makeUse }) =>
      void (course.find(overTimeId).status = makeUse === 'stop' ? 'RATIFY_STOP' : 'RATIFY'),
    overTimeDelete: ({ overTimeId }) => course.remove(overTimeId),
  },
} satisfies Handlers;
