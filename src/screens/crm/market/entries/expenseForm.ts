import type { ActivityExpenseEntry } from '@/api/records/crm/taskEntries';
import type { CostName, CostSubject } from '@/api/records/administration/expenses';
import type { StaffRecord } from '@/api/records/people/staff';
import { call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readAll } from '@/components/list/readAll';
import { isSame } from '@/core/trees';
import type { Page } from '@/documents/operation';
import { isExempt } from '@/screens/vodidi/administration/expenses/costForm';
import { type Counterparty, counterpartyField, partyEntry } from '@/screens/vodidi/administration/expenses/counterparty';

export interface ExpenseForm {
  unitName: Counterparty;
  costName: Chosen<CostName>;
  number: Choice;
  price: Choice;
  staffName: Chosen<StaffRecord & { departmentProperty?: string }>;
}

export const expenseFields = (): FormField<ExpenseForm>[] => [
  { ...counterpartyField('unitName'), title: '单位名称', required: true },
  {
    ...choiceField('费用名称', 'costName', 'costName', choices(vodidiControl.costNameListByUnit, 'label', 'value')),
    required: true,
    within: { row: 'unitName', as: 'unitId', isNeeded: true },
  },
  {
    type: 'input',
    title: '发票数量',
    name: 'number',
    required: true,
    number: { decimals: 0, fault: '发票数量请输入正整数' },
    attr: { placeholder: '请填写', suffix: '张' },
  },
  {
    type: 'input',
    title: '金额',
    name: 'price',
    required: true,
    number: { decimals: 4, fault: '金额请输入最多保留四位小数的正数' },
    attr: { placeholder: '请填写', suffix: '元' },
  },
  staffField('发起人', 'staffName'),
];

/** The claim as the server takes it, without the activity and the subject. Throws what is wrong. */
export function expenseEntry({ unitName, number, price, staffName }: ExpenseForm): Omit<ActivityExpenseEntry, 'subjectId' | 'subjectName'> {
  return {
    taskType: 'Expense_Reimbursement',
    ...partyEntry(unitName),
    money: textOf(price),
    invoiceNumber: textOf(number),
    staffId: staffName.value,
    staffName: staffName.staffName ?? staffName.label,
  };
}

/** The kind of department to which a person's costs are booked. If it is missing in the person's record, their department has it. */
export async function departOf(
  { departmentProperty, departmentId, departmentName }: ExpenseForm['staffName'],
  read: Page['read'],
): Promise<string | undefined> {
  if (departmentProperty || !departmentId) return departmentProperty;
  const departments = await readAll((currentPage) =>
    read(call(vodidiHuman.selectAllMainDepartment, { departmentName, currentPage, pageSize: 100 })),
  );
  return departments.find((department) => isSame(department.departmentId, departmentId))?.departmentProperty;
}

/** The subject to which a cost is booked. Some costs need no subject of their own. Throws if there is none. */
export async function subjectOf(costName: string, find: (subjectName: string) => Promise<CostSubject | undefined>): Promise<CostSubject> {
  if (isExempt(costName)) return { subjectId: costName === '工程款' ? -1 : 378, subjectName: costName };
  const subject = await find(costName);
  if (!subject) throw '相应费用科目下面未添加相应科目';
  if (!subject.subjectId || !subject.subjectName) throw '科目不存在';
  return { subjectId: subject.subjectId, subjectName: subject.subjectName };
}
