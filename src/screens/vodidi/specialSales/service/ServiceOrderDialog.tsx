import React from 'react';
import type { ServiceLine, ServiceOrder, ServiceOrderEntry } from '@/api/records/specialSales/serviceOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type PricedLines, PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import type { FormField } from '@/components/form/formField';
import { choiceField } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { numberField } from '@/orders/entry/entryFields';
import { saleSide } from '@/orders/entry/saleSide';
import { addService, changeQuantity, type EnteredService, entryOf, pricedLines, serviceLine, totalOf } from './serviceLines';

interface Props extends Asked<ServiceOrderEntry> {
  /** The order that is changed. Its customer stays. */
  order?: ServiceOrder;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

const priced = (order: ServiceOrder = {}) => ({ lines: pricedLines(order), total: order.orderDealTotalPrice ?? 0 });

const customerOf = ({ customerId, customerName, purchaseEnterpriseId }: ServiceOrder): EnteredService['customer'] => ({
  label: customerName || '-',
  value: customerId,
  companyName: customerName ?? '',
  relationId: customerId,
  companyId: purchaseEnterpriseId,
});

/** Enters services for one customer. The server prices them together. */
export function ServiceOrderDialog({ order, rel, onSubmit, close }: Props): React.ReactNode {
  const [last, setLast] = React.useState(() => priced(order));
  const isChange = Boolean(order);
  const side = saleSide((body) => withRel(body, rel));

  const fields = ({ lines, values }: PricedLines<ServiceLine, EnteredService>): FormField<EnteredService>[] => {
    const { customer, product } = values;
    const hasCustomer = Boolean(customer?.value);
    const products = side.products(customer ?? {}, {});
    return [
      {
        ...choiceField('客户名称', 'customer', 'shortname', side.partners, { placeholder: '请选择客户名称' }),
        required: true,
        disabled: isChange || lines.length > 0,
        empties: ['product'],
      },
      {
        ...choiceField('商品信息', 'product', 'condition', products, { placeholder: hasCustomer ? '请选择商品信息' : '请先选择客户名称' }),
        required: true,
        disabled: !hasCustomer,
        empties: ['price', 'orderNum'],
      },
      numberField('单价', 'price', '元') as FormField<EnteredService>,
      numberField('业务量', 'orderNum', product?.baseUnitName ?? '') as FormField<EnteredService>,
    ];
  };

  const price = async (lines: ServiceLine[], { customer }: EnteredService): Promise<ServiceLine[]> => {
    const answer = priced(await vodidiOrder.serviceOrderAddition(withRel(entryOf(lines, customer), rel)));
    setLast(answer);
    return answer.lines;
  };

  return (
    <PricedLinesDialog<ServiceLine, EnteredService>
      title={isChange ? '修改' : '新增'}
      fields={fields}
      shared={['customer']}
      given={order && { lines: pricedLines(order), values: { customer: customerOf(order) } }}
      add={(lines, entered) => addService(lines, entered, isChange)}
      changeQuantity={changeQuantity}
      price={price}
      show={serviceLine}
      total={(lines) => totalOf(last, lines)}
      refusal="请添加商品后提交"
      onSubmit={({ lines, values }) => onSubmit(entryOf(lines, values.customer, isChange))}
      close={close}
    />
  );
}
