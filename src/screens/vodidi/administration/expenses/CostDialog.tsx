import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { CostSubject } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiFinance } from '@/api/vodidiFinance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { documentUpload } from '@/components/form/uploadFields';
import { KtDialog } from '@/components/form/KtDialog';
import { payment } from '../kit/money';
import { linkedFields } from '../kit/linkedRows';
import { counterpartyField } from './counterparty';
import { type CostForm, isExempt, mayCarry } from './costForm';

interface Props extends Asked<CostForm> {
  title: '新增' | '修改';
  page: Page;
  given?: Partial<CostForm>;
}

/** The kinds of departments that can carry a cost. Empty if all can. */
export const carriersOf = async (subjectName: string | undefined, { read }: Page): Promise<string[]> =>
  !subjectName || isExempt(subjectName)
    ? []
    : ((await read(call(vodidiControl.findDepartsBySubjectName, { subjectName }))) ?? []).map(({ value }) => value);

/** The accounting subject of a cost. Some costs need none. */
async function subjectOf({ costName, department }: Partial<CostForm>, { read }: Page): Promise<CostSubject | undefined> {
  if (!department?.value) return undefined;
  if (!costName?.value) throw '请先选择费用类别';
  const asked = { subjectName: costName.value, depart: department.departmentProperty };
  const found = read(call(vodidiFinance.findSubjectBySubjectNameAndDepart, asked));
  return (await (isExempt(costName.value) ? found.catch(unit.Toast.show) : found)) ?? undefined;
}

const departmentsFor = (carriers: string[] = []): ChoiceLoader =>
  pagedAs(vodidiHuman.selectAllMainDepartment, async (query) => {
    const load = choices(vodidiHuman.selectAllMainDepartment, 'departmentName', 'departmentId');
    const { rows, page: currentPage, pages: totalPage, total: totalNum } = readPage(await load(query));
    const itemList = rows.map((each) => ({ ...each, disabled: !mayCarry(each.departmentProperty, carriers) }));
    return { itemList, currentPage, totalPage, totalNum };
  });

/**
 * The counterparty decides on the possible costs, the cost on the departments that can carry it, and both together on the accounting
 * subject.
 */
const fields = ({ customerName, type, carriers }: Partial<CostForm>, page: Page): FormField<CostForm>[] => [
  { ...counterpartyField('customerName'), required: true, empties: ['orderNo'] },
  {
    ...choiceField('费用类别', 'costName', 'costName', choices(vodidiControl.costNameListByUnit, 'label', 'value')),
    required: true,
    within: { row: 'customerName', as: 'unitId', isNeeded: true },
    empties: ['carriers', 'subject'],
    follow: async (held) => {
      const name = held.costName?.value;
      if (isExempt(name)) return { subject: await subjectOf(held, page) };
      return name && { department: undefined, carriers: await carriersOf(name, page) };
    },
  },
  {
    ...choiceField('部门名称', 'department', 'departmentName', departmentsFor(carriers)),
    required: true,
    empties: ['subject'],
    follow: async (held) => ({ subject: await subjectOf(held, page) }),
  },
  ...linkedFields({ type: type?.value, unitId: customerName?.value }),
  { type: 'input', title: '价税合计额', name: 'money', required: true, number: payment('价税合计额'), attr: { suffix: '元' } },
  { ...staffField('垫付款人', 'staffName', { from: call(vodidiHuman.staffListSearchByName, {}) }), required: false },
  { type: 'upload', title: '附件', name: 'file', attr: documentUpload },
];

/** Asks for a cost that the company is to pay. */
export const CostDialog = ({ title, page, given, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<CostForm> title={title} list={(held) => fields(held, page)} values={given} onSubmit={onSubmit} close={close} />
);
