import type { Choice } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import type { InstallItem, InstallRecord } from './installRecords';

/** What the entry dialog's fields hold. */
export interface Selected {
  customerName?: Choice;
  projectName?: Choice;
  materialName?: Choice;
  number?: Choice;
}

/** A material that is asked for. */
export interface RequisitionLine {
  productId: string | number;
  /** The material's label, which also tells lines apart. */
  productInfo: string;
  productInfoNum: string;
  unitName: string;
}

const longest = 11;

function quantityFault(quantity: string, unitType?: string): string | undefined {
  return isQuantity(quantity, unitType) && quantity.length <= longest ? undefined : '数量大于零11位以下的正整数';
}

/** The lines with what was entered, or the fault that keeps it out. A material stands in one line. */
export function addRequisitionLine(
  lines: RequisitionLine[],
  { customerName, projectName, materialName, number }: Selected,
): RequisitionLine[] {
  const quantity = String(number?.value ?? '');
  if (!customerName?.value) throw '客户名称不能为空';
  if (!projectName?.value) throw '项目名称不能为空';
  if (!materialName?.value) throw '物料名称不能为空';
  if (!quantity) throw '数量不能为空';
  const fault = quantityFault(quantity, materialName['unitType']);
  if (fault) throw fault;
  const productInfo = materialName.label ?? '';
  const same = lines.find((line) => line.productInfo === productInfo);
  const total = unit.math.add(same?.productInfoNum, quantity);
  if (unit.math.subtract(total, materialName['stockQuantity']) > 0) throw '数量不能超计划量领用';
  const line = { productId: materialName.value, productInfo, productInfoNum: String(total), unitName: materialName['unitName'] ?? '' };
  return same ? lines.map((other) => (other === same ? line : other)) : [...lines, line];
}

const toLine = (item: InstallItem): RequisitionLine => ({
  productId: item.sourceProductId ?? '',
  productInfo: item.productAttributes || item.productName || '--',
  productInfoNum: String(item.planCount ?? 0),
  unitName: item.unitName ?? '',
});

/** An existing requisition, as the dialog holds it. */
export const toEntry = (record: InstallRecord): { selected: Selected; lines: RequisitionLine[] } => ({
  selected: {
    customerName: { label: record.customerName, value: record.customerId },
    projectName: { label: record.projectName, value: record.projectName, projectNo: record.projectNo, sourceId: record.sourceId },
  },
  lines: (record.storageOutPlanItemList ?? []).map(toLine),
});
