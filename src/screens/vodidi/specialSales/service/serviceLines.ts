import type { ServiceLine, ServiceOrder, ServiceOrderEntry } from '@/api/records/specialSales/serviceOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownName } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Product } from '@/orders/entry/orderSide';
import { formatItem } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';
import { withPackings } from '@/orders/goods/packing';
import { isAmount, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { shownQuantity } from '@/vocabulary/quantities';

/** The values of the form. */
export interface EnteredService {
  customer?: Partner & Choice;
  product?: Chosen<Product & Pick<ServiceLine, 'packingUnitDTOList'> & { disCount?: ServiceLine['discount'] }>;
  price?: Choice;
  orderNum?: Choice;
}

/** The lines with the entered service. Throws what is wrong with it. `isChange`: an existing order has packings in another field. */
export function addService(lines: ServiceLine[], entered: EnteredService, isChange: boolean): ServiceLine[] {
  const { product = {}, price, orderNum } = entered;
  const [unitPrice, quantity] = [String(price?.value ?? ''), String(orderNum?.value ?? '')];
  if (!isAmount(unitPrice)) throw '单价格式不正确';
  const fault = orderQuantityFault(quantity, product.unitType);
  if (fault) throw fault;
  const { productId: materialId, productCode: materialCode, packageValueList = '', disCount: discount } = product;
  const same = lines.find((line) => isSame(line.materialId, materialId) && (line.packageValueList ?? '') === packageValueList);
  if (same) {
    const changed = { ...same, unitPrice, orderQuantity: unit.math.add(same.orderQuantity, quantity) };
    return lines.map((line) => (line === same ? changed : line));
  }
  const { packingUnitDTO, packingUnitDTOList } = product;
  const packings = isChange ? [packingUnitDTO ?? []].flat() : packingUnitDTOList;
  const added = { materialId, materialCode, discount, packageValueList, packingUnitDTOList: packings };
  return [...lines, { ...added, orderQuantity: Number(quantity), unitPrice, businessDealPrice: Number(unitPrice) }];
}

export function changeQuantity(line: ServiceLine, quantity: string): ServiceLine {
  const fault = orderQuantityFault(quantity, line.unitType);
  if (fault) throw fault;
  return { ...line, orderQuantity: Number(quantity) };
}

/** The lines as the server has priced them. Each gets an id, which may be empty. */
export const pricedLines = ({ orderMerchandiseDTO }: ServiceOrder): ServiceLine[] =>
  (orderMerchandiseDTO ?? []).map((line) => ({ ...withPackings(line), id: line.id ?? '' }));

/** The order as the server takes it. A new one has no lines with ids. */
export const entryOf = (lines: ServiceLine[], customer: Partner = {}, hasIds = true): ServiceOrderEntry => ({
  customerId: customer.relationId,
  customerName: customer.companyName ?? knownName(customer),
  orderMerchandiseDTO: lines.map((line) => ({
    ...(hasIds && line.id !== undefined && { id: line.id }),
    materialId: line.materialId,
    materialCode: line.materialCode,
    discount: line.discount,
    orderQuantity: Number(line.orderQuantity),
    unitPrice: line.unitPrice,
    businessDealPrice: line.businessDealPrice,
    packageValueList: line.packageValueList ?? '',
    packingUnitDTOList: line.packingUnitDTOList ?? [],
  })),
});

/** The total of an order after lines were removed, until it is priced again. */
export function totalOf({ lines, total }: { lines: ServiceLine[]; total: number }, left: ServiceLine[]): number {
  const [priced, kept] = [lines, left].map((each) => unit.math.add(...each.map(({ dealTotalPrice }) => dealTotalPrice)));
  return unit.math.subtract(total, unit.math.subtract(priced, kept));
}

export function serviceLine(line: ServiceLine): ProductLine {
  const { unitPrice, businessDealPrice, dealPrice, businessQuantity, orderQuantity } = line;
  const item = formatItem(line);
  return {
    ...item,
    unitPriceDecimal: knownPriceDecimals(),
    disPrice: dealPrice ?? businessDealPrice ?? unitPrice,
    quantity: shownQuantity(businessQuantity ?? orderQuantity, item.smallUnitName),
    inputCount: orderQuantity,
  };
}
