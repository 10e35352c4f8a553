import React from 'react';
import { account, type ChildCompany } from '@/api/account';
import { pagedAs } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import type { PurchasedCategory } from '@/api/records/administration/purchases';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type PricedLines, PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, unpaged } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, ungranted, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { authorizedUnits } from '@/orders/entry/lookups';
import { anyPacking, chosenPackings, onlyPacking, packingChoices } from '@/orders/goods/packing';
import { partnerName } from '@/vocabulary/partners';
import { linkedFields } from '../kit/linkedRows';
import {
  addPurchaseLine,
  agreedLine,
  agreedMoneyOf,
  changePurchaseQuantity,
  countedIn,
  enteredLine,
  type EnteredPurchase,
  moneyOf,
  type PurchaseLine,
  quantityOf,
  quantityText,
  toPricing,
  withPrices,
} from './purchaseLines';
import { termsFields } from './purchaseTerms';

export type Purchase = PricedLines<PurchaseLine, EnteredPurchase>;

interface Props extends Asked<Purchase> {
  category: PurchasedCategory;
  /** The page's permission to search. */
  rel: PermissionRecord;
  /** Whether the purchase must be linked to another document. */
  isRelated?: boolean;
  /** The purchase that is changed. */
  given?: { lines: PurchaseLine[]; values: GivenValues<EnteredPurchase> };
}

/** The types of documents to which a purchase can be linked. */
const linkedTypes = ['OTHERNO', 'CONSTRUCTION_PROGRESS', 'RESEARCH'];

/** Suppliers who are not connected. */
export const unconnected = { accountType: 'supplier', connectionFlag: 'no_connect' } as const;

const suppliers = unpaged(
  choices(account.getChildCompany, partnerName, ({ relationId }) => relationId ?? 0, unconnected),
  'companyName',
);

const supplierKeys = (supplier?: ChildCompany) => ({
  supplierId: supplier?.companyId,
  zezevaFlag: supplier?.isZezeva,
  connectionFlag: supplier?.connectionFlag,
});

/** The supplier's products. Each packing of a product is a choice of its own. */
const productsOf = (supplier: ChildCompany | undefined): ChoiceLoader =>
  pagedAs(productApi.pageQueryAuthorizedProduct, async (params) => {
    const asked = { ...supplierKeys(supplier), accessVerifyFlag: true, ...params };
    const { rows, page, pages, total } = readPage(await productApi.pageQueryAuthorizedProduct(asked));
    const itemList = rows.map((product: TradedProduct) => {
      const { packageValue, smallUnitName, packingName, packingId, packingInfoId } = product.packingUnitDTO ?? {};
      const packing = `${packageValue ?? ''}${smallUnitName ?? ''}${packingName ? `/${packingName}` : ''}`;
      return {
        ...product,
        label: unit.getFormatShowName([product.productName, product.baseUnitName, packing]),
        value: [product.productId, product.baseUnitId, packingId, packingInfoId].filter(Boolean).join('-'),
        // The product is shown, but cannot be bought.
        disabled: product.useTypeEnum === 'FORBIDDEN',
      };
    });
    return { itemList, currentPage: page, totalPage: pages, totalNum: total };
  });

/** Asks for goods of a supplier without a contract. They are entered one after the other, and priced together. */
export function PurchaseDialog({ category, rel, isRelated = false, given, onSubmit, close }: Props): React.ReactNode {
  const isOffice = category === 'OrderCategory_Office_Supplies_Order';

  /** Reads the packings of a product. Without them, the ordered quantity would be unclear. */
  const findPackings = async ({ product, supplier }: EnteredPurchase) => {
    if (!product?.value || isOffice) return undefined;
    const productId = product.productId ?? product.materialId;
    const asked = { productId, classId: product.classId, orderType: 'Purchase', checkBuyOrderUnitAttr: true } as const;
    const packings = packingChoices(await authorizedUnits(withRel({ ...asked, ...supplierKeys(supplier) }, rel)));
    return { packings, unit: onlyPacking(packings) };
  };

  /** Proposes the last price of the product. */
  const proposePrice = async ({ product, supplier = {} }: EnteredPurchase) => {
    if (!product?.value) return undefined;
    const { companyId: customerId, connectionFlag } = supplier;
    const productId = product.productId ?? product.materialId;
    const query = { productId, orderType: 'Purchase', customerId, orderCategory: category, connectionFlag } as const;
    const price = await vodidiOrder.queryProductLaseDealPrice(withRel(query, rel));
    return Number(price) ? { price: String(price) } : undefined;
  };

  const fields = ({ lines, values }: Purchase): FormField<EnteredPurchase>[] => {
    const { supplier, type, product, unit: packing, packings = [] } = values;
    const placeholder = supplier?.value ? '请选择商品' : '请先选择供应商';
    return [
      {
        ...choiceField('供应商', 'supplier', 'companyName', suppliers, { placeholder: '请选择供应商', permission: ungranted }),
        required: true,
        disabled: lines.length > 0,
        empties: ['product'],
        // Construction progress belongs to one supplier, so the number is emptied.
        follow: (held) => (held.type?.value === 'CONSTRUCTION_PROGRESS' ? { orderNo: undefined } : undefined),
      },
      ...(isOffice ? [] : linkedFields({ type: type?.value, unitId: supplier?.companyId, types: linkedTypes, isNeeded: isRelated, rel })),
      ...termsFields(values),
      {
        ...choiceField('商品信息', 'product', 'condition', productsOf(supplier), { placeholder }),
        required: true,
        disabled: !supplier?.value,
        empties: ['unit', 'price', 'num'],
        follow: findPackings,
        propose: proposePrice,
      },
      ...(isOffice
        ? []
        : [
            {
              type: 'cascader',
              title: '包装单位',
              name: 'unit',
              disabled: !packings.length,
              waitsFor: !product?.value && '商品信息',
              attr: anyPacking(packings),
              unitFor: 'num',
            } as const,
          ]),
      {
        type: 'input',
        title: '单价',
        name: 'price',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: product ? `元/${countedIn(product)}` : '元' },
      },
      {
        type: 'input',
        title: '数量',
        name: 'num',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: countedIn(product, chosenPackings(packings, packing?.value)) },
      },
    ];
  };

  return (
    <PricedLinesDialog<PurchaseLine, EnteredPurchase>
      title={given ? '修改' : '新增'}
      fields={fields}
      shared={['supplier', 'type', 'orderNo', 'paymentState', 'staffName', 'maxPayDayAfterReceipt']}
      given={given}
      add={(lines, entered) => addPurchaseLine(lines, entered, entered.packings)}
      changeQuantity={changePurchaseQuantity}
      price={async (lines, { supplier }) =>
        withPrices(
          lines,
          (await vodidiOrder.addNonContractOrder(toPricing(lines, supplier?.relationId ?? supplier?.value)))?.orderMerchandiseDTO,
        )
      }
      show={isOffice ? agreedLine : enteredLine}
      total={isOffice ? agreedMoneyOf : moneyOf}
      quantity={(lines) => quantityText(quantityOf(lines), isOffice ? 0 : undefined)}
      refusal={isOffice ? '请先添加数据货品信息' : '请先添加数据'}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
