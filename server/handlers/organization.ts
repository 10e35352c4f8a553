import { companies } from '../world/companies';
import { departments, findStaff, people, staff } from '../world/staff';
import { partners } from '../world/partners';
import { collection, search } from './collection';
import type { Handlers } from './handler';

const departmentList = collection(departments, 'departmentId').list();
const staffList = collection(staff, 'staffId').list();

/** Everybody's company: the own ones and those with which they trade. */
const companyCards = () => [
  ...companies.map(({ companyId, companyName, logoUrl = '', phone }) => ({ companyId, companyName, logoUrl, phone })),
  ...partners.map(({ companyId, companyName, phone }) => ({ companyId, companyName, logoUrl: '', phone })),
];

/** Who works where: the signed-in person, and the names behind the ids of records. */
export const organization = {
  account: {
    myDetails: (_body, userName) => {
      const person = findStaff(userName);
      return person && { ...person, profilePicture: person.picture };
    },
    getCompanyListByIds: ({ companyIdList }) => search(companyCards(), { companyId: companyIdList }),
  },
  vodidiHuman: {
    selectStaffInfoByToken: (_body, userName) => {
      const person = findStaff(userName);
      return person && { staff: { ...person, avatar: person.picture } };
    },
    staffUpdate: ({ picture, phone }, userName) =>
      void Object.assign(findStaff(userName) ?? {}, picture && { picture }, phone && { phone }),

    selectMyUserByUserName: ({ userAccountNames }) => search(people, { userAccountName: userAccountNames }),
    selectMyUserByStaffId: ({ staffIds }) => search(people, { staffId: staffIds }),
    selectMyUserByUserId: ({ userAccountIds }) => search(people, { userAccountId: userAccountIds }),

    selectDepartmentNameListByOrganizationStructure: departmentList,
    specialCompanyStaffNameSearch: staffList,
  },
} satisfies Handlers;
