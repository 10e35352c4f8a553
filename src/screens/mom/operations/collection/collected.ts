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

/** Of which one entry is made. Pieces with numbers are chosen, others counted. */
export interface CollectForm {
  groupName?: Chosen<{ groupId: string; groupName: string }>;
  procedureName?: Chosen<TeamProcedure>;
  staffName?: Chosen<TeamMember>;
  number?: Choice;
  sortNo?: { value?: Chosen<{ sortNo: string }>[] };
  /** Whether the pieces of the procedure have numbers. It has no row of its own. */
  isNumbered?: boolean;
}

export const numbersOf = ({ prodRejectsCollectSortDtoList }: CollectedItem): string[] =>
  (prodRejectsCollectSortDtoList ?? []).flatMap(({ sortNo }) => sortNo || []);

/** What the same person has made in the same procedure is one entry. Pieces without numbers are another: a review goes by one or the other. */
export function addCollected(items: CollectedItem[], values: CollectForm, { productName: product }: CollectHead): CollectedItem[] {
  const { groupName: team, procedureName: procedure, staffName: worker, number, sortNo } = values;
  const chosen = (sortNo?.value ?? []).flatMap(({ sortNo: text }) => text || []);
  // Their ids may be missing.
  const isSame = (item: CollectedItem): boolean =>
    Boolean(numbersOf(item).length) === Boolean(chosen.length) &&
    item.groupId === team?.groupId &&
    procedureOf(item) === procedureOf(procedure ?? {}) &&
    item.staffId === worker?.staffId &&
    item.staffName === worker?.staffName;
  const before = items.find(isSame);
  // Perhaps as somebody else's.
  const taken = items.flatMap(numbersOf).filter((text) => chosen.includes(text));
  if (taken.length) throw `${taken.join('、')}已添加`;
  const text = String(number?.value ?? '').trim();
  const fault = chosen.length ? undefined : quantityFault(text, product?.unitType, '数量');
  if (fault) throw fault;
  const numbers = [...(before ? numbersOf(before) : []), ...chosen];
  const item: CollectedItem = {
    groupId: team?.groupId,
    groupName: team?.groupName,
    procedureAttributeId: procedure?.procedureAttributeId,
    procedureName: procedure?.procedureName,
    procedureNo: procedure?.procedureNo,
    staffId: worker?.staffId,
    staffName: worker?.staffName,
    ...before,
    collectQuantity: math.add(before?.collectQuantity, chosen.length || text),
    ...(numbers.length && { prodRejectsCollectSortDtoList: numbers.map((each) => ({ sortNo: each })) }),
  };
  return before ? items.map((each) => (each === before ? item : each)) : [...items, item];
}

/** What is sent of a box. */
export const collectionBody = ({ head, lines }: Entered<CollectHead, CollectedItem>): CollectionBody => ({
  collectSn: String(head.collectSn?.value ?? '').trim(),
  productName: head.productName?.productName,
  productId: head.productName?.productId,
  sumCollectQuantity: math.add(...lines.map(({ collectQuantity }) => collectQuantity)),
  prodRejectsCollectItemDtoList: lines,
});
