import type { Meeting, MeetingState, MeetingType, Participant } from '@/api/records/people/meetings';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { findStaff, type StaffMember } from '../staff';

export interface StoredMeeting extends Omit<Meeting, 'hadSign'> {
  conferenceId: string;
  billNo: string;
  status: MeetingState;
  createUser: string;
  departmentsAndStaffs: Participant[];
  /** The login names of the people who have signed in, each with the day if the meeting recurs. */
  signed: string[];
  isAudit?: boolean;
}

const nextId = idsAfter(7600);

const personOf = ({ staffId, staffName, staffNo, departmentId, departmentName }: StaffMember): Participant => ({
  staffId,
  staffName,
  staffNo,
  departmentId,
  departmentName,
});

/** A meeting that was entered some days ago. */
export function meetingOf(userName: string, status: MeetingState, days: number, own: Partial<StoredMeeting>): StoredMeeting {
  const conferenceId = nextId();
  const billNo = billNumber('HY', conferenceId, daysAgo(days));
  const made = { createUser: userName, createDate: dateTime(daysAgo(days)) };
  return { conferenceId, billNo, status, departmentsAndStaffs: [], signed: [], ...made, ...own };
}

const people = (...userNames: string[]): Participant[] => userNames.map((name) => personOf(findStaff(name)!));

/** The host of a meeting. The host is also the last of the participants. */
const ledBy = (host: string, ...userNames: string[]): Partial<StoredMeeting> => {
  const { staffId: hostId, staffName: hostName, staffNo: hostNo } = findStaff(host)!;
  return { hostId, hostName, hostNo, departmentsAndStaffs: people(...userNames, host) };
};

const hall = { address: '安亭镇墨玉南路888号', longitude: 121.1645, latitude: 31.2873 };
const daily = { conferenceType: 'DAILY_CONFERENCE', conferencePeriod: 'DAY_CONFERENCE' } as const satisfies Partial<Meeting>;
const times = { staDate: dateTime(daysAgo(5, '08:30')), endDate: dateTime(daysAgo(5, '08:50')) };
const once = (days: number) => ({
  conferenceType: 'TEMPORARY_CONFERENCE' as const,
  staDate: dateTime(daysAgo(days, '14:00')),
  endDate: dateTime(daysAgo(days, '15:30')),
});

const kindsOf = (type: MeetingType): StoredMeeting[] => {
  const repeated = { ...hall, conferenceType: type, conferencePeriod: 'WEEKLY_CONFERENCE', conferenceDate: '3' } as const;
  return [
    meetingOf('wangfang', 'WAIT_SUBMIT', 0, {
      ...repeated,
      ...ledBy('wangfang', 'zhaomingxuan', 'sunjiayi'),
      conferenceName: '销售周例会',
      conferenceTopic: '本周订单与回款进度',
    }),
    meetingOf('wangfang', 'RATIFY', 9, {
      ...repeated,
      conferencePeriod: 'MONTH_CONFERENCE',
      conferenceDate: '31',
      ...ledBy('shenguoping', 'wangfang', 'linjianjun'),
      conferenceName: '月度经营分析会',
      conferenceTopic: '各部门汇报当月经营指标完成情况，并确认下月的重点工作与责任人',
    }),
  ];
};

export const meetings: StoredMeeting[] = [
  ...kindsOf('DAILY_CONFERENCE'),
  ...kindsOf('COMPANY_CONFERENCE'),
  meetingOf('zhoujianguo', 'CONDUCT', 1, {
    ...daily,
    ...times,
    ...hall,
    ...ledBy('zhoujianguo', 'wuxiaomei', 'zhenghai'),
    conferenceName: '仓储早会',
    conferenceTopic: '当日到货与发货安排',
  }),
  // This address was not found on the map.
  meetingOf('wangfang', 'RATIFY', 30, {
    ...daily,
    ...times,
    ...ledBy('wangfang', 'zhaomingxuan'),
    address: '二号楼三层会议室',
    conferenceName: '销售早会',
    conferenceTopic: undefined,
  }),
  meetingOf('wangfang', 'WAIT_SUBMIT', 0, {
    ...once(-3),
    ...hall,
    ...ledBy('shenguoping', 'wangfang', 'zhaomingxuan'),
    conferenceName: '大客户续约准备',
    conferenceTopic: '价格与账期',
  }),
  meetingOf('wangfang', 'ALREADY_REJECT', 2, {
    ...once(-2),
    ...hall,
    ...ledBy('wangfang', 'linjianjun', 'zhoujianguo'),
    conferenceName: '年末促销备货协调',
    conferenceTopic: '库存与到货时间',
  }),
  meetingOf('linjianjun', 'CONDUCT', 1, {
    ...once(-1),
    ...hall,
    ...ledBy('linjianjun', 'wangfang'),
    conferenceName: '供应商来访',
    conferenceTopic: '明年供货价格',
  }),
  meetingOf('wangfang', 'RATIFY', 2, {
    ...once(0),
    ...hall,
    ...ledBy('wangfang', 'zhaomingxuan', 'sunjiayi', 'zhoujianguo'),
    conferenceName: '客户投诉分析',
    conferenceTopic: '色差批次的处理',
  }),
  meetingOf('linjianjun', 'DOING', 2, {
    ...once(0),
    ...hall,
    ...ledBy('linjianjun', 'wangfang', 'zhoujianguo'),
    conferenceName: '采购计划评审',
    conferenceTopic: '一季度采购计划',
  }),
  meetingOf('wangfang', 'FINISH', 8, {
    ...once(6),
    ...hall,
    ...ledBy('wangfang', 'helina'),
    signed: ['helina', 'wangfang'],
    conferenceName: '展厅改造讨论',
    conferenceTopic: '预算与工期',
    result: '预算按方案二执行，元旦后开工。',
  }),
  meetingOf('wangfang', 'INVALID', 12, {
    ...once(10),
    ...hall,
    ...ledBy('wangfang'),
    conferenceName: '团队建设',
    conferenceTopic: '地点与日期',
  }),
];
for (const { billNo, status } of meetings)
  if (['RATIFY', 'DOING', 'FINISH'].includes(status)) decide(billNo, approver, 'Already_Ratify', daysAgo(1));
  else if (status === 'INVALID') decide(billNo, approver, 'Already_Fail', daysAgo(11), '与盘点时间冲突');
