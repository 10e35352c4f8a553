import type { CheckItem } from '@/api/records/mom/inspections';
import type { QuantityDecision, Review, ReviewApproval } from '@/api/records/mom/reviews';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { math } from '@/core/unit/money';
import { isQuantity, numberOf } from '@/vocabulary/quantities';
import { expectedQuantity } from './fields';

/** Whether the inspector or the maker has found a fault. */
export const isBad = ({ inspectFlag, selfResult }: CheckItem): boolean => [inspectFlag, selfResult].includes('UN_QUALIFIED');

/** Whether pieces have no numbers. Then some can get one result, and some another. */
export const isByQuantity = ({ inspectionTypeEnum }: Review): boolean =>
  inspectionTypeEnum === 'NOT_SORT_DISPERSED_INSPECTION' || inspectionTypeEnum === 'NOT_SORT_MUTUAL_INSPECTION';

export interface DecisionForm {
  rejectsApprovalResult?: Choice;
  quantity?: Choice;
}

/** The decisions with a new one added. Decisions with the same result are merged. Throws what is wrong with the new one. */
export function addDecision(decisions: QuantityDecision[], form: DecisionForm, { unitType }: Review): QuantityDecision[] {
  const result = form.rejectsApprovalResult?.value as string | undefined;
  const text = textOf(form.quantity);
  if (!result) throw '请选择审理判定';
  if (numberOf(text, {}) === undefined) throw '请填写数量';
  if (!isQuantity(text, unitType)) throw expectedQuantity('数量', unitType);
  const before = decisions.find(({ rejectsApprovalResult }) => rejectsApprovalResult === result);
  const decision = { rejectsApprovalResult: result, qualityRejectsQuantity: math.add(before?.qualityRejectsQuantity, text) };
  return before ? decisions.map((each) => (each === before ? decision : each)) : [...decisions, decision];
}

/** The decisions about inspected pieces. */
export interface Decided {
  /** The result of each bad item. */
  items: ReadonlyMap<CheckItem, string>;
  /** One result for all pieces, or several results with their quantities. */
  result?: string;
  quantities: QuantityDecision[];
  remark: string;
  /** Stored paths. */
  pictures: string[];
}

/** The review as it is sent. Throws what is missing. */
export function sheetApproval(review: Review, items: CheckItem[], decided: Decided): ReviewApproval {
  const { quantities, result } = decided;
  if (!items.length) throw '请先设置检验指标';
  if (items.some((item) => isBad(item) && !decided.items.has(item))) throw '请选择/填写完整';
  if (isByQuantity(review)) {
    if (!quantities.length) throw '请添加审批意见';
    const sum = math.add(...quantities.map(({ qualityRejectsQuantity }) => qualityRejectsQuantity));
    if (sum !== Number(review.qualityRejectsQuantity)) throw '请全部审批';
  } else if (!result) throw '请选择审批意见';
  return {
    id: review.id,
    approvalStatus: 'WAIT_APPROVAL',
    rejectsApprovalResult: result,
    selectRejectsApprovalItemDtoList: items.map((item) => ({
      ...item,
      inspectProjectId: item.id,
      reviewValue: item.inspectResult,
      reviewResult: item.inspectFlag,
      rejectsApprovalResult: decided.items.get(item),
    })),
    approvalInstructions: decided.remark,
    unqualifiedPicture: decided.pictures.join('#'),
    quantityRejectsApprovalResultDtoList: quantities,
  };
}
