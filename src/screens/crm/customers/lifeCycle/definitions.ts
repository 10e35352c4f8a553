import { isSame } from '@/core/trees';
import type {
  CompetingProduct,
  CustomerSize,
  ExpectationGroup,
  Expectation,
  OfferedProduct,
  SurveyedProduct,
  WantedProduct,
} from '@/api/records/crm/lifeCycle';
import { textOf } from '@/components/form/entries';
import type { Chosen, NumberRange } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';

/** How large a customer is. */
export const customerSizes: { label: string; value: CustomerSize }[] = [
  { label: '超大型', value: 'Super_Large_Size' },
  { label: '大型', value: 'Large_Size' },
  { label: '中大型', value: 'Middle_Large_Size' },
  { label: '中型', value: 'Middle_Size' },
  { label: '中小型', value: 'Middle_Small_Size' },
  { label: '小型', value: 'Small_Size' },
];

/** Throws if a day is before today. */
export function refusePast(date: unknown): void {
  const day = unit.formatDate(String(date ?? ''));
  if (day && day < unit.formatDate(Date.now())) throw '时间请选择今日或之后';
}

export interface CompetitorValues {
  customerSupplierName?: Choice;
  className?: Chosen<OfferedProduct>;
  sales?: Choice;
}

/** The competitors' products, with a new one added. Throws what is wrong with the new one. */
export function addCompetitor(products: CompetingProduct[], values: CompetitorValues): CompetingProduct[] {
  const { customerSupplierName: supplier, className: product = {} } = values;
  const isKnown = products.some((known) => known.customerSupplierName === supplier?.value && isSame(known.classId, product.value));
  if (isKnown) throw '请勿重复添加';
  return [
    ...products,
    {
      customerSupplierName: supplier?.value,
      classId: product.value,
      className: product.label,
      sales: textOf(values.sales),
      unitId: product.unitId ?? '',
      unitName: product.unitName ?? '',
    },
  ];
}

/** A product that a customer wants, as it is sent. */
export const wanted = (product: OfferedProduct, purchaseIntention = '', estimatedOrderTime = ''): WantedProduct => ({
  productCode: product.productCode ?? '',
  productId: product.productId ?? '',
  classId: product.classId ?? '',
  className: product.className ?? '',
  unitId: product.unitId ?? '',
  unitName: product.unitName ?? '',
  purchaseIntention,
  estimatedOrderTime,
});

export interface SurveyValues {
  product?: Chosen<OfferedProduct>;
  purchaseIntention?: Choice;
  estimatedOrderTime?: Choice;
  price?: NumberRange;
}

/** An entry of a survey, with a product name that only the user sees. */
export interface SurveyLine extends SurveyedProduct {
  productNameShow: string;
}

/** The entries of a survey with a new one added. Throws what is wrong with the new one. */
export function addSurveyed(
  lines: SurveyLine[],
  { product = {}, purchaseIntention, estimatedOrderTime, price }: SurveyValues,
): SurveyLine[] {
  const { from: minPrice = '', to: maxPrice = '' } = price?.value ?? {};
  if (!maxPrice) throw '单价接受范围最大范围不能为空';
  if (lines.some(({ productId }) => isSame(productId, product.productId))) throw '请勿重复添加';
  refusePast(estimatedOrderTime?.value);
  if (![minPrice, maxPrice].every((text) => isNumber(text, { decimals: 2 }))) throw '单价接受范围请输入数字（大于0，可保留2位小数）';
  if (Number(minPrice) >= Number(maxPrice)) throw '前面金额不能大于等于后面金额';
  const line = wanted(product, purchaseIntention?.value, estimatedOrderTime?.value);
  return [...lines, { ...line, minPrice, maxPrice, productNameShow: getDistinctProductName(product) }];
}

/** The kind for unknown expectations. It excludes all other kinds. */
const unknown = 'UNKNOWN';

export const expectationKinds = [
  { label: '产品质量', value: 'PRODUCT_QUALITY' },
  { label: '产品价格', value: 'PRODUCT_PRICE' },
  { label: '交货期限', value: 'DELIVERY_TIME' },
  { label: '售后服务', value: 'AFTER_SALE_SERVICE' },
  { label: '未知', value: unknown },
];

export interface ExpectationValues {
  type?: Choice;
  expect?: Choice;
}

export type ExpectationLine = NonNullable<ExpectationGroup['customerExpectationDTOS']>[number];

/** The expectations with a new one added. Each kind can only be used once, and 未知 only alone. Throws what is wrong. */
export function addExpectation(lines: ExpectationLine[], { type, expect }: ExpectationValues): ExpectationLine[] {
  const excludes = ({ expectationEnum }: ExpectationLine): boolean =>
    expectationEnum === type?.value || [expectationEnum, type?.value].includes(unknown);
  if (lines.some(excludes)) throw '请勿重复添加';
  const [expectationEnum, expectationType] = [type?.value as string, (type?.label ?? '').trim()];
  return [...lines, { expectationEnum, expectationType, expectationInfo: textOf(expect) }];
}

/** Expectations as they are sent. Earlier ones already hold their customer. */
export const expectationsOf = (lines: ExpectationLine[], { customerId, companyName }: Partial<ExpectationGroup>): Expectation[] =>
  lines.map((line) => ({
    expectationEnum: line.expectationEnum ?? '',
    expectationType: line.expectationType ?? '',
    expectationInfo: line.expectationInfo ?? '',
    customerId: line.customerId ?? customerId ?? '',
    customerName: line.customerName ?? line.companyName ?? companyName ?? '',
  }));
