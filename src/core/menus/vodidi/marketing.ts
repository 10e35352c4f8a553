import type { MenuTable } from '../menu';

/** Sales policies, stores and advertising, after-sale service. */
export const marketing: MenuTable = {
  firstId: 800_000,
  name: '营销与售后',
  groups: {
    销售政策: [
      ['基础授权', 'VodidiSalePolicyBaseAuthorization', 'certificate'],
      ['基础政策', 'VodidiSalePolicyBase', 'document'],
      ['搭售优惠', 'VodidiSalePolicyTying', 'add'],
      ['数量优惠', 'VodidiSalePolicyQuantity', 'percent'],
      ['满折优惠', 'VodidiSalePolicyFullDiscount', 'discount'],
      ['来款优惠', 'VodidiSalePolicyComeAccount', 'finance-receivable'],
      ['佣金政策', 'VodidiSalePolicyCommission', 'commission'],
      ['签到促销', 'VodidiSalePolicyCheckIn', 'sign'],
      ['秒杀团购政策', 'VodidiSalePolicySeckillGroup', 'flash'],
    ],
    门店与推广: [
      ['门店管理', 'VodidiSaleStore', 'store'],
      ['门店商品', 'VodidiSaleStoreProduct', 'goods'],
      ['门店折扣授权', 'VodidiSaleStoreDiscount', 'discount'],
      ['门店促销', 'VodidiSaleStorePromotion', 'flash', '停启用'],
      ['宣传视频', 'VodidiSalePromoVideo', 'video'],
      ['广告补贴', 'VodidiSaleAdSubsidy', 'advert', '提交 审批 取消'],
      ['礼品登记', 'VodidiSaleGift', 'my-welfare'],
      ['割账登记', 'VodidiSaleCutBill', 'split'],
    ],
    售后服务: [
      ['销售投诉', 'VodidiSaleComplaint', 'complaint', '停启用'],
      ['销售退换货单', 'VodidiSaleReturn', 'exchange', '停启用'],
      ['销售返修单', 'VodidiSaleRepair', 'return-repair'],
      ['售后维修服务', 'VodidiSaleAfterService', 'service', '提交 停启用'],
      ['售后配件销售', 'VodidiSaleAfterAccessory', 'parts', '审批 取消 分期付款'],
      ['安装服务', 'VodidiSaleInstallService', 'tool-install'],
      ['安装材料领用', 'VodidiSaleInstallMaterial', 'package-out'],
      ['退货责任调查', 'VodidiQualityReturnInvestigation', 'inspection'],
      ['库存冻结处理', 'VodidiQualityQualityFreeze', 'freeze'],
    ],
  },
};
