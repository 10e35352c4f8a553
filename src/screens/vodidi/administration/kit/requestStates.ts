import type { RequestLabel, RequestState } from '@/api/records/administration/purchases';

type State = RequestState | 'Receive';

const states: Record<RequestLabel, State> = {
  待提交: 'WAIT_SUBMIT',
  已驳回: 'ALREADY_REJECT',
  待审批: 'Wait_Audit',
  审批中: 'Wait_Audit',
  已批准: 'Already_Ratify',
  已失效: 'Already_Fail',
  已领用: 'Receive',
};

/** The state of a request. Servers send a text or a code. */
export const requestState = (told?: string): State | undefined =>
  states[told as RequestLabel] ?? Object.values(states).find((state) => state === told);

/** The state of a request as a text. */
export const stateText = (told?: string): string | undefined =>
  Object.entries(states).find(([label, state]) => label === told || state === told)?.[0] ?? told;

/** Whether a request waits for its author: it was not submitted yet, or somebody has sent it back. */
export const isUnsubmitted = (state?: string): boolean => state === 'WAIT_SUBMIT' || state === 'ALREADY_REJECT';
