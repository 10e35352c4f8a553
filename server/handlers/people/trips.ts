/*
 * Answers requests about business trips and the expense claims made for them. Trips pass through
 * the shared approval course, while claims are handled directly here: checked, stored in `claims`
 * and put up for approval with askFor. The two meet in the legs of a trip: a claim lists leg ids,
 * and a claimed leg carries a billBxNo that blocks a second claim until release deletes it. Lists
 * pass the state filter and the search first and are paged last. Code after a refuse call counts
 * on it not returning.
 */
import type { ClaimBody, ClaimState, TripLeg, TripState } from '@/api/records/people/trips';
import { askFor, tellAsked } from '../../world/approvals';
import { dateTime } from '../../world/dates';
import { staff } from '../../world/staff';
import {
  begin,
  claimOf,
  claims,
  currentClaims,
  currentTrips,
  legsOf,
  requestOf,
  type StoredClaim,
  type StoredTrip,
  travelCosts,
  trips,
} from '../../world/people/trips';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: trips,
  id: 'businessTripId',
  billNo: 'sqBillNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  kind: {
    type: 'BusinessTrip',
    name: '出差申请',
    path: 'VodidiUserTravelCost',
    current: currentTrips,
    // An approved trip that is being cancelled
    means: { PENDING: 'Already_Ratify' },
    // The approval centre has its own names for states: CONDUCT and Wait_Up_Audit both open as
    // TWAIT_AUDIT, ABATE as ALREADY_FAIL. A state without an entry, such as RATIFY, goes through
    // unchanged.
    opens: ({ status }) => ({
      status: { CONDUCT: 'TWAIT_AUDIT', Wait_Up_Audit: 'TWAIT_AUDIT', ABATE: 'ALREADY_FAIL' }[status as string] ?? status,
    }),
  },
});

const sum = (found: StoredClaim[]): number => found.reduce((money, claim) => money + Number(claim.reimbursementMoney), 0);
const idOf = ({ businessTripDeteilId }: TripLeg): string => String(businessTripDeteilId);

/** A trip with the amount that was claimed for it so far. */
const shown = (trip: StoredTrip): StoredTrip => {
  const legIds = trip.businessTripDeteilList.map(idOf);
  // A claim belongs to the trip if it covers at least one of its legs. Claims in ABATE don't
  // count, so cancelling one lowers the amount.
  const own = claims.filter((claim) => claim.state !== 'ABATE' && claim.legIds.some((id) => legIds.includes(id)));
  // Without such claims the spread adds nothing and the trip keeps its own reimbursementMoney. The
  // result is a copy, so the sum isn't written to the stored trip.
  return { ...trip, ...(own.length > 0 && { reimbursementMoney: sum(own) }) };
};

const inState = (status: unknown): StoredTrip[] => currentTrips().filter((trip) => !status || trip.status === status);
const claimsIn = (state: unknown): StoredClaim[] => currentClaims().filter((claim) => !state || claim.state === state);

/** The rows that fit the request. Clients send the id of the person as `searchName`. */
const listed = <Row extends StoredTrip | StoredClaim>(rows: Row[], { status: _status, ...asked }: Body): Row[] =>
  search(rows.filter(isWithin(asked)), asked, { searchName: 'staffId' });

const applicants = (rows: { staffId: string }[], { staffName, ...asked }: Body) => {
  const found = staff.filter(({ staffId }) => rows.some((row) => row.staffId === staffId));
  return page(unique(search(found, { staffName }), 'staffId'), asked);
};

/** The trip's states for each state in the approval centre. */
const approverStates: Record<string, TripState[] | undefined> = { TWAIT_AUDIT: ['CONDUCT', 'Wait_Up_Audit'], ALREADY_FAIL: ['ABATE'] };

const findClaim = (billNo: unknown): StoredClaim => claims.find((claim) => claim.billNo === billNo) ?? refuse('单据不存在或已被删除');

/** Whether a claim still waits for its approval, or was returned. */
const isChangeable = ({ status = '' }: StoredClaim): boolean => ['NOTREIMBURSED', 'ALREADY_REJECT'].includes(status);

/**
 * Ids are compared as text, because a request may hold them as numbers or, as in
 * cancelByDeteilIds, cut from a string.
 */
const findLeg = (id: unknown): TripLeg =>
  trips.flatMap(({ businessTripDeteilList }) => businessTripDeteilList).find((leg) => idOf(leg) === String(id)) ??
  refuse('行程不存在或已被取消');

/** Releases the legs of a claim, so that they can be claimed again. */
export function release({ legIds }: StoredClaim): void {
  // businessTripReimburse refuses a leg for as long as it has a billBxNo, so the field itself has
  // to go.
  for (const id of legIds) delete findLeg(id).billBxNo;
}

const claimed = ({ businessTripWipeList: lines, businessTripAttrList: files }: ClaimBody) => {
  // One line above zero is enough. An empty list has none, so it is refused as well.
  if (!lines.some(({ money }) => Number(money) > 0)) refuse('报销金额不能为0');
  return {
    businessTripWipeList: lines,
    businessTripAttrList: files,
    reimbursementMoney: lines.reduce((all, { money }) => all + Number(money), 0),
  };
};

const planned = ({ businessTripDeteilList, attName, attUrl }: Body, businessTripId: string) => ({
  attName,
  attUrl,
  businessTripDeteilList: legsOf(businessTripId, businessTripDeteilList),
});

export const businessTrips = {
  vodidiControl: { getTravelCostbyDepart: () => ({ itemList: travelCosts }) },
  vodidiHuman: {
    businessTripList: ({ status, ...asked }) => page(listed(inState(status), asked).map(shown), asked),
    businessTripWipeList: ({ status, ...asked }) => page(listed(claimsIn(status), asked), asked),
    businessTripNameListSearch: ({ status, ...asked }) => applicants(inState(status), asked),
    businessTripBusiNameListSearch: ({ status, ...asked }) => applicants(inState(status), asked),
    businessTripWipeNameListSearch: ({ status, ...asked }) => applicants(claimsIn(status), asked),
    getBusinessTripListBySqBillNo: ({ sqBillNo, status }) => {
      const trip = currentTrips().find((each) => each.sqBillNo === sqBillNo || each.billNo === sqBillNo);
      if (!trip) return claims.find(({ billNo }) => billNo === sqBillNo);
      // TWAIT_AUDIT stands for two trip states, so a trip in CONDUCT or Wait_Up_Audit matches it.
      // A state without an entry, such as RATIFY, is compared as it is.
      const states: string[] = approverStates[status ?? ''] ?? [status ?? ''];
      return !status || states.includes(trip.status) ? shown(trip) : undefined;
    },
    getBusinessTripWipeListByBillNo: ({ billNo, status }) => claimsIn(status).find((claim) => claim.billNo === billNo),

    businessTripAdd: (body, userName) => {
      // The trip is made without legs first, since legsOf needs its businessTripId.
      const trip = requestOf(userName, 0, []);
      course.add(Object.assign(trip, planned(body, trip.businessTripId)));
    },
    businessTripUpdate: ({ businessTripId, ...body }) => course.change({ businessTripId, ...planned(body, String(businessTripId)) }),
    businessBatchSubmit: ({ ids }) => course.submit(ids),
    businessTripApproval: ({ businessTripIdList, status, approvalRemark }, userName) => {
      // If an approved trip is cancelled, the server finishes this itself.
      if (status === 'PENDING') return course.revoke(businessTripIdList);
      for (const trip of businessTripIdList.map(course.find)) {
        // The course has CONDUCT as its waiting state, so a trip in Wait_Up_Audit is moved there
        // before it is decided.
        if (trip.status === 'Wait_Up_Audit') trip.status = 'CONDUCT';
        course.decide(trip.businessTripId, status, userName, approvalRemark);
        if (status === 'RATIFY') begin(trip, userName, new Date(), approvalRemark);
      }
    },
    generalCancel: ({ businessTripId }) => course.cancel(businessTripId),
    updateStatusBusinessTrip: ({ billNo }) => {
      const trip = trips.find((each) => each.billNo === billNo);
      if (trip) return course.revoke(trip.businessTripId);
      const claim = findClaim(billNo);
      if (!isChangeable(claim)) refuse('单据状态已变更，请刷新后重试');
      release(claim);
      // Both fields have to change: shown, claimsIn and deleteBusinessTrip read `state`, while
      // isChangeable reads `status`.
      Object.assign(claim, { state: 'ABATE' satisfies ClaimState, status: 'ABATE' });
    },
    businessTripDelete: ({ businessTripId }) => course.remove(businessTripId),
    deleteBusinessTrip: ({ billNo }) => {
      const claim = findClaim(billNo);
      if (claim.state !== 'ABATE') refuse('该单据不能删除');
      claims.splice(claims.indexOf(claim), 1);
    },

    businessTripEnd: ({ businessTripDeteilId, businessTripId, status, ...reality }) => {
      const leg = findLeg(businessTripDeteilId);
      if (leg.realityEndDate) refuse('该行程已结束');
      Object.assign(leg, reality);
      const trip = course.find(businessTripId);
      // The trip takes the requested status only when its last leg has ended. With two legs,
      // ending the first one stores its data and leaves the trip as it is.
      if (trip.businessTripDeteilList.every(({ realityEndDate }) => realityEndDate)) trip.status = status;
    },
    cancelByDeteilIds: ({ businessTripId, deteilIds }) => {
      const trip = course.find(businessTripId);
      const ids = deteilIds.split(',');
      if (ids.some((id) => findLeg(id).realityEndDate)) refuse('已结束的行程不能取消');
      const left = trip.businessTripDeteilList.filter((leg) => !ids.includes(idOf(leg)));
      // Cancelling all the legs means cancelling the trip. That goes through the course, and the
      // list of legs isn't emptied here.
      if (!left.length) return course.revoke(businessTripId);
      trip.businessTripDeteilList = left;
      // Take legs 1, 2 and 3 with only leg 1 ended: cancelling 2 and 3 leaves just the ended one,
      // so the trip moves to CLOSING.
      if (left.every(({ realityEndDate }) => realityEndDate)) trip.status = 'CLOSING';
    },
    businessTripReimburse: ({ businessTripDeteilIdList, ...body }, userName) => {
      const legs = businessTripDeteilIdList.map(findLeg);
      if (!legs.length) refuse('请选择要报销的行程');
      if (legs.some(({ billBxNo }) => billBxNo)) refuse('所选行程已报销');
      const entered = claimed({ ...body, businessTripDeteilIdList });
      // `entered` is spread after claimOf, so the checked lines and their total win over fields of
      // the same name.
      const claim = { ...claimOf(userName, 0, legs, entered.businessTripWipeList), ...entered, createDate: dateTime() };
      claims.unshift(tellAsked(claim, claim.billNo));
      askFor(claim.billNo);
    },
    businessTripWipeUpdate: ({ billNo, billId: _billId, ...body }) => {
      const claim = findClaim(billNo);
      if (!isChangeable(claim)) refuse('单据状态已变更，请刷新后重试');
      // Editing a returned claim sets it back to NOTREIMBURSED, and askFor then requests approval
      // again.
      Object.assign(claim, claimed(body), { status: 'NOTREIMBURSED' satisfies ClaimState });
      askFor(claim.billNo);
    },
  },
} satisfies Handlers;
