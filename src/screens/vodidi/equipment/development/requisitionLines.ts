import type {
  Requisition,
  RequisitionEntry,
  RequisitionLine,
  RequisitionProduct,
  RequisitionType,
  ResearchProject,
} from '@/api/records/equipment/requisitions';
import { namedChoice } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { isSame } from '@/core/trees';
import { type QuantityRule, typedQuantity } from './lineQuantity';

export interface RequisitionHead {
  researchNo?: Chosen<ResearchProject>;
}

export interface RequisitionValues {
  productName?: Chosen<RequisitionProduct>;
  planQuantity?: Choice;
}

const rule: QuantityRule = {
  decimals: 4,
  texts: { missing: '计划量不能为空！ ', counted: '计划量大于零11位以下的正整数', measured: '计划量大于零11位以下的数字(最多4位小数) ' },
};

/** A line for a product, whose fields have other names here. */
const lineOf = (product: Chosen<RequisitionProduct>, planQuantity: string): RequisitionLine => ({
  sourceProductId: product.value,
  subjectId: product.subjectId,
  subjectName: product.subjectName,
  productName: product.className,
  goodsId: product.classId,
  goodsName: product.className,
  brandId: product.brandId,
  brandName: product.brandName,
  gradeId: product.gradeId,
  gradeName: product.gradeName,
  modelId: product.modelId,
  modelName: product.modelName,
  specificationId: product.stardId,
  specificationName: product.stardName,
  colorId: product.colorId,
  colorName: product.colorName,
  unitId: product.baseUnitId,
  unitName: product.baseUnitName,
  productImg: product.pic1,
  planQuantity,
  unitType: product.unitType,
});

/** The lines with one more product. Throws why it cannot be added. */
export function addProduct(lines: RequisitionLine[], { productName: product = {}, planQuantity }: RequisitionValues): RequisitionLine[] {
  const quantity = typedQuantity(planQuantity, product.unitType, rule);
  if (lines.some(({ sourceProductId }) => isSame(sourceProductId, product.value))) throw ' 商品不能重复添加！ ';
  return [...lines, lineOf(product, quantity)];
}

/** The requisition as the server takes it. Existing lines have their id. */
export function requisitionBody(
  productType: RequisitionType,
  { head: { researchNo }, lines }: Entered<RequisitionHead, RequisitionLine>,
  moduleId: number,
): RequisitionEntry {
  if (!researchNo?.value) throw '研发单号不能为空！ ';
  if (!lines.length) throw '请先添加数据！ ';
  return { productType, researchProjectId: researchNo.researchProjectId ?? '', itemList: lines, ...(moduleId && { moduleId }) };
}

export const requisitionEntry = ({
  researchNo,
  researchProjectId = '',
  itemList,
}: Requisition): Entered<RequisitionHead, RequisitionLine> => ({
  head: { researchNo: namedChoice(researchNo, researchProjectId, { researchNo, researchProjectId }) },
  lines: itemList ?? [],
});
