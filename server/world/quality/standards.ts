import type { ExecutionStandard, StandardState } from '@/api/records/quality/executionStandards';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { idsAfter } from '../record';

export interface StoredStandard extends ExecutionStandard {
  billNo: string;
  status: StandardState;
  isAudit?: boolean;
}

const nextId = idsAfter(7400);

export function standardOf(createUser: string, entry: Partial<StoredStandard>, date = new Date()): StoredStandard {
  const id = nextId();
  return { id, billNo: billNumber('BZ', id, date), status: 'WAIT_SUBMIT', createDate: dateTime(date), createUser, ...entry };
}

function first(status: StandardState, standard: string, productIds: string[], days: number, own?: Partial<StoredStandard>): StoredStandard {
  const itemList = productIds.map((productId) => ({ productId, productName: findGoods(productId)!.productName }));
  const made = standardOf('luwenbo', { status, standard, itemList, ...own }, daysAgo(days, '14:20'));
  if (status === 'APPROVED') decide(made.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (status === 'INVALID') decide(made.billNo, approver, 'Already_Fail', daysAgo(days - 1), '标准已废止，请引用新版');
  if (status === 'ALREADY_REJECT') decide(made.billNo, approver, 'ALREADY_REJECT', daysAgo(days - 1), '请补充年份');
  return made;
}

export const standards: StoredStandard[] = [
  first('WAIT_SUBMIT', 'Q/HZ 012-2026', ['7100', '7101'], 1),
  first('ALREADY_REJECT', 'JC/T 2195', ['7102'], 4),
  // The platform leaves out empty fields, and the author has left the company.
  first('WAIT_SUBMIT', '', [], 6, { itemList: undefined, standard: undefined, createUser: 'gone' }),
  first('WAIT_AUDIT', 'GB 18582-2020', ['7003'], 2),
  // A record that another user has to approve
  first('WAIT_AUDIT', 'QB/T 2189-2013', ['7200', '7201'], 3, { isAudit: false }),
  first('APPROVED', 'GB/T 4100-2015', ['7001', '7002', '7103', '7104', '7105', '7106', '7107', '7108'], 40),
  first('INVALID', 'GB/T 4100-2006', ['7001'], 400),
];
