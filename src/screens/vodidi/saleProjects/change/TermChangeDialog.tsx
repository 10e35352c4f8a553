import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChangeableQuantity } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FieldSettings, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { termsByName } from '@/vocabulary/orders';
import { changeTypes } from './changeVocabulary';
import { lineField, orderFields } from './changedOrder';
import type { EntryProps } from './changeOperations';
import type { GivenTerms, TermValues } from './termChange';

type Props = EntryProps<TermValues, GivenTerms>;

const design = 'Design_Change';

/** Nobody could say here when the instalments are due. */
const newTerms = termsByName.filter(({ value }) => value !== 'Installment');

/** Asks for another quantity or price of an order's line, or for other terms of payment. */
export class TermChangeDialog extends React.Component<Props, GivenTerms> {
  override state: GivenTerms = this.props.given ?? { values: {} };
  private dialog: KtDialog<TermValues> | null = null;

  private get isPayment(): boolean {
    return this.state.values.changeType?.value === 'Payment_Change';
  }

  private get unitName(): string {
    return this.state.values.productName?.smallestUnitName ?? '';
  }

  private change = ({ item: { name }, itemValues }: FormChange<TermValues>): void => {
    const isOrder = name === 'customerName' || name === 'orderNo';
    if (!isOrder && name !== 'productName' && name !== 'changeType') {
      this.setState({ values: itemValues });
      return;
    }
    // What was entered for another line, or as a price, would be wrong now.
    const number = itemValues.productName && { value: itemValues.productName.orderQuantity ?? itemValues.number?.value };
    const isFirstType = name === 'changeType' && !this.state.values.changeType && itemValues.changeType?.value !== design;
    const sufChange = isFirstType ? itemValues.sufChange : undefined;
    const values = { ...itemValues, number, sufChange, ...(isOrder && { preChangePayment: undefined }) };
    this.dialog?.setRelationValues(values);
    this.setState({ values, quantity: undefined }, () => void this.lookUp());
  };

  /** What is there of the line, or how the order is paid by now. */
  private async lookUp(): Promise<void> {
    const { values } = this.state;
    const { orderNo, productName: line, changeType } = values;
    const order = { orderNo: orderNo?.value };
    if (this.isPayment && order.orderNo) {
      await waitFor('正在加载中...', async () => {
        const code = await vodidiOrder.getOrderPaymentInfo(withRel(order, this.props.rel));
        const preChangePayment = termsByName.find(({ value }) => value === code);
        this.dialog?.setRelationValues({ preChangePayment });
        this.setState({ values: { ...values, preChangePayment } });
      });
    } else if (!this.isPayment && line && changeType) {
      await waitFor('正在加载中...', async () => {
        const asked = { ...order, itemId: line.itemId, changeTypeEnum: changeType.value };
        this.setState({ quantity: await vodidiOrder.getOrderProductQuantity(withRel(asked, this.props.rel)) });
      });
    }
  }

  private paymentFields(): FormField<TermValues>[] {
    const isOnDelivery = this.state.values.sufChangePayment?.value === 'CashOnDelivery';
    const days: FormField<TermValues> = {
      type: 'input',
      title: '货到付款时间',
      name: 'maxPayDayAfterReceipt',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写天数', suffix: '天' },
    };
    return [
      { type: 'picker', title: '原付款条件', name: 'preChangePayment', attr: { items: termsByName, disabled: true, placeholder: '--' } },
      { type: 'picker', title: '新付款条件', name: 'sufChangePayment', required: true, attr: { items: newTerms } },
      ...(isOnDelivery ? [days] : []),
    ];
  }

  private valueFields(): FormField<TermValues>[] {
    const { changeType, productName: line } = this.state.values;
    const rows: Record<string, { title: string } & FieldSettings> = {
      Quantity_Change: { title: '新数量', suffix: this.unitName },
      Price_Change: { title: '新单价', suffix: '元', placeholder: line?.unitPrice ? `原单价${line.unitPrice}` : undefined },
      // It needs no value.
      [design]: { title: '变更为', placeholder: '', disabled: true },
    };
    const { title, ...settings } = rows[String(changeType?.value)] ?? { title: '变更为', placeholder: '请填写' };
    return [
      { type: 'input', title: '原数量', name: 'number', attr: { disabled: true, placeholder: '', suffix: this.unitName } },
      { type: 'input', title, name: 'sufChange', required: !settings.disabled, number: 'byScreen', attr: { ...settings } },
    ];
  }

  private fields(): FormField<TermValues>[] {
    const { rel, given } = this.props;
    const values = (): TermValues => this.state.values;
    return [
      ...(orderFields(values) as FormField<TermValues>[]),
      {
        ...lineField<TermValues>('productName', rel, values),
        within: { row: 'orderNo', as: 'orderNo' },
        // Terms concern the whole order: which of its lines was named no longer matters.
        disabled: this.isPayment && given?.values.changeType?.value === 'Payment_Change' && Boolean(values().productName),
      },
      { type: 'picker', title: '变更类型', name: 'changeType', required: true, attr: { items: [...changeTypes] } },
      ...(this.isPayment ? this.paymentFields() : this.valueFields()),
    ];
  }

  private renderQuantity({ orderQuantity, changeQuantity, ...parts }: ChangeableQuantity): React.ReactNode {
    const { unitName } = this;
    const { acceptQuantity, productionQuantity, inventoryQuantity } = parts;
    const isQuantity = this.state.values.changeType?.value === 'Quantity_Change';
    const lines = [
      `*原订单量: ${orderQuantity || 0}${unitName}`,
      `可变更量: ${changeQuantity || 0}${unitName}`,
      [
        `其中受订量: ${acceptQuantity || 0}${unitName}`,
        `待制/在制量: ${productionQuantity || 0}${unitName}`,
        `在库量: ${inventoryQuantity || ''}${unitName}`,
      ].join('、 '),
      ...(isQuantity ? ['可变更量为受订量'] : []),
    ];
    return (
      <View style={styles.quantity}>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    );
  }

  override render(): React.ReactNode {
    const { title, given, onSubmit, close } = this.props;
    const { quantity } = this.state;
    return (
      <KtDialog<TermValues>
        holds={false}
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        list={this.fields()}
        values={given?.values}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      >
        {quantity && this.renderQuantity(quantity)}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  quantity: { paddingHorizontal: 12, paddingVertical: 8 },
  line: { fontSize: 14, lineHeight: 24, color: role.quiet },
});
