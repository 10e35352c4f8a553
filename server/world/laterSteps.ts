/** What is approved goes on elsewhere: accountants book it and pay it, the warehouse issues it. Each step takes so long. */
const pace = 20_000;
const since = new WeakMap<object, number>();

export const handOn = (record: object): void => void since.set(record, Date.now());

/** How many steps have been taken by now. None with what was there at first: that stays as it is. */
export function stepsOf(record: object): number {
  const given = since.get(record);
  return given === undefined ? 0 : Math.floor((Date.now() - given) / pace);
}
