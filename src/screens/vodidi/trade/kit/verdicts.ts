/** What the server calls an approver's decision. */
export const verdicts = { Already_Ratify: 'AGREE', Already_Fail: 'REFUSE', ALREADY_REJECT: 'ALREADY_REJECT' } as const;
