import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChangeableQuantity } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FieldSettings, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { termsByName } from '@/vocabulary/orders';
import { changeTypes } from './changeVocabulary';
import { lineField, orderFields } from './changedOrder';
import type { EntryProps } from './changeOperations';
import type { TermValues } from './termChange';

type Props = EntryProps<TermValues, TermValues>;

const design = 'Design_Change';

/** Payment by instalments isn't offered: their dates cannot be entered here. */
const newTerms = termsByName.filter(({ value }) => value !== 'Installment');

const isPayment = ({ changeType }: TermValues): boolean => changeType?.value === 'Payment_Change';

const unitNameOf = ({ productName }: TermValues): string => productName?.smallestUnitName ?? '';

function paymentFields({ sufChangePayment }: TermValues): FormField<TermValues>[] {
  const days: FormField<TermValues> = {
    type: 'input',
    title: '货到付款时间',
    name: 'maxPayDayAfterReceipt',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写天数', suffix: '天' },
  };
  return [
    { type: 'picker', title: '原付款条件', name: 'preChangePayment', disabled: true, attr: { items: termsByName, placeholder: '--' } },
    { type: 'picker', title: '新付款条件', name: 'sufChangePayment', required: true, attr: { items: newTerms } },
    ...(sufChangePayment?.value === 'CashOnDelivery' ? [days] : []),
  ];
}

function valueFields(held: TermValues, money: Props['money']): FormField<TermValues>[] {
  const { changeType, productName: line } = held;
  const unitName = unitNameOf(held);
  const rows: Record<string, { title: string; disabled?: boolean } & FieldSettings> = {
    Quantity_Change: { title: '新数量', suffix: unitName },
    Price_Change: { title: '新单价', suffix: '元', placeholder: line?.unitPrice ? `原单价${money(String(line.unitPrice))}` : undefined },
    // A change of design needs no value.
    [design]: { title: '变更为', placeholder: '', disabled: true },
  };
  const { title, disabled, ...attr } = rows[String(changeType?.value)] ?? { title: '变更为', placeholder: '请填写' };
  return [
    { type: 'input', title: '原数量', name: 'number', disabled: true, attr: { placeholder: '', suffix: unitName } },
    { type: 'input', title, name: 'sufChange', required: !disabled, disabled, number: 'byScreen', attr },
  ];
}

function Quantity({ held, quantity }: { held: TermValues; quantity: ChangeableQuantity }): React.ReactNode {
  const unitName = unitNameOf(held);
  const { orderQuantity, changeQuantity, acceptQuantity, productionQuantity, inventoryQuantity } = quantity;
  const lines = [
    `*原订单量: ${orderQuantity || 0}${unitName}`,
    `可变更量: ${changeQuantity || 0}${unitName}`,
    [
      `其中受订量: ${acceptQuantity || 0}${unitName}`,
      `待制/在制量: ${productionQuantity || 0}${unitName}`,
      `在库量: ${inventoryQuantity || ''}${unitName}`,
    ].join('、 '),
    ...(held.changeType?.value === 'Quantity_Change' ? ['可变更量为受订量'] : []),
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

/** Asks for a new quantity or price of an order's line, or for new terms of payment. */
export function TermChangeDialog({ title, given, rel, money, onSubmit, close }: Props): React.ReactNode {
  /** Fills in the present terms of payment, or the quantity of the line. */
  const follow = async (held: TermValues): Promise<TermValues> => {
    const { orderNo, productName: line, changeType } = held;
    const number = line && { value: line.orderQuantity ?? held.number?.value };
    if (!isPayment(held)) return { number, ...(changeType?.value === design && { sufChange: undefined }) };
    if (!orderNo?.value) return { number };
    const code = await vodidiOrder.getOrderPaymentInfo(withRel({ orderNo: orderNo.value }, rel));
    return { number, preChangePayment: termsByName.find(({ value }) => value === code) };
  };

  /** Reads how much of the line can be changed. */
  const propose = async (held: TermValues): Promise<TermValues | undefined> => {
    const { orderNo, productName: line, changeType } = held;
    if (isPayment(held) || !line || !changeType) return undefined;
    const asked = { orderNo: orderNo?.value, itemId: line.itemId, changeTypeEnum: changeType.value };
    return { quantity: await vodidiOrder.getOrderProductQuantity(withRel(asked, rel)) };
  };

  const fields = (held: TermValues): FormField<TermValues>[] => {
    const [customer, order] = orderFields(() => held) as [FormField<TermValues>, FormField<TermValues>];
    // These entries were made for another line or another type of change.
    const entered = ['sufChange', 'quantity'];
    return [
      customer,
      { ...order, empties: [...entered, 'preChangePayment'], follow },
      {
        ...lineField<TermValues>('productName', rel, () => held),
        within: { row: 'orderNo', as: 'orderNo' },
        // Terms of payment hold for the whole order, so its line doesn't matter.
        disabled: isPayment(held) && Boolean(given && isPayment(given)) && Boolean(held.productName),
        empties: entered,
        follow,
        propose,
      },
      {
        type: 'picker',
        title: '变更类型',
        name: 'changeType',
        required: true,
        attr: { items: [...changeTypes] },
        empties: entered,
        follow,
        propose,
      },
      ...(isPayment(held) ? paymentFields(held) : valueFields(held, money)),
    ];
  };

  return (
    <KtDialog<TermValues>
      title={title}
      list={fields}
      values={given}
      below={(held) => held.quantity && <Quantity held={held} quantity={held.quantity} />}
      onSubmit={onSubmit}
      close={close}
    />
  );
}

const styles = StyleSheet.create({
  quantity: { paddingHorizontal: 12, paddingVertical: 8 },
  line: { fontSize: 14, lineHeight: 24, color: role.quiet },
});
