import { math } from '@/core/unit/money';
import { weighNext } from '../../weighbridge';
import { receiveAll } from '../../world/receiving/arrivals';
import { dateTime } from '../../world/dates';
import { findGoods } from '../../world/goods';
import { findPartner } from '../../world/partners';
import { staff } from '../../world/staff';
import { arrive, closePlan, documents, findDocument, type StockInDocument } from '../../world/receiving/stockIn';
import { findPlan as findStockOutPlan, plans as stockOutPlans } from '../../world/issuing/stockOut';
import { type Warehouse, warehouses } from '../../world/warehouses';
import { addWeighing, deliveries, weighings, withProduct } from '../../world/receiving/weighing';
import { collection, fitting, search, unique } from '../collection';
import { goodsComing, goodsLeaving, plansComing, plansLeaving } from '../administration/gate';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

// Documents

/** Whether a document fits the search. The search sheets use names of their own. */
function isSearched(
  document: StockInDocument,
  { plateNumber = '', planNumber = '', customerId, productId, startTime, endTime }: Body,
): boolean {
  const numbers = [document['warehousingPlanSn'], document['inboundOrderSn'], document['returnOrderSn']].join(' ');
  return (
    String(document['carSn'] ?? '').includes(plateNumber) &&
    numbers.includes(planNumber) &&
    (!customerId || document['customerId'] === String(customerId)) &&
    (!productId || document.items.some((item) => item['productId'] === String(productId))) &&
    (!startTime || document.since >= startTime) &&
    (!endTime || document.since <= endTime)
  );
}

type Filter = Partial<Pick<StockInDocument, 'kind' | 'inboundCategory' | 'status'>> & { isInspect?: boolean; returnType?: string };

const documentsOf = (filter: Filter): StockInDocument[] =>
  documents.filter((document) => Object.entries(filter).every(([name, value]) => value === undefined || document[name] === value));

const pageOf = (filter: Filter, body: Body) =>
  page(
    documentsOf(filter).filter((document) => isSearched(document, body)),
    body,
  );

const isOfToday = ({ since }: StockInDocument): boolean => since.startsWith(dateTime().slice(0, 10));
const today = (filter: Filter): number => documentsOf(filter).filter(isOfToday).length;

/** "IN_PRODUCTION_WAREHOUSING" */
const categoryOf = ({ type, inboundCategory }: Body): string => inboundCategory ?? String(type ?? 'IN_COMMODITY_STORAGE').slice(3);

const inspections = (body: Body): Filter => ({
  kind: 'inspection',
  inboundCategory: categoryOf(body),
  isInspect: body['isInspect'] ?? true,
  returnType: body['returnType'],
});
const findInspection = ({ storageInspectionId }: Body) => findDocument('inspection', 'storageInspectionId', storageInspectionId);
/** Finds a plan by its id. Some work tasks only have the number. */
const findPlan = ({ storageInputPlanId, businessNo }: Body) =>
  storageInputPlanId
    ? findDocument('plan', 'storageInputPlanId', storageInputPlanId)
    : findDocument('plan', 'warehousingPlanSn', businessNo);

/** Whether a return is still open. If the request excludes a state, returns in this state are left out. */
const isOpenReturn = (document: StockInDocument, { excludeChildrenStatus }: Body): boolean =>
  !excludeChildrenStatus || document['childrenStatus'] !== excludeChildrenStatus;

/** The senders of the goods that fit the request. */
function senders({ inboundCategory, returnType, customerName = '', ...body }: Body) {
  const named = documentsOf({ inboundCategory, returnType }).filter((document) =>
    String(document['customerName'] ?? '').includes(customerName),
  );
  const rows = unique(named, 'customerId');
  return page(
    rows.filter(({ customerId }) => customerId).map(({ customerId, customerName: name }) => ({ customerId, customerName: name })),
    body,
  );
}

// Warehouses

export const withChildren = ({ childrenWarehouse, ...warehouse }: Warehouse): Body => ({
  ...warehouse,
  childrenWarehouse: childrenWarehouse.map(withChildren),
  children: childrenWarehouse.map(withChildren),
});
const storekeepers = staff.filter(({ positionName }) => positionName === '仓管员');

const withClerk = <Place extends object>(place: Place, index: number) => {
  const { staffId: clerkId, staffName: clerkName } = storekeepers[index % storekeepers.length]!;
  return { ...place, clerkId, clerkName };
};

/** Warehouses with their keepers, but without their locations. */
export const keptWarehouses = (tops: Warehouse[]) => tops.map(({ childrenWarehouse: _below, ...warehouse }) => warehouse).map(withClerk);

/** The classes of goods that a warehouse accepts. An empty list means all classes. */
function goodsIdList({ warehouseSets }: Pick<Warehouse, 'warehouseSets'>): string[] {
  const classes = new Set(warehouseSets.map(({ storageCategoryId: id }) => findGoods(id)?.classId ?? id));
  return classes.size > 3 ? [] : [...classes];
}

/** Warehouses, or the locations in one of them. */
function warehousesFor(conditions: Body[]) {
  const [{ hasChildren, parentWarehouse, warehouseId } = {} as Body] = conditions;
  const tops = warehouses.filter((warehouse) => !warehouseId || warehouse.warehouseId === String(warehouseId));
  const below = tops.map(({ childrenWarehouse }) => childrenWarehouse.map(withChildren).map((place, index) => withClerk(place, index + 1)));
  const kept = keptWarehouses(tops).map((warehouse, index) => ({
    ...warehouse,
    goodsIdList: goodsIdList(warehouse),
    ...(hasChildren && { childrenWarehouse: below[index] }),
  }));
  // If a warehouse has no locations, it is given itself.
  const childrenWarehouse = parentWarehouse === '1' ? kept : below.flatMap((places, index) => (places.length ? places : [kept[index]!]));
  return conditions.map(() => ({ childrenWarehouse }));
}

/** The remaining quantity of each batch that was moved out for a plan. It is 0 for returned goods, which have left the stock. */
function movedBatches({ items, type }: StockInDocument): Body[] {
  const batches = new Map<string, Body>();
  items.forEach(({ productId: sourceProductId, noInboundQuantity, gradeProductId, movedBatch }, index) => {
    const batch = movedBatch ?? `B120${index + 1}`;
    const key = [sourceProductId, gradeProductId, batch].join();
    const moved = type === 'REMOTE_TRANSFER_RETURN' ? 0 : noInboundQuantity;
    batches.set(key, { sourceProductId, gradeProductId, batch, stock: math.add(batches.get(key)?.['stock'], moved) });
  });
  return [...batches.values()];
}

/** The planned and the received quantity of each product in an order, added up over all lines. */
function planQuantities({ items }: StockInDocument): Record<string, Body> {
  const records: Record<string, Body> = {};
  for (const { warehousingPlanSn, sourceRelationOrderSn, productId, ...item } of items) {
    const key = [warehousingPlanSn, sourceRelationOrderSn, productId].join('&&');
    const sum = (name: string, quantity: unknown): number => math.add(records[key]?.[name], Number(quantity));
    records[key] = {
      inboundPlanQuantity: sum('inboundPlanQuantity', item['planQuantity']),
      inboundQuantity: sum('inboundQuantity', item['inboundQuantity']),
      qualifiedPlanQuantity: sum('qualifiedPlanQuantity', item['planQuantity']),
      qualifiedQuantity: sum('qualifiedQuantity', item['qualifiedQuantity']),
    };
  }
  return records;
}

/** The company's own names for the system's positions. */
const positionMap: Record<string, string | undefined> = { 叉车工: '叉车司机' };

const printers = [
  { printerName: '成品仓打印机', printerNo: 'P-01' },
  { printerName: '收货区打印机', printerNo: 'P-02' },
];
/** The number of printers that these users can reach. All others reach all printers. */
const printerCounts: Record<string, number | undefined> = { chenjing: 1, chenjing_hz: 0 };

// The weighbridge

const weighingsBy = collection(weighings, 'id');

/** The choices in the form for deliveries: cars (1), their customers (2), and their consignments (3). */
function deliveryChoices({ type, putType, carNo, customerId }: Body): Body[] {
  const fitting = search(deliveries(), { type, carNo, customerId });
  const names = [undefined, 'carNo', 'customerId', 'consignmentNo'][putType as number]! as 'carNo' | 'customerId' | 'consignmentNo';
  return unique(fitting, names).map(({ product: _product, ...delivery }) => delivery);
}

const deliveredGoods = ({ type, carNo, customerId, consignmentNo }: Body): Body[] =>
  search(deliveries(), { type, carNo, customerId, consignmentNo }).map(({ product }) => product);

/** Refuses what a colleague was faster with. */
function requireStage(id: unknown, status: unknown): void {
  if (weighingsBy.find(id)['status'] !== status) throw '单据不存在或已被处理';
}

function weigh({ id, type: _type, status, ...weights }: Body): void {
  requireStage(id, status);
  weighingsBy.change({ ...weights, id, status: 'WEIGHING' });
  weighNext(status === 'WAIT_WEIGHT' ? { grossWeight: Number(weights['grossWeight']), tare: Number(weights['tare']) } : undefined);
}

/** Ends a weighing. The delivery has arrived then. */
function confirmWeighing({ id, planId }: Body): void {
  requireStage(id, 'WEIGHING');
  weighingsBy.change({ id, status: 'WEIGHED' });
  const plan = documentsOf({ kind: 'plan', status: 'INTEND' }).find((document) => document['id'] === String(planId));
  if (plan) arrive(Object.assign(plan, { carSn: weighingsBy.find(id)['carNo'] }));
}

/** Goods on their way into the warehouses. */
export const receiving = {
  account: {
    getCustomerRelationId: ({ customerId }: Body) => findPartner(customerId)?.relationId,
    getSupplierRelationId: ({ supplierId }: Body) => findPartner(supplierId)?.relationId,
  },
  vodidiStorage: {
    warehousingPlanListSearch: ({ inboundCategory, status, returnType, ...body }: Body) =>
      pageOf({ kind: 'plan', inboundCategory, status, returnType }, body),
    productInspectionList: (body: Body) => pageOf(inspections(body), body),
    produceInspectionList: (body: Body) => pageOf(inspections(body), body),
    inboundOrderListSearch: ({ inboundCategory, returnType, ...body }: Body) =>
      pageOf({ kind: 'order', inboundCategory, returnType }, body),
    returnOrderListSearch: ({ status, inboundCategory = 'COMMODITY_STORAGE', returnType, ...body }: Body) =>
      page(
        documentsOf({ kind: 'return', status, inboundCategory, returnType }).filter(
          (document) => isOpenReturn(document, body) && isSearched(document, body),
        ),
        body,
      ),

    getWarehousingCount: ({ inboundCategory, status }: Body) => today({ kind: 'plan', inboundCategory, status }),
    productInspectionCount: (body: Body) => today(inspections(body)),
    getInboundOrderCountToday: ({ inboundCategory }: Body) => today({ kind: 'order', inboundCategory }),
    // The returns of today that are in the list.
    getReturnOrderCountToday: ({ status }: Body) =>
      documentsOf({ kind: 'return', status, inboundCategory: 'COMMODITY_STORAGE' })
        .filter((document) => isOpenReturn(document, { excludeChildrenStatus: 'RETURN_RETURNED' }))
        .filter(isOfToday).length,

    storageInputPlanListDetail: (body) => fitting(findPlan(body), body),
    productInspectionListDetail: findInspection,
    produceInspectionListDetail: findInspection,
    storageInputListDetail: ({ storageInputId }: Body) => findDocument('order', 'storageInputId', storageInputId),
    returnOrderListSearchDetail: ({ storageReturnOrderId }: Body) => findDocument('return', 'storageReturnOrderId', storageReturnOrderId),

    getReturnCustomerSelect: senders,
    stayInferiorQualityByCustomerName: (body: Body) => senders({ ...body, inboundCategory: 'DEFECTIVE_REWORK' }),
    yetInferiorQualityByCustomerName: (body: Body) => senders({ ...body, inboundCategory: 'DEFECTIVE_REWORK' }),

    stockInput: receiveAll,
    warehousingPlanClosing: (body: Body) => closePlan(findPlan(body)),
    warehousingPlanDelete: ({ storageExpirationOrderIds }: Body) =>
      (storageExpirationOrderIds as unknown[]).forEach((id) =>
        documents.splice(documents.indexOf(findDocument('plan', 'storageExpirationOrderId', id)), 1),
      ),
    getDispatchList: ({ storageInputPlanId, workloadSourceOrderType }: Body) =>
      workloadSourceOrderType === 'OUTBOUND'
        ? (stockOutPlans.find((plan) => plan.storageOutPlanId === String(storageInputPlanId))?.['sendStaffList'] ?? [])
        : (documentsOf({ kind: 'plan' }).find((plan) => plan['storageInputPlanId'] === String(storageInputPlanId))?.['dispatchs'] ?? []),
    sendJob: ({ items, storageOutPlanId, ...body }: Body) => {
      if (storageOutPlanId) Object.assign(findStockOutPlan(storageOutPlanId), { sendStaffList: items });
      else Object.assign(findPlan(body), { dispatchs: items });
    },
    returnOrderAddLogistics: ({ orderList, ...logistics }: Body) =>
      (orderList as Body[]).forEach(({ storageReturnOrderId }) =>
        Object.assign(findDocument('return', 'storageReturnOrderId', storageReturnOrderId), logistics, {
          childrenStatus: 'RETURN_RETURNED',
        }),
      ),
    warehousingPlanCoding: () => undefined,

    warehouseAllListSearchByCondition: warehousesFor,
    warehouseAllListSearch: ({ warehouseId }: Body) =>
      warehouses.filter((warehouse) => !warehouseId || warehouse.warehouseId === String(warehouseId)).map(withChildren),
    inventoryVerification: () => ({ warehouseStockMessageEnum: 'SUCCESS' }),
    getClerkAssociatedByWarehouseId: (body: Body) => page(storekeepers, body),
    getCanMoveInputBatchAndStock: ({ sourceFromNumber }: Body) => movedBatches(findDocument('plan', 'warehousingPlanSn', sourceFromNumber)),
    getInputItemGradeInfoList: () => ({}),
    getPlanQuantityOverLoad: ({ storageInputPlanId }: Body) => planQuantities(findDocument('plan', 'id', storageInputPlanId)),

    getCarNoPut: ({ status, type, carNo, ...body }: Body) =>
      page([...new Set(search(weighings, { status, type, carNo }).map(({ carNo }) => carNo as string))], body),
    // The weighbridge sends a `type`. The gate asks by customer and plan.
    getConnectOrderAddIn: (asked: Body) => (asked['type'] ? deliveryChoices(asked) : plansComing(asked)),
    getConnectOrderAddOut: (asked: Body) => (asked['type'] ? deliveryChoices(asked) : plansLeaving(asked)),
    getGoodMessInAdd: (asked: Body) => (asked['type'] ? deliveredGoods(asked) : goodsComing(asked)),
    getGoodMessOutAdd: (asked: Body) => (asked['type'] ? deliveredGoods(asked) : goodsLeaving(asked)),
    weightList: weighingsBy.list(),
    weightDetail: weighingsBy.one,
    weightAdd: (body: Body) => void addWeighing(body),
    weightUpdate: (body: Body) => {
      requireStage(body['id'], 'WAIT_WEIGHT');
      weighingsBy.change(withProduct(body));
    },
    weighed: weigh,
    weightConfirm: confirmWeighing,
  },
  vodidiHuman: {
    getRankPositionNameBySysNames: () => positionMap,
    getStaffNameListByPosNameAndDate: ({ positionName, staffName, ...body }: Body) =>
      page(search(staff, { positionName: positionMap[positionName] ?? positionName, staffName }), body),
  },
  vodidiBarcode: { getOnLinePrinter: (_body, userName) => printers.slice(0, printerCounts[userName]) },
  momCommon: {
    selectBatchNoByProductIdList: ({ productIdList }: Body) =>
      (productIdList as string[]).map((productId) => ({ productId, batchNoList: ['M1207', 'M1208'] })),
  },
} satisfies Handlers;
