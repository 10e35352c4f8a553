import { demoApprovals, demoDetail } from '@/components/page/DemoStub';

export const VodidiMrpStockPlanOrder = demoApprovals('库存排单', 'VodidiMrpStockPlanOrderDetail');
export const VodidiMrpStockPlanOrderDetail = demoDetail('库存排单-详情');

export const VodidiMrpAttributeGroup = demoApprovals('排单归类群组属性', 'VodidiMrpAttributeGroupDetail');
export const VodidiMrpAttributeGroupDetail = demoDetail('排单归类群组属性-详情');

export const VodidiMrpAttributeNatural = demoApprovals('标准产量排单属性', 'VodidiMrpAttributeNaturalDetail', '自然排单属性');
export const VodidiMrpAttributeNaturalDetail = demoDetail('标准产量排单属性-详情');

export const VodidiMrpAttributeCapacity = demoApprovals('设备加工能力核定', 'VodidiMrpAttributeCapacityDetail');
export const VodidiMrpAttributeCapacityDetail = demoDetail('设备加工能力核定-详情');
