import React from 'react';
import { call } from '@/api/endpoint';
import type { CollarUseLine } from '@/api/records/receiving/collarUse';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choices, select } from '@/components/form/lookup';
import { ungranted } from '@/components/page/permissions';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addCollarUseLine, collarUseTypes, type EnteredProduct, type Entry, type Selected } from './collarUseLines';

interface Props extends Asked<Entry> {
  title: '新增' | '修改';
  /** The requisition that is changed. */
  entry?: Entry;
}

const personFields: FormField<Selected>[] = [
  { ...departmentField('部门', 'department'), required: false },
  {
    ...staffField('领用人', 'staffName', { from: call(vodidiHuman.specialCompanyStaffNameSearch, {}) }),
    within: { row: 'department', as: 'departmentId' },
    required: false,
    isMarked: true,
  },
  select('来源单号', 'sourceNum', 'sourceNum', choices(vodidiStorage.collarUseSourceList, 'sourceNum', 'sourceNumId'), {
    permission: ungranted,
  }),
];

const productFields = ({ product }: EnteredProduct): FormField<EnteredProduct>[] => [
  {
    ...select('货品信息', 'product', 'productName', choices(vodidiStorage.getProductSelect, getDistinctProductName, 'sourceProductId'), {
      permission: ungranted,
    }),
    required: true,
    empties: ['planNum'],
  },
  { type: 'picker', title: '领用类型', name: 'type', required: true, attr: { placeholder: '请选择领用类型', items: collarUseTypes } },
  {
    type: 'input',
    title: '领用数量',
    name: 'planNum',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', suffix: getUnitName(product) },
  },
];

const columns: TableColumn<CollarUseLine>[] = [
  { name: '货品信息', align: 'left', render: ({ row }) => getDistinctProductName(row) },
  { name: '数量', width: 90, render: ({ row }) => `${row.planQuantity}${row.unitName ?? ''}` },
  { name: '库存', width: 70, render: ({ row }) => String(row.inventoryPlanQuantity) },
];

/** Asks for goods that are handed to a member of staff. */
export const CollarUseDialog = ({ title, entry, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<Selected, CollarUseLine, EnteredProduct>
    title={title}
    head={() => personFields}
    fields={({ begun }) => productFields(begun)}
    add={addCollarUseLine}
    given={entry}
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    onSubmit={onSubmit}
    close={close}
  />
);
