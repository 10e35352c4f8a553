import type { ClassRanges, CountCategory, CountedProduct, CountEntry, Grade } from '@/api/records/issuing/dayInventory';
import type { HeldBatch } from '@/api/records/receiving/stock';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { gradeLabel } from '@/stock/productLabel';
import { isQuantity, shownQuantity } from '@/vocabulary/quantities';
import { type BatchStock, getBatchNoList, getNoneBatchItem } from '@/stock/outbound/stock';

export const categories: { label: string; value: CountCategory }[] = [
  { label: '盘盈', value: 'PROFIT' },
  { label: '盘亏', value: 'LOSS' },
];

/** What the form holds. A location is the way to it, from the top. */
export interface CountValues {
  warehouseName?: Choice;
  inventoryCategory?: Choice;
  productName?: Chosen<CountedProduct>;
  price?: Choice;
  lengthRange?: Choice;
  diameterRange?: Choice;
  classAttr?: Chosen<Grade>;
  batchNo?: Chosen<HeldBatch>;
  number?: Choice;
  /** How the chosen product is sorted, and which of its batches lie at the location. They have no rows of their own. */
  sorting?: Sorting;
  batches?: BatchStock[];
}

interface Sorting {
  lengthRanges: Choice[];
  diameterRanges: Choice[];
  grades: Choice[];
}

const unsorted: Sorting = { lengthRanges: [], diameterRanges: [], grades: [] };

const toRange = ({ minValue = '', maxValue = '', unitName }: NonNullable<ClassRanges['lengthRangeList']>[number]): Choice => {
  const text = `${minValue}${unitName ?? ''}~${maxValue}${unitName ?? ''}`;
  return { label: text, value: text };
};

export const sortingOfClass = ({ lengthRangeList, diameterRangeList }: ClassRanges): Sorting => ({
  ...unsorted,
  lengthRanges: (lengthRangeList ?? []).map(toRange),
  diameterRanges: (diameterRangeList ?? []).map(toRange),
});

export const sortingOfStock = (grades: Grade[]): Sorting => ({
  ...unsorted,
  grades: grades.map((grade) => ({ ...grade, label: gradeLabel(grade), value: grade.gradeProductId || '0' })),
});

const picker = (
  title: string,
  name: keyof CountValues,
  items: Choice[],
  more?: Partial<FormField<CountValues>>,
): FormField<CountValues>[] =>
  items.length ? [{ type: 'picker', title, name, required: true, attr: { placeholder: `请选择${title}`, items }, ...more }] : [];

function batchField(isLoss: boolean, batches: BatchStock[]): FormField<CountValues> {
  const row = { title: '批号', name: 'batchNo' } as const;
  if (!isLoss) return { ...row, type: 'input', attr: { placeholder: '请输入批号' } };
  const list = getBatchNoList(batches);
  const required = list.length > 0 && !getNoneBatchItem(batches);
  return { ...row, type: 'select', required, attr: { placeholder: '请选择批号', list } };
}

/**
 * The rows that follow the product. They depend on whether there was too much of it or too little, and on how it is sorted.
 * `readBatches` finds out which batches there are of a grade.
 */
export function countFields(
  { inventoryCategory, productName, sorting = unsorted, batches = [], batchNo = getNoneBatchItem(batches) }: CountValues,
  readBatches: FormField<CountValues>['follow'],
): FormField<CountValues>[] {
  const category: CountCategory | undefined = inventoryCategory?.value;
  const unitName = productName?.unitName ?? '';
  const price: FormField<CountValues> = {
    type: 'input',
    title: '未税单价',
    name: 'price',
    required: true,
    number: { decimals: 4, from0: true, fault: '未税单价输入格式不正确' },
    attr: { suffix: `元/${unitName || '个'}`, maxLen: 15 },
  };
  return [
    ...(category === 'PROFIT' ? [price] : []),
    ...picker('长度范围', 'lengthRange', sorting.lengthRanges),
    ...picker('直径范围', 'diameterRange', sorting.diameterRanges),
    ...picker('等级/分组', 'classAttr', sorting.grades, { empties: ['batchNo'], follow: readBatches }),
    batchField(category === 'LOSS', batches),
    {
      type: 'input',
      // What was counted isn't asked for, but by how much that differs from the books.
      title: inventoryCategory ? `${inventoryCategory.label}量` : '数量',
      name: 'number',
      required: true,
      number: 'byScreen',
      attr: { suffix: unitName, ...(batchNo?.stock !== undefined && { placeholder: `不能超出库存量:${shownQuantity(batchNo.stock)}` }) },
    },
  ];
}

/** The entered count as the server takes it. Throws what is wrong with it. */
export function toCountEntry(values: CountValues): CountEntry {
  const { warehouseName, inventoryCategory, productName = {}, classAttr, batchNo, number, price } = values;
  const { label: _label, value: _value, ...product } = productName;
  const isLoss = inventoryCategory?.value === 'LOSS';
  const quantity = String(number?.value ?? '');
  if (!isQuantity(quantity, product.unitType, { decimals: 6 })) throw '数量输入格式不正确';
  const path: Choice[] = warehouseName?.value ?? [];
  return {
    ...product,
    inventoryCategory: inventoryCategory?.value,
    warehouseTopId: path[0]?.value,
    warehouseId: path.at(-1)?.value,
    warehouseName: path.map(({ label }) => label).join(' '),
    inventoryNum: quantity,
    ...(isLoss
      ? {
          gradeProductId: classAttr?.gradeProductId ?? product.gradeProductId,
          diameterRangeStr: classAttr?.diameterRangeStr,
          lengthRangeStr: classAttr?.lengthRangeStr,
          batch: batchNo?.batch,
        }
      : {
          diameterRangeStr: values.diameterRange?.value,
          lengthRangeStr: values.lengthRange?.value,
          batch: batchNo?.value,
          unitPrice: price?.value,
        }),
  };
}
