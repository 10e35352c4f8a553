import { departmentsOf, ownDepartments, rewardsOf } from '../../world/people/own';
import { staffOf } from '../../world/staff';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const listRewards = ({ billNo, ...asked }: Body, userName: string) =>
  page(search(rewardsOf(userName), { billNo }).filter(isWithin(asked)), asked);

/** The user's own staff, and payments. */
export const own = {
  vodidiHuman: {
    getMyDepartmentInfoList: ({ departmentId }, userName) => departmentsOf(userName, departmentId),
    getMyStaffInfoList: ({ submit, departmentId, staffId, staffName, ...asked }, userName) => {
      const people = submit
        ? ownDepartments(userName).flatMap(staffOf)
        : staffOf(departmentId).filter(({ teamId }) => teamId === departmentId);
      return page(search(people, { staffId, staffName }), asked);
    },
    getMyExamineList: listRewards,
    getExamTopicList: ({ condition: _condition, ...asked }, userName) => listRewards(asked, userName),
  },
} satisfies Handlers;
