import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { CostSubject } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiFinance } from '@/api/vodidiFinance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import type { ChoiceLoader, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { documentUpload } from '@/components/form/uploadFields';
import { payment } from '../kit/money';
import { linkedFields } from '../kit/linkedRows';
import { counterpartyField } from './counterparty';
import { type CostForm, type EnteredCost, isExempt, mayCarry } from './costForm';

interface Props extends Asked<EnteredCost> {
  title: '新增' | '修改';
  page: Page;
  given?: { values: Partial<CostForm>; subject: CostSubject; carriers: string[] };
}

const loading = '数据加载中...';

/** The kinds of departments that may carry a cost; none are named where all may. */
export const carriersOf = async (subjectName: string, { read }: Page): Promise<string[]> =>
  !subjectName || isExempt(subjectName)
    ? []
    : ((await read(call(vodidiControl.findDepartsBySubjectName, { subjectName }))) ?? []).map(({ value }) => value);

/**
 * Asks for a cost. The counterparty decides what it can be paid for, that decides which departments may carry it, and both decide
 * under which subject it is booked.
 */
export function CostDialog({ title, page, given, onSubmit, close }: Props): React.ReactNode {
  const { read } = page;
  const dialog = React.useRef<KtDialog<CostForm>>(null);
  const [{ customerName, type }, setChosen] = React.useState<Partial<CostForm>>(given?.values ?? {});
  const [carriers, setCarriers] = React.useState(given?.carriers ?? []);
  const subject = React.useRef(given?.subject);

  const departments: ChoiceLoader = pagedAs(vodidiHuman.selectAllMainDepartment, async (query) => {
    const load = choices(vodidiHuman.selectAllMainDepartment, 'departmentName', 'departmentId');
    const { rows, page: currentPage, pages: totalPage, total: totalNum } = readPage(await load(query));
    const itemList = rows.map((each) => ({ ...each, disabled: !mayCarry(each.departmentProperty, carriers) }));
    return { itemList, currentPage, totalPage, totalNum };
  });

  const list: FormField<CostForm>[] = [
    { ...counterpartyField('customerName'), required: true },
    {
      ...choiceField('费用类别', 'costName', 'costName', choices(vodidiControl.costNameListByUnit, 'label', 'value')),
      required: true,
      within: { row: 'customerName', as: 'unitId', isNeeded: true },
    },
    { ...choiceField('部门名称', 'department', 'departmentName', departments), required: true },
    ...linkedFields({ type: type?.value, unitId: customerName?.value }),
    { type: 'input', title: '价税合计额', name: 'money', required: true, number: payment('价税合计额'), attr: { suffix: '元' } },
    { ...staffField('垫付款人', 'staffName', { from: call(vodidiHuman.staffListSearchByName, {}) }), required: false },
    { type: 'upload', title: '附件', name: 'file', attr: documentUpload },
  ];

  const findSubject = async ({ costName, department }: CostForm): Promise<void> => {
    subject.current = undefined;
    if (!department?.value) return;
    if (!costName?.value) return unit.Toast.show('请先选择费用类别');
    const asked = { subjectName: costName.value, depart: department.departmentProperty };
    const isFound = await waitFor(loading, async () => {
      subject.current = await read(call(vodidiFinance.findSubjectBySubjectNameAndDepart, asked));
    });
    if (!isFound && !isExempt(costName.value)) dialog.current?.clearValues(['department']);
  };

  const costNameChanged = async (values: CostForm): Promise<void> => {
    subject.current = undefined;
    setCarriers([]);
    const name = values.costName?.value;
    if (!name) return;
    if (isExempt(name)) return values.department && findSubject(values);
    dialog.current?.clearValues(['department']);
    await waitFor(loading, async () => setCarriers(await carriersOf(name, page)));
  };

  const change = ({ item, itemValues }: FormChange<CostForm>): void => {
    if (item.name === 'customerName' || item.name === 'type') {
      setChosen(itemValues);
      dialog.current?.clearValues(['orderNo']);
    }
    // Another counterparty is paid for other things.
    if (item.name === 'customerName' || item.name === 'costName') void costNameChanged(itemValues);
    if (item.name === 'department') void findSubject(itemValues);
  };

  return (
    <KtDialog<CostForm>
      ref={dialog}
      title={title}
      list={list}
      values={given?.values}
      onChange={change}
      onSubmit={(values) => onSubmit({ values, subject: subject.current })}
      close={close}
    />
  );
}
