import React from 'react';
import type { PurchaseDemand } from '@/api/records/purchasing/demands';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { offeredProducts } from '@/orders/tradeFields';
import { enteredName } from '@/stock/productLabel';
import { attachmentFields, requesterFields } from './demandFields';
import { addProduct, type DemandHead, demandHeadOf, type DemandLine, type ProductValues, quantityText } from './productDemand';

export type EnteredDemand = Entered<DemandHead, DemandLine>;

interface Props extends Asked<EnteredDemand> {
  /** The demand that is changed. */
  demand?: PurchaseDemand;
}

/** Asks which products purchasing is to buy. */
export function DemandDialog({ demand, onSubmit, close }: Props): React.ReactNode {
  return (
    <LinesDialog<DemandHead, DemandLine, ProductValues>
      title={demand ? '修改' : '新增'}
      head={() => [
        ...requesterFields(),
        { type: 'input', title: '价格描述', name: 'priceDesc', attr: { placeholder: '请输入', numberOfLines: 2, maxLen: 50 } },
      ]}
      foot={attachmentFields}
      fields={({ begun: { product: chosen } }) => [
        { ...choiceField('商品信息', 'product', 'queryParam', offeredProducts()), required: true, empties: ['number'] },
        {
          type: 'input',
          title: '数量',
          name: 'number',
          required: true,
          number: 'byScreen',
          attr: { suffix: getUnitName(chosen) || '单位' },
        },
      ]}
      add={addProduct}
      given={demand && { head: demandHeadOf(demand), lines: (demand.orderDemandItemDTOS ?? []).map(({ itemId: _id, ...line }) => line) }}
      renderLines={(lines, remove) => (
        <LinesTable
          title="商品信息"
          columns={[
            { name: '商品名称', render: ({ row }) => enteredName(row) },
            { name: '数量', render: ({ row }) => quantityText(row) },
          ]}
          lines={lines}
          onRemove={remove}
        />
      )}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
