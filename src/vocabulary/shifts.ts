interface Shift {
  startTime?: string;
  endTime?: string;
}

/** UTC knows no summer time, so a day is always as long. */
const dayAfter = (day: string): string => new Date(Date.parse(day) + 86_400_000).toISOString().slice(0, 10);

/** When a shift of that day ("YYYY-MM-DD") begins and ends, "YYYY-MM-DD HH:mm". A night shift ends on the next day. */
export function workTimes(day: string, { startTime = '', endTime = '' }: Shift = {}) {
  const lastDay = endTime && endTime <= startTime ? dayAfter(day) : day;
  return { startWorkTime: `${day} ${startTime}`, endWorkTime: `${lastDay} ${endTime}` };
}
