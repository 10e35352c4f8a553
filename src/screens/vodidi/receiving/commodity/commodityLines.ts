import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { getProductShowName, getUnitName } from '@/core/productTexts';
import { isGood } from '@/stock/placing/placing';
import { packingText } from '@/stock/stockInLines';

/** Types of plans for goods that change hands without being sold. */
const consignments = ['IN_FOREIGN_CONSIGNMENT_RECEIPT', 'IN_CONSIGNMENT_RECEIPT'];

export const isConsignment = ({ type = '' }: StockInDocument): boolean => consignments.includes(type);
export const travelsWithoutVehicle = ({ logisticsCompanyType }: Pick<StockInDocument, 'logisticsCompanyType'>): boolean =>
  ['NO_VEHICLE', 'EXPRESS_DELIVERY'].includes(logisticsCompanyType ?? '');

/** What tells one product of a class from the others, and goods that an inspector has sorted out from the good ones beside them. */
export const namesOf = (item: StockInItem): string[] =>
  [
    getProductShowName([item.productName, getUnitName(item)]),
    item.diameterRangeStr,
    item.lengthRangeStr,
    item.productDecode,
    packingText(item) && `（${packingText(item)}）`,
    !isGood(item) && item.stockTypeMean,
  ].filter((text): text is string => Boolean(text));

/** The order that a detail was opened with. */
export interface OpenedWith {
  sourceRelationOrderSnHead?: string;
  sourceRelationOrderSn?: string;
}

/** The order that a line of a detail comes from. Goods sent for repair are known by the number under which the detail was opened. */
export function sourceOrderText(item: StockInItem, route: OpenedWith): string {
  const type = item.sourceRelationOrderTypeMean || route.sourceRelationOrderSnHead || '';
  const number = type === '返修单' ? undefined : item.sourceRelationOrderSn;
  return `${type}：${number || route.sourceRelationOrderSn || ''}`;
}
