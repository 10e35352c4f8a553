import { asOlder } from '@/core/firstFilled';
import { isSame } from '@/core/trees';

/** What a list adds to a row when it opens the detail. */
const ofRoute = ['authorityId', 'pointList', 'path', 'refresh', 'tabValue', 'subject', 'searchData', '_sourceType'];

/**
 * A document as it was read, with what only its row in the list says: whoever changes it sends all of it. The row may be older, so the
 * state is left to the record. So is the choice of its lines, which the row may call by another name: `firstFilled` knows these as older.
 */
export function withRow<Doc extends object>(found: Doc, row: object, stateName?: string): Doc {
  const known = Object.entries(row)
    .filter(([name]) => ![...ofRoute, stateName].includes(name) && !/(state|status)$/i.test(name))
    .map(([name, value]) => [name, Array.isArray(value) ? asOlder(value) : value]);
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
