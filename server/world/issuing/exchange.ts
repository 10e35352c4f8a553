import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { customers, type PartnerRecord, suppliers } from '../partners';
import { type Body, checkFreight } from '../record';
import { staff } from '../staff';
import { arrive, closeWhenDone, documents, findDocument, receive, type StockInDocument, take } from '../receiving/stockIn';
import { closePlan, findPlan, issue, nextNumber, partyOf, planLine, planStockOut, type StockOutPlan } from './stockOut';

/**
 * Goods that suppliers take back or customers send back, and the goods in exchange. Suppliers bring theirs with the vehicle that
 * collects the goods. A customer's goods arrive as soon as their vehicle is known.
 */

type ReturnType = 'Purchase' | 'Sale';

const exchange = 'EXCHANGE_WAREHOUSE';
const orderNames: Record<string, string> = { [exchange]: '换货单号', RETURN_WAREHOUSE: '退货单号' };

/** Makes a plan for returned goods. They are received as an exchange, whatever they are. */
export function expectGoods(returnType: ReturnType, inboundCategory: string, items: Body[], more: Body): StockInDocument {
  const serial = nextNumber();
  const sourceRelationOrderSn = more['sourceRelationOrderSn'] ?? billNumber('TH', serial, daysAgo(6));
  const plan: StockInDocument = {
    kind: 'plan',
    inboundCategory,
    returnType,
    receivedAs: exchange,
    status: 'INTEND',
    storageInputPlanId: serial,
    id: serial,
    since: dateTime(),
    createDate: dateTime(),
    dispatchs: [],
    warehousingPlanSnHead: '入库计划单号',
    warehousingPlanSn: billNumber('RJ', serial),
    sourceRelationOrderSnHead: orderNames[inboundCategory],
    customerTypeEnum: returnType === 'Sale' ? 'CUSTOMER' : 'SUPPLIER',
    ...more,
    items: items.map(({ planCount: planQuantity, ...item }) => ({
      ...item,
      storageInputPlanItemId: nextNumber(),
      sourceRelationOrderSn,
      subjectId: '58',
      planQuantity,
      noInboundQuantity: planQuantity,
      inboundQuantity: 0,
      qualifiedQuantity: 0,
      returnQuantity: 0,
    })),
    sourceRelationOrderSn,
  };
  documents.unshift(plan);
  return plan;
}

/** The people who unload and inspect the goods. */
const crew: Body[] = [
  ['叉车司机', 'FORKLIFT'],
  ['装卸工', 'LOADER'],
  ['仓管员', 'STORAGE'],
  ['质检员', 'QUALITY_CONTROL'],
].flatMap(([position, dispatchType]) =>
  staff
    .filter(({ positionName }) => positionName === position)
    .slice(0, 1)
    .map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo, dispatchType })),
);

const resultNames: Record<string, string> = { DEFECTIVE: '次品', SCRAP: '废品' };

/** Lets the goods of a plan arrive. The first records are inspected at once, and `found` is the result for the last line. */
export function bring(plan: StockInDocument, found?: string): void {
  arrive(plan, found ? () => true : undefined);
  const isOfPlan = ({ kind, storageInputPlanId }: StockInDocument): boolean =>
    kind === 'inspection' && storageInputPlanId === plan['storageInputPlanId'];
  for (const inspection of documents.filter(isOfPlan)) {
    const { storageInspectionId, items } = inspection;
    inspection['dispatchs'] = crew;
    items.forEach((item, index) => {
      const stockType = (index === items.length - 1 && found) || 'QUALIFIED';
      const stockTypeMean = resultNames[stockType];
      const faulty = stockTypeMean && { stockTypeMean, defectiveQuantity: item['qualifiedQuantity'], qualifiedQuantity: 0 };
      Object.assign(item, { storageInspectionId, stockType }, faulty);
    });
  }
}

/** After goods have been issued to a supplier, the goods in exchange arrive. */
export function afterIssue({ storageOutPlanId, storageOutItemList }: Body): void {
  const plan = findPlan(storageOutPlanId);
  if (plan['storageStock'] !== exchange) return;
  plan['consignType'] = 'CONSIGN';
  if (plan['sourceType'] !== 'PURCHASE_ORDER') return;
  const issued = plan.storageOutPlanItemList.flatMap(({ storageOutPlanItemId, sourceProductId }) => {
    const entries = (storageOutItemList as Body[]).filter((entry) => entry['storageOutPlanItemId'] === storageOutPlanItemId);
    return entries.length ? [planLine(sourceProductId, math.add(...entries.map(({ outPlanCount }) => outPlanCount)))] : [];
  });
  const { customerId, customerName, sourceFromNumber: sourceRelationOrderSn, plateNumber: carSn, driverName, driverTel } = plan;
  const { logisticsCompanyType = 'ECTOCYST' } = plan;
  const vehicle = { logisticsCompanyType, carSn, driverName, driverTel };
  bring(expectGoods('Purchase', exchange, issued, { customerId, customerName, sourceRelationOrderSn, ...vehicle }));
}

/** After a customer's goods were received, the goods in exchange can be issued. */
export function afterReceipt(order: StockInDocument): void {
  const { inboundCategory, returnType, sourceRelationOrderSn, customerId, customerName } = order;
  if (inboundCategory !== exchange || returnType !== 'Sale') return;
  const lines = order.items.map(({ sourceProductId, quantity }) => planLine(sourceProductId, quantity));
  planReturn('SALES_ORDER', exchange, lines, { customerId, customerName, sourceFromNumber: sourceRelationOrderSn });
}

/** Makes a plan to issue goods that are returned or exchanged. */
export function planReturn(sourceType: string, storageStock: string, lines: Body[], more: Body): StockOutPlan {
  const billNo = billNumber('CJ', nextNumber());
  const names = { billName: '出库计划单', billNo, sourceBillName: orderNames[storageStock] };
  return planStockOut('RETURN_GOODS', lines, { sourceType, storageStock, ...names, ...more });
}

/** Saves the transport of a plan's goods. */
export function arrange({ storageOutPlanId, storageInputPlanId, updateType: _part, ...entry }: Body): void {
  const { carSn } = entry;
  checkFreight(entry);
  const plan = storageOutPlanId ? findPlan(storageOutPlanId) : findDocument('plan', 'storageInputPlanId', storageInputPlanId);
  Object.assign(plan, entry, carSn && { plateNumber: carSn, plateStatus: 'CAR_HAS_ARRIVED' });
  if (!storageOutPlanId && plan['status'] === 'INTEND' && entry['logisticsCompanyType']) bring(plan as StockInDocument);
}

/** Sends inspected goods back to their sender. */
export function sendBack({ storageInspectionId, items, ...logistics }: Body): void {
  checkFreight(logistics);
  const inspection = findDocument('inspection', 'storageInspectionId', storageInspectionId);
  const plan = findDocument('plan', 'storageInputPlanId', inspection['storageInputPlanId']);
  const lineIn = ({ items: lines }: StockInDocument, { storageInputPlanItemId }: Body): Body =>
    lines.find((line) => line['storageInputPlanItemId'] === storageInputPlanItemId)!;
  const returned = (items as Body[]).map((entry) => {
    const line = lineIn(inspection, entry);
    const returnQuantity = Number(entry['returnQuantity']);
    if (returnQuantity > line['stockQuantity']) throw '退回量不能大于检验量';
    return { ...line, returnQuantity, storageReturnOrderItemId: nextNumber() };
  });
  const storageReturnOrderId = nextNumber();
  const names = { returnOrderSnName: '退回单号', returnOrderSn: billNumber('TH', storageReturnOrderId) };
  const own = { kind: 'return', status: 'RETURNED', since: dateTime(), storageReturnOrderId, ...names } as const;
  const { receiverName: senderName, receiverTel: senderTel, receiverAddress: senderAddress } = inspection;
  const way = { senderName, senderTel, senderAddress, plateNumber: logistics['carSn'], ...logistics };
  documents.unshift({ ...inspection, ...way, ...own, items: returned });
  for (const { returnQuantity, ...entry } of returned) {
    const planned = lineIn(plan, entry);
    planned['returnQuantity'] = math.add(planned['returnQuantity'], returnQuantity);
    planned['noInboundQuantity'] = math.subtract(planned['noInboundQuantity'], returnQuantity);
    take(inspection, lineIn(inspection, entry), ['stockQuantity', 'canInboundQuantity'], returnQuantity);
  }
  closeWhenDone(plan);
}

// The first records

const linesOf = (goods: string): Body[] =>
  goods.split(', ').map((entry) => {
    const [productId = '', quantity] = entry.split(' ');
    return planLine(productId, Number(quantity));
  });

const place = { placeId: '8001020304', warehouseId: '8001', warehouseName: '成品仓 B区 03架 04位' };

/** Issues a part of a plan's first line. */
function issueSome(plan: StockOutPlan, outPlanCount: number): void {
  const [line] = plan.storageOutPlanItemList;
  const body = {
    storageOutPlanId: plan.storageOutPlanId,
    storageOutItemList: [{ ...place, storageOutPlanItemId: line!['storageOutPlanItemId'], outPlanCount }],
  };
  issue(body);
  afterIssue(body);
}

const driver = { driverName: '郝师傅', driverTel: '13700004301' };
const hired = { logisticsCompanyType: 'ECTOCYST', plateNumber: '沪A·D8356', plateStatus: 'CAR_HAS_ARRIVED', ...driver };
const ownSender = { senderName: '周建国', senderTel: '13800001002', senderAddress: '上海市嘉定区南翔镇银翔路 88 号' };
/** The transport data for different partners. For one of them, they are unknown. */
const known = (partner: PartnerRecord): Body => ({ ...partyOf(partner), ...ownSender });
const sentBy = ({ linkmanName: senderName, phone: senderTel, address: senderAddress, ...partner }: PartnerRecord): Body => ({
  senderName,
  senderTel,
  senderAddress,
  customerId: partner.companyId,
  customerName: partner.companyName,
  receiverName: ownSender.senderName,
  receiverTel: ownSender.senderTel,
  receiverAddress: ownSender.senderAddress,
});
const unknown = ({ companyId: customerId, companyName: customerName }: PartnerRecord): Body => ({ customerId, customerName });

function fill(): void {
  const [first, second, third, fourth] = suppliers as [PartnerRecord, PartnerRecord, PartnerRecord, PartnerRecord];
  for (const stock of ['RETURN_WAREHOUSE', exchange]) {
    const plan = (goods: string, more: Body): StockOutPlan => planReturn('PURCHASE_ORDER', stock, linesOf(goods), more);
    closePlan(plan('7004 2', { ...known(third), logisticsCompanyType: 'NO_VEHICLE' }));
    const closed = plan('7005 8', { ...known(fourth), ...hired });
    issueSome(closed, 3);
    closePlan(closed);
    plan('7003 25.5', { ...known(second), ...hired, billName: '托运单', logisticsCompanyType: 'KOLTARUNDO', plateStatus: 'CAR_NOT_FIX' });
    plan('7001 6, 7002 4', { ...known(first), ...hired, billName: '托运单' });
    plan('7005 12, 7004 5', unknown(second));
  }

  fillIn('Purchase', exchange, first, third);
  const [buyer, other] = customers as [PartnerRecord, PartnerRecord];
  for (const stock of ['RETURN_WAREHOUSE', exchange]) {
    fillIn('Sale', stock, buyer, other);
    // The vehicle has not arrived yet, so it can still be changed.
    expectGoods('Sale', stock, linesOf('7005 4'), { ...sentBy(other), ...hired });
    expectGoods('Sale', stock, linesOf('7003 12.5, 7005 2'), unknown(buyer));
  }
  issueSome(planReturn('SALES_ORDER', exchange, linesOf('7004 4'), unknown(buyer)), 2);
}

/** Goods that have arrived: some wait with a faulty product, some were sent back, and some were received. */
function fillIn(returnType: ReturnType, stock: string, one: PartnerRecord, other: PartnerRecord): void {
  const faulty = expectGoods(returnType, stock, linesOf('7001 10, 7002 3'), { ...sentBy(one), ...hired });
  bring(faulty, 'DEFECTIVE');
  const refused = expectGoods(returnType, stock, linesOf('7004 2'), { ...sentBy(other), logisticsCompanyType: 'EXPRESS_DELIVERY' });
  bring(refused, 'SCRAP');
  const { storageInspectionId, items } = documents.at(-1)!;
  sendBack({ storageInspectionId, items: items.map((item) => ({ ...item, returnQuantity: item['stockQuantity'] })) });
  const received = expectGoods(returnType, stock, linesOf('7005 6'), { ...sentBy(one), ...hired });
  bring(received, 'QUALIFIED');
  const { placeId: warehouseId, warehouseId: warehouseTopId, warehouseName } = place;
  const [line] = received.items;
  const entry = { storageInputPlanItemId: line!['storageInputPlanItemId'], qualifiedQuantity: 6 };
  afterReceipt(receive({ inboundCategory: exchange, items: [{ ...entry, warehouseId, warehouseTopId, warehouseName }] }));
}

fill();
