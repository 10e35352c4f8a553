import type { ExchangeDocument } from '@/api/records/issuing/exchanges';

/** What a document's number is called, and the number. */
export type BillNumber = [name?: string, number?: string];
export type NumberOf = (doc: ExchangeDocument) => BillNumber;

/** Its own, … */
export const ownNumber: NumberOf = ({ billName, billNo }) => [billName, billNo];
/** … that of the order for which the goods go out, … */
export const sourceNumber: NumberOf = ({ sourceBillName, sourceFromNumber }) => [sourceBillName, sourceFromNumber];
/** … that of the order for which they come in, … */
export const orderNumber: NumberOf = ({ sourceRelationOrderSnHead, sourceRelationOrderSn }) => [
  sourceRelationOrderSnHead,
  sourceRelationOrderSn,
];
/** … or that of their plan. */
export const planNumber: NumberOf = ({ warehousingPlanSnHead, warehousingPlanSn }) => [warehousingPlanSnHead, warehousingPlanSn];

const consignment = '托运单';

/** A plan that travels is known by its own number, unless the platform's logistics carry it under the order's. */
export const outPlanNumber: NumberOf = (doc) =>
  [consignment, '出库计划单'].includes(doc.billName ?? '') && doc.logisticsCompanyType !== 'KOLTARUNDO'
    ? ownNumber(doc)
    : sourceNumber(doc);

const hasNoVehicle = ({ logisticsCompanyType }: ExchangeDocument): boolean => logisticsCompanyType === 'NO_VEHICLE';

/** A closed return without a vehicle is listed by its own number, and opened under its order's; any other the other way round. */
export const closedNumber: NumberOf = (doc) => (hasNoVehicle(doc) ? ownNumber(doc) : sourceNumber(doc));
export const closedHead: NumberOf = (doc) => (hasNoVehicle(doc) ? sourceNumber(doc) : ownNumber(doc));

export const exchangeNumber: NumberOf = ({ storageOutItemList }) => ['换货单号', storageOutItemList?.[0]?.sourceFromNumber];
export const arrivalHead: NumberOf = (doc) => [doc.sourceRelationOrderSnHead || '换货单号', doc.sourceRelationOrderSn];

/** What a customer sends back is known by its plan, or else by its order. */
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
