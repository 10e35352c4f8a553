import { involve } from '../../world/approvals';
import { inDays } from '../../world/dates';
import { meetingOf, meetings, type StoredMeeting } from '../../world/people/meetings';
import { findStaff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const meetingKind = (conferenceType: string, name: string, path: string) => ({
  type: 'Conference',
  name,
  path,
  has: (meeting: StoredMeeting) => meeting.conferenceType === conferenceType,
  opens: ({ status }: StoredMeeting) => ({ status }),
});
const course = approvedBills({
  rows: meetings,
  id: 'conferenceId',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'INVALID' },
  kind: [
    meetingKind('DAILY_CONFERENCE', '日常会议', 'VodidiMeetingDaily'),
    meetingKind('TEMPORARY_CONFERENCE', '临时会议', 'VodidiMeetingTemporary'),
    meetingKind('COMPANY_CONFERENCE', '公司会议', 'VodidiMeetingCompany'),
  ],
});

/** Whether a meeting is going on. A temporary meeting has to be started first. */
const isOn = ({ conferenceType, status }: StoredMeeting): boolean =>
  status === (conferenceType === 'TEMPORARY_CONFERENCE' ? 'DOING' : 'RATIFY');

/** Who signs in to a meeting that recurs does so for one day. */
const signature = ({ conferenceType }: Pick<StoredMeeting, 'conferenceType'>, userName: string): string =>
  conferenceType === 'TEMPORARY_CONFERENCE' ? userName : `${userName} ${inDays(0)}`;

const findOpen = (conferenceId: unknown): StoredMeeting => {
  const meeting = course.find(conferenceId);
  return isOn(meeting) ? meeting : refuse('会议未在进行中');
};

export const conferences = {
  vodidiHuman: {
    conferenceList: (asked, userName) => {
      const found = search(meetings.filter(isWithin(asked)), asked);
      return page(
        found.map(({ signed, ...meeting }) => ({ ...meeting, hadSign: signed.includes(signature(meeting, userName)) })),
        asked,
      );
    },
    saveConference: ({ pageId: _pageId, conferenceId: _conferenceId, ...entry }, userName) =>
      course.add({ ...meetingOf(userName, 'WAIT_SUBMIT', 0, entry) }),
    updateConference: ({ pageId: _pageId, status: _status, ...entry }) => course.change(entry),
    conferenceBatchSubmit: ({ ids }) => course.submit(ids),
    conferenceApprove: ({ conferenceIds, status, approvalRemark }, userName) => {
      course.decide(conferenceIds, status, userName, approvalRemark);
      if (status !== 'RATIFY') return;
      for (const { billNo, departmentsAndStaffs } of [conferenceIds].flat().map(course.find)) involve(billNo, '邀请', departmentsAndStaffs);
    },
    getDetailAdderessAndValidate: ({ conferenceId }) => {
      const { latitude, longitude } = course.find(conferenceId);
      return { latitude, longitude };
    },
    modifyConferenceSign: ({ conferenceId }, userName) => {
      const meeting = findOpen(conferenceId);
      if (!meeting.departmentsAndStaffs.some(({ staffId }) => staffId === findStaff(userName)?.staffId)) refuse('您不是参会人员');
      const sign = signature(meeting, userName);
      if (meeting.signed.includes(sign)) refuse('您已签到');
      meeting.signed.push(sign);
    },
    modifyConferenceDoing: ({ conferenceId }) => {
      const meeting = course.find(conferenceId);
      if (meeting.status !== 'RATIFY') refuse('单据状态已变更，请刷新后重试');
      meeting.status = 'DOING';
    },
    modifyConferenceFinish: ({ conferenceId, result }) => void Object.assign(findOpen(conferenceId), { status: 'FINISH', result }),
  },
} satisfies Handlers;
