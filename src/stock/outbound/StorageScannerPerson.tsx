import React from 'react';
import type { Chosen, FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { PermissionRecord } from '@/components/page/permissions';
import type { DispatchRecord, DispatchType } from '@/api/records/receiving/dispatch';

/** Who moves the goods of a scanning job. */
export interface ScannerStaff {
  forklift: DispatchRecord[];
  loader: DispatchRecord[];
}

export interface ScannerPersonProps {
  title?: string;
  /** Select rows named "forklift" and "loader". Their choices say in `type` in which role they work. */
  list: FormField[];
  rel?: PermissionRecord;
  /** A method, so that a subclass can hand over more. */
  onOk(staff: ScannerStaff): void;
  close?: () => void;
}

/** Chooses the staff of a scanning job. A subclass may ask for more. */
export class StorageScannerPerson<Props extends ScannerPersonProps = ScannerPersonProps> extends React.Component<Props> {
  dialogRef: KtDialog | null = null;
  private form: KtDialogPageList | null = null;
  /** What was chosen, by the names of the rows. */
  protected selected: FormValues = {};
  /** False where an answer can be refused. */
  protected closesItself = true;

  showModal = (staff: Partial<ScannerStaff> = {}): void => {
    this.selected = Object.fromEntries(Object.entries(staff).map(([name, value]) => [name, { value }]));
    this.dialogRef?.show(() => this.form?.setValues(staff));
  };

  closeModal = (): void => this.dialogRef?.close();

  protected dialogChange = ({ item }: FormChange): void => {
    this.selected[item.name] = item[item.name];
  };

  private chosen(name: keyof ScannerStaff): DispatchRecord[] {
    const entries: Chosen<DispatchRecord & { type: DispatchType }>[] = this.selected[name]?.value ?? [];
    return entries.map((entry) => ({ ...entry, dispatchType: entry.dispatchType ?? entry.type }));
  }

  protected getStaff = (): ScannerStaff => ({ forklift: this.chosen('forklift'), loader: this.chosen('loader') });

  protected onSubmit(): void {
    this.props.onOk(this.getStaff());
  }

  protected renderList(): React.ReactNode {
    const list = this.props.list.map((field) => ({ ...field, attr: { ...field.attr, multiple: true } }));
    return <KtDialogPageList ref={(form) => void (this.form = form)} list={list} onChange={this.dialogChange} />;
  }

  override render(): React.ReactNode {
    const { title = '请选择人员', close } = this.props;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialogRef = dialog)}
        title={title}
        autoClose={this.closesItself}
        onSubmit={() => this.onSubmit()}
        close={close}
      >
        {this.renderList()}
      </KtDialog>
    );
  }
}
