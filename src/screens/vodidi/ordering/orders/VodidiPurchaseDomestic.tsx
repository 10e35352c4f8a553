/*
 * Builds the purchase screen from `orderTabs`, with `PurchaseOrderOperations` as the tab and
 * adding switched on.
 */
import { createTabScreen } from '@/components/list/createTabScreen';
import { orderTabs } from './orderTabs';
import { PurchaseOrderOperations } from './PurchaseOrderOperations';

export default createTabScreen({ title: '国内采购', tabs: orderTabs, Tab: PurchaseOrderOperations, add: true });
