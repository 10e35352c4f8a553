import { type Call, call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { CheckedProcedure, CheckItem } from '@/api/records/mom/procedureReports';

/** Several pieces, or a single one with its number. */
export type CheckedRow = Omit<LineProcedureRow, 'sortNo'>;

/** The parameters for the check of a procedure, before it begins or before it is inspected. */
export const checkedProcedure = (row: CheckedRow): CheckedProcedure => ({
  prodLineId: row.prodLineId ?? '',
  attrId: row.procedureAttributeId ?? '',
  prodLineNodeId: row.lineNodeId ?? '',
  lineSchedulingId: row.lineSchedulingId ?? '',
  productId: row.productId ?? '',
  manufactureSn: row.manufactureSn ?? '',
});

/** The answers to the two sorts of questions. The first answer is the good one. */
const offered = { NorMal: ['正常', '异常'], quality: ['合格', '不合格'] } as const;

/** The answers that an item offers. Undefined if a value is entered instead. */
export const answersOf = ({ inspectType }: CheckItem) => (inspectType === 'value' ? undefined : offered[inspectType || 'NorMal']);

/** An item with what the user has found. */
export function withFinding(item: CheckItem, finding: string): CheckItem {
  const answers = answersOf(item);
  if (!answers) return { ...item, inspectState: finding ? 'NORMAL' : '', inspectResult: finding };
  const state = finding === answers[0] ? 'NORMAL' : 'ABNORMAL';
  return { ...item, inspectState: state, inspectResult: state };
}

const states = ['NORMAL', 'ABNORMAL'] as const;

/** The answer that was found for an item. Some servers only fill one of the two fields. */
export const stateOf = ({ inspectState, inspectResult }: CheckItem): (typeof states)[number] | undefined =>
  states.find((state) => state === inspectState) ?? states.find((state) => state === inspectResult);

/** Whether every item is normal. Only then may the procedure begin. */
export const isPassed = (items: readonly CheckItem[]): boolean => items.every((item) => stateOf(item) === 'NORMAL');

/** `submit`: false while the user still goes through the items. */
export const checkReport = (row: CheckedRow, items: readonly CheckItem[], submit = true): Call =>
  call(momCommon.beforeProcessInspectBtn, {
    submit,
    ...checkedProcedure(row),
    productName: row.productName || row.outputProductName || '',
    beforeProcessInfos: items.map((item) => {
      const { id = '', inspectProject, inspectType, inspectResult = '', stepId = '', stepName = '' } = item;
      return {
        id,
        inspectProject,
        inspectState: stateOf(item) ?? ('NO_CONCLUSION' as const),
        inspectType,
        inspectResult,
        stepId,
        stepName,
      };
    }),
  });
