import { product } from '@/api/product';
import type { FormField } from '@/components/form/formField';
import { type Choice, type ChoiceLoader, matching } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import type { Page } from '@/documents/operation';
import { saleSide } from '@/orders/entry/saleSide';
import { pagedAs } from '@/api/endpoint';
import type { CustomDraft, CustomValues } from './CustomDraft';
import { sizeField, sizesOf } from './sizes';

type Field = FormField<CustomValues>;

const firstPage = { currentPage: 1, pageSize: 20 };
const made = { productType: 'TECHNOLOGY', ...firstPage } as const;

export const customersOf = ({ permissions }: Page): ChoiceLoader => {
  const { partners } = saleSide((body) => withRel(body, permissions.perSearchRel));
  return pagedAs(partners, ({ condition: shortname, ...params }) => partners({ ...params, shortname }));
};

/** Searches known choices by their text. */
const among =
  (entries: Choice[]): ChoiceLoader =>
  async ({ condition }) => ({ itemList: matching(entries, condition) });

const select = (title: string, name: keyof CustomValues, list: ChoiceLoader, attr: Field['attr']): Field => ({
  type: 'select',
  title,
  name,
  required: true,
  attr: { placeholder: `请选择${title}`, list, searchName: 'condition', showSearchBar: true, ...attr },
});

/** A field that not every type has. It has to be filled in if there are choices. */
const restricted = (title: string, name: keyof CustomValues, type?: CustomDraft['type'], entries: Choice[] = []): Field => ({
  ...select(title, name, among(entries), entries.length ? {} : { placeholder: '无' }),
  required: entries.length > 0,
  disabled: !entries.length,
  waitsFor: !type && '自定义类型',
});

const text = (title: string, name: keyof CustomValues): Field => ({ type: 'input', title, name, attr: { placeholder: `请填写${title}` } });

/** The fields for the customer and the product. */
export function productFields({ warehouses, values, type, before }: CustomDraft, page: Page, sizeUnit: string): Field[] {
  const classId = values.className?.value;
  const classes = choices(product.pageQueryCustomClassByOrder, 'className', 'classId');
  const types = choices(product.pageQueryCustomClassTypeByOrder, 'customTypeName', 'customTypeId', { classId });
  const materials = type?.materialCustomList?.map(({ customMateriaId, customMateriaName }) => ({
    label: customMateriaName,
    value: customMateriaId,
  }));
  const colors = type?.colorCustomList?.map(({ colorId, colorName }) => ({ label: colorName, value: colorId }));
  return [
    { ...select('客户名称', 'customer', customersOf(page), { params: { resourceType: 'NOT_AGENT' } }), disabled: Boolean(before) },
    {
      type: 'picker',
      title: '仓库选择',
      name: 'warehouse',
      required: true,
      within: { row: 'customer', as: 'customer', isNeeded: true },
      attr: { placeholder: '请选择仓库', items: warehouses },
    },
    select('品名', 'className', classes, { params: made }),
    select('自定义类型', 'customTypeName', types, {
      params: made,
      searchName: 'typeCondition',
      refusal: () => (classId ? undefined : '请先选择品名'),
    }),
    text('规格', 'stardName'),
    text('型号', 'modelName'),
    restricted('材质', 'customMateriaName', type, materials),
    restricted('颜色', 'colorName', type, colors),
    ...sizesOf(type).map((size) => sizeField(size, sizeUnit)),
  ];
}

/** The fields for the price, the quantity and the date. */
export const priceFields = (): Field[] => [
  { type: 'input', title: '单价', name: 'price', required: true, number: 'byScreen', attr: { suffix: '元' } },
  { type: 'input', title: '数量', name: 'orderNum', required: true, number: 'byScreen' },
  { type: 'date', title: '需求交期', name: 'demandDeliveryTime', attr: { minDate: new Date() } },
];
