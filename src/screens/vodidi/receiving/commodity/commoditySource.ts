import type { FormField } from '@/components/form/formField';
import type { RouteParams } from '@/components/page/pageProps';
import { getProductShowName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { madeAt, manager, sourceOrder } from '../stockInLines';
import type { StockInItem } from '../stockInRecords';
import { customerField, periodField, productField } from '../stockInSearch';
import type { StockInSource } from '../stockInTabs';
import { commodityTabs } from './commodityTabs';

const inputField = (title: string, name: string): FormField => ({ type: 'input', title, name, attr: { placeholder: `请填写${title}` } });

/** Packs of no fixed quantity: how many, and what tells them from others. */
function packingText({ storageIndefiniteInfoDTO: packing }: StockInItem): string {
  if (unit.isEmptyObject(packing)) return '';
  return `（${getProductShowName([packing?.packageCount, packing?.customValve, packing?.packageInfo])}）`;
}

/** What tells one product of a class from the others. */
const namesOf = (item: StockInItem): string[] =>
  [
    getProductShowName([item.productName, item.unitName || item.baseUnitName]),
    item.diameterRangeStr,
    item.lengthRangeStr,
    item.productDecode,
    packingText(item),
  ].filter((text): text is string => Boolean(text));

/** The order that a line of a detail comes from. Goods sent for repair are known by the number under which the detail was opened. */
export function sourceOrderText(item: StockInItem, route: RouteParams): string {
  const type = item.sourceRelationOrderTypeMean || route['sourceRelationOrderSnHead'] || '';
  const number = type === '返修单' ? undefined : item.sourceRelationOrderSn;
  return `${type}：${number || route['sourceRelationOrderSn'] || ''}`;
}

/** Goods that customers and suppliers send in. */
export const commoditySource: StockInSource = {
  inboundCategory: 'COMMODITY_STORAGE',
  tabs: commodityTabs,
  personOf: (plan) => ({ staffName: plan.customerName, departmentName: plan.staff?.staffName, date: madeAt(plan) }),
  remarkOf: manager,
  lineOf: (item) => ({
    billNo: sourceOrder(item),
    productExtendList: namesOf(item),
  }),
  search: (tab, rel) => [
    periodField,
    inputField('车牌号', 'carSn'),
    inputField('单号', 'planSn'),
    customerField(tab, 'COMMODITY_STORAGE', rel),
    productField(tab, rel),
  ],
  searchNames: { carSn: 'plateNumber', planSn: 'planNumber', customerName: 'customerId', productName: 'productId' },
};
