import React from 'react';
import { product as productApi } from '@/api/product';
import type { CraftProduct, CraftPurchase } from '@/api/records/equipment/craftPurchases';
import type { ProductSupplier } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { namedChoice, textChoice } from '@/components/form/entries';
import type { Choice, Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices, offeredFirst } from '@/components/form/lookup';
import { behindWait } from '@/components/overlay/waitFor';
import { SearchPermission } from '@/components/page/SearchPermission';
import { getProductLabel } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';

export interface CraftPurchaseValues {
  productName?: Chosen<CraftProduct>;
  supplierName?: Choice & { relationId?: string | number };
  price?: Choice;
  quantity?: Choice;
}

interface Props extends Asked<CraftPurchaseValues> {
  /** The request that is changed. */
  purchase?: CraftPurchase;
}

export const craftLabel = (product: CraftProduct): string => getProductLabel(product) || product.productName || '';

const entered = (purchase: CraftPurchase): CraftPurchaseValues => {
  const { productId, supplierName, supplierId, relationId, unitPrice, quantity } = purchase;
  return {
    productName: { ...purchase, label: craftLabel(purchase), value: productId },
    supplierName: supplierName ? { ...namedChoice(supplierName, supplierId), relationId } : undefined,
    price: textChoice(String(unitPrice ?? '')),
    quantity: textChoice(String(quantity ?? '')),
  };
};

/** Asks what is to be bought, from whom and at which price. */
export function CraftPurchaseDialog({ purchase, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<CraftPurchaseValues>>(null);
  const [start] = React.useState(() => (purchase ? entered(purchase) : {}));
  const [product, setProduct] = React.useState(start.productName);
  /** How many sell it, as soon as that is known. */
  const [sellers, setSellers] = React.useState(purchase && 1);
  const latest = React.useRef(product);
  const permission = React.use(SearchPermission);

  const suppliersOf = (productId?: string | number) =>
    choices(productApi.getNoLinkSupplierByProduct, 'companyName', 'companyId', () => ({
      productId,
      empAuthFilterFlag: false,
      connectionFlag: 'no_connect',
    }));

  /** Most products have one supplier. */
  const choose = async (chosen?: Chosen<CraftProduct>): Promise<void> => {
    latest.current = chosen;
    setProduct(chosen);
    setSellers(undefined);
    if (!chosen?.value) return;
    const offered = () => offeredFirst(suppliersOf(chosen.value), permission);
    const suppliers: Chosen<ProductSupplier>[] | void = await behindWait('正在加载中...', offered).catch(unit.Toast.show);
    if (!suppliers || latest.current !== chosen) return;
    setSellers(suppliers.length);
    if (suppliers.length === 1) dialog.current?.setRelationValues({ supplierName: suppliers[0] });
  };

  const rows: FormField<CraftPurchaseValues>[] = [
    {
      ...choiceField('产品信息', 'productName', 'productName', choices(vodidiOrder.craftEquipProductPage, craftLabel, 'productId')),
      required: true,
      onChange: (chosen) => void choose(chosen),
    },
    {
      ...choiceField('供应商名称', 'supplierName', 'companyName', suppliersOf(product?.value), {
        placeholder: sellers === 0 ? '该产品没有可选的供应商' : undefined,
      }),
      required: true,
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
      ref={dialog}
      title={purchase ? '修改' : '申请'}
      list={rows}
      values={start}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
