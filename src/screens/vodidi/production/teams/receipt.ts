import type { DepartmentNode } from '@/api/records/people/departments';
import type { WorkProduct } from '@/api/records/production/rework';
import type { OfferedLine, ReceivedMaterial, ReceivingLine, TeamReceipt, TeamReceiptBody } from '@/api/records/production/teams';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { quantityFault } from '@/vocabulary/quantities';

/** The production lines and the team that get the materials. */
export interface Receiver {
  sourceNum?: { label?: string; value?: Chosen<OfferedLine>[] };
  /** The path to the team in the tree. */
  department?: { label?: string; value?: Chosen<DepartmentNode>[] };
}

export interface MaterialEntry {
  product?: Chosen<WorkProduct>;
  planNum?: Choice;
}

export type ReceiptEntry = Entered<Receiver, ReceivedMaterial>;

export const faultOf = ({ quantity, unitType }: ReceivedMaterial): string | undefined => quantityFault(String(quantity ?? ''), unitType);

/** The lines with one more. If the material is listed already, its quantity grows. Throws what is wrong. */
export function addMaterial(lines: ReceivedMaterial[], { product, planNum }: MaterialEntry): ReceivedMaterial[] {
  if (!product?.value) throw '辅料信息不能为空';
  if (!textOf(planNum)) throw '班次用量不能为空';
  const { label: _label, value: _value, ...material } = product;
  const line: ReceivedMaterial = { ...material, quantity: textOf(planNum) };
  const fault = faultOf(line);
  if (fault) throw fault;
  const same = lines.find(({ productId }) => isSame(productId, line.productId));
  if (!same) return [...lines, { ...line, quantity: Number(line.quantity) }];
  return lines.map((each) => (each === same ? { ...each, quantity: unit.math.add(each.quantity, line.quantity) } : each));
}

const chosenLine = ({ prodLineId, prodLineName, classifyId }: ReceivingLine): Chosen<OfferedLine> => ({
  label: prodLineName ?? '',
  value: prodLineId,
  productionLineId: prodLineId,
  productionLineName: prodLineName,
  productionClassifyId: classifyId,
});

/** A receipt as its dialog holds it. */
export function toEntry({ lineDTOList, productDTOList, ...receipt }: TeamReceipt): {
  head: { [Row in keyof Receiver]?: Choice[] };
  lines: ReceivedMaterial[];
} {
  const { departmentId, departmentName, groupId, groupName } = receipt;
  const team = { label: groupName, value: groupId };
  // A department without others below it is its own team.
  const path = isSame(departmentId, groupId) ? [team] : [{ label: departmentName, value: departmentId }, team];
  // If a name is missing, only the id is given: the form finds the names in its tree.
  const department = path.every(({ label }) => label) ? path : [{ value: groupId }];
  return {
    head: { ...(lineDTOList?.length && { sourceNum: lineDTOList.map(chosenLine) }), ...(groupId && { department }) },
    lines: productDTOList ?? [],
  };
}

/** The receipt as the server takes it. It keeps its team unless another one was chosen. Throws what is missing. */
export function receiptBody({ head, lines }: ReceiptEntry, receipt?: TeamReceipt): TeamReceiptBody {
  if (!lines.length) throw '请添加数据';
  const path = head.department?.value ?? [];
  const group = path.at(-1);
  if (!group?.value) throw '请选择班组名称';
  const department = path.at(-2) ?? group;
  const kept = isSame(group.value, receipt?.groupId) ? receipt : undefined;
  return {
    departmentId: kept?.departmentId ?? department.value,
    departmentName: kept?.departmentName ?? department.label,
    groupId: group.value,
    groupName: kept?.groupName ?? group.label,
    lineDTOList: (head.sourceNum?.value ?? []).map(({ productionLineId, productionLineName, productionClassifyId }) => ({
      prodLineId: productionLineId,
      prodLineName: productionLineName,
      classifyId: productionClassifyId,
    })),
    productDTOList: lines,
  };
}
