/** Whether the server says yes: it writes `true`, 1 or "1". */
export const isYes = (flag: unknown): boolean => flag === true || flag === 1 || flag === '1';

/** Whether the server says no. A missing flag is not a no. */
export const isNo = (flag: unknown): boolean => flag === false || flag === 0 || flag === '0';
