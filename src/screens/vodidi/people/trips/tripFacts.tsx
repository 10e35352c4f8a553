import React from 'react';
import type { ClaimState, Trip, TripLeg, TripState } from '@/api/records/people/trips';
import { appStore } from '@/core/store/appStore';
import { isSame } from '@/core/trees';
import { knownCurrency } from '@/core/unit/money';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { staffLabel } from '@/vocabulary/staff';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { datesOf, placesOf } from './legs';

/** The states of refused and cancelled claims. They have a tab of their own, whose names the server doesn't know. */
export type InvalidClaim = 'ABATE2' | 'WIPEABATE';
export type TripTab = TripState | ClaimState | InvalidClaim;

export const legsOf = ({ businessTripDeteilList }: Trip): TripLeg[] => businessTripDeteilList ?? [];

/** The titles of numbers, by their first letters. */
const numbers: Record<string, string | undefined> = { CH: '出差单号', SQ: '申请单号', BX: '报销单号' };

export const isClaim = ({ billNo }: Trip): boolean => Boolean(billNo?.startsWith('BX'));

/**
 * Whether the user decides on somebody else's trip: it was opened from an approval. All other operations are for the traveller, whom the
 * message of the decision leads here as well.
 */
export function isApprover({ staffNo }: Pick<Trip, 'staffNo'>, { routeParams }: Page): boolean {
  const own = appStore.getState().account.staffInfo.staffNo;
  return routeParams._sourceType === 'approval' && !(own && isSame(staffNo, own));
}

/** The states of claims that are not approved yet, with their titles. */
const claimStates: Record<string, string | undefined> = { NOTREIMBURSED: '待审批', ALREADY_REJECT: '已驳回' };
/** The state of a claim. A list may leave it out, since it was asked for that state. */
const waitingName = (tab: TripTab, { status = tab }: Trip): string | undefined => claimStates[status];

/** The title of the number of the user's own document. */
export function ownLabel(tab: TripTab, trip: Trip): string {
  switch (tab) {
    case 'RATIFY':
    case 'BUSINESSTRIP':
    case 'CLOSING':
    case 'ACHIEVE':
      return '出差单号';
    case 'NOTREIMBURSED':
    case 'RECUPERATEDCEN':
    case 'ABATE2':
      return waitingName(tab, trip) ? '报销申请单号' : '报销单号';
    case 'REIMBURSED':
      return '报销单号';
    case 'ABATE':
      return numbers[trip.billNo?.slice(0, 2) ?? ''] ?? '申请单号';
    default:
      return '申请单号';
  }
}

/** The title of the number in the lists of the personnel department. */
export const staffTripLabel = (tab: TripTab): string =>
  ['RATIFY', 'BUSINESSTRIP', 'CLOSING', 'REIMBURSED'].includes(tab) ? '出差单号' : '申请单号';

export type LabelOf = typeof ownLabel;

const numberFact = (label: string, value?: string): Fact => ({ label, value, type: 'orderName' });

const claimed = ({ reimbursementMoney }: Trip): Fact => ['已报销金额', `${reimbursementMoney ?? 0}元`];

const attachment = ({ attUrl, attName }: Trip): Fact =>
  attUrl ? { label: '附件', render: () => <AccessoryPreview files={[attUrl]} name={attName} /> } : ['附件'];

const shownLegs = 3;

/** The first legs of a trip, since all of them would make its card too long. */
function route(trip: Trip): string {
  const legs = legsOf(trip);
  const rest = legs.length > shownLegs ? [`共${legs.length}段`] : [];
  return [...legs.slice(0, shownLegs).map((leg) => `${datesOf(leg)}\n${placesOf(leg)}`), ...rest].join('\n');
}

/** The facts of a request or a trip. On the details, the legs are shown separately. */
export const tripFacts =
  (tab: TripTab, labelOf: LabelOf, isDetail = false) =>
  (trip: Trip): Fact[] => [
    numberFact(labelOf(tab, trip), trip.billNo),
    ...(tab === 'CLOSING' ? [claimed(trip)] : []),
    isDetail ? attachment(trip) : ['行程', route(trip)],
  ];

const sum = ({ reimbursementMoney: money }: Trip): Fact => ['金额', knownCurrency(money)];

const claimState = (tab: TripTab, claim: Trip): string =>
  tab === 'ABATE2' || tab === 'WIPEABATE' ? '已失效' : (waitingName(tab, claim) ?? '已审批');

/** The facts of a claim for a trip. */
export const claimFacts =
  (tab: TripTab, labelOf: LabelOf) =>
  (claim: Trip): Fact[] =>
    tab === 'REIMBURSED'
      ? [numberFact('报销单号', claim.billBxNo), ['员工姓名', staffLabel(claim)], sum(claim)]
      : [numberFact(labelOf(tab, claim), claim.billNo), ['状态', claimState(tab, claim)], sum(claim)];
