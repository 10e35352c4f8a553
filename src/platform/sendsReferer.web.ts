/** Browsers set the referer themselves, and no page can choose it. */
export const sendsReferer = false;
