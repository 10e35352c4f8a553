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
  { name: subject === 'PRODUCE' ? '子部门' : '员工姓名', width: 76, render: ({ row }) => memberName(row) },
  { name: '班次', render: ({ row }) => shiftLabel(row) },
  { name: '日期', render: ({ row }) => daysText(daysOf(row.workSchedulingTimeList)) },
];

/**
 * Asks for the people in a department's shifts, and for their days. Each line can have another shift and other days, so these rows belong
 * to the next line: if they are changed after the last one was added, the user is asked about that.
 */
export function SchedulingDialog({ subject, rel, onSubmit, close }: Props): React.ReactNode {
  /** Of what the last line was made. The next one mostly differs in its people alone. */
  const last = React.useRef<SchedulingValues>({});
  const add = (lines: Line[], values: SchedulingValues): Line[] => {
    const added = addLines(lines, values);
    last.current = { ...values, childDepart: undefined, staffName: undefined };
    return added;
  };
  return (
    <LinesDialog<object, Line, SchedulingValues>
      title="新增"
      head={() => []}
      fields={({ lines, begun }) => [
        { ...departmentRow(subject), disabled: lines.length > 0 },
        shiftRow(subject, () => begun),
        { ...daysField('排班日期', 'workDate', new Date()), required: true },
        memberRow(subject, rel, () => begun, true),
      ]}
      valuesFor={() => last.current}
      add={add}
      renderLines={(lines, remove) => <LinesTable columns={columnsOf(subject)} lines={lines} onRemove={remove} />}
      refusal="请先添加数据"
      onSubmit={({ lines }) => onSubmit({ department: last.current.department, lines })}
      close={close}
    />
  );
}
