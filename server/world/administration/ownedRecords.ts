import type { OwnedBill } from '@/api/records/administration/owned';
import type { PaymentRequest } from '@/api/records/people/spendings';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { requestPayment } from '../people/spendings';

/** What the company owns, buys or lets. */

interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export type Owned<Row> = Row & Flags & { billNo: string; createUser: string };

/** Where the records of some kinds have their state. */
type StateName = 'status' | 'state' | 'immovableStatus';

/** Nobody has decided on these yet. */
const undecided = ['WAIT_SUBMIT', 'ALREADY_REJECT', 'Wait_Audit', 'WAIT', 'WAITSUPERIOR'];
const refused = ['Invalid', 'CANCEL'];

/** Makes the records of one kind, each with an id and a number. */
export function ownedRecords<Row extends OwnedBill>(
  prefix: string,
  id: keyof Row & string,
  lastId: number,
  state: keyof Row & StateName = 'status' as keyof Row & StateName,
) {
  const nextId = idsAfter(lastId);
  const create = (own: Partial<Row> & Flags, createUser: string, days = 0): Owned<Row> => {
    const newId = nextId();
    const billNo = billNumber(prefix, newId.slice(-4), daysAgo(days));
    return { [id]: newId, billNo, createUser, createDate: dateTime(days ? daysAgo(days) : new Date()), ...own } as unknown as Owned<Row>;
  };
  return {
    /** A new one, as a client has entered it. */
    enter: ({ pageId: _pageId, ...own }: Partial<Row> & { pageId?: number }, userName: string) => create(own as Partial<Row>, userName),
    /** One of some days ago. */
    made: (
      createUser: string,
      status: NonNullable<Row[keyof Row & StateName]> & string,
      days: number,
      own: Partial<Row> & Flags = {},
    ): Owned<Row> => {
      const record = create({ [state]: status, ...own } as Partial<Row> & Flags, createUser, days);
      if (refused.includes(status)) decide(record.billNo, approver, 'Already_Fail', daysAgo(days - 1), '预算已用完，明年再议');
      else if (!undecided.includes(status)) decide(record.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
      return record;
    },
  };
}

/** What was applied for to pay something. Whoever approves payments decides on it. */
export class Payments<Detail> {
  private all: { request: PaymentRequest; detail: Detail }[] = [];

  apply(detail: Detail, payment: Pick<PaymentRequest, 'customerId' | 'customerName' | 'money' | 'remark'>, userName: string): void {
    this.all.push({ request: requestPayment(userName, payment), detail });
  }

  get isOpen(): boolean {
    return this.all.some(({ request }) => request.status === 'Wait_Audit');
  }

  /** Hands on what has been decided since it was last asked. */
  settle(then: (detail: Detail, isPaid: boolean) => void): void {
    const decided = this.all.filter(({ request }) => request.status !== 'Wait_Audit');
    this.all = this.all.filter((payment) => !decided.includes(payment));
    for (const { request, detail } of decided) then(detail, request.status !== 'Already_Fail');
  }
}
