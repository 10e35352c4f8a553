import type { Consignment, ConsignmentLine, Order, OrderLine } from '@/api/records/ordering/orders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { getSastus } from '@/vocabulary/orders';
import { demandOf, formatItem } from './goods/orderLines';
import { goodsOn, moneyOn } from './secrecy';
import { firstFilled } from '@/core/firstFilled';

/** The main lines, of orders and consignments alike. */
export const linesOf = ({ orderMerchandiseDTO, orderMerchandiseDTOS }: Order & Consignment): ConsignmentLine[] =>
  firstFilled<ConsignmentLine>(orderMerchandiseDTO, orderMerchandiseDTOS);

/** Each main line followed by its gifts and tied products. */
export const goodsOf = (doc: Order | Consignment): OrderLine[] =>
  linesOf(doc).flatMap((line) => [line, ...(line.orderMerchandiseDTOList ?? [])]);

/** How an order is named to be cancelled: by its lines, each with its first gift. */
export const cancelledIds = (order: Order): OrderLine['id'][] =>
  linesOf(order).flatMap(({ id, orderMerchandiseDTOList }) => [id, ...(orderMerchandiseDTOList ?? []).slice(0, 1).map((gift) => gift.id)]);

/** 3*20+5 reads: three packs of twenty, and five more. */
function packsText({ calculationFormula, unitName, smallestUnitName }: OrderLine): string {
  if (!calculationFormula) return '';
  const formula = calculationFormula;
  const [packs] = formula.split('*');
  const [, rest] = formula.split('+');
  return [packs, unitName, rest, rest && smallestUnitName].filter(Boolean).join('');
}

/** A line as cards and details show it. */
export function productLine(line: OrderLine, page: Pick<Page, 'secrecyFlag'> = {}): ProductLine {
  const { diameterRangeStr, lengthRangeStr, businessQuantity, smallestUnitName } = line;
  return goodsOn(page)({
    ...formatItem(line, true),
    unitPriceDecimal: knownPriceDecimals(),
    productExtendList: [diameterRangeStr ?? '', lengthRangeStr ?? '', packsText(line)].filter(Boolean),
    quantity: `${businessQuantity || ''}${smallestUnitName ?? ''}`,
  });
}

export type ToLine = (line: OrderLine, page: Page) => ProductLine;

/** A line with its state, where orders of several states stand together. */
export const withState =
  (toLine: ToLine): ToLine =>
  (line, page) => ({ ...toLine(line, page), statusText: getSastus(line.orderStatus) ?? '本地在库' });

/** A line with the number of its order: a consignment may hold goods of several. */
export const withOrderNumber =
  (toLine: ToLine): ToLine =>
  (line, page) => ({ ...toLine(line, page), billNo: `订单号：${line.orderNo ?? ''}` });

/** What a line costs more because it comes from another warehouse than the own one. */
export function markupFacts(line: OrderLine, show = (money: string): string => money) {
  const { warehouseType, makeUpPrice } = line;
  const isElsewhere = warehouseType !== undefined && warehouseType !== 'LOCAL_WAREHOUSE';
  const markup = `${show(unit.currency(makeUpPrice ?? 0, { prefix: '' }))}元/${getBaseUnitName(line)}`;
  return isElsewhere && Number(makeUpPrice) ? [{ label: '异地仓加价', value: markup }] : [];
}

/** From which warehouse a line comes, and what that costs more. */
export const warehouseFacts = (line: OrderLine, page: Page) => [
  { label: '仓库', value: line.warehouseName || '本地仓' },
  ...markupFacts(line, moneyOn(page)),
];

const planOf = ({ planDate }: OrderLine) => (planDate ? [{ label: '预计交期', value: unit.formatDate(planDate, 'YYYY-MM-DD') }] : []);

/** A detail also says from which warehouse a line comes, and when it is wanted. */
export const withWarehouse =
  (toLine: ToLine, lineFacts = warehouseFacts): ToLine =>
  (line, page) => ({ ...toLine(line, page), expandList: [...lineFacts(line, page), ...demandOf(line), ...planOf(line)] });
