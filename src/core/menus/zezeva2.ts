import { type MenuTable, menuTree } from './menu';

/** Sales, purchases and settlement of a trading account. */
export const zezeva2: MenuTable = {
  firstId: 2_200_000,
  name: 'ZEZEVA',
  groups: {
    销售业务: [
      ['销售订单', 'Zezeva2SaleOrder', 'order', '停启用'],
      ['去货物流', 'Zezeva2SaleCargoFlow', 'truck'],
      ['客户资料', 'Zezeva2SaleCustomerDocument', 'customer'],
      ['销售文件', 'Zezeva2SaleFile', 'folder'],
      ['销售统计', 'Zezeva2SaleAnalysis', 'statistics'],
    ],
    采购业务: [
      ['国内采购', 'Zezeva2PurchaseDomestic', 'cart', '停启用'],
      ['秒杀与团购', 'Zezeva2PurchaseLimitedSupplierList', 'flash'],
      ['来货物流', 'Zezeva2PurchaseCargoFlow', 'truck-return'],
      ['产品投诉', 'Zezeva2PurchaseProductComplaint', 'complaint', '停启用'],
      ['供应商资料', 'Zezeva2PurchaseMaterialSupplier', 'supplier'],
      ['采购统计', 'Zezeva2PurchaseAnalysis', 'columnar'],
    ],
    账款发票: [
      ['可用余额', 'Zezeva2PurchaseBalance', 'wallet'],
      ['可用订单', 'Zezeva2PurchaseAvailableOrderList', 'order-list'],
      ['割账', 'Zezeva2PurchaseCut', 'split'],
      ['账款核对', 'Zezeva2PurchaseAccountCheck', 'review'],
      ['发票列表', 'Zezeva2PurchaseInvoice', 'invoice'],
    ],
  },
};

export const zezeva2Menu = menuTree(zezeva2);
