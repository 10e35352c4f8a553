import React from 'react';
import type { AssetPurchaseBill, AssetPurchaseEntry, OfferedAsset } from '@/api/records/finance/fixedAssets';
import type { AssetSupplier } from '@/api/records/issuing/assetOrders';
import { product } from '@/api/product';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiSale } from '@/api/vodidiSale';
import { knownName, lastLevel, namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { partnerName } from '@/vocabulary/partners';
import { given } from '../kit/figures';

export interface PurchaseForm {
  supplier?: Chosen<AssetSupplier>;
  assetsType?: Choice;
  productInfo?: Chosen<OfferedAsset>;
  taxArea?: Choice;
  buyPrice?: Choice;
}

interface Props extends Asked<PurchaseForm> {
  rel: PermissionRecord;
  /** The purchase that is changed. */
  bill?: AssetPurchaseBill;
}

const suppliers = () => choices(vodidiSale.getDeviceSupplier, partnerName, 'relationId');

const subjects = (rel: PermissionRecord) => async () => (await vodidiFixedAssets.assets.findAssetsSubject(withRel({}, rel))) ?? [];

/** The products that the supplier offers in the chosen category. */
const productsOf = ({ supplier, assetsType }: PurchaseForm) =>
  choices(
    product.pageQueryAuthorizedProduct,
    'productName',
    ({ productId, otherProductId }: OfferedAsset) => String(productId ?? otherProductId),
    { subjectId: lastLevel(assetsType)?.value, supplierId: supplier?.value, connectionFlag: supplier?.connectionFlag },
  );

function rows(held: PurchaseForm, rel: PermissionRecord): FormField<PurchaseForm>[] {
  const isOpen = Boolean(held.supplier?.value && lastLevel(held.assetsType)?.value);
  return [
    { ...choiceField('供应商', 'supplier', 'shortname', suppliers()), required: true, empties: ['productInfo'] },
    { type: 'cascader', title: '资产类别', name: 'assetsType', required: true, attr: { data: subjects(rel) }, empties: ['productInfo'] },
    {
      ...choiceField('商品信息', 'productInfo', 'condition', productsOf(held), {
        refusal: () => (isOpen ? undefined : '请先选择供应商和资产类别'),
      }),
      required: true,
      empties: ['taxArea', 'buyPrice'],
    },
    {
      type: 'input',
      title: '计税面积',
      name: 'taxArea',
      number: { decimals: 2, length: 11, fault: '计税面积为1-11位的数字(最多两位小数)' },
      attr: { suffix: '㎡' },
    },
    {
      type: 'input',
      title: '采购金额',
      name: 'buyPrice',
      required: true,
      number: { decimals: 2, length: 11, fault: '采购金额为1-11位的数字(最多两位小数)' },
      attr: { suffix: '元' },
    },
  ];
}

const valuesOf = (bill: AssetPurchaseBill) => ({
  supplier: { label: bill.providerName || '-', value: bill.providerId, connectionFlag: bill.connectionFlag },
  // The name stands here until the categories are loaded.
  assetsType: namedChoice(bill.assetsList?.[0]?.subjectName, bill.subjectId) ?? bill.subjectId,
  productInfo: namedChoice(bill.assetsList?.[0]?.productName, bill.productId),
  taxArea: given(bill.assetsList?.[0]?.taxArea),
  buyPrice: given(bill.buyPrice),
});

/** Asks for a fixed asset that is to be bought. */
export const PurchaseDialog = ({ rel, bill, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<PurchaseForm>
    title={bill ? '修改' : '新增'}
    list={(held) => rows(held, rel)}
    values={bill && valuesOf(bill)}
    onSubmit={onSubmit}
    close={close}
  />
);

/** The entered purchase as it is sent. `before` is the purchase that is changed: its area is emptied if it was removed. */
export function purchaseBody(
  entered: PurchaseForm,
  on: Pick<AssetPurchaseEntry, 'buyId' | 'pageId'>,
  before: AssetPurchaseBill = {},
): AssetPurchaseEntry {
  const { supplier, assetsType, productInfo } = entered;
  const [taxArea, buyPrice] = [textOf(entered.taxArea), textOf(entered.buyPrice)];
  return {
    ...on,
    providerId: supplier?.value,
    providerName: knownName(supplier),
    connectionFlag: supplier?.connectionFlag,
    subjectId: lastLevel(assetsType)?.value,
    productId: productInfo?.value,
    buyPrice,
    ...((taxArea || before.assetsList?.[0]?.taxArea) && { taxArea }),
  };
}
