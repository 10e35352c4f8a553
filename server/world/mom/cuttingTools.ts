/*
 * Seeds twelve worn or new cutting tools and three past replacements, and moves a tool from the
 * first list to the second when somebody replaces it. Both lists live in memory and are changed in
 * place. A replacement row is a copy of the due tool without its waiting fields, plus the person
 * and the time. The task count reads the length of the due list, so it falls with each
 * replacement.
 */
import type { DueTool, ToolReplacement } from '@/api/records/mom/cuttingTools';
import { dateTime, daysAgo, inDays } from '../dates';
import { countTasks } from './tasks';
import { devices } from '../production/lines';
import { at, idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Worn cutting tools that wait to be replaced. */

const nextId = idsAfter(17_500);

const shiftOn = (days: number) => ({ startWorkTime: `${inDays(-days)} 08:00:00`, endWorkTime: `${inDays(-days)} 16:00:00` });

const names = ['硬质合金铣刀 D12', '金刚石磨边轮 150#', '倒角刀 45°', '切断刀', '滚刀 M2.5'];

/**
 * Values in `more` win, even undefined ones. Place 3 gives a use time of 480 + 35 * 3 = 585 and a
 * yield of 1200 + 80 * 3 = 1440.
 */
const due = (place: number, more: DueTool = {}): DueTool => {
  const { assetsName, assetsNo } = at(devices, place);
  return {
    id: nextId(),
    toolingName: at(names, place),
    equipmentName: assetsName,
    equipmentNo: assetsNo,
    ...shiftOn(0),
    lastReplaceTime: dateTime(daysAgo(2 + place, '13:20')),
    useTime: 480 + 35 * place,
    yield: 1200 + 80 * place,
    unitName: '片',
    ...more,
  };
};

export const dueTools: DueTool[] = [
  // A new tool that was never used or replaced
  due(0, { lastReplaceTime: undefined, useTime: undefined, yield: undefined, unitName: undefined }),
  ...Array.from({ length: 11 }, (_, index) => due(index + 1)),
];

const replaced = (tool: DueTool, userName: string, date = new Date()): ToolReplacement => {
  const { id: _id, lastReplaceTime: _last, unitName: _unit, ...row } = tool;
  // A user name without a match leaves both staff fields undefined.
  const { staffName, staffNo } = findStaff(userName) ?? {};
  return { ...row, staffName, staffNo, replaceTime: dateTime(date) };
};

export const toolReplacements: ToolReplacement[] = [
  replaced(due(3, shiftOn(1)), 'jiangchunsheng', daysAgo(1, '11:05')),
  replaced(due(6, shiftOn(2)), 'yuhongbo', daysAgo(2, '14:30')),
  { ...replaced(due(2, shiftOn(9)), 'yuhongbo'), toolingName: undefined, replaceTime: undefined, useTime: undefined, yield: undefined },
];

export function replaceTool(id: unknown, userName: string): void {
  const tool = dueTools.find((each) => each.id === String(id)) ?? refuse('该刀具已更换，请刷新列表');
  toolReplacements.unshift(replaced(tool, userName));
  // Once the tool is gone from this list, a second call with the same id is refused.
  dueTools.splice(dueTools.indexOf(tool), 1);
}

countTasks('刀具更换', () => dueTools.length);
