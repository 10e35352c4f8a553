import type { Body } from '../handler';
import { type AuditState, auditStateOf } from './auditStates';

/** What the approvals of a kind are called, and where its bills are opened. */
export interface KindName<Row> {
  type: string;
  name: string;
  /** The route of its list. */
  path: string;
  /** Which rows are of this kind, where others stand among them. */
  has?: (row: Row) => boolean;
  /** Its rows as they are by now, where some move on by themselves. */
  current?: () => readonly Row[];
  /** States that say something else of the approval than they do in other kinds. */
  means?: { [state: string]: AuditState };
  /** What details are opened with besides id and number, or a `status` that isn't the one of the approval. */
  opens?: (row: Row) => object;
  /** Whether the user may decide, where `isAudit` of the row is not all that says so. */
  isAudit?: (row: Row) => boolean | undefined;
  /** Who decides on it now, where that isn't whoever leads its author. */
  asked?: (row: Row) => string[] | undefined;
}

interface Rows<Row> {
  rows: () => readonly Row[];
  /** By which clients name a bill, its number, and where its state stands. */
  id?: keyof Row & string;
  billNo: keyof Row & string;
  state: (keyof Row & string) | ((row: Row) => string);
}

/** A bill as approvals know it. */
export interface Bill {
  billNo: string;
  id?: string;
  auditState: AuditState;
  isAudit?: boolean;
  /** Who entered it, where it was there at first. */
  createUser?: string;
  asked?: string[];
  /** What its details are opened with. */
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

/** Those whose course `approvedBills` sees to. */
export const withCourse: ApprovedKind[] = [];
