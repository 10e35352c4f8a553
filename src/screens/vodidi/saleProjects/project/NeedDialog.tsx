import React from 'react';
import type { ProductNeed, ProjectCustomer } from '@/api/saleProjects';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { LinesForm } from '@/components/form/LinesForm';
import { LinesTable } from '@/components/form/LinesTable';
import { needColumns } from './lineColumns';
import { addNeed, buyerOf, type NeedValues } from './poolProject';
import type { ProjectSide } from './sides';

interface Props extends Asked<ProductNeed[]> {
  side: ProjectSide;
  /** What is needed so far. */
  data: ProductNeed[];
  customers: ProjectCustomer[];
  rel: PermissionRecord;
}

/** The products that a project needs, out of those that its buyer may have. */
export function NeedDialog({ side, data, customers, rel, onSubmit, close }: Props): React.ReactNode {
  const lines = React.useRef<LinesForm<ProductNeed, NeedValues>>(null);
  const [unitName, setUnitName] = React.useState('');
  const { customerId } = buyerOf(customers);
  const products = choices(side.products, 'productName', 'productId', () => withRel({ customerId }, rel));
  const fields: FormField<NeedValues>[] = [
    { ...choiceField('商品名称', 'product', 'condition', products), required: true },
    {
      type: 'input',
      title: '需求数量',
      name: 'quantity',
      required: true,
      attr: { type: 'number', placeholder: '请输入', suffix: unitName },
    },
  ];
  const hand = (needs: ProductNeed[]): void => {
    if (!needs.length) throw '请添加商品信息';
    onSubmit(needs);
  };
  return (
    <KtDialog opened title="编辑商品需求" onSubmit={() => lines.current?.submit(hand)} close={close}>
      <LinesForm<ProductNeed, NeedValues>
        ref={lines}
        fields={fields}
        selected={data}
        add={(values, needs, take) => {
          take(addNeed(needs, values));
          setUnitName('');
        }}
        onChange={({ itemValues: { product } }) => setUnitName(product?.unitName ?? product?.baseUnitName ?? '')}
        renderLines={(needs, remove) => <LinesTable columns={needColumns} lines={needs} onRemove={remove} />}
      />
    </KtDialog>
  );
}
