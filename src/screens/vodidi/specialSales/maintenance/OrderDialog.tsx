import React from 'react';
import type { EquipmentService, ServiceItem, ServiceType } from '@/api/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { companyField } from '../../saleProjects/project/choiceFields';
import { ItemLines, type ItemLinesForm } from './ItemLines';
import { headOf, type OrderHead } from './orderEntry';
import { equipmentChoices } from './serviceSearch';

export interface EnteredOrder {
  head: OrderHead;
  items: ServiceItem[];
}

interface Props extends Asked<EnteredOrder> {
  /** The one that is changed: only its projects are. */
  order?: EquipmentService;
  billType: ServiceType;
  rel: PermissionRecord;
}

/** Sells the maintenance of a customer's equipment. What the order is about is settled as long as it has a project. */
export function OrderDialog({ order, billType, rel, onSubmit, close }: Props): React.ReactNode {
  const form = React.useRef<KtDialogPageList<OrderHead>>(null);
  const lines = React.useRef<ItemLinesForm>(null);
  const [given] = React.useState<OrderHead>(() => (order ? headOf(order) : {}));
  const [head, setHead] = React.useState(given);
  const [isLocked, lock] = React.useState(Boolean(order));
  const { product, companyName } = head;
  const taxRate = product?.taxRate;

  const equipment = equipmentChoices({ billType, customerId: companyName?.value, serviceGoodsId: product?.productId }, rel);
  const goods = choices(vodidiOrder.maintenanceserviceGoodsList, 'productName', 'productId', () => withRel({}, rel));
  const fields: FormField<OrderHead>[] = [
    {
      ...choiceField('服务商品', 'product', 'productName', goods, typeof taxRate === 'number' ? { suffix: `税率${taxRate}%` } : {}),
      ...{ required: true, disabled: isLocked },
    },
    { ...companyField('companyName', rel), required: true, disabled: isLocked },
    {
      ...choiceField('设备名称', 'equit', 'strValue', equipment, { currentPageName: 'pageIndex' }),
      ...{ required: true, disabled: isLocked || !product?.value || !companyName?.value },
    },
  ];

  const change = ({ item, itemValues }: FormChange<OrderHead>): void => {
    if (item.name !== 'equit') form.current?.clearValues(['equit']);
    setHead(itemValues);
  };
  const submit = (): void => form.current?.onSubmit((values) => lines.current?.submit((items) => onSubmit({ head: values, items })));

  return (
    <KtDialog opened title={order ? '修改' : '新增'} close={close} onSubmit={submit}>
      <KtDialogPageList<OrderHead> ref={form} list={fields} itemValue={given} onChange={change} />
      <ItemLines
        ref={lines}
        items={order?.itemDtoList ?? []}
        isReady={() => !form.current?.requiredForm()}
        onItems={(items) => lock(Boolean(order) || items.length > 0)}
        rel={rel}
      />
    </KtDialog>
  );
}
