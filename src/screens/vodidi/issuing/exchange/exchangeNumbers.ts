import type { ExchangeDocument } from '@/api/records/issuing/exchanges';

/** What a document's number is called, and the number. */
export type BillNumber = [name?: string, number?: string];
export type NumberOf = (doc: ExchangeDocument) => BillNumber;

/** The document's own number. */
export const ownNumber: NumberOf = ({ billName, billNo }) => [billName, billNo];
/** The number of the order for which the goods go out. */
export const sourceNumber: NumberOf = ({ sourceBillName, sourceFromNumber }) => [sourceBillName, sourceFromNumber];
/** The number of the order for which the goods come in. */
export const orderNumber: NumberOf = ({ sourceRelationOrderSnHead, sourceRelationOrderSn }) => [
  sourceRelationOrderSnHead,
  sourceRelationOrderSn,
];
/** The number of the document's plan. */
export const planNumber: NumberOf = ({ warehousingPlanSnHead, warehousingPlanSn }) => [warehousingPlanSnHead, warehousingPlanSn];

const consignment = '托运单';

/** A plan with a vehicle is known by its own number. If the platform's own logistics carries the goods, the order's number counts. */
export const outPlanNumber: NumberOf = (doc) =>
  [consignment, '出库计划单'].includes(doc.billName ?? '') && doc.logisticsCompanyType !== 'KOLTARUNDO'
    ? ownNumber(doc)
    : sourceNumber(doc);

const hasNoVehicle = ({ logisticsCompanyType }: ExchangeDocument): boolean => logisticsCompanyType === 'NO_VEHICLE';

/** In the list, a closed return without a vehicle has its own number, and on the detail that of its order. Others do the opposite. */
export const closedNumber: NumberOf = (doc) => (hasNoVehicle(doc) ? ownNumber(doc) : sourceNumber(doc));
export const closedHead: NumberOf = (doc) => (hasNoVehicle(doc) ? sourceNumber(doc) : ownNumber(doc));

export const exchangeNumber: NumberOf = ({ storageOutItemList }) => ['换货单号', storageOutItemList?.[0]?.sourceFromNumber];
export const arrivalHead: NumberOf = (doc) => [doc.sourceRelationOrderSnHead || '换货单号', doc.sourceRelationOrderSn];

/** Goods that a customer sends back are known by their plan, or else by their order. */
export const saleNumber: NumberOf = (doc) => {
  const { warehousingPlanSnHead, warehousingPlanSn, billName, billNo } = doc;
  return warehousingPlanSnHead || billName === consignment
    ? [warehousingPlanSnHead || billName, warehousingPlanSn || billNo]
    : saleHead(doc);
};
export const saleHead: NumberOf = (doc) => [
  doc.sourceRelationOrderSnHead || doc.sourceBillName,
  doc.sourceRelationOrderSn || doc.sourceFromNumber,
];
