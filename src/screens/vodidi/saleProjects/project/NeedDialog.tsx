import React from 'react';
import type { ProductNeed, ProjectCustomer } from '@/api/records/saleProjects/saleProjects';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { needColumns } from './lineColumns';
import { addNeed, buyerOf, type NeedValues } from './poolProject';
import type { ProjectSide } from './sides';

interface Props extends Asked<ProductNeed[]> {
  side: ProjectSide;
  /** The needs that were entered before. */
  data: ProductNeed[];
  customers: ProjectCustomer[];
}

/** Enters the products that a project needs. They are chosen from those that its buyer may have. */
export function NeedDialog({ side, data, customers, onSubmit, close }: Props): React.ReactNode {
  const { customerId } = buyerOf(customers);
  const products = choices(side.products, 'productName', 'productId', { customerId });
  return (
    <LinesDialog<object, ProductNeed, NeedValues>
      title="编辑商品需求"
      head={() => []}
      fields={({ begun: { product } }) => [
        { ...choiceField('商品名称', 'product', 'condition', products), required: true, empties: ['quantity'] },
        {
          type: 'input',
          title: '需求数量',
          name: 'quantity',
          required: true,
          number: 'byScreen',
          attr: { placeholder: '请输入', suffix: getUnitName(product) },
        },
      ]}
      add={addNeed}
      given={{ head: {}, lines: data }}
      renderLines={(needs, remove) => <LinesTable columns={needColumns} lines={needs} onRemove={remove} />}
      refusal="请添加商品信息"
      onSubmit={({ lines }) => onSubmit(lines)}
      close={close}
    />
  );
}
