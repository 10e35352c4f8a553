import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { AccessorySale, Repair, SparePart } from '@/api/records/afterSale/afterSale';
import { call } from '@/api/endpoint';
import type { Instalment, Order, PaymentTerms } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Button } from '@/components/base/Button';
import { toCent } from '@/components/business/paymentTerms';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import type { Point } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { getPayTerm } from '@/vocabulary/orders';
import { instalmentsOf } from '@/orders/goods/instalments';
import { PaymentTerm } from '@/orders/OrderCells';
import { termsBody } from '@/orders/terms/paymentTerms';
import { PaymentTermsDialog } from '@/orders/terms/PaymentTermsDialog';

/** A record that has to be paid: a repair with its parts, or a sale of accessories. */
export type Paid = Repair | AccessorySale;

const partsOf = (record: Paid): SparePart[] => ('itemDTOS' in record ? record.itemDTOS : (record as Repair).sparePartsList) ?? [];

/** The total of a record. Prices have up to four decimals. */
export const totalOf = (record: Paid): string =>
  unit.currency(unit.math.add(0, ...partsOf(record).map(({ businessDealTotalPrice }) => businessDealTotalPrice)), { prefix: '' });

/** The record with the field names that the dialogs and cells of orders expect. */
const asOrder = ({ payTerm, payTermSet, ...record }: Paid): Order => ({
  payTerm: String(payTerm ?? payTermSet?.[0] ?? ''),
  paymentTerms: record.paymentTerms,
  createDate: record.createDate,
  maxPayDayAfterReceipt: record.maxPayDayAfterReceipt,
  firstPayTime: record.firstPayTime,
  firstPayMoney: record.firstPayMoney,
  secondPayTime: record.secondPayTime,
  secondPayMoney: record.secondPayMoney,
  thirdPayTime: record.thirdPayTime,
  thirdPayMoney: record.thirdPayMoney,
  orderDealTotalPrice: toCent(totalOf(record)),
});

const planOf = (record: Paid): Instalment[] => instalmentsOf(asOrder(record));
const isPaidInParts = ({ payTerm }: Paid): boolean => getPayTerm(payTerm) === '分期付款';

/** What is wrong with the instalments: they are missing, or their sum isn't the present total. */
function planFault(record: Paid): string | undefined {
  const plan = planOf(record);
  if (!plan.length) return '分期付款必须填写完整';
  const sum = unit.math.add(0, ...plan.map(({ payMoney }) => payMoney));
  return sum === asOrder(record).orderDealTotalPrice ? undefined : '分期付款总金额不等于出售金额';
}

/** Throws why the record cannot be submitted. */
export function checkPlan(record: Paid): void {
  const fault = isPaidInParts(record) && planFault(record);
  if (fault) throw fault;
}

/** The settings for instalments in a menu. The server expects them in two forms. */
export interface Plan {
  /** The number of instalments at first, and the highest possible one. */
  payCount: number;
  maxPayCount: number;
  toTerms: (instalments: Instalment[]) => PaymentTerms;
  /** The instalments can be changed until the sale is approved. */
  isChangeable?: boolean;
}

export const listedPlan: Plan = { payCount: 3, maxPayCount: 5, isChangeable: true, toTerms: (payDetailList) => ({ payDetailList }) };

const atMidnight = (instalment?: Instalment): string => (instalment?.payTime ? `${unit.formatDate(instalment.payTime)} 00:00:00` : '');

export const namedPlan: Plan = {
  payCount: 2,
  maxPayCount: 3,
  toTerms: ([first, second, third]) => ({
    firstPayTime: atMidnight(first),
    firstPayMoney: first?.payMoney,
    secondPayTime: atMidnight(second),
    secondPayMoney: second?.payMoney,
    ...(third && { thirdPayTime: atMidnight(third), thirdPayMoney: third.payMoney }),
  }),
};

/** The first values of the dialog: the present instalments. The last one is the rest of the present total. */
export function givenPlan(record: Paid, maxPayCount: number): Order {
  const order = asOrder(record);
  const plan = planOf(record);
  const last = plan.at(-1);
  if (!last) return order;
  const others = plan.slice(0, Math.min(plan.length, maxPayCount) - 1);
  const payMoney = unit.math.subtract(order.orderDealTotalPrice, ...others.map((each) => each.payMoney));
  return { ...order, paymentTerms: { payDetailList: [...others, { ...last, payMoney }] } };
}

/** Defines the instalments. */
export const defining = ({ payCount, maxPayCount, toTerms, isChangeable }: Plan, point: Point) =>
  operation({
    needed: 'never',
    point,
    stays: true,
    done: '付款条件添加成功',
    isFor: (record: Paid) => {
      const state = record.businessStatus;
      const isOpen = planFault(record) || (isChangeable && state !== 'Approval_Agree');
      return isPaidInParts(record) && state !== 'Already_Fail' && Boolean(isOpen);
    },
    ask: (record: Paid) => dialog(PaymentTermsDialog, { order: givenPlan(record, maxPayCount), isPlan: true, payCount, maxPayCount }),
    send: (record, entered) => {
      const { paymentTerms } = termsBody(asOrder(record), entered, toTerms);
      return call(vodidiOrder.payUpdateAfterSale, { id: record.id, approveNo: record.approveNo, paymentTerms });
    },
  });

/** The terms of payment as a text. */
export const termText = ({ payTerm, payTermSet }: Paid): string =>
  (payTermSet?.length ? payTermSet : [payTerm]).map(getPayTerm).filter(Boolean).join('、');

/** The terms of payment. A press shows all of them, or defines missing instalments. */
export function termsFact(record: Paid, page: Page, define: Operation<Paid>): Fact {
  const label = '付款条件';
  const terms = (record.payTermSet ?? []).map((text) => ({ text: getPayTerm(text) }));
  const change = changedBy(define, record, page);
  const hasPlan = planOf(record).length > 0;
  if (change && !hasPlan)
    return { label, value: termText(record), ...change, renderRightComponent: () => <Text style={styles.pressable}>定义分期</Text> };
  return {
    label,
    render: () =>
      terms.length > 1 && !hasPlan ? (
        RenderTextTips(terms[0]?.text, terms, {
          placement: 'bottom-end',
          renderTextComponent: (first) => <Text style={styles.pressable}>{first}</Text>,
        })
      ) : (
        <PaymentTerm order={asOrder(record)} money={knownCurrency} />
      ),
    renderRightComponent: change && (() => <Button isSmall type="white" title="修改分期" onPress={change.onPress} />),
  };
}

const styles = StyleSheet.create({ pressable: { fontSize: 14, lineHeight: 20, color: role.action } });
