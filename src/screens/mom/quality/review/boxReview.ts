import type { CollectApproval, CollectDecision, Review, ReviewedItem } from '@/api/records/mom/reviews';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { isKnown, math } from '@/core/unit/money';
import { quantityFault } from '@/vocabulary/quantities';
import { procedureOf } from '../../kit/rows';

/** The pieces of a box that are reviewed together: what one person has made in one procedure. */
export interface BoxHead {
  collectSn?: Choice;
  productName?: Choice;
  groupName?: Choice;
  procedureName?: Choice;
  staffName?: Choice;
  /** Needed if this person has made pieces for several orders. */
  pieces?: Choice;
  container?: Choice;
}

/** The form for one decision. Pieces with numbers are chosen, others counted. */
export interface BoxForm {
  rejectsApprovalResult?: Choice;
  number?: Choice;
  sortNo?: { value?: Choice[] };
}

/** "2", "3/P7002-003": how many pieces there are, and the first number. */
const countOf = ({ collectQuantity, sortNoList }: ReviewedItem): string =>
  [collectQuantity ?? 0, ...(sortNoList ?? []).slice(0, 1)].join('/');

/** The choices that stand for an entry in the form. Some people have no id, and the maker may be unknown. */
const named = (item: ReviewedItem): Required<Pick<BoxHead, 'groupName' | 'procedureName' | 'staffName' | 'pieces'>> => ({
  groupName: { label: item.groupName || '-', value: item.groupId || item.groupName || '-' },
  procedureName: { label: procedureOf(item) || '-', value: procedureOf(item) || '-' },
  staffName: { label: item.collectStaffName || '-', value: item.collectStaffId || item.collectStaffName || '-' },
  pieces: { label: countOf(item), value: item.id ?? countOf(item) },
});

type Name = keyof ReturnType<typeof named>;

/** The entries of a box that fit the choices in `head`. */
export const itemsLeft = (items: ReviewedItem[], head: BoxHead): ReviewedItem[] =>
  items.filter((item) =>
    Object.entries(named(item)).every(([name, { value }]) => !head[name as Name]?.value || head[name as Name]?.value === value),
  );

/** The choices of a row that fit the rows above it. */
export const offered = (items: ReviewedItem[], name: Name, above: BoxHead = {}): Choice[] => [
  ...new Map(itemsLeft(items, above).map((item) => [named(item)[name].value, named(item)[name]])).values(),
];

/** The rows that have only one choice, from the team on. */
export function headOf(items: ReviewedItem[]): BoxHead {
  const head: BoxHead = {};
  for (const name of ['groupName', 'procedureName', 'staffName', 'pieces'] as const) {
    const [only, ...others] = offered(items, name, head);
    if (others.length) break;
    head[name] = only;
  }
  return head;
}

const takenBy = (decisions: CollectDecision[]): string[] => decisions.flatMap(({ sortNoList }) => sortNoList ?? []);

/** The numbers of an entry that no decision is about yet. */
export const numbersLeft = ({ sortNoList }: ReviewedItem, decisions: CollectDecision[]): string[] =>
  (sortNoList ?? []).filter((number) => !takenBy(decisions).includes(number));

export const quantityLeft = ({ collectQuantity }: ReviewedItem, decisions: CollectDecision[]): number =>
  math.subtract(collectQuantity, ...decisions.map(({ approveQuantity }) => approveQuantity));

/** The decisions with a new one added. Decisions with the same result are merged. Throws what is wrong with the new one. */
export function addDecision(decisions: CollectDecision[], form: BoxForm, item: ReviewedItem, unitType?: string): CollectDecision[] {
  const rejectsApprovalResult = form.rejectsApprovalResult?.value as string;
  const numbers = (form.sortNo?.value ?? []).flatMap(({ value }) => value as string);
  const text = textOf(form.number);
  const left = quantityLeft(item, decisions);
  const fault = numbers.length ? undefined : quantityFault(text, unitType, '数量', { wholes: [left] });
  if (fault) throw fault;
  if (!numbers.length && isKnown(item.collectQuantity) && Number(text) > left) throw `数量不能大于未审理的数量${left}`;
  const before = decisions.find((decision) => decision.rejectsApprovalResult === rejectsApprovalResult);
  const decision: CollectDecision = {
    rejectsApprovalResult,
    approveQuantity: math.add(before?.approveQuantity, numbers.length || text),
    ...(numbers.length && { sortNoList: [...(before?.sortNoList ?? []), ...numbers] }),
  };
  return before ? decisions.map((each) => (each === before ? decision : each)) : [...decisions, decision];
}

/** The review of an entry as it is sent. For a box in a container, it includes the container. */
export function boxApproval(review: Review, item: ReviewedItem, { head, lines }: Entered<BoxHead, CollectDecision>): CollectApproval {
  const { id: rejectsApprovalCollectItemId, procedureAttributeId, manufactureOrderId, collectQuantity } = item;
  const { groupId, groupName, procedureName, procedureNo } = item;
  if (review.containerState && !head.container) throw '请先扫码';
  return {
    ...head.container?.value,
    collectSn: review.collectSn,
    productName: review.productName,
    productId: review.productId,
    rejectsApprovalCollectItemId,
    procedureAttributeId,
    manufactureOrderId,
    collectQuantity,
    groupId,
    groupName,
    procedureName,
    procedureNo,
    qualityRejectsApprovalId: review.id || review.qualityRejectsApprovalId,
    rejectCollectApprovalItemDtoList: lines,
  };
}
