import { type Amount, isKnown } from '@/core/unit/money';
import type { CustomType, SizeName } from '@/api/records/specialSales/customOrders';
import type { FormField } from '@/components/form/formField';
import { getSizeEnum } from '@/core/productTexts';

/** The measures that a custom-made product can have. `part` is the server's name for one. */
const sizes: readonly { name: SizeName; part: string }[] = [
  { name: 'customRadius', part: 'RADIUS' },
  { name: 'customLength', part: 'LENGTH' },
  { name: 'customWidth', part: 'WIDTH' },
  { name: 'customHigh', part: 'HIGH' },
  { name: 'customThick', part: 'THICK' },
];

export const sizeNames = sizes.map(({ name }) => name);

export interface Size {
  name: SizeName;
  title: string;
  min?: number;
  max?: number;
}

/** The measures of a type of products, with their limits if there are any. */
export const sizesOf = ({ sizeType, sizeCustomList }: Pick<CustomType, 'sizeType' | 'sizeCustomList'> = {}): Size[] =>
  sizes
    .filter(({ part }) => sizeType?.split('_').includes(part))
    .map(({ name, part }) => {
      const limit = sizeCustomList?.find(({ customSizeTypeEnum }) => customSizeTypeEnum === part);
      const title = getSizeEnum(part)[0] ?? '';
      return { name, title, min: limitOf(limit?.customMinSize), max: limitOf(limit?.customMaxSize) };
    });

const limitOf = (size: Amount): number | undefined => (isKnown(size) ? Number(size) : undefined);

function rangeOf({ min, max }: Size): string {
  if (min === undefined) return max === undefined ? '' : `${max}以下`;
  return max === undefined ? `${min}以上` : `${min}-${max}`;
}

/** The field for a measure. */
export const sizeField = (size: Size, sizeUnit: string) =>
  ({
    type: 'input',
    title: size.title,
    name: size.name,
    required: true,
    number: 'byScreen',
    attr: { placeholder: rangeOf(size), suffix: sizeUnit },
  }) as const satisfies FormField;

/** What is wrong with a typed measure. */
export function sizeFault(size: Size, text: string): string | undefined {
  const value = Number(text);
  if (!(value > 0)) return `${size.title}格式不正确`;
  const { min = value, max = value } = size;
  return value < min || value > max
    ? `${size.title}应在${rangeOf(size)}${size.min === undefined || size.max === undefined ? '' : '之间'}`
    : undefined;
}
