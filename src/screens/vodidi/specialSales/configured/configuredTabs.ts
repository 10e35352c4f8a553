import type { SpecialConsignment, SpecialOrder } from '@/api/records/specialSales/specialOrders';
import type { Operation } from '@/documents/operation';
import { approveOrder, removeOrder } from '@/orders/specialOperations';
import { inState, type StateTab, tabsFromMaking } from '../kit/stateTabs';

/** The operations of configured orders. Each kind has server methods of its own for them. */
interface Steps {
  cancel: Operation<SpecialOrder>;
  submit: Operation<SpecialOrder>;
  ship: Operation<SpecialOrder>;
  takeBack: Operation<SpecialConsignment>;
}

/** The tabs of configured orders, with the operations in each state. */
export const configuredTabs = (orderCategory: string, { cancel, submit, ship, takeBack }: Steps): StateTab[] => [
  inState('Wait_Submit', [cancel, submit]),
  inState('PENDING_REVIEW_ORDER_STATUS', [cancel, approveOrder(orderCategory)]),
  inState('ACCEPT_ORDER_STATUS', [cancel]),
  ...tabsFromMaking(ship, [takeBack]),
  inState('RETURN_ORDER_STATUS'),
  inState('INVALID_ORDER_STATUS', [removeOrder]),
];
