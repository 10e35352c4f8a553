/*
 * Lists, saves and removes boxes of defective pieces, and fills the pickers used to enter them.
 * The pickers narrow step by step from product to team to serial number, and all three draw on
 * makers, which joins procedures with the teams of their line schedulings. Stored boxes keep their
 * own shape until rowOf turns them into what the client gets, after searching. Changes go to
 * collect, cancelCollection and removeCollection.
 */
import type { Collection } from '@/api/records/mom/collections';
import { readSortNo } from '@/vocabulary/manufacturing';
import { findGoods } from '../../world/goods';
import { cancelCollection, collect, collections, removeCollection, type StoredCollection } from '../../world/mom/collection';
import { lineSchedulings, procedures } from '../../world/mom/production';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** A box as the client gets it. If it has one entry, the box's own record repeats the entry's values. */
function rowOf({ items, results, state, ...collection }: StoredCollection): Collection {
  // The review mark of an entry stays on the server. Below, the box's own fields are spread after
  // those of a single entry, so where both have a field, such as an id, the box's value wins. With
  // two entries, no entry values reach the top level.
  const entries = items.map(({ isReviewed: _done, ...item }) => item);
  return {
    ...(entries.length === 1 && entries[0]),
    ...collection,
    tabValue: state,
    prodRejectsCollectItemDtoList: entries,
    qualityRejectsApprovalCirculationDtoList: results,
  };
}

/** The procedures that have a name, with the teams that work on them. */
const makers = () =>
  procedures.flatMap((procedure) => {
    // The empty object lets the destructuring work when no scheduling is found. Such a procedure
    // has no groupId and returns an empty array, which flatMap drops.
    const { groupId, groupName } = lineSchedulings.find((each) => each.lineSchedulingId === procedure.lineSchedulingId) ?? {};
    return groupId && procedure.procedureName ? { ...procedure, groupId, groupName } : [];
  });

/** Defective pieces that production lines collect for a review. */
export const momCollections = {
  momProduction: {
    // The search comes before rowOf because it compares the stored state, which the client knows
    // as tabValue.
    selectRejectsCollect: ({ collectState, productId, startTime, endTime, ...asked }) =>
      page(search(collections, { state: collectState, productId }).filter(isWithin({ startTime, endTime })).map(rowOf), asked),
    // Offers just the products that have boxes in the asked state, each product once.
    selectProductName: ({ collectState, productName, ...asked }) =>
      page(
        unique(search(collections, { state: collectState, productName }), 'productId').map((each) => ({
          productId: each.productId,
          productName: each.productName,
        })),
        asked,
      ),
    // Products come from the procedures and not from existing boxes, so one without any defects so
    // far can be chosen. The unit type is undefined if the goods are not found.
    selectCollectProductName: ({ productName, ...asked }) =>
      page(
        unique(search(makers(), { productName }), 'productId').map((each) => ({
          productId: each.productId,
          productName: each.productName,
          baseUnitName: each.unitName,
          unitType: findGoods(each.productId)?.unitType,
        })),
        asked,
      ),
    // A team that works on several procedures of the product is listed once.
    selectCollectGroupName: ({ productId, groupName, ...asked }) =>
      page(
        unique(search(makers(), { productId, groupName }), 'groupId').map((each) => ({ groupId: each.groupId, groupName: each.groupName })),
        asked,
      ),
    selectCollectSortNo: ({ procedureName, groupId, productId, sortNo = '', ...asked }) => {
      // Procedure, team and product must all be strictly equal. The stored texts are then reduced
      // to their serial numbers.
      const numbers = makers()
        .filter((each) => each.procedureName === procedureName && each.groupId === groupId && each.productId === productId)
        .flatMap((each) => (each.sortNo ?? []).map((text) => readSortNo(text).serialNo));
      // Several procedures can hold the same number, so the set removes repeats. The search is by
      // part of the number: '12' also finds '112'.
      return page(
        [...new Set(numbers)].filter((number) => number.includes(sortNo)).map((number) => ({ sortNo: number })),
        asked,
      );
    },
    // Clearing the id after the spread makes sure that a sent id cannot turn a new box into a
    // change of an existing one. The update below keeps the id and otherwise makes the same call.
    saveRejectsCollect: (body) => void collect({ ...body, id: undefined }),
    updateRejectsCollect: (body) => void collect(body),
    cancelRejectsCollect: ({ id }) => cancelCollection(id),
    removeRejectsCollect: ({ id }) => removeCollection(id),
  },
} satisfies Handlers;
