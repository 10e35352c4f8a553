/** A bill as its details are opened with it. */
export interface Bill {
  billNo: string;
  /** Its own state, or that of its approval: whichever its details read. */
  status: string;
  /** Whether the user may decide on it. Without a word: yes. */
  isAudit?: boolean;
  /** Who entered it, where it was there at first. */
  createUser?: string;
  /** Who decides on it now, where that isn't whoever leads its author. */
  asked?: string[];
  /** The order that it is about, where it has no number of its own. */
  manufactureSn?: string;
  [id: string]: string | string[] | boolean | undefined;
}

export interface ApprovedKind {
  approvalType: string;
  approvalTypeName: string;
  /** The route of its list. */
  path: string;
  bills: () => Bill[];
}

/** How far its approval is, by the state of a bill. In all others it is over. */
const auditStates: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  Wait_Edit: 'Wait_Submit',
  NOT_EDIT: 'Wait_Submit',
  PENDING_SUBMIT: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  PENDING: 'Wait_Audit',
  PENDING_APPROVAL: 'Wait_Audit',
  PENGING_APPROVAL: 'Wait_Audit',
  APPROVAL_PENDING: 'Wait_Audit',
  Approval_Wait: 'Wait_Audit',
  WAITAPPROVE: 'Wait_Audit',
  WAIT_APPROVED: 'Wait_Audit',
  WAIT_AUDIT: 'Wait_Audit',
  Wait_Valid: 'Wait_Audit',
  Wait_Audit: 'Wait_Audit',
  EXPIRED: 'Already_Fail',
  INVALID: 'Already_Fail',
  Invalid: 'Already_Fail',
  LOSE: 'Already_Fail',
  CANCEL: 'Already_Fail',
  Already_Fail: 'Already_Fail',
};

interface Row {
  isAudit?: boolean;
  createUser?: string;
}

/** A kind whose bills have their id, their number and their state under these names. */
export const kindOf = <Doc extends Row>(
  approvalType: string,
  approvalTypeName: string,
  path: string,
  rows: () => readonly Doc[],
  [id, number, state]: readonly [id: keyof Doc & string, number: keyof Doc & string, state: keyof Doc & string],
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    rows().map((row): Bill => ({
      billNo: String(row[number]),
      [id]: String(row[id]),
      isAudit: row.isAudit,
      createUser: row.createUser,
      status: auditStates[String(row[state])] ?? 'Already_Ratify',
    })),
});
