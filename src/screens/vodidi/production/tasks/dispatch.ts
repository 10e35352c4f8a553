import { allDuties, duties, type Duty } from '@/vocabulary/duties';
import type { Shift } from '@/api/records/people/departments';
import type { ProductionTask, SpecialDispatch, TaskDispatch, TaskLine, TaskSplit } from '@/api/records/production/tasks';
import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isCounted, isNumber, numberOf, quantityRule } from '@/vocabulary/quantities';
import { workTimes } from '@/vocabulary/shifts';
import { chosenLine, chosenShift } from '../kit/lineFields';
import { restOf } from './taskLines';

/** A product with its quantity as it was typed. */
export interface TypedLine extends TaskLine {
  text: string;
}

/** The typed quantity of a product. 0 leaves the product out. Throws what is wrong with it. */
function quantityOf(line: TaskLine, text: string, noun: '排产量' | '拆单量'): number {
  const { unitType } = line;
  const quantity = numberOf(text, { from0: true });
  if (quantity === undefined) throw `${noun}只能输入数字`;
  if (numberOf(text, { ...quantityRule(unitType, { wholes: [restOf(line)] }), from0: true }) !== undefined) return quantity;
  if (Number.isInteger(quantity)) throw `请填写正确格式的${noun}`;
  throw isCounted(unitType) ? `${noun}只能填写整数` : `${noun}小数点后面最多四位小数`;
}

export const sumOf = (lines: TypedLine[]): number => unit.math.add(...lines.map(({ text }) => numberOf(text.trim(), { from0: true }) ?? 0));

/**
 * The dispatched quantities. If items are dispatched one by one, empty ones are left out, and none can be more than the rest. An order
 * as a whole can get other quantities than planned. Throws what is wrong with one.
 */
export function dispatchedItems(lines: TypedLine[], isByItem: boolean): TaskDispatch['dischargeItemInfoList'] {
  const items = lines.map(({ text, ...line }) => {
    const actualScheduleQuantity = quantityOf(line, text.trim() || '0', '排产量');
    if (isByItem && actualScheduleQuantity > restOf(line)) throw `排产量不能大于${restOf(line)}`;
    return { dischargeItemId: line.dischargeItemId, actualScheduleQuantity };
  });
  const filled = items.filter(({ actualScheduleQuantity }) => actualScheduleQuantity > 0);
  if (!filled.length) throw '排产量不能为空';
  return isByItem ? filled : items;
}

type People = { value?: Chosen<WarehouseStaff>[] };

export interface DispatchValues extends Partial<Record<Duty, People>> {
  productLine?: Choice;
  group?: Choice;
  scheduling?: Chosen<Shift>;
  scheduleQuantity?: Choice;
  warehouseName?: Choice;
}

export function dispatchBody(
  { dischargeId, orderDate }: ProductionTask,
  values: DispatchValues,
  lines: TypedLine[],
  isByItem: boolean,
): TaskDispatch {
  const { productLine, group, scheduling, warehouseName } = values;
  return {
    dischargeId,
    ...chosenLine(productLine),
    ...chosenShift(group, scheduling),
    ...workTimes(unit.formatDate(orderDate || new Date()), scheduling),
    inputWarehouseId: warehouseName?.value,
    inputWarehouseName: warehouseName?.label,
    dischargeItemInfoList: dispatchedItems(lines, isByItem),
    dispatchs: allDuties.flatMap((duty) =>
      (values[duty]?.value ?? []).map(({ staffId, staffName }) => ({ staffId, staffName, type: duties[duty].type })),
    ),
  };
}

// Special primary products go to several lines at once

export interface SpecialValues {
  department?: { value?: Choice[] };
  group?: Choice;
  scheduling?: Chosen<Shift>;
  productLine?: Choice;
}

/** The entry for the same line, team and shift, if there is one. */
export const sameSpecial = (entries: SpecialDispatch[], { group, scheduling, productLine }: SpecialValues): SpecialDispatch | undefined =>
  entries.find(
    (entry) => entry.productionLineId === productLine?.value && entry.groupId === group?.value && entry.schedulingId === scheduling?.value,
  );

/** The entries with one more. Quantities for the same line, team and shift are added up. */
export function addSpecial(
  entries: SpecialDispatch[],
  { dischargeId }: ProductionTask,
  values: SpecialValues,
  lines: TypedLine[],
): SpecialDispatch[] {
  if (lines.some(({ text }) => !text.trim())) throw '请填写完整排产量';
  if (lines.some(({ text }) => !isNumber(text.trim(), { decimals: 0, length: 11 }))) throw '请填写正确格式的排产量';
  const plans = lines.map(({ dischargeItemId, text }) => ({ dischargeItemId, scheduleQuantity: Number(text) }));
  const same = sameSpecial(entries, values);
  if (!same) {
    const { group, scheduling, productLine } = values;
    // The server expects the times of a shift as its name here.
    const placed = { ...chosenLine(productLine), ...chosenShift(group, scheduling), schedulingName: scheduling?.label };
    const times = { startWorkTime: scheduling?.startTime ?? '', endWorkTime: scheduling?.endTime ?? '' };
    return [...entries, { dischargeId, ...placed, ...times, productionPlanDtoList: plans }];
  }
  const { productionPlanDtoList: before } = same;
  const isIn = (plan: (typeof plans)[number]) => before.some(({ dischargeItemId }) => dischargeItemId === plan.dischargeItemId);
  const grown = before.map((plan) => {
    const more = plans.find(({ dischargeItemId }) => dischargeItemId === plan.dischargeItemId);
    return { ...plan, scheduleQuantity: unit.math.add(plan.scheduleQuantity, more?.scheduleQuantity) };
  });
  const productionPlanDtoList = [...grown, ...plans.filter((plan) => !isIn(plan))];
  return entries.map((entry) => (entry === same ? { ...entry, productionPlanDtoList } : entry));
}

/** One product of one entry. */
export interface SpecialRow {
  entry: SpecialDispatch;
  plan: SpecialDispatch['productionPlanDtoList'][number];
}

export const specialRows = (entries: SpecialDispatch[]): SpecialRow[] =>
  entries.flatMap((entry) => entry.productionPlanDtoList.map((plan) => ({ entry, plan })));

/** Removes one product of an entry. */
export const removeSpecial = (entries: SpecialDispatch[], { entry, plan }: SpecialRow): SpecialDispatch[] =>
  entries
    .map((each) =>
      each === entry ? { ...each, productionPlanDtoList: each.productionPlanDtoList.filter((other) => other !== plan) } : each,
    )
    .filter(({ productionPlanDtoList }) => productionPlanDtoList.length);

// Splitting orders

export interface SplitValues {
  time?: Choice;
  lines: TypedLine[];
}

/** The part of an order that is moved to another day, as it is sent. Throws what is wrong with it. */
export function splitBody({ manufactureId }: ProductionTask, { time, lines }: SplitValues): TaskSplit {
  if (!time?.value) throw '请选择调至生产日期';
  const items = lines.map(({ text, ...line }) => {
    if (!text.trim()) throw '拆单量不能为空';
    const splitOrderNum = quantityOf(line, text.trim(), '拆单量');
    if (splitOrderNum > Number(line.scheduleQuantity ?? 0)) throw '拆单量不能大于排产量';
    return { manufactureItemId: line.manufactureItemId, splitOrderNum };
  });
  if (!items.some(({ splitOrderNum }) => splitOrderNum > 0)) throw '拆单量不能为空';
  return { manufactureId, splitOrderDate: time.value, items };
}
