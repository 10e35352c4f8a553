import type { HrRecord } from '@/api/records/people/hrRecord';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** The server's flags for who may change or approve a record. */
interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export type Stored<Row> = Row & Flags & { billNo: string };

/** The author of the first records. */
const clerk = 'baijie';

/** The states in which nothing has been decided yet. */
const undecided = ['WAIT_SUBMIT', 'ALREADY_REJECT', 'SELF_REVIEW', 'MARK', 'CONDUCT'];

/** Makes the records of one kind, each with an id, a number, and a person. */
export function recordsOf<Row extends HrRecord<string>>(prefix: string, id: keyof Row & string, lastId: number) {
  const nextId = idsAfter(lastId);
  const create = (own: Partial<Row> & Flags, createUser: string, days = 0): Stored<Row> => {
    const newId = nextId();
    const billNo = billNumber(prefix, newId.slice(-4), daysAgo(days));
    return { [id]: newId, billNo, createUser, createDate: dateTime(days ? daysAgo(days) : new Date()), ...own } as unknown as Stored<Row>;
  };
  return {
    /** A new record from the form data. */
    enter: ({ pageId: _pageId, ...own }: Partial<Row> & { pageId?: number }, userName: string) => create(own as Partial<Row>, userName),
    /** A record about a person that was made some days ago. */
    about: (userName: string, status: Row['status'], days: number, own: Partial<Row> & Flags = {}): Stored<Row> => {
      const { staffId, staffNo, staffName, departmentId, departmentName } = findStaff(userName)!;
      const named = { staffId, staffNo, staffName, departmentId, departmentName, status } as Partial<Row>;
      const record = create({ ...named, ...own }, clerk, days);
      if (status === 'ABATE') decide(record.billNo, approver, 'Already_Fail', daysAgo(days - 1), '材料不全');
      else if (!undecided.includes(status!)) decide(record.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
      return record;
    },
  };
}
