import React from 'react';
import { product as productApi } from '@/api/product';
import type { CraftProduct, CraftPurchase } from '@/api/records/equipment/craftPurchases';
import type { ProductSupplier } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { namedChoice, textChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices, offeredFirst } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { SearchPermission } from '@/components/page/SearchPermission';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';

export interface CraftPurchaseValues {
  productName?: Chosen<CraftProduct>;
  supplierName?: Choice & { relationId?: string };
  price?: Choice;
  quantity?: Choice;
  /** The number of suppliers who sell the product. It has no row of its own. */
  sellers?: number;
}

interface Props extends Asked<CraftPurchaseValues> {
  /** The request that is changed. */
  purchase?: CraftPurchase;
}

export const craftLabel = (product: CraftProduct): string => getDistinctProductName(product);

const entered = (purchase: CraftPurchase): CraftPurchaseValues => {
  const { productId, supplierName, supplierId, relationId, unitPrice, quantity } = purchase;
  return {
    productName: { ...purchase, label: craftLabel(purchase), value: productId },
    supplierName: supplierName ? { ...namedChoice(supplierName, supplierId), relationId } : undefined,
    price: textChoice(String(unitPrice ?? '')),
    quantity: textChoice(String(quantity ?? '')),
    sellers: 1,
  };
};

const suppliersOf = (productId?: string) =>
  choices(productApi.getNoLinkSupplierByProduct, 'companyName', 'companyId', () => ({
    productId,
    empAuthFilterFlag: false,
    connectionFlag: 'no_connect',
  }));

/** Asks for the product that is to be bought, the supplier and the price. */
export function CraftPurchaseDialog({ purchase, onSubmit, close }: Props): React.ReactNode {
  const permission = React.use(SearchPermission);
  const fields = ({ productName: product, sellers }: CraftPurchaseValues): FormField<CraftPurchaseValues>[] => [
    {
      ...choiceField('产品信息', 'productName', 'productName', choices(vodidiOrder.craftEquipProductPage, craftLabel, 'productId')),
      required: true,
      empties: ['sellers', 'price', 'quantity'],
      // The supplier is chosen automatically if there is only one, as for most products.
      follow: async ({ productName: chosen }) => {
        if (!chosen?.value) return undefined;
        const found: Chosen<ProductSupplier>[] = await offeredFirst(suppliersOf(chosen.value), permission);
        return { sellers: found.length, supplierName: found.length === 1 ? found[0] : undefined };
      },
    },
    {
      ...choiceField('供应商名称', 'supplierName', 'companyName', suppliersOf(product?.value), {
        placeholder: sellers === 0 ? '该产品没有可选的供应商' : undefined,
      }),
      required: true,
      // The price was that of another supplier.
      empties: ['price'],
      disabled: Boolean(product) && !sellers,
      within: { row: 'productName', as: 'productId', isNeeded: true },
    },
    {
      type: 'input',
      title: '单价',
      name: 'price',
      required: true,
      number: { decimals: 4, length: 11, fault: '单价格式不正确' },
      attr: { suffix: '元' },
    },
    { type: 'input', title: '数量', name: 'quantity', required: true, number: 'byScreen', attr: { suffix: product?.unitName ?? '' } },
  ];
  return (
    <KtDialog<CraftPurchaseValues>
      title={purchase ? '修改' : '申请'}
      list={fields}
      values={purchase && entered(purchase)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
