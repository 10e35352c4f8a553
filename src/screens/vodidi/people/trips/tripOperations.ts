import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { Trip, TripBody, TripLeg } from '@/api/records/people/trips';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { Point } from '@/components/page/permissions';
import { dialog, form, type Question } from '@/documents/ask';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding, cancelling, editing, free } from '@/documents/usual';
import { ClaimDialog, type GivenClaim } from './ClaimDialog';
import { type Claim, claimBody, fileOf, isPaid, travelCosts, uploadsOf } from './claims';
import { endedLeg, endFields, type EndForm, entryOf, isOpen, isUnclaimed, plannedEnd } from './legs';
import { TripDialog, type TripEntry } from './TripDialog';
import { isApprover, legsOf } from './tripFacts';

/** The legs for an operation: in a list all possible ones, on a detail the ticked ones. */
const chosenLegs = (trip: Trip, page: Page, canChoose: (leg: TripLeg) => boolean): TripLeg[] => page.chosen(legsOf(trip)).filter(canChoose);

const bodyOf = ({ legs, files: [file] }: TripEntry): TripBody => ({ businessTripDeteilList: legs, ...(file && fileOf(file)) });

async function askClaim(trip: Trip, { read }: Page, given?: GivenClaim): Promise<Question<Claim>> {
  // A list may lack the traveller's department, which decides on the costs that can be claimed.
  const [made] = trip.staff?.departmentId ? [trip] : await accountHelpers.account.getUserInfoList([trip]);
  const arranged = await read(call(vodidiControl.getTravelCostbyDepart, { depart: made?.staff?.departmentId }));
  const items = travelCosts(arranged?.itemList ?? []);
  return dialog(ClaimDialog, { title: given ? '修改' : '报销', items, given });
}

/** Whether a claim can be changed. An approved one cannot. One that was sent back waits for approval again after the change. */
const isChangeable = ({ status = 'NOTREIMBURSED' }: Trip): boolean => ['NOTREIMBURSED', 'ALREADY_REJECT'].includes(status);

/** The operations of the user's own trips, or of those of all staff. */
export function tripOperations(isOwn: boolean) {
  /** The settings for permissions. The user's own trips need none. For the personnel department, the list itself shows that it was done. */
  const under = (point: Point): Pick<Operation<Trip>, 'point' | 'needed' | 'isSilent'> => (isOwn ? free : { point, isSilent: true });

  const add = adding({
    ...under('新增'),
    isSilent: false,
    ask: () => dialog(TripDialog, { title: '新增' }),
    send: (entry: TripEntry, { pageId }) => call(vodidiHuman.businessTripAdd, { ...bodyOf(entry), pageId }),
  });

  const edit = editing({
    ...under('修改'),
    title: '修改',
    type: 'white',
    isSilent: false,
    ask: (trip: Trip) => dialog(TripDialog, { title: '修改', given: { legs: legsOf(trip).map(entryOf), files: uploadsOf([trip]) } }),
    send: ({ businessTripId }, entry: TripEntry, { pageId }) =>
      call(vodidiHuman.businessTripUpdate, { ...bodyOf(entry), businessTripId, ...(!isOwn && { pageId }) }),
  });

  const cancelLegs = operation({
    ...cancelling,
    ...under('取消'),
    title: '取消行程',
    ask: '您确认要取消所选行程吗?',
    isFor: (trip: Trip, page) => page.isDetail && !isApprover(trip, page),
    allows: (trip, page) => chosenLegs(trip, page, isOpen).length > 0,
    send: (trip, _answer, page) => {
      const legs = chosenLegs(trip, page, isOpen);
      const deteilIds = legs.map(({ businessTripDeteilId }) => businessTripDeteilId).join(',');
      return call(vodidiHuman.cancelByDeteilIds, { businessTripId: legs[0]?.businessTripId, deteilIds });
    },
  });

  const end = operation({
    ...under('结束'),
    title: '结束',
    isFor: (trip: Trip, page) => (page.isDetail ? !isApprover(trip, page) : legsOf(trip).filter(isOpen).length === 1),
    allows: (trip, page) => chosenLegs(trip, page, isOpen).length > 0,
    ask: (trip, page) => {
      const [leg, another] = chosenLegs(trip, page, isOpen);
      if (!leg || another) throw '请勾选一段行程，逐段结束';
      return form<EndForm>('结束行程', endFields(leg), plannedEnd(leg));
    },
    send: (trip, entered: EndForm, page) => call(vodidiHuman.businessTripEnd, endedLeg(chosenLegs(trip, page, isOpen)[0]!, entered)),
  });

  const claim = operation({
    ...under('报销'),
    title: '报销',
    isFor: (trip: Trip, page) => !isApprover(trip, page),
    allows: (trip, page) => chosenLegs(trip, page, isUnclaimed).length > 0,
    ask: (trip, page) => askClaim(trip, page),
    send: (trip, entered: Claim, page) => call(vodidiHuman.businessTripReimburse, claimBody(entered, chosenLegs(trip, page, isUnclaimed))),
  });

  const editClaim = editing({
    ...under('报销'),
    title: '修改',
    type: 'white',
    stays: false,
    isFor: isChangeable,
    ask: (trip: Trip, page) => {
      const { businessTripWipeList, businessTripAttrList } = trip;
      return askClaim(trip, page, { lines: (businessTripWipeList ?? []).filter(isPaid), files: uploadsOf(businessTripAttrList ?? []) });
    },
    send: ({ billId, billNo }, entered: Claim) => call(vodidiHuman.businessTripWipeUpdate, { billId, billNo, ...claimBody(entered, []) }),
  });

  const cancelClaim = operation({
    ...cancelling,
    ...under('取消'),
    title: '取消',
    isFor: isChangeable,
    send: ({ billNo }: Trip) => call(vodidiHuman.updateStatusBusinessTrip, { billNo }),
  });

  return { under, add, edit, cancelLegs, end, claim, editClaim, cancelClaim };
}
