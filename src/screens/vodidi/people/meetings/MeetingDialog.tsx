import React from 'react';
import type { Meeting, MeetingEntry, MeetingType, Participant } from '@/api/records/people/meetings';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { AddressCheck } from '@/components/map/AddressCheck';
import { BackKey } from '@/core/overlay/BackKey';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import {
  addParticipant,
  checked,
  checkMeeting,
  headFields,
  headOf,
  type MeetingHead,
  meetingOf,
  participantFields,
  type ParticipantForm,
  participantsOf,
  proposedDepartment,
} from './meetingEntry';

export const participantColumns: TableColumn<Participant>[] = [
  { name: '部门名称', render: ({ row }) => row.departmentName },
  { name: '参加员工', render: ({ row }) => staffLabel(row) },
];

/** The field for the meeting's place on the map. The address is searched there, and the user confirms or corrects the place. */
const placeField = ({ meetingAddress, place }: MeetingHead): FormField<MeetingHead> => ({
  type: 'dialog',
  title: '校验位置',
  name: 'place',
  isMarked: true,
  attr: {
    placeholder: '请在地图上确认',
    refusal: () => (meetingAddress?.value ? undefined : '请先填写会议地址'),
    dialog: ({ onSubmit, close }) => (
      <>
        <BackKey onBack={close} />
        <AddressCheck
          title="校验位置"
          address={String(meetingAddress?.value)}
          place={place?.value}
          hint="请在地图上点击会议的位置"
          onConfirm={(found) => onSubmit(checked(found))}
          onBack={close}
        />
      </>
    ),
  },
});

interface Props extends Asked<Omit<MeetingEntry, 'pageId'>> {
  type: MeetingType;
  /** The meeting that is corrected. */
  meeting?: Meeting;
}

/** Asks for a meeting and its participants. */
export function MeetingDialog({ type, meeting, onSubmit, close }: Props): React.ReactNode {
  const [invited] = React.useState(() => (meeting ? participantsOf(meeting) : []));
  const head = ({ head: held, lines }: Entered<MeetingHead, Participant>): FormField<MeetingHead>[] => {
    // The fields are locked once a participant was added here. Participants of a corrected meeting don't lock them.
    const disabled = lines.some((person) => !invited.includes(person));
    return [...headFields(type, held), placeField(held)].map((field) => ({ ...field, disabled }));
  };
  return (
    <LinesDialog<MeetingHead, Participant, ParticipantForm>
      title={meeting ? '修改' : '新增'}
      head={head}
      checkHead={(held) => checkMeeting(type, held)}
      fields={() => participantFields()}
      valuesFor={proposedDepartment}
      add={addParticipant}
      given={meeting && { head: headOf(meeting), lines: invited }}
      renderLines={(people, remove) => <LinesTable columns={participantColumns} lines={people} onRemove={remove} />}
      refusal="请添加数据"
      onSubmit={({ head: held, lines }) => onSubmit(meetingOf(type, held, lines))}
      close={close}
    />
  );
}
