import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { GivenValues } from '@/components/form/KtDialogPageList';

export interface FieldsModalProps<Values> {
  /** Gets the checked values. The dialog stays open: its owner closes it once they are accepted. */
  onSubmit?: (values: Values) => unknown;
  close?: () => void;
  headerBgColor?: string;
}

/** A dialog that asks for a few values of an order. */
export abstract class FieldsModal<Values extends object, Props = object> extends React.Component<Props & FieldsModalProps<Values>> {
  protected abstract title: string;
  protected abstract fields: FormField<Values>[];
  private dialog: KtDialog<Values> | null = null;

  show = (values: GivenValues<Values> = {}): void => this.dialog?.show(() => this.dialog?.setRelationValues(values));

  close = (): void => this.dialog?.close();

  override render(): React.ReactNode {
    const { onSubmit, close, headerBgColor } = this.props;
    return (
      <KtDialog<Values>
        ref={(dialog) => void (this.dialog = dialog)}
        title={this.title}
        list={this.fields}
        headerBgColor={headerBgColor}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
