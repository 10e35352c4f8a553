import { call, pagedAs } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type {
  ComponentNumbers,
  ComponentOption,
  RecordField,
  RecordSubmission,
  ReplacedComponent,
  StoredField,
  WorkRecord,
} from '@/api/records/mom/workRecords';
import { textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, FormValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { quantityRule } from '@/vocabulary/quantities';

/** The kind of records that include a replaced component. */
export const replacement = '更换零组件记录';

/** What a dialog shows: the record's own fields, and the component that was replaced. */
export interface ShownRecord {
  fields: RecordField[];
  component: ReplacedComponent;
  reviewStaffName?: string;
  reviewDate?: string;
}

/** A stored record. Its first entry also holds the data that belong to the whole record. */
export const storedRecord = (entries: StoredField[] = []): ShownRecord => {
  const { reviewStaffName, reviewDate, ...component } = entries[0] ?? {};
  return { fields: entries, component, reviewStaffName, reviewDate };
};

export interface ComponentValues {
  component?: Chosen<ComponentOption>;
  oldComponentNo?: Choice;
  oldComponentNoList?: { label?: string; value?: Choice[] };
  oldNumber?: Choice;
}

const partsOf = (partNumbers?: string): Choice[] =>
  (partNumbers ?? '')
    .split(',')
    .map((number) => number.trim())
    .filter(Boolean)
    .map(textChoice);

/** The first values of the component's form. */
export const componentValues = ({ productId, productName, components, partNumbers, quantity }: ReplacedComponent) => ({
  component: productName ? { label: productName, value: productId } : undefined,
  oldComponentNo: components ?? '',
  oldComponentNoList: partsOf(partNumbers),
  oldNumber: String(quantity ?? '1'),
});

const componentsOf = async ({ id, prodLineId, productId }: WorkRecord, page: Page, params: object = {}): Promise<ComponentOption[]> =>
  (await page.read(call(momProduction.getComponentNumber, { ...params, id, prodLineId, productId }))) ?? [];

/** The numbers under which a component was built in. A stored record only has the component's name, so its order is looked up. */
export async function numbersOf(row: WorkRecord, component: Chosen<ComponentOption>, page: Page): Promise<ComponentNumbers> {
  const { sortNo, procedureAttributeId } = row;
  const { prodManufactureOrderId: manufactureOrderId } = component.prodManufactureOrderId
    ? component
    : ((await componentsOf(row, page)).find(({ productId }) => productId === component.value) ?? {});
  const asked = { sortNo, procedureAttributeId, manufactureOrderId, materialProductId: component.value };
  return (await page.read(call(momProduction.getComponentMaterialProduct, asked))) ?? {};
}

/** The rows of the replaced component. */
export function componentFields(row: WorkRecord, component: ComponentValues['component'], page: Page): FormField<ComponentValues>[] {
  const components: ChoiceLoader = pagedAs(momProduction.getComponentNumber, async (params) => ({
    itemList: (await componentsOf(row, page, params)).map((option) => ({
      ...option,
      label: option.productName ?? '',
      value: option.productId,
    })),
  }));
  const numbers: ChoiceLoader = async () => {
    const { materialSortNoList } = component?.value ? await numbersOf(row, component, page) : {};
    return { itemList: (materialSortNoList ?? []).flatMap((number) => partsOf(number ?? undefined)) };
  };
  const refusal = () => (component?.value ? undefined : '请先选择更换零组件');
  return [
    {
      type: 'select',
      title: '更换零组件',
      name: 'component',
      attr: { list: components, showSearchBar: false },
      // What was entered about the former component doesn't fit another one.
      empties: ['oldComponentNo', 'oldComponentNoList', 'oldNumber'],
      propose: async ({ component: next }) => ({
        oldNumber: '1',
        ...(next?.value && { oldComponentNo: (await numbersOf(row, next, page)).materialProductNo ?? '' }),
      }),
      isAwaited: true,
    },
    { type: 'input', title: '零组件编号', name: 'oldComponentNo' },
    {
      type: 'select',
      title: '零件序列号',
      name: 'oldComponentNoList',
      attr: { list: numbers, multiple: true, showSearchBar: false, refusal },
    },
    {
      type: 'input',
      title: '数量',
      name: 'oldNumber',
      isMarked: true,
      number: { ...quantityRule('Quantity_Unit'), fault: '数量请填写正整数' },
    },
  ];
}

/** The facts of a record that is only read. */
export const recordFacts = ({ fields, component }: ShownRecord, hasComponent: boolean): Fact[] => [
  ...(hasComponent
    ? ([
        ['更换零组件', component.productName],
        ['零组件编号', component.components],
        ['零件序列号', component.partNumbers?.replaceAll(',', '、')],
        ['数量', component.quantity ?? 1],
      ] satisfies Fact[])
    : []),
  ...fields.map(({ fieldName, fieldValue }): Fact => [fieldName ?? '', fieldValue]),
];

const nameOf = (place: number): string => `field${place}`;

/** The record's own rows. */
export const ownFields = (fields: RecordField[]): FormField[] =>
  fields.map(({ fieldName }, place) => ({
    type: 'input',
    title: fieldName ?? '',
    name: nameOf(place),
    attr: { maxLen: 200, numberOfLines: 2 },
  }));

export const ownValues = (fields: RecordField[]): Record<string, string> =>
  Object.fromEntries(fields.map(({ fieldValue }, place) => [nameOf(place), fieldValue ?? '']));

/** A record as it is sent. `replaced` holds the values of the component's form, if there is one. Throws what is wrong with them. */
export function submission(
  { id, infoId }: WorkRecord,
  fields: RecordField[],
  values: FormValues,
  replaced: ComponentValues | undefined,
  isCorrection: boolean,
): RecordSubmission {
  const own = {
    id: isCorrection ? infoId : id,
    itemAddDtoList: fields.map(({ id: fieldId, showFiledId, sort, fieldName }, place) => ({
      recordId: id,
      showFiledId: isCorrection ? showFiledId : fieldId,
      sort,
      fieldName,
      fieldValue: textOf(values[nameOf(place)]),
    })),
  };
  if (!replaced) return own;
  const quantity = textOf(replaced.oldNumber);
  const { component, oldComponentNo, oldComponentNoList } = replaced;
  return {
    ...own,
    productId: component?.value ?? '',
    productName: component?.label ?? '',
    components: textOf(oldComponentNo),
    partNumbers: (oldComponentNoList?.value ?? []).map(({ value }) => value).join(','),
    quantity,
  };
}
