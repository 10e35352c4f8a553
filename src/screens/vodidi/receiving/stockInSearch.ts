import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { productLabel } from './installation/installSearch';
import type { StockInSource, StockInTab } from './stockInTabs';

/** The products that the tab's documents hold. */
export const productField = ({ tabType }: StockInTab, rel: PermissionRecord): FormField =>
  select(
    '货品名称',
    'productName',
    'productName',
    choices(vodidiStorage.getProductSelect, productLabel, 'sourceProductId', () => withRel({ tabType }, rel)),
  );

/** Their customers and suppliers. */
export const customerField = ({ tabType }: StockInTab, inboundCategory: string, rel: PermissionRecord): FormField =>
  select(
    '供应商名称',
    'customerName',
    'customerName',
    choices(vodidiStorage.getReturnCustomerSelect, 'customerName', 'customerId', () => withRel({ tabType, inboundCategory }, rel)),
  );

export const periodField: FormField = { type: 'daterange', title: '起止时间', name: 'date', showTime: true };

/** By time and product, as most sources are searched. */
export const goodsSearch: Pick<StockInSource, 'search' | 'searchNames'> = {
  search: (tab, rel) => [periodField, productField(tab, rel)],
  searchNames: { productName: 'productId' },
};
