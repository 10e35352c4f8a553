import type { Amount } from '@/core/unit/money';
import { isAmount, orderQuantityFault } from '@/orders/goods/quantityChecks';

interface EnteredLine {
  price: Amount;
  quantity: Amount;
  /** Goods that do not say how they are measured are counted. */
  unitType?: string;
}

export function checkQuantity(quantity: Amount, unitType?: string): void {
  const fault = orderQuantityFault(quantity, unitType, '采购量');
  if (fault) throw fault;
}

/** Throws what is wrong with a line. */
export function checkLine({ price, quantity, unitType }: EnteredLine): void {
  if (!isAmount(String(price ?? ''))) throw '单价格式不正确';
  checkQuantity(quantity, unitType);
}

/** Lines that were saved may not say how they are measured. They can have decimals: the server knows better. */
export const unitTypeOf = ({ unitType }: { unitType?: string }): string => unitType || 'Unknown_Unit';
