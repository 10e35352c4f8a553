import { isYes } from '@/core/flags';
import React from 'react';
import { call, onceAccepted, prepared } from '@/api/endpoint';
import type { Meeting, MeetingEntry, MeetingState, MeetingType } from '@/api/records/people/meetings';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { LinesTable } from '@/components/form/LinesTable';
import { periodField } from '@/components/form/periodField';
import { locateNow, locationServices } from '@/core/services/locationServices';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { atOnce, dialog, form } from '@/documents/ask';
import { type Fact, firstOf, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withDepartment } from '@/documents/withDepartment';
import { staffLabel } from '@/vocabulary/staff';
import { MeetingDialog, participantColumns } from './MeetingDialog';
import { participantsOf, whenOf } from './meetingEntry';

const idOf = ({ conferenceId }: Meeting) => ({ conferenceId });
/** The server's number of the page. Meetings of all kinds are entered with that of daily ones. */
const enteredOn = ({ routeParams }: Page): number => routeParams.authorityId || 5429;

// Signing in

/** The greatest distance from the place, in metres, at which somebody counts as present. */
const reach = 50;

/** Whether the user is at the meeting's place. False if the meeting has none. */
async function isThere(meeting: Meeting, { read }: Page): Promise<boolean> {
  const { latitude, longitude } = (await read(call(vodidiHuman.getDetailAdderessAndValidate, idOf(meeting)))) ?? {};
  if (!latitude || !longitude) return false;
  const place = { latitude: Number(latitude), longitude: Number(longitude) };
  return (await locationServices.location.getDistance(await locateNow(), place)) <= reach;
}

/** The key under which the screen remembers that the user has signed in today, since some servers don't say it. Meetings recur. */
const signed = ({ conferenceId }: Meeting): string => `signed${conferenceId} ${unit.formatDate(Date.now())}`;

const signIn = operation({
  point: '查询',
  title: '签到',
  allows: (meeting: Meeting, { entered }) => !isYes(meeting.hadSign) && !(entered && signed(meeting) in entered),
  ask: async (meeting, page) => {
    if (!(await isThere(meeting, page))) throw '不在签到范围内';
    return atOnce;
  },
  send: (meeting, _answer, { enter }) =>
    onceAccepted(call(vodidiHuman.modifyConferenceSign, idOf(meeting)), () => enter?.({ [signed(meeting)]: true })),
});

const start = operation({
  point: '开始',
  ask: '您确认要开始会议吗?',
  send: (meeting: Meeting) => call(vodidiHuman.modifyConferenceDoing, idOf(meeting)),
});

interface FinishForm {
  result: Choice;
}

const finish = operation({
  point: '结束',
  type: 'white',
  ask: () =>
    form<FinishForm>('结束会议', [
      { type: 'input', title: '会议结果', name: 'result', required: true, attr: { numberOfLines: 4, maxLen: 500 } },
    ]),
  send: (meeting: Meeting, { result }) => call(vodidiHuman.modifyConferenceFinish, { ...idOf(meeting), result: result.value }),
});

// What is shown

const facts = (meeting: Meeting): Fact[] => [
  { label: '会议名称', value: meeting.conferenceName, type: 'orderName' },
  ['会议主题', meeting.conferenceTopic],
  ['会议时间', whenOf(meeting)],
  ['主持人', staffLabel({ staffName: meeting.hostName, staffNo: meeting.hostNo })],
  ['会议地址', meeting.address],
  ...(isYes(meeting.hadSign) ? ([['签到', '已签到']] satisfies Fact[]) : []),
  ...(meeting.result ? ([['会议结果', meeting.result]] satisfies Fact[]) : []),
];

const Participants = ({ doc }: { doc: Meeting }): React.ReactNode => (
  <LinesTable title="参加人员" columns={participantColumns} lines={participantsOf(doc)} />
);

const search: FormField[] = [{ type: 'input', title: '会议名称', name: 'conferenceName' }, periodField];

/** Adds the host's department, which has no row in the form. */
async function complete(entry: Omit<MeetingEntry, 'pageId'>, { read }: Page): Promise<typeof entry> {
  const people = entry.departmentsAndStaffs.map((person) => withDepartment(person, read));
  return { ...entry, departmentsAndStaffs: await Promise.all(people) };
}

interface Settings {
  title: string;
  type: MeetingType;
  pageId: number;
}

function meetingKind({ title, type, pageId }: Settings): Kind<Meeting> {
  const isOnce = type === 'TEMPORARY_CONFERENCE';
  const isDaily = type === 'DAILY_CONFERENCE';

  const inState = (name: string, status: MeetingState) =>
    tab<Meeting>({
      title: name,
      value: status,
      complete: withMakers,
      search: () => search,
      list: call(vodidiHuman.conferenceList, { conferenceType: type, status }),
      detail: ({ conferenceId, dispatchNo }) =>
        firstOf(call(vodidiHuman.conferenceList, { conferenceType: type, ...(conferenceId ? { conferenceId } : { billNo: dispatchNo }) })),
      approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType: 'Conference' }),
      owner: makerOf,
      facts,
      onDetail: { headFacts: facts, facts: () => [], Extra: Participants },
    });

  const here = { ...signIn, stays: !isDaily };
  return approvedKind({
    title,
    pageId,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('已驳回', 'ALREADY_REJECT'),
      inState('审批中', 'CONDUCT'),
      inState(isOnce ? '待开始' : '已生效', 'RATIFY'),
      ...(isOnce ? [inState('进行中', 'DOING')] : []),
      inState('已结束', 'FINISH'),
      inState('已失效', 'INVALID'),
    ],
    stateName: 'status',
    states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'INVALID' },
    canReject: true,
    steps: { submit: { isSilent: true }, approve: { isSilent: true } },
    add: adding({
      isSilent: true,
      ask: () => dialog(MeetingDialog, { type }),
      send: (entry: Omit<MeetingEntry, 'pageId'>, page) =>
        prepared(async () =>
          call(vodidiHuman.saveConference, { ...(await complete(entry, page)), status: 'WAIT_SUBMIT', pageId: enteredOn(page) }),
        ),
    }),
    edit: editing({
      stays: false,
      type: 'white',
      isSilent: true,
      ask: (meeting: Meeting) => dialog(MeetingDialog, { type, meeting }),
      send: (meeting, entry: Omit<MeetingEntry, 'pageId'>, page) =>
        prepared(async () =>
          call(vodidiHuman.updateConference, { ...(await complete(entry, page)), ...idOf(meeting), pageId: enteredOn(page) }),
        ),
    }),
    submit: ({ conferenceId }, { pageId }) => call(vodidiHuman.conferenceBatchSubmit, { ids: [conferenceId], pageId }),
    approve: ({ conferenceId }, { next, remark }) =>
      call(vodidiHuman.conferenceApprove, { status: next, conferenceIds: [conferenceId], ...(remark && { approvalRemark: remark }) }),
    operations: () => ({ RATIFY: isOnce ? [start] : [finish, here], DOING: [finish, here] }),
  });
}

export const dailyMeetings = meetingKind({ title: '日常会议', type: 'DAILY_CONFERENCE', pageId: 5429 });
export const temporaryMeetings = meetingKind({ title: '临时会议', type: 'TEMPORARY_CONFERENCE', pageId: 5431 });
export const companyMeetings = meetingKind({ title: '公司会议', type: 'COMPANY_CONFERENCE', pageId: 5430 });
