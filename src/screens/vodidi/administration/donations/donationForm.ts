import type { DonatedProduct, Donation, DonationEntry, DonationState } from '@/api/records/administration/donations';
import { vodidiControl } from '@/api/vodidiControl';
import type { ProductLine } from '@/components/card/KtProductItem';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField, TypedNumber } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { getProductShowName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { isCounted, quantityRule } from '@/vocabulary/quantities';
import { money } from '../kit/money';

/** The tax treatments of a donation, each with its accounting subject. */
const taxTypes: Chosen<{ subjectId: number; subjectName: string }>[] = [
  { label: '税前抵扣', value: 'Before_Tax', subjectId: 620, subjectName: '公益性捐赠' },
  { label: '税后扣除', value: 'After_Tax', subjectId: 621, subjectName: '赞助支出' },
];

/** The tax treatment of a donation, which may be a code or a name. */
export const taxTypeOf = ({ taxType }: Pick<Donation, 'taxType'>) =>
  taxTypes.find(({ label, value }) => taxType === label || taxType === value);

export interface DonationForm {
  donateUnit: Choice;
  productName: Chosen<DonatedProduct>;
  price: Choice;
  sellNum: Choice;
  type: (typeof taxTypes)[number];
}

/** The rule for the quantity. Goods that are counted in pieces can only be donated in whole ones. */
const quantityOf = (unitType?: string): TypedNumber => ({
  ...quantityRule(unitType, { decimals: 2 }),
  length: 11,
  fault: isCounted(unitType) ? '数量请输入大于0的整数' : '数量请输入大于0的数字，可保留2位小数',
});

export function donationFields({ unitName, unitType }: DonatedProduct = {}): FormField<DonationForm>[] {
  const units = choices(vodidiControl.donationForeignUnitList, 'unitName', 'unitId');
  const products = choices(
    vodidiControl.donationForeignProductList,
    ({ productName, specificationName }) => getProductShowName([productName, specificationName]),
    'productId',
  );
  return [
    { ...choiceField('受赠单位', 'donateUnit', 'unitName', units), required: true },
    { ...choiceField('商品名称', 'productName', 'productName', products), required: true, empties: ['price', 'sellNum'] },
    { type: 'input', title: '单价', name: 'price', required: true, number: money, attr: { suffix: '元' } },
    { type: 'input', title: '数量', name: 'sellNum', required: true, number: quantityOf(unitType), attr: { suffix: unitName ?? '' } },
    { type: 'picker', title: '税务处理', name: 'type', required: true, attr: { items: taxTypes } },
  ];
}

export function donationEntry(values: DonationForm, { pageId }: Page): DonationEntry {
  const { donateUnit, productName: product, price, sellNum, type } = values;
  const { value: taxType = '', subjectId = 0, subjectName = '' } = type;
  return {
    donationUnitId: donateUnit.value,
    donationUnitName: donateUnit.label ?? '',
    productId: product.value,
    name: product.productName ?? product.label ?? '',
    price: textOf(price),
    number: textOf(sellNum),
    taxType,
    subjectId,
    subjectName,
    moduleId: pageId,
  };
}

/** The values of the form for a donation that is changed. */
export function givenDonation(donation: Donation): Partial<DonationForm> {
  const { donationUnitName, donationUnitId, name, productId, price, money, number, productList } = donation;
  const product = namedChoice(name, productId);
  const { unitName, unitType } = productList?.[0] ?? {};
  return {
    donateUnit: namedChoice(donationUnitName, donationUnitId),
    productName: product && { ...product, productName: name, unitName, unitType },
    price: { value: price ?? money },
    sellNum: knownText(number),
    type: taxTypeOf(donation),
  };
}

/** The donated products. Some answers have them in the donation itself. */
const productsOf = ({ productList = [], name, number, price, money }: Donation): DonatedProduct[] =>
  productList.length || !name ? productList : [{ productName: name, number, numberOut: number, price: price ?? money }];

/** The lines of a donation. After the warehouse has issued them, they have the issued quantity. */
export const donatedLines =
  (state: DonationState) =>
  (donation: Donation): ProductLine[] =>
    productsOf(donation).map((product) => ({
      productName: product.productName || product.className,
      stardName: product.specificationName || product.stardName,
      picture: unit.getUploadUrl(product.productImg),
      quantity: `${(state === 'Already_Donation' ? product.numberOut : product.number) ?? '-'}${product.unitName ?? ''}`,
      price: product.price,
    }));
