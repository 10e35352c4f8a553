import { yuan } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { TextRow } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { CutBillChoice } from './CutBillChoice';
import type { OrderDraft } from './OrderDraft';

export interface InfoActions {
  onInstalments: () => void;
  onProjectNo: () => void;
  onRemarks: () => void;
  onAccessory: () => void;
  onDeposit: () => void;
  onCutBill: (uses: boolean) => void;
}

/** How the order is paid. Only instalments are the user's to define. */
export function paymentRow({ paymentKind }: OrderDraft, onInstalments: InfoActions['onInstalments']): TextRow {
  const { codeListName } = paymentKind;
  const isByInstalments = codeListName === '分期付款';
  return {
    label: '付款条件',
    value: isByInstalments ? '定义' : codeListName,
    ...(isByInstalments && { edit: true, onPress: onInstalments }),
  };
}

export const taxRow = ({ tax }: OrderDraft): TextRow => ({ label: '销项税额', value: yuan(tax) });

/** Whoever has mistyped a deposit can correct it. */
export const depositRow = ({ details: { earnestMoney } }: OrderDraft, onDeposit: InfoActions['onDeposit']): TextRow => ({
  label: '订金',
  value: Number(earnestMoney) > 0 ? yuan(earnestMoney) : '添加',
  edit: true,
  onPress: onDeposit,
});

/** What the partner's balance pays, the tax, and whether that balance is used. */
export const balanceRows = (draft: OrderDraft, onCutBill: InfoActions['onCutBill']): TextRow[] => [
  { label: '割账金额', value: yuan(draft.cutBill.money) },
  taxRow(draft),
  { label: '是否使用割账', render: () => <CutBillChoice cutBill={draft.cutBill} onChange={onCutBill} /> },
];

/** What the order earns its buyer. */
export const bonusRows = ({ cashBackSum, totalPoint }: OrderDraft): TextRow[] => [
  { label: '返利', value: yuan(cashBackSum) },
  { label: '积分', value: String(totalPoint) },
];

/** What is said of the order in words and pictures. */
export function noteRows({ details }: OrderDraft, actions: Pick<InfoActions, 'onRemarks' | 'onAccessory'>): TextRow[] {
  const { orderRemarks, orderAccessory, orderAccessoryName } = details;
  return [
    { label: '备注', value: orderRemarks || '添加', edit: true, onPress: actions.onRemarks },
    {
      label: '附件',
      render: () => <AccessoryPreview files={orderAccessory} name={orderAccessoryName} />,
      edit: true,
      onPress: actions.onAccessory,
    },
  ];
}

/** What an order says beside its lines. */
export function orderInfoRows(draft: OrderDraft, actions: InfoActions): TextRow[] {
  const { projectNo } = draft.details;
  return [
    paymentRow(draft, actions.onInstalments),
    { label: '项目单号', value: projectNo || '添加', edit: true, onPress: actions.onProjectNo },
    { label: '支付状态', value: '未付款' },
    ...noteRows(draft, actions),
    depositRow(draft, actions.onDeposit),
    ...balanceRows(draft, actions.onCutBill),
  ];
}

/** What the buyer may still order for. */
export const MoneyNotice = ({ text }: { text: string }): React.ReactNode => Boolean(text) && <Text style={styles.money}>{text}</Text>;

/** The rows under the order's lines. */
export const OrderInfo = ({ rows, notice }: { rows: TextRow[]; notice: string }): React.ReactNode => (
  <KtTextList title="订单信息" list={rows} style={styles.block}>
    <MoneyNotice text={notice} />
  </KtTextList>
);

const styles = StyleSheet.create({
  block: { marginTop: 8 },
  money: { paddingHorizontal: 12, paddingVertical: 10, fontSize: 14, lineHeight: 18, color: role.amount, backgroundColor: role.surface },
});
