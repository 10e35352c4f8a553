/*
 * Keeps drawing sync requests in the array `drawingSyncs`, which is filled with sample records
 * when the module loads. `newSync` is the one way a record is made: it takes an id from the shared
 * counter, lets `madeBill` produce the number, date and decision, and merges these with the form
 * data. `seed` only prepares an entry with the supplier's name and passes it to `newSync`.
 */
import type { DrawingSync, DrawingSyncEntry, DrawingSyncState } from '@/api/records/equipment/drawingSync';
import { billNumber, daysAgo } from '../dates';
import { madeBill } from './madeBills';
import { findPartner } from '../partners';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

export interface StoredSync extends DrawingSync {
  drawingSyncId: string;
  applyNo: string;
  status: DrawingSyncState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

const nextId = idsAfter(76_500);

/** The number that a request gets when it is approved. */
export const approvalNo = ({ drawingSyncId }: StoredSync, days = 0): string => billNumber('TZPZ', drawingSyncId, daysAgo(days));

/**
 * The entry is spread first, so the generated id, number, author, date and status win over fields
 * of the same name in the form data.
 */
export function newSync(entry: DrawingSyncEntry, createUser: string, days = 0, status: DrawingSyncState = 'WAIT_SUBMIT'): StoredSync {
  const drawingSyncId = nextId();
  // Only these two states have been decided. For the others the verdict stays undefined, and
  // `madeBill` then records no decision.
  const verdict = status === 'Approved' ? 'Already_Ratify' : status === 'EXPIRED' ? 'Already_Fail' : undefined;
  const { billNo: applyNo, ...made } = madeBill('TZTB', drawingSyncId, createUser, days, verdict);
  const sync: StoredSync = { ...entry, ...made, drawingSyncId, applyNo, status, staffName: findStaff(createUser)?.staffName };
  // `days - 1` matches the day on which `madeBill` dates the decision: a request made 9 days ago
  // is decided 8 days ago, and its approval number carries that same day.
  return status === 'Approved' ? { ...sync, approvalNo: approvalNo(sync, days - 1) } : sync;
}

const seed = (companyId: string, sheetTypes: string[], status: DrawingSyncState, days: number): StoredSync =>
  newSync({ supplierId: companyId, supplierName: findPartner(companyId)?.companyName, sheetTypes }, 'wangyang', days, status);

export const drawingSyncs: StoredSync[] = [
  seed('2006', ['二维', '简图'], 'WAIT_SUBMIT', 0),
  seed('2007', ['三维'], 'ALREADY_REJECT', 4),
  seed('2012', ['二维', '三维', '简图'], 'PENDING', 1),
  // A record that another user has to approve
  { ...seed('2016', ['二维'], 'PENDING', 2), isStart: false, isAudit: false },
  seed('2006', ['二维', '三维'], 'Approved', 9),
  seed('2015', ['简图'], 'EXPIRED', 30),
  // The platform leaves out empty fields.
  { ...seed('2011', [], 'EXPIRED', 33), supplierName: undefined, sheetTypes: undefined, staffName: undefined },
];
