import { isSame } from '@/core/trees';

/** What a list adds to a row when it opens the detail. */
const ofRoute = ['authorityId', 'pointList', 'path', 'refresh', 'tabValue', 'subject', 'searchData', '_sourceType'];

const isGoods = (value: unknown): boolean =>
  Array.isArray(value) && value.some((line) => Object.keys(Object(line)).some((name) => /product|goods|material/i.test(name)));

/**
 * A document as it was read, with what only its row in the list says: whoever changes it sends all of it. The row may be older, so the
 * state is left to the record. So are goods, where that has any: the row may call the same lines by another name.
 */
export function withRow<Doc extends object>(found: Doc, row: object, stateName?: string): Doc {
  const hasGoods = Object.values(found).some(isGoods);
  const known = Object.entries(row).filter(
    ([name, value]) => ![...ofRoute, stateName].includes(name) && !/(state|status)$/i.test(name) && !(hasGoods && isGoods(value)),
  );
  return { ...Object.fromEntries(known), ...found };
}

const names = /(^id|Id)$/;

/** Whether a list that was read again has the same document there. Some have no id of their own, but a number. */
export const isSameRow = <Doc extends object>(row: Doc, before: Doc): boolean =>
  Object.entries(before).every(([name, id]) => !/(^id|Id|No)$/.test(name) || isSame(id, row[name as keyof Doc]));

/** Of a row that is out of date still holds what the document itself is asked for by. */
export const idsIn = (row: object, asked: object): object => {
  const ids = Object.entries(asked).flatMap(([name, value]) => (value && names.test(name) ? [value] : []));
  return Object.fromEntries(Object.entries(row).filter(([name, value]) => names.test(name) && ids.some((id) => isSame(id, value))));
};
