import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { withStored } from '../kit/amountForms';
import { costOf, type CostForm, costTypes, unitOf } from './electricityCost';
import { financeUnitField } from './financeUnits';

interface Props extends Asked<CostForm> {
  title: '新增' | '修改';
  given?: CostForm;
}

/** Calculates the costs after a new price or quantity. Until then, an existing document keeps its own amount. */
const follow = (held: CostForm): CostForm => ({ money: { value: costOf(held) } });

const fields = ({ costName }: CostForm): FormField<CostForm>[] => [
  {
    type: 'picker',
    title: '费用类型',
    name: 'costName',
    required: true,
    attr: { items: costTypes },
    // Price and quantity were meant for another unit.
    empties: ['price', 'usage'],
  },
  financeUnitField('收款单位', 'unit'),
  {
    type: 'input',
    title: '单价',
    name: 'price',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', suffix: `元/${unitOf(costName?.label)}` },
    follow,
  },
  {
    type: 'input',
    title: '使用量',
    name: 'usage',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', suffix: unitOf(costName?.label) },
    follow,
  },
  { type: 'input', title: '金额', name: 'money', attr: { readOnly: true, suffix: '元', placeholder: '' } },
];

/** Asks for the price and the used quantity, and calculates the costs. */
export const ElectricityCostDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<CostForm>
    title={title}
    list={fields}
    values={given}
    onSubmit={(entered) => onSubmit(withStored(entered, given))}
    close={close}
  />
);
