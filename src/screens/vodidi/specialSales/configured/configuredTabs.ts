import type { SpecialConsignment, SpecialOrder } from '@/api/specialOrders';
import type { Operation } from '@/documents/operation';
import { inState, type StateTab } from '../kit/stateTabs';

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
  inState('PENDING_ORDER_STATUS'),
  inState('MAKING_ORDER_STATUS'),
  inState('IN_THE_WAREHOUSE_ORDER_STATUS', [ship]),
  inState('TO_BE_DELIVERED_ORDER_STATUS', [takeBack]),
  inState('LOADING_ORDER_STATUS'),
  inState('ON_THE_WAY_ORDER_STATUS'),
  inState('THE_ARRIVAL_ORDER_STATUS'),
  inState('STORAGE_ORDER_STATUS'),
  inState('RETURN_ORDER_STATUS'),
  inState('INVALID_ORDER_STATUS', [remove]),
];
