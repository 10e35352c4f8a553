import { dateTime } from '../../world/dates';
import { afterIssue } from '../../world/issuing/exchange';
import { findGoods, goods, namesOf } from '../../world/goods';
import { inStockUnit } from '../../world/issuing/installation';
import { stocks } from '../../world/stock';
import { takeBack as returnReceived } from '../../world/receiving/stockIn';
import {
  closePlan,
  findPlan,
  findRecord,
  isLeaving,
  issue,
  openPlans,
  records,
  type StockOutPlan,
  type StockOutRecord,
  takeBack,
} from '../../world/issuing/stockOut';
import { unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { installationOut } from '../receiving/installation';
import { page } from '../page';
import { isKeptFrom } from './rules';

const linesOf = (document: Body): Body[] => document['storageOutPlanItemList'] ?? document['storageOutItemList'];

/** Whether a document fits the search. The search sheets use names of their own. */
const isSearched = (
  document: Body,
  {
    plateNumber = '',
    sourceFromNumber = '',
    planNumber = sourceFromNumber,
    customerName = '',
    customerId,
    sourceProductId,
    startDate,
    endDate,
    ...returned
  }: Body,
): boolean =>
  String(document['plateNumber'] ?? '').includes(plateNumber) &&
  String(document['sourceFromNumber']).includes(planNumber) &&
  String(document['customerName'] ?? '').includes(customerName) &&
  (!customerId || document['customerId'] === String(customerId)) &&
  ['storageStock', 'consignType', 'sourceType'].every((name) => !returned[name] || document[name] === returned[name]) &&
  (!sourceProductId || linesOf(document).some((item) => item['sourceProductId'] === String(sourceProductId))) &&
  (!startDate || document['since'] >= startDate) &&
  (!endDate || document['since'] <= endDate);

/** The state of a plan's vehicle. If no vehicle was found yet, it counts as not arrived. */
const vehicleState = ({ plateStatus }: Body): string => (plateStatus === 'CAR_NOT_FIX' ? 'CAR_NOT_ARRIVED' : plateStatus);

const plansFor = ({ planType, plateStatus, warehouseNature = 'LOCAL', sourceTypeProject, ...body }: Body) =>
  openPlans().filter(
    (plan) =>
      plan.planType === planType &&
      plan['warehouseNature'] === warehouseNature &&
      plan['sourceTypeProject'] === sourceTypeProject &&
      (!plateStatus || vehicleState(plan) === plateStatus) &&
      isSearched(plan, body),
  );

const recordsFor = ({
  planType,
  outType,
  documentState = outType,
  warehouseNature = 'LOCAL',
  sourceTypeProject,
  execWay,
  ...body
}: Body): StockOutRecord[] =>
  records.filter(
    (record) =>
      (!execWay || record['execWay'] === execWay) &&
      record.planType === planType &&
      record.outType === documentState &&
      record['warehouseNature'] === warehouseNature &&
      record['sourceTypeProject'] === sourceTypeProject &&
      isSearched(record, body),
  );

/** Whether a document counts for today: a plan that leaves today, one with a vehicle that has arrived, or issued goods. */
const isCounted = (document: Body): boolean =>
  document['outType'] || document['plateStatus'] === 'CAR_HAS_ARRIVED' || isLeaving(document as StockOutPlan);

const documentsFor = (body: Body): Body[] => (body['outType'] || body['documentState'] ? recordsFor(body) : plansFor(body));

/** A document as a user may see it: who receives sold goods may be secret. */
const seenBy =
  (userName: string) =>
  <Document extends Body>(document: Document): Document =>
    document['planType'] === 'SALES_ORDER' && isKeptFrom(userName, 'CUSTOMER_RECEIVING_INFORMATION')
      ? { ...document, receiverName: undefined, receiverTel: undefined, receiverAddress: undefined }
      : document;

/** Products of the same class in stock that can replace each product. */
function alternatives(asked: Body[]) {
  return Object.fromEntries(
    asked.flatMap(({ sourceProductIds: id }) => {
      const own = findGoods(id);
      const others = goods.filter(
        ({ productId, classId }) => classId === own?.classId && stocks.some((held) => held.productId === productId),
      );
      // Tools have no alternatives, and neither have products outside the catalogue.
      if (!own || !goods.includes(own) || own.classId === '503' || !others.length) return [];
      const entries = others
        .slice(0, 3)
        .map((entry, index) => ({
          ...namesOf(entry),
          sourceProductId: entry.productId,
          productId: entry.productId,
          unitName: entry.baseUnitName,
          inboundTime: dateTime(new Date(Date.now() - index * 864e5)),
          storageIndefiniteInfoDTO: { indefiniteId: 0 },
        }));
      return [[id, entries]];
    }),
  );
}

/** Hands requests about installation projects to their own handler. */
const either =
  <Name extends keyof typeof installationOut>(name: Name, own: (body: Body, userName: string) => unknown) =>
  (body: Body, userName: string): any =>
    installationOut.owns(body) ? (installationOut[name] as (body: Body) => unknown)(body) : own(body, userName);

/** Goods that leave the warehouses. */
export const stockOut = {
  vodidiStorage: {
    selectStorageOutPlanPage: (body: Body, userName: string) => page(plansFor(body).map(seenBy(userName)), body),
    storageOutList: either('storageOutList', (body, userName) => page(recordsFor(body).map(seenBy(userName)), body)),
    storageOutCountToday: (body: Body) =>
      documentsFor(body).filter((document) => document['since'].startsWith(dateTime().slice(0, 10)) && isCounted(document)).length,
    storageOutPlanListDetail: ({ storageOutPlanId }: Body, userName: string) => seenBy(userName)(findPlan(storageOutPlanId)),
    storageOutListDetail: either('storageOutListDetail', ({ storageOutId }, userName) => seenBy(userName)(findRecord(storageOutId))),
    selectStorageOutPlanPlates: (body: Body) =>
      page(
        unique(plansFor(body), 'plateNumber').filter(({ plateNumber }) => plateNumber),
        body,
      ),
    selectStorageOutPlanCustomers: (body: Body) => page(unique(plansFor(body), 'customerId'), body),
    selectStorageOutCustomerList: (body: Body) => page(unique(recordsFor(body), 'customerId'), body),
    selectStorageOutGoodsNames: either('selectStorageOutGoodsNames', ({ goodsName = '', ...body }) =>
      page(
        unique(documentsFor(body).flatMap(linesOf), 'sourceProductId').filter(({ productName }) => productName.includes(goodsName)),
        body,
      ),
    ),
    productClassifyListHaveExistToo: (body: Body) =>
      Array.isArray(body) ? installationOut.productClassifyListHaveExistToo(body) : alternatives(body['classification']),
    productClassifyListHaveIndefiniteInfo: ({ classification }: Body) => alternatives(classification),

    storageOutAll: either('storageOutAll', (body) => {
      issue(inStockUnit(body));
      afterIssue(body);
    }),
    // Received goods go back by the same method.
    returnLibrary: either('returnLibrary', (body) => (body['storageInputId'] ? returnReceived(body) : takeBack(body))),
    storageOutClosedAll: either('storageOutClosedAll', closePlan),
    deleteDefunct: either('deleteDefunct', ({ ids }) =>
      (ids as unknown[]).forEach((id) => void records.splice(records.indexOf(findRecord(id)), 1)),
    ),
  },
} satisfies Handlers;
