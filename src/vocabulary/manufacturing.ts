/** A product's quality as people and reports call it. */
export const productQualities = ['合格品', '不合格品'] as const;
export type ProductQuality = (typeof productQualities)[number];

const timeUnits: Record<string, string | undefined> = { DAY: '天', HOUR: '小时', MINUTE: '分钟' };

export const timeUnitName = (code?: string | null): string => timeUnits[code ?? ''] ?? '';

/** A serial number and its batch stand in one text. Either may be missing. */
export function readSortNo(text?: string | null): { serialNo: string; batchNo: string } {
  const [serialNo = '', batchNo = ''] = (text ?? '').split('&&');
  return { serialNo, batchNo };
}
