import type { Lease, LeaseState } from '@/api/records/administration/leases';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { feeUnits } from './feeUnits';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

interface StoredLease extends Lease {
  leaseId: string;
  billNo: string;
  state: LeaseState;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
  /** The time at which an approved lease begins. */
  beginsAt?: number;
}

const nextId = idsAfter(88_000);

export function leaseOf(entry: Partial<Lease>, createUser: string, state: LeaseState, date = new Date()): StoredLease {
  const leaseId = nextId();
  return { ...entry, leaseId, billNo: billNumber('ZR', leaseId.slice(-4), date), state, createUser, createDate: dateTime(date) };
}

function entered(state: LeaseState, days: number, more: Partial<StoredLease> = {}): StoredLease {
  const { departmentId: deptId, departmentName: deptName, departmentProperty: deptNature } = findStaff('zhoujianguo')!;
  const { unitId: customerId, unitName: customerName, rate: addTaxRate } = feeUnits.find(({ cost }) => cost === '租赁费')!;
  const terms = { rentCycle: 3, leaseStartTime: inDays(3 - days), leaseEndTime: inDays(368 - days), rentTerm: 12, moneyBond: '30000' };
  const lease = {
    ...leaseOf(
      { deptId, deptName, deptNature, customerId, customerName, addTaxRate },
      days % 2 ? 'baijie' : 'zhoujianguo',
      state,
      daysAgo(days),
    ),
    type: '临时仓库',
    rentType: 'Month' as const,
    moneyMonth: '15000',
    ...terms,
    ...more,
  };
  if (state === 'Invalid') decide(lease.billNo, approver, 'Already_Fail', daysAgo(days - 1));
  if (state === 'Already_Audit' || state === 'Rent_In') decide(lease.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  return lease;
}

/** A single rent has no terms for months. */
const once: Partial<StoredLease> = {
  rentType: 'Single',
  moneyBond: undefined,
  rentCycle: undefined,
  rentTerm: undefined,
  leaseStartTime: undefined,
  leaseEndTime: undefined,
};

export const leases: StoredLease[] = [
  entered('WAIT_SUBMIT', 0),
  entered('WAIT_SUBMIT', 1, { ...once, type: '展会用折叠舞台、灯光音响与三十套桌椅', moneyMonth: '4800' }),
  entered('ALREADY_REJECT', 4),
  entered('Wait_Audit', 1, { ...once, type: '汽车起重机', moneyMonth: '2600' }),
  entered('Wait_Audit', 2, { isStart: false, isAudit: false }),
  entered('Already_Audit', 6),
  entered('Rent_In', 100),
  entered('Rent_In', 300, { type: '办公楼三层', rentType: undefined, moneyMonth: '22000.5', deptName: undefined }),
  entered('Invalid', 40),
  entered('Invalid', 50, { deleteSign: false }),
];

/** The time between the approval of a lease and its beginning. */
const handover = 8_000;

export const beginSoon = (lease: StoredLease): void => void (lease.beginsAt = Date.now() + handover);

/** The day on which a lease ends. */
function endOf({ leaseStartTime, rentTerm }: Lease): string | undefined {
  if (!leaseStartTime || !rentTerm) return undefined;
  const end = new Date(`${leaseStartTime.slice(0, 10)}T12:00:00`);
  end.setMonth(end.getMonth() + Number(rentTerm));
  return end.toLocaleDateString('sv');
}

/** Extends a lease by some months, from the given day on. */
export const renew = (lease: StoredLease, from: Lease['leaseStartTime'], months: Lease['rentTerm']): void =>
  void Object.assign(lease, {
    leaseEndTime: endOf({ leaseStartTime: from, rentTerm: months }),
    rentTerm: math.add(lease.rentTerm, months),
  });

/** The leases. Those that are due begin now. */
export function currentLeases(): StoredLease[] {
  for (const lease of leases.filter(({ beginsAt, state }) => state === 'Already_Audit' && beginsAt && beginsAt <= Date.now()))
    Object.assign(lease, { state: 'Rent_In', leaseEndTime: endOf(lease) });
  return leases;
}
