/** The time for each step after an approval: the accountants book and pay, and the warehouse issues the goods. */
const pace = 20_000;
const since = new WeakMap<object, number>();

export const handOn = (record: object): void => void since.set(record, Date.now());

/** The number of steps that a record has taken since its approval. The first records take none. */
export function stepsOf(record: object): number {
  const given = since.get(record);
  return given === undefined ? 0 : Math.floor((Date.now() - given) / pace);
}
