import { dateText, type WrittenDate } from '@/core/unit/dates';
import type { ProductionTask, TaskLine, TaskState } from '@/api/records/production/tasks';
import type { ProductLine } from '@/components/card/KtProductItem';
import { firstFilled } from '@/core/firstFilled';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { shownQuantity } from '@/vocabulary/quantities';
import type { Subject } from './subjects';

export const isWaiting = (state?: string): boolean => state === 'WAITING_SCHEDULING';

/** The products of a task. They have another field in each state. */
export const linesOf = ({ items, itemList, schedulingInformationDtoList, orderMerchandiseDTO }: ProductionTask): TaskLine[] =>
  firstFilled(itemList, schedulingInformationDtoList, items, orderMerchandiseDTO);

export type Quantity = 'planQuantity' | 'scheduleQuantity' | 'productionQuantity' | 'storageQuantity';

/** The quantity that is shown in each state. */
const quantities: Record<TaskState, Quantity> = {
  WAITING_SCHEDULING: 'planQuantity',
  SCHEDULED: 'scheduleQuantity',
  PRODUCTION: 'scheduleQuantity',
  CLOSED: 'productionQuantity',
};

/** One of a product's quantities, in its unit. */
export const counted = (line: TaskLine, quantity: Quantity): string => shownQuantity(line[quantity], getUnitName(line));

export const quantityOf = (line: TaskLine, state: TaskState): string => counted(line, quantities[state]);

/** The quantity of a schedule that was dispatched already. */
export const dispatchedFact = (line: TaskLine, state: TaskState): { label: string; value: string }[] =>
  isWaiting(state) && Number(line.scheduleQuantity) > 0 ? [{ label: '已派工量', value: counted(line, 'scheduleQuantity') }] : [];

/** The quantity that isn't dispatched yet. */
export const restOf = ({ planQuantity, scheduleQuantity }: TaskLine): number =>
  Math.max(0, unit.math.subtract(planQuantity, scheduleQuantity));

/** Whether the whole quantity was dispatched. */
export const isDispatched = (line: TaskLine): boolean => Number(line.scheduleQuantity) > 0 && !restOf(line);

/** What a line says once its whole quantity was dispatched. */
export const allDispatched = ({ planQuantity }: TaskLine): TaskLine => ({ scheduleQuantity: planQuantity });

export const formatItem = (line: TaskLine, state: TaskState): ProductLine => ({
  ...line,
  className: line.goodsName || line.productName,
  stardName: line.specificationName,
  sizeName: line.dimension,
  smallUnitName: line.unitName,
  productExtendList: [line.diameterRangeStr ?? '', line.lengthRangeStr ?? ''],
  picture: unit.getUploadUrl(line.productImg),
  quantity: quantityOf(line, state),
  packageValueList: line.packageName,
  billNo: `${line.orderType === 'STOCK' ? '备货单号：' : '订单号：'} ${line.orderSn ?? ''}`,
});

/** The progress of an order: the percentage, and the rest. */
export function progressOf({ scheduleQuantity, productionQuantity, storageQuantity }: TaskLine) {
  const { divide, subtract } = unit.math;
  const rate = Number(divide(productionQuantity, scheduleQuantity).toFixed(4));
  return { rate: unit.percent(rate), rest: unit.currency(subtract(scheduleQuantity, storageQuantity), { prefix: '', fixed: 2 }) };
}

/** How much of an order in production has been made, as its detail says it. The card looks untouched otherwise. */
export function madeFact(line: TaskLine, state: TaskState, { isPlanned }: Subject): { label: string; value: string }[] {
  if (state !== 'PRODUCTION' || !(Number(line.productionQuantity) > 0)) return [];
  return [isPlanned ? { label: '完成率', value: progressOf(line).rate } : { label: '入库量', value: counted(line, 'productionQuantity') }];
}

/** The facts of a project's or plan's product on the details. */
export function progressFacts(line: TaskLine, { orderDate }: ProductionTask, state: TaskState): { label: string; value: string }[] {
  const { rate, rest } = progressOf(line);
  const [scheduled, left] = [
    { label: '排产量', value: counted(line, 'scheduleQuantity') },
    { label: '剩余量', value: `${rest}${getUnitName(line)}` },
  ];
  const customer = { label: '客户名称', value: line.customerName ?? '' };
  if (state === 'CLOSED') return [scheduled, left, customer];
  if (state === 'PRODUCTION')
    return [scheduled, { label: '入库量', value: counted(line, 'storageQuantity') }, { label: '完成率', value: rate }, left, customer];
  return [{ label: '排程时间', value: unit.formatDate(orderDate) }, { label: '计划量', value: counted(line, 'planQuantity') }, customer];
}

const day = (date?: WrittenDate): string => unit.formatDate(date);

/** The number of a task, and its main facts. */
export function textsOf(task: ProductionTask, state: TaskState, { value }: Subject, isDetail: boolean): Fact[] {
  const { dischargeSn, manufactureSn, specialProductName, orderDate, totalSpecialDemandNum, planNum } = task;
  const number: Fact = isWaiting(state) ? ['排单号', dischargeSn || manufactureSn] : ['排产号', manufactureSn || dischargeSn];
  if (value !== 'SPECIAL_PRIMARY_PRODUCT') return [number, ['排单日期', day(orderDate)]];
  const isMade = state === 'PRODUCTION' || state === 'CLOSED';
  const material: Fact = [isMade ? '原材料加工量' : '原材料计划加工量', String((isWaiting(state) ? totalSpecialDemandNum : planNum) ?? 0)];
  return [number, ['同源原材料名称', specialProductName], ['排单日期', day(orderDate)], ...(isDetail ? [material] : [])];
}

/** The number of a task with its title. */
export function captionOf(...of: Parameters<typeof textsOf>): { left: string } {
  const [number] = textsOf(...of).map(toRow);
  return { left: `${number?.label}：${String(number?.value)}` };
}

/** The times of a shift. */
export const shiftText = ({ schedulingStartTime: start, schedulingEndTime: end }: ProductionTask): string =>
  start && end ? `${start}~${end}` : '';

export const workTimeText = ({ startWorkTime, endWorkTime }: ProductionTask): string =>
  [startWorkTime, endWorkTime].map(dateText).filter(Boolean).join(' - ');

/** The warehouse or the people who get the goods. */
export const receiverOf = ({ dispatchs, inputWarehouseName }: ProductionTask, { hasKeepers }: Subject): string =>
  hasKeepers
    ? (dispatchs ?? []).flatMap(({ type, staffName }) => (type === 'WAREHOUSE' && staffName ? [staffName] : [])).join('、')
    : (inputWarehouseName ?? '');
