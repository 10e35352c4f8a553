import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { takeMaterials } from './automaticStock';
import { findGoods, namesInOrder, namesOf } from '../goods';
import { isExempt } from '../quality/inspectionStandards';
import { findLabel, moveLabels } from '../scanning/labels';
import { customers, suppliers } from '../partners';
import { type Body, idsAfter, refuse } from '../record';
import { staff } from '../staff';
import { findWarehouse, takeStock } from '../stock';

/**
 * Goods that come into the warehouses. The plan, the inspection, the stock-in order and the return are separate documents.
 * `sources` has the special data of each type of goods, and the first plans.
 */

export interface StockInDocument extends Body {
  kind: 'plan' | 'inspection' | 'order' | 'return';
  inboundCategory: string;
  status: string;
  /** The time at which the document got its state. */
  since: string;
  items: Body[];
}

interface Source {
  /** The name of the plans, and the letters before their numbers. */
  plan: [name: string, letters: string];
  /** The name, letters and type of the source documents. */
  order: [name: string, letters: string, type: string];
  /** The senders of the goods. */
  senders?: { companyId: string; companyName: string }[];
  /** Further fields of the plans. */
  more?: Body;
  /** "product quantity, product quantity" for each plan, with its state. */
  plans: [status: string, items: string, more?: Body][];
}

const production = { productionTeam: '甲班', productionTeamId: '5060101', scheduling: '早班', productionLineName: '一号线' };

const sources: Record<string, Source> = {
  COMMODITY_STORAGE: {
    plan: ['托运单号', 'TY'],
    order: ['采购订单', 'CG', 'PURCHASE_ORDER'],
    senders: suppliers,
    plans: [
      ['INTEND', '7400 12000', { logisticsCompanyType: 'ECTOCYST' }],
      ['INTEND', '7005 60, 7004 24', { logisticsCompanyType: 'EXPRESS_DELIVERY' }],
      ['INTEND', '7402 800', { logisticsCompanyType: 'AUTOTROPHY', carSn: '沪A·D8356' }],
      ['ARRIVED', '7001 480, 7002 90', { carSn: '浙A·K2071', logisticsCompanyType: 'ECTOCYST' }],
      ['ARRIVED', '7503 260.5', { carSn: '苏E·88P16', logisticsCompanyType: 'ECTOCYST', isInspected: true }],
      ['ARRIVED', '7200 400, 7204 120', { type: 'IN_CONSIGNMENT_RECEIPT', logisticsCompanyType: 'NO_VEHICLE' }],
      // A product in two sizes
      ['ARRIVED', '7305 60', { carSn: '苏A·9H205', logisticsCompanyType: 'ECTOCYST' }],
      ['CLOSED', '7104 320', { carSn: '沪A·F2290' }],
      ['INVALID', '7601 36', { logisticsCompanyType: 'ECTOCYST' }],
    ],
  },
  PRODUCTION_WAREHOUSING: {
    plan: ['制令单号', 'ZL'],
    order: ['制令单', 'ZL', 'MANUFACTURE_ORDER'],
    more: { ...production, manufactureStatusEnum: 'PRODUCTION' },
    plans: [
      ['INTEND', '7001 2400', { manufactureStatusEnum: 'SCHEDULED' }],
      ['INTEND', '7002 900, 7104 600'],
      ['ARRIVED', '7106 300', { isInspected: false }],
      ['ARRIVED', '7108 450', { isInspected: true }],
      ['CLOSED', '7100 1200', { manufactureStatusEnum: 'CLOSED' }],
      ['INVALID', '7109 80'],
    ],
  },
  TRANSFER: {
    plan: ['移库单号', 'YK'],
    order: ['移库单', 'YK', 'TRANSFER_ORDER'],
    plans: [
      ['INTEND', '7300 500'],
      ['ARRIVED', '7001 240, 7003 80', { carSn: '沪A·D1183' }],
      ['ARRIVED', '7302 60', { type: 'REMOTE_TRANSFER_RETURN' }],
      ['CLOSED', '7600 40'],
      ['INVALID', '7305 25'],
    ],
  },
  BY_PRODUCT_STORAGE: {
    plan: ['制令单号', 'ZL'],
    order: ['制令单', 'ZL', 'MANUFACTURE_ORDER'],
    more: { ...production, itemBO: namesOf(findGoods('7104')!) },
    plans: [
      ['INTEND', '7109 120'],
      ['ARRIVED', '7109 60', { isInspected: false }],
      ['ARRIVED', '7406 35.5', { isInspected: true }],
      ['CLOSED', '7109 200'],
      ['INVALID', '7406 12'],
    ],
  },
  DEFECTIVE_REWORK: {
    plan: ['返修单号', 'FX'],
    order: ['返修单', 'FX', 'REWORK_ORDER'],
    senders: customers,
    more: { productionTeam: '返修组' },
    plans: [
      ['ARRIVED', '7205 12, 7207 3'],
      ['ARRIVED', '7004 5'],
    ],
  },
  ECOMMERCE_TRANSFER: {
    plan: ['转单号', 'ZD'],
    order: ['电商转单', 'DS', 'ECOMMERCE_ORDER'],
    senders: customers,
    more: { receivedAs: 'DEFECTIVE_REWORK' },
    plans: [
      ['ARRIVED', '7001 120, 7003 45.5'],
      ['ARRIVED', '7005 30, 7004 12'],
    ],
  },
  DISMANTLING: {
    plan: ['拆解单号', 'CJ'],
    order: ['拆解单', 'CJ', 'DISMANTLING_ORDER'],
    plans: [
      ['ARRIVED', '7212 90, 7211 400', { type: 'IN_PRODUCTION_DISMANTLING' }],
      ['ARRIVED', '7205 8', { type: 'DISMANTLING' }],
    ],
  },
};

export const documents: StockInDocument[] = [];
const nextNumber = idsAfter(500);

const keeper = staff.find(({ positionName }) => positionName === '仓库主管')!;

function planLine(entry: string, { order: [name, , type] }: Source, orderNumber: string, status: string): Body {
  const [productId, quantity = ''] = entry.split(' ');
  const goods = findGoods(productId)!;
  const { classId, baseUnitName, unitType, pic1 } = goods;
  const planQuantity = Number(quantity);
  const isReceived = status === 'CLOSED';
  return {
    storageInputPlanItemId: nextNumber(),
    ...namesOf(goods),
    productId,
    sourceProductId: productId,
    goodsId: classId,
    unitType,
    unitName: baseUnitName,
    baseUnitName,
    productImg: pic1,
    sourceRelationOrderTypeMean: name,
    sourceRelationOrderSn: orderNumber,
    sourceRelationOrderType: type,
    planQuantity,
    planCount: planQuantity,
    quantity: planQuantity,
    /** The quantity that waits for an inspection. */
    get pendingQuantity(): number {
      return waitingOf(this.storageInputPlanItemId);
    },
    inspectType: isExempt(productId) ? 'EXEMPT' : 'NEED_INSPECT',
    inboundQuantity: isReceived ? planQuantity : 0,
    qualifiedQuantity: isReceived ? planQuantity : 0,
    defectiveQuantity: 0,
    scrapQuantity: 0,
    returnQuantity: 0,
    noInboundQuantity: isReceived ? 0 : planQuantity,
    expirationQuantity: status === 'INVALID' ? planQuantity : 0,
  };
}

export function setState(document: StockInDocument, status: string): void {
  Object.assign(document, { status, since: dateTime() });
}

export function createPlan(inboundCategory: string, status: string, items: string, more: Body, index: number): StockInDocument {
  const source = sources[inboundCategory]!;
  const serial = nextNumber();
  const since = dateTime(daysAgo(index % 3, `0${7 + (index % 3)}:40`));
  const sender = source.senders?.[index];
  const [warehousingPlanSnHead, letters] = source.plan;
  const warehousingPlanSn = String(more['warehousingPlanSn'] ?? billNumber(letters, serial, daysAgo(index % 3)));
  // Most plans have the number of their source document.
  const orderNumber = letters === source.order[1] ? warehousingPlanSn : billNumber(source.order[1], serial, daysAgo(9));
  return {
    kind: 'plan',
    inboundCategory,
    status,
    since,
    storageInputPlanId: serial,
    id: serial,
    storageExpirationOrderId: `e${serial}`,
    warehousingPlanSnHead,
    inStockPlanSnHead: '入库计划单号',
    inStockPlanSn: billNumber('RJ', serial, daysAgo(index % 3)),
    customerId: sender?.companyId,
    customerName: sender?.companyName,
    clientName: keeper.staffName,
    createUser: keeper.userName,
    createDate: since,
    businessDate: since,
    arrivalTime: status === 'INTEND' ? dateTime(daysAgo(-2)) : since,
    inputWarehouseName: '成品仓',
    dispatchs: [],
    ...source.more,
    ...more,
    warehousingPlanSn,
    items: items.split(', ').map((entry) => planLine(entry, source, orderNumber, status)),
  };
}

const planNumbered = (number: unknown): StockInDocument | undefined =>
  documents.find(({ kind, status, warehousingPlanSn }) => kind === 'plan' && status !== 'CLOSED' && warehousingPlanSn === number);

/** Plans goods that come from another warehouse or from the workshop. Goods for the same document are added to its plan. */
export function expectGoods(number: string, goods: Body[], more: Body = {}, inboundCategory = 'TRANSFER'): void {
  const text = goods.map(({ sourceProductId, outPlanCount }) => `${sourceProductId} ${outPlanCount}`).join(', ');
  const own = { warehousingPlanSn: number, since: dateTime(), createDate: dateTime(), businessDate: dateTime(), arrivalTime: dateTime() };
  const plan = createPlan(inboundCategory, 'ARRIVED', text, { ...own, ...more }, 0);
  plan.items = plan.items.map((item, index) => {
    const { batchNo, gradeProductId, storageOutItemId, diameterRangeStr, lengthRangeStr } = goods[index]!;
    const sorted = { gradeProductId, diameterRangeStr, lengthRangeStr };
    return { ...item, sourceRelationOrderSn: number, movedBatch: batchNo ?? '', storageOutItemId, ...sorted };
  });
  const open = planNumbered(number);
  if (open) open.items.push(...plan.items);
  else documents.unshift(plan);
}

/** Plans the receipt of purchased goods. The plan is closed if all goods are already received. The newest plans come first. */
export function expectPurchase(number: string, status: 'INTEND' | 'CLOSED', goods: Body[], more: Body): StockInDocument {
  const text = goods.map(({ materialId, businessQuantity }) => `${materialId} ${businessQuantity}`).join(', ');
  const plan = createPlan('COMMODITY_STORAGE', status, text, { ...more, warehousingPlanSn: number }, 0);
  plan.items.forEach((item, index) => {
    const line = goods[index]!;
    Object.assign(item, namesInOrder(line), { sourceRelationOrderSn: line['orderNo'] });
  });
  const isNewer = ({ kind, createDate }: StockInDocument): boolean => kind === 'plan' && createDate > plan['createDate'];
  documents.splice(documents.findLastIndex(isNewer) + 1, 0, plan);
  return plan;
}

/** Removes the inspections of a plan. */
function dropInspections({ storageInputPlanId: id }: StockInDocument): void {
  const isOfPlan = ({ kind, storageInputPlanId }: StockInDocument): boolean => kind === 'inspection' && storageInputPlanId === id;
  for (const inspection of documents.filter(isOfPlan)) documents.splice(documents.indexOf(inspection), 1);
}

/** Ends a plan whose goods will not arrive. */
export function expirePlan(plan: StockInDocument): void {
  setState(plan, 'INVALID');
  for (const item of plan.items) item['expirationQuantity'] = item['noInboundQuantity'];
  dropInspections(plan);
}

/** Closes a plan. No more goods can be received. */
export function closePlan(plan: StockInDocument): void {
  setState(plan, 'CLOSED');
  plan['closeTime'] = dateTime();
  dropInspections(plan);
}

/** Reduces a plan by goods that were returned to their origin. */
export function recallGoods(number: string, storageOutItemId: string, quantity: number): void {
  const plan = planNumbered(number);
  const item = plan?.items.find((line) => line['storageOutItemId'] === storageOutItemId);
  if (!plan || !item || quantity > item['noInboundQuantity']) throw '商品已入库,不能退回';
  for (const field of ['planQuantity', 'quantity', 'noInboundQuantity']) item[field] = math.subtract(item[field], quantity);
  plan.items = plan.items.filter(({ planQuantity }) => planQuantity > 0);
  if (!plan.items.length) documents.splice(documents.indexOf(plan), 1);
}

/** Adds an inspection for a plan's goods. `isInspect` means that they were already inspected, and are good. */
export function inspect(plan: StockInDocument, isInspect: boolean, quantityOf = ({ planQuantity }: Body): number => planQuantity): void {
  const { storageInputPlanId, status: _status, ...facts } = plan;
  const items = plan.items.map((item) => {
    const quantity = quantityOf(item);
    return {
      ...item,
      stockTypeMean: '合格品',
      pendingQuantity: isInspect ? 0 : quantity,
      canInboundQuantity: quantity,
      noInboundQuantity: quantity,
      qualifiedQuantity: quantity,
      stockQuantity: quantity,
    };
  });
  const storageInspectionId = nextNumber();
  const own = { preWarehousingSn: billNumber('YR', storageInspectionId), isInspect, items };
  documents.push({ ...facts, ...own, kind: 'inspection', status: 'INSPECTION', storageInputPlanId, storageInspectionId });
}

/** Lets the goods of a plan arrive. Some need no inspection, and all others wait for it. */
export function arrive(plan: StockInDocument, isFree: (productId: unknown) => boolean = isExempt): void {
  setState(plan, 'ARRIVED');
  plan['arrivalTime'] = dateTime();
  for (const isGood of [false, true]) {
    const items = plan.items.filter(({ productId, sourceProductId }) => isFree(productId ?? sourceProductId) === isGood);
    if (items.length) inspect({ ...plan, items }, isGood);
  }
}

/** Whether some goods of a plan wait for an inspection. */
export const isUninspected = ({ storageInputPlanId }: StockInDocument): boolean =>
  documents.some(
    (document) => document.kind === 'inspection' && !document['isInspect'] && document['storageInputPlanId'] === storageInputPlanId,
  );

export function findDocument(kind: StockInDocument['kind'], idName: string, id: unknown): StockInDocument {
  return documents.find((document) => document.kind === kind && String(document[idName]) === String(id)) ?? refuse('单据不存在或已被处理');
}

/** Subtracts a quantity from a line of an inspection or an order. An empty document is removed. */
export function take(document: StockInDocument, item: Body, fields: string[], quantity: number): void {
  for (const field of fields) item[field] = math.subtract(item[field], quantity);
  if (document.items.every((line) => line[fields[0]!] <= 0)) documents.splice(documents.indexOf(document), 1);
}

/** Closes a plan if all its goods are received, and none wait for a review. */
export function closeWhenDone(plan: StockInDocument): boolean {
  const isDone = plan.items.every((item) => item['noInboundQuantity'] <= 0 && !item['reviewQuantity']);
  if (isDone) setState(plan, 'CLOSED');
  return isDone;
}

/** The fields with the quantities of an inspected line. Defective goods have a field of their own. */
export const inspectedFields = (stockTypeMean = '合格品'): string[] => [
  'canInboundQuantity',
  'noInboundQuantity',
  'stockQuantity',
  stockTypeMean === '合格品' ? 'qualifiedQuantity' : 'defectiveQuantity',
];

/** The inspections of a plan's line, with their own lines. There may be one for each batch. */
const inspectionsOf = (planItemId: unknown, isInspect: boolean): { inspection: StockInDocument; line: Body }[] =>
  documents
    .filter((document) => document.kind === 'inspection' && Boolean(document['isInspect']) === isInspect)
    .flatMap((inspection) =>
      inspection.items.filter(({ storageInputPlanItemId }) => storageInputPlanItemId === planItemId).map((line) => ({ inspection, line })),
    );

/** The quantity of a plan's line that waits for an inspection. */
function waitingOf(planItemId: unknown): number {
  return math.add(...inspectionsOf(planItemId, false).map(({ line }) => line['pendingQuantity']));
}

/** Adds a finished quantity to a plan's line. It can be received after the inspection. */
export function handIn(planItemId: unknown, quantity: number): void {
  const isMeant = ({ storageInputPlanItemId }: Body): boolean => storageInputPlanItemId === planItemId;
  const plan = documents.find(({ kind, items }) => kind === 'plan' && items.some(isMeant))!;
  const item = plan.items.find(isMeant)!;
  item['madeQuantity'] = math.add(item['madeQuantity'], quantity);
  if (plan['manufactureStatusEnum'] === 'SCHEDULED') plan['manufactureStatusEnum'] = 'PRODUCTION';
  if (plan.status !== 'INTEND') return;
  const isGood = isExempt(item['productId']);
  const known = inspectionsOf(planItemId, isGood).find(({ line }) => line['stockTypeMean'] === '合格品')?.line;
  if (!known) return inspect({ ...plan, items: [item] }, isGood, () => quantity);
  for (const field of [...inspectedFields(), ...(isGood ? [] : ['pendingQuantity'])]) known[field] = math.add(known[field], quantity);
}

/** Subtracts received goods from the inspected ones. The quantity that waits for an inspection can't exceed the rest of the plan. */
function takeInspected(planItem: Body, quantity: number, entry: Body): void {
  const id = planItem['storageInputPlanItemId'];
  const { batch } = entry;
  const takeFrom = (found: ReturnType<typeof inspectionsOf>, all: number, more: string[] = []): void => {
    let left = all;
    for (const { inspection, line } of found.toSorted(
      (one, other) => Number(other.line['batch'] === batch) - Number(one.line['batch'] === batch),
    )) {
      const part = Math.min(left, line['canInboundQuantity']);
      if (part <= 0) continue;
      take(inspection, line, [...inspectedFields(line['stockTypeMean']), ...more], part);
      left = math.subtract(left, part);
    }
  };
  // Exchanged goods are always received as good ones.
  const isMeant = ({ inspection, line }: (typeof released)[number]): boolean =>
    inspection.inboundCategory === 'EXCHANGE_WAREHOUSE' || line['stockTypeMean'] === sortOf(entry);
  const released = inspectionsOf(id, true);
  takeFrom(released.filter(isMeant), quantity);
  takeFrom(inspectionsOf(id, false), math.subtract(waitingOf(id), planItem['noInboundQuantity']), ['pendingQuantity']);
}

/** The received quantity of a line: good, defective and scrap. */
const quantityIn = ({ qualifiedQuantity, defectiveQuantity, scrapQuantity }: Body): number =>
  math.add(qualifiedQuantity, defectiveQuantity, scrapQuantity);

/** The quality of received goods, by the quantity that is filled in. */
const sortOf = ({ defectiveQuantity, scrapQuantity }: Body): string =>
  Number(scrapQuantity) > 0 ? '废品' : Number(defectiveQuantity) > 0 ? '次品' : '合格品';

const receivingWarehouses = (entries: Body[]): string =>
  [
    ...new Set(
      entries.map(({ warehouseTopId, warehouseId }) => findWarehouse(warehouseTopId ?? String(warehouseId).slice(0, 4))?.warehouseName),
    ),
  ]
    .filter(Boolean)
    .join('、');

const ownGoods = ['PRODUCTION_WAREHOUSING', 'BY_PRODUCT_STORAGE'];

/** Receives goods of a plan, which makes a stock-in order. A completely received plan is closed. */
export function receive({
  inboundCategory,
  storageInputPlanId,
  sendWorkers = [],
  items = [],
  inputWay,
  material = [],
  createUser = keeper.userName,
  createDate = dateTime(),
}: Body): StockInDocument {
  const entries = (items as Body[]).filter((entry) => quantityIn(entry) > 0);
  // For dismantled goods, the request only has the ids of the plan's lines.
  const plan = documents.find(
    (document) =>
      document.kind === 'plan' &&
      (storageInputPlanId
        ? String(document['storageInputPlanId']) === String(storageInputPlanId)
        : document.items.some((item) => item['storageInputPlanItemId'] === entries[0]?.['storageInputPlanItemId'])),
  );
  if (!plan || (plan['receivedAs'] ?? plan.inboundCategory) !== inboundCategory) throw '入库计划不存在';
  if (!entries.length) throw '请填写入库量';
  const itemOf = (entry: Body) => plan.items.find((item) => item['storageInputPlanItemId'] === entry['storageInputPlanItemId'])!;
  if (!entries.every(itemOf)) throw '货品不在入库计划中';
  // After a lost answer, the client may send the same goods again.
  const isThere = (entry: Body): boolean =>
    ((entry['codeList'] ?? []) as unknown[])
      .flatMap((code) => findLabel(code)?.goods ?? [])
      .some(({ productId, placeId }) => placeId && productId === itemOf(entry)['productId']);
  if (entries.some(isThere)) throw '货品已入库,请勿重复提交';
  if (plan.status === 'CLOSED') throw '入库计划已结案';
  for (const item of plan.items) {
    const total = math.add(...entries.filter((entry) => itemOf(entry) === item).map(quantityIn));
    // The company's own products can only be received after their inspection.
    const waiting = ownGoods.includes(inboundCategory) ? item['pendingQuantity'] : 0;
    const most = math.subtract(item['noInboundQuantity'], waiting);
    // When scanning, the user has already confirmed a surplus.
    if (total > most && !inputWay) throw `${item['productName']}入库量不能大于${most}`;
  }
  const picked = (material as Body[]).flatMap((entry) => entry['items'] as Body[]);
  takeMaterials(picked.map(({ productId, placeId, planCount: count }) => ({ productId, placeId, count })));
  const received = entries.map((entry) => {
    const item = itemOf(entry);
    const { qualifiedQuantity = 0, defectiveQuantity = 0, scrapQuantity = 0 } = entry;
    const quantity = quantityIn(entry);
    const { sourceProductId: productId } = item;
    const placeId = String(entry['warehouseId']);
    const stockTypeMean = sortOf(entry);
    const stockType = stockTypeMean === '合格品' ? undefined : 'DEFECTIVE';
    const gradeProductId = entry['gradeProductId'] ?? item['gradeProductId'];
    takeStock({ productId, gradeProductId, placeId, batch: entry['batch'], stockType }, -quantity);
    moveLabels(entry['codeList'] ?? [], { placeId }, productId);
    item['noInboundQuantity'] = Math.max(0, math.subtract(item['noInboundQuantity'], quantity));
    item['inboundQuantity'] = math.add(item['inboundQuantity'], quantity);
    item['qualifiedQuantity'] = math.add(item['qualifiedQuantity'], qualifiedQuantity);
    item['defectiveQuantity'] = math.add(item['defectiveQuantity'], defectiveQuantity);
    item['scrapQuantity'] = math.add(item['scrapQuantity'], scrapQuantity);
    takeInspected(item, quantity, entry);
    const own = { storageInputItemId: nextNumber(), canCoding: true, stockTypeMean, inboundDate: dateTime() };
    const packs = { packageQuantity: entry['pageNum'], packageName: entry['packingName'], convertRatio: entry['convertProportion'] };
    const quantities = {
      quantity,
      outPlanCount: quantity,
      qualifiedQuantity: Number(qualifiedQuantity),
      defectiveQuantity: Number(defectiveQuantity),
      inboundQuantity: quantity,
      stockQuantity: quantity,
      scrapQuantity: Number(scrapQuantity),
    };
    return { ...item, ...entry, ...own, ...packs, ...quantities, batchSet: entry['batch'] ? [entry['batch']] : [] };
  });
  const storageInputId = nextNumber();
  const { status: _status, ...facts } = plan;
  const own = {
    inboundOrderSn: billNumber('RK', storageInputId),
    inboundTime: dateTime(),
    createUser,
    createDate,
    // The goods may be received in another warehouse than planned.
    inputWarehouseName: receivingWarehouses(entries) || plan['inputWarehouseName'],
    dispatchs: sendWorkers,
    inputWay,
    items: received,
  };
  const order: StockInDocument = { ...facts, ...own, kind: 'order', status: 'WAREHOUSING', since: dateTime(), storageInputId };
  documents.unshift(order);
  // The company's own products have no arrival, so their plan keeps its state until everything is received.
  if (!closeWhenDone(plan) && plan.status === 'INTEND' && !ownGoods.includes(inboundCategory)) setState(plan, 'ARRIVED');
  return order;
}

/** Sends goods of a plan back to the sender. `returnQuantity` is the quantity of each line. */
export function sendBack(from: StockInDocument, items: Body[]): void {
  const storageReturnOrderId = nextNumber();
  documents.unshift({
    ...from,
    kind: 'return',
    status: 'RETURNED',
    since: dateTime(),
    storageReturnOrderId,
    returnOrderSnName: '退回单号',
    returnOrderSn: billNumber('TH', storageReturnOrderId),
    customerTypeEnum: from['customerTypeEnum'] ?? 'SUPPLIER',
    items: items.map((item) => ({ ...item, storageReturnOrderItemId: nextNumber() })),
  });
}

/** Takes received goods from the stock, to send them back. */
export function takeBack({ storageInputId, items }: Body): void {
  const order = findDocument('order', 'storageInputId', storageInputId);
  const returned = (items as Body[]).map(({ storageInputItemId, quantity }) => {
    const item = order.items.find((line) => line['storageInputItemId'] === storageInputItemId);
    if (!item || Number(quantity) > item['qualifiedQuantity']) throw '退库量不能大于已入库量';
    return { item, quantity: Number(quantity) };
  });
  sendBack(
    order,
    returned.map(({ item, quantity }) => ({ ...item, returnQuantity: quantity })),
  );
  const plan = documents.find(({ kind, storageInputPlanId }) => kind === 'plan' && storageInputPlanId === order['storageInputPlanId']);
  for (const { item, quantity } of returned) {
    takeStock({ productId: item['productId'], placeId: String(item['warehouseId']), batch: item['batch'] }, quantity);
    take(order, item, ['qualifiedQuantity'], quantity);
    const planned = plan?.items.find(({ storageInputPlanItemId }) => storageInputPlanItemId === item['storageInputPlanItemId']);
    if (!planned) continue;
    planned['inboundQuantity'] = math.subtract(planned['inboundQuantity'], quantity);
    planned['returnQuantity'] = math.add(planned['returnQuantity'], quantity);
  }
}

function fill(): void {
  for (const [inboundCategory, { plans }] of Object.entries(sources)) {
    plans.forEach(([status, items, { isInspected, ...more } = {}], index) => {
      const plan = createPlan(inboundCategory, status, items, more, index);
      documents.push(plan);
      if (isInspected !== undefined) inspect(plan, isInspected);
    });
  }
  // A delivery that was received yesterday, and is partly returned
  const plan = createPlan('COMMODITY_STORAGE', 'ARRIVED', '7101 200, 7206 50', { carSn: '沪B·06K17' }, 1);
  documents.push(plan);
  const place = { warehouseTopId: '8001', warehouseId: '80010101', warehouseName: '成品仓 A区 01架', batch: 'B1207' };
  receive({
    ...plan,
    items: plan.items.map(({ storageInputPlanItemId, planQuantity }) => ({
      ...place,
      storageInputPlanItemId,
      qualifiedQuantity: planQuantity,
    })),
  });
  const [order] = documents;
  takeBack({ ...order, items: [{ storageInputItemId: order!.items[0]!['storageInputItemId'], quantity: 20 }] });
}

fill();
