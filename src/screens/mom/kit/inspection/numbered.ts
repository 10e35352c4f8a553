import type { CheckItem, NumberedItem } from '@/api/records/mom/inspections';
import type { Given, InspectionSheet, ItemLine } from './InspectionSheet';
import { isMeasured, isSpan, spanOf, spanText } from './judging';

type Readings = Partial<Record<`inspectResult${number}`, string>>;

/** Some methods keep all readings of an item in one record, in numbered fields, and mark the bad ones. */
const numberedItem = ({ item, readings }: ItemLine): NumberedItem => {
  const isBad = readings.map(({ flag }) => flag === 'UN_QUALIFIED');
  const { value } = readings[0]!;
  if (isSpan(item)) {
    const [inspectResult1, inspectResult2] = spanOf(value);
    return { ...item, inspectResult: `${inspectResult1}-${inspectResult2}`, inspectResult1, inspectResult2, isColorStyle: isBad[0] };
  }
  if (!isMeasured(item)) return { ...item, inspectResult: value };
  const numbered = readings.flatMap((reading, index) => [
    [`inspectResult${index + 1}`, reading.value],
    [`isColorStyle${index + 1}`, isBad[index]],
  ]);
  return { ...item, ...Object.fromEntries(numbered) };
};

/** The items of a sheet, in the server's order. */
export const numberedItems = ({ tables: { chosen, measured, spans } }: InspectionSheet): NumberedItem[] =>
  [...chosen, ...measured, ...spans].sort((one, other) => one.readings[0]!.place - other.readings[0]!.place).map(numberedItem);

/** The n-th reading from a record that holds all readings of an item. */
export function numberedReading(item: CheckItem, nth: number): Given {
  const { inspectResult, ...readings } = item as CheckItem & Readings;
  if (isSpan(item)) return { value: spanText(readings.inspectResult1 ?? '', readings.inspectResult2 ?? '') };
  return { value: (isMeasured(item) ? readings[`inspectResult${nth + 1}`] : inspectResult) ?? '' };
}
