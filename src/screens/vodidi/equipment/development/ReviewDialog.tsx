import React from 'react';
import type { Reviewer } from '@/api/records/equipment/changes';
import type { StaffRecord } from '@/api/records/people/staff';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { isSame } from '@/core/trees';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';

interface ReviewerValues {
  departmentId?: Choice;
  staffId?: Chosen<StaffRecord>;
}

/**
 * The lines with one more department and its leader. Throws why it cannot be added. Whoever corrects a leader takes out the line and enters
 * it again: it returns to its place, since the first department is the main one. `removed` has each line that was taken out, with those
 * below it, the last one first. With the same leader it goes to the end, so that another department can become the main one.
 */
export function addReviewer(
  lines: Reviewer[],
  { departmentId: department, staffId: leader }: ReviewerValues,
  removed: Reviewer[][] = [],
): Reviewer[] {
  if (!department?.value) throw '评审部门不能为空';
  if (!leader?.value) throw '负责人不能为空';
  if (lines.some(({ departmentId }) => isSame(departmentId, department.value))) throw ' 一个主要部门只能添加一位领导';
  const { staffName, staffNo } = leader;
  const reviewer = { departmentId: department.value, departmentName: department.label ?? '', staffId: leader.value };
  const [before, ...below] = removed.find(([line]) => isSame(line?.departmentId, department.value)) ?? [];
  const isCorrected = before && !isSame(before.staffId, leader.value);
  const next = isCorrected ? lines.findIndex((line) => below.some(({ departmentId }) => isSame(departmentId, line.departmentId))) : -1;
  const place = next < 0 ? lines.length : next;
  return [...lines.slice(0, place), { ...reviewer, staffName: staffName ?? '', staffNo: staffNo ?? '' }, ...lines.slice(place)];
}

/** The lines with the main department first. */
export const mainFirst = (lines: Reviewer[] = []): Reviewer[] => [
  ...lines.filter(({ isMain }) => isMain === 'YES'),
  ...lines.filter(({ isMain }) => isMain !== 'YES'),
];

/** The lines with the first department as the main one, also after the old main one was removed. */
export const ranked = (lines: Reviewer[]): Reviewer[] => lines.map((line, index) => ({ ...line, isMain: index ? 'NO' : 'YES' }));

interface TableProps {
  lines: readonly Reviewer[];
  onRemove?: (index: number) => void;
}

export const ReviewerTable = ({ lines, onRemove }: TableProps): React.ReactNode => (
  <LinesTable<Reviewer>
    columns={[
      { name: '评审部门', align: 'left', render: ({ row }) => row.departmentName || '-' },
      { name: '负责人', render: ({ row }) => staffLabel(row) || '-' },
      { name: '主要', width: 56, render: ({ index }) => (index ? '否' : '是') },
    ]}
    lines={lines}
    onRemove={onRemove}
  />
);

interface Props extends Asked<Reviewer[]> {
  title: '新增' | '修改';
  given?: Reviewer[];
}

/** Asks which departments review a change, and who does it there. */
export function ReviewDialog({ title, given, onSubmit, close }: Props): React.ReactNode {
  /** The last added reviewer. The form still shows them unless they were removed. */
  const last = React.useRef<ReviewerValues>({});
  const removed = React.useRef<Reviewer[][]>([]);
  const add = (lines: Reviewer[], values: ReviewerValues): Reviewer[] => {
    const added = addReviewer(lines, values, removed.current);
    last.current = values;
    return added;
  };
  const isThere = (lines: Reviewer[]): boolean => lines.some(({ departmentId }) => isSame(departmentId, last.current.departmentId?.value));
  return (
    <LinesDialog<object, Reviewer, ReviewerValues>
      title={title}
      head={() => []}
      fields={() => [
        { ...departmentField('评审部门', 'departmentId'), required: false, isMarked: true },
        { ...staffField('负责人', 'staffId', { department: 'departmentId' }), required: false, isMarked: true },
      ]}
      add={add}
      valuesFor={(lines) => (isThere(lines) ? last.current : { departmentId: undefined, staffId: undefined })}
      given={given && { head: {}, lines: given }}
      renderLines={(lines, remove) => (
        <ReviewerTable
          lines={lines}
          onRemove={(index) => {
            removed.current = [lines.slice(index), ...removed.current];
            remove(index);
          }}
        />
      )}
      refusal="请先添加内容"
      onSubmit={({ lines }) => onSubmit(ranked(lines))}
      close={close}
    />
  );
}
