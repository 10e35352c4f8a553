import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';

/** The stock-in for which material is picked, as far as the places depend on it. */
export interface PickingPlaces {
  rel: PermissionRecord;
  /** The warehouse that an installation on site is bound to. */
  warehouseTopId?: string;
  /** The warehouses that could receive the goods, and the one that does. */
  offered: Choice[];
  chosen?: string;
  /** The refusals of more than the stock, and of no assignment at all. Without these texts none is required. */
  texts?: { excess: (stock: number) => string; nothing: string };
}
