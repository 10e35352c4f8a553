import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';

/** What the server says about who may go on with a record. */
interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export type StoredRecord<Row> = Row & Flags & { createUser: string; createDate: string };

/** Under which names records of a kind have their id, their number and their state. */
interface Names<Row> {
  prefix: string;
  id: keyof Row & string;
  billNo: keyof Row & string;
  state: keyof Row & string;
}

/** Nobody has decided on these yet. */
const undecided = /submit$|reject$|wait_(up_)?audit$|wait_edit$|wait_approve$/i;

/** Makes the records of one kind. One of some days ago has been approved as far as its state says. */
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
