/** A product's quality as people and reports call it. */
export const productQualities = ['合格品', '不合格品'] as const;
export type ProductQuality = (typeof productQualities)[number];

const timeUnits: Record<string, string | undefined> = { DAY: '天', HOUR: '小时', MINUTE: '分钟' };

export const timeUnitName = (code?: string): string => timeUnits[code ?? ''] ?? '';

/** A serial number and its batch stand in one text. Either may be missing. */
export function readSortNo(text?: string | number): { serialNo: string; batchNo: string } {
  const [serialNo = '', batchNo = ''] = String(text ?? '').split('&&');
  return { serialNo, batchNo };
}

/** What a review decides about defective pieces, as the server writes it. */
export const rejectsApprovalResult = {
  SUBSEQUENT_PROCESSING: '后续处理',
  CONTINUE_TO_TURN_DOWN: '继续下转',
  COMPROMISE: '让步',
  REWORK: '返工',
  SCRAP: '报废',
  REFORM: '改制',
} as const;

/** Empty for a result that has no name. */
export const approvalResultName = (result?: string): string =>
  (rejectsApprovalResult as Record<string, string | undefined>)[result ?? ''] ?? '';
