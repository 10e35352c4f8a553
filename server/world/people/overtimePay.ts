import type { Amount } from '@/core/unit/money';
import type { OvertimeRule, OvertimeStandard, OvertimeType } from '@/api/records/people/overtimePay';
import type { RequestState } from '@/api/records/people/leave';
import { billNumber } from '../dates';
import { type Requested, requested } from './leave';
import { idsAfter } from '../record';
import { staffOf } from '../staff';

const nextId = idsAfter(8000);

/** A record with two numbers. `billNo` is given when it is approved. */
type Priced = Omit<Requested, 'billNo'> & { sqBillNo: string; billNo: string | undefined };

function pricedBy(letters: string, id: string, userName: string, status: RequestState, days: number): Priced {
  const { billNo: sqBillNo, ...request } = requested(`${letters}SQ`, id, userName, status, days);
  return { ...request, sqBillNo, billNo: status === 'RATIFY' ? billNumber(letters, id) : undefined };
}

export type StoredStandard = OvertimeStandard & Priced;

const people = (departmentId: string) =>
  staffOf(departmentId).map(({ staffId, staffName, staffNo, departmentName }) => ({
    staffId,
    staffName,
    staffNo,
    departmentId,
    departmentName,
  }));

export function standardOf(
  userName: string,
  status: RequestState,
  days: number,
  type: OvertimeType,
  own: Partial<StoredStandard> = {},
): StoredStandard {
  const standardId = nextId();
  return { standardId, ...pricedBy('JBF', standardId, userName, status, days), type, money: 35, staffList: people('506'), ...own };
}

export const standards: StoredStandard[] = [
  standardOf('fuxiaohong', 'WAIT_SUBMIT', 0, 'WEEKEND'),
  standardOf('fuxiaohong', 'ALREADY_REJECT', 2, 'HOLIDAY', { money: 12.5 }),
  standardOf('fuxiaohong', 'CONDUCT', 1, 'HOLIDAY', { money: 60, staffList: people('504') }),
  standardOf('fuxiaohong', 'CONDUCT', 1, 'WORKING', { isStart: false, isAudit: false }),
  standardOf('fuxiaohong', 'RATIFY', 30, 'WORKING', { money: 28 }),
  // A standard without an amount or people
  standardOf('baijie', 'RATIFY', 40, 'WEEKEND', { money: undefined, staffList: undefined }),
  standardOf('baijie', 'ABATE', 50, 'WEEKEND'),
  standardOf('baijie', 'ABATE', 55, 'WORKING', { deleteSign: false }),
];

export type StoredRule = OvertimeRule & Priced;

export function ruleOf(userName: string, status: RequestState, days: number, minute: Amount): StoredRule {
  const ruleId = nextId();
  return { ruleId, ...pricedBy('JBQ', ruleId, userName, status, days), minute };
}

export const rules: StoredRule[] = [
  ruleOf('fuxiaohong', 'WAIT_SUBMIT', 0, '15'),
  ruleOf('fuxiaohong', 'CONDUCT', 1, '20'),
  ruleOf('fuxiaohong', 'RATIFY', 60, '30'),
  ruleOf('baijie', 'ABATE', 90, undefined),
];
