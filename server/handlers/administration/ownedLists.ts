import { search, withRejected } from '../collection';
import { type Body, refuse } from '../handler';

/** The records in a state. Returned ones are listed with the new ones. `states` names the tabs that have several states. */
export const inState = <Row extends Body>(rows: Row[], { status }: Body, states: Record<string, string[] | undefined> = {}): Row[] =>
  search(rows, { status: states[status] ?? withRejected(status) });

/** Finds a record by its id, or by its number. */
export function oneOf<Row extends Body>(rows: Row[], id: keyof Row & string, asked: Body, number = 'billNo'): Row {
  const name = asked[id] ? id : number;
  return rows.find((row) => asked[name] && String(row[name]) === String(asked[name])) ?? refuse('单据不存在或已被删除');
}
