import { asOlder } from '@/core/firstFilled';
import { isSame } from '@/core/trees';

/** Route parameters that aren't from the row: a list adds them when it opens the detail. */
const ofRoute = ['authorityId', 'pointList', 'path', 'refresh', 'tabValue', 'subject', 'searchData', '_sourceType'];

/**
 * A document as it was read, with the fields that only its row in the list has: whoever changes a document sends all of it. The row may be
 * older, so its state isn't taken over. Its lists of lines are marked as older, so that `firstFilled` prefers those of the document.
 */
export function withRow<Doc extends object>(found: Doc, row: object, stateName?: string): Doc {
  const known = Object.entries(row)
    .filter(([name]) => ![...ofRoute, stateName].includes(name) && !/(state|status)$/i.test(name))
    .map(([name, value]) => [name, Array.isArray(value) ? asOlder(value) : value]);
  return { ...Object.fromEntries(known), ...found };
}

const names = /(^id|Id)$/;

/** The ids by which the document is asked for: they hold even if the rest of its row is out of date. */
export const idsIn = (row: object, asked: object): object => {
  const ids = Object.entries(asked).flatMap(([name, value]) => (value && names.test(name) ? [value] : []));
  return Object.fromEntries(Object.entries(row).filter(([name, value]) => names.test(name) && ids.some((id) => isSame(id, value))));
};
