import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { math } from '@/core/unit/money';
import { timeUnitName } from '@/vocabulary/manufacturing';

/** A serial number that can be chosen. The first entry of a list is no number, but stands for all of them. */
export interface Serial {
  value: string;
  isChosen: boolean;
}

const all = '全部';

export const isNumber = ({ value }: Serial): boolean => value !== all;

/** The numbers that are offered. Those that were chosen before are ticked, also if they were typed. */
export function offerSerials(numbers: string[], chosen: string[]): Serial[] {
  const offered = [...new Set([...chosen.filter((value) => !numbers.includes(value)), ...numbers])];
  if (!offered.length) return [];
  return withAll([{ value: all, isChosen: false }, ...offered.map((value) => ({ value, isChosen: chosen.includes(value) }))]);
}

/** The first entry is ticked if all numbers are. */
const withAll = ([first, ...numbers]: Serial[]): Serial[] =>
  first ? [{ ...first, isChosen: numbers.every(({ isChosen }) => isChosen) }, ...numbers] : [];

/** The list after a press. A press on "all" ticks every number, and never removes a tick. */
export const withPressed = (serials: Serial[], pressed: string): Serial[] =>
  withAll(
    serials.map((serial) => {
      if (pressed === all) return { ...serial, isChosen: true };
      return serial.value === pressed ? { ...serial, isChosen: !serial.isChosen } : serial;
    }),
  );

/** The list with a typed number that the server doesn't know yet. It is ticked. */
export function withTyped(serials: Serial[], text: string): Serial[] {
  const value = text.trim();
  if (!value) throw '请填写产品序列号';
  if (serials.some((serial) => serial.value === value)) throw '已存在相同的产品序列号 请选择';
  const [first = { value: all, isChosen: false }, ...others] = serials;
  return withAll([first, { value, isChosen: true }, ...others]);
}

export const chosenSerials = (serials: Serial[]): string[] =>
  serials.filter((serial) => serial.isChosen && isNumber(serial)).map(({ value }) => value);

/** The hours that a procedure may still take. */
export function hoursLeft({ planReportWorkTime, reportWorkTime, workingHours, timeUnit }: LineProcedureRow): string {
  const unitName = timeUnitName(timeUnit);
  const left = math.subtract(planReportWorkTime || 0, reportWorkTime || 0);
  return `剩余：${left}${unitName}（额定${workingHours || 0}${unitName}）`;
}
