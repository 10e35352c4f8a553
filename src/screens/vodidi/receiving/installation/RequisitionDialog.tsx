import React from 'react';
import type { Requisition } from '@/api/records/receiving/installation';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choices, select } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { productLabel } from '@/stock/productLabel';
import {
  addRequisitionLine,
  type EnteredMaterial,
  type Entry,
  openStock,
  type RequisitionLine,
  type SelectedProject,
  toEntry,
} from './requisitionLines';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props extends Asked<Entry> {
  title: '新增' | '修改';
  requisition?: Requisition;
}

/** All lines belong to one customer and one project, which are settled by the first. */
function projectFields(isSettled: boolean): FormField<SelectedProject>[] {
  const customers = choices(vodidiStorage.listInstallStockQueryCustomer, 'customerName', 'customerId');
  const projects = choices(vodidiStorage.listInstallStockQueryProject, 'projectName', 'projectName');
  const marked = { isMarked: true, disabled: isSettled };
  return [
    { ...select('客户名称', 'customerName', 'customerName', customers), ...marked },
    { ...select('项目名称', 'projectName', 'projectName', projects), ...marked, within: { row: 'customerName', as: 'customerId' } },
  ];
}

function materialFields({ head, lines, begun: { materialName } }: Entry & { begun: EnteredMaterial }): FormField<EnteredMaterial>[] {
  const { customerName, projectName } = head;
  const query = () => ({ customerId: customerName?.value, sourceId: projectName?.sourceId, projectName: projectName?.value });
  const materials = choices(vodidiStorage.listInstallStockByProduct, productLabel, 'sourceProductId', query);
  const placeholder = materialName?.value ? shownQuantity(materialName.stockQuantity) : '请填写';
  return [
    {
      ...select('物料名称', 'materialName', 'productName', materials),
      isMarked: true,
      empties: ['number'],
      // Proposes all that is left of the material.
      propose: ({ materialName: chosen }) => ({ number: chosen?.value && String(openStock(lines, chosen)) }),
    },
    {
      type: 'input',
      title: '数量',
      name: 'number',
      isMarked: true,
      number: 'byScreen',
      attr: { placeholder, suffix: materialName?.unitName ?? '' },
    },
  ];
}

const columns: TableColumn<RequisitionLine>[] = [
  { name: '物料名称', key: 'productInfo', align: 'left' },
  { name: '数量', width: 96, render: ({ row }) => `${row.productInfoNum}${row.unitName}` },
];

/** Enters a requisition: whose project, and how much of which material. */
export function RequisitionDialog({ title, requisition, onSubmit, close }: Props): React.ReactNode {
  const given = requisition && toEntry(requisition);
  // If a record names customer and project without their ids, they have to be chosen again.
  const isKnown = !given || Boolean(given.head.customerName?.value && given.head.projectName?.value);
  return (
    <LinesDialog<SelectedProject, RequisitionLine, EnteredMaterial>
      title={title}
      head={({ lines }) => projectFields(isKnown && lines.length > 0)}
      decisive={['customerName', 'projectName']}
      fields={materialFields}
      add={(lines, entered, head) => addRequisitionLine(lines, { ...head, ...entered })}
      given={given}
      renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
