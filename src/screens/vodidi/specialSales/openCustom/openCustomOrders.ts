import { vodidiOrder } from '@/api/vodidiOrder';
import { customersOfOrders, productsOfOrders } from '../kit/lookUps';
import { customChanges } from '@/orders/specialOperations';
import { specialKind } from '../kit/specialOrders';
import { inState, type StateTab, tabsFromMaking, technologyTabs } from '../kit/stateTabs';
import { openCustomLine } from './openCustomLines';
import { add, definePlan, deposit, orderCategory, steps } from './openCustomOperations';

const { cancel, edit, approve, ship, takeBack } = steps;

/** In routes, the tabs are numbers. */
const tabs = [
  inState('PENDING_REVIEW_ORDER_STATUS', [cancel, edit, approve]),
  ...technologyTabs(['1', '2'], [{ ...cancel, type: undefined }]),
  ...tabsFromMaking(ship, [takeBack]),
  inState('INVALID_ORDER_STATUS'),
].map((tab, index): StateTab => ({ ...tab, value: String(index), query: { orderStatus: tab.value, ...tab.query }, line: openCustomLine }));

/** Orders for goods that customers describe by the attributes of their class. */
export const openCustomOrders = specialKind({
  title: '开放定制订单',
  pageId: 5543,
  query: { orderCategory },
  tabs,
  add,
  customers: customersOfOrders,
  products: productsOfOrders,
  order: vodidiOrder.getCustomOrderDetail,
  detailQuery: () => ({ pendingFlag: 'true' }),
  approvalType: 'sale_open_custom_order_approval',
  changes: { ...customChanges, terms: definePlan, deposit },
});
