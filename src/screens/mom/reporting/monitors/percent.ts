type Share = number | undefined;

/** A part of 1 in percent, to one decimal. Whatever there is, however little, reads at least 0.1. */
export function percentOf(share: Share): number {
  const percent = 100 * (Number(share) || 0);
  if (percent <= 0) return 0;
  return percent > 0.1 ? Math.round(percent * 10) / 10 : 0.1;
}

/** The same as a share of a whole, which is never more than all of it. */
export const cappedPercent = (share: Share): number => Math.min(100, percentOf(share));

/** How much of a ring is filled: whole percents, of which the first can be seen. */
export const filledPercent = (share: Share): number => {
  const percent = 100 * (Number(share) || 0);
  if (percent <= 0) return 0;
  return percent > 1 ? Math.min(100, Math.round(percent)) : 1;
};

/** How much of a plan was made. What nobody had planned is done. */
export const donePercent = (done: Share, planned: Share): number => {
  const made = Number(done) || 0;
  return made > 0 && !Number(planned) ? 100 : cappedPercent(made / (Number(planned) || 1));
};
