import type { MenuTable } from '../menu';

/** Warehouse work done with a scanner. */
export const barcode: MenuTable = {
  firstId: 500_000,
  name: '条码',
  groups: {
    条码作业管理: [
      ['扫码入库', 'VodidiStorageScanStockin', 'stockin-barcode'],
      ['贴标入库', 'VodidiStorageScanLabeling', 'label'],
      ['非标入库', 'VodidiStorageScanNonStandard', 'measure'],
      ['扫序列码入库', 'VodidiStorageScanSerialEntry', 'qrcode'],
      ['扫码出库', 'VodidiStorageScanStockout', 'scaner'],
      ['扫序列码出库', 'VodidiStorageScanSerialOut', 'qrcode'],
      ['扫码移库', 'VodidiStorageScanTransferLocal', 'transfer'],
      ['快速移库', 'VodidiStorageScanTransferLocalFast', 'flash'],
      ['分拣移库', 'VodidiStorageScanTransferSorting', 'sort'],
      ['库存盘点', 'VodidiStorageBarcodeInventoryCheck', 'stocktake'],
    ],
    条码与包装: [
      ['条码关联', 'VodidiStorageBarcodeAssociation', 'stockin-barcode'],
      ['制成品包装作业', 'VodidiStorageBarcodePackaging', 'package'],
      ['入库前包装关联', 'VodidiStorageBarcodePackagingAssociation', 'pack-up'],
      ['拆/并包', 'VodidiStorageBarcodePackAndUnpack', 'split'],
      ['订单库位关联', 'VodidiStorageBarcodeLocationAssociation', 'shelf'],
      ['非标产品定义', 'VodidiStorageNonStandardProduct', 'measure'],
      ['客户库存替换', 'VodidiStorageCustomerStockReplace', 'exchange'],
      ['条码标签作业属性', 'VodidiStorageAttrBarcodeLabel', 'label'],
    ],
    条码退换: [
      ['入库退回', 'VodidiStorageBarcodeReturn', 'return-goods'],
      ['出库退回', 'VodidiStorageBarcodeOutReturn', 'recoil'],
      ['领料领用退库', 'VodidiStorageBarcodePickingAndReturning', 'parts'],
      ['采购退货', 'VodidiStorageBarcodePurchaseReturns', 'return-goods'],
      ['采购换货', 'VodidiStorageBarcodePurchaseExchange', 'exchange'],
      ['销售退货', 'VodidiStorageBarcodeSalesReturns', 'return-goods'],
      ['销售换货', 'VodidiStorageBarcodeSalesExchange', 'exchange'],
    ],
  },
};
