import { type Call, call } from '@/api/endpoint';
import type { DutyQuery, ProductionTask, SpecialDispatch, TaskClosing, TaskState } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { RouteParams } from '@/components/page/pageProps';
import type { duties, Duty } from '@/vocabulary/duties';
import type { Subject } from './subjects';
import { isWaiting, linesOf } from './taskLines';

/** The same schedules and orders stand in two lists. What tells these apart: */
export interface TaskScreen {
  closedOn: string;
  /** Details have the number, the date and the batches also of what waits. */
  showsPlans: boolean;
  /** Confirms several schedules at once; the other list starts several orders that are scheduled by hours. */
  confirms: boolean;
  /** The server has a say on the line that is chosen for a schedule. */
  checksLine: boolean;
  /** Lines are offered by the team that the schedule is for. */
  offersByTeam: boolean;
  /** By what the staff are looked for who do this on the day. */
  staffFor: (duty: (typeof duties)[Duty], dateTime: string) => DutyQuery;
  /** Special products are asked for by all that the row names. */
  namesProducts: boolean;
  dispatchSeveral: (itemList: SpecialDispatch[]) => Call;
  /** Reads one that is scheduled by hours. */
  readByHours: (asked: Asked, state: TaskState) => Call<ProductionTask | undefined>;
  /** Some subjects are started by their items, and closed without a date where the line's capacity says how much was made. */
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

/** Reads one schedule or order. A work task names either by its `sourceFromId`. */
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
