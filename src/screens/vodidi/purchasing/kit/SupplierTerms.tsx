import React from 'react';
import type { Instalment } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import { payConditions, type PayType } from '@/components/business/paymentTerms';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { askFor, dialog } from '@/documents/ask';
import { ChoiceRow } from '@/stock/outbound/ChoiceRow';
import { type AgreedTerms, termsFor, toTerms } from '../../saleProjects/kit/agreedTerms';

/** With the instalments as a list, too: the server takes them in either way. */
export interface SupplierAgreement extends AgreedTerms {
  instalments: Instalment[];
}

/** How a supplier is paid: as was agreed on, or else as a rule. */
export const conditionOf = ({ agreed, usual }: { agreed?: SupplierAgreement; usual?: PayType }): PayType | undefined =>
  agreed?.values['payType']?.value ?? usual;

/** How many days after the delivery a supplier is paid who waits for that: at once, unless more was agreed on. */
export const daysOf = (agreed?: SupplierAgreement): Amount => agreed?.terms.maxPayDayAfterReceipt ?? '0';

interface Props {
  /** What is to be paid. */
  total: number;
  supplierId?: string;
  /** How the supplier is paid as a rule. */
  usual?: PayType;
  /** That is a proposal only, until somebody has confirmed it. */
  isProposed?: boolean;
  agreed?: SupplierAgreement;
  rel: PermissionRecord;
  onAgree: (agreed: SupplierAgreement) => void;
}

/** On which terms a supplier is paid: a row that opens their dialog. */
export function SupplierTerms({ total, supplierId, usual, isProposed, agreed, rel, onAgree }: Props): React.ReactNode {
  const valid = termsFor(agreed, total);
  const payType = conditionOf({ usual, agreed });
  const label = payConditions.find(({ value }) => value === payType)?.label;
  const days = payType === 'GOODSPAYMONEY' ? `，${daysOf(agreed)}天内` : '';
  const state = label ? `${label}${isProposed && !agreed ? '（待确认）' : days}` : '请选择';

  const begin = async (): Promise<() => unknown> => {
    const query = { supplierId, orderAmount: total };
    const answer = total && supplierId ? await vodidiOrder.querySupplierPaymentAmount(withRel(query, rel)) : undefined;
    const first = Number(answer?.paymentAmount) || 0;
    /** The supplier may want so much at once; the last payment is what is left. */
    const paymentsFor = (count: number): Record<string, string> =>
      first ? { price1: String(first), [`price${count}`]: unit.currency(unit.math.subtract(total, first), { prefix: '' }) } : {};
    const begun = payType === 'PERIODPAYMONEY' ? { payCount: 3, ...paymentsFor(3) } : {};
    const terms = { values: valid?.values ?? begun, payConditon: payType, item: { discountPrice: total }, paymentsFor };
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
