import type { Demand, DemandHandling, DemandProduct, DemandScheme, OfferedProduct } from '@/api/records/purchasing/demands';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isCounted, isQuantity } from '@/vocabulary/quantities';
import { priceFault } from '@/orders/goods/quantityChecks';
import { type AgreedTerms, noTerms, termsFor } from '../kit/agreedTerms';

interface Scheme {
  label: string;
  value: DemandScheme;
  /** The demand is met with a product that exists. */
  hasProduct?: boolean;
  /** The product is sold at once, so price and terms have to be entered. */
  isSold?: boolean;
}

/** How a demand can be met. */
export const schemes: readonly Scheme[] = [
  { label: '现有商品', value: 'Existing_Products', hasProduct: true, isSold: true },
  { label: '升级商品', value: 'Update_Products', hasProduct: true, isSold: true },
  { label: '转需求报价', value: 'Transfer_Quotation', hasProduct: true },
  { label: '新品开发（投入资产）', value: 'New_Products_Asset' },
  { label: '新品开发（不投入资产）', value: 'New_Products_Asset_Not' },
  { label: '无法满足', value: 'Already_Fail' },
];

export const schemeOf = (value?: unknown): Scheme | undefined => schemes.find((scheme) => scheme.value === value);

/** The values of the form. */
export interface HandlingForm {
  schemeType?: Choice;
  client?: Choice;
  productInfo?: Chosen<OfferedProduct>;
  unitPrice?: Choice;
  quantity?: Choice;
}

export interface Handling {
  values: HandlingForm;
  agreed?: AgreedTerms;
}

/** Price times quantity. 0 while one of them is missing. */
export const totalOf = ({ unitPrice, quantity }: HandlingForm): number => unit.math.multiply(textOf(unitPrice), textOf(quantity));

function checkFigures({ productInfo, unitPrice, quantity }: HandlingForm, decimals: number): void {
  if (textOf(unitPrice) && priceFault(textOf(unitPrice), decimals)) throw `请保留${decimals}位小数`;
  if (!textOf(quantity) || isQuantity(textOf(quantity), productInfo?.unitType)) return;
  throw isCounted(productInfo?.unitType) ? '数量大于0的正整数' : '数量大于0，可保留4位小数';
}

function toProduct({ productInfo, unitPrice, quantity }: HandlingForm, total: number): DemandProduct {
  const { label: _label, value: _value, ...product } = productInfo ?? {};
  return {
    ...product,
    materialId: product.productId,
    materialCode: product.productCode,
    orderQuantity: textOf(quantity),
    unitPrice: textOf(unitPrice),
    businessDealTotalPrice: total,
  };
}

/** How the demand is met, as the server takes it. Throws what is wrong. */
export function handlingBody(demand: Demand, { values, agreed }: Handling): DemandHandling {
  const { approveNo, orderDemandId, performanceDesc, priceDesc, relationId, zezevaDemandConnection, unitPriceDecimal } = demand;
  const scheme = schemeOf(values.schemeType?.value);
  if (!scheme) throw '请选择处理方案';
  const total = totalOf(values);
  const terms = scheme.isSold ? termsFor(agreed, total)?.terms : noTerms;
  if (!terms) throw '请选择付款条件';
  checkFigures(values, unitPriceDecimal ?? 4);
  return {
    approveNo,
    orderDemandId,
    performanceDesc,
    priceDesc,
    relationId,
    schemeType: scheme.value,
    connectionFlag: zezevaDemandConnection === 'no_connect' || !zezevaDemandConnection ? 'no_connect' : 'connect',
    resourceType: 'COMMON',
    orderType: 'Sale',
    orderDemandMerchandiseDTO: toProduct(values, total),
    paymentTerms: terms,
  };
}
