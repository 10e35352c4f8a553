import { unit } from '@/core/unit';

/**
 * What documents and their lines say by themselves. The names beside them are looked up, and may be missing after a moment without a
 * network. The stock of ordered goods changes with each sale, that of materials with each piece that is made. That the user has read a file
 * by now is no colleague's change. The first row of a list carries the sum of all, which changes with each new document.
 */
export const saidBy = (docs: unknown, areGoods = false): object[] =>
  ([docs].flat() as object[]).map((doc) => {
    const lookedUp = {
      staff: undefined,
      companyInfo: undefined,
      readOrNot: undefined,
      materials: undefined,
      statisticsOrderInfoVO: undefined,
    };
    const said = Object.entries<unknown>({ ...doc, ...lookedUp, ...(areGoods && { stockQuantity: undefined }) });
    return Object.fromEntries(
      said.map(([name, part]) => [name, Array.isArray(part) && part[0] instanceof Object ? saidBy(part, /merchandise/i.test(name)) : part]),
    );
  });

/** Whether documents say the same as before. */
export const isUnchanged = (now: unknown, before: unknown): boolean => unit.isEqual(saidBy(now), saidBy(before));
