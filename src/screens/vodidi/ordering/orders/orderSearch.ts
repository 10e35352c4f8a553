import { readPage } from '@/components/list/readPage';
import type { FormField } from '@/components/form/formField';
import type { SearchNames } from '@/components/list/searchParams';
import type { WithRel } from '../entry/orderSide';
import { purchaseSide } from '../entry/purchaseSide';
import { saleSide } from '../entry/saleSide';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { OrderCalls } from './orderCalls';
import { isConsignmentTab } from './orderTabs';

const pages = { currentPageName: 'currentPage', params: { pageSize: 20 } };

/** By what orders are searched: the time, the partner and the product. */
export function orderSearchFields(orderType: OrderCalls['orderType'], withRel: WithRel): FormField[] {
  const side = (orderType === 'Purchase' ? purchaseSide : saleSide)(withRel);
  const products = async (params: object) => {
    const page = readPage(
      (await vodidiOrder.queryMerchandiseInfoUseQueryLike(withRel({ ...params, orderType }))) as { itemList?: any[] } | undefined,
    );
    const itemList = page.rows.map((item) => ({
      ...item,
      label: [item.className, item.brandName].filter(Boolean).join(' / '),
      value: item.materialId,
    }));
    return { itemList, currentPage: page.page, totalPage: page.pages };
  };
  return [
    { type: 'daterange', title: '下单时间', name: 'date', showTime: true },
    { type: 'select', title: side.partnerTitle, name: 'customer', attr: { list: side.partners, searchName: 'shortname', ...pages } },
    { type: 'select', title: '商品', name: 'product', attr: { list: products, searchName: 'productName', ...pages } },
  ];
}

/** Consignments know a product by its code, orders by its id. */
export const orderSearchNames = (orderType: OrderCalls['orderType'], tabValue: string): SearchNames => ({
  date: ['startTime', 'endTime'],
  customer: orderType === 'Purchase' ? 'supplierEnterpriseId' : 'customerEnterpriseId',
  product: isConsignmentTab(tabValue) ? 'merchandiseCode' : 'materialId',
});
