import type { Order, OrderLine } from '@/api/records/ordering/orders';
import type { LineFigures, MeasuredLine } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import { isSame } from '@/core/trees';

/** Asks for the volume and weight of lines; nothing where the server can't tell. The list is the body, the permission goes with it. */
export async function calculateVolumeAndWeight(list: MeasuredLine[], rel?: string): Promise<LineFigures[] | undefined> {
  const figures = await vodidiOrder.calculateVolumeAndWeight(Object.assign([...list], rel && { rel }));
  return Array.isArray(figures) ? figures : undefined;
}

/** A line as its volume and weight are asked for. If it doesn't name its supplier, that is the `supplier` of its order. */
export const measuredLine = (
  line: OrderLine,
  shipment: number | string,
  onlyMark: number,
  supplier?: Order['supplierEnterpriseId'],
): MeasuredLine => ({
  classId: line.classId,
  shipment,
  orderMerchandiseId: line.id,
  supplierEnterpriseId: line.supplierEnterpriseId ?? supplier,
  onlyMark,
  // Of a line in open packings only the whole is measured.
  ...(line.packingConfirm && { packingConfirm: line.packingConfirm }),
});

/** Puts the server's figures on the lines that were asked for; a figure that did not come is 0. */
export function applyFigures(lines: OrderLine[], figures: LineFigures[]): void {
  for (const line of lines) {
    const { shipVolume = 0, shipWeight = 0 } = figures.find(({ orderMerchandiseId }) => isSame(orderMerchandiseId, line.id)) ?? {};
    Object.assign(line, { shipVolume, shipWeight });
  }
}

export const sumOf = (lines: LineFigures[], field: 'shipVolume' | 'shipWeight'): number =>
  lines.reduce((sum, line) => sum + (Number(line[field]) || 0), 0);
