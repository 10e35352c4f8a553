import { addressIn } from '../world/cities';
import { companies } from '../world/companies';
import { departments, departmentTree, findStaff, people, shiftsOf, type StaffMember, staffOf } from '../world/staff';
import { memberUnits } from '../world/group/memberUnits';
import { partners } from '../world/partners';
import { deductions } from '../world/people/pay';
import { changeStaffFile, staffFileOf } from '../world/people/staffFiles';
import { collection, search } from './collection';
import type { Body, Handlers } from './handler';
import { peopleIn } from './people/hrLists';
import { page } from './page';

const departmentList = collection(departments, 'departmentId').list();
/** A member of the staff as lists show them: without the type of the department. Warehouse staff also have an address. */
const listed = ({ departmentProperty: _kind, ...person }: StaffMember) =>
  person.departmentName === '仓储部' ? { ...person, ...addressIn('上海市', Number(person.staffId)) } : person;

/** The staff of a department, a team, or the whole company. */
const staffList = ({ departmentId, staffName, ...asked }: Body) => page(search(staffOf(departmentId).map(listed), { staffName }), asked);

/** The companies of all users: our own ones and the trading partners. */
const companyCards = () => [
  ...companies.map(({ companyId, companyName, logoUrl = '', phone }) => ({ companyId, companyName, logoUrl, phone })),
  ...partners.map(({ companyId, companyName, phone }) => ({ companyId, companyName, logoUrl: '', phone })),
  ...memberUnits.map(({ companyId, companyName, logoUrl = '', phone }) => ({ companyId, companyName, logoUrl, phone })),
];

/** The signed-in user, departments and staff, and the names for the ids in records. */
export const organization = {
  account: {
    myDetails: (_body, userName) => {
      const person = findStaff(userName);
      return person && { ...person, profilePicture: person.picture };
    },
    getCompanyListByIds: ({ companyIdList }) => search(companyCards(), { companyId: companyIdList }),
  },
  vodidiHuman: {
    selectStaffInfoByToken: (_body, userName) => staffFileOf(userName),
    staffUpdate: (changed, userName) => changeStaffFile(userName, changed),

    selectMyUserByUserName: ({ userAccountNames }) => search(people, { userAccountName: userAccountNames }),
    selectMyUserByStaffId: ({ staffIds }) => search(people, { staffId: staffIds }),
    selectMyUserByUserId: ({ userAccountIds }) => search(people, { userAccountId: userAccountIds }),

    selectDepartmentNameListByOrganizationStructure: ({ departmentPropertyEnum: departmentProperty, ...asked }: Body) =>
      departmentList({ ...asked, departmentProperty }),
    selectAllMainDepartment: departmentList,
    getMainDepartmentListInOrganizationStructure: departmentList,
    getMainDepartmentInOrganizationStructure: departmentList,
    selectDepartmentListByCompanyIdPage: departmentList,
    selectDepartmentListByOrganizationStructure: ({ departmentName }: Body) => search(departments, { departmentName }),
    selectDepartmentListTreeByOrganizationStructure: () => departmentTree(),
    selectDepartmentListByType: ({ departmentPropertyEnum, showGroup }) => departmentTree(departmentPropertyEnum, showGroup),
    selectDepartmentListOrgConByType: ({ departmentPropertyEnum }) => departmentTree(departmentPropertyEnum),
    workShiftTimeByDepartmentId: ({ departmentId }) => ({ shiftTimeList: shiftsOf(departmentId) }),
    getAllStaffByDepartmentId: staffList,
    selectStaffListByMainDepartIdBeforeNext: staffList,
    getDepartmentListByOrganizationStructure: departmentList,
    getStaffListInDepartment: staffList,
    getStaffListByDepartmentId: ({ departmentId, staffName }) => ({ staffList: search(staffOf(departmentId), { staffName }) }),
    staffListSearchByName: staffList,
    staffListSearchByNameAdd: staffList,
    specialCompanyStaffNameSearch: (asked) => (asked.type ? peopleIn(deductions)(asked) : staffList(asked)),
  },
} satisfies Handlers;
