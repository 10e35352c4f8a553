import { type Call, call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { Department, DepartmentNode } from '@/api/records/people/departments';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffLabel } from '@/vocabulary/staff';
import type { FieldSettings } from '../form/formField';
import { choiceField, choices, type Named } from '../form/lookup';
import { type PageAnswer, readPage } from '../list/readPage';

/*
 * Rows in which a department of the company and its people are chosen. They have to be filled in, except in a search.
 * `from` is the look-up, if a screen has its own.
 */

/** A department from a list. */
export const departmentField = <Name extends string>(
  title: string,
  name: Name,
  from: Call<PageAnswer<Department>> = call(vodidiHuman.selectDepartmentNameListByOrganizationStructure, {}),
): Named<Name> => ({
  ...choiceField(
    title,
    name,
    'departmentName',
    choices(from.method as Endpoint<object, PageOf<Department>>, 'departmentName', 'departmentId', from.body),
  ),
  required: true,
});

/** A department or a team from the tree. The choice is the `lastLevel` of the entry. */
export const departmentTreeField = <Name extends string>(
  title: string,
  name: Name,
  from: Call<PageAnswer<DepartmentNode>> = call(vodidiHuman.selectDepartmentListTreeByOrganizationStructure, {}),
): Named<Name> => ({
  type: 'cascader',
  title,
  name,
  required: true,
  attr: { changeOnSelect: true, data: async ({ rel }) => readPage(await from.method({ ...from.body, rel })).rows },
});

/** The departments that make things, without their teams: what `departmentTreeField` offers in manufacturing. */
export const makingDepartments = call(vodidiHuman.selectDepartmentListByType, {
  sysId: 1,
  departmentPropertyEnum: 'product',
  showGroup: false,
});

interface Person {
  staffId?: string;
  staffName?: string;
  staffNo?: string;
}

interface StaffSettings extends FieldSettings {
  /** The row of the department whose people are offered. Before it is filled in, there are none. */
  department?: string;
  from?: Call<PageAnswer<Person>>;
}

/** One of the staff, or several. */
export const staffField = <Name extends string>(
  title: string,
  name: Name,
  { department, from = call(vodidiHuman.getAllStaffByDepartmentId, {}), ...settings }: StaffSettings = {},
): Named<Name> => ({
  ...choiceField(
    title,
    name,
    'staffName',
    choices(from.method as Endpoint<object, PageOf<Person>>, staffLabel, 'staffId', from.body),
    settings,
  ),
  required: true,
  within: department ? { row: department, as: 'departmentId', isNeeded: true } : undefined,
});

/** The choice for a person whom a record names. */
export const staffChoice = <Someone extends Person>(person: Someone) => ({ ...person, label: staffLabel(person), value: person.staffId });
