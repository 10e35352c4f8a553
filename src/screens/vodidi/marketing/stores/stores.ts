import { call } from '@/api/endpoint';
import type { Store, StoreEntry } from '@/api/records/marketing/stores';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiSale } from '@/api/vodidiSale';
import { departmentTreeField } from '@/components/business/staffFields';
import { lastLevel, namedChoice, plainValue, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { loadRegions, regionNames } from '@/core/regions';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';
import { getWarehouseList, storeSearch } from './storeLookups';

interface StoreForm {
  storeName?: Choice;
  depart?: Choice;
  warehouse?: Choice;
  /** Province, city and area. */
  city?: Choice;
  storeAddress?: Choice;
}

const editList = (): FormField<StoreForm>[] => [
  { type: 'input', title: '门店名称', name: 'storeName', required: true, attr: { maxLen: 24 } },
  departmentTreeField('负责部门', 'depart', call(vodidiHuman.selectDepartmentListOrgConByType, { departmentPropertyEnum: 'sale' })),
  {
    type: 'select',
    title: '关联仓库',
    name: 'warehouse',
    required: true,
    attr: { placeholder: '请选择关联仓库', searchName: 'warehouse', params: { status: 'ENABLE', level: 1 }, list: getWarehouseList() },
  },
  { type: 'city', title: '门店地址', name: 'city', required: true },
  { type: 'input', title: '详细地址', name: 'storeAddress', required: true },
];

const toForm = (store: Store) => ({
  storeName: store.storeName,
  // A department or warehouse that is no longer offered stays chosen.
  depart: namedChoice(store.departmentName, store.departmentId),
  warehouse: namedChoice(store.warehouseName, store.warehouseId),
  city: [store.province, store.city, store.area].filter(Boolean),
  storeAddress: store.storeAddress,
});

/** The region codes along a path. */
const codesOf = (path?: Choice): string[] => [path?.value].flat().map((node) => String(plainValue(node) ?? ''));

function storeBody({ storeName, depart, warehouse, city, storeAddress }: StoreForm): StoreEntry {
  const [province = '', town = '', area = ''] = codesOf(city);
  return {
    storeName: textOf(storeName),
    departmentId: lastLevel(depart)?.value,
    warehouseId: warehouse?.value as string,
    province,
    city: town,
    area,
    storeAddress: textOf(storeAddress),
  };
}

const add = adding({
  needed: 'never',
  ask: () => form('新增', editList()),
  send: (values) => call(vodidiSale.saveStore, storeBody(values)),
});

const edit = editing({
  ask: (store: Store) => form('修改', editList(), toForm(store)),
  send: ({ storeId }, values) => call(vodidiSale.updateStore, { ...storeBody(values), storeId }),
});

const remove = operation({ ...deleting, type: 'white', send: ({ storeId }: Store) => call(vodidiSale.deleteStore, { storeId }) });

/** The company's stores. */
export const stores: Kind<Store> = {
  title: '门店管理',
  add,
  prepare: () => loadRegions(),
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiSale.getStorePage, {}),
      detail: noDetail,
      search: () => storeSearch,
      caption: ({ storeName }) => ({ left: storeName || '-' }),
      facts: ({ departmentName, warehouseName, province, city, area, storeAddress }) => [
        ['负责部门', departmentName],
        ['关联仓库', warehouseName],
        ['门店地址', [...regionNames(province, city, area), storeAddress].join('')],
      ],
      operations: [remove, edit],
    }),
  ],
};
