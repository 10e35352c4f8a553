import type { CollectedItem, Collection, CollectionBody } from '@/api/records/mom/collections';
import type { TeamMember, TeamProcedure } from '@/api/records/mom/rework';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { math } from '@/core/unit/money';
import type { Entered } from '@/components/form/LinesDialog';
import { quantityFault } from '@/vocabulary/quantities';
import { procedureOf } from '../../kit/rows';

export interface CollectHead {
  collectSn?: Choice;
  productName?: Chosen<Collection>;
}

/** The form for one entry. Pieces with numbers are chosen, others counted. */
export interface CollectForm {
  groupName?: Chosen<{ groupId: string; groupName: string }>;
  procedureName?: Chosen<TeamProcedure>;
  staffName?: Chosen<TeamMember>;
  number?: Choice;
  sortNo?: { value?: Chosen<{ sortNo: string }>[] };
  /** Whether the pieces of the procedure have numbers. The form has no row for this. */
  isNumbered?: boolean;
}

export const numbersOf = ({ prodRejectsCollectSortDtoList }: CollectedItem): string[] =>
  (prodRejectsCollectSortDtoList ?? []).flatMap(({ sortNo }) => sortNo || []);

const itemsOf = ({ prodRejectsCollectItemDtoList: items }: Collection): CollectedItem[] => items ?? [];

/** Who has made the pieces, and in which procedure. Ids may be missing. */
const workOf = (item: CollectedItem): string => [item.groupId, procedureOf(item), item.staffId, item.staffName].join('|');

/**
 * What the same person has made in the same procedure is one entry. Pieces without numbers are an entry of their own, as a review goes
 * either by numbers or by quantity.
 */
const makerOf = (item: CollectedItem): string => `${numbersOf(item).length > 0}|${workOf(item)}`;

/**
 * The entries with what the form adds to them. Whoever corrects an entry takes it out and enters it again: it keeps its order and the
 * faults that were found, which the form doesn't ask for, also if its pieces were counted and are now chosen by their numbers. `box` is
 * the box before it was changed.
 */
export function addCollected(
  items: CollectedItem[],
  values: CollectForm,
  { productName: product }: CollectHead,
  box: Collection = {},
): CollectedItem[] {
  const { groupName: team, procedureName: procedure, staffName: worker, number, sortNo } = values;
  const chosen = (sortNo?.value ?? []).flatMap(({ sortNo: text }) => text || []);
  const made: CollectedItem = {
    groupId: team?.groupId,
    groupName: team?.groupName,
    procedureAttributeId: procedure?.procedureAttributeId,
    procedureName: procedure?.procedureName,
    procedureNo: procedure?.procedureNo,
    staffId: worker?.staffId,
    staffName: worker?.staffName,
    ...(chosen.length && { prodRejectsCollectSortDtoList: chosen.map((each) => ({ sortNo: each })) }),
  };
  const isSame = (item: CollectedItem): boolean => makerOf(item) === makerOf(made);
  const removed = product?.productId === box.productId ? itemsOf(box).filter((item) => !items.some(({ id }) => id === item.id)) : [];
  const before = removed.some(isSame) ? undefined : items.find(isSame);
  const corrected = removed.find(isSame) ?? removed.find((item) => workOf(item) === workOf(made));
  // A chosen number may already stand in somebody else's entry.
  const taken = items.flatMap(numbersOf).filter((text) => chosen.includes(text));
  if (taken.length) throw `${taken.join('、')}已添加`;
  const text = String(number?.value ?? '').trim();
  const fault = chosen.length ? undefined : quantityFault(text, product?.unitType, '数量');
  if (fault) throw fault;
  const numbers = [...(before ? numbersOf(before) : []), ...chosen];
  const item: CollectedItem = {
    ...made,
    ...(before ?? corrected),
    collectQuantity: math.add(before?.collectQuantity, chosen.length || text),
    prodRejectsCollectSortDtoList: numbers.length ? numbers.map((each) => ({ sortNo: each })) : undefined,
  };
  return before ? items.map((each) => (each === before ? item : each)) : [...items, item];
}

/** The items that `others` doesn't hold unchanged. */
const without = (items: CollectedItem[], others: CollectedItem[]): CollectedItem[] => {
  const textOf = (item: CollectedItem): string => [item.id, makerOf(item), item.collectQuantity, ...numbersOf(item)].join('|');
  const known = new Set(others.map(textOf));
  return items.filter((item) => !known.has(textOf(item)));
};

/** A box as it is sent. */
export const collectionBody = ({ head, lines }: Entered<CollectHead, CollectedItem>): CollectionBody => ({
  collectSn: String(head.collectSn?.value ?? '').trim(),
  productName: head.productName?.productName,
  productId: head.productName?.productId,
  sumCollectQuantity: math.add(...lines.map(({ collectQuantity }) => collectQuantity)),
  prodRejectsCollectItemDtoList: lines,
});

/**
 * A changed box as it is sent. It was `before` when its form opened, and is `now` with the changes of colleagues. Both sides' changes are
 * kept. Throws if both are about the same maker: that may be one entry which was sent twice.
 */
export function changedCollection(
  before: Collection,
  { head, lines }: Entered<CollectHead, CollectedItem>,
  now: Collection,
): CollectionBody {
  const removed = without(itemsOf(before), lines);
  const added = without(lines, itemsOf(before));
  const others = [...without(itemsOf(before), itemsOf(now)), ...without(itemsOf(now), itemsOf(before))];
  const own = new Set([...removed, ...added].map(makerOf));
  const isOtherProduct = head.productName?.productId !== before.productId;
  if (others.some((item) => isOtherProduct || own.has(makerOf(item)))) throw '该周转箱的内容已有变化，请返回核对后重新添加';
  return { ...collectionBody({ head, lines: [...without(itemsOf(now), removed), ...added] }), id: before.id };
}
