import React from 'react';
import type { ServiceItem } from '@/api/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { LinesForm } from '@/components/form/LinesForm';
import { LinesTable } from '@/components/form/LinesTable';
import { addItem, type ItemForm, priceOf } from './orderEntry';

interface Props {
  /** Projects that can still be taken off again. */
  items?: ServiceItem[];
  /** Those that stand already: none is entered twice. */
  others?: ServiceItem[];
  isReady?: () => boolean;
  onItems?: (items: ServiceItem[]) => void;
  rel: PermissionRecord;
  ref: React.Ref<ItemLinesForm>;
}

export type ItemLinesForm = LinesForm<ServiceItem, ItemForm>;

const fieldsOf = (rel: PermissionRecord): FormField<ItemForm>[] => [
  {
    type: 'select',
    title: '维修项目',
    name: 'project',
    required: true,
    attr: {
      ...{
        placeholder: '请选择或输入维修项目',
        searchName: 'strValue',
        currentPageName: 'pageIndex',
        params: { pageSize: 20 },
        showAdd: true,
      },
      list: choices(vodidiOrder.projectDropDownList, 'strValue', 'strValue', () => withRel({ billType: 1 }, rel)),
    },
  },
  { type: 'input', title: '价格', name: 'price', required: true, attr: { type: 'number', suffix: '元' } },
];

export const itemColumns: TableColumn<ServiceItem>[] = [
  { name: '维修项目', key: 'project' },
  { name: '价格(元)', render: ({ row }) => unit.currency(priceOf(row), { prefix: '', format: true }) },
];

/** The projects of a maintenance, entered one after the other. */
export function ItemLines({ items, others, isReady, onItems, rel, ref }: Props): React.ReactNode {
  const [fields] = React.useState(() => fieldsOf(rel));
  return (
    <LinesForm<ServiceItem, ItemForm>
      ref={ref}
      fields={fields}
      selected={items}
      isReady={isReady}
      add={(entered, lines, take) => take(addItem(lines, entered, others))}
      onLines={onItems}
      renderLines={(lines, remove) => <LinesTable columns={itemColumns} lines={lines} onRemove={remove} />}
    />
  );
}
