import type { InspectionItem, ItemReading, TestedItem } from '@/api/records/quality/inspectionItems';
import { standardOf } from './inspectionStandards';

const isSame = (one: TestedItem | ItemReading, other: TestedItem | ItemReading): boolean =>
  one.project === other.project && one.target === other.target && one.targetType === other.targetType && one.sizeType === other.sizeType;

/** Groups the readings of a client by item. */
export function testedItems(readings: ItemReading[]): TestedItem[] {
  const items: TestedItem[] = [];
  for (const { result, ...item } of readings) {
    const found = items.find((each) => isSame(each, item as ItemReading));
    if (found) found.purchaseTestedItemBOList!.push({ result });
    else items.push({ ...item, purchaseTestedItemBOList: [{ result }] });
  }
  return items;
}

const readingOf = ({ targetType, targetList, standardValue }: InspectionItem): string =>
  targetType === '定量' ? String(standardValue) : (targetList?.[0] ?? '');

/** Good readings of a product, with this number for each item. */
export const testedEarlier = (productId: string, times: number): TestedItem[] =>
  standardOf(productId).map(({ project, target, targetType, sizeType, ...rule }) => {
    const result = readingOf({ targetType, ...rule });
    return {
      project,
      target,
      targetType,
      sizeType,
      ...(targetType === '定量' && { avgResult: result }),
      purchaseTestedItemBOList: Array.from({ length: times }, () => ({ result })),
    };
  });
