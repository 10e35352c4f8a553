import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import type { ActivityOrderLine } from '@/api/records/crm/taskEntries';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type PricedLines, PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { getBaseUnitName, getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import {
  agreedLine,
  agreedMoneyOf,
  openTerms,
  quantityOf,
  quantityText,
  withPrices,
} from '@/screens/vodidi/administration/purchases/purchaseLines';
import { advance, conditions } from '@/screens/vodidi/administration/purchases/purchaseTerms';
import { addPurchase, type PurchaseForm, purchaseFault } from './goods';
import { packageText } from './orderLines';

type EnteredPurchase = PricedLines<ActivityOrderLine, PurchaseForm>;

interface Props extends Asked<EnteredPurchase> {
  permissions: PermissionRecords;
  /** The supplier of the last purchase, and the function that stores a new one. */
  supplier: PurchaseForm['companyName'];
  onSupplier: (supplier: PurchaseForm['companyName']) => void;
}

type Counted = Parameters<typeof getBaseUnitName>[0] & { smallUnitName?: string };

const unitNameOf = (product?: Counted): string => product?.smallUnitName || getBaseUnitName(product);

/** The unit of a purchase: that of the packing, or else that of the product. */
const countedIn = (packing?: { bigUnitName?: string; packingName?: string } | null, product?: Counted): string =>
  packing?.bigUnitName || packing?.packingName || unitNameOf(product);

/** Asks for goods that are bought for an activity, from a supplier that isn't connected. */
export function PurchaseDialog({ permissions, supplier, onSupplier, onSubmit, close }: Props): React.ReactNode {
  const { perAddRel } = permissions;
  const suppliers = choices(productApi.getNoLinkSupplier, 'companyName', 'companyId');

  const productsOf = (supplierId?: string): ChoiceLoader =>
    pagedAs(productApi.queryNoConneAuthorizedProductInfo, async (params) => {
      const answer = await productApi.queryNoConneAuthorizedProductInfo({ ...params, supplierId });
      const { rows, page, pages, total } = readPage(answer);
      const itemList = rows.map((product) => {
        const packing = packageText(product.packingUnitDTO);
        const label = unit.getFormatShowName([getDistinctProductName(product), packing]);
        return { ...product, label, value: [product.productId, packing].filter(Boolean).join('-') };
      });
      return { itemList, currentPage: page, totalPage: pages, totalNum: total };
    });

  const fields = ({ lines, values }: EnteredPurchase): FormField<PurchaseForm>[] => {
    const { companyName, paymentState, product } = values;
    const isAdvanced = paymentState?.value === advance;
    return [
      {
        ...choiceField('供应商名称', 'companyName', 'companyName', suppliers, { placeholder: '请选择供应商' }),
        isMarked: true,
        disabled: lines.length > 0,
        empties: ['product'],
        onChange: onSupplier,
      },
      {
        type: 'picker',
        title: '付款条件',
        name: 'paymentState',
        isMarked: true,
        attr: { placeholder: '请选择付款条件', items: conditions },
        empties: ['staffName'],
      },
      {
        ...staffField('垫付人', 'staffName', {
          from: call(vodidiHuman.staffListSearchByName, {}),
          placeholder: isAdvanced ? '请选择垫付人' : '付款条件为垫付时选择',
        }),
        required: false,
        disabled: !isAdvanced,
      },
      {
        ...choiceField('商品名称', 'product', 'productName', productsOf(companyName?.value), {
          placeholder: companyName?.value ? '请选择商品' : '请先选择供应商',
        }),
        required: true,
        disabled: !companyName?.value,
        empties: ['number', 'price'],
      },
      {
        type: 'input',
        title: '数量',
        name: 'number',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: countedIn(product?.packingUnitDTO, product) },
      },
      {
        type: 'input',
        title: '单价',
        name: 'price',
        number: { decimals: 4, fault: '单价请输入最多保留四位小数的正数' },
        required: true,
        attr: { placeholder: '请填写', suffix: ['元', unitNameOf(product)].filter(Boolean).join('/') },
      },
    ];
  };

  return (
    <PricedLinesDialog<ActivityOrderLine, PurchaseForm>
      title="新增物品申购"
      fields={fields}
      shared={['companyName', 'paymentState', 'staffName']}
      given={{ lines: [], values: { companyName: supplier } }}
      add={addPurchase}
      price={async (lines, { companyName }) => {
        const customerId = companyName?.clientId || companyName?.relationId;
        const asked = withRel({ customerId, paymentTerms: openTerms, orderMerchandiseDTO: lines }, perAddRel);
        return withPrices(lines, (await vodidiOrder.addNonContractOrder(asked))?.orderMerchandiseDTO);
      }}
      show={(line) => ({ ...agreedLine(line), smallUnitName: countedIn(line.packingUnitDTOList?.at(-1), line) })}
      total={agreedMoneyOf}
      quantity={(lines) => quantityText(quantityOf(lines))}
      refusal={(values) => purchaseFault(values) ?? '请添加商品后提交'}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
