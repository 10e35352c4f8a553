import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { plainValue } from '../form/entries';
import type { FormField, FormValues } from '../form/formField';
import { type FormChange, KtDialogPageList } from '../form/KtDialogPageList';
import {
  checkInstalments,
  type EnteredTerms,
  instalmentList,
  instalmentNames,
  lastAmount,
  payCountOf,
  type PayType,
  payTypeIn,
  paymentRows,
  type PaymentValues,
  toFormNames,
} from './paymentTerms';

export interface PaymentTermsProps {
  item?: { discountPrice?: number | string; discountPriceName?: string; createDate?: WrittenDate };
  /** The condition to start with. */
  payConditon?: PayType;
  payConditonDisabled?: boolean;
  maxPayCount?: number;
  /** How many instalments are offered at first. */
  firstPayCount?: number;
  /** An existing definition, under either naming of its instalments. */
  values?: PaymentValues;
  /** The first values after the user has chosen another number of instalments. */
  paymentsFor?: (count: number) => PaymentValues;
}

/** A condition of payment, and the days or the instalments that belong to it. */
export class PaymentTermsForm extends React.Component<PaymentTermsProps> {
  private given = { ...toFormNames(this.props.values ?? {}), payType: this.props.payConditon ?? 'HAVEMONEYGOODS' };
  private form: KtDialogPageList | null = null;

  /** The last instalment is the rest of the total, so it changes with the total. */
  override componentDidUpdate({ item }: PaymentTermsProps): void {
    if (item?.discountPrice !== this.props.item?.discountPrice) this.settleLast(this.form?.values ?? {});
  }

  private rows = (held: FormValues): FormField[] => paymentRows(payTypeIn(held), payCountOf(held), this.props);

  private onChange = ({ item, itemValues }: FormChange): void => {
    if (item.name === 'payType' || item.name === 'payCount') this.beginPlan(itemValues);
    else if (item.name.includes('price')) this.settleLast(itemValues);
  };

  /** Fills in what a new plan begins with. One that came back with its condition stays as it was, but the total may have changed since. */
  private beginPlan(values: FormValues): void {
    const { firstPayCount = 3, paymentsFor } = this.props;
    const count = payCountOf(values) || firstPayCount;
    const isBack = instalmentNames(count).some((name) => plainValue(values[name]));
    if (payTypeIn(values) !== 'PERIODPAYMONEY') return;
    if (isBack) this.settleLast(values);
    else this.form?.set({ payCount: count, ...paymentsFor?.(count) });
  }

  private settleLast(values: FormValues): void {
    const count = payCountOf(values);
    const isBegun = instalmentNames(count).some((name) => name.startsWith('price') && plainValue(values[name]));
    if (isBegun) this.form?.set({ [`price${count}`]: lastAmount(this.props.item?.discountPrice, values, count) });
  }

  /** True, and the user has been told, when something is missing. */
  requiredForm = (): boolean => this.form?.requiredForm() ?? false;

  /** What was entered. Throws what is wrong with its instalments. */
  read = (): EnteredTerms => {
    const values = this.form?.values ?? {};
    if (payTypeIn(values) !== 'PERIODPAYMONEY') return { values, instalments: [] };
    const count = payCountOf(values);
    const fault = checkInstalments(values, count, this.props.item?.discountPrice, this.props.item?.discountPriceName);
    if (fault) throw fault;
    return { values, instalments: instalmentList(values, count) };
  };

  override render(): React.ReactNode {
    return <KtDialogPageList ref={(form) => void (this.form = form)} list={this.rows} itemValue={this.given} onChange={this.onChange} />;
  }
}
