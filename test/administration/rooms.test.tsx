import { screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { VodidiControlMeetingRoom } from '@/screens/vodidi/administration/office/officeScreens';
import { type BookingForm, bookingOf, dateOf } from '@/screens/vodidi/administration/office/rooms/booking';
import { choose, hasBegun, type Run, slotsOf, timesOf } from '@/screens/vodidi/administration/office/rooms/slots';
import { meetingRooms } from '../../server/handlers/administration/rooms';
import { organization } from '../../server/handlers/organization';
import { connectStandIn, open, pick, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

const slots = slotsOf([
  { startDate: '12:00', endDate: '12:30' },
  { startDate: '23:00', endDate: '24:00' },
]);
const placeOf = (time: string): number => slots.findIndex((slot) => slot.time === time);

test('a booking until midnight covers the rest of the day', () => {
  expect(slots.filter(({ booking }) => booking).map(({ time }) => time)).toEqual(['12:00', '23:00', '23:30']);
  expect(timesOf([placeOf('22:00'), 47])).toEqual(['22:00', '24:00']);
});

test.each<[string, string[], string[] | undefined]>([
  ['two slots take those between them', ['09:00', '10:30'], ['09:00', '11:00']],
  ['an earlier one lets them grow', ['09:00', '10:30', '08:30'], ['08:30', '11:00']],
  ['the first one goes', ['09:00', '10:30', '09:00'], ['09:30', '11:00']],
  ['the last one goes', ['09:00', '10:00', '10:00'], ['09:00', '10:00']],
  ['one in the middle clears all', ['09:00', '10:00', '09:30'], undefined],
  ['the only one goes', ['09:00', '09:00'], undefined],
])('%s', (_what, pressed, times) => {
  const chosen = pressed.reduce<Run | undefined>((run, time) => choose(slots, run, placeOf(time)), undefined);
  expect(chosen && timesOf(chosen)).toEqual(times);
});

test.each([
  ['later', '09:00', '13:00'],
  ['earlier', '13:00', '09:00'],
])('no choice reaches over a booking to a %s slot', (_way, first, second) => {
  const chosen = choose(slots, undefined, placeOf(first));
  expect(() => choose(slots, chosen, placeOf(second))).toThrow('时间段只能连续选,不能跨时间段');
});

test('what has begun is over for today', () => {
  expect(['10:00', '10:30'].map((time) => hasBegun(placeOf(time), '10:10'))).toEqual([true, false]);
  expect(hasBegun(47, '23:45')).toBe(true);
});

test('a booking that was entered the evening before is for the date that stands there', () => {
  const time: BookingForm['time'] = { label: '', value: [dateOf('NEXT_DAY'), '09:00', '10:00'] };
  const entered = { host: {}, attendee: { value: [] }, conferenceTheme: {}, time };
  const tomorrow = new Date(Date.now() + 86_400_000);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(tomorrow.setHours(8, 0));
  expect(bookingOf({}, entered).dayTimeEnum).toBe('TODAY');
  clock.mockReturnValue(tomorrow.setHours(10, 0));
  expect(() => bookingOf({}, entered)).toThrow('预订的时间已过，请重新选择时间');
  clock.mockReturnValue(tomorrow.setHours(34));
  expect(() => bookingOf({}, entered)).toThrow('预订的日期已过，请重新预订');
  clock.mockRestore();
});

test('a room that was booked for tomorrow is taken for others', async () => {
  connectStandIn([meetingRooms, organization], 'wangfang');
  open(VodidiControlMeetingRoom);
  await tap('明天');
  await tap('预订', -1);
  await tap('请选择主持人');
  await pick(/王芳/);
  await type('会议主题', '年度总结');
  await tap('请选择参会人');
  await screen.findByText(/赵明轩/);
  expect(screen.queryByRole('checkbox', { name: /王芳/ })).toBeNull();
  await tap(/赵明轩/);
  await tap('确定(1)');
  await tap('确定');
  await screen.findByText('会议预定开始、结束时间不能为空');
  await tap('请选择时间');
  await press('09:00 空闲');
  await press('10:00 空闲');
  await tap('提交');
  await tap('确定');
  await waitFor(() => expect(screen.queryByText('预订会议室')).toBeNull());

  connectStandIn([meetingRooms, organization], 'linjianjun');
  await tap('预订情况', -1);
  for (const time of ['09:00', '09:30', '10:00'])
    expect((await screen.findByLabelText(`${time} 王芳 已预订`)).props.accessibilityState.disabled).toBe(true);
  expect(screen.getByLabelText('10:30 空闲')).toBeTruthy();
});
