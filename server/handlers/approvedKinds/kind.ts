/** A bill as its details are opened with it. */
export interface Bill {
  billNo: string;
  /** Its own state, or that of its approval: whichever its details read. */
  status: string;
  /** Whether the user may decide on it. Without a word: yes. */
  isAudit?: boolean | null;
  /** Who entered it, where it was there at first. */
  createUser?: string;
  [id: string]: string | boolean | null | undefined;
}

export interface ApprovedKind {
  approvalType: string;
  approvalTypeName: string;
  /** The route of its list. */
  path: string;
  bills: () => Bill[];
}
