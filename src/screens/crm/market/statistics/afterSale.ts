import type { WrittenDate } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import type { ComplaintCount, Grouping, RepairCount } from '@/api/records/crm/statistics';
import { vodidiOrder } from '@/api/vodidiOrder';
import { unit } from '@/core/unit';
import type { Kind } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { customerOwner, figures, periodRow } from './kit';

const dayOf = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');

/** Repairs, counted by group. `name` is the field that holds a row's group. */
const repairsBy = (title: string, value: Grouping, label: string, name: 'customerName' | 'className' | 'complaintItem') =>
  figures<RepairCount>({
    title,
    value,
    list: call(vodidiOrder.getRepairStatisticsPage, { repairEnum: value }),
    search: () => [{ type: 'input', title: label, name }, periodRow],
    facts: (row) => [
      [label, row[name]],
      ['返修次数', withUnitName(row.repairTimes, '次')],
      ['返修数量', withUnitName(row.repairQuantity, '件')],
      ['最近返修', dayOf(row.lastTime)],
    ],
  });

export const repairStatistics: Kind = {
  title: '统计分析',
  tabs: [
    repairsBy('分客户', 'CUSTOMER', '客户名称', 'customerName'),
    repairsBy('分品类', 'CATEGORY', '品类名称', 'className'),
    repairsBy('分投诉项目', 'COMPLAINT', '投诉项目', 'complaintItem'),
  ],
};

const complaints = { search: () => [{ type: 'input' as const, title: '客户名称', name: 'customerName' }, periodRow], owner: customerOwner };

export const complaintStatistics: Kind = {
  title: '统计分析',
  tabs: [
    figures<ComplaintCount>({
      title: '汇总',
      value: '0',
      ...complaints,
      list: call(vodidiOrder.getComplaintStatisticsPage, { type: '0' }),
      facts: ({ returnTimes, complaintRate }) => [
        ['投诉次数', withUnitName(returnTimes, '次')],
        ['投诉占比', unit.percent(complaintRate)],
      ],
    }),
    figures<ComplaintCount>({
      title: '明细',
      value: '1',
      ...complaints,
      list: call(vodidiOrder.getComplaintStatisticsPage, { type: '1' }),
      facts: ({ complaintBillNo, className, complaintItem }) => [
        ['投诉单号', complaintBillNo],
        ['品类名称', className],
        ['投诉项目', complaintItem],
      ],
    }),
  ],
};
