import React from 'react';
import { account } from '@/api/account';
import type { SaleCustomer } from '@/api/records/saleProjects/saleCustomers';
import { unlessTyped } from '@/components/form/entries';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { contactFields, type CustomerForm, toForm } from './customerForm';
import { strangerPicker } from './strangerPicker';

interface Props extends Asked<CustomerForm> {
  /** The company that is changed. */
  company?: SaleCustomer;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

/** Asks for a company that buys. For one that is on the platform already, its known facts are filled in. */
export class CompanyDialog extends React.Component<Props> {
  private fields = ({ companyName: chosen }: Partial<CustomerForm>): FormField<CustomerForm>[] => {
    return [
      { type: 'upload', title: '公司标志', name: 'logo', attr: { fileType: 'image', num: 1 } },
      this.props.company
        ? { type: 'input', title: '公司名称', name: 'companyName', required: true, attr: { maxLen: 50 } }
        : {
            type: 'select',
            title: '公司名称',
            name: 'companyName',
            required: true,
            isAwaited: true,
            attr: { ...strangerPicker(), placeholder: '请选择或输入公司名称', showAdd: true },
            empties: unlessTyped(chosen, ['logo', 'concatName', ...contactFields.map(({ name }) => name)]),
            propose: async ({ companyName }) => ({ ...(await this.knownOf(companyName?.companyId)), companyName }),
            together: [
              ['concatName', 'phone'],
              ['region', 'address'],
            ],
          },
      { type: 'input', title: '联系人', name: 'concatName', required: true, attr: { maxLen: 20 } },
      ...contactFields,
    ];
  };

  /** Reads the facts that the server knows of a company. */
  private async knownOf(companyId: SaleCustomer['companyId']): Promise<GivenValues<CustomerForm> | undefined> {
    const company = companyId ? await account.crmCompanyDetailForCustomer(withRel({ companyId }, this.props.rel)) : undefined;
    return company ? toForm(company) : undefined;
  }

  override render(): React.ReactNode {
    const { company, onSubmit, close } = this.props;
    return (
      <KtDialog<CustomerForm>
        title={company ? '修改' : '新增'}
        list={this.fields}
        values={company && toForm(company)}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
