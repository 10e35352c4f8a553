import React from 'react';
import type { Instalment } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import { payConditions, type PayType } from '@/components/business/paymentTerms';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Amount } from '@/core/unit/money';
import { askFor, dialog } from '@/documents/ask';
import { presetPayments } from '@/orders/entry/paymentPlan';
import { ChoiceRow } from '@/stock/outbound/ChoiceRow';
import { type AgreedTerms, termsFor, toTerms, valuesFor } from '../../saleProjects/kit/agreedTerms';

/** Agreed terms, also with the instalments as a list: the server has methods for both forms. */
export interface SupplierAgreement extends AgreedTerms {
  instalments: Instalment[];
}

/** The terms of payment: those that were agreed, or else the supplier's usual ones. */
export const conditionOf = ({ agreed, usual }: { agreed?: SupplierAgreement; usual?: PayType }): PayType | undefined =>
  agreed?.values['payType']?.value ?? usual;

/** How many days after delivery a supplier is paid. 0 unless more were agreed. */
export const daysOf = (agreed?: SupplierAgreement): Amount => agreed?.terms.maxPayDayAfterReceipt ?? '0';

interface Props {
  /** The total that has to be paid. */
  total: number;
  supplierId?: string;
  /** The supplier's usual terms of payment. */
  usual?: PayType;
  /** `usual` is only a proposal until somebody confirms it. */
  isProposed?: boolean;
  agreed?: SupplierAgreement;
  rel: PermissionRecord;
  onAgree: (agreed: SupplierAgreement) => void;
}

/** A row that shows the terms of payment, and opens their dialog. */
export function SupplierTerms({ total, supplierId, usual, isProposed, agreed, rel, onAgree }: Props): React.ReactNode {
  const valid = termsFor(agreed, total);
  const payType = conditionOf({ usual, agreed });
  const label = payConditions.find(({ value }) => value === payType)?.label;
  const days = payType === 'GOODSPAYMONEY' ? `，${daysOf(agreed)}天内` : '';
  const state = label ? `${label}${isProposed && !agreed ? '（待确认）' : days}` : '请选择';

  const begin = async (): Promise<() => unknown> => {
    const query = { supplierId, orderAmount: total };
    const answer = total && supplierId ? await vodidiOrder.querySupplierPaymentAmount(withRel(query, rel)) : undefined;
    const paymentsFor = (count: number) => presetPayments(Number(answer?.paymentAmount) || 0, total, count);
    const begun = payType === 'PERIODPAYMONEY' ? { payCount: 3, ...paymentsFor(3) } : {};
    const terms = { values: valuesFor(agreed, total) ?? begun, payConditon: payType, item: { discountPrice: total }, paymentsFor };
    return () =>
      void askFor(dialog(KtPaymentTerms, terms), ({ values, instalments }) =>
        onAgree({ values, terms: toTerms(values), total, instalments }),
      );
  };

  return (
    <ChoiceRow
      title="付款条件"
      required
      state={agreed && !valid ? '请补充分期付款' : state}
      onPress={() => void waitFor('正在加载中...', begin)}
    />
  );
}
