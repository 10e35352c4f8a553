import { unit } from '@/core/unit';

/**
 * What documents, or the goods in an order, say by themselves. The names beside them are looked up, and may be missing after a moment
 * without a network. The stock of ordered goods changes with each sale. That the user has read a file by now is no colleague's change.
 */
export const saidBy = (docs: unknown, areGoods = false): object[] =>
  ([docs].flat() as object[]).map((doc) => {
    const beside = { staff: undefined, companyInfo: undefined, readOrNot: undefined, ...(areGoods && { stockQuantity: undefined }) };
    const said = Object.entries<unknown>({ ...doc, ...beside });
    return Object.fromEntries(
      said.map(([name, part]) => [name, Array.isArray(part) && /merchandise/i.test(name) ? saidBy(part, true) : part]),
    );
  });

/** Whether documents say the same as before. */
export const isUnchanged = (now: unknown, before: unknown): boolean => unit.isEqual(saidBy(now), saidBy(before));
