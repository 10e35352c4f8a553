import type { Tab } from '@/components/list/KtTabList';
import { consignmentStates, type OrderState, orderStates } from '@/vocabulary/orders';

const tab = (value: OrderState, title: string = orderStates[value]): Tab => ({ title, value });

/** An order's life, as a row of tabs. */
export const orderTabs: Tab[] = [
  { title: '全部', value: 'all' },
  tab('PENDING_REVIEW_ORDER_STATUS', '待审批'),
  tab('ACCEPT_ORDER_STATUS'),
  tab('PENDING_ORDER_STATUS'),
  tab('MAKING_ORDER_STATUS'),
  tab('IN_THE_WAREHOUSE_ORDER_STATUS'),
  tab('In_Local_Warehouse'),
  tab('TO_BE_DELIVERED_ORDER_STATUS'),
  tab('LOADING_ORDER_STATUS'),
  tab('ON_THE_WAY_ORDER_STATUS'),
  tab('THE_ARRIVAL_ORDER_STATUS'),
  tab('STORAGE_ORDER_STATUS'),
  tab('RETURN_ORDER_STATUS'),
  tab('INVALID_ORDER_STATUS'),
];

/** "全部" means the orders that are not delivered yet. */
export const undeliveredStates: OrderState[] = [
  'PENDING_REVIEW_ORDER_STATUS',
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
  'In_Local_Warehouse',
];

/** On these tabs the rows are consignments or returns, not orders. */
export const isConsignmentTab = (tabValue: string): boolean => consignmentStates.includes(tabValue) || tabValue === 'RETURN_ORDER_STATUS';

export const isInStockTab = (tabValue: string): boolean =>
  tabValue === 'IN_THE_WAREHOUSE_ORDER_STATUS' || tabValue === 'In_Local_Warehouse';

/** The part of a request that asks for a tab's rows. */
export const stateQuery = (tabValue: string) => (tabValue === 'all' ? { orderStatusArray: undeliveredStates } : { orderStatus: tabValue });
