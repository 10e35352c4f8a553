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
  /** Tooling is replaced by other tooling, or mounted where there was none of its type. */
  operation: 'REPAIR' | 'INSTALL';
  status: 'WAIT_REPLACE' | 'REPLACED';
  currentItemList: TaskTooling[];
  replaceItemList: TaskTooling[];
}

/** Whose station it is at the moment. */
type Crew = Pick<ToolingTask, 'departmentName' | 'groupName' | 'schedulingName'>;

/** The numbers of the pieces that a product needs at its stations. Others are made without tooling. */
const needed: Record<string, string[]> = {
  7001: ['MJ-01', 'MJ-02'],
  7002: ['MJ-82', 'MJ-83'],
  7004: ['JJ-03'],
  7005: ['JJ-04', 'DZ-01'],
  7104: ['MJ-81', 'JJ-01', 'PQ-01'],
};

/** The tooling with which a product is made. */
export const toolingFor = (productId: string | undefined): TaskTooling[] =>
  (needed[productId ?? ''] ?? []).map((number) => {
    const { frockProductId, productName, className } = pieces.find(({ frockProductNo }) => frockProductNo === number)!;
    return { toolingId: frockProductId, toolingNo: number, toolingName: productName, toolingType: className };
  });

const nextId = idsAfter(17_300);

/** The newest first. */
export const toolingTasks: StoredToolingTask[] = [];

/** A task for tooling of one type at a station. */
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

/** A station goes on with another product: a task for each type of tooling that this needs, unless it is there already. */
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

/** Nobody numbers these. */
const unnumbered: TaskTooling = { toolingId: '9104', toolingNo: undefined, toolingName: '模具垫板', toolingType: '模具' };

const sameAs =
  ({ toolingId, toolingNo }: TaskTooling) =>
  (other: TaskTooling): boolean =>
    other.toolingId === toolingId && (other.toolingNo ?? '') === (toolingNo ?? '');

export const findToolingTask = (id: unknown): StoredToolingTask =>
  toolingTasks.find((task) => task.id === String(id)) ?? refuse('任务不存在，请刷新列表');

/** What could be put on. */
export const readyTooling = (task: StoredToolingTask, type: string): TaskTooling[] =>
  [...typeOf(type), ...(type === '模具' ? [unnumbered] : [])].filter((tooling) => !task.currentItemList.some(sameAs(tooling)));

/** "tooling:9101:MJ-01". What is on the equipment is taken off. */
export function scanTooling(taskId: unknown, code: string): ScannedTooling {
  const task = findToolingTask(taskId);
  const [, toolingId, toolingNo] = /^tooling:([^:]+):(.*)$/.exec(code) ?? refuse('没有找到该条码的工装');
  const read = { toolingId, toolingNo };
  // The code of what is there names it by its number alone.
  if (task.currentItemList.some(sameAs(read))) return { ...read, flag: true };
  const found = toolingTypes.flatMap(({ frockAttributeTypeName: type }) => readyTooling(task, type)).find(sameAs(read));
  if (!found) return refuse('没有找到该条码的工装');
  if (task.operation === 'REPAIR' && found.toolingType !== task.toolingType) refuse(`该工装不是${task.toolingType}`);
  return found;
}

/** Somebody has changed the tooling. */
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
// Nobody knows how long it took.
seed(6, '模具', 'MJ-04', 'MJ-81', 5, { ...done, timeConsuming: undefined, schedulingName: undefined });
seed(2, '喷枪', '', 'PQ-01', 4, { ...done, timeConsuming: 25 });
seed(1, '模具', 'MJ-01 MJ-02', 'MJ-82 MJ-83', 1, { equipmentImage: 'sample.png' });
seed(6, '模具', 'MJ-03', 'MJ-81', 0, { schedulingName: undefined });
toolingTasks[0]!.replaceItemList.push(unnumbered);
seed(2, '喷枪', '', 'PQ-02', 0);
// Its type is not known before somebody has chosen the tooling.
seed(4, '夹具', '', '', 0, { toolingType: undefined });

for (const [name, operation] of [['工装更换', 'REPAIR'] as const, ['工装安装', 'INSTALL'] as const]) {
  countTasks(name, () => toolingTasks.filter((task) => task.operation === operation && task.status === 'WAIT_REPLACE').length);
}
