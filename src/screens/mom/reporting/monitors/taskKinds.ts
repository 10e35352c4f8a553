import type { LineTasks } from '@/api/records/mom/monitors';
import { cappedPercent } from './percent';

/** The kinds of regular tasks on a line, with their colours. */
const kinds = [
  { name: '点检', tint: '#16aac5', read: ({ stopCheckDto: done }: LineTasks) => ({ done, rate: done?.stopCheckRate }) },
  { name: '检定', tint: '#c9984f', read: ({ toolingVerificationDto: done }: LineTasks) => ({ done, rate: done?.toolingVerificationRate }) },
  { name: '保养', tint: '#9ac134', read: ({ regularMaintenanceDto: done }: LineTasks) => ({ done, rate: done?.regularMaintenanceRate }) },
  // The server has no separate name for the rate of inspections.
  { name: '工序检验', tint: '#ab60ba', read: ({ inspectDto: done }: LineTasks) => ({ done, rate: done?.stopCheckRate }) },
  { name: '更换', tint: '#00bdab', read: ({ replaceRegularlyDto: done }: LineTasks) => ({ done, rate: done?.replaceRegularlyRate }) },
];

/** The tasks of one kind on a line. */
export interface TaskRow extends Pick<LineTasks, 'groupName' | 'staffDtoList' | 'startTime' | 'endTime'> {
  name: string;
  tint: string;
  /** The finished part of the tasks, in percent. */
  rate: number;
  totalNum: number;
  alreadyNum: number;
  notNum: number;
}

/** A row for each kind of tasks that a line has. */
export const taskRows = (lines: LineTasks[]): TaskRow[] =>
  lines.flatMap(({ groupName, staffDtoList, startTime, endTime, ...line }) =>
    kinds.flatMap(({ name, tint, read }) => {
      const { done, rate } = read(line);
      const { totalNum, alreadyNum = 0, notNum = 0 } = done ?? {};
      if (!totalNum) return [];
      const counts = { totalNum, alreadyNum, notNum };
      return [{ groupName, staffDtoList, startTime, endTime, name, tint, rate: cappedPercent(rate), ...counts }];
    }),
  );
