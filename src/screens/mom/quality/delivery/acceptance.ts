import type {
  AcceptanceBody,
  AcceptanceReport,
  AcceptanceTest,
  AcceptedProcedure,
  DeliveryItem,
  ReportField,
} from '@/api/records/mom/deliveries';
import { plainValue } from '@/components/form/entries';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { getResultText, InspectionSheet } from '../../kit/inspection/InspectionSheet';
import { isMeasured, isSpan, type Result, verdictOf } from '../../kit/inspection/judging';

/** The items of a procedure, either with the inspector's findings or with the accepted values. */
export function procedureSheet({ detailsResultList }: AcceptedProcedure, isAccepted: boolean): InspectionSheet {
  const isGood = ({ reviewResult }: DeliveryItem): boolean => ['QUALIFIED', '合格'].includes(reviewResult ?? '');
  const accepted = (item: DeliveryItem): string | undefined => {
    if (isSpan(item)) return item.inspectionValue;
    return isMeasured(item) ? item.result : isGood(item) ? '合格' : '不合格';
  };
  return new InspectionSheet(inspectionRules.delivery, detailsResultList ?? [], {
    given: (item: DeliveryItem) => ({
      value: (isAccepted ? accepted(item) : item.inspectionValue) ?? '',
      flag: (isAccepted ? item.reviewResult : item.selfResult) ?? '',
    }),
  });
}

/** The result of all procedures together. Readings without a verdict don't count. */
export const acceptanceResult = (procedures: AcceptedProcedure[] | undefined): Result =>
  getResultText((procedures ?? []).flatMap((procedure) => procedureSheet(procedure, false).readings).filter(({ flag }) => flag));

export type ReportForm = { [Name in keyof AcceptanceReport]?: unknown };

/** The first value of a field of the report: from the test's record, or else the field's own. */
export const valueOf = (test: AcceptanceTest, { name, value }: ReportField): string => test[name] || value || '';

export function acceptanceBody(test: AcceptanceTest, entered: ReportForm = {}): AcceptanceBody {
  const { id, procedures, reportFields } = test;
  const report = (reportFields ?? []).map((field) => [
    field.name,
    String((field.name in entered ? plainValue(entered[field.name]) : valueOf(test, field)) ?? '').trim(),
  ]);
  return { ...Object.fromEntries(report), id, procedures: procedures ?? [], checkResult: verdictOf(acceptanceResult(procedures)) };
}
