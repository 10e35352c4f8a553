import type { SpecialConsignment, SpecialOrder } from '@/api/specialOrders';
import type { Operation } from '@/documents/operation';
import { inState, type StateTab, tabsFromMaking } from '../kit/stateTabs';

/** What is done with configured orders on their way. */
interface Steps {
  cancel: Operation<SpecialOrder>;
  submit: Operation<SpecialOrder>;
  approve: Operation<SpecialOrder>;
  ship: Operation<SpecialOrder>;
  takeBack: Operation<SpecialConsignment>;
  remove: Operation<SpecialOrder>;
}

/** The states of their life, with what can be done in each. */
export const configuredTabs = ({ cancel, submit, approve, ship, takeBack, remove }: Steps): StateTab[] => [
  inState('Wait_Submit', [cancel, submit]),
  inState('PENDING_REVIEW_ORDER_STATUS', [cancel, approve]),
  inState('ACCEPT_ORDER_STATUS', [cancel]),
  ...tabsFromMaking(ship, [takeBack]),
  inState('RETURN_ORDER_STATUS'),
  inState('INVALID_ORDER_STATUS', [remove]),
];
