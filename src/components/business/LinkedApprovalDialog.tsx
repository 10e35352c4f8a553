import React from 'react';
import type { FormField, FormValues } from '../form/formField';
import { KtDialog } from '../form/KtDialog';
import { linkedBills, linkedBillSettings } from './linkedBills';

interface Props {
  /** The person whose record is approved. */
  staffId?: string;
  onSubmit: (values: FormValues) => void;
  close: () => void;
}

const agreed = { label: '同意', value: 'Already_Ratify' };
const refused = { label: '不同意', value: 'Already_Fail' };

/** The approval of a record that can be tied to another business document. */
export function LinkedApprovalDialog({ staffId = '', onSubmit, close }: Props): React.ReactNode {
  const types = linkedBills.map(({ label, type: value }) => ({ label, value }));
  const fieldsFor = ({ approval, type }: FormValues): FormField[] => {
    const fields: FormField[] = [
      { type: 'picker', title: '审批结果', name: 'approval', required: true, attr: { items: [agreed, refused] }, empties: ['type'] },
      { type: 'picker', title: '关联类型', name: 'type', attr: { items: types }, empties: ['orderNo'] },
      { type: 'select', title: '关联单号', name: 'orderNo', attr: linkedBillSettings(type?.value, staffId) },
      { type: 'input', title: '审批意见', name: 'approvalRemark', attr: { numberOfLines: 3, maxLen: 50 } },
    ];
    // A refusal is not tied to a document.
    return fields.filter(({ name }) => approval?.value !== refused.value || name.startsWith('approval'));
  };
  return <KtDialog title="审批" list={fieldsFor} values={{ approval: agreed }} onSubmit={onSubmit} close={close} />;
}
