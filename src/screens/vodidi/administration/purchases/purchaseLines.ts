import type { ChildCompany } from '@/api/account';
import type { LinePricing, OfficeGoods, RequestedGoods } from '@/api/records/administration/purchases';
import type { OrderLine, PaymentTerms } from '@/api/records/ordering/orders';
import type { TradedProduct } from '@/api/records/ordering/trade';
import type { StaffRecord } from '@/api/records/people/staff';
import type { ProductLine } from '@/components/card/KtProductItem';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { isNumber, quantityFault, shownQuantity } from '@/vocabulary/quantities';
import { answersTo } from '@/orders/entry/answersTo';
import { chosenPackings, type PackingChoice, packingFactor, packingOfLine, parsePackings, withPackings } from '@/orders/goods/packing';
import { taxRateText } from '@/vocabulary/orders';

/** The values of the entry form: the supplier, the terms, and the next line. */
export interface EnteredPurchase {
  supplier?: Chosen<ChildCompany>;
  type?: Choice;
  orderNo?: Choice;
  paymentState?: Choice;
  staffName?: Chosen<StaffRecord>;
  maxPayDayAfterReceipt?: Choice;
  product?: Chosen<TradedProduct>;
  /** The chosen packings, from the smallest to the largest. */
  unit?: { label?: string; value?: Choice[] };
  price?: Choice;
  num?: Choice;
  /** The possible packings of the product. They have no row of their own. */
  packings?: PackingChoice[];
}

/** A line of a purchase. Office supplies also keep their size. */
export type PurchaseLine = OrderLine &
  Pick<OfficeGoods, 'sizeType' | 'sizeId' | 'sizeValue'> & {
    /** The price was agreed earlier. It stays when other lines are priced. */
    isAgreed?: boolean;
  };

/** The unit in which a line is counted: its largest packing, or else the unit of the product. */
export const countedIn = (product?: TradedProduct | PurchaseLine, packings?: readonly { bigUnitName?: string }[] | null): string =>
  packings?.at(-1)?.bigUnitName || getBaseUnitName(product);

/** The typed quantity. Throws what is wrong with it. Packs are always counted in whole ones. */
function checkedQuantity(text: string, line: PurchaseLine): string {
  const fault = quantityFault(text, line.packingUnitDTOList?.length ? 'Quantity_Unit' : line.unitType, '数量：');
  if (fault) throw fault;
  return text;
}

/** The lines with the entered product. The same product with the same price and packing stands in one line. */
export function addPurchaseLine(
  lines: PurchaseLine[],
  { product = {}, unit: packing, price, num }: EnteredPurchase,
  offered: PackingChoice[] = [],
): PurchaseLine[] {
  const { productId, productCode, pic1, regularSizeId: sizeId, regularSizeValue: sizeValue, sizeType } = product;
  const { classId, className, brandId, brandName, gradeName, stardName, modelName, colorName, productName } = product;
  const { baseUnitId, baseUnitName, unitType, subjectId, subjectName, taxRate } = product;
  const unitPrice = textOf(price);
  if (!isNumber(unitPrice, { decimals: 4, length: 11 })) throw '单价请输入1-11位的数字(四位小数)';
  const line: PurchaseLine = {
    productId,
    productName,
    classId,
    className,
    brandId,
    brandName,
    gradeName,
    stardName,
    modelName,
    colorName,
    materialId: productId ?? product.materialId,
    materialCode: productCode,
    picturePath: pic1,
    subjectId,
    subjectName,
    taxRate,
    smallestUnitId: baseUnitId,
    smallestUnitName: baseUnitName,
    unitType,
    sizeType,
    sizeId,
    sizeValue,
    ...packingOfLine(chosenPackings(offered, packing?.value)),
    unitPrice,
  };
  const orderQuantity = checkedQuantity(textOf(num), line);
  const isSame = (other: PurchaseLine): boolean =>
    String(other.materialId) === String(line.materialId) &&
    Number(other.unitPrice) === Number(unitPrice) &&
    (other.packageValueList ?? '') === line.packageValueList;
  const same = lines.find(isSame);
  if (!same) return [...lines, { ...line, orderQuantity }];
  return lines.map((each) => (each === same ? { ...each, orderQuantity: unit.math.add(each.orderQuantity, orderQuantity) } : each));
}

export const changePurchaseQuantity = (line: PurchaseLine, text: string): PurchaseLine => ({
  ...line,
  orderQuantity: checkedQuantity(text.trim(), line),
});

/** Empty terms of payment for the pricing, since they don't change the prices. */
export const openTerms: PaymentTerms = {
  maxPayDayAfterReceipt: '',
  firstPayTime: '',
  firstPayMoney: 0,
  secondPayTime: '',
  secondPayMoney: 0,
  thirdPayTime: '',
  thirdPayMoney: 0,
};

/** The lines that the server is to price. `customerId` is the relation with the supplier. */
export const toPricing = (lines: PurchaseLine[], customerId: LinePricing['customerId']): LinePricing => ({
  customerId,
  paymentTerms: openTerms,
  orderMerchandiseDTO: lines.map((line) => {
    const { classId = '', className, brandId = '', brandName, gradeName, stardName, modelName, colorName } = line;
    const { productId, productName, subjectId, subjectName, smallestUnitId, smallestUnitName, materialId, materialCode } = line;
    const { orderQuantity, unitPrice, taxRate, picturePath, packageValueList, packingUnitDTOList, producePackageJson } = line;
    return {
      classId,
      className: className ?? '',
      brandId,
      brandName: brandName ?? '',
      gradeName: gradeName ?? '',
      stardName: stardName ?? '',
      modelName: modelName ?? '',
      colorName: colorName ?? '',
      productId,
      productName,
      subjectId,
      subjectName,
      smallUnitId: smallestUnitId ?? '',
      smallUnitName: smallestUnitName ?? '',
      materialId,
      materialCode,
      orderQuantity,
      unitPrice,
      taxRate,
      shopPic: picturePath,
      packageValueList,
      packingUnitDTOList,
      producePackageJson,
    };
  }),
});

/** The lines with the server's prices. Fields that the server leaves out stay. */
export function withPrices(lines: PurchaseLine[], priced: OrderLine[] = []): PurchaseLine[] {
  const answers = answersTo(lines, priced);
  return lines.map((line, index) => {
    const answer = answers[index]!;
    const { packageJsonValue, packingUnitDTOList } = answer;
    const isPacked = Boolean(packageJsonValue || packingUnitDTOList?.length);
    const known = Object.fromEntries(Object.entries(answer).filter(([, value]) => value !== null && value !== undefined && value !== ''));
    const agreed = line.isAgreed ? { unitPrice: line.unitPrice, dealPrice: line.dealPrice } : {};
    return { ...line, ...(isPacked ? withPackings({ ...line, ...known }) : known), ...agreed };
  });
}

const totalOf = ({ businessQuantity, unitPrice }: PurchaseLine): number => unit.math.multiply(businessQuantity, unitPrice);

/** The total price of the lines, and the total number of units. */
export const moneyOf = (lines: PurchaseLine[]): number => unit.math.add(...lines.map(totalOf));
export const quantityOf = (lines: PurchaseLine[]): number => unit.math.add(...lines.map(({ businessQuantity }) => businessQuantity));

/** A line as the entry form shows it. */
export const enteredLine = (line: PurchaseLine): ProductLine => ({
  productName: line.productName,
  brandName: line.brandName,
  stardName: line.stardName,
  modelName: line.modelName,
  gradeName: line.gradeName,
  colorName: line.colorName,
  packageValueList: line.packageValueList,
  picture: unit.getUploadUrl(line.picturePath),
  price: Number(line.unitPrice) || 0,
  unitPriceDecimal: knownPriceDecimals(),
  taxRate: taxRateText(line.taxRate),
  inputCount: String(line.orderQuantity ?? ''),
  smallUnitName: countedIn(line, line.packingUnitDTOList),
});

/** The agreed price. It may be lower than the entered one. */
const agreedPrice = ({ dealPrice, unitPrice }: PurchaseLine) => dealPrice ?? unitPrice;

export const agreedMoneyOf = (lines: PurchaseLine[]): number =>
  unit.math.add(...lines.map((line) => unit.math.multiply(line.businessQuantity, agreedPrice(line))));

/** A line with both prices: the agreed one, which counts, and the entered one. */
export const agreedLine = (line: PurchaseLine): ProductLine => ({ ...enteredLine(line), disPrice: agreedPrice(line) });

// Requests for purchases without a contract

/** A priced line as the request keeps it, with its quantity in the smallest unit. */
export const toRequested = (line: PurchaseLine): RequestedGoods => ({
  classId: line.classId,
  className: line.className,
  brandId: line.brandId,
  brandName: line.brandName,
  productId: line.productId ?? line.materialId,
  productName: line.productName,
  materialCode: line.materialCode,
  gradeName: line.gradeName,
  stardName: line.stardName,
  modelName: line.modelName,
  colorName: line.colorName,
  smallUnitName: line.smallestUnitName,
  unitType: line.unitType,
  shopNum: line.businessQuantity,
  singleShopPrice: line.unitPrice,
  taxRate: line.taxRate,
  shopPic: line.picturePath,
  packingStard: line.packageValueList ?? '',
  packingUnitList: line.packingUnitDTOList?.length ? JSON.stringify(line.packingUnitDTOList) : '',
});

/** A line of a request that is changed, with its quantity in packs. */
export function fromRequested(goods: RequestedGoods): PurchaseLine {
  const packingUnitDTOList = parsePackings(goods.packingUnitList);
  return {
    classId: goods.classId,
    className: goods.className,
    brandId: goods.brandId,
    brandName: goods.brandName,
    productId: goods.productId,
    materialId: goods.productId,
    productName: goods.productName,
    gradeName: goods.gradeName,
    stardName: goods.stardName,
    modelName: goods.modelName,
    colorName: goods.colorName,
    materialCode: goods.materialCode,
    smallestUnitName: goods.smallUnitName,
    unitType: goods.unitType,
    taxRate: goods.taxRate,
    picturePath: goods.shopPic,
    unitPrice: goods.singleShopPrice,
    packageValueList: goods.packingStard,
    packingUnitDTOList,
    producePackageJson: goods.packingUnitList ?? '',
    businessQuantity: goods.shopNum,
    orderQuantity: unit.math.divide(goods.shopNum, packingFactor(packingUnitDTOList)),
  };
}

export const requestedLine = (goods: RequestedGoods): ProductLine => ({
  productName: goods.productName || goods.className,
  brandName: goods.brandName,
  stardName: goods.stardName,
  modelName: goods.modelName,
  gradeName: goods.gradeName,
  colorName: goods.colorName,
  packageValueList: goods.packingStard,
  picture: unit.getUploadUrl(goods.shopPic),
  price: goods.singleShopPrice,
  unitPriceDecimal: knownPriceDecimals(),
  quantity: shownQuantity(goods.shopNum, goods.smallUnitName),
});

// Applications for office supplies

export const toOfficeGoods = (line: PurchaseLine): OfficeGoods => {
  const { productName, materialId, materialCode = '', classId = '', className, sizeType, sizeId, sizeValue } = line;
  const { unitType, unitId = line.smallestUnitId ?? '', unitName, smallestUnitId, smallestUnitName, picturePath } = line;
  const name = unitName ?? smallestUnitName ?? '';
  return {
    productName,
    materialId,
    materialCode,
    classId,
    className: className ?? '',
    sizeType,
    sizeId,
    sizeValue,
    unitType: unitType ?? '',
    unitId,
    unitName: name,
    smallUnitId: smallestUnitId ?? unitId,
    smallUnitName: smallestUnitName ?? name,
    picturePath: picturePath ?? '',
    orderQuantity: line.orderQuantity ?? '',
    dealPrice: agreedPrice(line) ?? '',
  };
};

export const fromOfficeGoods = (goods: OfficeGoods): PurchaseLine => {
  const { materialCode, smallUnitId, smallUnitName, unitId, unitName, orderQuantity, dealPrice, ...line } = goods;
  return {
    ...line,
    productId: goods.materialId,
    materialCode,
    unitId,
    unitName,
    smallestUnitId: smallUnitId ?? unitId,
    smallestUnitName: smallUnitName ?? unitName,
    orderQuantity,
    businessQuantity: orderQuantity,
    dealPrice,
    unitPrice: dealPrice,
    isAgreed: dealPrice !== undefined,
  };
};

export const officeLine = (goods: OfficeGoods): ProductLine => ({
  productName: goods.productName || goods.className,
  sizeName: goods.sizeValue,
  picture: unit.getUploadUrl(goods.picturePath),
  price: goods.dealPrice,
  unitPriceDecimal: knownPriceDecimals(),
  quantity: shownQuantity(goods.orderQuantity, goods.unitName || goods.smallUnitName),
});

/** The total number of units. Office supplies show no decimals. */
export const quantityText = (quantity: number, fixed = Number.isInteger(quantity) ? 0 : undefined): string =>
  `共${unit.currency(quantity, { prefix: '', fixed })}单位商品`;

/** The total quantity and price of the goods. Undefined if there are none. */
export function sumText(goods: { quantity?: Amount; price?: Amount }[], fixed?: 0): string | undefined {
  if (!goods.length) return undefined;
  const quantity = unit.math.add(...goods.map((line) => line.quantity));
  const money = unit.math.add(...goods.map((line) => unit.math.multiply(line.quantity, line.price)));
  return `${quantityText(quantity, fixed)}  总额：${unit.currency(money, { format: true })}`;
}
