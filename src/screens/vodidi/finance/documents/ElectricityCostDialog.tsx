import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import type { Asked } from '@/documents/ask';
import { costOf, type CostForm, costTypes, unitOf } from './electricityCost';
import { financeUnitField } from './financeUnits';

interface Props extends Asked<CostForm> {
  title: '新增' | '修改';
  given?: CostForm;
}

const fields = (costingType?: string): FormField<CostForm>[] => [
  { type: 'picker', title: '费用类型', name: 'costName', required: true, attr: { items: costTypes } },
  financeUnitField('收款单位', 'unit'),
  {
    type: 'input',
    title: '单价',
    name: 'price',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', suffix: `元/${unitOf(costingType)}` },
  },
  {
    type: 'input',
    title: '使用量',
    name: 'usage',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', suffix: unitOf(costingType) },
  },
  { type: 'input', title: '金额', name: 'money', attr: { readOnly: true, suffix: '元', placeholder: '' } },
];

/** Asks what was used, and works out what that comes to. */
export function ElectricityCostDialog({ title, given, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<CostForm>>(null);
  const [costingType, setType] = React.useState(given?.costName?.label);

  const change = ({ itemValues }: FormChange<CostForm>): void => {
    setType(itemValues.costName?.label);
    dialog.current?.setRelationValues({ money: costOf(itemValues) });
  };

  return (
    <KtDialog<CostForm>
      ref={dialog}
      title={title}
      list={fields(costingType)}
      values={given}
      onChange={change}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
