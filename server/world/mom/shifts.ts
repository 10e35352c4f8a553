import type { Handover, HandoverState, LineFault, LineStart, SceneCall } from '@/api/records/mom/lineShifts';
import { dateTime, daysAgo } from '../dates';
import { type LineScheduling, lineSchedulings, ofEachScheduling, type Station, stations } from './production';
import { countTasks } from './tasks';
import { at, idsAfter, refuse } from '../record';
import { findStaff, shiftsOf } from '../staff';

/** Events in the shifts of lines: starts and stops, handovers, and calls for help. */

interface StoredStart extends LineStart {
  id: string;
  scheduling: LineScheduling;
  isRunning: boolean;
}

/** The lines of today. Some are running, one was stopped, and the others were not started yet. */
export const lineStarts = ofEachScheduling((scheduling, index): StoredStart => ({
  id: scheduling.lineSchedulingId,
  scheduling,
  isRunning: index < 3,
  prodLineName: scheduling.productionLineName,
  groupName: scheduling.groupName,
  startWorkTime: scheduling.startWorkTime,
  endWorkTime: scheduling.endWorkTime,
  ...(index < 4 && { operateDate: dateTime(daysAgo(0, '08:02')), staffName: '袁立群' }),
}));

/** Starts or stops a line. */
export function turn(id: unknown, isRunning: boolean, userName: string): void {
  const start = lineStarts().find((each) => each.id === id) ?? refuse('产线排班不存在，请刷新列表');
  if (start.isRunning === isRunning) refuse(isRunning ? '该产线已开机' : '该产线已停机');
  Object.assign(start, { isRunning, operateDate: dateTime(), staffName: findStaff(userName)?.staffName });
}

type FaultPlace = Pick<Station, 'prodLineId' | 'productionLineName' | 'deviceName'> & Partial<Station>;

const nextFault = idsAfter(17_000);

export const lineFaults: (LineFault & { id: string; prodLineId: string })[] = [];

/** Adds a fault of a line, a station or a device to the list of faults. */
export function raiseFault(
  { prodLineId, productionLineName: prodLineName, deviceName, prodLineNodeName }: FaultPlace,
  [faultType, faultDesc]: [LineFault['faultType'], string],
  staffName: string | undefined,
  date = new Date(),
): void {
  const place = { prodLineId, prodLineName, deviceName: deviceName ?? prodLineNodeName };
  lineFaults.unshift({ ...place, id: nextFault(), faultType, faultDesc, staffName, createDate: dateTime(date) });
}

/** The first faults. One has no level. */
(
  [
    ['GY-01', undefined, '输送带有异响'],
    ['GZ-01', 'General', '灌装头滴漏，已放置接料盘'],
    ['YZ-02', 'IMPORTANT', '压砖机液压油温超过上限，每班须停机冷却两次，影响本班产量'],
    ['YZ-01', 'Urgent', '压砖机急停按钮失灵'],
  ] as const
).forEach(([device, level, text], index) =>
  raiseFault(
    stations().find(({ deviceNo }) => deviceNo === device)!,
    [level, text],
    index ? '蒋春生' : undefined,
    daysAgo(3 - index, '10:20'),
  ),
);

interface StoredHandover extends Handover {
  id: string;
  scheduling: LineScheduling;
  state: HandoverState;
}

const nextHandover = idsAfter(17_100);

const handoverOf = (place: number, state: HandoverState, more: Handover = {}): StoredHandover => {
  const teams = lineSchedulings.filter(({ groupId }) => groupId);
  const scheduling = at(teams, place);
  return {
    id: nextHandover(),
    scheduling,
    state,
    lineSchedulingId: scheduling.lineSchedulingId,
    productionLineName: scheduling.productionLineName,
    prodLineImgUrl: place % 2 ? 'lines/1.png' : undefined,
    groupName: scheduling.groupName,
    startWorkTime: scheduling.startWorkTime,
    endWorkTime: scheduling.endWorkTime,
    nextGroupName: at(teams, place + 1).groupName,
    ...more,
  };
};

const handedOver = (days: number, otherInfo: string): Handover => ({
  otherInfo,
  handoverStaffName: '潘海燕',
  handoverDate: dateTime(daysAgo(days, '16:05')),
  startWorkTime: dateTime(daysAgo(days, '08:00')),
  endWorkTime: dateTime(daysAgo(days, '16:00')),
});

export const handovers: StoredHandover[] = [
  ...[0, 1, 2, 3].map((place) => handoverOf(place, 'PENDING')),
  ...[4, 5].map((place) => handoverOf(place, 'APPROVED')),
  handoverOf(0, 'HANDOVER', handedOver(1, '2号工位模具有轻微磨损，下一班请每小时抽检一次边角；余料已退回线边仓。')),
  handoverOf(1, 'HANDOVER', handedOver(2, '')),
  handoverOf(2, 'EXPIRED'),
];

/** The possible states before each state. */
const before: Partial<Record<HandoverState, HandoverState[]>> = {
  APPROVED: ['PENDING'],
  HANDOVER: ['APPROVED'],
  EXPIRED: ['PENDING', 'APPROVED'],
};

export function moveHandover(id: unknown, state: HandoverState, more: Handover = {}): void {
  const handover = handovers.find((each) => each.id === id) ?? refuse('交接班记录不存在，请刷新列表');
  if (!before[state]?.includes(handover.state)) refuse('交接班状态已变化，请刷新列表');
  Object.assign(handover, { ...more, state });
}

export const callTypes = ['设备故障', '缺料', '质量异常', '工艺指导', '安全隐患及现场环境'].map((callTypeName, index) => ({
  id: String(17_151 + index),
  callTypeName,
}));

const nextCall = idsAfter(17_200);

/** The calls for help, the newest first. */
export const sceneCalls: (SceneCall & { id: string })[] = [];

/** Adds a call for help. */
export function raiseCall(call: SceneCall, userName: string, date = new Date()): void {
  const { staffName: callerName, teamId } = findStaff(userName) ?? {};
  const [shift] = findStaff(userName)?.departmentProperty === 'product' ? shiftsOf(teamId) : [];
  const day = dateTime(date).slice(0, 10);
  const caller = { callerName, ...(shift && { startWorkTime: `${day} ${shift.startTime}:00`, endWorkTime: `${day} ${shift.endTime}:00` }) };
  sceneCalls.unshift({ ...caller, ...call, id: nextCall(), handleStatus: call.handleStatus ?? 'WAIT_HANDLE', createDate: dateTime(date) });
}

/** The first calls, with all states and urgencies, and up to two pictures. */
const seeds: [userName: string, type: number, call: SceneCall][] = [
  [
    'caimeiling',
    3,
    { emergencyDegree: 'General', handleStatus: 'ALREADY_HANDLE', handleResult: 'NORMAL', handleMode: '已现场讲解换模步骤' },
  ],
  [
    'yuzhigang',
    2,
    {
      emergencyDegree: 'Very_Urgent',
      handleStatus: 'ALREADY_HANDLE',
      handleResult: 'ABNORMAL',
      picture1: 'calls/1.png',
      description: '釉面出现连续针孔',
      handleMode: '停用该批釉料并隔离已产出的半成品，等待质检复核后再决定是否返工',
    },
  ],
  ['duqiuju', 4, { emergencyDegree: undefined, handleStatus: 'CLOSED', description: '通道被托盘占用' }],
  [
    'jiangchunsheng',
    0,
    { emergencyDegree: 'Urgent', description: '2号工位压砖机不升压', picture1: 'calls/1.png', picture2: 'calls/2.png' },
  ],
  ['yuhongbo', 1, { emergencyDegree: 'Urgent' }],
];
seeds.forEach(([userName, type, call], index) =>
  raiseCall({ ...call, callTypeName: callTypes[type]!.callTypeName }, userName, daysAgo(seeds.length - index, '14:12')),
);

countTasks('产线开停机', () => lineStarts().filter(({ isRunning }) => !isRunning).length);
countTasks('交接班', () => handovers.filter(({ state }) => state === 'PENDING').length);

const openCalls = (): SceneCall[] => sceneCalls.filter(({ handleStatus }) => handleStatus === 'WAIT_HANDLE');
countTasks('呼叫处理', () => openCalls().length);
// A user's own open calls are counted.
countTasks('现场呼叫', (userName) => openCalls().filter(({ callerName }) => callerName === findStaff(userName)?.staffName).length);
