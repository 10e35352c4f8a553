import React from 'react';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { Choice, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import type { AssetHandover } from './assetUse';

interface Props extends Asked<AssetHandover> {
  title: string;
  /** It is used for the first time: from then on it loses its value. */
  isFirstUse?: boolean;
  rel: PermissionRecord;
}

const depreciation: FormField<AssetHandover>[] = [
  { type: 'input', title: '净残值率', name: 'tax', required: true, attr: { type: 'number', placeholder: '请填写', suffix: '%' } },
  { type: 'input', title: '折旧年限', name: 'year', required: true, attr: { type: 'number', placeholder: '请填写', suffix: '年' } },
];

/** Gives an asset to a department, and to somebody there who answers for it. */
export function AssetHandoverDialog({ title, isFirstUse, rel, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<AssetHandover>>(null);
  const [department, setDepartment] = React.useState<Choice>();
  const departmentId = department?.value;
  const list: FormField<AssetHandover>[] = [
    {
      type: 'select',
      title: '使用部门',
      name: 'department',
      required: true,
      attr: {
        placeholder: '请选择使用部门',
        searchName: 'departmentName',
        list: choices(vodidiHuman.selectDepartmentListByOrganizationStructure, 'departmentName', 'departmentId', () => withRel({}, rel)),
      },
    },
    {
      type: 'select',
      title: '负责人',
      name: 'principal',
      required: true,
      disabled: !departmentId,
      attr: {
        placeholder: departmentId ? '请选择负责人' : '请先选择使用部门',
        searchName: 'staffName',
        params: { pageSize: 20 },
        list: choices(vodidiHuman.selectStaffListByMainDepartIdBeforeNext, staffLabel, 'staffId', () => withRel({ departmentId }, rel)),
      },
    },
    ...(isFirstUse ? depreciation : []),
  ];
  return (
    <KtDialog<AssetHandover>
      ref={dialog}
      opened
      title={title}
      list={list}
      onChange={({ item, itemValues }) => {
        if (item.name !== 'department') return;
        // Another department has other people.
        dialog.current?.clearValues(['principal']);
        setDepartment(itemValues.department);
      }}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
