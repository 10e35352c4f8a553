import type { Amount } from '@/core/unit/money';
import { isAmount, orderQuantityFault } from '@/orders/goods/quantityChecks';

interface EnteredLine {
  price: Amount;
  quantity: Amount;
  /** How the goods are measured. Without a type, they are counted in pieces. */
  unitType?: string;
}

export function checkQuantity(quantity: Amount, unitType?: string): void {
  const fault = orderQuantityFault(quantity, unitType, '采购量');
  if (fault) throw fault;
}

/** Throws what is wrong with the price or the quantity of a line. */
export function checkLine({ price, quantity, unitType }: EnteredLine): void {
  if (!isAmount(String(price ?? ''))) throw '单价格式不正确';
  checkQuantity(quantity, unitType);
}

/** How the goods of a saved line are measured. If that is missing, decimals are allowed, and the server checks the quantity. */
export const unitTypeOf = ({ unitType }: { unitType?: string }): string => unitType || 'Unknown_Unit';
