import React from 'react';
import type { ServiceItem } from '@/api/records/specialSales/maintenance';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { itemColumns, itemFields } from './itemFields';
import { addItem, type ItemForm } from './orderEntry';

interface Props extends Asked<ServiceItem[]> {
  /** The projects that the order has already. None can be entered twice. */
  others: ServiceItem[];
}

/** Adds projects that turn out to be needed during the work. */
export const ItemsDialog = ({ others, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, ServiceItem, ItemForm>
    title="新增维修项目"
    head={() => []}
    fields={() => itemFields()}
    add={(items, entered) => addItem(items, entered, others)}
    renderLines={(items, remove) => <LinesTable columns={itemColumns} lines={items} onRemove={remove} />}
    refusal="请添加维修项目"
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
