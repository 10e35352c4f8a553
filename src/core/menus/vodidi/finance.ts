import type { MenuTable } from '../menu';

/** Money, entries, investments and fixed assets. */
export const finance: MenuTable = {
  firstId: 1_300_000,
  name: '财务与资产',
  groups: {
    资金往来: [
      ['概览', 'VodidiFinanceOverview', 'columnar'],
      ['收款管理', 'VodidiFinanceReceipt', 'finance-receivable', '停启用'],
      ['付款管理', 'VodidiFinancePayment', 'finance-payable', '停启用'],
      ['票据管理', 'VodidiFinanceBillRecord', 'bill', '停启用'],
      ['供应商发票', 'VodidiFinanceSupplierInvoice', 'invoice'],
      ['我的发票', 'VodidiFinanceMyInvoice', 'invoice'],
      ['应付账款核对', 'VodidiFinancePayableReconciliation', 'review'],
    ],
    财务单据: [
      ['特殊分录', 'VodidiFinanceSpecialEntry', 'calculator', '停启用'],
      ['存货盘盈', 'VodidiFinanceInventorySurplus', 'stocktake', '停启用'],
      ['电费核算', 'VodidiFinanceElectricityCost', 'electricity', '停启用'],
      ['退税', 'VodidiFinanceTaxRefund', 'refund', '停启用'],
      ['政府部门单据', 'VodidiFinanceGovernment', 'finance-bank', '停启用'],
    ],
    投资股权: [
      ['现金投资', 'VodidiFinanceCashInvestment', 'invest', '停启用'],
      ['资产投资', 'VodidiFinanceAssetInvestment', 'building', '停启用'],
      ['投资减资', 'VodidiFinanceInvestmentReduction', 'forecast', '停启用'],
      ['股东现金出资', 'VodidiFinanceCashContribution', 'finance-cash', '停启用'],
      ['股东实物出资', 'VodidiFinanceGoodsContribution', 'package', '停启用'],
      ['股权转让', 'VodidiFinanceEquityTransfer', 'equity', '停启用'],
      ['股东减资', 'VodidiFinanceCapitalReduction', 'deduction', '停启用'],
      ['利润分配', 'VodidiFinanceProfitDistribution', 'commission', '停启用'],
      ['盈余公积使用', 'VodidiFinanceSurplusReserve', 'savings', '停启用'],
    ],
    银行贷款: [
      ['先息后本贷款', 'VodidiFinanceLoanInterestFirst', 'percent', '停启用'],
      ['等额本息贷款', 'VodidiFinanceLoanInstalment', 'finance-bank', '停启用'],
      ['等额本金贷款', 'VodidiFinanceLoanPrincipal', 'money', '停启用'],
    ],
    固定资产: [
      ['固定资产采购', 'VodidiAssetsPurchase', 'cart', '停启用'],
      ['设备采购', 'VodidiAssetsEquipmentPurchase', 'device', '停启用'],
      ['资产台账', 'VodidiAssetsLedger', 'archive', '停启用'],
      ['设备资产', 'VodidiAssetsEquipment', 'device', '停启用'],
      ['普通租赁', 'VodidiAssetsOrdinaryLease', 'lease', '停启用'],
      ['融资租赁', 'VodidiAssetsFinanceLease', 'finance-bank', '停启用'],
      ['资产出租', 'VodidiAssetsLeaseOut', 'house', '停启用'],
      ['资产出售', 'VodidiAssetsSale', 'price', '停启用'],
    ],
    在建工程: [
      ['在建工程', 'VodidiAssetsProject', 'construction', '停启用'],
      ['工程任务', 'VodidiAssetsProjectTask', 'task', '停启用'],
      ['工程领料', 'VodidiAssetsProjectRequisition', 'parts', '停启用'],
    ],
  },
};
