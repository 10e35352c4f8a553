import type { LineTasks } from '@/api/records/mom/monitors';
import { cappedPercent } from './percent';

/** What is regularly done on a line, with its colour. */
const kinds = [
  { name: '点检', tint: '#16aac5', read: ({ stopCheckDto: done }: LineTasks) => ({ done, rate: done?.stopCheckRate }) },
  { name: '检定', tint: '#c9984f', read: ({ toolingVerificationDto: done }: LineTasks) => ({ done, rate: done?.toolingVerificationRate }) },
  { name: '保养', tint: '#9ac134', read: ({ regularMaintenanceDto: done }: LineTasks) => ({ done, rate: done?.regularMaintenanceRate }) },
  // The server has no name of its own for this rate.
  { name: '工序检验', tint: '#ab60ba', read: ({ inspectDto: done }: LineTasks) => ({ done, rate: done?.stopCheckRate }) },
  { name: '更换', tint: '#00bdab', read: ({ replaceRegularlyDto: done }: LineTasks) => ({ done, rate: done?.replaceRegularlyRate }) },
];

/** The tasks of one kind on a line. */
export interface TaskRow extends Pick<LineTasks, 'groupName' | 'staffDtoList' | 'startTime' | 'endTime'> {
  name: string;
  tint: string;
  /** How much is done, in percent. */
  rate: number;
  totalNum: number;
  alreadyNum: number;
  notNum: number;
}

/** A row for each kind of which a line has any. */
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
