/*
 * Builds two linked select fields, a department and a person in it. The person field names the
 * department's field in within, which supplies the departmentId for its list. Whether a department
 * is chosen comes in as a plain argument, so the caller has to build the fields again once that
 * changes; until then the person field is disabled and its placeholder asks for the department.
 */
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { staffLabel } from './poolProject';

/**
 * Spread into both fields, so that departments and people load in pages of 20 alike.
 */
const pages = { currentPageName: 'currentPage', params: { pageSize: 20 } };

/** A department, and who answers for the project there. Another department has other people. */
export const staffFields = <Department extends string, Person extends string>(
  department: Department,
  person: { name: Person; title: string },
  hasDepartment: boolean,
  rel: PermissionRecord,
): [FormField & { name: Department }, FormField & { name: Person }] => [
  {
    type: 'select',
    title: '所属部门',
    name: department,
    required: true,
    attr: {
      ...pages,
      searchName: 'departmentName',
      list: choices(vodidiHuman.selectDepartmentNameListByOrganizationStructure, 'departmentName', 'departmentId', () => withRel({}, rel)),
    },
  },
  {
    ...person,
    type: 'select',
    required: true,
    disabled: !hasDepartment,
    within: { row: department, as: 'departmentId' },
    attr: {
      ...pages,
      placeholder: hasDepartment ? '请选择' : '请先选择所属部门',
      searchName: 'staffName',
      list: choices(
        vodidiHuman.getAllStaffByDepartmentId,
        staffLabel,
        ({ staffId }) => String(staffId),
        () => withRel({}, rel),
      ),
    },
  },
];
