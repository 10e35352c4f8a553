import type { OwnedBill } from '@/api/records/administration/owned';
import type { PaymentRequest } from '@/api/records/people/spendings';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { requestPayment } from '../people/spendings';

/** Assets that the company owns, buys or leases out. */

interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export type Owned<Row> = Row & Flags & { billNo: string; createUser: string };

/** The different names of the field that holds the state. */
type StateName = 'status' | 'state' | 'immovableStatus';

/** The states in which nothing has been decided yet. */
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
    /** A new record from the form data. */
    enter: ({ pageId: _pageId, ...own }: Partial<Row> & { pageId?: number }, userName: string) => create(own as Partial<Row>, userName),
    /** A record that was made some days ago. */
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

/** The requests to pay for something. They are approved together with all other payments. */
export class Payments<Detail> {
  private all: { request: PaymentRequest; detail: Detail }[] = [];

  apply(detail: Detail, payment: Pick<PaymentRequest, 'customerId' | 'customerName' | 'money' | 'remark'>, userName: string): void {
    this.all.push({ request: requestPayment(userName, payment), detail });
  }

  get isOpen(): boolean {
    return this.all.some(({ request }) => request.status === 'Wait_Audit');
  }

  /** Calls `then` for each payment that was decided on since the last call. */
  settle(then: (detail: Detail, isPaid: boolean) => void): void {
    const decided = this.all.filter(({ request }) => request.status !== 'Wait_Audit');
    this.all = this.all.filter((payment) => !decided.includes(payment));
    for (const { request, detail } of decided) then(detail, request.status !== 'Already_Fail');
  }
}
