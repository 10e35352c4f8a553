import type {
  OfferedMaterial,
  ProjectMaterial,
  ProjectRequisition,
  RequisitionEntry,
  RequisitionSource,
} from '@/api/records/finance/projectRequisitions';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isCounted, isNumber, quantityRule } from '@/vocabulary/quantities';

/** The person who draws the material, and the project. */
export interface Drawer {
  sourceNo?: Chosen<RequisitionSource>;
  department?: Chosen<Department>;
  staffName?: Chosen<StaffRecord>;
}

export interface MaterialValues {
  product?: Chosen<OfferedMaterial>;
  planNum?: Choice;
}

/** The typed quantity as a number. It may be 0, has at most four decimals, and may end with the point. Throws what is wrong. */
export function plannedOf(typed: string, unitType?: string): number {
  const text = typed.replace(/\.$/, '');
  if (!isNumber(text, { ...quantityRule(), from0: true })) throw '请输入合法计划量';
  if (isCounted(unitType) && !isNumber(text, { decimals: 0 })) throw '数量计量单位，不能输入小数';
  return Number(text);
}

const toLine = (product: OfferedMaterial, planNum: number): ProjectMaterial => ({
  productCode: product.productCode,
  productName: product.productName ?? '',
  productImg: product.pic1 ?? '',
  goodsName: product.className ?? '',
  goodsId: product.classId ?? '',
  brandName: product.brandName ?? '',
  gradeName: product.gradeName ?? '',
  modelName: product.modelName ?? '',
  colorName: product.colorName ?? '',
  specificationName: product.stardName ?? '',
  unitName: product.baseUnitName ?? '',
  unitId: product.baseUnitId ?? '',
  unitType: product.unitType,
  planNum,
  productId: product.productId ?? '',
  sourceProductId: product.productId ?? '',
  subjectId: product.subjectId ?? '',
  subjectName: product.subjectName ?? '',
});

/** The lines with one more. If the material is listed already, its quantity grows. Throws what is wrong. */
export function addMaterial(lines: ProjectMaterial[], { product = {}, planNum }: MaterialValues): ProjectMaterial[] {
  const planned = plannedOf(textOf(planNum), product.unitType);
  const same = lines.find(({ productId }) => isSame(productId, product.productId));
  if (!same) return [...lines, toLine(product, planned)];
  return lines.map((line) => (line === same ? { ...line, planNum: unit.math.add(line.planNum, planned) } : line));
}

/** A requisition as its dialog holds it. */
export const toEntry = ({ comeNo, departmentId, departmentName, userId, userName, goodsList }: ProjectRequisition) => ({
  head: {
    sourceNo: knownText(comeNo),
    department: namedChoice(departmentName, departmentId),
    staffName: userName ? { label: userName, staffName: userName, value: userId } : undefined,
  },
  lines: goodsList ?? [],
});

/** The requisition as it is sent. Throws what is wrong. */
export function toBody({ head, lines }: Entered<Drawer, ProjectMaterial>, pageId: number): RequisitionEntry {
  const goodsInfoList = lines.map((line) => ({ ...line, planNum: plannedOf(String(line.planNum ?? ''), line.unitType) }));
  const { sourceNo, department, staffName: person } = head;
  return {
    comeNo: sourceNo?.value,
    departmentName: department?.label,
    departmentId: department?.value,
    userName: person?.staffName,
    userId: person?.value,
    goodsInfoList,
    pageId,
  };
}
