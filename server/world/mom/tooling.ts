import { toDate } from '@/core/unit/dates';
import type { ScannedTooling, TaskTooling, ToolingChange, ToolingTask } from '@/api/records/mom/toolingTasks';
import { dateTime, daysAgo } from '../dates';
import { lineSchedulings, type Station, stations } from './production';
import { countTasks } from './tasks';
import { idsAfter, refuse } from '../record';
import { departmentAt } from '../staff';
import { pieces, toolingTypes } from '../equipment/toolingPieces';

export interface StoredToolingTask extends ToolingTask {
  id: string;
  prodLineId: string;
  /** "REPAIR" replaces tooling by another one. "INSTALL" adds tooling where there is none of its type. */
  operation: 'REPAIR' | 'INSTALL';
  status: 'WAIT_REPLACE' | 'REPLACED';
  currentItemList: TaskTooling[];
  replaceItemList: TaskTooling[];
}

/** The team that works at the station. */
type Crew = Pick<ToolingTask, 'departmentName' | 'groupName' | 'schedulingName'>;

/** The numbers of the tooling that each product needs. Other products need none. */
const needed: Record<string, string[]> = {
  7001: ['MJ-01', 'MJ-02'],
  7002: ['MJ-82', 'MJ-83'],
  7004: ['JJ-03'],
  7005: ['JJ-04', 'DZ-01'],
  7104: ['MJ-81', 'JJ-01', 'PQ-01'],
};

/** The tooling that a product needs. */
export const toolingFor = (productId: string | undefined): TaskTooling[] =>
  (needed[productId ?? ''] ?? []).map((number) => {
    const { frockProductId, productName, className } = pieces.find(({ frockProductNo }) => frockProductNo === number)!;
    return { toolingId: frockProductId, toolingNo: number, toolingName: productName, toolingType: className };
  });

const nextId = idsAfter(17_300);

/** The tasks, the newest first. */
export const toolingTasks: StoredToolingTask[] = [];

/** Adds a task for one type of tooling at a station. */
export function raiseToolingTask(
  { deviceName, prodLineNodeName, prodLineId, productionLineName }: Station,
  toolingType: string,
  [currentItemList, replaceItemList]: [off: TaskTooling[], on: TaskTooling[]],
  more: Crew & Partial<StoredToolingTask> = {},
): StoredToolingTask {
  const task: StoredToolingTask = {
    id: nextId(),
    equipmentName: deviceName ?? prodLineNodeName,
    prodLineId,
    productionLineName,
    toolingType,
    currentItemList,
    replaceItemList,
    operation: currentItemList.length ? 'REPAIR' : 'INSTALL',
    status: 'WAIT_REPLACE',
    createDate: dateTime(),
    ...more,
  };
  toolingTasks.unshift(task);
  return task;
}

/** Adds the tasks for a new product at a station: one for each type of tooling that is not there yet. */
export function raiseToolingTasks(
  station: Station,
  from: string | undefined,
  to: string | undefined,
  crew: Crew = {},
): StoredToolingTask[] {
  const present = toolingFor(from);
  const wanted = toolingFor(to);
  return [...new Set(wanted.map(({ toolingType }) => toolingType!))].flatMap((type) => {
    const [off, on] = [present, wanted].map((tooling) => tooling.filter(({ toolingType }) => toolingType === type)) as [
      TaskTooling[],
      TaskTooling[],
    ];
    const isThere = on.every(({ toolingNo }) => off.some((each) => each.toolingNo === toolingNo));
    return isThere ? [] : [raiseToolingTask(station, type, [off, on], crew)];
  });
}

const typeOf = (type: string): TaskTooling[] =>
  pieces
    .filter(({ className, state }) => className === type && state !== 'SCRAPPED')
    .map(({ frockProductId, frockProductNo, productName }) => ({
      toolingId: frockProductId,
      toolingNo: frockProductNo,
      toolingName: productName,
      toolingType: type,
    }));

/** Tooling without a number. */
const unnumbered: TaskTooling = { toolingId: '9104', toolingNo: undefined, toolingName: '模具垫板', toolingType: '模具' };

const sameAs =
  ({ toolingId, toolingNo }: TaskTooling) =>
  (other: TaskTooling): boolean =>
    other.toolingId === toolingId && (other.toolingNo ?? '') === (toolingNo ?? '');

export const findToolingTask = (id: unknown): StoredToolingTask =>
  toolingTasks.find((task) => task.id === String(id)) ?? refuse('任务不存在，请刷新列表');

/** The tooling that can be mounted for a task. */
export const readyTooling = (task: StoredToolingTask, type: string): TaskTooling[] =>
  [...typeOf(type), ...(type === '模具' ? [unnumbered] : [])].filter((tooling) => !task.currentItemList.some(sameAs(tooling)));

/** Reads a code such as "tooling:9101:MJ-01". If the tooling is mounted, it will be removed. */
export function scanTooling(taskId: unknown, code: string): ScannedTooling {
  const task = findToolingTask(taskId);
  const [, toolingId, toolingNo] = /^tooling:([^:]+):(.*)$/.exec(code) ?? refuse('没有找到该条码的工装');
  const read = { toolingId, toolingNo };
  // For mounted tooling, the client only gets the ids.
  if (task.currentItemList.some(sameAs(read))) return { ...read, flag: true };
  const found = toolingTypes.flatMap(({ frockAttributeTypeName: type }) => readyTooling(task, type)).find(sameAs(read));
  if (!found) return refuse('没有找到该条码的工装');
  if (task.operation === 'REPAIR' && found.toolingType !== task.toolingType) refuse(`该工装不是${task.toolingType}`);
  return found;
}

/** Completes a change of tooling. */
export function changeTooling({ toolingReplaceId, currentItemList, replaceItemList }: ToolingChange): void {
  const task = findToolingTask(toolingReplaceId);
  if (task.status !== 'WAIT_REPLACE') refuse('该任务已完成，请刷新列表');
  const left = task.currentItemList.filter((tooling) => !currentItemList.some(sameAs(tooling)));
  if (left.length)
    refuse(`${left.map(({ toolingName, toolingNo }) => [toolingName, toolingNo].filter(Boolean).join(' ')).join('、')}还未取下`);
  if (!replaceItemList.length) refuse('请选择工装');
  const timeConsuming = Math.max(1, Math.round((Date.now() - toDate(task.createDate).getTime()) / 60_000));
  Object.assign(task, { status: 'REPLACED', replaceItemList, timeConsuming });
}

function seed(place: number, type: string, off: string, on: string, days: number, more: Partial<StoredToolingTask> = {}): void {
  const [taken, put] = [off, on].map((numbers) => typeOf(type).filter(({ toolingNo }) => numbers.split(' ').includes(toolingNo!))) as [
    TaskTooling[],
    TaskTooling[],
  ];
  const station = stations()[place]!;
  const crew = lineSchedulings.find(({ prodLineId, groupId }) => prodLineId === station.prodLineId && groupId);
  const departmentName = crew && departmentAt(crew.departmentId).departmentName;
  raiseToolingTask(station, type, [taken, put], {
    departmentName,
    groupName: crew?.groupName,
    schedulingName: '早',
    createDate: dateTime(daysAgo(days, '07:40')),
    ...more,
  });
}

const done = { status: 'REPLACED' } as const;
seed(1, '夹具', 'JJ-01', 'JJ-02', 6, { ...done, timeConsuming: 90 });
// The duration of this change is unknown.
seed(6, '模具', 'MJ-04', 'MJ-81', 5, { ...done, timeConsuming: undefined, schedulingName: undefined });
seed(2, '喷枪', '', 'PQ-01', 4, { ...done, timeConsuming: 25 });
seed(1, '模具', 'MJ-01 MJ-02', 'MJ-82 MJ-83', 1, { equipmentImage: 'sample.png' });
seed(6, '模具', 'MJ-03', 'MJ-81', 0, { schedulingName: undefined });
toolingTasks[0]!.replaceItemList.push(unnumbered);
seed(2, '喷枪', '', 'PQ-02', 0);
// The type is unknown until tooling is chosen.
seed(4, '夹具', '', '', 0, { toolingType: undefined });

for (const [name, operation] of [['工装更换', 'REPAIR'] as const, ['工装安装', 'INSTALL'] as const]) {
  countTasks(name, () => toolingTasks.filter((task) => task.operation === operation && task.status === 'WAIT_REPLACE').length);
}
