import React from 'react';
import { KtDialog } from '../form/KtDialog';
import { KtLogistics, type KtLogisticsProps, type LogisticsValues } from './KtLogistics';

interface Props extends KtLogisticsProps {
  title?: string;
  onSubmit?: (values: LogisticsValues) => void;
  close?: () => void;
}

/** The logistics form in a dialog of its own. */
export class KtLogisticsDialog extends React.Component<Props> {
  private dialog: KtDialog | null = null;
  private form: KtLogistics | null = null;

  show = (callback?: () => void): void => this.dialog?.show(callback);
  close = (): void => this.dialog?.close();
  setValues: KtLogistics['setValues'] = (values) => this.form?.setValues(values);

  override render(): React.ReactNode {
    const { title = '物流信息', onSubmit, close, ...form } = this.props;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        close={close}
        onSubmit={() => this.form?.onSubmit((values) => onSubmit?.(values))}
      >
        <KtLogistics ref={(logistics) => void (this.form = logistics)} {...form} />
      </KtDialog>
    );
  }
}
