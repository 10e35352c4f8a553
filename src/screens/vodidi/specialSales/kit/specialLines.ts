import type { MadeLine } from '@/api/records/specialSales/madeGoods';
import type { SpecialConsignment, SpecialOrder } from '@/api/records/specialSales/specialOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { getSize, getSizeEnum } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import type { Page } from '@/documents/operation';
import { getSastus } from '@/vocabulary/orders';
import { shownQuantity } from '@/vocabulary/quantities';
import { goodsOf, linesOf } from '@/orders/orderGoods';
import { getShowLine } from '@/orders/goods/orderLines';
import { moneyOn } from '@/orders/secrecy';
import { isConsigned, type StateTab } from './stateTabs';

/** A line of a special order, with its own price and unit. A consignment may hold goods of several orders. */
export function specialLine(line: MadeLine, tab: StateTab): ProductLine {
  const {
    productName,
    className,
    brandName,
    stardName,
    customBaseSize,
    modelName,
    customMateriaName,
    colorName,
    packageValueList,
    orderNo,
  } = line;
  return {
    productName: productName || className,
    brandName,
    stardName,
    sizeName: customBaseSize,
    colorName,
    packageValueList,
    modelName: getShowLine([modelName, customMateriaName]),
    picture: unit.getUploadUrl(line.picturePath),
    smallUnitName: line.unitName ?? '',
    disPrice: line.unitPrice ?? '-',
    unitPriceDecimal: knownPriceDecimals(),
    quantity: shownQuantity(line.businessQuantity, line.unitName),
    ...(isConsigned(tab) && orderNo && { billNo: `订单号：${orderNo}` }),
    ...tab.line?.(line),
  };
}

/** A line with the size to which it is made beside its specification, in place of the usual size. */
export const madeToSize = ({ stardName, sizeType, customDriftSizeTwo, customBaseSize }: MadeLine): ProductLine => ({
  stardName: getShowLine([stardName, getSize(getSizeEnum(sizeType), customDriftSizeTwo) || customBaseSize]),
  sizeName: undefined,
});

/** A line on the details. As long as it is to be made, it also says how, and when it is wanted. */
export function detailLine(line: MadeLine, tab: StateTab): ProductLine {
  const { demandDeliveryTime: day, customFeatureList } = line;
  const features = (customFeatureList ?? []).filter(({ attrValueName }) => attrValueName);
  return {
    ...specialLine(line, tab),
    expandList: [
      ...features.map(({ featureName = '', attrValueName }) => ({ label: featureName, value: attrValueName })),
      ...(tab.isToMake && day ? [{ label: '需求交期', value: unit.formatDate(day, 'YYYY-MM-DD') }] : []),
    ],
  };
}

/** A line with its state, for orders whose lines may be in several states. */
const lineInState = (line: MadeLine, tab: StateTab): ProductLine => ({
  ...specialLine(line, tab),
  statusText: getSastus(line.orderStatus) ?? '本地在库',
});

const partsOf = (line: MadeLine, tab: StateTab, toLine: typeof specialLine): ProductLine[] =>
  (line.orderMerchandiseDTOList ?? []).map((part) => ({ ...toLine(part, tab), policy: ['配置'] }));

/** Each product, followed by the goods that belong to it. */
const withParts = (toLine: typeof specialLine) => (doc: SpecialOrder | SpecialConsignment, tab: StateTab) =>
  linesOf(doc).flatMap((line) => [toLine(line, tab), ...partsOf(line, tab, toLine)]);

/** The products alone. If a product has left before the goods that belong to it, these take its place. */
export const cardLines = (doc: SpecialOrder | SpecialConsignment, tab: StateTab): ProductLine[] =>
  linesOf(doc).flatMap((line) => {
    const left = (line.orderMerchandiseDTOList ?? []).filter(({ businessQuantity }) => Number(businessQuantity));
    const hasLeft = !Number(line.businessQuantity) && left.length > 0;
    return hasLeft ? partsOf({ orderMerchandiseDTOList: left }, tab, specialLine) : [specialLine(line, tab)];
  });

export const detailLines = withParts(detailLine);
export const linesInStates = withParts(lineInState);

/** How many goods there are, including those that belong to others, and their total price. */
export function sumText(doc: SpecialOrder | SpecialConsignment, page: Page): string {
  const pieces = unit.math.add(0, ...goodsOf(doc).map(({ businessQuantity }) => Number(businessQuantity) || 0));
  const total = knownCurrency(doc.discountTotalPrice ?? doc.orderDealTotalPrice, { format: true }) ?? '--';
  return `共${unit.currency(pieces, { prefix: '' })}件商品  总额：${moneyOn(page)(total)}`;
}
