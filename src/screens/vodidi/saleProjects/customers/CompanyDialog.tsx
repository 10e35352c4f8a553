import React from 'react';
import { account } from '@/api/account';
import type { SaleCustomer } from '@/api/records/saleProjects/saleCustomers';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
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

/** Asks for a company that buys. One that is on the platform already brings what is known of it. */
export class CompanyDialog extends React.Component<Props> {
  private dialog: KtDialog<CustomerForm> | null = null;
  /** The chosen company, if the platform knows it. */
  private known: SaleCustomer['companyId'];
  private fields: FormField<CustomerForm>[] = [
    { type: 'upload', title: '公司标志', name: 'logo', attr: { fileType: 'image', num: 1 } },
    this.props.company
      ? { type: 'input', title: '公司名称', name: 'companyName', required: true, attr: { maxLen: 50 } }
      : {
          type: 'select',
          title: '公司名称',
          name: 'companyName',
          required: true,
          attr: { ...strangerPicker(), placeholder: '请选择或输入公司名称', showAdd: true },
        },
    { type: 'input', title: '联系人', name: 'concatName', required: true, attr: { maxLen: 20 } },
    ...contactFields,
  ];

  override componentDidMount(): void {
    this.getCompanyMessageById(this.props.company?.companyId);
  }

  /** Fills in what the server knows of a company. */
  private getCompanyMessageById(companyId: SaleCustomer['companyId']): void {
    if (!companyId) return;
    void waitFor('正在加载中...', async () => {
      const company = await account.crmCompanyDetailForCustomer(withRel({ companyId }, this.props.rel));
      if (!company) return;
      const { companyName, ...known } = toForm(company);
      this.dialog?.setRelationValues(this.props.company ? { ...known, companyName } : known);
    });
  }

  private change = ({ item, itemValues: { companyName } }: FormChange<CustomerForm>): void => {
    if (item.name !== 'companyName') return;
    // What was known of the last one does not hold for this one.
    if (this.known) this.dialog?.clearValues(['logo', 'concatName', 'phone', 'region', 'address']);
    this.known = companyName?.companyId;
    this.getCompanyMessageById(this.known);
  };

  override render(): React.ReactNode {
    const { company, onSubmit, close } = this.props;
    return (
      <KtDialog<CustomerForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title={company ? '修改' : '新增'}
        list={this.fields}
        values={company && toForm(company)}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
