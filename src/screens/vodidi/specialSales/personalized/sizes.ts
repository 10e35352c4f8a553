import type { SizeName } from '@/api/customOrders';
import { getSizeEnum } from '@/core/productTexts';

/** The measures of which a custom-made product may have some. `part` is what the server calls one. */
const sizes: readonly { name: SizeName; part: string }[] = [
  { name: 'customRadius', part: 'RADIUS' },
  { name: 'customLength', part: 'LENGTH' },
  { name: 'customWidth', part: 'WIDTH' },
  { name: 'customHigh', part: 'HIGH' },
  { name: 'customThick', part: 'THICK' },
];

/** Those of a size type such as LENGTH_WIDTH. */
export const sizesOf = (sizeType?: string | null) =>
  sizes.filter(({ part }) => sizeType?.split('_').includes(part)).map((size) => ({ ...size, title: getSizeEnum(size.part)[0] ?? '' }));
