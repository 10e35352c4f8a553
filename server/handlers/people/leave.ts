import { availableDays, leaveOf, leaves, type Requested, restOf, rests } from '../../world/people/leave';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { stateOf } from './hrLists';
import { page } from '../page';

const named = { billNo: 'billNo', state: 'status' } as const;
const states = { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' };

const leaveCourse = approvedBills({
  rows: leaves,
  id: 'vacationId',
  ...named,
  states,
  kind: { type: 'StaffVacationApproval', name: '请假', path: 'VodidiUserLeave' },
});
const restCourse = approvedBills({
  rows: rests,
  id: 'employeeLeaveId',
  ...named,
  states,
  kind: { type: 'EmployeeLeave', name: '调休申请', path: 'VodidiOvertimeRest' },
});

/** A request as the user sees it. Only its author can cancel it. */
const seenBy =
  (userName: string) =>
  <Row extends Requested>(row: Row): Row => ({ ...row, isStart: row.createUser === userName });

const namesAmong = (rows: Requested[], { staffName, ...asked }: Body) =>
  page(
    search(
      staff.filter(({ staffId }) => rows.some((row) => row.staffId === staffId)),
      { staffName },
    ),
    asked,
  );

/** Refuses days that are already taken off, or more days than the person has. */
function checkRest({ employeeLeaveId, staffId, empLeaveDateList }: Body): void {
  const days: string[] = empLeaveDateList.map(({ employeeLeaveDate }: Body) => employeeLeaveDate);
  const { userName = '' } = staff.find((member) => member.staffId === String(staffId)) ?? {};
  if (days.length > availableDays(userName)) refuse('调休天数不能大于可调休天数');
  const isTaken = rests
    .filter((rest) => rest.staffId === String(staffId) && rest.status !== 'ABATE')
    .some(
      (rest) =>
        String(rest.employeeLeaveId) !== String(employeeLeaveId) &&
        rest.empLeaveDateList?.some(({ employeeLeaveDate }) => days.includes(employeeLeaveDate ?? '')),
    );
  if (isTaken) refuse('所选日期已申请调休');
}

const restEntry = ({ staffId, staffName, staffNo, departmentId, departmentName, availableDays: days, empLeaveDateList }: Body) => ({
  staffId: String(staffId),
  staffName,
  staffNo,
  departmentId,
  departmentName,
  availableDays: days,
  empLeaveDateList,
});

export const leave = {
  vodidiHuman: {
    vacationList: (asked, userName) =>
      page(search(leaves.filter(isWithin(asked)), { ...asked, status: stateOf(asked) }).map(seenBy(userName)), asked),
    vacationListAppSearchMyApproval: (asked, userName) => page(search(leaves.filter(isWithin(asked)), asked).map(seenBy(userName)), asked),
    vacationListAppSearchMyApprovalName: (asked) => namesAmong(leaves, asked),
    vacationAdd: ({ pageId: _pageId, ...entry }, userName) => leaveCourse.add({ ...leaveOf(userName, 'WAIT_SUBMIT', 0, entry) }),
    vacationUpdate: (changed) => leaveCourse.change(changed),
    vacationBatchSubmit: ({ ids }) => leaveCourse.submit(ids),
    vacationGeneralCancel: ({ vacationId }, userName) => {
      if (leaveCourse.find(vacationId).createUser !== userName) refuse('只能取消本人的申请');
      leaveCourse.cancel(vacationId);
    },
    vacationBatchUpdateStatus: ({ ids, status, approvalRemark }, userName) => leaveCourse.decide(ids, status, userName, approvalRemark),
    vacationDelete: ({ ids }) => leaveCourse.remove(ids),

    employeeLeaveList: (asked) => page(search(rests.filter(isWithin(asked)), { ...asked, status: stateOf(asked) }), asked),
    empLeaveNameListSearch: ({ status, ...asked }) =>
      namesAmong(
        rests.filter((rest) => !status || [stateOf({ status })].flat().includes(rest.status)),
        asked,
      ),
    employeeLeaveAvailableDays: ({ staffId }) => {
      const person = staff.find((member) => member.staffId === String(staffId)) ?? refuse('员工不存在');
      return { availableDays: availableDays(person.userName) };
    },
    employeeLeaveAdd: (body, userName) => {
      checkRest(body);
      const rest = restOf(userName, 'WAIT_SUBMIT', 0, [], restEntry(body));
      restCourse.add(rest);
      restCourse.submit(rest.employeeLeaveId);
    },
    employeeLeaveUpdate: (body) => {
      checkRest(body);
      restCourse.change({ employeeLeaveId: body.employeeLeaveId, ...restEntry(body) });
      restCourse.submit(body.employeeLeaveId);
    },
    employeeLeaveBatchSubmit: ({ ids }) => restCourse.submit(ids),
    employeeLeaveGeneralCancel: ({ employeeLeaveId }) => restCourse.cancel(employeeLeaveId),
    employeeLeaveUpdateStatus: ({ employeeLeaveId }) => restCourse.revoke(employeeLeaveId),
    employeeLeaveBatchUpdateStatus: ({ employeeLeaveApproveBOList, approvalRemark }, userName) => {
      for (const { employeeLeaveId, status } of employeeLeaveApproveBOList)
        restCourse.decide(employeeLeaveId, status, userName, approvalRemark);
    },
    employeeLeaveDelete: ({ ids }) => restCourse.remove(ids),
  },
} satisfies Handlers;
