import { dateText } from '@/core/unit/dates';
import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import type { BookableDay, BookedRoom, Booking, MeetingRoom } from '@/api/records/administration/rooms';
import { vodidiControl } from '@/api/vodidiControl';
import { form, type Question } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { sendChange } from '@/documents/sendOnce';
import { withUnitName } from '@/vocabulary/quantities';
import { bookingFacts, cancelQuestion } from './BookingDetail';
import { type BookingForm, bookingOf, bookingRows, dateOf } from './booking';
import { SlotPicker } from './SlotPicker';

/** Everybody can book a room. */
const booking = { point: '查询', needed: 'never' } as const;

const roomFacts = ({ conferenceRoomName, conferenceRoomAddress, capacityNum }: MeetingRoom): Fact[] => [
  ['会议室', conferenceRoomName],
  ['地点', conferenceRoomAddress],
  ['可容纳', withUnitName(capacityNum, '人')],
];

const loadDay =
  ({ id }: MeetingRoom, dayTime: string | undefined, { read }: Page) =>
  async (): Promise<Booking[]> =>
    (await read(call(vodidiControl.findConferenceRoomDetail, { id, dayTime })))?.conferenceRoomDetailList ?? [];

const cancelled = ({ conferenceRoomDetailId }: Booking) => call(vodidiControl.cancelConferenceRoomDetail, { conferenceRoomDetailId });

/** Shows the bookings of a room on a day. */
const look = <Room extends MeetingRoom>(dayOf: (room: Room) => string | undefined) =>
  operation({
    ...booking,
    title: '预订情况',
    type: 'white',
    ask:
      (room: Room, page): Question<void> =>
      ({ close }) => (
        <SlotPicker
          title={`${dayOf(room) ?? ''} ${room.conferenceRoomName ?? ''}`.trim()}
          load={loadDay(room, dayOf(room), page)}
          cancel={(booking) => sendChange({}, cancelled(booking), { permission: page.permissions.perSearchRel, done: '操作成功' })}
          close={close}
        />
      ),
  });

const book = (day: BookableDay) =>
  operation({
    ...booking,
    title: '预订',
    ask: (room: MeetingRoom, page) => {
      const date = dateOf(day);
      return form<BookingForm>('预订会议室', bookingRows({ room, date, load: loadDay(room, date, page) }));
    },
    send: (room, entered) => call(vodidiControl.saveConferenceRoomDetail, bookingOf(room, entered)),
  });

const onDay = (title: string, day: BookableDay) =>
  tab<MeetingRoom>({
    title,
    value: day === 'TODAY' ? 'today' : 'tomorrow',
    list: call(vodidiControl.listConferenceRoom, { dayTimeEnum: day }),
    detail: noDetail,
    facts: roomFacts,
    operations: [look(() => dateOf(day)), book(day)],
  });

const giveBack = operation({
  ...booking,
  title: '取消预订',
  type: 'white',
  ask: cancelQuestion,
  isFor: ({ isCreateUserFlag }: BookedRoom) => isYes(isCreateUserFlag),
  send: cancelled,
});

/** The rooms for today and tomorrow, and the meetings that the user has booked or is invited to. */
export const meetingRooms: Kind = {
  title: '会议室',
  tabs: [
    onDay('今天', 'TODAY'),
    onDay('明天', 'NEXT_DAY'),
    tab<BookedRoom>({
      title: '已预定',
      value: 'scheduled',
      list: call(vodidiControl.listMyConferenceRoomDetail, {}),
      detail: noDetail,
      facts: (booked) => [...roomFacts(booked).slice(0, 2), ['日期', dateText(booked.dayTime)], ...bookingFacts(booked)],
      operations: [giveBack, look(({ dayTime }) => dateText(dayTime))],
    }),
  ],
};
