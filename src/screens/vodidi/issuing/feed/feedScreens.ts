import { demoDetail, demoTabs } from '@/components/page/DemoStub';

export const VodidiStockoutFeed = demoTabs({
  title: '补料出库',
  tabs: [
    { title: '待审批', value: '0' },
    { title: '已审批', value: '1' },
  ],
  lines: [' 补料出库 - 数据列表 '],
  detailRoute: 'VodidiStockoutFeedDetail',
});

export const VodidiStockoutFeedDetail = demoDetail('补料出库-详情');
