import type { InspectionItem } from '@/api/records/quality/inspectionItems';
import { findGoods } from '../goods';

/** The inspection standards of the stand-in platform's products. */

const measured = (
  sizeType: InspectionItem['sizeType'],
  project: string,
  target: string,
  rule: [string, string, number?],
): InspectionItem => {
  const [symbol, standardValue, floatValue] = rule;
  return { targetType: '定量', sizeType, project, target, symbol, standardValue, floatValue };
};
const size = (project: string, standardValue: string, floatValue: number): InspectionItem =>
  measured('DIMENSIONAL', project, `${standardValue}±${floatValue}mm`, ['±', standardValue, floatValue]);
const property = (project: string, target: string, symbol: string, standardValue: string): InspectionItem =>
  measured('NON_DIMENSIONAL', project, target, [symbol, standardValue]);
const choice = (project: string, target: string, ...targetList: string[]): InspectionItem => ({
  targetType: '定性',
  project,
  target,
  targetList,
});

const looks = choice('外观', '表面平整，无裂纹、缺角', '合格', '轻微色差、可接收', '不合格');
const sizes = [size('长度', '600', 0.8), size('宽度', '600', 0.8)];

const counted = [
  ...sizes,
  property('单件重量', '≥0.1kg', '≥', '0.1'),
  size('厚度', '0.8', 0.1),
  looks,
  choice('包装', '完好', '合格', '不合格'),
];
const weighed = [
  property('粘度', '23℃ ≤ 85KU', '≤', '85'),
  property('粘度', '50℃ ≤ 60KU', '≤', '60'),
  size('粒径', '0.8', 0.1),
  choice('气味', '无刺激性气味', '合格', '不合格'),
];

/** Products whose standards differ from those of their class. */
const special: Record<string, InspectionItem[]> = {
  7002: sizes,
  7005: [looks],
  // This product has no standard yet.
  7204: [],
  // A type of item that the client doesn't know
  7601: [{ targetType: '目测', project: '标识', target: '清晰' }],
};

export const standardOf = (productId: unknown): InspectionItem[] =>
  special[String(productId)] ?? (findGoods(productId)?.unitType === 'Weight_Unit' ? weighed : counted);

/** Whether a product needs no inspection. This tool comes with a certificate. */
export const isExempt = (productId: unknown): boolean => String(productId) === '7004';
