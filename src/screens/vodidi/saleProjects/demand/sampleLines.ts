import type { PackingUnit } from '@/api/records/ordering/orders';
import type { SampleApplication, SampleCustomer, SampleEntry, SampleItem, SampleProduct } from '@/api/records/saleProjects/samples';
import type { ProductLine } from '@/components/card/KtProductItem';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { getDistinctProductName } from '@/core/productTexts';
import { isIndefinite } from '@/orders/goods/packing';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { shownQuantity } from '@/vocabulary/quantities';

/** One product, as it is entered. */
export interface SampleForm {
  product?: Chosen<SampleProduct>;
  orderNum?: Choice;
}

/** A line of the form, with the packing of its product. */
export type SampleLine = SampleItem & { packageValueList?: string };

/** The values of the dialog. */
export interface Samples {
  customer?: Chosen<SampleCustomer>;
  lines: SampleLine[];
  comments?: string;
}

/** The end of one of the server's long ids, which is enough to tell them apart. */
const endOf = (id?: string): string => (id ?? '').slice(-12);

/** A product comes in several colours, packings and so on: all of them together say which one is meant. */
export function attributeId(product: SampleProduct): string {
  const { colorId, baseUnitId, smallestUnitId, packingUnitDTO, brandId, modelId, stardId, gradeId } = product;
  const packing = packingUnitDTO ? packingUnitDTO.packingInfoId : baseUnitId;
  const ends = [brandId, modelId, stardId, gradeId].map(endOf);
  return [endOf(colorId), baseUnitId ?? smallestUnitId ?? '', packing ?? '', ...ends].join('-');
}

/** The pack in which a product is entered, if everybody knows how much it holds. */
const packOf = ({ packingUnitDTO: pack }: SampleProduct): PackingUnit | undefined =>
  pack?.packingName && Number(pack.packageValue) && !isIndefinite(pack) ? pack : undefined;

/** The unit in which a product is entered: packs, if it comes in packs. Lines count in its own unit. */
export const enteredIn = (product: SampleProduct = {}): string => packOf(product)?.packingName ?? product.baseUnitName ?? '';

const taken = [
  ...(['classId', 'className', 'brandId', 'brandName', 'gradeId', 'gradeName', 'modelId', 'modelName'] as const),
  ...(['colorId', 'colorName', 'baseUnitId', 'baseUnitName', 'productId', 'productName', 'productCode'] as const),
];

const toLine = (product: SampleProduct, quantity: string): SampleLine => ({
  ...Object.fromEntries(taken.map((name) => [name, product[name] ?? ''])),
  start_id: product.stardId ?? '',
  startName: product.stardName ?? '',
  productImg: product.pic1 ?? '',
  quantity,
  unitType: product.unitType,
  packageValueList: unit.getFormatProductAttrs(product.packingUnitDTO),
});

export const lineFault = ({ quantity, unitType }: Pick<SampleItem, 'quantity' | 'unitType'>): string | undefined =>
  orderQuantityFault(String(quantity ?? ''), unitType || undefined);

/** The lines with the entered product. A product stands in one line. Throws what is wrong. */
export function addSample(lines: SampleLine[], { product = {}, orderNum }: SampleForm): SampleLine[] {
  const entered = textOf(orderNum);
  const fault = lineFault({ quantity: entered, unitType: product.unitType });
  if (fault) throw fault;
  const quantity = String(unit.math.multiply(entered, packOf(product)?.packageValue ?? 1));
  const same = lines.find(({ productId }) => isSame(productId, product.productId));
  if (!same) return [...lines, toLine(product, quantity)];
  return lines.map((line) => (line === same ? { ...line, quantity: unit.math.add(line.quantity, quantity) } : line));
}

/** The application as the server takes it. Throws what is wrong. */
export function sampleBody({ customer, lines, comments = '' }: Samples): SampleEntry {
  if (!lines.length) throw '请添加商品后提交';
  const fault = lines.map(lineFault).find(Boolean);
  if (fault) throw fault;
  return {
    shortName: customer?.shortname ?? '',
    customerName: customer?.companyName ?? '',
    companyId: customer?.value,
    customerId: customer?.companyId ?? '',
    items: lines.map(({ packageValueList: _packageValueList, ...item }) => item),
    comments,
  };
}

/** An item with the field names under which it is sent. It may have come with others. */
const asSent = ({ stardId, stardName, pic1, ...item }: SampleItem): SampleItem => ({
  ...item,
  start_id: stardId ?? item.start_id,
  startName: stardName ?? item.startName,
  productImg: pic1 ?? item.productImg,
});

const itemFields = [...taken, 'start_id', 'startName', 'productImg', 'quantity', 'unitType'] as const;

/** An existing application, as the dialog holds it. Its items have more fields than are sent again. */
export const toSamples = ({ companyId, customerId, customerName, shortName, items, comments }: SampleApplication): Samples => ({
  // A customer without a name could not be seen, and has to be chosen again.
  customer:
    shortName || customerName
      ? {
          label: shortName || customerName || '',
          value: companyId ?? customerId ?? '',
          shortname: shortName,
          companyName: customerName,
          companyId: customerId,
        }
      : undefined,
  lines: (items ?? []).map(asSent).map((item) => Object.fromEntries(itemFields.map((name) => [name, item[name] ?? '']))),
  comments: comments ?? '',
});

/** A line as products are shown. */
export function shownSample(line: SampleLine): ProductLine {
  const { startName, productImg, quantity, baseUnitName } = asSent(line);
  return {
    productName: getDistinctProductName({ ...line, stardName: startName }),
    packageValueList: line.packageValueList || undefined,
    picture: unit.getUploadUrl(productImg),
    quantity: shownQuantity(quantity, baseUnitName),
  };
}
