import type { FormField } from '../form/formField';

export const REJECT = 'ALREADY_REJECT';

/** The rows of the approval dialog. Made anew for each screen, since screens change them. */
export const createApprovalRows = (): FormField[] => [
  {
    type: 'picker',
    title: '审批结果',
    name: 'approvalType',
    isMarked: true,
    attr: {
      items: [
        { label: '同意', value: 'Already_Ratify' },
        { label: '不同意', value: 'Already_Fail' },
        { label: '驳回', value: REJECT },
      ],
    },
  },
  { type: 'input', title: '审批意见', name: 'approvalRemark', required: false, attr: { placeholder: '', numberOfLines: 2, maxLen: 50 } },
];

/** Screens that cannot send a record back to its author offer no rejection. */
export const withoutRejection = (rows: FormField[]): FormField[] =>
  rows.map((row, index) =>
    index === 0 ? { ...row, attr: { ...row.attr, items: row.attr?.items?.filter((item) => item.value !== REJECT) } } : row,
  );
