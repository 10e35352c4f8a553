/*
 * Builds the sales screen from the same `orderTabs`, with `ShippingApplicationList` as the tab and
 * adding switched on.
 */
import { createTabScreen } from '@/components/list/createTabScreen';
import { orderTabs } from './orderTabs';
import { ShippingApplicationList } from './ShippingApplicationList';

export default createTabScreen({ title: '销售订单', tabs: orderTabs, Tab: ShippingApplicationList, add: true });
