import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';

/** The server's flags for who may change or approve a record. */
interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export type StoredRecord<Row> = Row & Flags & { createUser: string; createDate: string };

/** The names of the fields that hold the id, the number and the state of a record. */
interface Names<Row> {
  prefix: string;
  id: keyof Row & string;
  billNo: keyof Row & string;
  state: keyof Row & string;
}

/** The states in which nothing has been decided yet. */
const undecided = /submit$|reject$|wait_(up_)?audit$|wait_edit$|wait_approve$/i;

/** Makes the records of one kind. Older ones get the approval that their state needs. */
export function adminRecords<Row extends object>({ prefix, id, billNo, state }: Names<Row>, lastId: number) {
  const nextId = idsAfter(lastId);
  return (own: Partial<Row> & Flags, createUser: string, days = 0): StoredRecord<Row> => {
    const newId = nextId();
    const date = days ? daysAgo(days) : new Date();
    const number = billNumber(prefix, newId.slice(-4), date);
    const record = { [id]: newId, [billNo]: number, createUser, createDate: dateTime(date), ...own } as StoredRecord<Row>;
    const status = String(own[state] ?? '');
    if (status && !undecided.test(status)) {
      const isRefused = /invalid$/i.test(status);
      decide(number, approver, isRefused ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1), isRefused ? '材料不全' : '');
    }
    return record;
  };
}
