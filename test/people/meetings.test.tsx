import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Meeting, MeetingType } from '@/api/records/people/meetings';
import { Toast } from '@/core/overlay/Toast';
import { locationServices } from '@/core/services/locationServices';
import { listOf } from '@/documents/screens';
import { addParticipant, checked, checkMeeting, type MeetingHead, meetingOf } from '@/screens/vodidi/people/meetings/meetingEntry';
import { dailyMeetings } from '@/screens/vodidi/people/meetings/meetings';
import { comeBack, connectStandIn, open, pointsOf, tap } from '../standIn';

const host = { value: '1', staffId: '1', staffName: '王芳', departmentId: '5', departmentName: '销售部' };
const guest = { value: '2', staffId: '2', staffName: '周建国' };
const department = {
  value: [
    { value: 5, label: '销售部' },
    { value: 51, label: '零售组' },
  ],
};
const head: MeetingHead = {
  meetingName: { value: '早会' },
  meetingTitle: { value: '订单' },
  meetingHost: host,
  meetingAddress: { value: '墨玉南路' },
  place: checked({ longitude: '121.1', latitude: 31.2 }),
};
const people = addParticipant([], { department, staffName: guest }, head);

let known: Meeting;
let place: object | undefined;
const asked = jest.fn();

beforeEach(() => {
  asked.mockClear();
  const keep = (body: object) => void asked(body);
  connectStandIn([
    {
      vodidiHuman: {
        conferenceList: () => ({ records: [known] }),
        selectMyUserByUserName: () => [],
        getDetailAdderessAndValidate: () => place,
        modifyConferenceSign: keep,
        updateConference: keep,
      },
    },
  ]);
});
afterEach(() => {
  jest.useRealTimers();
  Toast.hide();
});

test.each([
  ['DAILY_CONFERENCE', 'DAY_CONFERENCE', { staDate: '2024-3-5 09:30:00', endDate: '2024-3-5 10:00:00' }],
  ['COMPANY_CONFERENCE', 'WEEKLY_CONFERENCE', { conferenceDate: '3' }],
  ['TEMPORARY_CONFERENCE', undefined, { staDate: '2024-03-06 09:30:00', endDate: '2024-03-06 10:00:00' }],
] as const)('a %s of %s says when it is', (type: MeetingType, period, when) => {
  jest.useFakeTimers({ now: new Date('2024-03-05T12:00:00') });
  const day = type === 'TEMPORARY_CONFERENCE' ? '2024-03-06 ' : '';
  const times = { startDate: { value: `${day}09:30` }, endDate: { value: `${day}10:00` }, date: { value: '3' } };
  const { staDate, endDate, conferenceDate, departmentsAndStaffs } = meetingOf(
    type,
    { ...head, ...times, meetingDate: period && { value: period } },
    people,
  );
  expect({ staDate, endDate, conferenceDate }).toEqual({ staDate: undefined, endDate: undefined, conferenceDate: undefined, ...when });
  expect(departmentsAndStaffs.map(({ staffName, departmentName }) => [staffName, departmentName])).toEqual([
    ['周建国', '零售组'],
    ['王芳', '销售部'],
  ]);
});

test.each([
  ['the host', host, '参加员工不可为主持人'],
  ['somebody who is there already', guest, '已存在'],
])('%s does not become a participant', (_who, staffName, refusal) => {
  expect(() => addParticipant(people, { department, staffName }, head)).toThrow(refusal);
});

test('nobody is added before the address was checked', () => {
  expect(() => checkMeeting('DAILY_CONFERENCE', { ...head, place: undefined })).toThrow('请先校验会议地址');
});

test.each([
  ['TEMPORARY_CONFERENCE', '2024-03-06 09:30', '结束时间不能小于等于开始时间'],
  ['DAILY_CONFERENCE', '09:30', '结束时间不能与开始时间相同'],
] as const)('a %s takes some time', (type, value, refusal) => {
  const when = { meetingDate: { value: 'DAY_CONFERENCE' as const }, startDate: { value }, endDate: { value } };
  expect(() => checkMeeting(type, { ...head, ...when })).toThrow(refusal);
});

describe('signing in', () => {
  const there = { latitude: 31.2, longitude: 121.1 };
  /** A position this many metres to the north. A minute of latitude is a sea mile. */
  const north = (metres: number) => ({ latitude: there.latitude + metres / 111_194.93, longitude: there.longitude });
  test.each([
    ['at the place', there, north(49.9), '操作成功'],
    ['too far from it', there, north(50.5), '不在签到范围内'],
    ['where nobody knows the place', {}, there, '不在签到范围内'],
    ['without the own position', there, undefined, '没有定位权限'],
  ])('%s', async (_where, found, device, told) => {
    const isThere = told === '操作成功';
    known = { conferenceId: '7', status: 'RATIFY', conferenceName: '早会' };
    place = found;
    jest
      .spyOn(locationServices.location, 'onceLocation')
      .mockImplementation(async () => (device ? { ...device, platform: '', deviceName: '' } : Promise.reject(new Error('没有定位权限'))));
    open(listOf(dailyMeetings), { tabIndex: 'RATIFY', pointList: pointsOf(['查询']) });
    await tap('签到');
    await screen.findByText(told);
    expect(asked).toHaveBeenCalledTimes(isThere ? 1 : 0);
    // The record doesn't say who has signed in.
    await waitFor(() => expect(screen.getByRole('button', { name: '签到', disabled: isThere })).toBeTruthy());
  });
});

test('a meeting that recurs is signed in to on the next day, too', async () => {
  known = { conferenceId: '7', status: 'RATIFY', conferenceName: '早会' };
  place = { latitude: 31.2, longitude: 121.1 };
  const here = { latitude: 31.2, longitude: 121.1, platform: '', deviceName: '' };
  jest.spyOn(locationServices.location, 'onceLocation').mockResolvedValue(here);
  open(listOf(dailyMeetings), { tabIndex: 'RATIFY', pointList: pointsOf(['查询']) });
  await tap('签到');
  await screen.findByRole('button', { name: '签到', disabled: true });
  await comeBack(24 * 60);
  await tap('签到');
  await waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
});

test('another address has to be checked again', async () => {
  known = {
    conferenceId: '7',
    status: 'WAIT_SUBMIT',
    conferenceName: '早会',
    conferenceTopic: '订单',
    hostId: '1',
    hostName: '王芳',
    conferencePeriod: 'MONTH_CONFERENCE',
    conferenceDate: '31',
    address: '墨玉南路',
    longitude: 121.1,
    latitude: 31.2,
    departmentsAndStaffs: [{ staffId: '2', staffName: '周建国' }],
  };
  open(listOf(dailyMeetings), { pointList: pointsOf(['查询', '修改']) });
  await tap('修改');
  await screen.findByText('已校验');
  fireEvent.changeText(screen.getByLabelText('会议地址'), '米泉路');
  await tap('确定');
  await screen.findByText('请先校验会议地址');
  expect(asked).not.toHaveBeenCalled();
  await waitFor(() => expect(screen.queryByText('已校验')).toBeNull());
});
