import React from 'react';
import type { ProjectCustomer } from '@/api/saleProjects';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { LinesForm } from '@/components/form/LinesForm';
import { companyField } from './choiceFields';
import { LinesTable } from '@/components/form/LinesTable';
import { customerColumns } from './lineColumns';
import { addCustomer, checkCustomers, customerRoles, type CustomerValues } from './poolProject';

interface Props extends Asked<ProjectCustomer[]> {
  /** Those who are there already. */
  data: ProjectCustomer[];
  rel: PermissionRecord;
}

const fields = (rel: PermissionRecord): FormField<CustomerValues>[] => [
  { ...companyField('customerName', rel), required: true },
  { type: 'picker', title: '客户角色', name: 'customerRole', required: true, attr: { items: customerRoles } },
  { type: 'input', title: '联系人', name: 'staffName', required: true, attr: { placeholder: '请输入' } },
  { type: 'input', title: '手机号', name: 'phone', required: true, attr: { placeholder: '请输入', type: 'number' } },
  { type: 'input', title: '角色', name: 'staffRole', required: true, attr: { placeholder: '请输入' } },
];

/** Who has to do with a project: companies in their roles, each with people to ask. */
export function CustomerDialog({ data, rel, onSubmit, close }: Props): React.ReactNode {
  const lines = React.useRef<LinesForm<ProjectCustomer, CustomerValues>>(null);
  const hand = (customers: ProjectCustomer[]): void => {
    checkCustomers(customers);
    onSubmit(customers);
  };
  return (
    <KtDialog opened title="编辑客户信息" onSubmit={() => lines.current?.submit(hand)} close={close}>
      <LinesForm<ProjectCustomer, CustomerValues>
        ref={lines}
        fields={fields(rel)}
        selected={data}
        add={(values, customers, take) => take(addCustomer(customers, values))}
        renderLines={(customers, remove) => <LinesTable columns={customerColumns} lines={customers} onRemove={remove} />}
      />
    </KtDialog>
  );
}
