import type { Params } from '@/api/endpoint';
import type { OrderLine } from '@/api/orders';
import { vodidiOrder } from '@/api/vodidiOrder';

/** One quantity of one line, whose volume and weight the server works out. */
export interface VolumeEntry {
  classId?: number | string;
  shipment: number | string;
  orderMerchandiseId?: number | string;
  supplierEnterpriseId?: number | string;
  /** The line's place, as the server asks for it. */
  onlyMark: number;
  [field: string]: unknown;
}

interface Figures {
  orderMerchandiseId?: number | string;
  shipVolume?: number;
  shipWeight?: number;
}

/** The list travels as the body; the permission goes with it. */
export async function calculateVolumeAndWeight(list: VolumeEntry[], rel?: string): Promise<Figures[]> {
  const body = Object.assign([...list], rel ? { rel } : {}) as unknown as Params;
  return ((await vodidiOrder.calculateVolumeAndWeight(body)) ?? []) as Figures[];
}

export const volumeEntry = (line: OrderLine, shipment: number | string, onlyMark: number): VolumeEntry => ({
  classId: line['classId'],
  shipment,
  orderMerchandiseId: line.id,
  supplierEnterpriseId: line['supplierEnterpriseId'],
  onlyMark,
});

/** Puts the server's figures on the lines that were asked for; a figure that did not come is 0. */
export function applyFigures(lines: OrderLine[], figures: Figures[]): void {
  for (const line of lines) {
    const { shipVolume = 0, shipWeight = 0 } = figures.find(({ orderMerchandiseId }) => orderMerchandiseId === line.id) ?? {};
    Object.assign(line, { shipVolume, shipWeight });
  }
}

export const sumOf = (lines: OrderLine[], field: 'shipVolume' | 'shipWeight'): number =>
  lines.reduce((sum, line) => sum + (Number(line[field]) || 0), 0);
