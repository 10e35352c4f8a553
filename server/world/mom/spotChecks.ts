import type { CheckClass, SpotCheck, SpotCheckItem, SpotCheckMode, SpotCheckResult, SpotCheckState } from '@/api/records/mom/equipment';
import { billNumber, dateTime, daysAgo } from '../dates';
import { countTasks } from './tasks';
import { lineSchedulings } from './production';
import { devices, workingLines } from '../production/lines';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Routine checks of devices. The points of one class are checked together, several times in a shift. */

interface StoredClass extends CheckClass {
  classId: string;
  maxPointCheckTotalNumber: number;
  minNumberOfCheckedPoints: number;
  projects: readonly string[];
}

export interface StoredCheck extends SpotCheck {
  id: string;
  checkMsgDto: StoredClass[];
  /** Whether the time of the check has passed. */
  isMissed: boolean;
}

/** A checked point with its result, and the ids of its check and class. */
type StoredItem = SpotCheckItem & { checkId: string; classId: string };

const classes = {
  8801: ['外观与安全防护', ['防护罩完好，紧固件无松动', '急停按钮动作可靠', '设备周围无杂物、无漏油漏水']],
  8802: ['润滑与温度', ['油位在上下刻度线之间', '主轴承温度不高于 65℃']],
  8803: ['电气与仪表', ['控制柜指示灯正常，压力表读数在绿色区域内，电缆无破损、接头无发热变色现象']],
} as const satisfies Record<string, readonly [name: string, projects: readonly string[]]>;

const nextId = idsAfter(17_600);
const nextNumber = idsAfter(17_700);

export const checkedItems: StoredItem[] = [];

/** The planned and the finished number of checks in each class. */
type Counts = Partial<Record<keyof typeof classes, [total: number, done: number]>>;

function record(
  check: StoredCheck,
  { classId, className, projects }: StoredClass,
  found: Omit<SpotCheckResult, 'ids'>,
  userName: string,
  date = new Date(),
): void {
  const spotCheckNo = billNumber('DJ', nextNumber(), date);
  const items = projects.map((project, index) => ({
    ...found,
    id: `${spotCheckNo}-${index + 1}`,
    checkId: check.id,
    classId,
    className,
    project,
    spotCheckNo,
    checkName: findStaff(userName)?.staffName,
    checkTime: dateTime(date),
  }));
  checkedItems.unshift(...items);
}

function seed(equiNo: string, spotCheckMode: SpotCheckMode, days: number, counts: Counts, isMissed = false): StoredCheck {
  const line = workingLines().find((each) => each.devices?.some(({ deviceNum }) => deviceNum === equiNo));
  const shift = lineSchedulings.find(({ prodLineId, startWorkTime }) => prodLineId === line?.productionLineId && startWorkTime);
  const at = (time = '08:00'): string => dateTime(daysAgo(days)).slice(0, 11) + time.slice(-8);
  const check: StoredCheck = {
    id: nextId(),
    equiName: devices.find(({ assetsNo }) => assetsNo === equiNo)?.assetsName,
    equiNo,
    spotCheckMode,
    isMissed,
    lineMasterId: line?.productionLineId,
    lineMasterName: line?.productionLineName,
    schedulingId: shift?.lineSchedulingId,
    ...(shift && { startWorkTime: at(shift.startWorkTime), endWorkTime: at(shift.endWorkTime) }),
    checkMsgDto: Object.entries(counts).map(([classId, [maxPointCheckTotalNumber, minNumberOfCheckedPoints]]) => {
      const [className, projects] = classes[classId as unknown as keyof typeof classes];
      return { classId, className, projects, maxPointCheckTotalNumber, minNumberOfCheckedPoints };
    }),
  };
  for (const each of check.checkMsgDto) {
    for (let point = 0; point < each.minNumberOfCheckedPoints; point += 1) {
      const time = daysAgo(days, `${8 + point}:20`.padStart(5, '0'));
      record(check, each, { inspectionState: 'NORMAL', spotCheckResult: '正常', pictureUrl: [] }, 'yuhongbo', time);
    }
  }
  return check;
}

export const spotChecks: StoredCheck[] = [
  // Only one check is missing here.
  seed('QM-01', 'DURING', 0, { 8801: [3, 3], 8802: [2, 1] }),
  seed('YZ-01', 'BEFORE', 0, { 8801: [1, 0] }),
  seed('GY-01', 'DURING', 0, { 8802: [3, 0], 8803: [2, 0] }),
  seed('CC-01', 'AFTER', 0, { 8803: [1, 0] }),
  seed('YZ-02', 'BEFORE', 1, { 8801: [2, 2] }),
  seed('JB-01', 'DURING', 2, { 8802: [1, 1], 8803: [1, 1] }),
  seed('QM-02', 'BEFORE', 3, { 8801: [1, 0] }, true),
  // This check was cancelled by its line.
  seed('CC-02', 'DURING', 4, { 8802: [2, 1] }, true),
];
// The newest results: one with pictures, one with a fault, and one without a result
const found = checkedItems.filter(({ checkId }) => checkId === spotChecks[4]!.id);
Object.assign(found[0]!, { pictureUrl: ['sample.png', '', undefined] });
Object.assign(found[1]!, { inspectionState: 'ABNORMAL', spotCheckResult: '急停按钮卡滞，已通知设备部', pictureUrl: ['sample.png'] });
Object.assign(found[2]!, { inspectionState: undefined, checkName: undefined });

export const isChecked = ({ maxPointCheckTotalNumber, minNumberOfCheckedPoints }: StoredClass): boolean =>
  minNumberOfCheckedPoints >= maxPointCheckTotalNumber;

export const stateOf = ({ isMissed, checkMsgDto }: StoredCheck): SpotCheckState =>
  isMissed ? 'WAIT_SPOT' : checkMsgDto.every(isChecked) ? 'END' : 'WAIT_START';

/** The points of the next check. Their ids contain its number, so that no check can be sent twice. */
export const nextItems = (check: StoredCheck, { classId, className, projects, minNumberOfCheckedPoints }: StoredClass): SpotCheckItem[] =>
  projects.map((project, index) => ({ id: [check.id, classId, minNumberOfCheckedPoints + 1, index + 1].join('-'), className, project }));

export function enterCheck({ ids, ...result }: SpotCheckResult, userName: string): void {
  const [checkId, classId] = (ids[0] ?? '').split('-');
  const check = spotChecks.find(({ id }) => id === checkId);
  const opened = check?.checkMsgDto.find((each) => each.classId === classId);
  const isNext = check && opened && stateOf(check) === 'WAIT_START' && !isChecked(opened);
  if (!isNext || nextItems(check, opened).some(({ id }, index) => id !== ids[index])) return refuse('该点检已完成，请刷新列表');
  if (result.inspectionState === 'ABNORMAL' && !result.spotCheckResult) refuse('异常说明不能为空');
  opened.minNumberOfCheckedPoints += 1;
  record(check, opened, result, userName);
}

countTasks('点检', () => spotChecks.filter((check) => stateOf(check) === 'WAIT_START').length);
