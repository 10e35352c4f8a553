import type { WrittenDate } from '@/core/unit/dates';
import { type Body, refuse } from './handler';
import { page } from './page';

/** Names, of components too, and numbers are searched for by a part of them, everything else by its whole value. */
const isSearched = (field: string): boolean => /([Nn]ame|No|Component)$/.test(field);

function fits(row: Body, field: string, value: unknown): boolean {
  if (value === undefined || value === null || value === '') return true;
  const own = String(row[field] ?? '');
  if (Array.isArray(value)) return !value.length || value.map(String).includes(own);
  return isSearched(field) ? own.toLowerCase().includes(String(value).toLowerCase()) : own === String(value);
}

/**
 * The records that fit what a client asks for under the names of their fields. Names that none of them has are passed over, unless
 * `names` translates them.
 */
export function search<Row extends object>(rows: Row[], { rel: _rel, ...asked }: Body, names: Record<string, string> = {}): Row[] {
  const conditions = Object.entries(asked)
    .map(([name, value]) => [names[name] ?? name, value] as const)
    .filter(([field]) => rows.some((row) => field in row));
  return rows.filter((row) => conditions.every(([field, value]) => fits(row, field, value)));
}

const missing = '该记录不存在或已被删除';

/**
 * The record of a detail, as long as it fits what else the request says of it: one that names a state finds it only in that.
 * Names are translated as in `search`.
 */
export const fitting = <Row extends object>(row: Row, asked: Body, names?: Record<string, string>): Row =>
  search([row], asked, names)[0] ?? refuse(missing);

/** Whether a record was made in the time that is asked for. One without a date was made in none. */
export const isWithin =
  ({ startTime, endTime }: Body) =>
  ({ createDate }: { createDate?: WrittenDate }): boolean => {
    const date = Number(createDate ?? undefined) || Date.parse(String(createDate));
    return (!startTime || date >= Date.parse(startTime)) && (!endTime || date <= Date.parse(endTime));
  };

/** The states that a client means: what was sent back waits for its author, as what was just entered does. */
export const withRejected = (state: unknown, entered = 'WAIT_SUBMIT'): unknown => (state === entered ? [state, 'ALREADY_REJECT'] : state);

/** One record for each value of a field. */
export const unique = <Row extends object>(rows: Row[], name: keyof Row): Row[] => [
  ...new Map(rows.map((row) => [row[name], row])).values(),
];

/** The usual methods of a list of records, to be named in a table of handlers. `id` is the field by which clients name one. */
export function collection<Row extends Body>(rows: Row[], id: keyof Row & string) {
  const find = (given: unknown): Row => {
    return rows.find((row) => String(row[id]) === String(given)) ?? refuse(missing);
  };
  const each = (ids: unknown, from: Body): Row[] => [ids].flat().map((given) => fitting(find(given), from));
  return {
    find,
    /** One page of those that fit. */
    list:
      (names?: Record<string, string>) =>
      (asked: Body): ReturnType<typeof page<Row>> =>
        page(search(rows, asked, names), asked),
    /** See `fitting`. */
    one: (asked: Body): Row => fitting(find(asked[id]), asked),
    change: (changed: Body): void => void Object.assign(find(changed[id]), changed),
    /** Moves the records whose ids stand under a name on to their next state, as long as all are where `from` says. */
    move:
      (idsName: string, next: Partial<Row> | ((asked: Body) => Partial<Row>), from: Body = {}) =>
      (asked: Body): void =>
        each(asked[idsName], from).forEach((row) => void Object.assign(row, typeof next === 'function' ? next(asked) : next)),
    remove:
      (idsName: string, from: Body = {}) =>
      (asked: Body): void =>
        each(asked[idsName], from).forEach((row) => void rows.splice(rows.indexOf(row), 1)),
  };
}
