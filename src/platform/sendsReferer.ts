/** Whether the application names the referer of its requests. */
export const sendsReferer = true;
