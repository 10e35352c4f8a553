import type { Relocation, RemoteTransfer, RemoteTransferItem, RemoteTransferState } from '@/api/records/issuing/remoteTransfers';
import { math } from '@/core/unit/money';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import { approver, decide, tellAsked, withhold } from '../approvals';
import { ownCompany } from '../companies';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { plans as localTransfers } from './transferLocal';
import { projects } from '../projects';
import { idsAfter, refuse } from '../record';
import { grades, stocksOf } from '../stock';
import { documents } from '../receiving/stockIn';
import { isLeaving, planLine, plans, planStockOut, type StockOutPlan } from './stockOut';
import { offSiteWarehouses, warehouses } from '../warehouses';

/** Goods that are moved to warehouses elsewhere, and materials that are moved to installation sites. */

interface StoredItem extends RemoteTransferItem {
  remoteTransferItemId: string;
  sourceProductId: string;
}

export interface StoredTransfer extends RemoteTransfer {
  remoteTransferId: string;
  remoteTransferSn: string;
  status: RemoteTransferState;
  items: StoredItem[];
  /** The warehouse's plan for issuing the goods. */
  plan?: StockOutPlan;
}

export interface StoredRelocation extends Relocation {
  relocationState: RemoteTransferState;
  transfer: StoredTransfer;
}

export const remoteTransfers: StoredTransfer[] = [];
export const relocations: StoredRelocation[] = [];

const nextId = idsAfter(5600);

const allWarehouses = [...warehouses, ...offSiteWarehouses].map(({ childrenWarehouse: _below, ...warehouse }) => ({
  ...warehouse,
  nature: offSiteWarehouses.some(({ warehouseId }) => warehouseId === warehouse.warehouseId) ? 'OFF_SITE' : 'LOCAL',
}));

/** All warehouses, or those that can be the target for a warehouse of this type: goods from here go elsewhere. */
export const warehousesFor = ({ warehouseId, nature, warehouseName = '' }: Record<string, any>) =>
  allWarehouses.filter(
    (warehouse) =>
      warehouse.warehouseName.includes(warehouseName) &&
      warehouse.warehouseId !== String(warehouseId) &&
      (!nature || [nature, warehouse.nature].includes('OFF_SITE')),
  );

// Goods

export const gradesOf = (id: unknown) =>
  grades.filter(({ productId }) => productId === String(id)).map(({ productId: _product, ...grade }) => grade);

export function createItem(
  productId: string,
  planQuantity: number,
  more: Omit<RemoteTransferItem, 'remoteTransferItemId' | 'sourceProductId'> = {},
): StoredItem {
  const goods = findGoods(productId)!;
  const { baseUnitName: unitName, unitType, pic1: productImg, classId: goodsId } = goods;
  return {
    ...namesOf(goods),
    remoteTransferItemId: nextId(),
    productId,
    sourceProductId: productId,
    sourceCompanyId: ownCompany,
    goodsId,
    unitName,
    unitType,
    productImg,
    stockType: 'QUALIFIED',
    planQuantity,
    transferQuantity: 0,
    ...more,
  };
}

/** The free stock of a product or grade in a warehouse. The quantities of open transfers are subtracted. */
export function availableIn(
  warehouseId: unknown,
  productId: string,
  { stockType = 'QUALIFIED', gradeProductId }: Pick<RemoteTransferItem, 'stockType' | 'gradeProductId'> = {},
): number {
  const isOfGrade = (goods: Pick<RemoteTransferItem, 'gradeProductId'>): boolean =>
    !gradeProductId || String(goods.gradeProductId) === String(gradeProductId);
  const held = stocksOf(stockType).filter(
    (stock) => stock.topId === String(warehouseId) && stock.productId === productId && isOfGrade(stock),
  );
  const itemsFrom = <Item>(transfers: { warehouseOutId?: unknown; status?: string; items?: Item[] }[], states: string[]): Item[] =>
    transfers
      .filter((transfer) => states.includes(transfer.status ?? '') && String(transfer.warehouseOutId) === String(warehouseId))
      .flatMap(({ items }) => items ?? []);
  const asked = [
    ...itemsFrom(remoteTransfers, ['WAIT_SUBMIT', 'PENDING']),
    ...itemsFrom(localTransfers, ['PENDING', 'APPROVED']).map((item) => ({ ...item, planQuantity: item.remainingQuantity })),
  ].filter((item) => String(item.sourceProductId) === productId && item.stockType === stockType && isOfGrade(item));
  return math.subtract(math.add(...held.map(({ stock }) => stock)), ...asked.map(({ planQuantity }) => planQuantity));
}

// Transfers

export function createTransfer(
  status: RemoteTransferState,
  items: StoredItem[],
  more: Omit<RemoteTransfer, 'remoteTransferId' | 'remoteTransferSn' | 'status' | 'items'> = {},
): StoredTransfer {
  const remoteTransferId = nextId();
  const transfer: StoredTransfer = {
    remoteTransferId,
    remoteTransferSn: billNumber('YK', remoteTransferId),
    status,
    companyId: ownCompany,
    warehouseOutId: '8001',
    warehouseOutName: '成品仓',
    warehouseInputId: '8101',
    warehouseInputName: '华东中转仓',
    createUser: 'zhoujianguo',
    businessTime: dateTime(),
    ...more,
    items,
  };
  if (['WAIT_SUBMIT', 'WAIT_RELOCATION'].includes(status)) withhold(transfer.remoteTransferSn);
  return tellAsked(transfer, transfer.remoteTransferSn);
}

const vehicleOf = ({ logisticsType, carSn, driverName, driverTel, ...transfer }: RemoteTransfer) => ({
  logisticsCompanyType: logisticsType ?? 'NO_VEHICLE',
  plateStatus: 'CAR_NOT_ARRIVED',
  plateNumber: carSn || (isPlatformLogistics(logisticsType ?? '') ? '沪A·K5508' : undefined),
  driverName,
  driverTel,
  senderName: transfer.senderName,
  senderTel: transfer.senderTel,
  senderAddress: transfer.senderAddress,
  receiverName: transfer.receiverName,
  receiverTel: transfer.receiverTel,
  receiverAddress: transfer.receiverAddress,
});

/** Plans the issue of an approved transfer. */
export function release(transfer: StoredTransfer): void {
  const { remoteTransferSn: moveBillNo, warehouseOutId, warehouseOutName, warehouseInputName, items } = transfer;
  const lines = items.map(({ sourceProductId, planQuantity, gradeProductId, diameterRangeStr, lengthRangeStr }) => ({
    ...planLine(sourceProductId, Number(planQuantity)),
    gradeProductId,
    diameterRangeStr,
    lengthRangeStr,
  }));
  transfer.status = 'APPROVED';
  transfer.plan = planStockOut('MOVE_STOCK', lines, {
    sourceFromNumber: moveBillNo,
    moveBillNo,
    outStockId: String(warehouseOutId),
    outStockName: warehouseOutName,
    inStockName: warehouseInputName,
    ...vehicleOf(transfer),
  });
}

/** Changes the vehicle in the warehouse's plan, too. */
export function changeVehicle(transfer: StoredTransfer): void {
  if (transfer.plan) Object.assign(transfer.plan, vehicleOf(transfer));
}

/** Updates a transfer by the progress of the warehouses. */
function follow(transfer: StoredTransfer): void {
  const { plan, items, remoteTransferSn, logisticsType } = transfer;
  if (!plan) return;
  const lines = plan.storageOutPlanItemList;
  items.forEach((item, index) => {
    item.transferQuantity = math.subtract(lines[index]?.['outPlanCount'], lines[index]?.['untreadCount']);
    if (item.convertRatio) item.convertTransferQuantity = math.multiply(item.transferQuantity, item.convertRatio);
  });
  const expected = documents.filter(({ kind, warehousingPlanSn }) => kind === 'plan' && warehousingPlanSn === remoteTransferSn);
  const isIn = expected.length > 0 && expected.every(({ status }) => status === 'CLOSED');
  transfer.status = isLeaving(plan) ? 'APPROVED' : isIn ? 'INPUT_CLOSING' : 'OUT_CLOSING';
  if (expected[0])
    transfer.checkingSn = needsVehicle(logisticsType ?? '') ? billNumber('TY', plan.storageOutPlanId) : expected[0]['inStockPlanSn'];
}

/** All transfers, in the state that the warehouses have reached. */
export function currentTransfers(): StoredTransfer[] {
  [...remoteTransfers, ...relocations.map(({ transfer }) => transfer)].forEach(follow);
  relocations.forEach((relocation) => void (relocation.relocationState = relocation.transfer.status));
  return remoteTransfers;
}

export function findTransfer(id: unknown): StoredTransfer {
  const all = [...currentTransfers(), ...relocations.map(({ transfer }) => transfer)];
  return (
    all.find(({ remoteTransferId, remoteTransferSn }) => [remoteTransferId, remoteTransferSn].includes(String(id))) ??
    refuse('单据不存在或已被处理')
  );
}

/** Finds transfers. All must be in one of the given states, since a colleague may have been faster. */
export function transfersIn(ids: unknown, ...states: RemoteTransferState[]): StoredTransfer[] {
  const found = [ids].flat().map(findTransfer);
  return found.every(({ status }) => states.includes(status)) ? found : refuse('单据状态已变更，请刷新后重试');
}

// Materials for installations

function createRelocation(place: number, transfer: StoredTransfer): StoredRelocation {
  const { projectNo, customerId } = projects[place]!;
  return {
    relocationNo: billNumber('AZ', transfer.remoteTransferId),
    relocationState: transfer.status,
    customerId,
    createDate: dateTime(),
    projectSn: projectNo,
    belongProductName: '整体卫浴 2.4㎡',
    quantity: 12,
    plateStatus: 'CAR_NOT_FIX',
    transfer,
  };
}

/** The functions that put the materials of a transfer back on their list. */
const returns = new Map<StoredTransfer, () => void>();

/** Ends a transfer that was cancelled or refused. */
export function expire(transfer: StoredTransfer): void {
  transfer.status = 'EXPIRED';
  returns.get(transfer)?.();
  returns.delete(transfer);
}

/** Sends some of an installation's materials. The rest waits for another transfer. */
export function sendMaterial(
  transfer: StoredTransfer,
  quantities: { remoteTransferItemId: unknown; transferQuantity: unknown }[],
  more: RemoteTransfer,
): void {
  const relocation = relocations.find((entry) => entry.transfer === transfer)!;
  const sent = quantities.map(({ remoteTransferItemId, transferQuantity }) => {
    const item = transfer.items.find((line) => line.remoteTransferItemId === String(remoteTransferItemId));
    const quantity = Number(transferQuantity);
    if (!item || quantity > math.subtract(item.planQuantity, item.transferQuantity)) throw '发货量不能大于未移库量';
    return { item, quantity };
  });
  const ratio = ({ convertRatio }: StoredItem, quantity: number) => convertRatio && math.multiply(quantity, convertRatio);
  const move = (item: StoredItem, quantity: number): void => {
    item.transferQuantity = math.add(item.transferQuantity, quantity);
    item.convertTransferQuantity = ratio(item, Number(item.transferQuantity));
  };
  const items = sent.map(({ item, quantity }) => {
    move(item, quantity);
    const own = { remoteTransferItemId: nextId(), planQuantity: quantity, transferQuantity: 0 };
    return { ...item, ...own, convertPlanNum: ratio(item, quantity), convertTransferQuantity: 0 };
  });
  const { warehouseOutId, warehouseOutName, warehouseInputId, warehouseInputName, sourceRemoteType } = transfer;
  const way = { warehouseOutId, warehouseOutName, warehouseInputId, warehouseInputName, sourceRemoteType };
  const shipped = createTransfer('PENDING', items, { ...way, ...more });
  const { relocationNo, projectSn, customerId, belongProductName, quantity, createDate } = relocation;
  const facts = { relocationNo, projectSn, customerId, belongProductName, quantity, createDate };
  relocations.unshift({ ...facts, plateStatus: 'CAR_NOT_ARRIVED', relocationState: 'PENDING', transfer: shipped });
  const isDone = transfer.items.every((item) => math.subtract(item.planQuantity, item.transferQuantity) <= 0);
  if (isDone) relocations.splice(relocations.indexOf(relocation), 1);
  returns.set(shipped, () => {
    sent.forEach(({ item, quantity: count }) => move(item, -count));
    if (!relocations.includes(relocation)) relocations.push(relocation);
  });
}

// The first records

const sender = { senderId: '611', senderName: '吴晓梅', senderTel: '13900138481', senderAddress: '上海市 上海市 嘉定区 米泉路118号' };
const receiver = {
  receiverId: '612',
  receiverName: '郑海',
  receiverTel: '13900138518',
  receiverAddress: '江苏省 苏州市 昆山市 花桥镇绿地大道88号',
};
const hired = { logisticsType: 'ECTOCYST', carSn: '苏E·88P16', driverId: '4303', driverName: '邵师傅', driverTel: '13700004303' };
const terms = { transType: 1, unitTransType: '吨', transQuantity: 12.5, pubTransFee: 1800 };
const platform = { logisticsType: 'KOLTARUNDO', logisticsCompanyName: '柯塔润达', ...terms };
const earlier = (days: number) => ({ businessTime: dateTime(daysAgo(days, '10:20')) });

const [long, short] = gradesOf('7305');

function fill(): void {
  remoteTransfers.push(
    // One product in two grades
    createTransfer('WAIT_SUBMIT', [createItem('7305', 60, long), createItem('7305', 25, short), createItem('7003', 12.5)]),
    createTransfer('WAIT_SUBMIT', [createItem('7001', 320)], { ...earlier(1), ...sender, ...receiver, ...hired }),
    createTransfer('PENDING', [createItem('7002', 90), createItem('7005', 24)], { ...earlier(1), ...sender, ...receiver, ...hired }),
    // A transfer without an author or a vehicle
    createTransfer('PENDING', [createItem('7200', 400)], { ...earlier(2), createUser: undefined, warehouseInputName: undefined }),
    createTransfer('EXPIRED', [createItem('7301', 80)], earlier(6)),
    createTransfer('OUT_CLOSING', [createItem('7104', 120, { transferQuantity: 96 })], {
      ...earlier(4),
      ...sender,
      ...receiver,
      ...hired,
      checkingSn: billNumber('TY', 5571, daysAgo(4)),
    }),
    createTransfer('INPUT_CLOSING', [createItem('7600', 40, { transferQuantity: 40 })], {
      ...earlier(9),
      logisticsType: 'EXPRESS_DELIVERY',
      checkingSn: billNumber('RJ', 5560, daysAgo(9)),
    }),
  );
  // Adds a transfer for each plan that already waits in the warehouse.
  for (const plan of plans.filter(({ planType }) => planType === 'MOVE_STOCK')) {
    const items = plan.storageOutPlanItemList.map(({ sourceProductId, planCount }) => createItem(sourceProductId, planCount));
    const { logisticsCompanyType: logisticsType, plateNumber: carSn, moveBillNo: remoteTransferSn, createDate: businessTime } = plan;
    remoteTransfers.push({ ...createTransfer('APPROVED', items, { logisticsType, carSn, businessTime }), remoteTransferSn, plan });
  }
  const carried = createTransfer('APPROVED', [createItem('7400', 2000)], { ...sender, ...receiver, ...platform });
  remoteTransfers.push(carried);
  release(carried);

  for (const { status, remoteTransferSn, businessTime } of remoteTransfers) {
    const result = status === 'EXPIRED' ? 'Already_Fail' : 'Already_Ratify';
    if (!['WAIT_SUBMIT', 'PENDING'].includes(status)) decide(remoteTransferSn, approver, result, new Date(businessTime!));
  }

  const auxiliary = { productNature: 'INSTALL_AUXILIARY' };
  const inSquareMetres = { productNature: 'PRODUCT', convertRatio: 0.36, convertUnitName: '平方米', oldUnitName: '片' };
  const way = { warehouseInputName: '项目现场' };
  relocations.push(
    createRelocation(
      0,
      createTransfer(
        'WAIT_RELOCATION',
        [
          createItem('7001', 400, { ...inSquareMetres, convertPlanNum: 144, convertTransferQuantity: 0 }),
          createItem('7206', 200, { ...auxiliary, transferQuantity: 60 }),
          createItem('7200', 48, auxiliary),
        ],
        way,
      ),
    ),
    createRelocation(
      1,
      createTransfer('WAIT_RELOCATION', [createItem('7104', 90, { productNature: 'PRODUCT' }), createItem('7206', 80, auxiliary)], {
        ...way,
        sourceRemoteType: 'RDS',
      }),
    ),
    createRelocation(2, createTransfer('WAIT_RELOCATION', [createItem('7301', 30, auxiliary)], way)),
    createRelocation(
      3,
      createTransfer('PENDING', [createItem('7002', 60, { productNature: 'PRODUCT' })], { ...way, ...sender, ...receiver, ...hired }),
    ),
  );
  // Only a part of this line was issued.
  const partly = createItem('7001', 200, { ...inSquareMetres, convertPlanNum: 72, transferQuantity: 150, convertTransferQuantity: 54 });
  const consignment = { ...way, ...earlier(5), ...sender, ...receiver, ...hired, checkingSn: billNumber('TY', 5572, daysAgo(5)) };
  const left = createTransfer('OUT_CLOSING', [partly], consignment);
  relocations.push({ ...createRelocation(1, left), plateStatus: 'CAR_HAS_ARRIVED' });
  decide(left.remoteTransferSn, approver, 'Already_Ratify', new Date(left.businessTime!));
}

fill();
