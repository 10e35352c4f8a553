import React from 'react';
import type { BlocLine, BlocPurchase } from '@/api/records/purchasing/blocPurchases';
import { QuantityLines } from '@/components/business/QuantityLines';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField } from '@/components/form/lookup';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { offeredProducts } from '@/orders/tradeFields';
import { addLine, type BlocValues, faultOf } from './blocLines';

interface Props extends Asked<BlocLine[]> {
  /** The one that is changed. */
  purchase?: BlocPurchase;
}

type Counted = BlocLine & { quantity?: BlocLine['planPurchaseQuantity'] };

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
        <QuantityLines<Counted>
          lines={lines.map((line) => ({ ...line, quantity: line.planPurchaseQuantity }))}
          show={(line) => ({ productName: getDistinctProductName(line), picture: unit.getUploadUrl(line.pic1) })}
          noun="计划采购量"
          unitOf={getUnitName}
          faultOf={({ quantity, ...line }) => faultOf({ ...line, planPurchaseQuantity: quantity })}
          onChange={(changed) => replace(changed.map(({ quantity, ...line }) => ({ ...line, planPurchaseQuantity: quantity })))}
        />
      )}
      onSubmit={({ lines }) => onSubmit(lines)}
      close={close}
    />
  );
}
