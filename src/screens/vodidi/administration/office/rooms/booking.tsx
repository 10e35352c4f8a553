import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { BookableDay, Booking, BookingEntry, MeetingRoom } from '@/api/records/administration/rooms';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { SlotPicker } from './SlotPicker';

export interface BookingForm {
  host: Chosen<NamedStaff>;
  attendee: { value: Chosen<NamedStaff>[] };
  /** The chosen time. */
  time?: { label: string; value: [date: string, start: string, end: string] };
  conferenceTheme: Choice;
}

const dayLength = 24 * 3600 * 1000;

/** The date of today or of the next day, "YYYY-MM-DD". */
export const dateOf = (day: BookableDay): string => unit.formatDate(Date.now() + (day === 'TODAY' ? 0 : dayLength));

/** Reads the staff without the host, who cannot be one of the guests. */
const others = {
  ...call(vodidiHuman.selectStaffListByIdList, {}),
  method: pagedAs(vodidiHuman.selectStaffListByIdList, ({ staffIdList, ...asked }: { staffIdList?: string } = {}) =>
    vodidiHuman.selectStaffListByIdList({ ...asked, ...(staffIdList && { staffIdList: [staffIdList] }) }),
  ),
};

interface Settings {
  room: MeetingRoom;
  date: string;
  load: () => Promise<Booking[]>;
}

/** The rows for a booking. */
export function bookingRows({ room, date, load }: Settings): FormField<BookingForm>[] {
  const seats = ({ length }: Choice[]): string => (length ? `已添加${length}/${room.capacityNum ?? '-'}人` : '');
  return [
    staffField('主持人', 'host', { from: others, placeholder: '请选择主持人' }),
    {
      ...staffField('参会人', 'attendee', { from: others, placeholder: '请选择参会人', multiple: true, format: seats }),
      within: { row: 'host', as: 'staffIdList', isNeeded: true },
    },
    {
      type: 'dialog',
      title: '时间',
      name: 'time',
      isMarked: true,
      attr: {
        placeholder: '请选择时间',
        dialog: ({ onSubmit, close }) => (
          <SlotPicker
            title={room.conferenceRoomName ?? '选择时间'}
            load={load}
            choosing={{
              isToday: date === dateOf('TODAY'),
              onSubmit: (times) =>
                onSubmit({ label: `${unit.formatDate(date, 'YYYY.MM.DD')} ${times.join('~')}`, value: [date, ...times] }),
            }}
            close={close}
          />
        ),
      },
    },
    { type: 'input', title: '会议主题', name: 'conferenceTheme', required: true, attr: { numberOfLines: 2, maxLen: 20 } },
  ];
}

const personOf = ({ value, staffId = value, staffName, staffNo }: Chosen<NamedStaff>): NamedStaff => ({ staffId, staffName, staffNo });

/** What the server calls the chosen date now: the form may have stood open for hours, or overnight. */
function dayOf([date, , end]: NonNullable<BookingForm['time']>['value']): BookableDay {
  const day = (['TODAY', 'NEXT_DAY'] as const).find((each) => dateOf(each) === date);
  if (!day) throw '预订的日期已过，请重新预订';
  if (unit.formatDate(Date.now(), 'YYYY-MM-DD HH:mm') >= `${date} ${end}`) throw '预订的时间已过，请重新选择时间';
  return day;
}

/** A booking as the server takes it. */
export function bookingOf(room: MeetingRoom, { host, attendee, time, conferenceTheme }: BookingForm): BookingEntry {
  if (!time) throw '会议预定开始、结束时间不能为空';
  const [, startDate, endDate] = time.value;
  const { staffId: hostStaffId, staffName: hostStaffName, staffNo: hostStaffNo } = personOf(host);
  return {
    conferenceRoomId: room.id,
    conferenceRoomName: room.conferenceRoomName,
    conferenceRoomAddress: room.conferenceRoomAddress,
    dayTimeEnum: dayOf(time.value),
    startDate,
    endDate,
    hostStaffId,
    hostStaffName,
    hostStaffNo,
    theme: textOf(conferenceTheme),
    staffEntityList: attendee.value.map(personOf),
  };
}
