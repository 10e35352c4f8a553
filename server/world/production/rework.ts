import type { ReworkDispatch } from '@/api/records/afterSale/repairs';
import type {
  DefectiveOrder,
  Dismantled,
  DismantlingProduct,
  DismantlingTask,
  FloorTask,
  ReworkProgress,
  WorkProduct,
} from '@/api/records/production/rework';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods, type Goods, namesOf } from '../goods';
import { idsAfter, refuse } from '../record';
import { repairs, reworks } from '../afterSale/repairs';
import { awaitInspection } from '../quality/goods';
import { documents } from '../receiving/stockIn';
import { isLeaving, planLine, plans, planStockOut, type StockOutPlan } from '../issuing/stockOut';
import { stockOf } from '../stock';

/** Defective goods that the company repairs, and scrap that it dismantles. Both are issued from the warehouses, and the results return. */

const moved = '单据状态已变更，请刷新后重试';
const nextId = idsAfter(84_000);

/** The data of a product in production. */
export const workProduct = (goods: Goods): WorkProduct => ({
  ...namesOf(goods),
  productId: goods.productId,
  sourceProductId: goods.productId,
  goodsId: goods.classId,
  brandId: goods.brandId,
  productImg: goods.pic1,
  unitType: goods.unitType,
  unitName: goods.baseUnitName,
  stock: stockOf(goods.productId),
});

/** Reads goods from a text such as "productId quantity, …". */
const goodsOf = (text: string): WorkProduct[] =>
  text.split(', ').map((entry) => {
    const [productId, planNum] = entry.split(' ');
    return { ...workProduct(findGoods(productId)!), planNum };
  });

/** The plans to issue the goods of each document, by its number. */
const leaving = new Map<string, StockOutPlan>();

function sendOut(planType: 'DEFECTIVE_REWORK' | 'DISMANTLING', number: string, goods: WorkProduct[], dispatch: ReworkDispatch): void {
  const lines = goods.map(({ productId, sourceProductId = productId, planNum }) => planLine(String(sourceProductId), Number(planNum)));
  const more = { sourceFromNumber: number, customerName: dispatch.groupName, ...(planType === 'DEFECTIVE_REWORK' && { reworkNo: number }) };
  leaving.set(number, planStockOut(planType, lines, more));
}

const issuedOf = (plan: StockOutPlan | undefined, place: number): number => {
  const { outPlanCount, untreadCount } = plan?.storageOutPlanItemList[place] ?? {};
  return math.subtract(outPlanCount, untreadCount);
};

// Defective goods

export const defectiveOrders: DefectiveOrder[] = [];

/** The progress of a rework. The team begins when the goods are issued, and ends when they are back in the warehouse. */
function progressOf({ tabValue, defectiveNo }: DefectiveOrder): ReworkProgress | undefined {
  const plan = leaving.get(String(defectiveNo));
  if (tabValue !== 'DISPATCHED' || !plan) return tabValue;
  const hasLeft = plan.storageOutPlanItemList.some((_item, place) => issuedOf(plan, place) > 0);
  const isExpected = documents.some(({ kind, status, warehousingPlanSn }) => {
    return kind === 'plan' && status !== 'CLOSED' && warehousingPlanSn === defectiveNo;
  });
  if (isLeaving(plan) && !hasLeft) return 'DISPATCHED';
  return isLeaving(plan) || isExpected ? 'PRODUCE' : 'CLOSED';
}

export const currentDefectives = (): DefectiveOrder[] => defectiveOrders.map((order) => ({ ...order, tabValue: progressOf(order) }));

/** Adds the product's own data to a line, as clients send only a part of them. */
const known = <Line extends WorkProduct>(line: Line): Line => {
  const productId = line.sourceProductId ?? line.productId;
  return { ...workProduct(findGoods(productId) ?? refuse('商品不存在')), ...line, productId };
};

const withIds = (products: DefectiveOrder['products']): DefectiveOrder['products'] =>
  (products ?? []).map((line) => ({ ...known(line), defectiveProductId: line.defectiveProductId ?? nextId() }));

const waitingOrder = (id: unknown): DefectiveOrder => {
  const order = defectiveOrders.find(({ defectiveId }) => String(defectiveId) === String(id));
  return order?.tabValue === 'WAIT_DISPATCHED' ? order : refuse(moved);
};

export function addDefective(products: DefectiveOrder['products'], createUser: string, date = new Date()): DefectiveOrder {
  const defectiveId = nextId();
  const order: DefectiveOrder = {
    defectiveId,
    defectiveNo: billNumber('FG', defectiveId.slice(-4), date),
    tabValue: 'WAIT_DISPATCHED',
    createUser,
    createDate: dateTime(date),
    products: withIds(products),
  };
  defectiveOrders.unshift(order);
  return order;
}

export const changeDefective = (id: unknown, products: DefectiveOrder['products']): void =>
  void Object.assign(waitingOrder(id), { products: withIds(products) });

export const cancelDefective = (id: unknown): void => void Object.assign(waitingOrder(id), { tabValue: 'INVALID' });

export function removeDefective(id: unknown): void {
  const place = defectiveOrders.findIndex(({ defectiveId, tabValue }) => String(defectiveId) === String(id) && tabValue === 'INVALID');
  if (place < 0) refuse(moved);
  defectiveOrders.splice(place, 1);
}

export function dispatchDefective({ products, ...dispatch }: ReworkDispatch & { products: unknown[] }): void {
  const found = defectiveOrders.find((order) => order.products?.some((line) => products.includes(line.defectiveProductId)));
  const order = waitingOrder(found?.defectiveId);
  Object.assign(order, dispatch, { tabValue: 'DISPATCHED' });
  sendOut('DEFECTIVE_REWORK', String(order.defectiveNo), order.products ?? [], dispatch);
}

// Rework, scrap and repairs for customers, as the workshop sees them

const repairProgress: Record<string, ReworkProgress | undefined> = {
  Sale_Return_Already_Dispatching: 'PRODUCE',
  Sale_Return_Repaired: 'CLOSED',
  Sale_Return_Already_Return_Second: 'CLOSED',
};

type StoredTask = FloorTask & { tabValue?: ReworkProgress };

export function floorTasks(): StoredTask[] {
  const ownGoods = currentDefectives()
    .filter(({ groupId }) => groupId)
    .map(({ defectiveId: id, defectiveNo: billNo, ...order }): StoredTask => ({ ...order, id, billNo, workType: 'DEFECTIVE' }));
  const repaired = reworks
    .filter(({ reworkState }) => reworkState === 'ALREADY_DISPATCH')
    .map(({ reworkRepairNo: billNo, reworkState: _state, productBOS, createDate, ...repair }): StoredTask => {
      const bill = repairs.find(({ id }) => id === repair.id);
      const hasBegun = String(repair.startWorkTime) <= dateTime();
      return {
        ...repair,
        billNo,
        workType: 'REPAIR',
        createDate: createDate ? dateTime(new Date(createDate)) : undefined,
        tabValue: hasBegun ? repairProgress[bill?.repairFlag ?? ''] : 'DISPATCHED',
        products: (productBOS ?? []).map(({ quantity: planNum, ...product }) => ({ ...product, planNum })),
      };
    });
  return [...ownGoods, ...repaired];
}

// Scrap

export const dismantlings: DismantlingTask[] = [];

/** A task, with the quantities that were issued so far. */
const currentTask = ({ product, ...task }: DismantlingTask): DismantlingTask => {
  const plan = leaving.get(String(task.dismantlingNo));
  return { ...task, product: plan ? product?.map((line, place) => ({ ...line, receiveNum: issuedOf(plan, place) })) : product };
};

export const currentDismantlings = (): DismantlingTask[] => dismantlings.map(currentTask);

const taskIn = (state: ReworkProgress, id: unknown): DismantlingTask => {
  const task = dismantlings.find(({ dismantlingId }) => String(dismantlingId) === String(id));
  return task?.tabValue === state ? task : refuse(moved);
};

const asScrap = (lines: WorkProduct[]): DismantlingProduct[] =>
  lines.map((line) => ({ ...known(line), dismantlingProductId: (line as DismantlingProduct).dismantlingProductId ?? nextId() }));

export function addDismantling(lines: WorkProduct[], createUser: string, date = new Date()): DismantlingTask {
  const dismantlingId = nextId();
  const task: DismantlingTask = {
    dismantlingId,
    dismantlingNo: billNumber('CJ', dismantlingId.slice(-4), date),
    tabValue: 'WAIT_DISPATCHED',
    isStart: true,
    createUser,
    createDate: dateTime(date),
    productBOS: asScrap(lines),
  };
  dismantlings.unshift(task);
  return task;
}

export const changeDismantling = (id: unknown, lines: WorkProduct[]): void =>
  void Object.assign(taskIn('WAIT_DISPATCHED', id), { productBOS: asScrap(lines) });

export function cancelDismantling(id: unknown): void {
  const task = taskIn('WAIT_DISPATCHED', id);
  if (!task.isStart) refuse('该单据不能取消');
  Object.assign(task, { tabValue: 'INVALID', deleteSign: true });
}

export function removeDismantling(id: unknown): void {
  const task = taskIn('INVALID', id);
  if (!task.deleteSign) refuse('该单据不能删除');
  dismantlings.splice(dismantlings.indexOf(task), 1);
}

export function dispatchDismantling({ products, ...dispatch }: ReworkDispatch & { products: unknown[] }): DismantlingTask {
  const found = dismantlings.find(({ productBOS }) => productBOS?.some((line) => products.includes(line.dismantlingProductId)));
  const task = taskIn('WAIT_DISPATCHED', found?.dismantlingId);
  const scrap = task.productBOS ?? [];
  const product = scrap.map((line) => ({ ...line, dismantlingManufactureId: nextId(), receiveNum: 0, produceNum: 0 }));
  Object.assign(task, dispatch, { tabValue: 'DISPATCHED', product });
  sendOut('DISMANTLING', String(task.dismantlingNo), scrap, dispatch);
  return task;
}

/** Dismantles a part of the scrap. The parts wait for their storage. */
export function dismantle({ dismantlingId, dismantlingProductId, produceNum, dtos }: Dismantled): void {
  const task = taskIn('DISPATCHED', dismantlingId);
  const isMeant = (line: DismantlingProduct): boolean => line.dismantlingProductId === dismantlingProductId;
  const scrap = task.product?.find(isMeant) ?? refuse('废品不在拆解任务中');
  const { receiveNum } = currentTask(task).product!.find(isMeant)!;
  const done = math.add(scrap.produceNum, produceNum);
  if (done > math.subtract(receiveNum)) refuse('拆解量不能大于出库量');
  scrap.produceNum = done;
  const parts = dtos.map(({ productId: sourceProductId, planNum: outPlanCount }) => ({ sourceProductId, outPlanCount }));
  awaitInspection(String(task.dismantlingNo), parts, { type: 'IN_PRODUCTION_DISMANTLING', createUser: task.createUser });
}

/** Closes a task. Scrap that was not issued stays in the warehouse. */
export function closeDismantling(id: unknown): void {
  const task = taskIn('DISPATCHED', id);
  const plan = leaving.get(String(task.dismantlingNo));
  Object.assign(task, { tabValue: 'CLOSED', product: currentTask(task).product });
  if (plan && isLeaving(plan)) plans.splice(plans.indexOf(plan), 1);
  leaving.delete(String(task.dismantlingNo));
}

// The first records

const group = { departmentId: '50603', departmentName: '生产部 / 返修组', groupId: '50603', groupName: '返修组' };
const warehouse = { inputWarehouseId: '8001', inputWarehouseName: '成品仓' };
const keepers = [
  { staffId: '613', staffName: '吴晓梅', type: 'STORAGE' },
  { staffId: '632', staffName: '魏子涵', type: 'QUALITY_CONTROL' },
];
const dispatchOn = (date: string): ReworkDispatch => ({
  ...group,
  ...warehouse,
  schedulingId: '8101',
  schedulingName: '早班',
  date,
  startWorkTime: `${date} 08:00`,
  endWorkTime: `${date} 16:00`,
  dispatchs: keepers,
});

const rework = (text: string, days: number, more: Partial<DefectiveOrder> = {}): DefectiveOrder =>
  Object.assign(addDefective(goodsOf(text), 'dongweidong', daysAgo(days, '10:20')), more);
rework('7005 6', 20, { tabValue: 'INVALID' });
rework('7001 12', 12, { ...dispatchOn(inDays(-11)), tabValue: 'CLOSED' });
rework('7002 20, 7207 3', 4, { ...dispatchOn(inDays(-3)), tabValue: 'PRODUCE' });
const sent = rework('7207 2', 2);
dispatchDefective({
  ...dispatchOn(inDays(1)),
  dispatchs: undefined,
  products: sent.products!.map(({ defectiveProductId }) => defectiveProductId),
});
// The platform leaves out empty fields.
rework('7002 5', 2, { createUser: undefined, createDate: undefined });
rework('7207 4, 7001 8', 1);

const scrap = (text: string, days: number, more: Partial<DismantlingTask> = {}): DismantlingTask =>
  Object.assign(addDismantling(goodsOf(text), 'dongweidong', daysAgo(days, '14:05')), more);
/** Adds a task whose goods are already issued. `steps` is "received dismantled" for each line. */
const begun = (text: string, days: number, steps: string, tabValue: ReworkProgress): void => {
  const task = scrap(text, days, { ...dispatchOn(inDays(1 - days)), tabValue });
  task.product = task.productBOS!.map((line, place) => {
    const [receiveNum, produceNum] = steps.split(', ')[place]!.split(' ');
    return { ...line, dismantlingManufactureId: nextId(), receiveNum, produceNum };
  });
};
scrap('7004 3', 30, { tabValue: 'INVALID', deleteSign: true });
scrap('7005 2', 28, { tabValue: 'INVALID', deleteSign: false });
begun('7212 40', 15, '40 40', 'CLOSED');
// One is finished, one has dismantled all received goods, and one has begun with its second line.
begun('7005 10', 6, '10 10', 'DISPATCHED');
begun('7212 20', 5, '10 10', 'DISPATCHED');
begun('7004 6, 7003 12.5', 4, '6 6, 10 4.5', 'DISPATCHED');
const planned = scrap('7005 8', 3);
dispatchDismantling({ ...dispatchOn(inDays(0)), products: planned.productBOS!.map(({ dismantlingProductId }) => dismantlingProductId) });
// These two plans come after the earlier ones.
plans.push(...plans.splice(0, 2));
// Materials are already prepared for this task, so it can't be cancelled.
scrap('7003 30.5', 2, { isStart: false });
scrap('7212 12, 7005 4', 1);
