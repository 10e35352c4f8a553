import React from 'react';
import type { SpecialDeduction } from '@/api/records/people/pay';
import { staffChoice } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { paidMoney } from './amounts';
import { anybodyField } from '../kit/staffRecords';
import { type DeductionForm, educationTypes, isAcademic, isEducation, longest, termsOf } from './deductionEntry';

interface Props extends Asked<DeductionForm> {
  type: string;
  /** The deduction that is changed. */
  deduction?: SpecialDeduction;
}

const ofEducation = (held: Partial<DeductionForm>): FormField<DeductionForm>[] => {
  const hasPeriod = isAcademic(held);
  return [
    {
      type: 'picker',
      title: '继续教育类型',
      name: 'educationType',
      required: true,
      attr: { items: educationTypes },
      empties: ['money', 'timeLimit'],
      follow: (entered) => (entered.educationType?.value ? termsOf(entered) : undefined),
    },
    { type: 'input', title: '扣除金额', name: 'money', required: true, disabled: true, attr: { suffix: '元', placeholder: '自动生成' } },
    {
      type: 'input',
      title: '期限',
      name: 'timeLimit',
      required: true,
      disabled: !hasPeriod,
      number: 'byScreen',
      attr: hasPeriod ? { suffix: '个月', placeholder: longest } : { placeholder: '自动生成' },
    },
  ];
};

const ofOthers: FormField<DeductionForm>[] = [
  { type: 'input', title: '扣除金额', name: 'money', required: true, number: paidMoney, attr: { suffix: '元' } },
];

/** Asks for expenses that lower somebody's taxes. For continuing education, the amount follows from the type. */
export function DeductionDialog({ type, deduction, onSubmit, close }: Props): React.ReactNode {
  const { educationType, money, timeLimit } = deduction ?? {};
  return (
    <KtDialog<DeductionForm>
      title={deduction ? '修改' : '新增'}
      list={(held) => [anybodyField('staffName'), ...(isEducation(type) ? ofEducation(held) : ofOthers)]}
      values={deduction && { staffName: staffChoice(deduction), educationType, money, timeLimit }}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
