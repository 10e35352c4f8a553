import type { GoodsInspection, GoodsResult, InspectedQuery, WaitingQuery } from '@/api/records/quality/goodsInspections';
import type { ItemReading } from '@/api/records/quality/inspectionItems';
import type { Nonconforming, ReviewDecision, ReviewOpinion, ReviewQuery, ReviewSubject } from '@/api/records/quality/nonconforming';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { expectGoods as expectReturn } from '../issuing/exchange';
import { findGoods } from '../goods';
import { standardOf } from './inspectionStandards';
import { customers } from '../partners';
import { type Body, idsAfter, refuse } from '../record';
import { findStaff, staff } from '../staff';
import { testedItems } from './testedItems';
import {
  arrive,
  closeWhenDone,
  createPlan,
  documents,
  expectGoods,
  inspect,
  inspectedFields,
  sendBack,
  type StockInDocument,
  take,
} from '../receiving/stockIn';
import { planLine } from '../issuing/stockOut';

/**
 * Inspections of goods that arrive at the warehouses. Good ones can be received. Failed ones are reviewed, and the decision says
 * whether they are received.
 */

export type GoodsSource = 'purchase' | 'product' | 'refund' | 'dismantled';

function sourceOf({ inboundCategory, returnType }: StockInDocument): GoodsSource {
  if (inboundCategory === 'DISMANTLING') return 'dismantled';
  if (returnType) return returnType === 'Sale' ? 'refund' : 'purchase';
  return inboundCategory === 'COMMODITY_STORAGE' ? 'purchase' : 'product';
}

const nextId = idsAfter(8600);

// Goods that wait

const isWaiting = ({ kind, isInspect }: StockInDocument): boolean => kind === 'inspection' && !isInspect;

const waitingDocuments = (source: GoodsSource): StockInDocument[] =>
  documents.filter((document) => isWaiting(document) && sourceOf(document) === source);

const storekeepers = staff.filter(({ positionName }) => positionName === '仓管员');

/** Goods as inspectors see them. */
function toWaiting(document: StockInDocument): GoodsInspection & { businessNo: string } {
  const { storageInspectionId: id, warehousingPlanSn: businessNo, customerName, carSn, productionTeam, since: createDate } = document;
  const source = sourceOf(document);
  const items = document.items
    .filter(({ pendingQuantity }) => pendingQuantity > 0)
    .map((item) => {
      const { storageInputPlanItemId: productsItemId, sourceRelationOrderSn: number } = item;
      return { ...item, productsItemId, purchaseSn: number, manufactureSn: number, productionTeam };
    });
  const clerks = document['clerks'] ?? storekeepers.slice(0, 1);
  return {
    ...(source === 'refund' ? { refundId: id } : { purchaseId: id }),
    businessNo,
    customerName,
    carSn,
    productionTeam,
    createDate,
    items,
    testEnum: 'HANDLE_NO',
    purchaseSnList: [...new Set(items.map(({ purchaseSn }) => purchaseSn))],
    storageClerkAssociatedList: (clerks as typeof staff).map(({ staffName: clerkName }) => ({ clerkName })),
  };
}

export const waitingGoods = (source: GoodsSource): ReturnType<typeof toWaiting>[] => waitingDocuments(source).map(toWaiting);

const missing = '单据不存在或已被处理';

function findWaiting(source: GoodsSource, { purchaseId, refundId, businessNo }: WaitingQuery): StockInDocument {
  const id = purchaseId ?? refundId;
  const isNamed = ({ storageInspectionId, warehousingPlanSn }: StockInDocument): boolean =>
    id ? storageInspectionId === String(id) : warehousingPlanSn === businessNo;
  return waitingDocuments(source).find(isNamed) ?? refuse(missing);
}

export const waitingDetail = (source: GoodsSource, asked: WaitingQuery): GoodsInspection => toWaiting(findWaiting(source, asked));

/** Plans the inspection of parts from dismantled goods. The warehouse can receive them only afterwards. */
export function awaitInspection(number: string, goods: Body[], more: Body = {}): void {
  const text = goods.map(({ sourceProductId, outPlanCount }) => `${sourceProductId} ${outPlanCount}`).join(', ');
  const plan = createPlan('DISMANTLING', 'ARRIVED', text, { warehousingPlanSn: number, ...more }, 0);
  for (const item of plan.items) item['sourceRelationOrderSn'] = number;
  inspect({ ...plan, since: dateTime() }, false);
}

// Results

interface Inspected extends GoodsInspection {
  source: GoodsSource;
  /** The number of the document to which the goods belong. */
  businessNo: string;
}

export const inspectedGoods: Inspected[] = [];

/** The quantity of a plan's line that has failed its inspection. */
export const failedOf = (planItemId: unknown): number =>
  math.add(
    ...inspectedGoods
      .filter(({ testedEnum, items }) => testedEnum !== 'QUALIFIED' && items?.some((item) => item.productsItemId === planItemId))
      .map(({ testQuantity }) => testQuantity),
  );

/** Releases inspected goods, so that the warehouse can receive them. */
function release(document: StockInDocument, line: Body, quantity: number, stockTypeMean: string): void {
  const { productId: sourceProductId, batchNo, storageInputPlanItemId } = line;
  if (document.inboundCategory === 'DISMANTLING') {
    const more = { type: 'IN_PRODUCTION_DISMANTLING', createUser: document['createUser'] };
    expectGoods(String(document['warehousingPlanSn']), [{ sourceProductId, outPlanCount: quantity, batchNo }], more, 'DISMANTLING');
    return;
  }
  const isSibling = ({ kind, isInspect, storageInputPlanId }: StockInDocument): boolean =>
    kind === 'inspection' && Boolean(isInspect) && storageInputPlanId === document['storageInputPlanId'];
  const found = documents.find(isSibling);
  const storageInspectionId = found?.['storageInspectionId'] ?? nextId();
  const good = found ?? { ...document, storageInspectionId, isInspect: true, since: dateTime(), items: [] };
  if (!found) documents.push(good);
  const known = good.items.find(
    (item) =>
      item['storageInputPlanItemId'] === storageInputPlanItemId && item['stockTypeMean'] === stockTypeMean && item['batch'] === batchNo,
  );
  const none = { qualifiedQuantity: 0, defectiveQuantity: 0 };
  const counted = Object.fromEntries(inspectedFields(stockTypeMean).map((field) => [field, math.add(known?.[field], quantity)]));
  const quantities = { ...none, ...counted };
  const stockType = stockTypeMean === '合格品' ? 'QUALIFIED' : 'DEFECTIVE';
  if (known) Object.assign(known, quantities);
  else good.items.push({ ...line, ...quantities, batch: batchNo, pendingQuantity: 0, storageInspectionId, stockTypeMean, stockType });
}

/** Blocks failed goods until a decision. `decided` then lets them in, or keeps them out for good. */
function hold(document: StockInDocument, { storageInputPlanItemId }: Body, quantity: number, decided?: 'in' | 'out'): void {
  const plan = documents.find(({ kind, storageInputPlanId }) => kind === 'plan' && storageInputPlanId === document['storageInputPlanId']);
  const line = plan?.items.find((item) => item['storageInputPlanItemId'] === storageInputPlanItemId);
  if (!plan || !line) return;
  line['reviewQuantity'] = math.add(line['reviewQuantity'], decided ? -quantity : quantity);
  if (decided === 'out') line['returnQuantity'] = math.add(line['returnQuantity'], quantity);
  else line['noInboundQuantity'] = math.add(line['noInboundQuantity'], decided ? quantity : -quantity);
  closeWhenDone(plan);
}

const inspectorOf = (userName: string) => findStaff(userName) ?? staff.find(({ positionName }) => positionName === '质检员')!;

export function inspectGoods(source: GoodsSource, result: GoodsResult, userName: string): void {
  const { productsItemId, testQuantity = 0, batchNo, judgment, itemList } = result;
  const document = findWaiting(source, result);
  const line = document.items.find(({ storageInputPlanItemId }) => storageInputPlanItemId === productsItemId) ?? refuse(missing);
  if (!judgment) refuse('检验判定不能为空');
  if (!itemList.length) refuse('请完善检验结果');
  if (!(testQuantity > 0) || testQuantity > line['pendingQuantity']) refuse('检验量不能大于待检验量');
  take(document, line, ['pendingQuantity', ...inspectedFields()], testQuantity);

  const goods = { ...line, batchNo: batchNo || line['batchNo'] };
  const { customerName, productionTeam, warehousingPlanSn: businessNo } = document;
  const { staffName, staffNo } = inspectorOf(userName);
  const number = line['sourceRelationOrderSn'];
  const inspected: Inspected = {
    source,
    businessNo,
    productInspectionSn: billNumber('JY', nextId()),
    approvalType: 'FAIlLED',
    createDate: dateTime(),
    customerName,
    productionTeam,
    purchaseSnList: [number],
    manufactureSnList: [number],
    refundNumList: [number],
    testQuantity,
    operateName: staffName,
    staffName,
    judgment,
    testedJudgmentEnum: judgment,
    testedEnum: judgment,
    purchaseId: document['storageInspectionId'],
    itemBOList: testedItems(itemList),
    items: [{ ...goods, productsItemId, testRandomQuantity: testQuantity }],
  };
  inspectedGoods.unshift(inspected);
  if (judgment === 'QUALIFIED') release(document, goods, testQuantity, '合格品');
  else review(inspected, document, goods, staffNo);
}

export const findInspected = (
  source: GoodsSource,
  { approvalTypeEnum, inspectionSn, returnOrderSn, businessNo }: InspectedQuery,
): Inspected =>
  inspectedGoods.find(
    (inspected) =>
      inspected.source === source &&
      (!approvalTypeEnum || inspected.approvalType === approvalTypeEnum) &&
      (inspectionSn || returnOrderSn
        ? inspected.productInspectionSn === (inspectionSn ?? returnOrderSn)
        : inspected.businessNo === businessNo),
  ) ?? refuse(missing);

// Failed goods

interface Review extends Nonconforming {
  subject: ReviewSubject;
  status: ReviewQuery['status'];
  productName: string;
}

/** The further steps of a review. */
interface Course {
  /** Carries out a decision for this quantity of the goods. */
  settle: (opinion: ReviewOpinion, quantity: number) => void;
  /** Continues after the opinion of the purchasing department. */
  advise: () => void;
}

const courses = new WeakMap<Review, Course>();

export const reviews: Review[] = [];

const subjects = { purchase: 'PROCURE', product: 'PRODUCTS', dismantled: 'PRODUCTS', refund: 'SALES_RETURN' } as const;

const opinionNames: Record<ReviewOpinion, string> = {
  CONCESSION_ACCEPTANCE: '让步接收',
  SCRAP: '报废',
  QUALIFIED: '合格',
  DEFECTIVE_PRODUCT: '次品',
  RETURN: '退回',
};

function review(inspected: Inspected, document: StockInDocument, line: Body, operatorNo: string): void {
  const settle = (opinion: ReviewOpinion, quantity: number): void => {
    inspected.approvalType = 'UNQUALIFIRD_APPROVE';
    inspected.approvalList = [...(inspected.approvalList ?? []), { operation: opinionNames[opinion], quantity }];
    if (opinion === 'CONCESSION_ACCEPTANCE') inspected.judgment = opinion;
    const isOut = opinion === 'SCRAP' || opinion === 'RETURN';
    hold(document, line, quantity, isOut ? 'out' : 'in');
    if (opinion === 'RETURN') sendBack(document, [{ ...line, returnQuantity: quantity }]);
    if (!isOut) release(document, line, quantity, opinion === 'DEFECTIVE_PRODUCT' ? '次品' : '合格品');
  };
  hold(document, line, Number(inspected.testQuantity));
  const { productName, unitName, baseUnitName, unitType, productImg, className, specificationName } = line;
  const found: Review = {
    id: nextId(),
    status: 'PENDING',
    subject: subjects[inspected.source],
    createDate: dateTime(),
    productName,
    manufactureSn: line['sourceRelationOrderSn'],
    inspectionResult: '不合格',
    unqualifiedQuantity: inspected.testQuantity,
    productItem: { productName, unitName, baseUnitName, unitType, productImg, className, specificationName },
    dimension: line['dimension'],
    material: line['material'],
    supplyName: inspected.customerName,
    productionTeam: inspected.productionTeam,
    operator: inspected.staffName,
    operatorNo,
    itemBOList: inspected.itemBOList,
  };
  courses.set(found, { settle, advise: () => void (inspected.approvalType = 'PROCURE_APPROVE') });
  reviews.unshift(found);
}

export const findReview = (id: unknown, status?: string): Review =>
  reviews.find((each) => each.id === String(id) && (!status || each.status === status)) ?? refuse(missing);

export function advise(id: unknown, procureOpinion?: string): void {
  const found = findReview(id, 'PENDING');
  found.procureOpinion = procureOpinion;
  courses.get(found)?.advise();
}

/** Decides on a review. A decision for only a part of the goods gets a record of its own. */
export function decideReview({ id, opinion, processedVolume }: ReviewDecision): void {
  const found = findReview(id, 'PENDING');
  const left = math.subtract(found.unqualifiedQuantity, processedVolume);
  if (!(processedVolume > 0) || left < 0) refuse(`处理量不能大于${found.unqualifiedQuantity ?? 0}`);
  courses.get(found)?.settle(opinion, processedVolume);
  reviews.unshift({ ...found, id: nextId(), status: 'APPROVED', opinion, processedVolume, createDate: dateTime() });
  found.unqualifiedQuantity = left;
  if (!left) reviews.splice(reviews.indexOf(found), 1);
}

// Samples from running production

export const processSamples: GoodsInspection[] = [
  { productId: '7001', planQuantity: 5, batchNo: 'M1207' },
  { productId: '7002', planQuantity: 2, batchNo: undefined },
  { productId: '7003', planQuantity: 1.5, batchNo: 'M1208' },
  // This product has no inspection standard.
  { productId: '7204', planQuantity: 1, batchNo: undefined },
].map(({ productId, planQuantity, batchNo }, index) => {
  const { productName, className, baseUnitName, unitType, pic1: productImg } = findGoods(productId)!;
  const [purchaseId, manufactureSn] = [nextId(), billNumber('ZL', 71 + index, daysAgo(2))];
  return {
    purchaseId,
    testStatus: 'UNCLOSED',
    productionTeam: index % 2 ? '乙班' : '甲班',
    createDate: dateTime(daysAgo(index, '10:05')),
    items: [
      {
        productsItemId: purchaseId,
        productId,
        productName,
        goodsName: productName,
        className,
        unitType,
        unitName: baseUnitName,
        productImg,
        planQuantity,
        batchNo,
        manufactureSn,
      },
    ],
  };
});

export const findSample = (id: unknown): GoodsInspection =>
  processSamples.find(({ purchaseId, productInspectionSn }) => [purchaseId, productInspectionSn].includes(String(id))) ?? refuse(missing);

export function inspectSample({ purchaseId, testQuantity, batchNo, judgment, itemList }: GoodsResult, userName: string): void {
  const sample = findSample(purchaseId);
  if (sample.testStatus === 'CLOSED') refuse('该数据已检验');
  const { staffName: operateName } = inspectorOf(userName);
  Object.assign(sample, {
    testStatus: 'CLOSED',
    productInspectionSn: billNumber('JY', nextId()),
    testedJudgmentEnum: judgment,
    operateName,
    itemBOList: testedItems(itemList),
    testQuantity,
    items: sample.items?.map((line) => ({ ...line, batchNo: batchNo || line.batchNo, testRandomQuantity: testQuantity })),
  });
}

// The first records

/** The readings of a product. If it has failed, the second reading breaks the standard. */
function readingsOf(productId: unknown, isGood: boolean): ItemReading[] {
  return standardOf(productId).flatMap(({ targetType, sizeType, project, target, standardValue, targetList }) => {
    const isMeasured = targetType === '定量';
    const results = isMeasured
      ? [String(standardValue), isGood ? String(standardValue) : '2.5']
      : ['合格', isGood ? '合格' : targetList!.at(-1)!];
    return results.map((result) => ({
      targetType,
      sizeType,
      project,
      target,
      result,
      ...(isMeasured && { avgResult: Number(standardValue) }),
    }));
  });
}

function inspectFirst(source: GoodsSource, judgment: string, part = 1): void {
  const [waiting] = waitingGoods(source);
  const line = waiting?.items?.[0];
  if (!waiting || !line) return;
  const testQuantity = Math.ceil(Number(line.pendingQuantity) * part);
  const itemList = readingsOf(line.productId, judgment === 'QUALIFIED');
  inspectGoods(source, { ...waiting, ...line, testQuantity, judgment, itemList, batchNo: '' } as GoodsResult, 'weizihan');
}

function fill(): void {
  const [buyer, other] = customers;
  const sentBack = (goods: [string, number][], more: Body): void => {
    const lines = goods.map(([productId, quantity]) => planLine(productId, quantity));
    arrive(expectReturn('Sale', 'RETURN_WAREHOUSE', lines, more));
  };
  sentBack([['7005', 3]], { customerId: buyer!.companyId, customerName: buyer!.companyName, carSn: '沪A·D8356' });
  sentBack(
    [
      ['7001', 24],
      ['7002', 6],
    ],
    { customerId: other!.companyId, customerName: other!.companyName, carSn: undefined, clerks: storekeepers.slice(0, 3) },
  );
  awaitInspection(billNumber('CJ', '0031', daysAgo(2)), [
    { sourceProductId: '7212', outPlanCount: 40 },
    { sourceProductId: '7211', outPlanCount: 160 },
  ]);

  const planOf = (category: string, state: string): StockInDocument =>
    documents.find(
      ({ kind, inboundCategory, status, items }) => kind === 'plan' && inboundCategory === category && status === state && items.length > 1,
    )!;
  // A delivery with the goods of two orders
  const delivery = planOf('COMMODITY_STORAGE', 'ARRIVED');
  delivery.items.forEach((item, index) => Object.assign(item, { sourceRelationOrderSn: billNumber('CG', 611 + index, daysAgo(9)) }));
  inspect(delivery, false);
  // A third of the tiles is already made.
  inspect(planOf('PRODUCTION_WAREHOUSING', 'INTEND'), false, ({ planQuantity }) => planQuantity / 3);

  // For the company's own goods, only the first line of a document has a batch.
  for (const { items } of waitingDocuments('product')) items[0]!['batchNo'] = 'M1207';

  inspectFirst('purchase', 'FAIlLED', 0.1);
  inspectFirst('purchase', 'QUALIFIED', 0.2);
  inspectFirst('product', 'WASTE', 0.1);
  inspectFirst('refund', 'WASTE', 0.4);
  const [returned, , bought] = reviews;
  decideReview({ id: returned!.id, opinion: 'DEFECTIVE_PRODUCT', processedVolume: 1 });
  advise(bought!.id, '供应商同意补货');
}

fill();
