import type { Body } from '../handler';
import { type AuditState, auditStateOf } from './auditStates';

/** The name of an approval, and the screen that opens its bills. */
export interface KindName<Row> {
  type: string;
  name: string;
  /** The route of the list. */
  path: string;
  /** Which rows are of this kind, if the table also has others. */
  has?: (row: Row) => boolean;
  /** The rows in their present state, if some move on by themselves. */
  current?: () => readonly Row[];
  /** States that have another meaning for the approval than in other kinds. */
  means?: { [state: string]: AuditState };
  /** Further parameters for opening the details, besides id and number, or another `status` than that of the approval. */
  opens?: (row: Row) => object;
  /** Whether the user may decide, if this doesn't only depend on `isAudit` of the row. */
  isAudit?: (row: Row) => boolean | undefined;
  /** The people who decide now, if this isn't the author's superior. */
  asked?: (row: Row) => string[] | undefined;
}

interface Rows<Row> {
  rows: () => readonly Row[];
  /** The fields of a bill that hold its id, its number and its state. */
  id?: keyof Row & string;
  billNo: keyof Row & string;
  state: (keyof Row & string) | ((row: Row) => string);
}

/** A bill with the data that approvals need. */
export interface Bill {
  billNo: string;
  id?: string;
  auditState: AuditState;
  isAudit?: boolean;
  /** The author. Undefined for some of the first records. */
  createUser?: string;
  asked?: string[];
  /** The parameters for opening the details. */
  busData: Body;
}

export interface ApprovedKind {
  type: string;
  name: string;
  path: string;
  bills: () => Bill[];
}

export function kindOf<Row extends object>(kind: KindName<Row>, { rows, id, billNo, state }: Rows<Row>): ApprovedKind {
  const { type, name, path, has = () => true, means = {}, opens, asked } = kind;
  const stateOf = typeof state === 'function' ? state : (row: Row) => String(row[state]);
  const mayDecide = kind.isAudit ?? ((row: Row & { isAudit?: boolean }) => row.isAudit);
  const billOf = (row: Row & { createUser?: string }): Bill => {
    const auditState = means[stateOf(row)] ?? auditStateOf(stateOf(row));
    const known = { billNo: String(row[billNo]), isAudit: mayDecide(row), createUser: row.createUser };
    const named = id && { [id]: String(row[id]) };
    return {
      ...known,
      id: id === billNo ? undefined : id && String(row[id]),
      auditState,
      asked: asked?.(row),
      busData: { ...known, ...named, status: auditState, ...opens?.(row) },
    };
  };
  return { type, name, path, bills: () => rows().filter(has).map(billOf) };
}

/** The kinds whose states are handled by `approvedBills`. */
export const withCourse: ApprovedKind[] = [];
