import { demoDetail, demoTabs } from '@/components/page/DemoStub';

/** A feature whose documents wait for approval, or have it. */
const approvedFeature = (title: string, detailRoute: string) =>
  demoTabs({
    title,
    tabs: [
      { title: '待审批', value: '0' },
      { title: '已审批', value: '1' },
    ],
    lines: [` ${title} - 数据列表 `],
    detailRoute,
  });

export const VodidiSaleCommerce = demoTabs({
  title: '电商订单',
  tabs: ['全部订单', '等待出库', '已出库', '买家已收货', '退款'].map((title) => ({ title, value: '' })),
  lines: [' 电商订单 - 数据列表 ', ' 点我进详情 '],
  detailRoute: 'VodidiSaleCommerceDetail',
});
export const VodidiSaleCommerceDetail = demoDetail('电商订单-详情');

export const VodidiSaleLimitPersonalized = approvedFeature('限制性个性化定制', 'VodidiSaleLimitPersonalizedDetail');
export const VodidiSaleLimitPersonalizedDetail = demoDetail('限制性个性化定制-详情');

export const VodidiSalePatternReview = approvedFeature('项目评审', 'VodidiSalePatternReviewDetail');
export const VodidiSalePatternReviewDetail = demoDetail('项目评审-详情');

export const VodidiSalePatternChecking = approvedFeature('样品验证', 'VodidiSalePatternCheckingDetail');
export const VodidiSalePatternCheckingDetail = demoDetail('样品验证-详情');

export const VodidiSalePatternMass = approvedFeature('量产交付', 'VodidiSalePatternMassDetail');
export const VodidiSalePatternMassDetail = demoDetail('量产交付-详情');

export const VodidiSaleServiceOrderMaterial = approvedFeature('项目领用', 'VodidiSaleServiceOrderMaterialDetail');
export const VodidiSaleServiceOrderMaterialDetail = demoDetail('项目领用-详情');

export const VodidiSaleCargoFlowDetail = demoDetail('去货物流-详情');
