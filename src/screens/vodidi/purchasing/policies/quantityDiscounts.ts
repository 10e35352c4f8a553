import { call } from '@/api/endpoint';
import type { DiscountState, QuantityDiscount } from '@/api/records/purchasing/quantityDiscounts';
import { vodidiSale } from '@/api/vodidiSale';
import { form } from '@/documents/ask';
import { companyOwner } from '@/documents/owners';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';
import { periodOf } from '../../marketing/policies/period';
import { productsOf } from '../../marketing/policies/policyFacts';
import { discountFields } from './discountFields';
import { type DiscountForm, discountBody, tiersOf, toForm, unitOf } from './ladder';

const add = adding({
  ask: () => form<DiscountForm>('新增', discountFields),
  send: (values) => call(vodidiSale.quantityDiscountSave, discountBody(values)),
});

const edit = editing({
  ask: (discount: QuantityDiscount) => form<DiscountForm>('修改', discountFields, toForm(discount)),
  send: ({ id }, values) => call(vodidiSale.quantityDiscountUpdate, { ...discountBody(values), id }),
});

const remove = operation({
  ...deleting,
  type: 'white',
  send: ({ id }: QuantityDiscount) => call(vodidiSale.quantityDiscountDelete, { ids: [id] }),
});

function ladder(policy: QuantityDiscount): string {
  const unitName = unitOf(policy.productSelectDTOList ?? []);
  return tiersOf(policy)
    .filter(({ number }) => number)
    .map(({ number, discount }) => `满${number}${unitName}，按${discount}%付款`)
    .join('\n');
}

const inState = (title: string, status: DiscountState) =>
  tab({
    title,
    value: status,
    list: call(vodidiSale.quantityDiscountPage, { status }),
    detail: noDetail,
    search: () => [
      { type: 'input', title: '供应商名称', name: 'supplierName' },
      { type: 'input', title: '商品名称', name: 'productName' },
    ],
    owner: ({ supplierName, createDate }) => companyOwner(supplierName, createDate),
    facts: (policy) => [
      ['商品', productsOf({ productList: policy.productSelectDTOList })],
      ['数量折扣', ladder(policy)],
      ['有效期', periodOf(policy)],
    ],
    operations: [remove, edit],
  });

/** Discounts that suppliers give for large quantities. */
export const quantityDiscounts: Kind<QuantityDiscount> = {
  title: '数量折扣政策',
  add,
  tabs: [inState('使用中', 'ENABLE'), inState('已失效', 'EXPIRED')],
};
