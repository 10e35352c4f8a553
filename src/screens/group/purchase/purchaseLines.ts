import type { GroupPurchaseEntry, GroupPurchaseLine } from '@/api/records/group/groupPurchases';
import type { MemberCompany } from '@/api/records/group/distributions';
import type { ProductSupplier } from '@/api/records/ordering/trade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownName, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getBaseUnitName, getDistinctProductName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import type { Product } from '@/orders/entry/orderSide';
import { chosenPackings, type PackingChoice, packingFactor, packingOfLine, parsePackings } from '@/orders/goods/packing';
import { checkLine, checkQuantity, unitTypeOf } from '../kit/enteredLines';
import { totalOf } from '../kit/groupLists';

/** The company, the supplier, and the payment term. */
export interface PurchaseHead {
  childrenCompanyName?: Chosen<MemberCompany>;
  companyName?: Chosen<ProductSupplier>;
  /** The name of the payment term. */
  type?: Choice;
}

/** The values of the form for the next line. */
export interface PurchaseValues {
  product?: Chosen<Product>;
  /** The chosen packings, from the smallest to the largest. */
  packageName?: { value?: Choice[] };
  orderNum?: Choice;
  price?: Choice;
  /** The packings and the tax of the product. The form has no row for them. */
  facts?: ProductFacts;
}

/** The packings and the tax of the chosen product. */
export interface ProductFacts {
  packings: PackingChoice[];
  productTax?: GroupPurchaseLine['productTax'];
}

export const noFacts: ProductFacts = { packings: [] };

const isPacked = ({ packageValueList }: GroupPurchaseLine): boolean => Boolean(packageValueList);

/** The quantity of a line, in packs if the goods are packed. */
export const quantityOf = (line: GroupPurchaseLine) => (isPacked(line) ? line.packagingQuantity : line.purchaseQuantity);

/** The unit of a line's quantity. */
export const countedIn = (line: GroupPurchaseLine): string =>
  (isPacked(line) && parsePackings(line.packingUnitDTOList).at(-1)?.bigUnitName) || getBaseUnitName(line);

/** The price of a line for its base unit. Packed goods are priced in the same way, not by the pack. */
export const priceText = (line: GroupPurchaseLine): string => {
  const unitName = getBaseUnitName(line);
  return `${knownCurrency(line.unitPrice, { format: true }) ?? '--'}${unitName && `/${unitName}`}`;
};

/** The total price of all lines. */
export const totalPrice = (lines: GroupPurchaseLine[]): string =>
  totalOf(lines.map(({ unitPrice: price, purchaseQuantity: quantity }) => ({ price, quantity })));

const withQuantity = (line: GroupPurchaseLine, quantity: number): GroupPurchaseLine =>
  isPacked(line)
    ? {
        ...line,
        packagingQuantity: quantity,
        purchaseQuantity: unit.math.multiply(quantity, packingFactor(parsePackings(line.packingUnitDTOList))),
      }
    : { ...line, purchaseQuantity: quantity };

/** The line with another quantity. Throws if that quantity is invalid. */
export function changeQuantity(line: GroupPurchaseLine, text: string): GroupPurchaseLine {
  const quantity = text.trim();
  checkQuantity(quantity, unitTypeOf(line));
  return withQuantity(line, Number(quantity));
}

/** The lines with the entered goods. The same goods in the same packing stay in one line, which gets the new price. */
export function addLine(lines: GroupPurchaseLine[], values: PurchaseValues): GroupPurchaseLine[] {
  const { product = {}, packageName, orderNum, price, facts = noFacts } = values;
  const { packings, productTax } = facts;
  const [unitPrice, quantity] = [textOf(price), textOf(orderNum)];
  checkLine({ price: unitPrice, quantity, unitType: product.unitType });
  const { packageValueList, producePackageJson: packingUnitDTOList } = packingOfLine(chosenPackings(packings, packageName?.value));
  const same = lines.find((line) => isSame(line.productId, product.productId) && (line.packageValueList ?? '') === packageValueList);
  if (same) {
    const grown = withQuantity({ ...same, unitPrice }, unit.math.add(quantityOf(same), quantity));
    return lines.map((line) => (line === same ? grown : line));
  }
  const { productId, productCode, productName, classId, className, brandName, pic1, unitType, baseUnitName } = product;
  const line = {
    productId,
    productCode,
    productName,
    classId,
    className,
    brandName,
    picturePath: pic1,
    unitType,
    baseUnitName,
    productTax,
  };
  return [...lines, withQuantity({ ...line, packageValueList, packingUnitDTOList, unitPrice }, Number(quantity))];
}

/** The purchase as it is sent. Throws what is wrong with its lines. */
export function entryOf({ childrenCompanyName, companyName, type }: PurchaseHead, lines: GroupPurchaseLine[]): GroupPurchaseEntry {
  for (const line of lines) checkQuantity(line.purchaseQuantity, unitTypeOf(line));
  return {
    childrenCompanyId: childrenCompanyName?.value,
    childrenCompanyName: knownName(childrenCompanyName),
    suppierId: companyName?.value,
    suppierName: knownName(companyName),
    relationId: companyName?.relationId,
    payCategory: type?.value,
    productReqDTOList: lines,
  };
}

export const productLine = (line: GroupPurchaseLine): ProductLine => ({
  className: getDistinctProductName(line),
  picture: unit.getUploadUrl(line.picturePath || line.productImg),
  packageValueList: line.packageValueList,
  taxRate: line.taxRate ?? line.productTax?.rate ?? '',
});
