import type { InstallItem, InstallStock, Issue, PickingPlan, Requisition } from '@/api/records/receiving/installation';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Owner } from '@/documents/kind';
import { shownQuantity } from '@/vocabulary/quantities';
import { remainingOf } from './outLines';

/** The name of an installed product. Its class says least: all tiles may have the same. */
export const installedName = ({ goodsName, className, productAttributes }: InstallItem | InstallStock): string =>
  goodsName || className || productAttributes || '';

const toLine = (item: InstallItem, count: InstallItem['planCount']): ProductLine => ({
  className: installedName(item),
  brandName: item.brandName,
  stardName: item.stardName ?? item.specificationName,
  sizeName: item.dimension,
  modelName: item.modelName,
  gradeName: item.gradeName,
  colorName: item.colorName,
  quantity: shownQuantity(count, item.unitName),
});

/** A line with how much was issued. */
export const issueLine = (item: InstallItem): ProductLine => toLine(item, item.outPlanCount ?? item.planCount);

/** Counts under a line. */
export const countsOf = (counts: Record<string, number | string | undefined>): ProductLine['expandList'] =>
  Object.entries(counts).map(([label, value]) => ({ label, value: shownQuantity(value) }));

/** How much of a planned line is still to leave, once a part has left. */
export const stillOpen = (item: InstallItem) =>
  Number(item.outPlanCount) > 0 ? { 待出库量: remainingOf({ ...item, convertRatio: undefined }) } : {};

/** A line with how much is planned. */
export const planLine = (item: InstallItem): ProductLine => ({ ...toLine(item, item.planCount), expandList: countsOf(stillOpen(item)) });

/** A picking has a single list, or several, of which the first counts. */
export const pickingListOf = ({ storageOutPlan, storageOutPlanList }: PickingPlan) => storageOutPlan ?? storageOutPlanList?.[0] ?? {};

export const customer = ({ customerName, createDate }: PickingPlan | Requisition | Issue): Owner => ({
  company: { name: customerName, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD') },
});

export const total = (count: number): string => `当前共有${count}条信息`;
