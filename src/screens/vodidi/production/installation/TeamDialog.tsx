import React from 'react';
import type { TeamLine } from '@/api/records/production/installation';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { TableColumn } from '@/components/card/KtTable';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { siteField } from './siteField';
import { addMembers, type TeamHead, type TeamValues } from './teamLines';

interface Props extends Asked<Entered<TeamHead, TeamLine>> {
  title: '新增' | '修改';
  given?: Entered<TeamHead, TeamLine>;
}

const columns: TableColumn<TeamLine>[] = [
  { name: '部门', key: 'departmentName', width: 0.5 },
  { name: '员工姓名', render: ({ row }) => (row.installTeamItemList ?? []).map(staffLabel).join('\n') },
];

/** Asks for the team that installs a project: its leader, and its members by department. */
export const TeamDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<TeamHead, TeamLine, TeamValues>
    title={title}
    head={({ lines }) => [
      { ...siteField('projectNo'), disabled: lines.length > 0 },
      { ...staffField('班组负责人', 'staffName'), disabled: lines.length > 0 },
    ]}
    fields={() => [
      { ...departmentField('部门名称', 'departmentName'), required: false, isMarked: true },
      { ...staffField('员工姓名', 'staff', { department: 'departmentName', multiple: true }), required: false, isMarked: true },
    ]}
    add={addMembers}
    given={given}
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    refusal="请添加数据"
    onSubmit={onSubmit}
    close={close}
  />
);
