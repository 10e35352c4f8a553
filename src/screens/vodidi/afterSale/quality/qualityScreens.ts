import { demoDetail, demoTabs } from '@/components/page/DemoStub';
import { detailOf, listOf } from '@/documents/screens';
import { investigations } from './investigations';

export const VodidiQualityReturnInvestigation = listOf(investigations);
export const VodidiQualityReturnInvestigationDetail = detailOf(investigations);

export const VodidiQualityQualityFreeze = demoTabs({
  title: '库存冻结处理',
  tabs: [
    { title: '待审批', value: '0' },
    { title: '已审批', value: '1' },
  ],
  lines: [' 库存冻结处理 - 数据列表 '],
  detailRoute: 'VodidiQualityQualityFreezeDetail',
});
export const VodidiQualityQualityFreezeDetail = demoDetail('库存冻结处理-详情');
