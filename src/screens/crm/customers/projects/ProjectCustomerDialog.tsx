import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmProjectCustomer } from '@/api/records/crm/projects';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { phoneField } from '@/components/form/phoneField';
import type { Asked } from '@/documents/ask';
import { addCustomer, customerRoles, type CustomerValues, roleName } from './projectEntry';

interface Props extends Asked<CrmProjectCustomer[]> {
  /** The customers that the project already has. */
  data: CrmProjectCustomer[];
}

/** The field for a customer. */
export const customerField = <Name extends string>(name: Name) =>
  choiceField('客户名称', name, 'customerName', choices(crmCustomerVisit.getCustomerName, 'customerName', 'customerId'), {
    placeholder: '请选择',
    params: { isLogis: true },
  });

export const customerColumns: TableColumn<CrmProjectCustomer>[] = [
  { name: '客户名称/客户角色', render: ({ row }) => [row.customerName, roleName(row)].filter(Boolean).join('\n') },
  { name: '联系人/手机号/角色', render: ({ row }) => [row.staffName, row.staffPhone, row.staffRole].filter(Boolean).join('\n') },
];

const fields = (): FormField<CustomerValues>[] => [
  { ...customerField('customerName'), required: true, empties: ['staffName', 'staffPhone', 'staffRole'] },
  { type: 'picker', title: '客户角色', name: 'customerRole', required: true, attr: { items: customerRoles } },
  { type: 'input', title: '联系人姓名', name: 'staffName', required: true, attr: { placeholder: '请输入', maxLen: 20 } },
  { ...phoneField('手机号', 'staffPhone', { placeholder: '请输入' }), required: true },
  { type: 'input', title: '角色', name: 'staffRole', required: true, attr: { placeholder: '请输入', maxLen: 20 } },
];

/** Asks for the customers of a project, each with contact persons. */
export const ProjectCustomerDialog = ({ data, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, CrmProjectCustomer, CustomerValues>
    title="客户信息"
    head={() => []}
    fields={() => fields()}
    add={addCustomer}
    given={{ head: {}, lines: data }}
    renderLines={(customers, remove) => <LinesTable columns={customerColumns} lines={customers} onRemove={remove} />}
    refusal="请添加客户信息"
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
