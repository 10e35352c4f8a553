import { isYes } from '@/core/flags';
import type { Booking } from '@/api/records/administration/rooms';

/** Half an hour of a room's day. The first slot begins at midnight. */
export interface Slot {
  /** "HH:mm" */
  time: string;
  /** The booking of this slot. */
  booking?: Booking;
}

/** Chosen slots that follow each other, by the places of the first and the last. */
export type Run = readonly [first: number, last: number];

const slotsOfDay = 48;

/** The place of the slot that begins at this time. "24:00" is the end of the day. */
const placeOf = (time = ''): number => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 2 + minutes / 30;
};

const timeAt = (place: number): string => `${String(Math.floor(place / 2)).padStart(2, '0')}:${place % 2 ? '30' : '00'}`;

export const slotsOf = (bookings: Booking[]): Slot[] =>
  Array.from({ length: slotsOfDay }, (_slot, place) => ({
    time: timeAt(place),
    booking: bookings.find(({ startDate, endDate }) => placeOf(startDate) <= place && place < placeOf(endDate)),
  }));

/** Whether the user has made the booking, or takes part in the meeting. */
export const isOwnBooking = (booking?: Booking): boolean => isYes(booking?.isCreateUserFlag) || isYes(booking?.isJoinUserFlag);

/** Whether a slot has begun before this time of the same day. */
export const hasBegun = (place: number, now: string): boolean => place < placeOf(now);

/** The chosen slots after a press on a free one. Throws why it cannot be added. */
export function choose(slots: Slot[], chosen: Run | undefined, pressed: number): Run | undefined {
  if (!chosen) return [pressed, pressed];
  const [first, last] = chosen;
  const span: Run = pressed < first ? [pressed, last] : [first, pressed];
  if (slots.slice(span[0], span[1] + 1).some(({ booking }) => booking)) throw '时间段只能连续选,不能跨时间段';
  if (pressed < first || pressed > last) return span;
  if (first === last) return undefined;
  if (pressed === first) return [first + 1, last];
  return pressed === last ? [first, last - 1] : undefined;
}

/** The first and the last time of the chosen slots, as the server takes them. */
export const timesOf = ([first, last]: Run): [start: string, end: string] => [timeAt(first), timeAt(last + 1)];
