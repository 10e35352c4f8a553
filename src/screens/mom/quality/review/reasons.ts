import type { AnalysedReason, ReasonCode, RejectedQuantities, Review, ReviewApproval } from '@/api/records/mom/reviews';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isKnown, math } from '@/core/unit/money';
import { isQuantity, numberOf } from '@/vocabulary/quantities';
import { expectedQuantity } from './fields';

/** The verdict about the pieces as a whole: one result for all, or how many are good, reworked and scrapped. */
export interface VerdictForm {
  rejectsApprovalResult?: Choice;
  approvalInstructions?: Choice;
  qualityRejectsQuantity?: Choice;
  qualifiedQuantity?: Choice;
  defectiveQuantity?: Choice;
  scrapQuantity?: Choice;
}

/** The form for one reason. */
export interface ReasonForm {
  rejectsReason?: Chosen<ReasonCode>;
  quantity?: Choice;
}

/** The most pieces that reasons can be given for, and the message if there are more. */
export interface Limit {
  quantity: number;
  fault: string;
}

export const allRejected = ({ qualityRejectsQuantity }: Review): Limit => ({
  quantity: isKnown(qualityRejectsQuantity) ? Number(qualityRejectsQuantity) : Infinity,
  fault: '添加的原因分析数量不能大于不合格量',
});

export const notGood = ({ defectiveQuantity, scrapQuantity }: VerdictForm): Limit => ({
  quantity: math.add(numberOf(textOf(defectiveQuantity), {}), numberOf(textOf(scrapQuantity), {})),
  fault: '添加的原因分析数量不能大于废品量加返工量',
});

const sumOf = (reasons: AnalysedReason[]): number => math.add(...reasons.map(({ quantity }) => quantity));

/** The reasons with a new one added. Throws what is wrong with the new one. */
export function addReason(reasons: AnalysedReason[], form: ReasonForm, limit: Limit, review: Review): AnalysedReason[] {
  const { rejectsReasonCode, rejectsReason, reasonCodeDescription } = form.rejectsReason ?? {};
  const quantity = textOf(form.quantity);
  if (!form.rejectsReason?.value) throw '请选择原因分析';
  if (Number(quantity) > limit.quantity) throw limit.fault;
  if (!isQuantity(quantity, review.unitType, { wholes: [review.qualityRejectsQuantity] })) throw expectedQuantity('数量', review.unitType);
  if (math.add(sumOf(reasons), quantity) > limit.quantity) throw limit.fault;
  if (reasons.some((reason) => reason.rejectsReasonCode === rejectsReasonCode)) throw '请勿重复添加';
  return [...reasons, { rejectsReasonCode, rejectsReason, reasonCodeDescription, quantity, unitName: review.baseUnitName }];
}

export const quantityTitles = { qualifiedQuantity: '合格量', defectiveQuantity: '返工量', scrapQuantity: '废品量' } as const;

function quantitiesOf(form: VerdictForm, unitType?: string): RejectedQuantities {
  const quantities = Object.entries(quantityTitles).map(([name, title]) => {
    const text = textOf(form[name as keyof typeof quantityTitles]);
    if (text && numberOf(text, { from0: true }) !== 0 && !isQuantity(text, unitType)) throw expectedQuantity(title, unitType);
    return [name, text];
  });
  return Object.fromEntries(quantities) as RejectedQuantities;
}

/** The review of reported pieces as it is sent. The limit may have become smaller since the reasons were added. */
export function reportApproval(review: Review, form: VerdictForm, reasons: AnalysedReason[], limit: Limit): ReviewApproval {
  const quantities = quantitiesOf(form, review.unitType);
  if (sumOf(reasons) > limit.quantity) throw limit.fault;
  return {
    id: review.id,
    approvalStatus: 'WAIT_APPROVAL',
    rejectsReasonDtoList: reasons,
    ...(form.rejectsApprovalResult
      ? { rejectsApprovalResult: form.rejectsApprovalResult.value, approvalInstructions: textOf(form.approvalInstructions) }
      : quantities),
  };
}
