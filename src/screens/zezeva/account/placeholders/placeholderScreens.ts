import { demoDetail, demoTabs } from '@/components/page/DemoStub';

export const Zezeva2SaleAnalysis = demoTabs({
  title: '统计分析',
  tabs: [
    { title: '汇总', value: '' },
    { title: '明细', value: '' },
  ],
  lines: [' 统计分析 - 数据列表 '],
});
export const Zezeva2SaleAnalysisDetail = demoDetail('统计分析-详情');
export const Zezeva2SaleCargoFlowDetail = demoDetail('去货物流-详情');
export const Zezeva2PurchaseCargoFlowDetail = demoDetail('来货物流-详情');
export const Zezeva2PurchaseAnalysisDetail = demoDetail('采购统计-详情');
export const Zezeva2PurchaseBalanceDetail = demoDetail('可用余额-详情');
