import type { LineOee, LineProgress, LineQuality, LineTasks } from '@/api/records/mom/monitors';
import { math } from '@/core/unit/money';
import { dateTime, daysAgo } from '../dates';
import { lineSchedulings, procedures, reports } from './production';
import { at } from '../record';
import { findStaff } from '../staff';

/** The work of teams on their lines. The figures of today come from the reports. */

export interface Watched {
  lineSchedulingId: string;
  departmentId: string;
  startTime: string;
  endTime: string;
}

const rateOf = (part: number, whole: number): number => (whole ? part / whole : 0);
const sumOf = <Row>(rows: Row[], read: (row: Row) => unknown): number => math.add(...rows.map((row) => Number(read(row)) || 0));

/** The teams of all lines. One line has no team and no name here. */
const teams = () =>
  lineSchedulings.map(({ lineSchedulingId, productionLineName: prodLineName, groupName, departmentId }) => ({
    lineSchedulingId,
    prodLineName,
    groupName,
    departmentId,
    startTime: dateTime(daysAgo(0, '00:00')).slice(0, 10) + ' 00:00:00',
    endTime: dateTime(),
  }));

type Team = ReturnType<typeof teams>[number];

/** The last procedures of a line's orders. Their quantities are the line's output. */
const outputOf = ({ lineSchedulingId }: Team) =>
  procedures.filter((procedure, index) => {
    const next = procedures[index + 1];
    return procedure.lineSchedulingId === lineSchedulingId && next?.lineManufactureOrderId !== procedure.lineManufactureOrderId;
  });

function progressOf(team: Team): LineProgress & Watched {
  const output = outputOf(team);
  const made = sumOf(output, ({ productionQuantity, planQuantity }) => Math.min(productionQuantity, planQuantity));
  const productItems = output.map(({ productName, productionQuantity, planQuantity }) => ({
    productName,
    productionQuantity,
    planQuantity,
  }));
  return {
    ...team,
    productionSchedule: rateOf(
      made,
      sumOf(output, ({ planQuantity }) => planQuantity),
    ),
    productItems,
  };
}

function qualityOf(team: Team): LineQuality & Watched {
  const own = reports.filter(({ procedure }) => procedure.lineSchedulingId === team.lineSchedulingId);
  const [productionQuantity, qualifiedQuantity] = [sumOf(own, (row) => row.productionQuantity), sumOf(own, (row) => row.qualifiedQuantity)];
  const rates = { inspectionRate: own.length ? 1 : 0, qualifiedRate: rateOf(qualifiedQuantity, productionQuantity) };
  const unqualifiedQuantity = math.subtract(productionQuantity, qualifiedQuantity);
  return { ...team, ...rates, productionQuantity, inspectionQuantity: productionQuantity, qualifiedQuantity, unqualifiedQuantity };
}

/** The use of lines: faster than planned, hardly begun, and not at all. */
const uses: [timeRate: number | undefined, performanceRate: number | undefined, stopTime: number | undefined][] = [
  [0.92, 0.87, 0.6],
  [0.875, 1.234, 1],
  [0.004, 0.1, 7.9],
  [0.0004, 1, 8],
  [undefined, undefined, undefined],
];

function oeeOf(team: Team, index: number): LineOee & Watched {
  const [timeRate, performanceRate, stopTime] = at(uses, index);
  const { qualifiedRate } = qualityOf(team);
  const oee = timeRate && performanceRate && timeRate * performanceRate * (qualifiedRate ?? 0);
  const planTime = stopTime === undefined ? undefined : 8;
  return { ...team, oee, timeRate, performanceRate, qualifiedRate, planTime, runTime: planTime && math.subtract(8, stopTime), stopTime };
}

const done = <Rate extends string>(rate: Rate, alreadyNum: number, totalNum: number) =>
  ({ totalNum, alreadyNum, notNum: totalNum - alreadyNum, [rate]: rateOf(alreadyNum, totalNum) }) as never;

/** The regular tasks of teams. One team has no people yet, and some lack a type of tasks. */
const regular: [people: string[] | undefined, tasks: Omit<LineTasks, 'startTime' | 'endTime'>][] = [
  [
    ['yuanliqun', 'yuhongbo', 'jiangchunsheng'],
    {
      stopCheckDto: done('stopCheckRate', 5, 6),
      toolingVerificationDto: done('toolingVerificationRate', 0, 2),
      regularMaintenanceDto: done('regularMaintenanceRate', 3, 3),
      inspectDto: done('stopCheckRate', 1, 8),
      replaceRegularlyDto: done('replaceRegularlyRate', 1, 3),
    },
  ],
  [['panhaiyan'], { stopCheckDto: done('stopCheckRate', 2, 4), inspectDto: done('stopCheckRate', 0, 0), regularMaintenanceDto: undefined }],
  [undefined, { replaceRegularlyDto: done('replaceRegularlyRate', 2, 7) }],
  [[], { stopCheckDto: done('stopCheckRate', 0, 0) }],
];

function tasksOf(team: Team, index: number): LineTasks & Watched {
  const [people, tasks] = at(regular, index);
  const staffDtoList = people && people.map((userName) => findStaff(userName)!).map(({ staffName, staffNo }) => ({ staffName, staffNo }));
  return { ...team, staffDtoList, ...tasks };
}

/** The same rows for the last ten days. */
const past = <Row extends Watched>(rows: Row[]): Row[] =>
  Array.from({ length: 10 }, (_, days) => dateTime(daysAgo(days + 1)).slice(0, 10)).flatMap((date) =>
    rows.map((row) => ({ ...row, startTime: `${date} 08:00:00`, endTime: `${date} 16:00:00` })),
  );

/** One row for each line, with the whole period of its days. The values are those of the newest day. */
export function together<Row extends Watched>(days: Row[]): Row[] {
  const lines = new Map<string, Row>();
  for (const day of days) lines.set(day.lineSchedulingId, { ...day, endTime: lines.get(day.lineSchedulingId)?.endTime ?? day.endTime });
  return [...lines.values()];
}

const monitor = <Row extends Watched>(read: (team: Team, index: number) => Row) => ({
  current: (): Row[] => teams().map(read),
  history: (): Row[] => past(teams().map(read)),
});

export const lineProgress = monitor(progressOf);
export const lineOee = monitor(oeeOf);
export const lineQuality = monitor(qualityOf);
export const lineTasks = monitor(tasksOf);

/** The completed part of today's production in per cent, for a production department or for all. */
export function completionOf(departmentId = ''): number {
  const own = lineProgress.current().filter((row) => row.departmentId.startsWith(departmentId));
  return Math.round(
    100 *
      rateOf(
        sumOf(own, ({ productionSchedule }) => productionSchedule),
        own.length,
      ),
  );
}

/** The number of manufacture orders that are not begun, in production, and finished. */
export function planCounts() {
  const last = procedures.filter(
    ({ lineManufactureOrderId }, index) => procedures[index + 1]?.lineManufactureOrderId !== lineManufactureOrderId,
  );
  const count = (fits: (made: number, planned: number) => boolean): number =>
    last.filter(({ productionQuantity, planQuantity }) => fits(productionQuantity, planQuantity)).length;
  const share = rateOf(
    sumOf(last, ({ productionQuantity }) => productionQuantity),
    sumOf(last, ({ planQuantity }) => planQuantity),
  );
  return {
    onStandby: count((made) => !made),
    inMarking: count((made, planned) => made > 0 && made < planned),
    theCase: count((made, planned) => made >= planned),
    currentPerformanceRate: share,
    monthlyExecutionRate: 0.9125,
    currentYearExecutionRate: 0.964,
  };
}
