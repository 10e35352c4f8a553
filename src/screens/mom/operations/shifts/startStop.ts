import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineStart } from '@/api/records/mom/lineShifts';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { shiftOf } from '../../kit/rows';
import { lineSearch } from '../../kit/search';

const start = operation({
  point: switchPoints,
  needed: 'never',
  title: '开机',
  ask: '您确认要开机吗',
  send: ({ id }: LineStart) => call(momProduction.startProdLine, { id }),
});

const stop = operation({
  point: switchPoints,
  needed: 'never',
  title: '停机',
  ask: '您确认要停机吗',
  send: ({ id }: LineStart) => call(momProduction.stopProdLine, { id }),
});

const inState = (title: string, startStatus: '0' | '1', last: string, next: Operation<LineStart>) =>
  tab<LineStart>({
    title,
    value: startStatus,
    detail: noDetail,
    search: lineSearch,
    operations: [next],
    list: call(momProduction.getProdLineStartPage, { startStatus }),
    caption: ({ prodLineName }) => ({ left: prodLineName || '-' }),
    facts: (line) => [
      ['班组名称', line.groupName],
      ['班次时间', shiftOf(line)],
      ...(line.operateDate
        ? ([
            [`${last}时间`, unit.formatDate(line.operateDate, 'YYYY.MM.DD HH:mm')],
            [`${last}人`, line.staffName],
          ] satisfies Fact[])
        : []),
    ],
  });

/** The lines of today's shifts: each is started, and stopped again. */
export const startStop: Kind<LineStart> = {
  title: '产线开停机',
  tabs: [inState('待开机', '0', '停机', start), inState('已开机', '1', '开机', stop)],
};
