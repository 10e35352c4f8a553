/*
 * Controls what passes the gate: staff leaving, visitors, vehicles, safety supplies and safety
 * events. Passes, supplies and events go through approval courses, while visitors and vehicles
 * move between states by way of plain collections. A vehicle is entered against known delivery or
 * collection plans, must have driven in before it can be marked as arrived, and its arrival is
 * then passed on to the plans. Some lists first bring their shared records up to date, so reading
 * them can change data.
 */
import type { GateVehicle, PlanQuery } from '@/api/records/administration/gate';
import { moving } from '../../world/carrying';
import { dateTime } from '../../world/dates';
import {
  announced,
  cars,
  comingPlans,
  driveIn,
  eventRecords,
  events,
  handOut,
  isAbroad,
  leavingPlans,
  passes,
  passRecords,
  supplies,
  supplyLine,
  supplyRecords,
  vehicleRecords,
  vehicles,
  visitors,
} from '../../world/administration/gate';
import { findGoods } from '../../world/goods';
import { bring } from '../../world/issuing/exchange';
import { arrive } from '../../world/receiving/stockIn';
import { approvedBills } from '../approvedBills';
import { collection, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { listed, stateOf } from '../people/hrLists';
import { page } from '../page';

const named = { billNo: 'billNo', state: 'status' } as const;
/**
 * The state for passed bills is missing on purpose, since each course that spreads this adds its
 * own.
 */
const gateStates = { entered: 'WAIT_SUBMIT', waiting: 'PENDING', failed: 'EXPIRED' };

/**
 * Approval is not the end of a pass: from STAY_OUT it moves on to BEEN_OUT and, when its owner
 * returns, to EXPIRED, the state a refused pass also gets.
 */
const passCourse = approvedBills({
  rows: passes,
  id: 'staffTurnoverId',
  ...named,
  states: { ...gateStates, passed: 'STAY_OUT' },
  kind: { type: 'StaffTurnover', name: '员工出厂', path: 'VodidiSafeStaffTurnover' },
});
const supplyCourse = approvedBills({
  rows: supplies,
  id: 'safeUseId',
  ...named,
  states: { ...gateStates, passed: 'APPROVED' },
  kind: { type: 'SafeUse', name: '安全用品领用', path: 'VodidiSafeUse' },
});
const eventCourse = approvedBills({
  rows: events,
  id: 'safeEventId',
  ...named,
  states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  kind: { type: 'SafetyEvent', name: '安全事件', path: 'VodidiSafeEvent' },
});

/** The state of a record after an approver's decision. */
const next = (approval: string, passed: string, failed: string): string =>
  ({ AGREE: passed, REFUSE: failed })[approval] ?? 'ALREADY_REJECT';

/**
 * These records need no approval, so they use collections. In the calls of `move` below, the
 * second argument holds the changes and the third the state they start from.
 */
const visitorsBy = collection(visitors, 'visitorId');
const vehiclesBy = collection<Body>(vehicles, 'carTurnoverId');

/** The plans by which a vehicle delivers or collects a customer's goods, and the lines of such a plan. */
export const plansComing = ({ customerId }: PlanQuery): Body[] => search(comingPlans(), { customerId });
export const plansLeaving = ({ customerId }: PlanQuery): Body[] => search(leavingPlans(), { customerId });
/**
 * The id is compared as text, so a number in the query also matches. An unknown plan or one
 * without items gives an empty list.
 */
export const goodsComing = ({ storageInputPlanId }: PlanQuery): Body[] =>
  comingPlans().find((plan) => plan['storageInputPlanId'] === String(storageInputPlanId))?.['items'] ?? [];
export const goodsLeaving = ({ stockOutPlanId }: PlanQuery): Body[] =>
  leavingPlans().find((plan) => plan['storageOutPlanId'] === String(stockOutPlanId))?.['storageOutPlanItemList'] ?? [];

/** Tells the warehouses that a vehicle has arrived. */
function announceArrival({ type, carSn, orderList }: GateVehicle): void {
  // A vehicle without orders has nothing to announce.
  for (const { planId } of orderList ?? []) {
    const coming = comingPlans().find(({ storageInputPlanId }) => storageInputPlanId === planId);
    const leaving = leavingPlans().find(({ storageOutPlanId }) => storageOutPlanId === planId);
    // Returned goods take another way into the warehouse than ordinary deliveries.
    const isReturned = Boolean(coming?.['returnType']);
    // `Object.assign` writes the plate into the plan itself before passing it on. For type ARRIVAL
    // with a coming plan, `bring` or `arrive` is called. Otherwise a leaving plan, if found, is
    // marked as having its car there; with neither, nothing happens.
    if (type === 'ARRIVAL' && coming) (isReturned ? bring : arrive)(Object.assign(coming as Parameters<typeof arrive>[0], { carSn }));
    else if (leaving) Object.assign(leaving, { plateStatus: 'CAR_HAS_ARRIVED', plateNumber: carSn });
  }
}

export const gate = {
  tarvixSafe: {
    staffTurnoverList: listed(passes),
    getTurnoverCarSelect: ({ carSn = '', ...asked }) =>
      page(
        cars().filter((car) => car.carSn?.includes(carSn)),
        asked,
      ),
    // One request makes a separate pass for each person. The person's own fields are spread last
    // and win over the shared ones.
    getTurnoverStaffAdd: ({ staffList, moduleId: _moduleId, ...body }, userName) =>
      staffList.forEach((person) => passCourse.add(passRecords.enter({ ...body, ...person }, userName))),
    getTurnoverStaffUpdate: (body) => passCourse.change(body),
    getTurnoverStaffSubmit: ({ ids }) => passCourse.submit(ids),
    getTurnoverStaffCancel: ({ staffTurnoverId }) => passCourse.revoke(staffTurnoverId),
    // AGREE leads to STAY_OUT and REFUSE to EXPIRED; an approval missing from that table, or none,
    // sends the pass back as ALREADY_REJECT.
    updateStaffTurnoverApproval: ({ ids, approval, approvalRemark }, userName) =>
      passCourse.decide(ids, next(approval, 'STAY_OUT', 'EXPIRED'), userName, approvalRemark),
    getTurnoverStaffBeen: collection<Body>(passes, 'staffTurnoverId').move(
      'staffTurnoverId',
      { status: 'BEEN_OUT' },
      { status: 'STAY_OUT' },
    ),
    // The pass expires when its owner is back.
    getTurnoverStaffReturnBack: ({ ids, ...back }) =>
      collection<Body>(passes, 'staffTurnoverId').move('ids', { ...back, status: 'EXPIRED' }, { status: 'BEEN_OUT' })({ ids }),
    getTurnoverStaffDel: ({ staffTurnoverId }) => passCourse.remove(staffTurnoverId),

    safeVisitorList: listed(visitors),
    // The move is built inside the handler so that `dateTime()` is read at each request; built
    // once on loading, it would give all visitors the same time.
    getVisitorReception: ({ visitorId }) =>
      visitorsBy.move('visitorId', { status: 'HAS_RECEPTION', receptionDate: dateTime() }, { status: 'NO_RECEPTION' })({ visitorId }),
    getVisitorLeft: ({ visitorId }) =>
      visitorsBy.move('visitorId', { status: 'ALREADY_LEFT', leaveDate: dateTime() }, { status: 'HAS_RECEPTION' })({ visitorId }),

    // `driveIn` must run before the rows are read, or the list would lag behind by one request.
    safeTurnoverCarList: (asked) => {
      driveIn();
      return listed(vehicles)(asked);
    },
    // Vehicles without a plate are dropped, and a plate that came several times is offered once.
    safeTurnoverCarSnSearch: ({ carSn = '', status, type, ...asked }) => {
      const plates = search(vehicles, { status, type }).flatMap((vehicle) => vehicle.carSn ?? []);
      return page(
        [...new Set(plates)].filter((plate) => plate.includes(carSn)),
        asked,
      );
    },
    // A customer with both coming and leaving plans, or several of one kind, appears once.
    getConnectCustomerAdd: ({ customerName, ...asked }) => {
      const all = unique(search([...comingPlans(), ...leavingPlans()], { customerName }), 'customerId');
      const shown = all.map(({ customerId, customerName: label }) => ({
        label,
        value: customerId,
        customerType: isAbroad(customerId) ? 'INTERNATIONAL' : 'DOMESTIC',
      }));
      return page(shown, asked);
    },
    getTurnoverCarAdd: ({ moduleId: _moduleId, ...body }, userName) => {
      // Coming and leaving plans keep their ids under different keys; here they are joined into
      // one list.
      const known = [...comingPlans(), ...leavingPlans()].map((plan) => plan['storageInputPlanId'] ?? plan['storageOutPlanId']);
      // A single unknown plan refuses the whole vehicle, so no part of its orders is stored. An
      // empty order list passes this check.
      if (!body.orderList.every(({ planId }) => known.includes(planId))) refuse('单据状态已变更，请刷新后重试');
      // The picture is looked up from the goods and replaces one sent by the client; it is
      // undefined if the product isn't found.
      const orderList = body.orderList.map((order) => ({
        ...order,
        items: (order.items ?? []).map((item) => ({ ...item, productImg: findGoods(String(item.productId))?.pic1 })),
      }));
      // New vehicles go to the front of the shared list. The fields from `announced` come last and
      // win over those of the entry.
      vehicles.unshift({ ...vehicleRecords.enter({ ...body, orderList, status: 'WAITING_ARRIVE' }, userName), ...announced() });
    },
    // The order matters: a vehicle that hasn't driven in is refused before its state changes, and
    // the plans are told after the move, so a move that throws announces nothing.
    getTurnoverCarArrived: ({ carTurnoverId }) => {
      const vehicle = vehiclesBy.find(carTurnoverId);
      if (!vehicle['driveIn']) refuse('车辆还未驶入');
      vehiclesBy.move('carTurnoverId', { status: 'ARRIVED' }, { status: 'WAITING_ARRIVE' })({ carTurnoverId });
      announceArrival(vehicle);
    },
    getTurnoverCarBeen: vehiclesBy.move('carTurnoverIds', { status: 'BEEN_OUT' }, { status: 'ARRIVED' }),
    getTurnoverCarDel: vehiclesBy.remove('carTurnoverId', { status: 'EXPIRED' }),

    safeEventList: listed(events),
    // Offers each incident name once, taken from the events in the chosen state; events without a
    // name are skipped.
    safeEventSearch: ({ incidentName, type: _type, ...asked }) => {
      const found = search(events, { incidentName, status: stateOf(asked) });
      return page([...new Set(found.flatMap((event) => event.incidentName ?? []))], asked);
    },
    getSafeEventAdd: ({ moduleId: _moduleId, type: _type, ...body }, userName) => eventCourse.add(eventRecords.enter(body, userName)),
    getSafeEventUpdate: (body) => eventCourse.change(body),
    getSafeEventSubmit: ({ ids }) => eventCourse.submit(ids),
    getSafeEventCancel: ({ safeEventId }) => eventCourse.cancel(safeEventId),
    updateSafeEventApproval: ({ ids, approval, approvalRemark }, userName) =>
      eventCourse.decide(ids, next(approval, 'RATIFY', 'ABATE'), userName, approvalRemark),
    getSafeEventDel: ({ safeEventId }) => eventCourse.remove(safeEventId),

    // `handOut` runs first so that its changes already show in the list.
    safeUseList: (asked) => {
      handOut();
      return listed(supplies)(asked);
    },
    getUseSafetyAdd: ({ items, moduleId: _moduleId, ...body }, userName) =>
      supplyCourse.add(supplyRecords.enter({ ...body, items: items.map(storedLine) }, userName)),
    // The lines are rebuilt as for a new request, so an update can't store other fields the client
    // put into them.
    getUseSafetyUpdate: ({ items, moduleId: _moduleId, ...body }) => supplyCourse.change({ ...body, items: items.map(storedLine) }),
    getUseSafetySubmit: ({ ids }) => supplyCourse.submit(ids),
    getUseSafetyCancel: ({ safeUseId }) => supplyCourse.cancel(safeUseId),
    // Each request is read back after the decision, and its stored status, not the word sent,
    // decides whether supplies go out. For an approved one, the planned quantity becomes the one
    // handed out: a line planned with 5 gets an `outQuantity` of 5.
    updateSafeUseApproval: ({ ids, approval, approvalRemark }, userName) => {
      supplyCourse.decide(ids, next(approval, 'APPROVED', 'EXPIRED'), userName, approvalRemark);
      for (const request of ids.map(supplyCourse.find)) {
        if (request.status !== 'APPROVED') continue;
        Object.assign(request, moving());
        request.items = (request.items ?? []).map((line) => ({ ...line, outQuantity: line.planQuantity }));
      }
    },
    getUseSafetyDel: ({ safeUseId }) => supplyCourse.remove(safeUseId),
  },
} satisfies Handlers;

/**
 * Keeps just the product and the planned quantity of a client's line; the rest comes from
 * `supplyLine`.
 */
function storedLine({ sourceProductId, planQuantity }: { sourceProductId?: string; planQuantity: number }) {
  return supplyLine(String(sourceProductId), planQuantity);
}
