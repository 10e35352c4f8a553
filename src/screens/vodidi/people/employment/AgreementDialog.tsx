import React from 'react';
import type { Agreement } from '@/api/records/people/employment';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { anybodyField } from '../kit/staffRecords';
import { type AgreementForm, isUploaded, type Period, sources, templateLabel, toForm } from './agreementEntry';

/** The rows for a period. `first` is the first day on which it can end. */
export const periodRows = (first?: string): FormField<Period>[] => [
  { type: 'date', title: '有效期自', name: 'startDate', required: true },
  { type: 'date', title: '有效期至', name: 'endDate', required: true, attr: { minDate: first } },
];

interface Props extends Asked<AgreementForm> {
  /** The contract that is changed. */
  agreement?: Agreement;
  /** The number of a new contract, if the company has a rule for it. It cannot be changed. */
  contractNumber?: string;
  /** The dialog, in which the number is replaced if it is taken already. */
  shown?: React.Ref<KtDialog<AgreementForm>>;
}

/** Asks for a labour contract: a copy that was signed on paper, or one made from a template. */
export function AgreementDialog({ agreement, contractNumber, shown, onSubmit, close }: Props): React.ReactNode {
  const given = agreement ? toForm(agreement) : { contractNumber, sourceType: 'LOCAL_UPLOAD' };
  const templates = choices(vodidiHuman.agreementTemplateList, templateLabel, 'templateId');
  const made = (held: AgreementForm): FormField<AgreementForm>[] =>
    isUploaded(held)
      ? [
          { type: 'input', title: '版本号', name: 'versionNumber', required: true, attr: { maxLen: 20 } },
          { type: 'upload', title: '合同文件', name: 'file', attr: { fileType: 'all' } },
        ]
      : [{ ...choiceField('版本号', 'template', 'contractName', templates), required: true }];
  return (
    <KtDialog<AgreementForm>
      ref={shown}
      title={agreement ? '修改' : '新增'}
      list={(held) => [
        anybodyField('staffName'),
        ...periodRows(),
        { type: 'picker', title: '合同来源', name: 'sourceType', required: true, attr: { items: sources } },
        ...made(held),
        {
          type: 'input',
          title: '合同编号',
          name: 'contractNumber',
          required: true,
          disabled: Boolean(contractNumber),
          attr: { maxLen: 50 },
        },
        { type: 'date', title: '签订日期', name: 'signTime', required: true },
        { type: 'input', title: '签订地点', name: 'signAddress', required: true, attr: { maxLen: 50 } },
      ]}
      values={given}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
