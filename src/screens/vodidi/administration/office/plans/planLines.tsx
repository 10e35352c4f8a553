import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { PlanLine, PlanLinesQuery } from '@/api/records/administration/office';
import type { PlanType } from '@/api/records/people/plans';
import type { TableColumn } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { type Asked, dialog } from '@/documents/ask';
import { type Operation, operation, type Page } from '@/documents/operation';

export const dayOf = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD');

const columns: TableColumn<PlanLine>[] = [
  { name: '员工', width: 64, render: ({ row }) => row.staffName ?? '-' },
  { name: '工作内容', align: 'left', render: ({ row }) => row.taskContent ?? '-' },
  { name: '时间', width: 112, render: ({ row }) => [row.startDate, row.endDate].map(dayOf).filter(Boolean).join('\n') || '-' },
];

const PlanLines = ({ lines, close }: Asked<void> & { lines: PlanLine[] }): React.ReactNode => (
  <KtDialog title="计划内容" holds={false} showButton={false} close={close}>
    {lines.length ? <LinesTable columns={columns} lines={lines} /> : <KtListEmptyView desc="还没有计划内容" />}
  </KtDialog>
);

/** The query for all lines of a plan, or for those of one member of the staff. */
export const allLines = (type: PlanType, own: Pick<PlanLinesQuery, 'monthlyProjectPlanId' | 'planStaffId'>): PlanLinesQuery => ({
  current: 1,
  size: 2e3,
  type,
  ...own,
});

/** Shows the tasks of a plan. */
export const viewing = <Plan,>(linesOf: (plan: Plan, page: Page) => Promise<PageAnswer<PlanLine>>): Operation<Plan> =>
  operation({
    point: '查询',
    title: '查看',
    type: 'white',
    changesNothing: true,
    ask: async (plan: Plan, page) => dialog(PlanLines, { lines: readPage(await linesOf(plan, page)).rows }),
  });
