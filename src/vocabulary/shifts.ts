interface Shift {
  startTime?: string;
  endTime?: string;
}

/** The next day. It is computed in UTC, which has no summer time, so that all days have the same length. */
const dayAfter = (day: string): string => new Date(Date.parse(day) + 86_400_000).toISOString().slice(0, 10);

/** When a shift of that day ("YYYY-MM-DD") begins and ends, "YYYY-MM-DD HH:mm". A night shift ends on the next day. */
export function workTimes(day: string, { startTime = '', endTime = '' }: Shift = {}) {
  const lastDay = endTime && endTime <= startTime ? dayAfter(day) : day;
  return { startWorkTime: `${day} ${startTime}`, endWorkTime: `${lastDay} ${endTime}` };
}
