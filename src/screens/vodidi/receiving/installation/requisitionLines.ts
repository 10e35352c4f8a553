import { isSame } from '@/core/trees';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import { fitsQuantity } from '@/vocabulary/quantities';
import type { InstallItem, InstallStock, Requisition, RequisitionEntry } from '@/api/records/receiving/installation';
import { productLabel } from '@/stock/productLabel';

type Chosen = Choice & Partial<InstallStock>;

/** The customer and the project for which material is asked. */
export interface SelectedProject {
  customerName?: Chosen;
  projectName?: Chosen;
}

/** One material, as it is entered. */
export interface EnteredMaterial {
  materialName?: Chosen;
  number?: Choice;
}

/** A material that is asked for. */
export interface RequisitionLine {
  productId: string;
  productInfo: string;
  productInfoNum: string;
  unitName: string;
}

const lineOf = (lines: RequisitionLine[], material: Chosen): RequisitionLine | undefined =>
  lines.find(({ productId }) => isSame(productId, material.value));

/** What the stock has beyond the lines. */
export const openStock = (lines: RequisitionLine[], material: Chosen): number =>
  Math.max(0, unit.math.subtract(material.stockQuantity, lineOf(lines, material)?.productInfoNum));

/** The lines with the entered material, or the fault that keeps it out. A material stands in one line. */
export function addRequisitionLine(
  lines: RequisitionLine[],
  { customerName, projectName, materialName, number }: SelectedProject & EnteredMaterial,
): RequisitionLine[] {
  const quantity = String(number?.value ?? '');
  if (!customerName?.value) throw '客户名称不能为空';
  if (!projectName?.value) throw '项目名称不能为空';
  if (!materialName?.value) throw '物料名称不能为空';
  if (!quantity) throw '数量不能为空';
  const open = openStock(lines, materialName);
  if (!fitsQuantity(quantity, materialName.unitType, { wholes: [open] })) throw '数量大于零11位以下的正整数';
  if (unit.math.subtract(quantity, open) > 0) throw '数量不能超计划量领用';
  const same = lineOf(lines, materialName);
  const line = {
    productId: materialName.value,
    productInfo: materialName.label ?? '',
    productInfoNum: String(unit.math.add(same?.productInfoNum, quantity)),
    unitName: materialName.unitName ?? '',
  };
  return same ? lines.map((other) => (other === same ? line : other)) : [...lines, line];
}

const toLine = (item: InstallItem): RequisitionLine => ({
  productId: item.sourceProductId ?? '',
  productInfo: productLabel(item) || '--',
  productInfoNum: String(item.planCount ?? 0),
  unitName: item.unitName ?? '',
});

/** An existing requisition, as the dialog holds it. */
export const toEntry = (requisition: Requisition): Entry => {
  const { customerName, customerId, projectName, projectNo, sourceId, storageOutPlanItemList } = requisition;
  return {
    head: {
      ...(customerName && { customerName: { label: customerName, value: customerId } }),
      // Several projects may have this name: without its id, the project has to be chosen again.
      ...(projectName && { projectName: { label: projectName, value: sourceId && projectName, projectNo, sourceId } }),
    },
    lines: (storageOutPlanItemList ?? []).map(toLine),
  };
};

/** What the dialog hands over. */
export type Entry = Entered<SelectedProject, RequisitionLine>;

export function requisitionBody({ head, lines }: Entry, pageId: number): RequisitionEntry {
  if (!lines.length) throw '请添加物料名称';
  const { customerName = {}, projectName = {} } = head;
  if (!customerName.value) throw '请重新选择“客户名称”！';
  if (!projectName.value) throw '请重新选择“项目名称”！';
  return {
    moduleId: pageId || '',
    customerId: customerName.value ?? '',
    customerName: customerName.label ?? '',
    projectName: projectName.value ?? '',
    projectNo: projectName.projectNo ?? '',
    sourceId: projectName.sourceId ?? '',
    requisitionItem: lines.map(({ productInfo, productId, productInfoNum }) => ({
      productName: productInfo,
      productId,
      planQuantity: productInfoNum || '0',
    })),
  };
}
