/*
 * Tracks how much raw material each production order should use and has used. A feeding holds one
 * material of a line scheduling, split into shares by order, and the totals are not stored but
 * summed from the shares whenever a row is built. Used material is added only while the state is
 * TO_BE_FED, and the state changes to HAS_FED by itself once all shares are covered. The other
 * changes of state go through a move that checks the expected state first.
 */
import type { Feed, FeedingLine, FeedingRecord, FeedingShare, FeedingState } from '@/api/records/mom/feeding';
import { math } from '@/core/unit/money';
import { billNumber, daysAgo } from '../dates';
import { materialsOf } from '../equipment/materialBoms';
import { lineSchedulings, procedures, type StoredProcedure } from './production';
import { countTasks } from './tasks';
import { idsAfter, refuse } from '../record';

/** Raw materials for production: the planned and the used quantities. */

interface Share extends FeedingShare {
  feedingManagementId: string;
  feedingManagementItemId: string;
  planUse: number;
  alreadyUse: number;
}

export interface StoredFeeding extends FeedingLine {
  id: string;
  state: FeedingState;
  departmentId: string;
  shares: Share[];
}

const nextId = idsAfter(17_300);

/**
 * `material` is an index into the materials of the product. A missing material or scheduling
 * throws here, while the seeds are built. Each pair in `shares` is the planned and the used
 * quantity of one order.
 */
function seed(
  procedure: StoredProcedure,
  material: number,
  state: FeedingState,
  shares: [planned: number, used: number][],
  more: FeedingLine = {},
): StoredFeeding {
  const { lineSchedulingId, manufactureOrderId, productId, productName, manufactureSn, orderSn, prodLineId, productionLineName } =
    procedure;
  const scheduling = lineSchedulings.find((each) => each.lineSchedulingId === lineSchedulingId)!;
  const { productId: materialId, productName: materialName } = materialsOf(productId)[material]!;
  const id = nextId();
  return {
    id,
    state,
    lineSchedulingId,
    manufactureId: manufactureOrderId,
    productId,
    productName,
    manufactureSn,
    orderSn,
    materialId: String(materialId),
    materialName,
    unitName: '千克',
    unitType: 'Weight_Unit',
    receiveSn: billNumber('LL', id, daysAgo(1)),
    prodLineId,
    prodLineName: productionLineName,
    departmentId: scheduling.departmentId,
    groupId: scheduling.groupId,
    groupName: scheduling.groupName,
    startWorkTime: scheduling.startWorkTime,
    endWorkTime: scheduling.endWorkTime,
    shares: shares.map(([planUse, alreadyUse]) => ({
      feedingManagementId: nextId(),
      feedingManagementItemId: nextId(),
      planUse,
      alreadyUse,
    })),
    ...more,
  };
}

/**
 * The cast hides a failed search: without a procedure for one of these products, the first seed
 * that uses it would throw.
 */
const [tile, paint] = ['7002', '7003'].map((id) => procedures.find(({ productId }) => productId === id)!) as [
  StoredProcedure,
  StoredProcedure,
];

export const feedings: StoredFeeding[] = [
  seed(tile, 0, 'TO_BEGIN', [[120, 0]]),
  seed(paint, 0, 'TO_BEGIN', [[0.75, 0]], { groupName: undefined, receiveSn: undefined }),
  seed(tile, 1, 'TO_BE_FED', [[40, 12.5]]),
  // A material for two orders. One has used more than its share.
  seed(tile, 2, 'TO_BE_FED', [
    [6, 12],
    [4, 0],
  ]),
  seed(paint, 1, 'TO_BE_FED', [[10, 0]], { unitName: '桶', unitType: 'Quantity_Unit' }),
  // A completely used material, which waits to be closed
  seed(tile, 0, 'HAS_FED', [[80, 80]]),
  seed(paint, 0, 'CLOSED', [[5, 4.2]]),
];

export const findFeeding = (id: unknown): StoredFeeding =>
  feedings.find((feeding) => feeding.id === String(id)) ?? refuse('投料记录不存在，请刷新列表');

/** A material as lists show it. The client knows most states from its request, so only 'HAS_FED' is sent. */
export function feedingRow({ state, shares, departmentId: _department, ...row }: StoredFeeding): FeedingLine {
  // The shares are passed on as the stored array, not as a copy, so whoever changes them in the
  // row changes the feeding. The single item id is that of the first share.
  return {
    ...row,
    tabValue: state === 'HAS_FED' ? state : undefined,
    orderSnInfoDtoList: shares,
    planUse: math.add(...shares.map(({ planUse }) => planUse)),
    alreadyUse: math.add(...shares.map(({ alreadyUse }) => alreadyUse)),
    feedingManagementItemId: shares[0]?.feedingManagementItemId,
    feedingManagementIdList: shares.map(({ feedingManagementId }) => feedingManagementId),
    feedingManagementItemIdList: shares.map(({ feedingManagementItemId }) => feedingManagementItemId),
  };
}

/** The quantities of a material by order. */
export function feedingRecord(itemId: unknown): FeedingRecord {
  // The id of any share finds the whole feeding, and the record then lists all its shares. Unlike
  // the search by feeding id, this one doesn't convert the id, so it has to be a string.
  const feeding =
    feedings.find(({ shares }) => shares.some(({ feedingManagementItemId }) => feedingManagementItemId === itemId)) ??
    refuse('投料记录不存在，请刷新列表');
  // The totals are dropped, since the record gives the quantities for each order.
  const { planUse: _plan, alreadyUse: _used, ...row } = feedingRow(feeding);
  return {
    ...row,
    feedingManagementItemDtoList: feeding.shares.map(({ feedingManagementItemId: id, planUse, alreadyUse }) => ({
      id,
      materialName: feeding.materialName,
      planUse,
      alreadyUse,
    })),
  };
}

/** Moves a material to the next state: begun, fed, closed. */
export function move(id: unknown, from: FeedingState, to: FeedingState): void {
  const feeding = findFeeding(id);
  // Refuses a request that was based on an older state, for example when the material has been
  // closed in the meantime.
  if (feeding.state !== from) refuse('投料状态已变更，请刷新列表');
  feeding.state = to;
}

/** Adds used material. The orders get what they need, one after the other. The last one gets the surplus, which the user has confirmed. */
export function feed({ id, quantity, overUse, feedingManagementIdItemList: chosen }: Feed): void {
  const feeding = findFeeding(id);
  if (feeding.state !== 'TO_BE_FED') refuse('投料状态已变更，请刷新列表');
  // Written as a negation so that NaN is refused too, which `quantity <= 0` would let through.
  if (!(quantity > 0)) refuse('投料量必须大于0');
  const { planUse, alreadyUse } = feedingRow(feeding);
  // The surplus is measured against the open need of all orders together, not just the chosen
  // ones. With 40 planned and 12.5 used, 27.5 are open, so feeding 30 needs a confirmed surplus of
  // at least 2.5. A larger surplus than confirmed means that the numbers have changed since the
  // user saw them.
  if (math.subtract(quantity, Math.max(0, math.subtract(planUse, alreadyUse))) > overUse) refuse('投料量已变更，请核对后再投料');
  // Keeps the stored order of the shares, whatever the order in the request, and this decides who
  // is served first and who is last.
  const shares = feeding.shares.filter(({ feedingManagementItemId }) => chosen.includes(feedingManagementItemId));
  const last = shares.at(-1) ?? refuse('请选择投料的订单');
  let left = quantity;
  for (const share of shares) {
    // An order that is over its plan takes nothing, unless it is the last. With shares of 6
    // planned and 12 used, and 4 planned and 0 used, feeding 4 gives 0 to the first and 4 to the
    // second.
    const taken = share === last ? left : Math.min(left, Math.max(0, math.subtract(share.planUse, share.alreadyUse)));
    share.alreadyUse = math.add(share.alreadyUse, taken);
    left = math.subtract(left, taken);
  }
  // Looks at all shares, also those not chosen, so one open order keeps the material in TO_BE_FED.
  if (feeding.shares.every(({ planUse, alreadyUse }) => alreadyUse >= planUse)) feeding.state = 'HAS_FED';
}

// Only materials that have not begun count as tasks, two of them at the start.
countTasks('投料管理', () => feedings.filter(({ state }) => state === 'TO_BEGIN').length);
