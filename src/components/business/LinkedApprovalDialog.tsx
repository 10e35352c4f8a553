import React from 'react';
import { type FormField, type FormValues } from '../form/formField';
import { KtDialog, type KtDialogProps } from '../form/KtDialog';
import type { FormChange } from '../form/KtDialogPageList';
import { linkedBills, linkedBillSettings } from './linkedBills';

interface ApprovedRecord {
  staffInfo?: { staffId?: string | number };
}

interface Props extends KtDialogProps {
  staffId?: string | number;
}

const agreed = { label: '同意', value: 'Already_Ratify' };
const refused = { label: '不同意', value: 'Already_Fail' };

const fields = (): FormField[] => [
  { type: 'picker', title: '审批结果', name: 'approval', required: true, attr: { items: [agreed, refused] } },
  { type: 'picker', title: '关联类型', name: 'type', attr: { items: linkedBills.map(({ label, type }) => ({ label, value: type })) } },
  { type: 'select', title: '关联单号', name: 'orderNo', attr: linkedBillSettings() },
  { type: 'input', title: '审批意见', name: 'approvalRemark', attr: { numberOfLines: 3, maxLen: 50 } },
];

/** The approval of a record that can be tied to another business document. Its screen closes it once the server has accepted the answer. */
export class LinkedApprovalDialog extends React.Component<Props, { dialogList: FormField[] }> {
  override state = { dialogList: fields() };
  rowItem: ApprovedRecord = {};
  selected: FormValues = { approval: agreed };
  private dialog: KtDialog | null = null;

  show = (record: ApprovedRecord = {}): void => {
    this.rowItem = record;
    this.selected = { approval: agreed };
    this.setState({ dialogList: fields() }, () => this.dialog?.show(() => this.dialog?.setValues(this.selected)));
  };

  close = (): void => this.dialog?.close();

  private change = (change: FormChange): void => {
    const { name } = change.item;
    this.selected[name] = change.item[name];
    if (name === 'approval') this.approvalChanged();
    if (name === 'type') this.typeChanged();
    this.props.onChange?.(change);
  };

  /** A refusal is tied to nothing. */
  private approvalChanged(): void {
    const isRefused = this.selected['approval']?.value === refused.value;
    const dialogList = fields().filter(({ name }) => !isRefused || name.startsWith('approval'));
    this.setState({ dialogList }, () => this.dialog?.clearValues(['type', 'orderNo']));
  }

  private typeChanged(): void {
    const staffId = this.rowItem.staffInfo?.staffId ?? this.props.staffId ?? '';
    const attr = linkedBillSettings(this.selected['type']?.value, staffId);
    const dialogList = this.state.dialogList.map((field) => (field.name === 'orderNo' ? { ...field, attr } : field));
    this.setState({ dialogList }, () => this.dialog?.clearValues(['orderNo']));
  }

  override render(): React.ReactNode {
    return (
      <KtDialog
        title="审批"
        {...this.props}
        ref={(dialog) => void (this.dialog = dialog)}
        list={this.state.dialogList}
        onChange={this.change}
      />
    );
  }
}
