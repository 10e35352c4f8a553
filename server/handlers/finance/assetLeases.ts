/*
 * Handles three kinds of asset lease with one set of methods, which `methodsOf` builds for each
 * kind over its own rows. A lease is entered, submitted and approved through `course`, and an
 * approved one is then numbered. Renewing, cancelling and starting use go through `leaseIn`, which
 * refuses a lease that isn't in a fitting state. Use starts from `RENDED` and leads to `USING`,
 * and both states allow a renewal, entered as a new lease linked by `renewalOf`.
 */
import { percent } from '@/core/unit/money';
import { changeAsset, startAsset } from '../../world/finance/assets';
import { checkLetting, freeAssets } from '../../world/finance/freeAssets';
import { currentLeases, enterLease, type LeaseKind, leases, numberLease, type StoredLease } from '../../world/finance/assetLeases';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The end of a lease, on which the next one can begin. */
function endOf({ rentStartTime, rentTerm }: StoredLease): string {
  // Noon keeps the local date clear of shifts around midnight, and the `sv` locale prints it as
  // year-month-day: 2024-03-15 with a term of 12 gives 2025-03-15.
  const end = new Date(`${String(rentStartTime).slice(0, 10)}T12:00:00`);
  end.setMonth(end.getMonth() + Number(rentTerm));
  return end.toLocaleDateString('sv');
}

/** The terms from the form, with the list of rates that follows from the tax rate. */
function termsOf({ pageId: _page, rel: _rel, simpleTax, taxRate, ...terms }: Body): Body {
  // Without `simpleTax`, the tax rate is left out as well and no `rateList` is added. With it, an
  // empty or zero rate sets `rateList` to undefined.
  return simpleTax === undefined ? terms : { ...terms, simpleTax, taxRate, rateList: taxRate ? [percent(taxRate)] : undefined };
}

function methodsOf(kind: LeaseKind, id: 'generalId' | 'financingId' | 'rentId', named: KindName<StoredLease>) {
  const rows = leases[kind];
  const course = approvedBills({
    rows,
    id,
    billNo: 'applyNo',
    state: 'rentStatus',
    states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
    kind: named,
  });
  const leaseIn = (asked: Body, ...states: string[]): StoredLease => {
    // Looks in `currentLeases` rather than `rows`, and compares ids as strings, so a number from
    // the client matches too.
    const lease = currentLeases(kind).find((row) => String(row[id]) === String(asked[id])) ?? refuse('单据不存在或已被删除');
    return states.includes(lease.rentStatus) ? lease : refuse('单据状态已变更，请刷新后重试');
  };
  return {
    course,
    leaseIn,
    methods: {
      // For leased-out assets, the client only gets the tax in `rateList`.
      find: ({ billNo = '', ...asked }: Body) =>
        page(
          search(currentLeases(kind), asked)
            .filter(isWithin(asked))
            .filter(({ applyNo, rentNo }) => `${applyNo} ${rentNo ?? ''}`.includes(billNo))
            .map(({ simpleTax: _simpleTax, taxRate: _taxRate, ...lease }) => lease),
          asked,
        ),
      add: (body: Body, userName: string) => course.add(enterLease(kind, termsOf(body), userName)),
      update: (body: Body) => course.change(termsOf(body)),
      // A lease in `RENDED` or `USING` can't be cancelled.
      cancel: (asked: Body) => course.revoke(leaseIn(asked, 'WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT', 'APPROVE')[id]),
      deleteById: (asked: Body) => course.remove(asked[id]),
      batchSubmit: ({ ids }: Body) => {
        // Checks the whole list before submitting, so a check that throws leaves the entire batch
        // unsubmitted. `ids` may be one id or a list.
        if (kind === 'letting') [ids].flat().map(course.find).forEach(checkLetting);
        course.submit(ids);
      },
    },
    approve: (asked: Body, userName: string) => {
      if (kind === 'letting' && asked['status'] === 'APPROVE') checkLetting(course.find(asked[id]));
      course.decide(asked[id], asked['status'], userName, asked['approvalRemark']);
      const lease = course.find(asked[id]);
      // The state is read after the decision, so a lease that wasn't approved gets no number.
      if (lease.rentStatus === 'APPROVE') numberLease(kind, lease);
    },
    findProviderInfo: (asked: Body) => page(unique(search(rows, asked), 'providerName'), asked),
    /** Renews a lease. The new one needs an approval of its own. */
    renew: (origin: string) => (asked: Body, userName: string) => {
      // `origin` names the request field with the old lease's id, which is looked up under `id`.
      const lease = leaseIn({ [id]: asked[origin] }, 'RENDED', 'USING');
      // The same months are not rented twice.
      const next = rows.find((row) => row['renewalOf'] === lease.leaseId && row.rentStatus !== 'CANCEL');
      if (next) refuse(`该租赁已续租，申请单号：${next.applyNo}`);
      const { [origin]: _origin, ...terms } = termsOf(asked);
      const { isStart: _isStart, isAudit: _isAudit, deleteSign: _deleteSign, ...before } = lease;
      // Later spreads win: new terms replace the old ones, and the start is fixed to the old
      // lease's end whatever the client sends.
      const entered = enterLease(kind, { ...before, ...terms, rentStartTime: endOf(lease) }, userName);
      course.add({ ...entered, continueRent: 'CONTINUERENT', renewalOf: lease.leaseId });
    },
  };
}

const ordinary = methodsOf('ordinary', 'generalId', { type: 'ORDINARY_LEASE', name: '普通租赁', path: 'VodidiAssetsOrdinaryLease' });
const finance = methodsOf('finance', 'financingId', { type: 'FINANCE_LEASE', name: '融资租赁', path: 'VodidiAssetsFinanceLease' });
const letting = methodsOf('letting', 'rentId', { type: 'ASSETS_LEASING', name: '资产出租', path: 'VodidiAssetsLeaseOut' });

/**
 * A field missing from the request comes out undefined and, through `Object.assign`, overwrites
 * the stored value.
 */
const placeIn = ({ departmentId, departmentName, departmentType, staffId, staffName }: Body) => ({
  departmentId,
  departmentName,
  departmentType,
  staffId,
  staffName,
});

/** Assets that are rented, leased and leased out. */
export const assetLeases = {
  vodidiFixedAssets: {
    assets: { findCanRentAssets: (asked: Body) => page(search(freeAssets(), asked), asked) },
    ordinaryLease: {
      ...ordinary.methods,
      approve: ordinary.approve,
      continueRent: ordinary.renew('originGeneralId'),
      startUse: (asked: Body) => void Object.assign(ordinary.leaseIn(asked, 'RENDED'), placeIn(asked), { rentStatus: 'USING' }),
      move: (asked: Body) => void Object.assign(ordinary.leaseIn(asked, 'USING'), placeIn(asked)),
    },
    financeLease: {
      ...finance.methods,
      approve: finance.approve,
      findProviderInfo: finance.findProviderInfo,
      startUse: (asked: Body) => {
        const lease = finance.leaseIn(asked, 'RENDED');
        // Runs before the state changes, so a failure leaves the lease in `RENDED`. The lease's
        // own `fixedId` replaces one in the request.
        startAsset({ ...asked, fixedId: lease.fixedId });
        lease.rentStatus = 'USING';
      },
      move: (asked: Body) => changeAsset(asked['fixedId'], placeIn(asked)),
    },
    assetLeasing: {
      ...letting.methods,
      batchApprove: letting.approve,
      findProviderInfo: letting.findProviderInfo,
      continueRent: letting.renew('originRentId'),
    },
  },
} satisfies Handlers;
