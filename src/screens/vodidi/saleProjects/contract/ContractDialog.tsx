import React from 'react';
import type { CodeQuery, Contract } from '@/api/records/saleProjects/contracts';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { documentUpload } from '@/components/form/uploadFields';
import type { Renewable } from '../../administration/documents/nextCode';
import { type ContractForm, orderNumbersOf, toForm } from './contractForm';

interface Props extends Asked<Renewable<ContractForm>> {
  /** The contract that is changed. */
  contract?: Contract;
  /** What the other company is called, and which companies can be chosen. */
  partner: string;
  partners: () => ChoiceLoader;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

type Numbered = 'contractNo' | 'versionNumber';

interface State {
  /** The numbers that the server has given. They cannot be typed. */
  issued: Numbered[];
  hasPartner: boolean;
}

/** Asks for a signed contract. A new one is numbered by the company's rules, an existing one keeps its number. */
export class ContractDialog extends React.Component<Props, State> {
  override state: State = {
    issued: this.props.contract ? [] : ['contractNo', 'versionNumber'],
    hasPartner: Boolean(this.props.contract?.customerName),
  };
  private dialog: KtDialog<ContractForm> | null = null;

  override componentDidMount(): void {
    if (this.props.contract) return;
    void this.issue('versionNumber', { codeType: 'CONTRACT_VERSION_NUMBER' });
    void this.issueNumber();
  }

  private async issueNumber(): Promise<void> {
    await this.issue('contractNo', { codeType: 'CONTRACT_NUMBER', publisherName: await this.askPublisher() });
  }

  private renew = async (): Promise<void> => {
    if (this.state.issued.includes('contractNo')) await this.issueNumber();
  };

  /** The signed-in user signs the contract. If their name cannot be read, it is numbered all the same. */
  private async askPublisher(): Promise<string | undefined> {
    try {
      return (await vodidiHuman.selectStaffInfoByToken(withRel({}, this.props.rel)))?.staff?.staffName;
    } catch (message) {
      unit.Toast.show(message);
      return undefined;
    }
  }

  /** Fills in the next number. Without a rule for it, the user types one. */
  private async issue(name: Numbered, query: CodeQuery): Promise<void> {
    try {
      const { serialNumber } = (await vodidiControl.getFileCodeByCodeType(withRel(query, this.props.rel))) ?? {};
      if (serialNumber) {
        this.dialog?.set({ [name]: serialNumber });
        return;
      }
    } catch (message) {
      unit.Toast.show(message);
    }
    this.setState(({ issued }) => ({ issued: issued.filter((other) => other !== name) }));
  }

  private numberField(title: string, name: Numbered): FormField<ContractForm> {
    const disabled = this.state.issued.includes(name);
    const placeholder = disabled ? '自动生成' : undefined;
    return { type: 'input', title, name, required: true, disabled, attr: { maxLen: 50, placeholder } };
  }

  private fields(): FormField<ContractForm>[] {
    const { contract, partner, partners } = this.props;
    const ownOrders = contract && { filterOrderNoList: orderNumbersOf(contract) };
    return [
      { type: 'input', title: '合同名称', name: 'contractName', required: true, attr: { maxLen: 50 } },
      {
        type: 'select',
        title: `${partner}名称`,
        name: 'customerName',
        required: true,
        attr: { placeholder: `请选择${partner}名称`, searchName: 'companyName', list: partners() },
      },
      {
        type: 'select',
        title: '订单单号',
        name: 'billNo',
        within: { row: 'customerName', as: 'customerEnterpriseId' },
        attr: {
          placeholder: '请选择订单单号',
          multiple: true,
          searchName: 'orderNo',
          refusal: () => (this.state.hasPartner ? undefined : `请先选择${partner}名称`),
          list: choices(vodidiOrder.getSpecifiedStatusOrderByCustomerId, 'orderNo', ({ orderNo }) => orderNo ?? '', { ...ownOrders }),
        },
      },
      this.numberField('合同编号', 'contractNo'),
      this.numberField('版本号', 'versionNumber'),
      { type: 'input', title: '签订地点', name: 'signedAt', required: true, attr: { maxLen: 50 } },
      { type: 'date', title: '签订日期', name: 'signedDate', required: true },
      { type: 'upload', title: '合同文件', name: 'file', attr: documentUpload },
    ];
  }

  private change = ({ itemValues }: FormChange<ContractForm>): void =>
    this.setState({ hasPartner: Boolean(itemValues.customerName?.value) });

  override render(): React.ReactNode {
    const { contract, onSubmit, close } = this.props;
    return (
      <KtDialog<ContractForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title={contract ? '修改' : '新增'}
        list={this.fields()}
        values={contract && toForm(contract)}
        onChange={this.change}
        onSubmit={(values) => onSubmit({ values, renew: this.renew })}
        close={close}
      />
    );
  }
}
