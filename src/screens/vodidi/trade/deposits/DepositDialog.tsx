import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { amountField } from '../kit/costs';
import { currencies, partyPicker } from '../kit/tradeLookups';
import type { TradeSide } from '../kit/tradeSide';
import { type DepositForm, depositTypes, tradedAmount } from './depositForm';

interface Props extends Asked<DepositForm> {
  side: TradeSide;
  /** The application that is changed. */
  given?: DepositForm;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

/** Applies for a deposit that secures an order. Orders and currencies depend on the customer or supplier. */
export function DepositDialog({ side, given, rel, onSubmit, close }: Props): React.ReactNode {
  const refusal = (party?: DepositForm['customer']): string | undefined => (party?.value ? undefined : `请先选择${side.party.title}`);

  const list = ({ customer: party }: Partial<DepositForm>): FormField<DepositForm>[] => [
    {
      type: 'select',
      title: side.party.title,
      name: 'customer',
      required: true,
      attr: partyPicker(side.party.type),
      follow: (held) => tradedAmount(held, rel),
    },
    {
      ...choiceField('单据号', 'orderNo', 'billNo', side.orders(party), { refusal: () => refusal(party) }),
      within: { row: 'customer', as: 'customerId' },
    },
    { type: 'picker', title: '类别', name: 'type', required: true, attr: { items: depositTypes } },
    { ...amountField('金额', 'money', currencies(party)), isMarked: true },
    { type: 'date', title: side.contractTitle, name: 'recoveryTime', required: true },
    { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 3, maxLen: 200 } },
  ];

  return <KtDialog<DepositForm> title={given ? '修改' : '新增'} list={list} values={given} onSubmit={onSubmit} close={close} />;
}
