/** The server's names for an approver's decisions. */
export const verdicts = { Already_Ratify: 'AGREE', Already_Fail: 'REFUSE', ALREADY_REJECT: 'ALREADY_REJECT' } as const;
