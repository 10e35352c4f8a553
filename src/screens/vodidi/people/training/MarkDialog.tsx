import React from 'react';
import type { Call } from '@/api/endpoint';
import type { Participant } from '@/api/records/people/training';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { addMark, attendances, attendanceText, type Mark, type MarkForm, type ScoreRule } from './trainingRules';

/** The fields for an assessment. A person who was absent has no score. */
const markFields = ({ status }: MarkForm): FormField<MarkForm>[] => {
  const isAbsent = status?.value === 'ABSENCE';
  return [
    {
      type: 'picker',
      title: '状态',
      name: 'status',
      required: true,
      attr: { items: attendances },
      follow: (held) => (held.status?.value === 'ABSENCE' ? { score: '' } : undefined),
    },
    {
      type: 'input',
      title: '成绩',
      name: 'score',
      required: !isAbsent,
      disabled: isAbsent,
      number: 'byScreen',
      attr: { suffix: '分', placeholder: isAbsent ? '' : '请输入成绩' },
    },
  ];
};

interface MarksProps extends Asked<Mark[]> {
  /** Reads the people who have not been assessed. */
  from: Call<Participant[] | undefined>;
  /** The rule for a score. */
  scores: ScoreRule;
}

/** Asks for the assessments of several participants. */
export const MarksDialog = ({ from, scores, onSubmit, close }: MarksProps): React.ReactNode => (
  <LinesDialog<object, Mark, MarkForm>
    title="考核"
    head={() => []}
    fields={({ begun }) => [staffField('员工姓名', 'staffName', { from, placeholder: '请选择员工' }), ...markFields(begun)]}
    add={(marks, entered) => addMark(marks, entered, scores)}
    repeated="已存在"
    renderLines={(marks, remove) => (
      <LinesTable
        columns={[
          { name: '员工姓名', render: ({ row }) => staffLabel(row.participant) },
          { name: '状态', width: 64, render: ({ row }) => attendanceText(row) },
          { name: '成绩', width: 72, render: ({ row }) => row.score || '---' },
        ]}
        lines={marks}
        onRemove={remove}
      />
    )}
    refusal="请先添加数据"
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);

interface MarkProps extends Asked<MarkForm> {
  participant: Participant;
}

/** Asks for the assessment of one participant, who may have an earlier one. */
export const MarkDialog = ({ participant, onSubmit, close }: MarkProps): React.ReactNode => (
  <KtDialog<MarkForm>
    title={`修改考核 ${staffLabel(participant)}`}
    list={markFields}
    values={{ status: participant.status, score: participant.score }}
    onSubmit={onSubmit}
    close={close}
  />
);
