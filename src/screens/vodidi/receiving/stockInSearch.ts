import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { productLabel } from '@/stock/productLabel';

/** The products that the tab's documents hold. */
export const productField = (tabType: string): FormField =>
  select('货品名称', 'productName', 'productName', choices(vodidiStorage.getProductSelect, productLabel, 'sourceProductId', { tabType }));

/** By time and product, as most sources are searched. */
export const goodsSearch = {
  fieldsOf: (tabType: string) => [periodField, productField(tabType)],
  searchNames: { productName: 'productId' },
};
