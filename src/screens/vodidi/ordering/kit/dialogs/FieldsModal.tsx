import React from 'react';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';

export interface FieldsModalProps {
  /** Gets the checked values. The dialog stays open: its owner closes it once they are accepted. */
  onSubmit?: (values: FormValues) => unknown;
  close?: () => void;
  headerBgColor?: string;
}

/** A dialog that asks for a few values of an order. */
export abstract class FieldsModal<Props = object> extends React.Component<Props & FieldsModalProps> {
  protected abstract title: string;
  protected abstract fields: FormField[];
  private dialog: KtDialog | null = null;

  show = (values: FormValues = {}): void => this.dialog?.show(() => this.dialog?.setRelationValues(values));

  close = (): void => this.dialog?.close();

  override render(): React.ReactNode {
    const { onSubmit, close, headerBgColor } = this.props;
    return (
      <KtDialog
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
