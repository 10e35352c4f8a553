import type { FormField } from '../form/formField';
import type { Choice } from '../picker/choice';

/** The verdict that sends a document back to its author. */
export const REJECT = 'ALREADY_REJECT';

const verdicts: Choice[] = [
  { label: '同意', value: 'Already_Ratify' },
  { label: '不同意', value: 'Already_Fail' },
];

export interface ApprovalForm {
  approvalType?: Choice;
  approvalRemark?: Choice;
}

export const verdictRow = (canReject: boolean): FormField<ApprovalForm> => ({
  type: 'picker',
  title: '审批结果',
  name: 'approvalType',
  isMarked: true,
  attr: { items: canReject ? [...verdicts, { label: '驳回', value: REJECT }] : verdicts },
});

export const remarkRow: FormField<ApprovalForm> = {
  type: 'input',
  title: '审批意见',
  name: 'approvalRemark',
  attr: { placeholder: '', numberOfLines: 2, maxLen: 50 },
};
