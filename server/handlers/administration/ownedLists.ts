import { search, withRejected } from '../collection';
import { type Body, refuse } from '../handler';

/** Those in a state. What was sent back waits for its author, as new records do. `states` are those of tabs that have several. */
export const inState = <Row extends Body>(rows: Row[], { status }: Body, states: Record<string, string[] | undefined> = {}): Row[] =>
  search(rows, { status: states[status] ?? withRejected(status) });

/** The record that a client names by its id, or by its number. */
export function oneOf<Row extends Body>(rows: Row[], id: keyof Row & string, asked: Body, number = 'billNo'): Row {
  const name = asked[id] ? id : number;
  return rows.find((row) => asked[name] && String(row[name]) === String(asked[name])) ?? refuse('单据不存在或已被删除');
}
