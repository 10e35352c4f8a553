import React from 'react';
import type { Dispatched, RepairDispatch, SparePart } from '@/api/records/afterSale/afterSale';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { LinesForm } from '@/components/form/LinesForm';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { termsByCode } from '@/vocabulary/orders';
import { dispatchedColumns, partColumns } from '../kit/serviceTables';
import { addPart, partFields, type PartForm } from '../kit/spareParts';
import { addStaff, dispatchBody, type PlanForm, type StaffForm } from './dispatch';

const planFields: FormField<PlanForm>[] = [
  { type: 'daterange', title: '计划服务时间', name: 'date', isMarked: true },
  { type: 'picker', title: '付款条件', name: 'payTerm', attr: { items: termsByCode, placeholder: '有零配件时请选择' } },
];

/** Asks who does a repair and when, and which parts they take. */
export function DispatchDialog({ onSubmit, close }: Asked<RepairDispatch>): React.ReactNode {
  const staff = React.useRef<LinesForm<Dispatched, StaffForm>>(null);
  const parts = React.useRef<LinesForm<SparePart, PartForm>>(null);
  const plan = React.useRef<KtDialogPageList<PlanForm>>(null);

  const submit = (): void =>
    staff.current?.submit((people) => {
      if (!people.length) throw '请先添加派工信息';
      parts.current?.submit((taken) => plan.current?.onSubmit((values) => onSubmit(dispatchBody(people, values, taken))));
    });

  return (
    <KtDialog title="派工" holds={false} close={close} onSubmit={submit}>
      <LinesForm<Dispatched, StaffForm>
        ref={staff}
        fields={() => [
          departmentField('所属部门', 'departmentName'),
          staffField('员工姓名', 'staffName', { department: 'departmentName' }),
        ]}
        add={(values, people, take) => take(addStaff(people, values))}
        renderLines={(people, remove) => <LinesTable columns={dispatchedColumns} lines={people} onRemove={remove} />}
      />
      <LinesForm<SparePart, PartForm>
        ref={parts}
        fields={(_taken, held) => partFields(held)}
        add={(values, taken, take) => take(addPart(taken, values, () => ({})))}
        renderLines={(taken, remove) => <LinesTable columns={partColumns} lines={taken} onRemove={remove} />}
      />
      <KtDialogPageList<PlanForm> ref={plan} list={planFields} />
    </KtDialog>
  );
}
