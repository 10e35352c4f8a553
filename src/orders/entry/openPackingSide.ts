import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { OrderSide, WithRel } from './orderSide';
import { purchaseSide } from './purchaseSide';

/** A buyer orders from a supplier before the packing is settled. Such orders have no policies, coupons or red packets. */
export const openPackingSide = (withRel: WithRel): OrderSide => ({
  ...purchaseSide(withRel),
  countVouchers: undefined,
  price: (body) => vodidiOrder.checkIndefinitePackingOrder(withRel(body)),
  submit: (body, isChange) => call(isChange ? vodidiOrder.updateIndefinitePackingOrder : vodidiOrder.createIndefinitePackingOrder, body),
});
