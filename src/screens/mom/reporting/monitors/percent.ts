type Share = number | undefined;

/** A share from 0 to 1 in percent, with one decimal. What has begun is shown as at least 0.1, and what lacks anything as at most 99.9. */
export function percentOf(share: Share): number {
  const percent = 100 * (Number(share) || 0);
  if (percent <= 0) return 0;
  const rounded = Math.max(0.1, Math.round(percent * 10) / 10);
  return percent < 100 ? Math.min(99.9, rounded) : rounded;
}

/** A share in percent, but never more than 100. */
export const cappedPercent = (share: Share): number => Math.min(100, percentOf(share));

/** The filled part of a ring in whole percent. Any share above 0 is at least 1, so that it can be seen. What lacks anything is at most 99. */
export const filledPercent = (share: Share): number => {
  const percent = 100 * (Number(share) || 0);
  if (percent <= 0) return 0;
  return percent < 100 ? Math.min(99, Math.max(1, Math.round(percent))) : 100;
};

/** How much of a plan was made, in percent. Without a plan, any quantity is 100. */
export const donePercent = (done: Share, planned: Share): number => {
  const made = Number(done) || 0;
  return made > 0 && !Number(planned) ? 100 : cappedPercent(made / (Number(planned) || 1));
};
