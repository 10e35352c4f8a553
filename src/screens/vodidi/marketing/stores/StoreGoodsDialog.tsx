import React from 'react';
import type { StoreProduct } from '@/api/records/marketing/stores';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { productPicker } from '@/orders/tradeFields';
import { addStore, type GoodsHead, type StoreLine, type StoreValues } from './storeGoods';
import { packText, storeField } from './storeLookups';

interface Props extends Asked<Entered<GoodsHead, StoreLine>> {
  /** The field for the price or the discount. */
  figure: FormField<GoodsHead>;
  /** The value holds for one unit: a box costs more than a piece. */
  isOfUnit: boolean;
}

/** The units that all chosen products have. */
const units =
  (): ChoiceLoader =>
  async ({ rel, products }) => {
    const productIds = (products as StoreProduct[]).map(({ productId }) => productId);
    const found = (await vodidiSale.getStoreMerchandiseUnit({ productIds, rel })) ?? [];
    return found.map((unit) => ({ ...unit, label: packText(unit) || unit.packingName, value: unit.packingInfoId }));
  };

/** Asks for products, their price or discount, and the stores. */
export const StoreGoodsDialog = ({ figure, isOfUnit, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<GoodsHead, StoreLine, StoreValues>
    title="新增"
    head={({ head, lines }) => [
      {
        type: 'select',
        title: '商品名称',
        name: 'product',
        required: true,
        disabled: lines.length > 0,
        attr: { ...productPicker(), placeholder: '请选择商品名称', multiple: true },
      },
      {
        type: 'select',
        title: '销售单位',
        name: 'salesUnitName',
        required: true,
        disabled: lines.length > 0,
        within: { row: 'product', as: 'products' },
        empties: isOfUnit ? [figure.name] : [],
        attr: {
          placeholder: '请选择销售单位',
          showSearchBar: false,
          emptyText: '所选商品没有共同的销售单位',
          refusal: () => (head.product?.value?.length ? undefined : '请先选择商品名称'),
          list: units(),
        },
      },
      figure,
    ]}
    fields={() => [storeField('storeName')]}
    add={addStore}
    renderLines={(lines, remove) => <LinesTable columns={[{ name: '门店名称', key: 'storeName' }]} lines={lines} onRemove={remove} />}
    onSubmit={onSubmit}
    close={close}
  />
);
