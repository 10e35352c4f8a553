/** Whether the application itself sets the referer of its requests. */
export const sendsReferer = true;
