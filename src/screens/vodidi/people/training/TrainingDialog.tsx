import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { TrainedStaff, TrainingProject } from '@/api/records/people/training';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentTreeField, staffField } from '@/components/business/staffFields';
import type { FormField, GivenValues } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { participantColumns } from './participants';
import { addParticipant, checkDates, type ParticipantForm, type PlanForm } from './trainingRules';

export type EnteredTraining = Entered<PlanForm, TrainedStaff>;

interface Props extends Asked<EnteredTraining> {
  title: string;
  /** The training is for research: it can have a project's number, and may end on its first day. */
  isResearch: boolean;
  given?: { head: GivenValues<PlanForm>; lines: TrainedStaff[] };
}

const planFields = (isResearch: boolean, { staDate }: PlanForm): FormField<PlanForm>[] => [
  {
    ...choiceField(
      '培训项目',
      'trainingProjectsName',
      'trainingProjectsName',
      choices(
        vodidiHuman.trainingProjectListSearchByCompanyIdAndStatus,
        ({ trainingProjectsName }: TrainingProject) => trainingProjectsName,
        'trainingProjectsId',
      ),
      { placeholder: '请选择培训项目' },
    ),
    required: true,
  },
  staffField('负责人', 'principalName', { from: call(vodidiHuman.staffListSearchByNameAdd, {}), placeholder: '请选择负责人' }),
  { type: 'date', title: '开始日期', name: 'staDate', required: true },
  { type: 'date', title: '结束日期', name: 'endDate', required: true, attr: { minDate: staDate?.value } },
  { type: 'input', title: '培训地址', name: 'trainingAddress', required: true, attr: { maxLen: 50, placeholder: '请输入培训地址' } },
  ...(isResearch
    ? [{ type: 'input', title: '项目编号', name: 'projectNo', attr: { maxLen: 50, placeholder: '请输入项目编号' } } as const]
    : []),
];

/** Reads the staff of a department. The server sends them in another field than usual. */
const departmentStaff = {
  method: pagedAs(
    vodidiHuman.getStaffListByDepartmentId,
    async (asked: object) => (await vodidiHuman.getStaffListByDepartmentId(asked))?.staffList ?? [],
  ),
  body: {},
};

const participantFields = (): FormField<ParticipantForm>[] => [
  departmentTreeField('参培部门', 'department'),
  staffField('参培员工', 'staffName', { department: 'department', from: departmentStaff }),
];

const drawParticipants = (lines: TrainedStaff[], remove: (index: number) => void): React.ReactNode => (
  <LinesTable columns={participantColumns} lines={lines} onRemove={remove} />
);

/** Asks for a training and its participants. */
export function TrainingDialog({ title, isResearch, given, onSubmit, close }: Props): React.ReactNode {
  const [participant] = React.useState(() => participantFields());
  return (
    <LinesDialog<PlanForm, TrainedStaff, ParticipantForm>
      title={title}
      given={given}
      close={close}
      head={({ head }) => planFields(isResearch, head)}
      // Participants don't depend on the other fields.
      fields={() => participant}
      checkHead={(held) => checkDates(held, isResearch)}
      add={addParticipant}
      repeated="已存在"
      renderLines={drawParticipants}
      refusal="请先添加数据"
      onSubmit={onSubmit}
    />
  );
}
