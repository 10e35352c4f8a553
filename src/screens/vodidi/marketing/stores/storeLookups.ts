import type { SaleUnit, Store, StoreProduct } from '@/api/records/marketing/stores';
import { vodidiSale } from '@/api/vodidiSale';
import { vodidiStorage } from '@/api/vodidiStorage';
import { namedChoice } from '@/components/form/entries';
import type { FieldSettings, FormField } from '@/components/form/formField';
import { type ChoiceLoader, matching } from '@/components/picker/choice';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { getDistinctProductName } from '@/core/productTexts';
import { appStore } from '@/core/store/appStore';
import { pagedAs } from '@/api/endpoint';

const closedToStores = ['DEFECTIVE', 'SCRAP', 'FIXED_ASSETS', 'AUTOMATIC_WAREHOUSE'];

/** The warehouses from which a store can sell. The server sends all at once, so they are searched here. */
export const getWarehouseList = (): ChoiceLoader =>
  pagedAs(vodidiStorage.warehouseQuery, async (params) => {
    const companyId = appStore.getState().account.userInfo.cid;
    const all = await choices(vodidiStorage.warehouseQuery, 'warehouseName', 'warehouseId', { companyId })(params);
    const open = readPage(all).rows.filter(({ type }) => !closedToStores.includes(type));
    const itemList = matching(open, params['warehouse']);
    return { itemList, currentPage: 1, totalPage: 1, totalNumber: itemList.length };
  });

/** The field for one of the company's stores. */
export const storeField = <Name extends string>(name: Name): Named<Name> => ({
  ...choiceField('门店名称', name, 'storeName', choices(vodidiSale.getStorePage, 'storeName', 'storeId'), {
    placeholder: '请选择门店名称',
  }),
  required: true,
});

/** The content of a pack, such as "4片/箱". Empty for products that are sold by the base unit. */
export const packText = ({ packingName, baseUnitName, packageValue }: SaleUnit): string =>
  packingName && packingName !== baseUnitName ? `${packageValue ?? 1}${baseUnitName ?? ''}/${packingName}` : '';

/** A product with the pack in which it is sold. */
export const packedName = (product: StoreProduct['productDTO'], unit: SaleUnit): string =>
  [getDistinctProductName(product) || '-', packText(unit)].filter(Boolean).join(' ');

/** The picker for products of the chosen store. */
export const storeProducts = (): FieldSettings => ({
  placeholder: '请选择商品名称',
  searchName: 'productName',
  list: choices(vodidiSale.getStoreMerchandisePage, (row) => packedName(row.productDTO, row), 'storeMerchandiseId'),
});

export const storeSearch: FormField[] = [{ type: 'input', title: '门店名称', name: 'storeName' }];

/** The store of a record, as forms hold it. */
export const namedStore = ({ storeId, storeName }: Store) => namedChoice(storeName, storeId, { storeId, storeName });
