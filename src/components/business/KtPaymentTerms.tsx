import React from 'react';
import type { Instalment } from '@/api/records/ordering/orders';
import type { FormValues } from '../form/formField';
import { KtDialog } from '../form/KtDialog';
import { telling } from '../form/LinesForm';
import { PaymentTermsForm, type PaymentTermsProps } from './PaymentTermsForm';
import { type PaymentValues, toFixedNames } from './paymentTerms';

interface Props extends PaymentTermsProps {
  title?: string;
  headerBgColor?: string;
  /** Gets the values with the first three instalments under fixed names, and the values with all instalments as `list`. */
  onSubmit?: (values: FormValues, detail: PaymentValues & { list?: Instalment[] }) => void;
  close?: () => void;
}

/** How an order or a bill is paid: a condition, and the days or the instalments that belong to it. */
export class KtPaymentTerms extends React.Component<Props> {
  private dialog: KtDialog | null = null;
  private form: PaymentTermsForm | null = null;

  /** Opens the dialog for a new definition, or for an existing one under either naming of its instalments. */
  show = (given?: PaymentValues): void => this.dialog?.show(() => this.form?.show(given));

  close = (): void => this.dialog?.close();
  setValues = (values: PaymentValues): void => this.form?.setValues(values);
  setRelationValues = (values: PaymentValues): void => this.form?.setRelationValues(values);

  private submit = (): void => {
    const { form } = this;
    if (!form || form.requiredForm()) return;
    telling(() => {
      const { values, list } = form.read();
      this.props.onSubmit?.(list ? toFixedNames(values) : values, list ? { ...values, list } : values);
    });
  };

  override render(): React.ReactNode {
    const { title = '请定义付款条件', headerBgColor, close, onSubmit: _onSubmit, ...terms } = this.props;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        headerBgColor={headerBgColor}
        close={close}
        onSubmit={this.submit}
      >
        <PaymentTermsForm {...terms} ref={(form) => void (this.form = form)} />
      </KtDialog>
    );
  }
}
