import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';

/** The number, author and date of a bill that was made some days ago, with its approval. */
export function madeBill(kind: string, id: string, createUser: string, days: number, verdict?: 'Already_Ratify' | 'Already_Fail') {
  const billNo = billNumber(kind, id, daysAgo(days));
  if (verdict) decide(billNo, approver, verdict, daysAgo(Math.max(0, days - 1)));
  return { billNo, createUser, createDate: dateTime(days ? daysAgo(days, '10:20') : new Date()) };
}
