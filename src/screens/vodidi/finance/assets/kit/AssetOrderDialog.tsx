import React from 'react';
import type { AssetOrder, AssetOrderLine, AssetOrderSubmission } from '@/api/records/issuing/assetOrders';
import { product as productApi } from '@/api/product';
import { vodidiFinance } from '@/api/vodidiFinance';
import { vodidiSale } from '@/api/vodidiSale';
import { type PricedLines, PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { getProductShowName, getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { partnerName } from '@/vocabulary/partners';
import {
  addAsset,
  type AssetPurchase,
  changeAssetQuantity,
  type EnteredAsset,
  enteredLine,
  linesToChange,
  toPricing,
  withPrices,
} from './assetPurchase';

type EnteredAssets = PricedLines<AssetOrderLine, EnteredAsset>;

type CutBillFlag = AssetOrderSubmission['useCutBillFlag'];

interface Props extends Asked<EnteredAssets & { useCutBillFlag?: CutBillFlag }> {
  purchase: AssetPurchase;
  permissions: PermissionRecords;
  /** The order that is changed. Its supplier stays. */
  order?: AssetOrder;
  /** Whether the change is settled with the supplier's debts. */
  useCutBillFlag?: CutBillFlag;
}

const supplierOf = (order: AssetOrder): EnteredAsset['supplier'] => ({
  label: order.supplierName || '-',
  value: order.supplierId,
  companyId: order.supplierEnterpriseId,
  connectionFlag: order.connectionFlag ?? order.zezevaDemandConnection,
});

/** Asks for fixed assets that are to be bought from one supplier. */
export function AssetOrderDialog({ purchase, permissions, order, useCutBillFlag, onSubmit, close }: Props): React.ReactNode {
  const { perAddRel } = permissions;
  const { products, faults } = purchase;

  /** The supplier's products in the chosen category. Connected suppliers are known by their company on the platform. */
  const productsOf = ({ supplier, category }: EnteredAsset): ChoiceLoader =>
    choices(
      productApi.getDeviceNoPurchase,
      ({ productName, specificationName }) => getProductShowName([productName, specificationName]),
      'productId',
      {
        [supplier?.connectionFlag === 'connect' ? 'enterpriseId' : 'supplierId']: supplier?.companyId,
        connectionFlag: supplier?.connectionFlag,
        warehouseType: 'LOCAL_WAREHOUSE',
        subjectId: category?.value?.at(-1)?.value,
      },
    );

  const suppliers = choices(vodidiSale.getDeviceSupplier, partnerName, 'relationId');

  const categoryField: FormField<EnteredAsset> = {
    type: 'cascader',
    title: '资产类别',
    name: 'category',
    // The category isn't part of the order, but it is needed to find the next product.
    isMarked: true,
    empties: ['product'],
    attr: {
      placeholder: '请选择资产类别',
      data: async ({ rel }) => (await vodidiFinance.getSubjectCascade({ subjectType: 'FIXED_ASSETS' as const, rel })) ?? [],
    },
  };

  const warningOf = ({ product, money }: EnteredAsset): string | undefined => {
    const minimum = Number(product?.minPrice);
    return minimum && Number(money?.value) < minimum ? `单价不能小于${minimum}` : undefined;
  };

  const fields = ({ lines, values }: EnteredAssets): FormField<EnteredAsset>[] => {
    const isOpen = Boolean(values.supplier?.value && (products || values.category?.value?.length));
    const placeholder = isOpen ? `请选择${purchase.name}` : `请先选择供应商${products ? '' : '和资产类别'}`;
    return [
      {
        ...choiceField('供应商', 'supplier', 'shortname', suppliers, { placeholder: '请选择供应商' }),
        required: true,
        disabled: Boolean(order) || lines.length > 0,
        empties: ['product'],
      },
      ...(products ? [] : [categoryField]),
      {
        ...choiceField(purchase.name, 'product', 'productName', products?.(values.supplier) ?? productsOf(values), { placeholder }),
        required: true,
        disabled: !isOpen,
        empties: ['number', 'money'],
      },
      {
        type: 'input',
        title: '数量',
        name: 'number',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: getUnitName(values.product) },
      },
      { type: 'input', title: '单价', name: 'money', required: true, number: 'byScreen', attr: { placeholder: '请填写', suffix: '元' } },
    ];
  };

  return (
    <PricedLinesDialog<AssetOrderLine, EnteredAsset>
      title={order ? '修改' : '新增'}
      fields={fields}
      shared={['supplier', 'category']}
      given={order && { lines: linesToChange(order), values: { supplier: supplierOf(order) } }}
      add={(lines, entered) => addAsset(lines, entered, faults)}
      warningOf={warningOf}
      changeQuantity={(line, text) => changeAssetQuantity(line, text, faults)}
      price={async (lines, { supplier }) => withPrices(lines, await purchase.price(withRel(toPricing(lines, supplier?.value), perAddRel)))}
      show={enteredLine}
      onSubmit={(entered) => onSubmit({ ...entered, useCutBillFlag })}
      close={close}
    />
  );
}
