import type { RequestLabel, RequestState } from '@/api/records/administration/purchases';

/** Requests say in words how far their approval is. */
const states: Record<RequestLabel, RequestState | 'Receive'> = {
  待提交: 'WAIT_SUBMIT',
  已驳回: 'ALREADY_REJECT',
  待审批: 'Wait_Audit',
  审批中: 'Wait_Audit',
  已批准: 'Already_Ratify',
  已失效: 'Already_Fail',
  已领用: 'Receive',
};

export const requestState = (label?: RequestLabel): RequestState | 'Receive' | undefined => label && states[label];

/** It waits for its author: nobody has been asked about it, or somebody has sent it back. */
export const isUnsubmitted = (state?: string): boolean => state === 'WAIT_SUBMIT' || state === 'ALREADY_REJECT';
