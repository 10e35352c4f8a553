import { isKnown } from '@/core/unit/money';
import React from 'react';
import type { EquipmentService, ServiceItem, ServiceType } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { companyField } from '../../saleProjects/project/choiceFields';
import { itemColumns, itemFields } from './itemFields';
import { addItem, headOf, type ItemForm, type OrderHead } from './orderEntry';
import { equipmentChoices } from './serviceSearch';

interface Props extends Asked<Entered<OrderHead, ServiceItem>> {
  /** The order that is changed. Only its projects can be. */
  order?: EquipmentService;
  billType: ServiceType;
}

/** Enters an order for the maintenance of a customer's equipment. Product, customer and equipment are fixed once it has a project. */
export function OrderDialog({ order, billType, onSubmit, close }: Props): React.ReactNode {
  const headFields = ({ head: { product, companyName }, lines }: Entered<OrderHead, ServiceItem>): FormField<OrderHead>[] => {
    const isLocked = Boolean(order) || lines.length > 0;
    const taxRate = product?.taxRate;
    const equipment = equipmentChoices({ billType, customerId: companyName?.value, serviceGoodsId: product?.productId });
    const goods = choices(vodidiOrder.maintenanceserviceGoodsList, 'productName', 'productId');
    return [
      {
        ...choiceField('服务商品', 'product', 'productName', goods, isKnown(taxRate) ? { suffix: `税率${taxRate}%` } : {}),
        required: true,
        disabled: isLocked,
        empties: ['equit'],
      },
      { ...companyField('companyName'), required: true, disabled: isLocked, empties: ['equit'] },
      {
        ...choiceField('设备名称', 'equit', 'strValue', equipment),
        required: true,
        disabled: isLocked,
        waitsFor: product?.value ? !companyName?.value && '客户名称' : '服务商品',
      },
    ];
  };

  return (
    <LinesDialog<OrderHead, ServiceItem, ItemForm>
      title={order ? '修改' : '新增'}
      head={headFields}
      fields={() => itemFields()}
      add={(items, entered) => addItem(items, entered)}
      given={order && { head: headOf(order), lines: order.itemDtoList ?? [] }}
      renderLines={(items, remove) => <LinesTable columns={itemColumns} lines={items} onRemove={remove} />}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
