import {
  changeovers,
  dispatches,
  dispatchOrder,
  findScheduled,
  findWaiting,
  type LineOrder,
  madeOn,
  canMove,
  otherLines,
  quantitiesOf,
  scheduledLines,
  type ScheduledLine,
  schedulingOf,
  shiftName,
  sortOrders,
  switchProductsOf,
  switchTo,
} from '../../world/mom/changeover';
import type { LineScheduling } from '../../world/mom/production';
import { findLine } from '../../world/production/lines';
import { callTypes, handovers, lineFaults, lineStarts, moveHandover, raiseCall, sceneCalls, turn } from '../../world/mom/shifts';
import { dateTime } from '../../world/dates';
import { departmentAt, findStaff } from '../../world/staff';
import { search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { fits } from './production';
import { page } from '../page';

/** The rows that belong to the line and the department in the request. */
const ofLine = <Row extends { scheduling: LineScheduling }>(rows: Row[], { departmentId, prodLineId }: Body): Row[] =>
  rows.filter(({ scheduling }) => fits({ departmentId, prodLineId })(scheduling));

const shown = <Row extends { scheduling: LineScheduling }>({ scheduling: _scheduling, ...row }: Row): Omit<Row, 'scheduling'> => row;

const stationOf = (line: ScheduledLine) => ({
  deviceName: line.station.deviceName ?? line.station.prodLineNodeName,
  lineBranchType: line.hasBranches ? 'BRANCH' : 'MAIN',
  prodLineName: line.scheduling.productionLineName,
  groupName: line.scheduling.groupName,
  productName: madeOn(line)?.productName,
  ...quantitiesOf(madeOn(line)),
  prodSwitchOrderDto: { switchProducts: switchProductsOf(line) },
});

const scheduled = ({ lineSchedulingProductId, scheduling }: ScheduledLine) => ({
  lineSchedulingProductId,
  lineSchedulingId: scheduling.lineSchedulingId,
  prodLineName: scheduling.productionLineName,
  groupName: scheduling.groupName,
  schedulingName: shiftName(scheduling.groupId),
  startWorkTime: scheduling.startWorkTime,
  endWorkTime: scheduling.endWorkTime,
});

const sortable = (hasBranches: boolean, asked: Body) =>
  page(
    ofLine(
      scheduledLines().filter((line) => line.hasBranches === hasBranches),
      asked,
    ).map(scheduled),
    asked,
  );

/** The waiting orders of a line. Products that were not ordered are left out, since they have no order number. */
const waitingOn = (lineId: unknown): { line: ScheduledLine; order: LineOrder }[] =>
  scheduledLines()
    .filter(({ scheduling }) => !lineId || scheduling.prodLineId === String(lineId))
    .flatMap((line) =>
      line.branches
        .flat()
        .filter((order) => order.orderSn && canMove(order))
        .map((order) => ({ line, order })),
    );

/** Operations on the production lines themselves, rather than on their products. */
export const momLineOperations = {
  momProduction: {
    getProdLineStartPage: ({ startStatus, ...asked }) =>
      page(
        ofLine(
          lineStarts().filter(({ isRunning }) => isRunning === (startStatus === '1')),
          asked,
        ).map(shown),
        asked,
      ),
    startProdLine: ({ id }, userName) => turn(id, true, userName),
    stopProdLine: ({ id }, userName) => turn(id, false, userName),
    getProdLineFaultPage: ({ departmentId = '', prodLineId, faultType, ...asked }) =>
      page(
        search(lineFaults, { prodLineId, faultType }).filter((fault) =>
          findLine(fault.prodLineId).groups?.some(({ groupId }) => String(groupId).startsWith(departmentId)),
        ),
        asked,
      ),

    differentProductSortList: (asked) => page(ofLine(scheduledLines().filter(madeOn), asked).map(stationOf), asked),
    alreadySwitchList: (asked) => page(ofLine(changeovers, asked).map(shown), asked),
    switchProduct: ({ switchId = '', initDate }) => switchTo(switchId, initDate),

    sameProductSortPageList: (asked) => sortable(false, asked),
    oneToManyLineProductSortPageList: (asked) => sortable(true, asked),
    sameProductSortProductionList: ({ lineSchedulingProductId }) => ({ orderList: findScheduled(lineSchedulingProductId).branches[0] }),
    getOneToManyLineProductSortItem: ({ prodLineSchedulingProductId }) => ({
      branchList: findScheduled(prodLineSchedulingProductId).branches.map((orderList) => ({ orderList })),
    }),
    oneToManyLineProductBranchSort: ({ prodLineSchedulingProductId, prodManufactureOrderSortList }) =>
      sortOrders(findScheduled(prodLineSchedulingProductId), prodManufactureOrderSortList),
    sameProductSortDepartmentPull: ({ departmentName, ...asked }) =>
      page(
        search(
          unique(
            scheduledLines()
              .filter(({ hasBranches }) => hasBranches)
              .map(({ scheduling: { departmentId } }) => ({ departmentId, departmentName: departmentAt(departmentId).departmentName })),
            'departmentId',
          ),
          { departmentName },
        ),
        asked,
      ),

    getHandoverPage: ({ handoverEnum, ...asked }) =>
      page(
        ofLine(search(handovers, { state: handoverEnum }), asked).map(({ state: _state, ...row }) => shown(row)),
        asked,
      ),
    confirm: ({ id }) => moveHandover(id, 'APPROVED'),
    removeHandover: ({ id }) => moveHandover(id, 'EXPIRED'),
    handover: ({ id, otherInfo }, userName) =>
      moveHandover(id, 'HANDOVER', { otherInfo, handoverStaffName: findStaff(userName)?.staffName, handoverDate: dateTime() }),

    getAttrSceneCallPage: ({ callTypeName, ...asked }) => page(search(callTypes, { callTypeName }), asked),
    add: ({ attrSceneCallId: _type, picture1, picture2, ...call }, userName) =>
      raiseCall({ ...call, picture1: picture1 || undefined, picture2: picture2 || undefined }, userName),
    getProdSceneCallPage: (asked) => page(sceneCalls, asked),

    getProdLineDispatchPage: (asked) =>
      page(
        ofLine(
          dispatches.map((each) => ({ ...each, scheduling: each.from })),
          asked,
        ).map(({ id, order, from, to, staffName, createDate }) => ({
          id,
          prodLineName: from.productionLineName,
          manufactureSn: order.manufactureSn,
          orderSn: order.orderSn,
          productName: order.productName,
          ...quantitiesOf(order),
          staffName,
          createDate,
          dispatchProdLineName: to.productionLineName,
          groupName: to.groupName,
        })),
        asked,
      ),
    getAppProdLineSchedulingNew: ({ prodLineId, manufactureSn = '', ...asked }) =>
      page(
        unique(
          waitingOn(prodLineId).map(({ order }) => ({ manufactureSn: order.manufactureSn, manufactureId: String(order.manufactureSn) })),
          'manufactureSn',
        ).filter((order) => order.manufactureSn?.includes(manufactureSn ?? '')),
        asked,
      ),
    getAppProdLineSchedulingByZl: ({ manufactureSn }) =>
      unique(
        waitingOn(undefined)
          .filter(({ order }) => order.manufactureSn === manufactureSn)
          .map(({ order: { orderSn } }) => ({ orderSn })),
        'orderSn',
      ),
    getProductList: ({ prodLineId, manufactureSn, orderSn }) =>
      waitingOn(prodLineId)
        .filter(({ order }) => order.manufactureSn === manufactureSn && order.orderSn === orderSn)
        .map(({ line, order }) => ({
          productId: order.productId,
          productName: order.productName,
          prodLineSchedulingId: schedulingOf(line, order),
        })),
    getSameDayProdLineLineschedulingId: ({ prodLineSchedulingId }) => {
      const { line, order } = findWaiting(prodLineSchedulingId);
      return unique(
        otherLines(line, order.productId).map(({ prodLineId, productionLineName }) => ({ prodLineId, prodLineName: productionLineName })),
        'prodLineId',
      );
    },
    dispatchProdLine: ({ prodLineSchedulingId, lineSchedulingId }, userName) =>
      dispatchOrder(prodLineSchedulingId, lineSchedulingId, userName),
  },
} satisfies Handlers;
