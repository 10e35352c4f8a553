import { demoApprovals, demoDetail } from '@/components/page/DemoStub';
import { detailOf, listOf } from '@/documents/screens';
import { investigations } from './investigations';

export const VodidiQualityReturnInvestigation = listOf(investigations);
export const VodidiQualityReturnInvestigationDetail = detailOf(investigations);

export const VodidiQualityQualityFreeze = demoApprovals('库存冻结处理', 'VodidiQualityQualityFreezeDetail');
export const VodidiQualityQualityFreezeDetail = demoDetail('库存冻结处理-详情');
