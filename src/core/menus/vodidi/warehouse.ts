import type { MenuTable } from '../menu';

/** Goods into, out of and inside the warehouses. */
export const warehouse: MenuTable = {
  firstId: 300_000,
  name: '仓储',
  groups: {
    入库: [
      ['商品入库', 'VodidiStockinCommodity', 'package-in', '停启用'],
      ['生产入库', 'VodidiStockinProduce', 'factory', '停启用'],
      ['副产品入库', 'VodidiStockinByproduct', 'recycle'],
      ['移库入库', 'VodidiStockinRemote', 'warehouse-in', '停启用'],
      ['次品返修入库', 'VodidiStockinDefective', 'rework'],
      ['拆解入库', 'VodidiStockinDismantling', 'dismantle'],
      ['入库过磅', 'VodidiStorageinWeigh', 'weigh', '停启用'],
      ['上架', 'VodidiStorageShelving', 'shelf'],
    ],
    出库: [
      ['商品/租赁出库', 'VodidiStockoutCommodity', 'package-out', '停启用'],
      ['领料出库', 'VodidiStockoutPicking', 'parts', '停启用'],
      ['补料出库', 'VodidiStockoutFeed', 'feed'],
      ['领用申请', 'VodidiStorageCollarUse', 'edit', '审批 停启用'],
      ['领用出库', 'VodidiStockoutUse', 'package-out', '停启用'],
      ['领用/料管理', 'VodidiStoragePickingUse', 'stocktake'],
      ['移库出库', 'VodidiStockoutRemote', 'warehouse-car', '停启用'],
      ['次品出库', 'VodidiStockoutDefective', 'defect', '停启用'],
      ['拆解出库', 'VodidiStockoutDismantling', 'dismantle', '停启用'],
      ['出库电商转单', 'VodidiStockoutEcommerce', 'bag'],
      ['出库过磅', 'VodidiStockoutWeigh', 'weigh', '停启用'],
      ['车辆仓销售', 'VodidiStorageVehicleSale', 'truck', '停启用'],
    ],
    安装材料: [
      ['安装库存', 'VodidiInstallStock', 'warehouse'],
      ['安装领料', 'VodidiInstallPicking', 'parts', '出库 退回'],
      ['安装领用', 'VodidiInstallRequisition', 'tool-install', '提交 审批 取消 出库 退回 结案'],
      ['安装出库', 'VodidiStockoutInstall', 'package-out', '停启用'],
    ],
    移库与盘点: [
      ['本仓移库', 'VodidiStorageTransferLocal', 'transfer', '停启用'],
      ['异地移库', 'VodidiStorageTransferRemote', 'warehouse-car', '提交 停启用'],
      ['异地仓订单', 'VodidiStorageTransferOrderRemote', 'order-list', '停启用'],
      ['日常盘点', 'VodidiStorageDayInventory', 'stocktake', '提交 停启用'],
    ],
    仓库退换货: [
      ['销售退换货', 'VodidiStorageSaleReturn', 'return-goods', '停启用'],
      ['采购退换货', 'VodidiStoragePurchaseReturn', 'exchange', '停启用'],
    ],
    仓储设置: [
      ['叉车管理', 'VodidiStorageForklift', 'forklift', '停启用'],
      ['货架上架品类', 'VodidiStorageShelfRule', 'shelf', '提交 审批 取消'],
      ['物流信息保密', 'VodidiStorageSecrecyRule', 'security'],
      ['自定义地址', 'VodidiStorageCustomAddress', 'location'],
    ],
  },
};
