import type { Booking } from '@/api/records/administration/rooms';
import { dateTime, inDays } from '../../world/dates';
import { bookingOf, bookings, rooms, type StoredBooking } from '../../world/administration/rooms';
import { findStaff, staff } from '../../world/staff';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** A booking with the data that this user may see. */
const seenBy = (userName: string) => {
  const { staffId, staffNo } = findStaff(userName) ?? {};
  return ({ createUser, roomId: _roomId, ...booking }: StoredBooking): Booking => ({
    ...booking,
    operatorStaffName: findStaff(createUser)?.staffName,
    isCreateUserFlag: createUser === userName,
    isJoinUserFlag: booking.hostStaffNo === staffNo || (booking.staffEntityList ?? []).some((person) => person.staffId === staffId),
  });
};

export const meetingRooms = {
  vodidiControl: {
    listConferenceRoom: (asked) => page(rooms, asked),
    findConferenceRoomDetail: ({ id, dayTime }, userName) => ({
      conferenceRoomDetailList: bookings
        .filter((booking) => booking.roomId === String(id) && booking.dayTime === dayTime)
        .map(seenBy(userName)),
    }),
    listMyConferenceRoomDetail: (asked, userName) => {
      const own = bookings
        .filter(({ dayTime }) => dayTime >= inDays(0))
        .map((booking) => ({ ...rooms.find(({ id }) => id === booking.roomId), ...seenBy(userName)(booking) }))
        .filter(({ isCreateUserFlag, isJoinUserFlag }) => isCreateUserFlag || isJoinUserFlag);
      return page(own, asked);
    },
    saveConferenceRoomDetail: ({ conferenceRoomId, dayTimeEnum, ...entry }, userName) => {
      const days = dayTimeEnum === 'TODAY' ? 0 : 1;
      if (`${inDays(days)} ${entry.endDate}` <= dateTime()) refuse('预订时间不能早于当前时间');
      const isTaken = bookings.some(
        ({ roomId, dayTime, startDate, endDate }) =>
          roomId === String(conferenceRoomId) && dayTime === inDays(days) && startDate < entry.endDate && entry.startDate < endDate,
      );
      if (isTaken) refuse('该时间段已被预订，请重新选择时间');
      bookings.push(bookingOf(String(conferenceRoomId), days, userName, entry));
    },
    cancelConferenceRoomDetail: ({ conferenceRoomDetailId }, userName) => {
      const place = bookings.findIndex((booking) => booking.conferenceRoomDetailId === conferenceRoomDetailId);
      if (bookings[place]?.createUser !== userName) refuse('预订不存在或已被取消');
      bookings.splice(place, 1);
    },
  },
  vodidiHuman: {
    selectStaffListByIdList: ({ staffIdList = [], staffName, ...asked }) =>
      page(
        search(staff, { staffName }).filter(({ staffId }) => !staffIdList.map(String).includes(staffId)),
        asked,
      ),
  },
} satisfies Handlers;
