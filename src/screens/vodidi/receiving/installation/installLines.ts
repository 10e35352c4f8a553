import type { InstallItem, Issue, PickingPlan, Requisition } from '@/api/installation';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Owner } from '@/documents/kind';

/** A line of a plan or an issue as products are shown. */
export const installLine = (item: InstallItem): ProductLine => ({
  className: item.className ?? item.productAttributes,
  brandName: item.brandName,
  stardName: item.stardName ?? item.specificationName,
  modelName: item.modelName,
  gradeName: item.gradeName,
  colorName: item.colorName,
  quantity: `${item.outPlanCount || item.planCount || ''}${item.unitName ?? ''}`,
});

/** The same with counts under it. */
export const countedLine =
  (countsOf: (item: InstallItem) => Record<string, number | string | null | undefined>) =>
  (item: InstallItem): ProductLine => ({
    ...installLine(item),
    expandList: Object.entries(countsOf(item)).map(([label, value]) => ({ label, value: value ?? '0' })),
  });

/** A picking's list stands alone or first of several. */
export const pickingListOf = ({ storageOutPlan, storageOutPlanList }: PickingPlan) => storageOutPlan ?? storageOutPlanList?.[0] ?? {};

export const customer = ({ customerName, createDate }: PickingPlan | Requisition | Issue): Owner => ({
  company: { name: customerName, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD') },
});

export const total = (count: number): string => `当前共有${count}条信息`;
