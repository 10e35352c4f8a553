import React from 'react';
import type { AccessoryLine, AccessorySale } from '@/api/records/afterSale/afterSale';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { termsByCode } from '@/vocabulary/orders';
import { companyField } from '../../saleProjects/project/choiceFields';
import { partColumns } from '../kit/serviceTables';
import { partFields, type PartForm } from '../kit/spareParts';
import { type AccessoryHead, addAccessory, type EnteredSale, isPaidOnDelivery, toEntered } from './accessoryEntry';

interface Props extends Asked<EnteredSale> {
  /** The sale that is changed. Its customer and its repair stay. */
  sale?: AccessorySale;
}

function headFields(head: AccessoryHead, isSettled: (name: 'customerName' | 'orderNo') => boolean): FormField<AccessoryHead>[] {
  const repairs = choices(vodidiOrder.maintenancePage, 'approveNo', 'approveNo');
  const isOnDelivery = isPaidOnDelivery(head);
  return [
    { ...companyField('customerName'), required: true, disabled: isSettled('customerName') },
    {
      ...choiceField('维修单号', 'orderNo', 'approveNo', repairs, {
        placeholder: head.customerName?.value ? '请选择' : '请先选择客户名称',
      }),
      required: true,
      disabled: isSettled('orderNo') || !head.customerName?.value,
      within: { row: 'customerName', as: 'customerId' },
    },
    { type: 'text', title: '产品名称', name: 'product', value: head.orderNo?.productName, disabled: true, attr: { placeholder: '-' } },
    {
      type: 'picker',
      title: '付款条件',
      name: 'payTerm',
      attr: { items: termsByCode, placeholder: '不选则为有款下单' },
      empties: ['maxPayDayAfterReceipt'],
    },
    {
      type: 'input',
      title: '货到付款时间',
      name: 'maxPayDayAfterReceipt',
      required: isOnDelivery,
      disabled: !isOnDelivery,
      number: 'byScreen',
      attr: { suffix: '天', placeholder: isOnDelivery ? undefined : '-' },
    },
  ];
}

/** Asks for accessories that the customer of a repair buys. Customer and repair are locked as soon as there is a line. */
export function AccessoryDialog({ sale, onSubmit, close }: Props): React.ReactNode {
  const [given] = React.useState(() => sale && toEntered(sale));
  return (
    <LinesDialog<AccessoryHead, AccessoryLine, PartForm>
      title={sale ? '修改' : '新增'}
      head={({ head, lines }) => headFields(head, (name) => (given ? Boolean(given.head[name]?.value) : lines.length > 0))}
      fields={({ begun }) => partFields(begun, { required: true })}
      add={addAccessory}
      given={given}
      renderLines={(lines, remove) => <LinesTable columns={partColumns} lines={lines} onRemove={remove} />}
      refusal="请先添加零配件"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
