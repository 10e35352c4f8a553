import React from 'react';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { Installer, ProjectProductQuery } from '@/api/records/production/installation';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import { staffField } from '@/components/business/staffFields';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choices, select } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { withInstallers } from './installers';
import { installTypes, orderLabel, type ProjectHead, type ProjectValues } from './projectEntry';

interface Props extends Asked<ProjectValues> {
  title: '新增' | '修改';
  rel: PermissionRecord;
  given?: ProjectValues;
}

/** The first rows. Each of the first four limits the choices of the rows below it. An empty row is not sent. */
function headFields({ head }: ProjectValues, rel: PermissionRecord): FormField<ProjectHead>[] {
  const { projectNo, payBatch } = head.projecOrderSn ?? {};
  const customerId = head.customerName?.value;
  const projectName = head.projectName?.value;
  const within = (query: ProjectProductQuery) => () => withRel(query, rel);
  const names = choices(vodidiOrder.getProjectNameByProjectapply, 'projectName', 'projectName', within({ customerId }));
  const orders = choices(vodidiOrder.getProjectNoByProjectapply, orderLabel, orderLabel, within({ customerId, projectName }));
  const products = within({ customerId, projectName, projectNo, payBatch });
  const rows: FormField<ProjectHead>[] = [
    select('客户名称', 'customerName', 'customerName', choices(vodidiOrder.getProjectCustomer, 'customerName', 'customerId', within({}))),
    { ...select('项目名称', 'projectName', 'projectName', names), within: { row: 'customerName', as: 'customerId' } },
    { ...select('项目单号', 'projecOrderSn', 'projectNo', orders), within: { row: 'projectName', as: 'projectName' } },
    {
      ...select('产品名称', 'productName', 'productName', choices(vodidiOrder.getProjectProduct, 'productName', 'productId', products)),
      within: { row: 'projecOrderSn', as: 'projectNo' },
    },
    { type: 'picker', title: '安装方式', name: 'installType', attr: { placeholder: '请选择安装方式', items: installTypes } },
  ];
  const companies = choices(account.searchUnitInfoPage, 'unitName', 'unitId', within({}));
  if (head.installType?.value === 'OUTSOURCE_INSTALL') rows.push(select('外包企业', 'outsourceCompany', 'unitName', companies));
  return rows.map((row) => ({ ...row, required: true }));
}

const columns: TableColumn<Installer>[] = [
  { name: '序号', width: 64, render: ({ index }) => index + 1 },
  { name: '员工姓名', render: ({ row }) => staffLabel(row) },
];

/** Asks for the customer's product that is to be installed, and for own staff or another company to do it. */
export const ProjectDialog = ({ title, rel, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<ProjectHead, Installer, { teamStaffName?: Choice }>
    title={title}
    head={(entered) => headFields(entered, rel)}
    hasLines={({ installType }) => installType?.value === 'AUTONOMOUS_INSTALL'}
    fields={() => [
      {
        ...staffField('员工姓名', 'teamStaffName', { from: call(vodidiHuman.staffListSearchByNameAdd, {}), multiple: true }),
        required: false,
        isMarked: true,
      },
    ]}
    add={(lines, { teamStaffName }) => {
      if (!teamStaffName?.value?.length) throw '请选择员工姓名';
      return withInstallers(lines, teamStaffName, '员工姓名不能重复添加！ ');
    }}
    given={given}
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    refusal="请添加数据"
    onSubmit={onSubmit}
    close={close}
  />
);
