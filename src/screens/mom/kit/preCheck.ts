import { type Call, call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { CheckedProcedure, CheckItem } from '@/api/records/mom/procedureReports';

/** Several pieces, or a single one with its number. */
export type CheckedRow = Omit<LineProcedureRow, 'sortNo'>;

/** Where and for what a procedure is looked at before it begins, or before it is inspected. */
export const checkedProcedure = (row: CheckedRow): CheckedProcedure => ({
  prodLineId: row.prodLineId ?? '',
  attrId: row.procedureAttributeId ?? '',
  prodLineNodeId: row.lineNodeId ?? '',
  lineSchedulingId: row.lineSchedulingId ?? '',
  productId: row.productId ?? '',
  manufactureSn: row.manufactureSn ?? '',
});

/** What the two sorts of questions offer. The first answer is the one that is needed. */
export const offered = { NorMal: ['正常', '异常'], quality: ['合格', '不合格'] } as const;

/** An item with what the user has found. */
export function withFinding(item: CheckItem, finding: string): CheckItem {
  if (item.inspectType === 'value') return { ...item, inspectState: finding ? 'NORMAL' : '', inspectResult: finding };
  const state = finding === offered[item.inspectType ?? 'NorMal'][0] ? 'NORMAL' : 'ABNORMAL';
  return { ...item, inspectState: state, inspectResult: state };
}

/** What was checked begins only then. */
export const isPassed = (items: readonly CheckItem[]): boolean => items.every(({ inspectState }) => inspectState === 'NORMAL');

/** `submit`: false while the user still goes through the items. */
export const checkReport = (row: CheckedRow, items: readonly CheckItem[], submit = true): Call =>
  call(momCommon.beforeProcessInspectBtn, {
    submit,
    ...checkedProcedure(row),
    productName: row.productName || row.outputProductName || '',
    beforeProcessInfos: items.map(({ id, inspectProject, inspectState, inspectType, inspectResult, stepId, stepName }) => ({
      id,
      inspectProject,
      inspectState: inspectState || 'NO_CONCLUSION',
      inspectType,
      inspectResult,
      stepId,
      stepName,
    })),
  });
