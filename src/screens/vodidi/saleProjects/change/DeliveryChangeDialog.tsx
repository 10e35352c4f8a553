import React from 'react';
import type { DeliveryChange } from '@/api/records/saleProjects/orderChanges';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { columnsDelivery } from './ChangedLines';
import { lineField, orderFields, type OrderValues } from './changedOrder';
import type { EntryProps } from './changeOperations';
import { addDate, type DateValues, type EnteredDates } from './deliveryChange';

/** Asks for new delivery dates of an order's lines. */
export const DeliveryChangeDialog = ({ title, rel, given, onSubmit, close }: EntryProps<EnteredDates, EnteredDates>): React.ReactNode => (
  <LinesDialog<OrderValues, DeliveryChange, DateValues>
    title={title}
    // Rows aren't required here: `addDate` names the first one that is missing.
    head={({ head, lines }) => orderFields(() => head, lines.length > 0).map((field) => ({ ...field, required: false, isMarked: true }))}
    decisive={['customerName', 'orderNo']}
    fields={({ head }) => [
      { ...lineField<DateValues>('productInfo', rel, () => head), required: false, isMarked: true },
      { type: 'date', title: '订单交期', name: 'orderDate', isMarked: true, attr: { minDate: new Date() } },
    ]}
    add={(lines, values, order) => addDate(lines, order, values)}
    given={given && { head: given.order, lines: given.lines }}
    renderLines={(lines, remove) => <LinesTable columns={columnsDelivery} lines={lines} onRemove={remove} />}
    onSubmit={({ head, lines }) => onSubmit({ order: head, lines })}
    close={close}
  />
);
