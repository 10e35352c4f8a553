import { type Call, call, type PageOf } from '@/api/endpoint';
import type { StaffRecord } from '@/api/records/people/staff';
import type { ClaimState, Trip, TripLeg, TripState } from '@/api/records/people/trips';
import { ofUser } from '@/api/ownStaff';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { ungranted } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { type Kind, type Owner, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { isOpen, isUnclaimed } from './legs';
import { tripBody } from './TripBody';
import {
  claimFacts,
  type InvalidClaim,
  isClaim,
  type LabelOf,
  legsOf,
  ownLabel,
  staffTripLabel,
  tripFacts,
  type TripTab,
} from './tripFacts';
import { tripOperations } from './tripOperations';

/** The state with which a detail is read. After a decision, the server finds the trip in any state. */
export function askedState({ _sourceType, auditState, status, tabValue }: RouteParams & Pick<Trip, 'status'>): string | undefined {
  if (_sourceType !== 'approval') return tabValue;
  if (!auditState) return undefined;
  return { Wait_Audit: 'TWAIT_AUDIT', Already_Fail: 'ALREADY_FAIL' }[auditState] ?? status ?? '';
}

/** The number of a trip. Approvals and tasks have it in their own field, which keeps the number of the request. */
const numberIn = ({ dispatchNo, billNo }: Trip & RouteParams): string => dispatchNo ?? billNo ?? '';

const readTrip = (named: Trip & RouteParams) =>
  call(vodidiHuman.getBusinessTripListBySqBillNo, { sqBillNo: numberIn(named), status: askedState(named) });

const courseOf = (approvalType: 'BusinessTrip' | 'TravelApproval') => (doc: Trip, route: RouteParams) => ({
  billNo: numberIn({ ...route, ...doc }),
  approvalType,
});
const tripCourse = courseOf('BusinessTrip');

/** The server's names for the states that an approver sees. */
const approverStates: Record<string, TripState | undefined> = { TWAIT_AUDIT: 'CONDUCT', ALREADY_RATIFY: 'RATIFY', ALREADY_FAIL: 'ABATE' };

/** The state of a trip. A claim has none, since its record only tells the state of the approval. */
const stateOf = (trip: Trip): TripTab | undefined =>
  isClaim(trip) ? undefined : (approverStates[trip.status ?? ''] ?? (trip.status as TripState | undefined));

/** Ticks the leg that can be ended, if there is only one. */
const onlyOne = (trip: Trip): boolean[] => {
  const isOnly = legsOf(trip).filter(isOpen).length === 1;
  return legsOf(trip).map((leg) => isOnly && isOpen(leg));
};

/** The traveller. Not every record names its author, but all name the traveller. */
const travellerOf = ({ staffName, staff, createDate }: Trip): Owner => makerOf({ staff: { staffName, ...staff }, createDate });

interface Family {
  title: string;
  /** Whether the signed-in user's own trips are listed. */
  isOwn: boolean;
  labelOf: LabelOf;
  invalidClaim: InvalidClaim;
}

function tripKind({ title, isOwn, labelOf, invalidClaim }: Family): Kind<Trip> {
  const { under, add, edit, cancelLegs, end, claim, editClaim, cancelClaim } = tripOperations(isOwn);
  const owner = isOwn ? undefined : travellerOf;
  const searchAmong = (from: Call<PageOf<StaffRecord>>) => (): FormField[] =>
    isOwn ? [periodField] : [staffField('员工姓名', 'searchName', { from, permission: ungranted }), periodField];

  const inState = (
    name: string,
    status: TripState,
    { canChoose, ...more }: Partial<Tab<Trip>> & { canChoose?: (leg: TripLeg) => boolean } = {},
  ) =>
    tab<Trip>({
      title: name,
      value: status,
      complete: withMakers,
      owner,
      list: call(isOwn ? ofUser(vodidiHuman.businessTripList) : vodidiHuman.businessTripList, { status }),
      search: searchAmong(
        ['CONDUCT', 'Wait_Up_Audit', 'RATIFY'].includes(status)
          ? call(vodidiHuman.businessTripNameListSearch, { status })
          : call(vodidiHuman.businessTripBusiNameListSearch, { status }),
      ),
      detail: readTrip,
      approvals: tripCourse,
      facts: tripFacts(status, labelOf),
      onDetail: { owner: travellerOf, facts: tripFacts(status, labelOf, true) },
      Body: tripBody({ legs: true, canChoose }),
      ...more,
    });

  const claims = (name: string, value: TripTab, status: ClaimState, more: Partial<Tab<Trip>> = {}) =>
    tab<Trip>({
      title: name,
      value,
      // The state of a claim is that of its approval.
      holds: [],
      complete: withMakers,
      owner,
      list: call(isOwn ? ofUser(vodidiHuman.businessTripWipeList) : vodidiHuman.businessTripWipeList, { status }),
      search: searchAmong(call(vodidiHuman.businessTripWipeNameListSearch, { status })),
      detail: (named) => call(vodidiHuman.getBusinessTripWipeListByBillNo, { billNo: numberIn(named), ...(named.tabValue && { status }) }),
      approvals: courseOf('TravelApproval'),
      facts: claimFacts(value, labelOf),
      onDetail: { owner: travellerOf },
      Body: tripBody({ costs: true }),
      ...more,
    });

  return approvedKind({
    title,
    pageId: 1206,
    add,
    edit,
    canReject: true,
    listRoute: isOwn ? 'VodidiUserTravelCost' : undefined,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('已驳回', 'ALREADY_REJECT'),
      inState('审批中', 'CONDUCT'),
      inState('待上级审批', 'Wait_Up_Audit'),
      inState('待出差', 'RATIFY', isOwn ? { canChoose: isOpen, picksLines: true } : {}),
      inState('出差中', 'BUSINESSTRIP', { canChoose: isOpen, picksLines: onlyOne }),
      inState('已结束', 'CLOSING', { canChoose: isUnclaimed, picksLines: (trip) => legsOf(trip).map(isUnclaimed) }),
      ...(isOwn ? [inState('已完成', 'ACHIEVE', { Body: tripBody({ costs: true }) })] : []),
      claims('报销申请', 'NOTREIMBURSED', 'NOTREIMBURSED', { Body: tripBody({ costs: true, files: true }) }),
      ...(isOwn ? [claims('报销中', 'RECUPERATEDCEN', 'RECUPERATEDCEN', { detail: readTrip, approvals: tripCourse })] : []),
      claims('已报销', 'REIMBURSED', 'REIMBURSED', { Body: tripBody({}) }),
      inState('已失效', 'ABATE'),
      claims('报销失效', invalidClaim, 'ABATE'),
      inState('取消中', 'PENDING', { isUnlisted: true }),
    ],
    stateName: 'status',
    stateOf,
    states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE', above: 'Wait_Up_Audit' },
    steps: { submit: under('提交'), cancel: under('取消'), approve: under('审批'), remove: under('删除') },
    submit: ({ businessTripId }, { pageId }) => call(vodidiHuman.businessBatchSubmit, { ids: [businessTripId], pageId }),
    cancel: (trip) => {
      const { businessTripId, billNo } = trip;
      const state = stateOf(trip);
      if (state === 'CONDUCT' || state === 'WAIT_SUBMIT') return call(vodidiHuman.generalCancel, { businessTripId });
      if (state !== 'RATIFY') return call(vodidiHuman.updateStatusBusinessTrip, { billNo });
      return call(vodidiHuman.businessTripApproval, { businessTripIdList: [businessTripId], status: 'PENDING' });
    },
    approve: ({ businessTripId }, { next, remark }) =>
      call(vodidiHuman.businessTripApproval, {
        businessTripIdList: [businessTripId],
        status: next,
        ...(remark && { approvalRemark: remark }),
      }),
    remove: (trip) =>
      isClaim(trip)
        ? call(vodidiHuman.deleteBusinessTrip, { billNo: trip.billNo })
        : call(vodidiHuman.businessTripDelete, { businessTripId: trip.businessTripId }),
    operations: (usual) => ({
      Wait_Up_Audit: [usual.cancel, usual.approve],
      RATIFY: [usual.cancel, ...(isOwn ? [cancelLegs] : [])],
      BUSINESSTRIP: [...(isOwn ? [cancelLegs] : []), end],
      CLOSING: [claim],
      NOTREIMBURSED: [cancelClaim, editClaim],
      [invalidClaim]: [usual.remove],
      PENDING: [],
    }),
  });
}

/** The signed-in user's business trips, from the request to the claim for the costs. */
export const ownTrips = tripKind({ title: '出差报销', isOwn: true, labelOf: ownLabel, invalidClaim: 'ABATE2' });

/** The business trips of all staff. */
export const staffTrips = tripKind({ title: '出差管理', isOwn: false, labelOf: staffTripLabel, invalidClaim: 'WIPEABATE' });
