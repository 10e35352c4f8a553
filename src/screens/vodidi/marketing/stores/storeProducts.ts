import { type Call, call } from '@/api/endpoint';
import type { SaleUnit, StoreProduct, StoreProductChange, StoreProductEntry, StoreProductQuery } from '@/api/records/marketing/stores';
import { vodidiSale } from '@/api/vodidiSale';
import { textOf } from '@/components/form/entries';
import type { FormField, TypedNumber } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { dialog, form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';
import { changedGoods, discountOf, goodsBody, type GoodsHead } from './storeGoods';
import { StoreGoodsDialog } from './StoreGoodsDialog';
import { packText, storeSearch } from './storeLookups';

/** The settings in which prices and discounts differ. */
interface Settled {
  title: string;
  /** The title, the unit, and the product's field of the value. */
  figure: string;
  suffix: string;
  placeholder?: string;
  name: 'price' | 'discountRate';
  show: (value: Amount) => string;
  number: TypedNumber;
  /** The typed value. Throws what is wrong with it. */
  read: (typed: Choice | undefined, unit: SaleUnit) => string;
  condition: StoreProductQuery;
  /** The message if no store was chosen. */
  missing: string;
  add: (goods: StoreProductEntry, value: string) => Call;
  change: (product: StoreProductChange, value: string) => Call;
  others?: Operation<StoreProduct>[];
}

const search: FormField[] = [...storeSearch, { type: 'input', title: '商品名称', name: 'productName' }];

function goodsKind({
  title,
  figure,
  suffix,
  placeholder,
  name,
  show,
  number,
  read,
  condition,
  missing,
  add,
  change,
  others = [],
}: Settled): Kind<StoreProduct> {
  const field: FormField<GoodsHead> = { type: 'input', title: figure, name: 'rate', required: true, number, attr: { suffix, placeholder } };

  const enter = adding({
    needed: 'never',
    ask: () => dialog(StoreGoodsDialog, { figure: field, isOfUnit: name === 'price' }),
    send: ({ head, lines }) => {
      const value = read(head.rate, head.salesUnitName ?? {});
      if (!lines.length) throw missing;
      return add(goodsBody(head, lines), value);
    },
  });

  const edit = editing({
    needed: 'never',
    ask: (product: StoreProduct) => form<GoodsHead>('修改', [field], { rate: product[name] }),
    send: (product, { rate }) => change(changedGoods(product), read(rate, product)),
  });

  return {
    title,
    add: enter,
    tabs: [
      tab({
        title: '全部',
        list: call(vodidiSale.getStoreMerchandisePage, condition),
        detail: noDetail,
        search: () => search,
        caption: ({ storeName }) => ({ left: storeName || '-' }),
        lines: ({ productDTO }) => [
          { productName: getDocumentProductName(productDTO) || '-', picture: unit.getUploadUrl(productDTO?.pic1) },
        ],
        facts: (product) => [
          ['销售单位', packText(product) || product.packingName || product.baseUnitName],
          [figure, product[name] && show(product[name])],
        ],
        operations: [...others, edit],
      }),
    ],
  };
}

/** The products of stores, with their prices. */
export const storeProducts = goodsKind({
  title: '门店商品',
  figure: '售价',
  suffix: '元',
  name: 'price',
  show: unit.currency,
  number: { decimals: 2, length: 11, fault: '售价请输入大于0的数字，最多保留2位小数' },
  read: textOf,
  condition: {},
  missing: '请添加门店后提交',
  add: (goods, price) => call(vodidiSale.saveStoreMerchandise, { ...goods, price }),
  change: (product, price) => call(vodidiSale.updateStoreMerchandise, { ...product, price }),
  others: [
    operation({
      ...deleting,
      needed: 'never',
      type: 'white',
      send: ({ storeMerchandiseId }: StoreProduct) => call(vodidiSale.deleteStoreMerchandise, { storeMerchandiseId }),
    }),
  ],
});

/** The discounts that stores may give on products. */
export const storeDiscounts = goodsKind({
  title: '门店折扣授权',
  figure: '折扣率',
  suffix: '%',
  // It is the part that is paid, not the part that is taken off.
  placeholder: '九五折填95',
  name: 'discountRate',
  show: (rate) => `${rate}%`,
  number: { decimals: 0, most: 100, fault: '折扣率为1-100的正整数!' },
  read: discountOf,
  condition: { discountFlag: true },
  missing: '请添加授权客户后提交',
  add: (goods, discountRate) => call(vodidiSale.saveStoreDiscount, { ...goods, discountRate }),
  change: (product, discountRate) => call(vodidiSale.updateStoreDiscount, { ...product, discountRate }),
});
