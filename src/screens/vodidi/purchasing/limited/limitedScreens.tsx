import React from 'react';
import type { ActivitySupplier, ActivityType } from '@/api/records/purchasing/limitedGoods';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { RouteParams, TabPageProps } from '@/components/page/pageProps';
import { DocumentList } from '@/documents/DocumentList';
import { activityOrders } from './activityOrders';
import { GoodsTab } from './GoodsTab';

/** The supplier whose activities are shown, and the goods that were opened last. */
export type LimitedParams = RouteParams & ActivitySupplier & { policyNo?: string; tabValue?: ActivityType; activeTab?: number };

function OrdersTab(props: TabPageProps): React.ReactNode {
  const { params } = props.route;
  const kind = React.useMemo(() => activityOrders(params ?? {}), [params]);
  return <DocumentList {...props} kind={kind} />;
}

export const VodidiPurchaseLimitedGoodsList = createTabScreen({
  title: '秒杀与团购',
  tabs: [
    { title: '秒杀', value: 'secondkill' },
    { title: '团购', value: 'abulk' },
    { title: '订单管理', value: 'ordermanager' },
  ],
  Tab: ({ ref: _ref, ...props }: TabPageProps & { ref?: unknown }) =>
    props.tabValue === 'ordermanager' ? <OrdersTab {...props} /> : <GoodsTab {...props} />,
  search: false,
});

export { VodidiPurchaseLimitedGoodsDetail } from './LimitedGoodsDetail';
