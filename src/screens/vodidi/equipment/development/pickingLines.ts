import type {
  RegisteredSample,
  SampleMaterial,
  SamplePicking,
  SamplePickingEntry,
  SamplePickingLine,
} from '@/api/records/equipment/samples';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { namedChoice } from '@/components/form/entries';
import { isSame } from '@/core/trees';
import { type WithChosen, sentLines } from '@/stock/productLabel';
import { type QuantityRule, typedQuantity } from './lineQuantity';

export interface PickingHead {
  sampleNo?: Chosen<RegisteredSample>;
  productId?: Choice;
}

export interface PickingValues {
  material?: Chosen<SampleMaterial>;
  number?: Choice;
}

/** A material with its quantity, while it is entered. */
export type PickingLine = SamplePickingLine & WithChosen;

const rule: QuantityRule = {
  decimals: 6,
  texts: { missing: '数量不能为空！', counted: '数量大于零11位以下的正整数', measured: '数量大于零11位以下的数字(最多6位小数)' },
};

/** The lines with one more material. Throws why it cannot be added. */
export function addMaterial(lines: PickingLine[], { material = {}, number }: PickingValues): PickingLine[] {
  const { label: productName = '', value: productId = '', unitId, unitName, unitType } = material;
  const planQuantity = typedQuantity(number, unitType, rule);
  if (lines.some((line) => isSame(line.productId, productId))) throw '原料信息不能重复添加！ ';
  return [...lines, { planQuantity, productId, productName, unitId: unitId ?? '', unitName: unitName ?? '', unitType, chosen: material }];
}

/** The picking as the server takes it. Throws what is missing. */
export function pickingBody({ head, lines }: Entered<PickingHead, PickingLine>, moduleId: number): SamplePickingEntry {
  const { sampleNo, productId: product } = head;
  if (!sampleNo?.value) throw '样品单号不能为空！ ';
  if (!product?.value) throw '产品信息不能为空！ ';
  if (!lines.length) throw '请添加原料信息！ ';
  return {
    sampleNo: sampleNo.value,
    productId: product.value,
    productName: product.label,
    useItemList: sentLines(lines),
    ...(moduleId && { moduleId }),
  };
}

export const pickingEntry = ({ sampleNo, productId, productName, useItemList }: SamplePicking): Entered<PickingHead, PickingLine> => ({
  head: {
    sampleNo: sampleNo ? { label: sampleNo, value: sampleNo, productId, productName } : undefined,
    productId: namedChoice(productName, productId),
  },
  lines: (useItemList ?? []).map((line) => ({
    planQuantity: line.planQuantity || '0',
    productId: line.productId ?? '',
    productName: line.productName ?? '',
    unitId: line.unitId ?? '',
    unitName: line.unitName ?? '',
    unitType: line.unitType ?? 'Quantity_Unit',
  })),
});
