import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';

/** On what occasion material is picked: goods enter a warehouse. */
export interface PickingPlaces {
  rel: PermissionRecord;
  /** The warehouse that an installation on site is bound to. */
  warehouseTopId?: string;
  /** The warehouses that could receive the goods, and the one that does. */
  offered: Choice[];
  chosen?: string;
  /** What the user reads who takes more than there is, or nothing at all. Without the latter that is allowed. */
  texts?: { excess: (stock: number) => string; nothing: string };
}
