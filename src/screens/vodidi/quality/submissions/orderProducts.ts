import type { ManufactureLine, ManufactureOrder } from '@/api/records/quality/deliveryTests';
import { unit } from '@/core/unit';

/** The lines, joined to one for each value of a field, with the sum of their planned quantities. */
function merged(lines: ManufactureLine[], name: 'orderSn' | 'productId'): ManufactureLine[] {
  const values = [...new Set(lines.map((line) => String(line[name])))];
  return values.map((value) => {
    const [first, ...others] = lines.filter((line) => String(line[name]) === value);
    if (!others.length) return first!;
    const total = unit.math.add(...[first!, ...others].map(({ scheduleQuantity }) => scheduleQuantity));
    return { ...first, scheduleQuantity: unit.currency(total, { prefix: '', fixed: 4 }) };
  });
}

/** The customers' orders for which a manufacture order is made. */
export const customerOrders = (order?: ManufactureOrder): ManufactureLine[] =>
  merged(order?.items?.filter(({ orderSn }) => orderSn) ?? [], 'orderSn');

/** The products of a manufacture order, or of one customer's order in it. */
export const orderProducts = (order?: ManufactureOrder, orderSn?: unknown): ManufactureLine[] =>
  merged(order?.items?.filter((line) => !orderSn || line.orderSn === orderSn) ?? [], 'productId');
