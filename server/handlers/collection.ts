import type { WrittenDate } from '@/core/unit/dates';
import { type Body, refuse } from './handler';
import { page } from './page';

/** Names and numbers are found by a part of their text. All other fields must be equal. */
const isSearched = (field: string): boolean => /([Nn]ame|No|Component)$/.test(field);

function fits(row: Body, field: string, value: unknown): boolean {
  if (value === undefined || value === null || value === '') return true;
  const own = String(row[field] ?? '');
  if (Array.isArray(value)) return !value.length || value.map(String).includes(own);
  return isSearched(field) ? own.toLowerCase().includes(String(value).toLowerCase()) : own === String(value);
}

/**
 * Finds records by the conditions of a request, which have the names of the records' fields. Conditions that no record has are ignored,
 * unless `names` translates them.
 */
export function search<Row extends object>(rows: Row[], { rel: _rel, ...asked }: Body, names: Record<string, string> = {}): Row[] {
  const conditions = Object.entries(asked)
    .map(([name, value]) => [names[name] ?? name, value] as const)
    .filter(([field]) => rows.some((row) => field in row));
  return rows.filter((row) => conditions.every(([field, value]) => fits(row, field, value)));
}

const missing = '该记录不存在或已被删除';

/**
 * Returns a record if it fits all conditions of the request. If the request names a state, the record must be in it.
 * Names are translated as in `search`.
 */
export const fitting = <Row extends object>(row: Row, asked: Body, names?: Record<string, string>): Row =>
  search([row], asked, names)[0] ?? refuse(missing);

/** Whether a record was created in the given period. A record without a date is in no period. */
export const isWithin =
  ({ startTime, endTime }: Body) =>
  ({ createDate }: { createDate?: WrittenDate }): boolean => {
    const date = Number(createDate ?? undefined) || Date.parse(String(createDate));
    return (!startTime || date >= Date.parse(startTime)) && (!endTime || date <= Date.parse(endTime));
  };

/** The states that belong to a tab: returned records are listed with the new ones. */
export const withRejected = (state: unknown, entered = 'WAIT_SUBMIT'): unknown => (state === entered ? [state, 'ALREADY_REJECT'] : state);

/** The last record for each value of a field. */
export const unique = <Row extends object>(rows: Row[], name: keyof Row): Row[] => [
  ...new Map(rows.map((row) => [row[name], row])).values(),
];

/** The usual methods for a list of records, for use in a table of handlers. `id` is the field with the record's id. */
export function collection<Row extends Body>(rows: Row[], id: keyof Row & string) {
  const find = (given: unknown): Row => {
    return rows.find((row) => String(row[id]) === String(given)) ?? refuse(missing);
  };
  const each = (ids: unknown, from: Body): Row[] =>
    [ids].flat().map((given) => search([find(given)], from)[0] ?? refuse('单据状态已变更，请刷新后重试'));
  return {
    find,
    /** One page of the records that fit the request. */
    list:
      (names?: Record<string, string>) =>
      (asked: Body): ReturnType<typeof page<Row>> =>
        page(search(rows, asked, names), asked),
    /** The record with the given id, if it fits the request. */
    one: (asked: Body): Row => fitting(find(asked[id]), asked),
    change: (changed: Body): void => void Object.assign(find(changed[id]), changed),
    /** Changes all records whose ids the request has under `idsName`, as long as all fit `from`. */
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
