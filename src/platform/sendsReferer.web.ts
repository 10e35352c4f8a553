/** Browsers do that themselves and let no page choose it. */
export const sendsReferer = false;
