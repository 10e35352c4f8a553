import React from 'react';
import type { InstallGoods } from '@/api/records/afterSale/installServices';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { productPicker } from '@/orders/tradeFields';
import { installedColumns } from '../kit/serviceTables';

interface GoodsForm {
  productName?: Chosen<SampleProduct>;
  installAmount?: Choice;
}

/** The goods with the entered ones. Throws what is wrong with them. */
export function addGoods(goods: InstallGoods[], { productName: chosen, installAmount }: GoodsForm): InstallGoods[] {
  const quantity = textOf(installAmount);
  const fault = orderQuantityFault(quantity, chosen?.unitType || undefined, '数量');
  if (fault) throw fault;
  if (goods.some(({ productId }) => productId === chosen?.value)) throw '请勿重复添加';
  const { label, value, pic1 } = chosen ?? {};
  const product = { productId: value, productName: label, unitName: getUnitName(chosen), picturePath: pic1 };
  return [...goods, { ...product, installAmount: quantity }];
}

interface Head {
  /** The customer or the installation that gets the goods. */
  owner?: Choice;
}

export type EnteredGoods = Entered<Head, InstallGoods>;

interface Props extends Asked<EnteredGoods> {
  owner: FormField<Head>;
}

/** Asks for goods that are installed at a customer, or that are needed for an installation. */
export const GoodsDialog = ({ owner, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<Head, InstallGoods, GoodsForm>
    title="新增"
    head={() => [owner]}
    fields={({ begun: { productName: chosen } }) => [
      { type: 'select', title: '商品信息', name: 'productName', required: true, attr: productPicker(), empties: ['installAmount'] },
      { type: 'input', title: '数量', name: 'installAmount', required: true, number: 'byScreen', attr: { suffix: getUnitName(chosen) } },
    ]}
    add={addGoods}
    renderLines={(goods, remove) => <LinesTable columns={installedColumns} lines={goods} onRemove={remove} />}
    refusal="请先添加商品"
    onSubmit={onSubmit}
    close={close}
  />
);
