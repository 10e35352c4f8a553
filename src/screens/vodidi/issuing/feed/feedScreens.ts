import { demoApprovals, demoDetail } from '@/components/page/DemoStub';

export const VodidiStockoutFeed = demoApprovals('补料出库', 'VodidiStockoutFeedDetail');
export const VodidiStockoutFeedDetail = demoDetail('补料出库-详情');
