import React from 'react';
import type { Instalment } from '@/api/records/ordering/orders';
import { plainValue } from '../form/entries';
import type { FormField, FormValues } from '../form/formField';
import { type FormChange, KtDialogPageList } from '../form/KtDialogPageList';
import {
  checkInstalments,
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
  item?: { discountPrice?: number | string; discountPriceName?: string; createDate?: string | number };
  /** The condition to start with. */
  payConditon?: PayType;
  payConditonDisabled?: boolean;
  maxPayCount?: number;
  /** How many instalments are offered at first. */
  firstPayCount?: number;
  onPayTypeChange?: (payType: PayType) => void;
  /** Runs before the rows of the new count stand. */
  onPayNumberChange?: (count: number) => void;
}

/** What was entered, with the payments of a plan. */
interface EnteredTerms {
  values: FormValues;
  list?: Instalment[];
}

/** A condition of payment, and the days or the instalments that belong to it. */
export class PaymentTermsForm extends React.Component<PaymentTermsProps, { list: FormField[] }> {
  private payType: PayType = this.props.payConditon ?? 'HAVEMONEYGOODS';
  override state = { list: paymentRows(this.payType, 0, this.props) };
  private form: KtDialogPageList | null = null;

  /** What is left for the last instalment depends on the total. */
  override componentDidUpdate({ item }: PaymentTermsProps): void {
    if (item?.discountPrice !== this.props.item?.discountPrice) this.settleLast(this.form?.getValues() ?? {});
  }

  /** Begins a new definition, or takes an existing one under either naming of its instalments. */
  show = (given: PaymentValues = {}): void => {
    this.payType = this.props.payConditon ?? 'HAVEMONEYGOODS';
    const values = toFormNames(given);
    this.drawRows(payCountOf(values));
    this.form?.setValues({ ...values, payType: this.payType });
  };

  setValues = (values: PaymentValues): void => this.form?.setValues(toFormNames(values));
  setRelationValues = (values: PaymentValues): void => this.form?.setRelationValues(toFormNames(values));

  private drawRows(count: number, callback?: () => void): void {
    this.setState({ list: paymentRows(this.payType, count, this.props) }, callback);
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
    if (isBegun) this.form?.setRelationValues({ [`price${count}`]: lastAmount(this.props.item?.discountPrice, values, count) });
  }

  private changePayType(payType: PayType, count: number): void {
    const { firstPayCount = 3, onPayTypeChange } = this.props;
    this.payType = payType;
    const isPeriod = payType === 'PERIODPAYMONEY';
    const dropped = [...(payType === 'GOODSPAYMONEY' ? [] : ['days']), ...(isPeriod ? [] : ['payCount', ...instalmentNames(count)])];
    this.form?.clearValues(dropped);
    this.drawRows(isPeriod ? firstPayCount : 0, () => {
      if (isPeriod) this.form?.setRelationValues({ payCount: firstPayCount });
    });
    onPayTypeChange?.(payType);
  }

  private changeCount(count: number, values: FormValues): void {
    this.props.onPayNumberChange?.(count);
    this.form?.clearValues(Object.keys(values).filter((name) => /^(date|price)\d/.test(name)));
    this.drawRows(count);
  }

  /** True, and the user has been told, when something is missing. */
  requiredForm = (): boolean => this.form?.requiredForm() ?? false;

  /** What was entered. Throws what is wrong with its instalments. */
  read = (): EnteredTerms => {
    const values = this.form?.getValues() ?? {};
    if (this.payType !== 'PERIODPAYMONEY') return { values };
    const count = payCountOf(values);
    const fault = checkInstalments(values, count, this.props.item?.discountPrice, this.props.item?.discountPriceName);
    if (fault) throw fault;
    return { values, list: instalmentList(values, count) };
  };

  override render(): React.ReactNode {
    return (
      <KtDialogPageList
        ref={(form) => void (this.form = form)}
        list={this.state.list}
        itemValue={{ payType: this.payType }}
        onChange={this.onChange}
      />
    );
  }
}
