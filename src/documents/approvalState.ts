import type { RouteParams } from '@/components/page/pageProps';

interface States<State> {
  waiting: State;
  passed: State;
  failed: State;
}

/**
 * The state in which a document is shown. Approvals and work tasks say how far the user's own part in its approval is, which may be
 * over before the document moves on; once it has, its own state counts.
 */
export function approvalState<State extends string>(
  { waiting, passed, failed }: States<State>,
  status: State | undefined,
  { _sourceType = '', auditState = '', tabValue }: RouteParams,
): State | undefined {
  const named: Record<string, State | undefined> = {
    Wait_Audit: waiting,
    Wait_Up_Audit: passed,
    Already_Ratify: passed,
    Already_Fail: failed,
  };
  const isWaiting = !status || status === waiting;
  const isApproval = _sourceType === 'approval' || _sourceType === 'workTasks';
  return (isWaiting && isApproval && named[auditState]) || status || tabValue;
}
