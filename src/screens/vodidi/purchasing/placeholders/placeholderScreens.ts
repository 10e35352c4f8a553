import { demoApprovals, demoDetail, demoTabs } from '@/components/page/DemoStub';

const stateless = (...titles: string[]) => titles.map((title) => ({ title, value: '' }));

/** A feature whose list leads to sample details. */
const feature = (title: string, tabs: string[], detailRoute: string) =>
  demoTabs({ title, tabs: stateless(...tabs), lines: [` ${title} - 数据列表 `, ' 点我进详情 '], detailRoute });

export const VodidiPurchaseRaw = feature('原料需求', ['受订状态', '待制状态', '在制状态'], 'VodidiPurchaseRawDetail');
export const VodidiPurchaseRawDetail = demoDetail('原料需求-详情');

export const VodidiPurchaseResponse = feature('需求应对', ['待采购', '已下单受订', '已应对'], 'VodidiPurchaseResponseDetail');
export const VodidiPurchaseResponseDetail = demoDetail('需求应对-详情');

export const VodidiPurchaseAbnormal = feature('采购异常', ['待审批', '已审批'], 'VodidiPurchaseAbnormalDetail');
export const VodidiPurchaseAbnormalDetail = demoDetail('采购异常-详情');

export const VodidiPurchaseSpecialPrimary = demoApprovals('特殊初级产品采购', 'VodidiPurchaseSpecialPrimaryDetail');
export const VodidiPurchaseSpecialPrimaryDetail = demoDetail('特殊初级产品采购-详情');

export const VodidiPurchaseCargoFlow = feature('来货物流', ['全部'], 'VodidiPurchaseCargoFlowDetail');
export const VodidiPurchaseCargoFlowDetail = demoDetail('来货物流-详情');
