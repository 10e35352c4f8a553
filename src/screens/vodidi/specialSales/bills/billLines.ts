import type { BillLine, SoldLine } from '@/api/records/specialSales/billOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { getSelectedPackage, packingFactor, parsePackings } from '@/orders/goods/packing';
import { priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import type { ProductEntry } from '../../saleProjects/kit/productLine';

/** A line of a bill while it is being entered. */
export type EnteredLine = Omit<BillLine, 'orderQuantity'> & { quantity: number };

/** The total of all lines. The price is for one base unit, even if the quantity counts in packs. */
export const totalOf = (lines: EnteredLine[]): number =>
  unit.math.add(
    ...lines.map(({ dealPrice, quantity, packingUnitDTOList }) =>
      unit.math.multiply(dealPrice, quantity, packingFactor(packingUnitDTOList ?? [])),
    ),
  );

/** The first fault of a product, which keeps it off the bill. */
export const entryFault = ({ product, price, quantity, packings, hasPackings }: ProductEntry, priceDecimals: number): string | undefined =>
  priceFault(price, priceDecimals) ??
  (hasPackings && !packings.length ? '包装规格不能为空' : undefined) ??
  orderQuantityFault(quantity, product.unitType, '下单量');

export const lineFault = ({ quantity, unitType }: EnteredLine): string | undefined => orderQuantityFault(quantity, unitType, '下单量');

function toLine({ product, price, quantity, packings, counted }: ProductEntry): EnteredLine {
  const { productId, productCode, productName, classId, className, sizeType, unitType, pic1 } = product;
  const { regularSizeId, regularSizeValue, baseUnitId, baseUnitName } = product;
  const largest = counted.at(-1);
  return {
    materialId: productId,
    materialCode: productCode,
    productName,
    classId,
    className,
    sizeType,
    unitType,
    picturePath: pic1,
    sizeId: regularSizeId,
    sizeValue: regularSizeValue,
    smallUnitId: baseUnitId,
    smallUnitName: baseUnitName,
    unitId: largest ? largest.bigUnitId : baseUnitId,
    unitName: largest ? largest.bigUnitName : baseUnitName,
    quantity: Number(quantity),
    dealPrice: Number(price),
    packageValueList: counted.map(({ label }) => label).join(' '),
    packingUnitDTOList: getSelectedPackage(counted),
    producePackageJson: packings.length ? JSON.stringify(getSelectedPackage(packings)) : '',
  };
}

/** Lines with the same key are one line. */
const keyOf = ({ materialId, packageValueList, dealPrice }: EnteredLine): string =>
  [materialId, packageValueList ?? '', dealPrice].join('|');

/** The lines with the entered product. The same product at the same price and in the same packing stands once. */
export function addEntry(lines: EnteredLine[], entry: ProductEntry): EnteredLine[] {
  const added = toLine(entry);
  const same = lines.find((line) => keyOf(line) === keyOf(added));
  if (!same) return [...lines, added];
  const { producePackageJson } = added;
  const changed = { ...same, producePackageJson, quantity: unit.math.add(same.quantity, added.quantity) };
  return lines.map((line) => (line === same ? changed : line));
}

/** A line of an existing order, as the dialog holds it. */
export const toEntered = ({ orderQuantity, packageJsonValue, ...line }: SoldLine): EnteredLine => ({
  ...line,
  quantity: orderQuantity,
  packingUnitDTOList: parsePackings(packageJsonValue),
  producePackageJson: line.producePackageJson ?? packageJsonValue ?? '',
});

export const toSent = ({ quantity, ...line }: EnteredLine): BillLine => ({ ...line, orderQuantity: quantity });

/** The price with its unit, since the quantity may count in packs. */
export const priceText = ({ dealPrice, smallUnitName }: Pick<BillLine, 'dealPrice' | 'smallUnitName'>): string =>
  `${knownCurrency(dealPrice, { fixed: knownPriceDecimals(), format: true }) ?? '--'}${smallUnitName ? `/${smallUnitName}` : ''}`;

/** A line without its price and quantity. */
export const goodsOf = (line: Omit<BillLine, 'orderQuantity'>): ProductLine => ({
  className: line.productName || line.className,
  regularSizeValue: line.sizeValue,
  packageValueList: line.packageValueList,
  picture: unit.getUploadUrl(line.picturePath),
});
