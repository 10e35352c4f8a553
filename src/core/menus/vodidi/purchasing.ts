import type { MenuTable } from '../menu';

/** Purchase orders at home and abroad, their planning and the suppliers. */
export const purchasing: MenuTable = {
  firstId: 900_000,
  name: '采购',
  groups: {
    采购订单: [
      ['商城', 'VodidiCollection', 'store'],
      ['购物车', 'VodidiPurchaseDomesticCartList', 'cart'],
      ['国内采购', 'VodidiPurchaseDomestic', 'order', '', { id: 116 }],
      ['个性化定制采购', 'VodidiPurchasePersonalized', 'custom', '停启用'],
      ['特殊初级产品采购', 'VodidiPurchaseSpecialPrimary', 'goods'],
      ['委外加工订单', 'VodidiPurchaseSubcontract', 'partner', '停启用'],
      ['集中采购', 'VodidiPurchaseBloc', 'group-company'],
      ['采购订单状态', 'VodidiPurchaseOrderStatus', 'order-list'],
      ['来货物流', 'VodidiPurchaseCargoFlow', 'truck'],
      ['采购统计', 'VodidiPurchaseStatistics', 'statistics'],
    ],
    采购计划: [
      ['采购需求', 'VodidiPurchaseDemand', 'demand', '提交 停启用'],
      ['原料需求', 'VodidiPurchaseRaw', 'feed'],
      ['需求应对', 'VodidiPurchaseResponse', 'task'],
      ['到货时间应对', 'VodidiPurchaseArrivalTime', 'clock'],
      ['自制/外采分配', 'VodidiPurchaseMakeOrBuy', 'split'],
      ['补货入仓', 'VodidiPurchaseRestock', 'package-in'],
    ],
    供应商管理: [
      ['供应商资料', 'VodidiPurchaseSupplierInfo', 'supplier'],
      ['供应商质量档案', 'VodidiPurchaseSupplierFile', 'archive'],
      ['采购合同', 'VodidiPurchaseSupplierContract', 'contract'],
      ['付款条件政策', 'VodidiPurchasePaymentPolicy', 'finance-payable', '提交 取消 停启用'],
      ['数量折扣政策', 'VodidiPurchaseQuantityDiscount', 'percent'],
    ],
    采购售后: [
      ['采购异常', 'VodidiPurchaseAbnormal', 'alarm'],
      ['采购投诉', 'VodidiPurchaseComplaint', 'complaint', '停启用'],
      ['采购退换货单', 'VodidiPurchaseReturn', 'exchange', '停启用'],
      ['采购返修', 'VodidiPurchaseRepair', 'return-repair'],
    ],
    进出口贸易: [
      ['国外客户', 'VodidiInterCustomer', 'customer', '停启用'],
      ['询盘报盘', 'VodidiInterInquiryOffer', 'quotation'],
      ['出口订单', 'VodidiInterExportOrder', 'export', '停启用'],
      ['装箱/商业发票审批', 'VodidiInterExportPackingApproval', 'invoice'],
      ['出口费用', 'VodidiInterExportCost', 'money', '停启用'],
      ['出口订金押金', 'VodidiInterExportDeposit', 'wallet', '停启用'],
      ['国外供应商', 'VodidiInterSupplier', 'supplier', '停启用'],
      ['进口订单', 'VodidiInterImportOrder', 'import', '停启用'],
      ['进口费用', 'VodidiInterImportCost', 'money', '停启用'],
      ['进口订金押金', 'VodidiInterImportDeposit', 'wallet', '停启用'],
    ],
  },
};
