import type { TradePartner } from '@/api/records/ordering/trade';
import type { VehicleSale, VehicleSaleEntry, VehicleSaleLine, VehicleStock } from '@/api/records/issuing/vehicleSales';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isNumber, shownQuantity } from '@/vocabulary/quantities';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { countedIn } from './soldGoods';

/** The customer of a bill, and the vehicle that has its goods. */
export interface Parties {
  customer?: Chosen<TradePartner>;
  warehouse?: Chosen<Warehouse>;
}

/** One product, as it is entered. */
export interface EnteredProduct {
  product?: Chosen<VehicleStock>;
  orderNum?: Choice;
  price?: Choice;
}

/** A product on the bill, with what the vehicle has of it. */
export type BillLine = Chosen<VehicleStock> & { quantity: number; unitPrice: number };

/** The values of the dialog. */
export interface Bill {
  parties: Parties;
  lines: BillLine[];
}

const exceeds = (one: unknown, other: unknown): boolean => Number(one) > Number(other);

export const lineFault = ({ quantity, unitType }: Pick<BillLine, 'quantity' | 'unitType'>): string | undefined =>
  orderQuantityFault(quantity, unitType || undefined);

function enteredFault({ product = {}, orderNum, price }: EnteredProduct, { stock }: Chosen<Warehouse>): string | undefined {
  const quantity = String(orderNum?.value ?? '');
  const fault = orderQuantityFault(quantity, product.unitType || undefined);
  if (fault) return fault;
  if (!isNumber(String(price?.value ?? ''), { decimals: 6 })) return '请填写大于0的单价';
  if (exceeds(product.minPrice, price?.value)) return `单价不能低于最低售价:${product.minPrice}元`;
  // Some warehouses name the least quantity that they sell at once.
  return exceeds(stock, quantity) ? `业务量不能小于库存量:${stock}${product.unitName ?? ''}` : undefined;
}

const stockFault = ({ stock }: VehicleStock): string => `销售量不能超出库存量:${shownQuantity(stock)}`;

/**
 * The lines with the entered product. A product stands in one line, at the price that was entered last, also if there is not
 * enough of it for the added quantity: then `fault` says so. Throws what is wrong with the entry itself.
 */
export function addLine(
  lines: BillLine[],
  entered: EnteredProduct,
  warehouse: Chosen<Warehouse> = {},
): { lines: BillLine[]; fault?: string } {
  const { product = {}, orderNum, price } = entered;
  const refusal = enteredFault(entered, warehouse);
  if (refusal) throw refusal;
  const unitPrice = Number(price?.value);
  const same = lines.find(({ productId }) => String(productId) === String(product.productId));
  const quantity = unit.math.add(same?.quantity, orderNum?.value);
  const isTooMuch = exceeds(quantity, product.stock ?? 0);
  if (!same) {
    if (isTooMuch) throw stockFault(product);
    return { lines: [...lines, { ...product, quantity, unitPrice }] };
  }
  const changed = { ...same, unitPrice, ...(!isTooMuch && { quantity }) };
  return { lines: lines.map((line) => (line === same ? changed : line)), fault: isTooMuch ? stockFault(product) : undefined };
}

/** Why the bill cannot be handed in. */
export function billFault({ lines }: Bill): string | undefined {
  if (!lines.length) return '请添加商品后提交';
  for (const line of lines) {
    if (exceeds(line.quantity, line.stock ?? 0)) return `${line.label ?? ''}${stockFault(line)}`;
    const fault = lineFault(line);
    if (fault) return fault;
  }
  return undefined;
}

/** A line as the server takes it. It names the unit in which quantity and price are meant: the pack, if the goods are sold in packs. */
function toSent(line: BillLine): VehicleSaleLine {
  const { quantity, unitPrice, unitType, taxRate, packingUnitDTO } = line;
  const names = ['classId', 'className', 'brandId', 'brandName', 'gradeId', 'gradeName', 'stardId', 'modelId', 'modelName'] as const;
  const more = ['colorId', 'colorName', 'productId', 'productName', 'productCode'] as const;
  return {
    ...Object.fromEntries([...names, ...more].map((name) => [name, line[name] ?? ''])),
    startName: line.stardName ?? '',
    unitId: (packingUnitDTO ? packingUnitDTO.bigUnitId : line.baseUnitId) ?? '',
    unitName: countedIn(line),
    picturePath: line.pic1 ?? '',
    quantity,
    unitType,
    unitPrice,
    taxRate: taxRate ?? 0,
    finalTotalTax: unit.math.multiply(taxRate, quantity),
    finalDealTotalPrice: unit.math.multiply(unitPrice, quantity),
  };
}

export function billBody({ parties, lines }: Bill): Omit<VehicleSaleEntry, 'pageId'> {
  const { customer = {}, warehouse = {} } = parties;
  return {
    vehicleWarehouseName: warehouse.label ?? '',
    vehicleWarehouseId: warehouse.value ?? '',
    relationId: customer.relationId ?? '',
    customerName: customer.companyName ?? customer.shortname,
    customerId: customer.companyId ?? '',
    vehicleWarehouseSellDetailDTOS: lines.map(toSent),
  };
}

/** An existing bill, as the dialog holds it. `stock` has what is left in its vehicle. */
export function toBill(sale: VehicleSale, stock: Chosen<VehicleStock>[]): Bill {
  const { customerId, customerName, relationId, vehicleWarehouseId, vehicleWarehouseName, vehicleWarehouseSellDetailDTOS } = sale;
  const companyName = customerName ?? '';
  return {
    parties: {
      customer: { label: companyName, value: relationId, relationId, companyId: customerId, companyName },
      warehouse: { label: vehicleWarehouseName ?? '', value: vehicleWarehouseId },
    },
    // What was agreed stays, whatever the product has changed to since: its unit and its tax rate, for example.
    lines: (vehicleWarehouseSellDetailDTOS ?? []).map((line) => {
      const { productId, productName = '', startName, unitId, unitName, picturePath } = line;
      const { label = productName, stock: left = 0 } = stock.find((held) => String(held.productId) === String(productId)) ?? {};
      return { ...line, label, stock: left, stardName: startName, baseUnitId: unitId, baseUnitName: unitName, pic1: picturePath };
    }),
  };
}
