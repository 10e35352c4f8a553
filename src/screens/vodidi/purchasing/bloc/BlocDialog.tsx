import React from 'react';
import type { BlocLine, BlocPurchase } from '@/api/records/purchasing/blocPurchases';
import { QuantityLines } from '@/components/business/QuantityLines';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField } from '@/components/form/lookup';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { offeredProducts } from '@/orders/tradeFields';
import { addLine, type BlocValues, withQuantity } from './blocLines';

interface Props extends Asked<BlocLine[]> {
  /** The application that is changed. */
  purchase?: BlocPurchase;
}

/** Applies for goods that the group is to buy. */
export function BlocDialog({ purchase, onSubmit, close }: Props): React.ReactNode {
  return (
    <LinesDialog<object, BlocLine, BlocValues>
      title={purchase ? '修改' : '新增'}
      head={() => []}
      fields={({ begun: { productId: chosen } }) => [
        { ...choiceField('商品信息', 'productId', 'queryParam', offeredProducts()), isMarked: true, empties: ['planPurchaseQuantity'] },
        {
          type: 'input',
          title: '计划采购量',
          name: 'planPurchaseQuantity',
          isMarked: true,
          number: 'byScreen',
          attr: { placeholder: '请填写', suffix: getUnitName(chosen) },
        },
      ]}
      add={addLine}
      given={purchase && { head: {}, lines: purchase.detailDTOList ?? [] }}
      renderLines={(lines, _remove, replace) => (
        <QuantityLines
          lines={lines}
          show={(line) => ({ productName: getDistinctProductName(line), picture: unit.getUploadUrl(line.pic1) })}
          noun="计划采购量"
          unitOf={getUnitName}
          textOf={({ planPurchaseQuantity }) => String(planPurchaseQuantity ?? '')}
          enter={(line, text) => withQuantity(line, text.trim())}
          onChange={replace}
        />
      )}
      onSubmit={({ lines }) => onSubmit(lines)}
      close={close}
    />
  );
}
