import React from 'react';
import { product as productApi } from '@/api/product';
import type { ActivityLine } from '@/api/records/crm/taskEntries';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { getBaseUnitName, getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { withUnitName } from '@/vocabulary/quantities';
import { addUse, type UseForm } from './goods';

const columns: TableColumn<ActivityLine>[] = [
  { name: '物品名称', render: ({ row }) => getDistinctProductName(row) },
  { name: '数量', render: ({ row }) => withUnitName(row.quantity, row.baseUnitName) },
];

interface Props extends Asked<ActivityLine[]> {}

/** Asks for goods from the company's stock that an activity needs. */
export function UseDialog({ onSubmit, close }: Props): React.ReactNode {
  const products = choices(productApi.getTradableGoods, getDistinctProductName, 'productId');
  return (
    <LinesDialog<object, ActivityLine, UseForm>
      title="新增物品领用"
      head={() => []}
      fields={({ begun: { product } }) => [
        {
          ...choiceField('物品名称', 'product', 'productName', products, { placeholder: '请选择物品' }),
          required: true,
          empties: ['number'],
        },
        {
          type: 'input',
          title: '数量',
          name: 'number',
          required: true,
          number: 'byScreen',
          attr: { placeholder: '请填写', suffix: getBaseUnitName(product) },
        },
      ]}
      add={addUse}
      renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
      refusal="请添加商品后提交"
      onSubmit={({ lines }) => onSubmit(lines)}
      close={close}
    />
  );
}
