/** Whether something was read so long ago that it may no longer hold: the user may be elsewhere, the price another one, the day over. */
export const isOutdated = (readAt: number): boolean => Date.now() - readAt > 5 * 60_000;
