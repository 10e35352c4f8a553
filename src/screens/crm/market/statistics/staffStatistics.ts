import { dateText, type WrittenDate } from '@/core/unit/dates';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call } from '@/api/endpoint';
import type { ExpenseCount, StatisticsView, TripCount, VisitEfficiency } from '@/api/records/crm/statistics';
import type { VisitRecord } from '@/api/records/crm/visits';
import { unit } from '@/core/unit';
import type { Kind, Owner } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { amountOf } from '../../customers/kit/amount';
import { resultText } from '../../customers/visits/reports';
import { chosenIds, customerRow, figures, periodRow, staffRow } from './kit';

interface Person {
  staffName?: string;
  departmentName?: string;
  createDate?: WrittenDate;
}

const person = ({ staffName, departmentName, createDate }: Person): Owner => ({
  person: { staffName: staffName ?? '-', departmentName: departmentName ?? '', date: unit.formatDate(createDate, 'YYYY.MM.DD') },
});

/** The records of all visits. */
export const analyzedVisits: Kind = {
  title: '拜访记录',
  tabs: [
    figures<VisitRecord & Person>({
      title: '拜访记录',
      list: call(crmCustomerVisit.getAnalyzeVisitRecordPage, {}),
      search: () => [staffRow('condition'), periodRow],
      searchNames: chosenIds,
      owner: ({ staffName, time }) => person({ staffName, createDate: time }),
      facts: ({ customerName, recordNumber, interviewee, dataStr, timeStr, result, info }) => [
        ['客户名称', customerName],
        ['记录编号', recordNumber],
        ['受访人', interviewee],
        ['拜访时间', [dateText(dataStr), timeStr?.replaceAll(`${dateText(dataStr)} `, '')].filter(Boolean).join(' ')],
        ['达成结果', resultText(result)],
        ['详细内容', info],
      ],
    }),
  ],
};

export const visitEfficiency: Kind = {
  title: '拜访效率',
  tabs: [
    figures<VisitEfficiency>({
      title: '拜访效率',
      list: call(crmCustomerVisit.getVisitEfficiencyPage, {}),
      search: () => [staffRow(), customerRow(), periodRow],
      searchNames: chosenIds,
      owner: person,
      facts: ({ customerName, visitTimes, visitMinutes, concludeTimes, orderMoney }) => [
        ['客户名称', customerName],
        ['拜访次数', withUnitName(visitTimes, '次')],
        ['平均时长', withUnitName(visitMinutes, '分钟')],
        ['全部达成', withUnitName(concludeTimes, '次')],
        ['成交金额', amountOf(orderMoney)],
      ],
    }),
  ],
};

const expenses = (title: string, value: StatisticsView, facts: (row: ExpenseCount) => [string, string?][]) =>
  figures<ExpenseCount>({
    title,
    value,
    facts,
    owner: person,
    searchNames: chosenIds,
    list: call(crmCustomerVisit.getExpenseStatisticsPage, { type: value }),
    search: () => [staffRow(), periodRow],
  });

/** The expenses that colleagues have claimed. */
export const expenseStatistics: Kind = {
  title: '费用统计',
  tabs: [
    expenses('汇总', '0', ({ number, money }) => [
      ['报销次数', withUnitName(number, '次')],
      ['报销金额', amountOf(money)],
    ]),
    expenses('明细', '1', ({ billNo, money }) => [
      ['报销单号', billNo ?? ''],
      ['报销金额', amountOf(money)],
    ]),
  ],
};

export const tripStatistics: Kind = {
  title: '出差统计',
  tabs: [
    figures<TripCount>({
      title: '出差统计',
      list: call(crmCustomerVisit.getTripStatisticsPage, {}),
      search: () => [staffRow(), periodRow],
      searchNames: chosenIds,
      owner: person,
      facts: ({ tripTimes, tripDays, money }) => [
        ['出差次数', withUnitName(tripTimes, '次')],
        ['出差天数', withUnitName(tripDays, '天')],
        ['差旅费用', amountOf(money)],
      ],
    }),
  ],
};
