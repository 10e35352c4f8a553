import React from 'react';
import type { Chosen, FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { Asked } from '@/documents/ask';
import type { DispatchRecord, DispatchType } from '@/api/records/receiving/dispatch';

/** Who moves the goods of a scanning job. */
export interface ScannerStaff {
  forklift: DispatchRecord[];
  loader: DispatchRecord[];
}

export interface ScannerPersonProps<Answer extends ScannerStaff = ScannerStaff> extends Asked<Answer> {
  title?: string;
  /** Select rows named "forklift" and "loader". Their choices say in `type` in which role they work. */
  list: FormField[];
  /** The staff who were chosen before. */
  staff?: Partial<ScannerStaff>;
}

/** Chooses the staff of a scanning job. A subclass may ask for more. */
export class StorageScannerPerson<Props extends ScannerPersonProps<any> = ScannerPersonProps> extends React.Component<Props> {
  /** The chosen staff, by the names of the rows. */
  private selected: FormValues = Object.fromEntries(Object.entries(this.props.staff ?? {}).map(([name, value]) => [name, { value }]));

  private dialogChange = ({ item }: FormChange): void => {
    this.selected[item.name] = item[item.name];
  };

  private chosen(name: keyof ScannerStaff): DispatchRecord[] {
    const entries: Chosen<DispatchRecord & { type: DispatchType }>[] = this.selected[name]?.value ?? [];
    return entries.map((entry) => ({ ...entry, dispatchType: entry.dispatchType ?? entry.type }));
  }

  protected getStaff = (): ScannerStaff => ({ forklift: this.chosen('forklift'), loader: this.chosen('loader') });

  /** Whether a subclass has further entries that would be lost. */
  protected holds = (): boolean => false;

  protected onSubmit(): void {
    this.props.onSubmit(this.getStaff());
  }

  protected renderList(): React.ReactNode {
    const list = this.props.list.map((field) => ({ ...field, attr: { ...field.attr, multiple: true } }));
    return <KtDialogPageList list={list} itemValue={this.props.staff} onChange={this.dialogChange} />;
  }

  override render(): React.ReactNode {
    const { title = '请选择人员', close } = this.props;
    return (
      <KtDialog title={title} holds={this.holds} onSubmit={() => this.onSubmit()} close={close}>
        {this.renderList()}
      </KtDialog>
    );
  }
}
