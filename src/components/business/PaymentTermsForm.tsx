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
export class PaymentTermsForm extends React.Component<PaymentTermsProps, { list: FormField[] }> {
  private payType: PayType = this.props.payConditon ?? 'HAVEMONEYGOODS';
  private given = toFormNames(this.props.values ?? {});
  override state = { list: paymentRows(this.payType, payCountOf(this.given), this.props) };
  private form: KtDialogPageList | null = null;

  /** The last instalment is the rest of the total, so it changes with the total. */
  override componentDidUpdate({ item }: PaymentTermsProps): void {
    if (item?.discountPrice !== this.props.item?.discountPrice) this.settleLast(this.form?.values ?? {});
  }

  /** Draws the rows of `count` instalments, and then fills them in. */
  private drawRows(count: number): void {
    const begun = count ? { payCount: count, ...this.props.paymentsFor?.(count) } : {};
    this.setState({ list: paymentRows(this.payType, count, this.props) }, () => this.form?.set(begun));
  }

  private onChange = ({ item, itemValues }: FormChange): void => {
    const count = payCountOf(itemValues);
    if (item.name === 'payType') this.changePayType(itemValues['payType']?.value, count);
    else if (item.name === 'payCount') this.changeCount(count, itemValues);
    else if (item.name.includes('price')) this.settleLast(itemValues);
  };

  private settleLast(values: FormValues): void {
    const count = payCountOf(values);
    const isBegun = instalmentNames(count).some((name) => name.startsWith('price') && plainValue(values[name]));
    if (isBegun) this.form?.set({ [`price${count}`]: lastAmount(this.props.item?.discountPrice, values, count) });
  }

  private changePayType(payType: PayType, count: number): void {
    this.payType = payType;
    const isPeriod = payType === 'PERIODPAYMONEY';
    const dropped = [...(payType === 'GOODSPAYMONEY' ? [] : ['days']), ...(isPeriod ? [] : ['payCount', ...instalmentNames(count)])];
    this.form?.clear(dropped);
    this.drawRows(isPeriod ? (this.props.firstPayCount ?? 3) : 0);
  }

  private changeCount(count: number, values: FormValues): void {
    this.form?.clear(Object.keys(values).filter((name) => /^(date|price)\d/.test(name)));
    this.drawRows(count);
  }

  /** True, and the user has been told, when something is missing. */
  requiredForm = (): boolean => this.form?.requiredForm() ?? false;

  /** What was entered. Throws what is wrong with its instalments. */
  read = (): EnteredTerms => {
    const values = this.form?.values ?? {};
    if (this.payType !== 'PERIODPAYMONEY') return { values, instalments: [] };
    const count = payCountOf(values);
    const fault = checkInstalments(values, count, this.props.item?.discountPrice, this.props.item?.discountPriceName);
    if (fault) throw fault;
    return { values, instalments: instalmentList(values, count) };
  };

  override render(): React.ReactNode {
    return (
      <KtDialogPageList
        ref={(form) => void (this.form = form)}
        list={this.state.list}
        itemValue={{ ...this.given, payType: this.payType }}
        onChange={this.onChange}
      />
    );
  }
}
