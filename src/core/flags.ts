/** Whether the server says yes: it writes `true`, 1 or "1". */
export const isYes = (flag: unknown): boolean => flag === true || flag === 1 || flag === '1';

/** Whether it says no. A record that doesn't say anything doesn't. */
export const isNo = (flag: unknown): boolean => flag === false || flag === 0 || flag === '0';
