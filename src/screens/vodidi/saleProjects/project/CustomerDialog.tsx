import React from 'react';
import type { ProjectCustomer } from '@/api/records/saleProjects/saleProjects';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { companyField } from './choiceFields';
import { customerColumns } from './lineColumns';
import { addCustomer, checkCustomers, customerRoles, type CustomerValues } from './poolProject';

interface Props extends Asked<ProjectCustomer[]> {
  /** The customers that were entered before. */
  data: ProjectCustomer[];
}

const fields = (): FormField<CustomerValues>[] => [
  { ...companyField('customerName'), required: true, empties: ['staffName', 'phone', 'staffRole'] },
  { type: 'picker', title: '客户角色', name: 'customerRole', required: true, attr: { items: customerRoles } },
  { type: 'input', title: '联系人', name: 'staffName', required: true, attr: { placeholder: '请输入' } },
  { type: 'input', title: '手机号', name: 'phone', required: true, attr: { placeholder: '请输入', keyboardType: 'phone-pad' } },
  { type: 'input', title: '角色', name: 'staffRole', required: true, attr: { placeholder: '请输入' } },
];

/** The companies that take part in a project, with their roles and contacts. */
export const CustomerDialog = ({ data, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, ProjectCustomer, CustomerValues>
    title="编辑客户信息"
    head={() => []}
    fields={() => fields()}
    add={addCustomer}
    given={{ head: {}, lines: data }}
    renderLines={(customers, remove) => <LinesTable columns={customerColumns} lines={customers} onRemove={remove} />}
    onSubmit={({ lines }) => {
      checkCustomers(lines);
      onSubmit(lines);
    }}
    close={close}
  />
);
