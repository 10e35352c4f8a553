/*
 * Keeps three lists of leases, one for each kind, and carries a lease from its application to its
 * beginning. enterLease makes a draft, numberLease gives it a lease number, and currentLeases
 * begins approved leases whose first day has come before it returns the list. Beginning a lease
 * also touches the asset ledger: letting marks an asset as rented, and a finance lease adds a new
 * one. The first leases are made while the module loads, and those for letting draw on shared
 * queues of assets, so their order matters.
 */
import type { Lease, LeaseState } from '@/api/records/finance/fixedAssets';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { changeAsset, enterAsset, fixedAssets, offeredAssets } from './assets';
import { customers, suppliers } from '../partners';
import { type Body, idsAfter } from '../record';

/** Assets that the company rents, leases, or leases out. */

export type LeaseKind = 'ordinary' | 'finance' | 'letting';
export type StoredLease = Lease & Body & { leaseId: string; applyNo: string; rentStatus: LeaseState; createUser: string };

/**
 * For each kind: the extra field that repeats the lease's id, the prefix of the application number
 * and the prefix of the lease number.
 */
const kinds = {
  ordinary: { id: 'generalId', applied: 'ZLSQ', begun: 'ZL' },
  finance: { id: 'financingId', applied: 'RZSQ', begun: 'RZ' },
  letting: { id: 'rentId', applied: 'CZSQ', begun: 'CZ' },
} as const;

const nextId = idsAfter(87_100);

/**
 * The form data come first, so that the looked-up asset names, the new id, the state and the
 * author replace whatever the form holds under those names. A product or asset that isn't found
 * adds nothing, and the form's own values stay.
 */
export function enterLease(kind: LeaseKind, body: Body, createUser: string, date = new Date()): StoredLease {
  const leaseId = nextId();
  const { id, applied } = kinds[kind];
  const offered = offeredAssets.find(({ productId }) => productId === String(body['productId']));
  const own = kind === 'letting' && fixedAssets.find(({ fixedId }) => fixedId === String(body['fixedId']));
  return {
    ...body,
    ...(offered && { assetsName: offered.productName, assetsCategory: offered.assetsCategory, subjectName: offered.subjectName }),
    ...(own && { providerName: own.providerName }),
    leaseId,
    [id]: leaseId,
    applyNo: billNumber(applied, leaseId.slice(-4), date),
    rentStatus: 'WAIT_SUBMIT',
    rentNo: undefined,
    createUser,
    createDate: dateTime(date),
  };
}

/** Begins a lease on its first day, but not before its approval. */
function begin(kind: LeaseKind, lease: StoredLease): void {
  // Setting the state here keeps currentLeases from beginning the same lease again, which for a
  // finance lease would enter a second asset.
  lease.rentStatus = 'RENDED';
  const { assetsName, assetsCategory, subjectName, providerName, customerName, monthRentAmount, rentTerm } = lease;
  if (kind === 'letting') changeAsset(lease.fixedId, { useStatus: 'RENTED', customerName, businessTime: lease.rentStartTime });
  if (kind !== 'finance') return;
  // A leased asset enters the ledger at the sum of its rents: 12500.5 a month for 24 months gives
  // 300012.
  const originValue = Number(monthRentAmount) * Number(rentTerm);
  const entered = enterAsset({ assetsName, assetsCategory, subjectName, providerName, originValue, assetsSource: 'FINANCELEASE' });
  // The lease keeps the id of the new ledger asset, which later changes to that asset need.
  Object.assign(lease, { fixedId: entered.fixedId, assetsNo: entered.assetsNo });
}

const today = (): string => inDays(0);

/**
 * Leases begin when somebody reads the list, as no timer does it. Read through this function
 * rather than from leases, or a due lease still shows as APPROVE.
 */
export function currentLeases(kind: LeaseKind): StoredLease[] {
  // The dates are compared as text, which works as long as both start with the year. A missing
  // start date becomes 'undefined', which sorts after the digits, so such a lease isn't due.
  const due = leases[kind].filter(
    ({ rentStatus, rentStartTime }) => rentStatus === 'APPROVE' && String(rentStartTime).slice(0, 10) <= today(),
  );
  due.forEach((lease) => begin(kind, lease));
  return leases[kind];
}

/**
 * The lease number shares its last four digits with the application number; only the prefix and
 * the date part can differ.
 */
export const numberLease = (kind: LeaseKind, lease: StoredLease): void =>
  void (lease.rentNo = billNumber(kinds[kind].begun, lease.leaseId.slice(-4)));

/** The assets for the first leases, each used once. Those that are already leased out come first, then unused ones. */
const rented = fixedAssets.filter(({ useStatus }) => useStatus === 'RENTED');
/**
 * Stored machines come first, then accepted ones, then those in use. The queue is filled before
 * the finance leases below add their machines, so it doesn't contain them.
 */
const lettable = ['STORAGE', 'ACCEPTED', 'USING'].flatMap((status) =>
  fixedAssets.filter(({ useStatus, assetsCategory }) => useStatus === status && assetsCategory === 'MACHINE'),
);

const enter = (kind: LeaseKind, state: LeaseState, days: number, more: Body = {}): StoredLease => {
  const partner = kind === 'letting' ? customers[days % customers.length]! : suppliers[days % suppliers.length]!;
  // A running lease prefers an asset that is already rented and falls back on a free one. A
  // cancelled lease only looks at the first free asset and leaves it in the queue, because it
  // doesn't occupy it. The others remove theirs, so that no two of them share an asset.
  const letFixed = kind === 'letting' && ((state === 'RENDED' && rented.shift()) || (state === 'CANCEL' ? lettable[0] : lettable.shift()));
  const asset = letFixed
    ? { fixedId: letFixed.fixedId, assetsName: letFixed.assetsName, assetsNo: letFixed.assetsNo }
    : { productId: kind === 'finance' ? '8804' : '8802', assetsNo: undefined };
  // The start day is 15 days after the entry. The approved lease from 6 days ago thus starts 9
  // days from now and isn't due yet.
  const lease = enterLease(
    kind,
    {
      ...asset,
      customerId: partner.companyId,
      customerName: partner.companyName,
      providerName: kind === 'finance' ? '南京天工机械有限公司' : undefined,
      monthRentAmount: 12500.5,
      deposit: 3e4,
      [kind === 'letting' ? 'putPeriod' : 'paymentPeriod']: 3,
      rentTerm: 24,
      rentStartTime: inDays(15 - days),
      ...(kind === 'ordinary' && { departmentId: '506', departmentName: '生产部', departmentType: 'product' }),
    },
    'wangfang',
    daysAgo(days, '14:20'),
  );
  // enterLease makes drafts only, so the state is set afterwards. The extra fields follow and can
  // blank what the form data filled in.
  Object.assign(lease, { rentStatus: state }, more);
  if (['APPROVE', 'RENDED', 'USING'].includes(state)) {
    // The decision is dated one day after the entry: a lease entered 6 days ago was approved 5
    // days ago.
    decide(lease.applyNo, approver, 'Already_Ratify', daysAgo(days - 1));
    numberLease(kind, lease);
  }
  if (state === 'CANCEL') decide(lease.applyNo, approver, 'Already_Fail', daysAgo(days - 1), '租金高于市场价');
  return lease;
};

const everywhere = (kind: LeaseKind): StoredLease[] => [
  enter(kind, 'WAIT_SUBMIT', 0),
  enter(kind, 'WAIT_SUBMIT', 1, { continueRent: 'CONTINUERENT' }),
  // The server leaves out the empty fields of a draft.
  enter(kind, 'WAIT_SUBMIT', 2, {
    assetsName: undefined,
    customerName: undefined,
    monthRentAmount: undefined,
    deposit: undefined,
    rentTerm: undefined,
    rentStartTime: undefined,
  }),
  enter(kind, 'ALREADY_REJECT', 4),
  enter(kind, 'WAIT', 3),
  enter(kind, 'WAIT', 5, { isStart: false, isAudit: false }),
  enter(kind, 'APPROVE', 6),
  enter(kind, 'CANCEL', 50),
  enter(kind, 'CANCEL', 51, { deleteSign: false }),
];

const started = (kind: LeaseKind, state: LeaseState, days: number, more?: Body): StoredLease => {
  const lease = enter(kind, state, days, more);
  if (kind === 'letting') changeAsset(lease.fixedId, { useStatus: 'RENTED', customerName: lease.customerName });
  if (kind === 'finance') {
    begin(kind, lease);
    // begin has just set RENDED, so the wanted state is put back. It has also stored the fixedId
    // that the next line uses.
    lease.rentStatus = state;
    if (state === 'USING') changeAsset(lease.fixedId, { useStatus: 'USING', departmentName: '生产部', staffName: '董卫东' });
  }
  return lease;
};

export const leases: Record<LeaseKind, StoredLease[]> = {
  ordinary: [...everywhere('ordinary'), started('ordinary', 'RENDED', 20), started('ordinary', 'USING', 200)],
  finance: [...everywhere('finance'), started('finance', 'RENDED', 20), started('finance', 'USING', 200)],
  letting: [
    ...everywhere('letting'),
    started('letting', 'RENDED', 60, { rateList: ['9.00%', '3.00%', '0.50%'], simpleTax: '0' }),
    started('letting', 'RENDED', 61, { rateList: undefined }),
  ],
};
