import type { SpecialConsignment, SpecialOrder } from '@/api/records/specialSales/specialOrders';
import type { Operation } from '@/documents/operation';
import { inState, type StateTab, tabsFromMaking, technologyTabs } from '../kit/stateTabs';

/** The operations of custom-made orders. */
interface Steps {
  cancel: Operation<SpecialOrder>;
  edit: Operation<SpecialOrder>;
  submit: Operation<SpecialOrder>;
  approve: Operation<SpecialOrder>;
  ship: Operation<SpecialOrder>;
  takeBack: Operation<SpecialConsignment>;
  depart: Operation<SpecialConsignment>;
  remove: Operation<SpecialOrder>;
}

/** The tabs from the making of the goods on, which both subjects share. */
const made = ({ ship, remove }: Steps, waiting: Operation<SpecialConsignment>): StateTab[] => [
  ...tabsFromMaking(ship, [waiting]),
  inState('INVALID_ORDER_STATUS', [remove]),
];

/** Orders that the company enters itself. */
export const salesOrderTabs = (steps: Steps): StateTab[] => [
  inState('Wait_Submit', [steps.cancel, steps.edit, steps.submit]),
  inState('PENDING_REVIEW_ORDER_STATUS', [steps.cancel, steps.approve]),
  ...technologyTabs(['0', '1'], [steps.cancel]),
  ...made(steps, steps.takeBack),
];

/** Orders that customers have placed themselves. */
export const purchaseOrderTabs = (steps: Steps): StateTab[] => [
  inState('PENDING_REVIEW_ORDER_STATUS', [steps.cancel, steps.edit, steps.approve]),
  { ...inState('ACCEPT_ORDER_STATUS'), title: '技术待确认', isToMake: true },
  ...made(steps, steps.depart),
];
