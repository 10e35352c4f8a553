import { type Call, call } from '@/api/endpoint';
import type { DepartmentNode } from '@/api/records/people/departments';
import type { Schedule, ScheduledDay, ScheduledDepartment, ScheduleState } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField } from '@/components/business/staffFields';
import { lastLevel } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import type { PageAnswer } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Operation } from '@/documents/operation';
import { stateBeside } from '../kit/staffRecords';

/** The settings that all schedules share. A valid schedule can be changed: it stays valid until the change is approved. */
export const course = {
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  canReject: true,
  operations: ({ cancel, edit }: { cancel?: Operation<any>; edit?: Operation<any> }) => ({
    RATIFY: [cancel, edit && { ...edit, done: '已保存，提交审批后生效' }],
  }),
} as const;

const search = (): FormField[] => {
  const from = call(vodidiHuman.getMainDepartmentListInOrganizationStructure, {});
  const department = departmentField('部门名称', 'department', from);
  return [{ ...department, attr: { ...department.attr, placeholder: '请选择部门' } }, periodField];
};

/** A tab for each state. `list` gets the state, or none for all schedules. */
export const stateTabs = <Doc extends Schedule>(
  own: Omit<Tab<Doc>, 'title' | 'value' | 'list'> & { list: (asked: { status?: ScheduleState }) => Call<PageAnswer<Doc>> },
): Tab<Doc>[] =>
  (
    [
      ['全部', 'total'],
      ['待提交', 'WAIT_SUBMIT'],
      ['审批中', 'CONDUCT'],
      ['已生效', 'RATIFY'],
      ['已失效', 'ABATE'],
    ] as const
  ).map(([title, value]) =>
    tab<Doc>({
      search,
      searchNames: { department: 'departmentId' },
      complete: withMakers,
      owner: makerOf,
      ...own,
      title,
      value,
      facts: (doc, page) => [...(own.facts?.(doc, page) ?? []), ...stateBeside(value, doc.status, page)],
      list: own.list(value === 'total' ? {} : { status: value }),
    }),
  );

// Departments

/** A department that was chosen in the tree, or that a record names. */
export type DepartmentChoice = Chosen<DepartmentNode & ScheduledDepartment>;

export const departmentChoice = (named: ScheduledDepartment): DepartmentChoice => ({
  ...named,
  label: (named.splitDepartmentName || named.departmentName || '').replaceAll(' > ', ' / '),
  value: named.departmentId,
});

/** The department at the end of a path. Records have the path, but not always the id. */
export function departmentAt(way: string, tree?: DepartmentNode[]): DepartmentNode | undefined {
  const [name, ...rest] = way.split(/\s*>\s*/);
  const node = tree?.find(({ label }) => label === name);
  return rest.length ? departmentAt(rest.join('>'), node?.children) : node;
}

export function departmentBody(chosen?: Choice): ScheduledDepartment {
  const { value, label, departmentName = label, departmentProperty, isTeam } = lastLevel<DepartmentChoice>(chosen) ?? {};
  const splitDepartmentName = (chosen?.label ?? '').replaceAll(' / ', ' > ');
  return { departmentId: value, departmentName, departmentProperty, isTeam, splitDepartmentName };
}

/** The department with its whole path. Some records have it in a form that fits a card better. */
export const departmentFact = ({ splitDepartmentName, departmentName }: Schedule): [string, string] => [
  '部门',
  splitDepartmentName || departmentName || '',
];

// Days

export const daysOf = (days?: ScheduledDay[]): string[] =>
  (days ?? [])
    .map(({ workSchedulingDate }) => unit.formatDate(workSchedulingDate))
    .filter(Boolean)
    .sort();

export const toDays = (days: string[]): ScheduledDay[] => days.map((workSchedulingDate) => ({ workSchedulingDate }));

/** Days as text. Successive ones are joined: 12.01~12.05、12.08. */
function spansOf(days: readonly string[]): string {
  const spans: string[][] = [];
  for (const day of days) {
    const last = spans.at(-1);
    if (last && unit.dateDiff(last.at(-1), day, 'day') === 1) last.push(day);
    else spans.push([day]);
  }
  const short = (day?: string): string => unit.shortDate(day, 'MM.DD', 'YYYY.MM.DD');
  return spans.map((span) => [...new Set([span[0], span.at(-1)])].map(short).join('~')).join('、');
}

export const daysText = (days: readonly string[]): string => (days.length ? `共${days.length}天，${spansOf(days)}` : '');

/** Any days of the calendar. */
export const daysField = <Name extends string>(title: string, name: Name, minDate?: Date) =>
  ({ type: 'daterange', title, name, attr: { multiple: true, minDate, format: daysText } }) satisfies FormField;
