import type { GroupStaff, LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { ProductionReport } from '@/api/records/mom/productionReports';
import { textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { math } from '@/core/unit/money';
import { type ProductQuality, productQualities } from '@/vocabulary/manufacturing';
import { chosenGrades } from '../../kit/gradeFields';
import { groupStaffField } from '../../kit/groupStaff';

export interface LineReportValues extends FormValues {
  quantity?: Choice;
  numberQuantity?: Choice;
  packageName?: Choice;
  /** The chosen people, if there are several. */
  replaceStaffId2?: { label?: string; value?: Chosen<GroupStaff>[] };
}

/** Whether one procedure is done at several stations. The user then enters who was there. */
export const hasManyStations = ({ connectType }: LineProcedureRow): boolean => connectType === 'ONE_PROCEDURE_MANY_STATION';

/** The rows of a report. `packageNames` are the units in which the order can be counted besides the product's own unit. */
export const lineReportFields = (
  row: LineProcedureRow,
  packageNames: string[],
  { packageName }: LineReportValues,
): FormField<LineReportValues>[] => [
  { type: 'picker', title: '产品类型', name: 'quantity', required: true, attr: { items: productQualities.map(textChoice) } },
  ...(packageNames.length
    ? [
        {
          ...({ type: 'picker', title: '包装名称', name: 'packageName', unitFor: 'numberQuantity' } as const),
          attr: { items: packageNames.map(textChoice) },
        },
      ]
    : []),
  {
    type: 'input',
    title: '数量',
    name: 'numberQuantity',
    required: true,
    number: { decimals: 4, fault: '数量请填写大于零的数字(最多四位小数)' },
    attr: { maxLen: 11, suffix: packageName?.label ?? row.unitName ?? '' },
  },
  ...(hasManyStations(row) ? [groupStaffField('生产员工', 'replaceStaffId2', row, { multiple: true })] : []),
];

/** The report as it is sent. Throws what is wrong with the entries. */
export function lineReport(row: LineProcedureRow, values: LineReportValues): ProductionReport {
  const { id, orderId, orderSn, lineSchedulingId, productId, productName } = row;
  const quantity = textOf(values.numberQuantity);
  const isFaulty = (values.quantity?.value as ProductQuality | undefined) === '不合格品';
  const grades = chosenGrades(values);
  const report: ProductionReport = {
    id,
    orderId,
    orderSn,
    lineSchedulingId,
    productId,
    productName,
    ...(isFaulty ? { defectiveQuantity: quantity } : { qualifiedQuantity: quantity }),
    ...(values.packageName?.value && { packageName: values.packageName.value }),
    ...(grades.length && { attributeIdList: grades }),
  };
  if (!hasManyStations(row)) return report;
  const replaceStaffIds = (values.replaceStaffId2?.value ?? []).map(({ value }) => String(value));
  if (replaceStaffIds.length > 1 && !Number.isInteger(math.divide(quantity, replaceStaffIds.length)))
    throw '整线报产选择多个员工报工，报工数量要是员工数量的倍数！';
  return { ...report, replaceStaffIds };
}
