import React from 'react';
import type { WorkScheduling } from '@/api/records/people/schedules';
import type { TableColumn } from '@/components/card/KtTable';
import type { Choice } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { daysField, daysOf, daysText } from './schedules';
import {
  addLines,
  departmentRow,
  memberName,
  memberRow,
  type SchedulingValues,
  shiftLabel,
  shiftRow,
  type Subject,
} from './schedulingFields';

export interface SchedulingAnswer {
  department?: Choice;
  lines: Partial<WorkScheduling>[];
}

interface Props extends Asked<SchedulingAnswer> {
  subject: Subject;
  rel: PermissionRecord;
}

type Line = Partial<WorkScheduling>;

const columnsOf = (subject: Subject): TableColumn<Line>[] => [
  { name: subject === 'PRODUCE' ? '子部门' : '员工姓名', render: ({ row }) => memberName(row) },
  { name: '班次', render: ({ row }) => shiftLabel(row) },
  { name: '日期', render: ({ row }) => daysText(daysOf(row.workSchedulingTimeList)) },
];

/** Asks for the people in a department's shifts, and for their days. Each line can have another shift and other days. */
export const SchedulingDialog = ({ subject, rel, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<SchedulingValues, Line, SchedulingValues>
    title="新增"
    head={({ head, lines }) => [
      { ...departmentRow(subject), disabled: lines.length > 0 },
      shiftRow(subject, () => head),
      { ...daysField('排班日期', 'workDate', new Date()), required: true },
    ]}
    // Only teams depend on the shift. In other departments, the shift can be corrected after the people were chosen.
    decisive={subject === 'PRODUCE' ? ['department', 'frequencyTime'] : ['department']}
    // The rows on which the people depend are in the head of the dialog.
    fields={({ head }) => [{ ...memberRow(subject, rel, () => head, true), within: undefined }]}
    add={(lines, members, head) => addLines(lines, { ...head, ...members })}
    renderLines={(lines, remove) => <LinesTable columns={columnsOf(subject)} lines={lines} onRemove={remove} />}
    refusal="请先添加数据"
    onSubmit={({ head, lines }) => onSubmit({ department: head.department, lines })}
    close={close}
  />
);
