import { type Call, call } from '@/api/endpoint';
import type { DutyQuery, ProductionTask, SpecialDispatch, TaskClosing, TaskState } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { RouteParams } from '@/components/page/pageProps';
import type { duties, Duty } from '@/vocabulary/duties';
import type { Subject } from './subjects';
import { isWaiting, linesOf } from './taskLines';

/** The settings in which the two lists of schedules and orders differ. */
export interface TaskScreen {
  closedOn: string;
  /** The details show number, date and batches even while a task waits. */
  showsPlans: boolean;
  /** Several schedules can be confirmed at once. The other list starts several orders that are scheduled by hours. */
  confirms: boolean;
  /** The server checks the line that is chosen for a schedule. */
  checksLine: boolean;
  /** The schedule's team decides on the lines that are offered. */
  offersByTeam: boolean;
  /** The query for the staff who have a duty on that day. */
  staffFor: (duty: (typeof duties)[Duty], dateTime: string) => DutyQuery;
  /** The query for special products has all fields of the row. */
  namesProducts: boolean;
  dispatchSeveral: (itemList: SpecialDispatch[]) => Call;
  /** Reads a task that is scheduled by hours. */
  readByHours: (asked: Asked, state: TaskState) => Call<ProductionTask | undefined>;
  /** Some subjects start single items. They are closed without a date if the line's capacity tells the quantity. */
  goesByItems: boolean;
  close: (subject: Subject, closing: TaskClosing) => Call;
}

type Asked = Pick<ProductionTask, 'dischargeId' | 'manufactureId'> & { productId?: unknown };

const { manufactureNotFinish, manufactureNotDone, hoursSchdulingManufactureClosed } = vodidiProduction;

export const dispatching: TaskScreen = {
  closedOn: '结案日期',
  showsPlans: false,
  confirms: true,
  checksLine: true,
  offersByTeam: false,
  staffFor: ({ type: manufactureDispatchType }) => ({ manufactureDispatchType }),
  namesProducts: true,
  goesByItems: false,
  dispatchSeveral: (itemList) => call(vodidiProduction.specialProductDispatchNew, { itemList }),
  readByHours: (asked) => call(vodidiProduction.getHourSchedulingDischargeItem, asked),
  close: ({ isPlanned }, closing) => call(isPlanned ? manufactureNotDone : manufactureNotFinish, closing),
};

export const products: TaskScreen = {
  closedOn: '结案时间',
  showsPlans: true,
  confirms: false,
  checksLine: false,
  offersByTeam: true,
  staffFor: ({ position: positionName }, dateTime) => ({ positionName, dateTime }),
  namesProducts: false,
  goesByItems: true,
  dispatchSeveral: (itemList) => call(vodidiProduction.specialProductDispatch, { itemList }),
  readByHours: (asked, status) => call(vodidiProduction.getHourSchedulingManufactureItem, { ...asked, status }),
  close: ({ value, isPlanned }, closing) => {
    if (value === 'SCHEDULE_BY_HOURS' || value === 'PROJECT_ORDER') return call(hoursSchdulingManufactureClosed, closing);
    return call(isPlanned ? manufactureNotDone : manufactureNotFinish, closing);
  },
};

type Named = ProductionTask & RouteParams & { searchData?: { productId?: unknown } };

/** Reads one schedule or order. Work tasks have the id of both in `sourceFromId`. */
export function detailOfTask(screen: TaskScreen, { value }: Subject, state: TaskState, named: Named): Call<ProductionTask | undefined> {
  const isWorkTask = named._sourceType === 'workTasks';
  const id = isWaiting(state)
    ? { dischargeId: isWorkTask ? named['sourceFromId'] : named.dischargeId }
    : { manufactureId: isWorkTask ? named['sourceFromId'] : named.manufactureId };
  const isSpecial = value === 'SPECIAL_PRIMARY_PRODUCT';
  const own = isSpecial && screen.namesProducts && linesOf(named).flatMap(({ productId }) => productId || []);
  const productId = own && own.length ? own.join(',') : named.searchData?.productId;
  const asked = { ...id, ...(productId ? { productId } : {}) };
  if (isSpecial)
    return isWaiting(state)
      ? call(vodidiProduction.selectSpecialWaitDispatchDetailed, asked)
      : call(vodidiProduction.selectSpecialAlreadyDispatchDetailed, asked);
  if (isWorkTask && !isWaiting(state)) return call(vodidiProduction.getHourSchedulingManufactureItem, { ...asked, status: state });
  if (isWorkTask || value === 'SCHEDULE_BY_HOURS') return screen.readByHours(asked, state);
  return isWaiting(state) ? call(vodidiProduction.undeliveredById, asked) : call(vodidiProduction.manufactureById, asked);
}
