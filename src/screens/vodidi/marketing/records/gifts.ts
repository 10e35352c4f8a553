import type { OfferedProduct } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import { product } from '@/api/product';
import type { Gift, GiftEntry } from '@/api/records/marketing/subsidies';
import { vodidiSale } from '@/api/vodidiSale';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { getDistinctProductName, getDocumentProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { customerPicker } from '../policies/pickers';
import { customerField, type CustomerForm, customerOf, moneyField, namedCustomer, recordTab } from './customerRecords';

interface GiftForm extends CustomerForm {
  product?: Chosen<OfferedProduct>;
  price?: Choice;
  number?: Choice;
}

const getDealProductList = () =>
  choices(product.getDealProductList, getDistinctProductName, 'productId', {
    status: 'Enable',
    excludeFixedAssets: true,
    excludeClassify: true,
    commodityType: 'Routine_Merchandise',
  });

const editList = ({ product: given }: Partial<GiftForm>): FormField<GiftForm>[] => [
  customerField(customerPicker('companyId').list),
  {
    type: 'select',
    title: '礼品信息',
    name: 'product',
    required: true,
    attr: { searchName: 'queryParam', list: getDealProductList() },
    empties: ['price', 'number'],
  },
  { ...moneyField('单价', 'price'), number: { decimals: 4, from0: true, length: 11, fault: '单价格式不正确' } },
  { type: 'input', title: '数量', name: 'number', required: true, number: 'byScreen', attr: { suffix: getUnitName(given) || '单位' } },
];

/** A gift as the server takes it. Throws what is wrong. */
export function giftBody({ product: given, price, number, ...values }: GiftForm): GiftEntry {
  const fault = orderQuantityFault(textOf(number), given?.unitType, '数量');
  if (fault) throw fault;
  return { ...customerOf(values), productId: given?.value as string, price: textOf(price), number: textOf(number) };
}

const toForm = (gift: Gift) => ({
  customerName: namedCustomer(gift),
  product: namedChoice(getDistinctProductName(gift.productDTO), gift.productId, gift.productDTO),
  price: gift.price,
  number: gift.number,
});

const add = adding({ ask: () => form<GiftForm>('新增', editList), send: (values) => call(vodidiSale.saveGift, giftBody(values)) });

const edit = editing({
  ask: (gift: Gift) => form<GiftForm>('修改', editList, toForm(gift)),
  send: ({ id }, values) => call(vodidiSale.updateGift, { ...giftBody(values), id }),
});

const remove = operation({ ...deleting, type: 'white', send: ({ id }: Gift) => call(vodidiSale.deleteGift, { id }) });

/** Products that customers get as gifts, apart from their orders. */
export const gifts: Kind<Gift> = {
  title: '礼品登记',
  detailTitle: '详情',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiSale.getGiftPage, {}),
      detail: ({ id }) => call(vodidiSale.getGiftDetail, { id }),
      ...recordTab,
      lines: ({ productDTO, price, number }) => [
        {
          productName: getDocumentProductName(productDTO) || '-',
          picture: unit.getUploadUrl(productDTO?.pic1),
          price,
          quantity: number === null || number === undefined ? undefined : `${number}${productDTO?.baseUnitName ?? ''}`,
        },
      ],
      operations: [remove, edit],
    }),
  ],
};
