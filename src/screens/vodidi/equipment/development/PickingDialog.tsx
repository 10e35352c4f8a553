import React from 'react';
import { vodidiControl } from '@/api/vodidiControl';
import type { TableColumn } from '@/components/card/KtTable';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choices, select } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { enteredName } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';
import { addMaterial, type PickingHead, type PickingLine, type PickingValues } from './pickingLines';

interface Props extends Asked<Entered<PickingHead, PickingLine>> {
  title: '新增' | '修改';
  given?: Entered<PickingHead, PickingLine>;
}

const columns: TableColumn<PickingLine>[] = [
  { name: '原料信息', align: 'left', render: ({ row }) => enteredName(row) || '-' },
  { name: '数量', width: 112, render: ({ row }) => shownQuantity(row.planQuantity, ` ${row.unitName ?? ''}`) },
];

/** Asks which materials a sample is made of. */
export const PickingDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<PickingHead, PickingLine, PickingValues>
    title={title}
    head={({ head: { sampleNo: sample }, lines }) => [
      {
        ...select(
          '样品单号',
          'sampleNo',
          'sampleNo',
          choices(vodidiControl.listSamplesPage, 'sampleNo', 'sampleNo', { status: 'APPROVED' }),
        ),
        isMarked: true,
        disabled: lines.length > 0,
      },
      {
        type: 'select',
        title: '产品信息',
        name: 'productId',
        isMarked: true,
        disabled: lines.length > 0,
        within: { row: 'sampleNo', as: 'sampleNo', isNeeded: true },
        attr: { list: sample?.productId ? [{ label: sample.productName ?? '', value: sample.productId }] : [], showSearchBar: false },
      },
    ]}
    decisive={['sampleNo', 'productId']}
    fields={({ head: { productId: product }, begun: { material } }) => {
      const materials = choices(vodidiControl.listSamplesPickingMaterialPage, 'productName', 'productId', { productId: product?.value });
      const field = select('原料信息', 'material', 'materialName', materials);
      return [
        {
          ...field,
          required: true,
          empties: ['number'],
          attr: { ...field.attr, refusal: () => (product?.value ? undefined : '请先选择产品信息') },
        },
        { type: 'input', title: '数量', name: 'number', isMarked: true, number: 'byScreen', attr: { suffix: material?.unitName ?? '' } },
      ];
    }}
    add={addMaterial}
    given={given}
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    onSubmit={onSubmit}
    close={close}
  />
);
