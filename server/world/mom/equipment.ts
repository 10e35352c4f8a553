/*
 * Keeps replacement orders, maintenance orders and overhauls for devices in memory and moves them
 * through their states. Each change looks up the record by id, compares its state with the one the
 * caller expects, and only then writes to the stored object. Both kinds of orders share one shape
 * and the same functions, which take the list as an argument. A separate part works out which
 * parts the chosen components need.
 */
import type { Overhaul, OverhaulResult, OverhaulState, PlannedPart, PreventiveOrder } from '@/api/records/mom/equipment';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { countTasks } from './tasks';
import { devices, workingLines } from '../production/lines';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Maintenance plans for production devices, and the parts of devices. */

const nextId = idsAfter(17_800);

/**
 * The device must exist in `devices`, or the destructuring throws. The line may be missing: a
 * device outside the working lines gets undefined line fields.
 */
export const deviceOf = (equiNo: string) => {
  const line = workingLines().find((each) => each.devices?.some(({ deviceNum }) => deviceNum === equiNo));
  const { assetsName: equiName } = devices.find(({ assetsNo }) => assetsNo === equiNo)!;
  return { equiName, equiNo, lineMasterName: line?.productionLineName, lineMasterId: line?.productionLineId };
};

export interface StoredOrder extends PreventiveOrder {
  id: string;
  status: string;
}

/**
 * `days` counts how long the order is overdue, so the plan date lies that far in the past. With 2,
 * the plan date is two days ago and `days` is 2. With -1, the plan date is tomorrow and `days`
 * stays at 0.
 */
const order = (status: string, equiNo: string, equiComponentName: string, days: number, more: PreventiveOrder = {}): StoredOrder => ({
  id: nextId(),
  status,
  equiComponentName,
  ...deviceOf(equiNo),
  planDate: inDays(-days),
  days: Math.max(0, days),
  ...more,
});

/**
 * This runs before the body of `order`, so the bill number uses up an id of its own and doesn't
 * match the id of the order.
 */
const changed = (more: PreventiveOrder): PreventiveOrder => ({ replaceSn: billNumber('GH', nextId()), ...more });
const kept = (more: PreventiveOrder): PreventiveOrder => ({ maintenanceNo: billNumber('YB', nextId()), ...more });

/**
 * The seeds cover overdue, due today and not yet due, and also an order without quantities and one
 * with an empty picture entry.
 */
export const replacements: StoredOrder[] = [
  order('TO_BE_REPLACED', 'QM-01', '主轴承', 2, changed({ currentNum: 1, totalNum: 4, prodLineImgUrl: 'sample.png' })),
  order('TO_BE_REPLACED', 'YZ-01', '液压密封圈', 0, changed({ currentNum: 0, totalNum: 12 })),
  order(
    'TO_BE_REPLACED',
    'GY-01',
    '窑尾传动链条与张紧轮组件（含销轴、滚子）',
    -3,
    changed({ days: undefined, currentNum: undefined, totalNum: undefined }),
  ),
  order(
    'REPLACED',
    'CC-01',
    '离合器摩擦片',
    9,
    changed({ currentNum: 2, totalNum: 2, description: '旧片磨损 3 毫米', pictureUrlList: ['sample.png', ''] }),
  ),
  // An order with many pictures
  order('REPLACED', 'JB-01', '搅拌桨', 20, changed({ pictureUrlList: Array.from({ length: 4 }, () => 'sample.png') })),
];

export const maintenances: StoredOrder[] = [
  order('TO_BE_MAINTAINED', 'QM-01', '减速箱', 1, kept({ equiMaintenanceMethod: '更换齿轮油，清洗滤芯' })),
  order('TO_BE_MAINTAINED', 'GZ-01', '灌装阀', 0, kept({ equiMaintenanceMethod: undefined, days: undefined })),
  order('TO_BE_MAINTAINED', 'YZ-02', '压机导柱', -1, kept({ equiMaintenanceMethod: '加注锂基脂' })),
  order(
    'MAINTAINED',
    'CC-01',
    '滑块',
    6,
    kept({ endtime: dateTime(daysAgo(5)), equiMaintenanceMethod: '调整间隙', description: '间隙 0.05 毫米' }),
  ),
];

/**
 * Ids are stored as strings, so a number from a request is converted before it is compared.
 */
const findOrder = (orders: StoredOrder[], id: unknown): StoredOrder =>
  orders.find((each) => each.id === String(id)) ?? refuse('该单据不存在或已被删除');

/**
 * The pair holds the expected state and the new one, in this order. An order that is already
 * finished no longer has the waiting state, so a second call is refused.
 */
export function finishOrder(orders: StoredOrder[], id: unknown, [waiting, done]: [string, string]): void {
  const found = findOrder(orders, id);
  if (found.status !== waiting) refuse('单据状态已变更，请刷新后重试');
  // Finishing counts as replacing all pieces: 1 of 4 becomes 4 of 4. Without a total, `currentNum`
  // is left as it was.
  Object.assign(found, { status: done, endtime: dateTime(), ...(found.totalNum && { currentNum: found.totalNum }) });
}

/**
 * Works in any state, also after the order is finished. The id is taken out first, so the stored
 * string isn't overwritten by the one from the request. A field that is present but undefined
 * clears the old value.
 */
export const noteOrder = (orders: StoredOrder[], { id, ...note }: Pick<PreventiveOrder, 'id' | 'description' | 'pictureUrlList'>): void =>
  void Object.assign(findOrder(orders, id), note);

// Overhauls

export type StoredOverhaul = Overhaul & { id: string; status: OverhaulState; lineMasterId?: string };

/**
 * The number of the overhaul is made from its own id and its creation date, unlike the numbers of
 * the orders above. An unknown user leaves the staff name undefined.
 */
const overhaul = (status: OverhaulState, equiNo: string, createUser: string, days: number, more: Overhaul = {}): StoredOverhaul => {
  const id = nextId();
  const date = daysAgo(days, '10:30');
  return {
    id,
    status,
    ...deviceOf(equiNo),
    createUser,
    staffName: findStaff(createUser)?.staffName,
    createDate: dateTime(date),
    overhaulNo: billNumber('JX', id, date),
    ...more,
  };
};

export const overhauls: StoredOverhaul[] = [
  overhaul('WAIT_START', 'QM-01', 'cuiyongsheng', 0),
  overhaul('WAIT_START', 'YZ-02', 'zhongjianhua', 1),
  // An overhaul without a person, for a device that belongs to no line
  overhaul('WAIT_START', 'JB-02', '', 2, { staffName: undefined }),
  overhaul('UNDERWAY', 'GY-01', 'tanqiming', 3),
  overhaul('END', 'CC-01', 'zhongjianhua', 12, { resultType: 'NORMAL' }),
  overhaul('END', 'GZ-01', 'tanqiming', 15, { resultType: 'ABNORMAL', description: '三号阀体有裂纹，已安排更换' }),
];

/**
 * The caller names both states, and nothing here checks that `to` is a sensible successor of
 * `from`. The result is optional, because spreading undefined adds nothing.
 */
export function moveOverhaul(id: unknown, from: OverhaulState, to: OverhaulState, result?: Omit<OverhaulResult, 'id'>): void {
  const found = overhauls.find((each) => each.id === String(id)) ?? refuse('该单据不存在或已被删除');
  if (found.status !== from) refuse('单据状态已变更，请刷新后重试');
  Object.assign(found, { status: to, ...result });
}

// Components of devices

export const components = [
  { mainComponentId: '501', mainComponent: '主轴', parts: ['601', '602'] },
  { mainComponentId: '502', mainComponent: '传动箱', parts: ['602', '603'] },
  { mainComponentId: '503', mainComponent: '液压站', parts: ['603'] },
];

/**
 * Components refer to these ids, and a part can belong to several of them. `perComponent` becomes
 * the planned quantity and is not summed up: with components 501 and 502 and part 602 chosen, the
 * plan has two rows of 3, one for each component.
 */
export const parts = [
  { partsComponentId: '601', partsComponent: '轴承 6204', unitName: '个', perComponent: 2 },
  { partsComponentId: '602', partsComponent: '骨架油封', unitName: '个', perComponent: 3 },
  { partsComponentId: '603', partsComponent: '液压油', unitName: '升', perComponent: 12.5 },
];

/** The parts that the chosen components need, with their quantities. */
export const plannedParts = (mainIds: string[] = [], partIds: string[] = []): PlannedPart[] =>
  components
    .filter(({ mainComponentId }) => mainIds.includes(mainComponentId))
    .flatMap(({ mainComponent, parts: own }) =>
      parts
        .filter(({ partsComponentId }) => partIds.includes(partsComponentId) && own.includes(partsComponentId))
        .map(({ perComponent: planQuantity, ...part }) => ({ ...part, mainComponent, planQuantity })),
    );

countTasks('预防式更换', () => replacements.filter(({ status }) => status === 'TO_BE_REPLACED').length);
countTasks('预防式保养', () => maintenances.filter(({ status }) => status === 'TO_BE_MAINTAINED').length);
// An overhaul that is underway no longer counts as a task.
countTasks('设备检修', () => overhauls.filter(({ status }) => status === 'WAIT_START').length);
