import React from 'react';
import type { Instalment } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';
import type { FormField, FormValues } from '../form/formField';
import { KtDialog } from '../form/KtDialog';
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
  toFixedNames,
  toFormNames,
} from './paymentTerms';

interface Props {
  item?: { discountPrice?: number | string; discountPriceName?: string; createDate?: string | number };
  /** The condition to start with. */
  payConditon?: PayType;
  payConditonDisabled?: boolean;
  maxPayCount?: number;
  title?: string;
  headerBgColor?: string;
  onPayTypeChange?: (payType: PayType) => void;
  /** Runs before the rows of the new count stand. */
  onPayNumberChange?: (count: number) => void;
  /** Gets the values with the first three instalments under fixed names, and the values with all instalments as `list`. */
  onSubmit?: (values: FormValues, detail: PaymentValues & { list?: Instalment[] }) => void;
  close?: () => void;
}

interface State {
  list: FormField[];
}

const DEFAULT_COUNT = 3;

/** How an order or a bill is paid: a condition, and the days or the instalments that belong to it. */
export class KtPaymentTerms extends React.Component<Props, State> {
  private payType = this.firstPayType;
  override state: State = { list: paymentRows(this.payType, 0, this.props) };
  private dialog: KtDialog | null = null;
  private form: KtDialogPageList | null = null;

  private get firstPayType(): PayType {
    return this.props.payConditon ?? 'HAVEMONEYGOODS';
  }

  /** Opens the dialog for a new definition, or for an existing one under either naming of its instalments. */
  show = (given?: PaymentValues): void => {
    this.payType = this.firstPayType;
    const values = given ? toFormNames(given) : {};
    this.drawRows(payCountOf(values));
    this.dialog?.show(() => this.form?.setValues({ ...values, payType: this.payType }));
  };

  close = (): void => this.dialog?.close();
  setValues = (values: PaymentValues): void => this.form?.setValues(toFormNames(values));
  setRelationValues = (values: PaymentValues): void => this.form?.setRelationValues(toFormNames(values));

  private drawRows(count: number, callback?: () => void): void {
    this.setState({ list: paymentRows(this.payType, count, this.props) }, callback);
  }

  private onChange = ({ item, itemValues }: FormChange): void => {
    const count = payCountOf(itemValues);
    if (item.name === 'payType') this.changePayType(itemValues['payType']?.value, count);
    else if (item.name === 'payCount') this.changeCount(count, itemValues);
    else if (item.name.includes('price')) {
      this.form?.setRelationValues({ [`price${count}`]: lastAmount(this.props.item?.discountPrice, itemValues, count) });
    }
  };

  private changePayType(payType: PayType, count: number): void {
    this.payType = payType;
    const isPeriod = payType === 'PERIODPAYMONEY';
    const dropped = [...(payType === 'GOODSPAYMONEY' ? [] : ['days']), ...(isPeriod ? [] : ['payCount', ...instalmentNames(count)])];
    this.form?.clearValues(dropped);
    this.drawRows(isPeriod ? DEFAULT_COUNT : 0, () => {
      if (isPeriod) this.form?.setRelationValues({ payCount: DEFAULT_COUNT });
    });
    this.props.onPayTypeChange?.(payType);
  }

  private changeCount(count: number, values: FormValues): void {
    this.props.onPayNumberChange?.(count);
    this.form?.clearValues(Object.keys(values).filter((name) => /^(date|price)\d/.test(name)));
    this.drawRows(count);
  }

  private submit = (): void =>
    this.form?.onSubmit((values) => {
      const { item, onSubmit } = this.props;
      if (this.payType !== 'PERIODPAYMONEY') {
        onSubmit?.(values, values);
        return;
      }
      const count = payCountOf(values);
      const fault = checkInstalments(values, count, item?.discountPrice, item?.discountPriceName);
      if (fault) unit.Toast.show(fault);
      else onSubmit?.(toFixedNames(values), { ...values, list: instalmentList(values, count) });
    });

  override render(): React.ReactNode {
    const { title = '请定义付款条件', headerBgColor, close } = this.props;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        headerBgColor={headerBgColor}
        close={close}
        onSubmit={this.submit}
      >
        <KtDialogPageList ref={(form) => void (this.form = form)} list={this.state.list} onChange={this.onChange} />
      </KtDialog>
    );
  }
}
