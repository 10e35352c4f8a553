import type { OrderPeriod } from '@/api/records/mom/overview';
import { daysAgo } from '../../world/dates';
import { completionOf, lineOee, lineProgress, lineQuality, lineTasks, planCounts, together, type Watched } from '../../world/mom/monitors';
import { orders, type StoredOrder } from '../../world/ordering/orders';
import { findStaff } from '../../world/staff';
import { isWithin } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** The lines of the given departments, within the given period. */
function watched<Row extends Watched>(rows: Row[], { departmentIds, departmentIdList, ...time }: Body): Row[] {
  const asked: string[] =
    departmentIdList ??
    String(departmentIds ?? '')
      .split(',')
      .filter(Boolean);
  return together(
    rows
      .filter(({ departmentId }) => !asked.length || asked.some((id) => departmentId.startsWith(id)))
      .filter(({ startTime }) => isWithin(time)({ createDate: startTime })),
  );
}

const list =
  <Row extends Watched>(read: () => Row[]) =>
  (asked: Body) =>
    page(watched(read(), asked), asked);

const undelivered: string[] = ['ACCEPT_ORDER_STATUS', 'PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS', 'IN_THE_WAREHOUSE_ORDER_STATUS'];
const valid = (): StoredOrder[] =>
  orders
    .filter(({ orderType, orderStatus }) => orderType === 'Sale' && orderStatus !== 'INVALID_ORDER_STATUS')
    .sort((one, other) => other.createDate - one.createDate);

/** Customers' orders since a date. */
const since = (date: Date): StoredOrder[] => valid().filter(({ createDate }) => createDate >= date.getTime());
const waiting = (rows: StoredOrder[]): StoredOrder[] => rows.filter(({ orderStatus }) => undelivered.includes(orderStatus));

const firstOf = (unit: 'month' | 'year'): Date => {
  const today = new Date();
  return new Date(today.getFullYear(), unit === 'month' ? today.getMonth() : 0, 1);
};
const midnight = (days: number): Date => daysAgo(days, '00:00');

const periods: Record<OrderPeriod, () => StoredOrder[]> = {
  SEVEN_DAYS_NO_DELIVERY: () => waiting(since(midnight(7))),
  FIFTEEN_DAYS_NO_DELIVERY: () => waiting(since(midnight(15))),
  DAY: () => since(midnight(0)),
  MONTH: () => since(firstOf('month')),
};

/** The overview of manufacturing, and its monitors. */
export const momMonitors = {
  momCommon: {
    selectCompletion: (_asked, userName) => {
      const { departmentId, departmentProperty } = findStaff(userName) ?? {};
      return completionOf(departmentProperty === 'product' ? departmentId : '');
    },
    selectCustomerOrderCounts: () => ({
      alreadyScheduledNum: waiting(valid()).length,
      sevenDaysNoDelivery: periods.SEVEN_DAYS_NO_DELIVERY().length,
      fifteenDaysNoDelivery: periods.FIFTEEN_DAYS_NO_DELIVERY().length,
      dayOrderDateNum: periods.DAY().length,
      monthOrderDateNum: periods.MONTH().length,
      yearOrderDateNum: since(firstOf('year')).length,
    }),
    selectCustomerOrderPage: ({ type, ...asked }) =>
      page(
        periods[type]().map(({ orderId, orderNo, createDate, orderMerchandiseDTO, ...order }) => ({
          orderId,
          orderNo,
          createDate,
          customerName: order['customerName'],
          orderTotalPrice: order['orderDealTotalPrice'],
          itemList: orderMerchandiseDTO.map((line) => ({
            productName: line['productName'],
            quantity: line['businessQuantity'],
            unitName: line['baseUnitName'],
          })),
        })),
        asked,
      ),
    selectProductionPlanCounts: planCounts,
  },
  momQuality: {
    ProductionLineMonitoring: list(lineProgress.current),
    productionLineMonitoringHistory: list(lineProgress.history),
    lineMasterOee: list(lineOee.current),
    lineMasterOeeHistory: list(lineOee.history),
    todayQualityMonitoringByLine: list(lineQuality.current),
    todayQualityMonitoringByLineHistory: list(lineQuality.history),
    searchScheduledTaskMonitoring: (asked) => watched(lineTasks.current(), asked),
    scheduledTaskMonitoringHistory: (asked) => watched(lineTasks.history(), asked),
  },
} satisfies Handlers;
