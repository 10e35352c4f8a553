import { demoApprovals, demoDetail, demoTabs } from '@/components/page/DemoStub';

export const VodidiSaleCommerce = demoTabs({
  title: '电商订单',
  tabs: ['全部订单', '等待出库', '已出库', '买家已收货', '退款'].map((title) => ({ title, value: '' })),
  lines: [' 电商订单 - 数据列表 ', ' 点我进详情 '],
  detailRoute: 'VodidiSaleCommerceDetail',
});
export const VodidiSaleCommerceDetail = demoDetail('电商订单-详情');

export const VodidiSaleLimitPersonalized = demoApprovals('限制性个性化定制', 'VodidiSaleLimitPersonalizedDetail');
export const VodidiSaleLimitPersonalizedDetail = demoDetail('限制性个性化定制-详情');

export const VodidiSalePatternReview = demoApprovals('项目评审', 'VodidiSalePatternReviewDetail');
export const VodidiSalePatternReviewDetail = demoDetail('项目评审-详情');

export const VodidiSalePatternChecking = demoApprovals('样品验证', 'VodidiSalePatternCheckingDetail');
export const VodidiSalePatternCheckingDetail = demoDetail('样品验证-详情');

export const VodidiSalePatternMass = demoApprovals('量产交付', 'VodidiSalePatternMassDetail');
export const VodidiSalePatternMassDetail = demoDetail('量产交付-详情');

export const VodidiSaleServiceOrderMaterial = demoApprovals('项目领用', 'VodidiSaleServiceOrderMaterialDetail');
export const VodidiSaleServiceOrderMaterialDetail = demoDetail('项目领用-详情');

export const VodidiSaleCargoFlowDetail = demoDetail('去货物流-详情');
