import type { RouteParams } from '@/components/page/pageProps';

export interface ApprovalStates<State> {
  waiting: State;
  passed: State;
  failed: State;
  /** Only the user's own part is over: others still have to approve. */
  above?: State;
}

/** Approvals and work tasks name a record, and bring nothing else of it. Its own list brings the row. */
export const isOnlyNamed = ({ _sourceType }: RouteParams): boolean => _sourceType === 'approval' || _sourceType === 'workTasks';

/**
 * The state in which a document is shown. Approvals and work tasks say how far the user's own part in its approval is, which may be
 * over before the document moves on; once it has, its own state counts. Until it has been read, an approval's `_status` does.
 */
export function approvalState<State extends string>(
  { waiting, passed, failed, above = passed }: ApprovalStates<State>,
  status: State | null | undefined,
  route: RouteParams,
): State | undefined {
  const { auditState = '', _status, tabValue } = route;
  const named: Record<string, State | undefined> = {
    Wait_Audit: waiting,
    Wait_Up_Audit: above,
    Already_Ratify: passed,
    Already_Fail: failed,
  };
  const isWaiting = !status || status === waiting;
  const isApproval = isOnlyNamed(route);
  return (isWaiting && isApproval && named[auditState]) || status || (isApproval && (_status as State | undefined)) || tabValue;
}
