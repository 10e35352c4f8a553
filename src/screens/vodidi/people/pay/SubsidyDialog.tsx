import React from 'react';
import type { SubsidyEntry } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentTreeField, staffField } from '@/components/business/staffFields';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { paidMoney } from './amounts';
import { addSubsidy, type SubsidyForm } from './subsidyEntry';

export const subsidyRows = (): FormField<SubsidyForm>[] => [
  departmentTreeField('部门', 'departmentName'),
  staffField('员工姓名', 'staffName', { department: 'departmentName' }),
  {
    ...choiceField(
      '补贴类型',
      'type',
      'staffSubsidyTypeName',
      choices(vodidiHuman.staffSubsidyTypeList, 'staffSubsidyTypeName', 'staffSubsidyTypeId'),
    ),
    required: true,
  },
  { type: 'input', title: '补贴金额', name: 'money', required: true, number: paidMoney, attr: { suffix: '元' } },
];

const columns: TableColumn<SubsidyEntry>[] = [
  { name: '员工', align: 'left', render: ({ row }) => [staffLabel(row), row.departmentName].filter(Boolean).join('\n') },
  { name: '补贴类型', width: 88, key: 'staffSubsidyTypeName' },
  { name: '金额(元)', width: 80, align: 'right', key: 'money' },
];

interface Props extends Asked<SubsidyEntry[]> {}

/** Asks for the subsidies of several people. */
export const SubsidyDialog = ({ onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, SubsidyEntry, SubsidyForm>
    title="新增"
    head={() => []}
    fields={() => subsidyRows()}
    add={addSubsidy}
    refusal="请先添加数据"
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
