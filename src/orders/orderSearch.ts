import { pagedAs } from '@/api/endpoint';
import type { OrderQuery, SoldProduct } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { mapRows } from '@/components/list/readPage';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import type { SearchNames } from '@/components/list/searchParams';
import { withRel } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import type { Page } from '@/documents/operation';
import { purchaseSide } from './entry/purchaseSide';
import { saleSide } from './entry/saleSide';

/** The goods of orders, to search by. */
export const orderedGoods = (orderType: OrderQuery['orderType']): ChoiceLoader =>
  choices(vodidiOrder.queryMerchandiseInfoUseQueryLike, getDistinctProductName, 'materialId', { orderType });

/** Consignments know a product by its code, orders by its id. */
export const byCode = (products: ChoiceLoader): ChoiceLoader =>
  pagedAs(products, async (params) =>
    mapRows<SoldProduct & Choice>(await products(params), (product) => ({ ...product, value: product.materialCode })),
  );

/** By what orders are searched: the time, the partner and the product. */
export function orderSearch(orderType: OrderQuery['orderType'], isConsigned: boolean) {
  const isPurchase = orderType === 'Purchase';
  const searchNames: SearchNames = {
    date: ['startTime', 'endTime'],
    customer: isPurchase ? 'supplierEnterpriseId' : 'customerEnterpriseId',
    product: isConsigned ? 'merchandiseCode' : 'materialId',
  };
  const search = ({ permissions: { perSearchRel } }: Page): FormField[] => {
    const { partnerTitle, partners } = (isPurchase ? purchaseSide : saleSide)((params) => withRel(params, perSearchRel));
    const products = orderedGoods(orderType);
    return [
      { type: 'daterange', title: '下单时间', name: 'date', showTime: true },
      { type: 'select', title: partnerTitle, name: 'customer', attr: { list: partners, searchName: 'shortname' } },
      {
        type: 'select',
        title: '商品',
        name: 'product',
        attr: { list: isConsigned ? byCode(products) : products, searchName: 'productName' },
      },
    ];
  };
  return { search, searchNames };
}
