import type { PackingUnit } from '@/api/records/ordering/orders';
import type { TyingProduct } from '@/api/records/ordering/trade';
import { tyingLimit } from '../tyingLimits';
import { TyingModal } from './TyingModal';

/** In order entry the tied quantity is limited in packs of the buyer's choice. */
export class OrderTyingModal extends TyingModal {
  protected override getTyingQuantity(product: TyingProduct, packings: PackingUnit[]): number {
    return tyingLimit(this.props.data ?? [], this.rowItem, product, packings);
  }

  protected override unitOf(product: TyingProduct, packings: PackingUnit[]): string {
    return packings.at(-1)?.bigUnitName ?? product.unitName ?? '';
  }
}
