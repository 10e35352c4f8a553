import { account } from '@/api/account';
import type { OfferedQuery } from '@/api/records/purchasing/demands';
import { product } from '@/api/product';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { vodidiSale } from '@/api/vodidiSale';
import type { FieldSettings, FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getDistinctProductName } from '@/core/productTexts';
import { partnerName } from '@/vocabulary/partners';

/** The picker of customers. `id` is the field by which the server knows a customer. */
export const customerPicker = (id: 'companyId' | 'relationId'): FieldSettings => ({
  showSearchBar: true,
  placeholder: '请选择客户名称',
  searchName: 'condition',
  list: choices(vodidiSale.getCompanyInfoAll, 'companyName', (company) => company[id] ?? ''),
});

/** The picker of companies that buy, by their short names. */
export const buyerPicker = (): FieldSettings => ({
  placeholder: '请选择客户名称',
  searchName: 'companyName',
  list: choices(account.getChildCompanyPage, partnerName, ({ companyId }) => companyId ?? '', { accountType: 'sale_customer' }),
});

const offered: OfferedQuery = { status: 'Enable', excludeFixedAssets: true };

/** The products that can be asked for. */
export const offeredProducts = (
  classId?: OfferedQuery['classId'],
  idOf: (product: SampleProduct) => unknown = ({ productId }) => productId,
): ChoiceLoader => choices(product.getDealListTwo, getDistinctProductName, idOf, { ...offered, classId });

/** The picker of products that are sold, of one class where `classId` names one. `idOf` tells products apart where their own id doesn't. */
export const productPicker = (classId?: OfferedQuery['classId'], idOf?: (product: SampleProduct) => unknown): FieldSettings => ({
  showSearchBar: true,
  placeholder: '请选择商品信息',
  searchName: 'queryParam',
  list: offeredProducts(classId, idOf),
});

interface SearchedProducts {
  title: string;
  /** The name under which the look-up of products is told the customer. */
  customerId: string;
  attr: FieldSettings;
}

/** Searches by customer, by product of that customer, and by period. */
export const searchFields = (customers: FieldSettings, { title, customerId, attr }: SearchedProducts): FormField[] => [
  { type: 'select', title: '客户名称', name: 'customer', attr: { placeholder: '请选择客户名称', ...customers } },
  { type: 'select', title, name: 'product', within: { row: 'customer', as: customerId }, attr: { placeholder: `请选择${title}`, ...attr } },
  periodField,
];
