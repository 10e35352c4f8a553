import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiSale } from '@/api/vodidiSale';
import type { ChoiceLoader } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { staffLabel } from '@/vocabulary/staff';

export const companies = (rel: PermissionRecord): ChoiceLoader =>
  choices(
    vodidiSale.getSaleCompanyPolicyStaff,
    ({ companyName, shortname }) => companyName || shortname,
    'companyId',
    () => withRel({}, rel),
  );

/** One of the company's customers. */
export const companyField = <Name extends string>(name: Name, rel: PermissionRecord, list = companies(rel)): Named<Name> =>
  choiceField('客户名称', name, 'customerName', list);

/** A department, and who answers for the project there. Another department has other people. */
export function staffFields<Department extends string, Person extends string>(
  department: Department,
  person: { name: Person; title: string },
  hasDepartment: boolean,
  rel: PermissionRecord,
): [Named<Department>, Named<Person>] {
  const departments = choices(vodidiHuman.selectDepartmentNameListByOrganizationStructure, 'departmentName', 'departmentId', () =>
    withRel({}, rel),
  );
  const people = choices(
    vodidiHuman.getAllStaffByDepartmentId,
    staffLabel,
    ({ staffId }) => String(staffId),
    () => withRel({}, rel),
  );
  return [
    { ...choiceField('所属部门', department, 'departmentName', departments), required: true },
    {
      ...choiceField(person.title, person.name, 'staffName', people, { placeholder: hasDepartment ? '请选择' : '请先选择所属部门' }),
      required: true,
      disabled: !hasDepartment,
      within: { row: department, as: 'departmentId' },
    },
  ];
}
