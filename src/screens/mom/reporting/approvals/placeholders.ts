import { demoApprovals, demoDetail, demoTabs } from '@/components/page/DemoStub';

export const MomScanReportAssemblyWork = demoApprovals('装配报工', 'MomScanReportAssemblyWorkDetail');
export const MomScanReportAssemblyWorkDetail = demoDetail('装配报工-详情');

export const MomScanReportSpecialProduct = demoTabs({
  title: '特殊产品报产',
  tabs: [
    { title: '待审批', value: '0' },
    { title: '已审批', value: '1' },
  ],
  lines: [' 特殊产品报产 - 数据列表 '],
});
