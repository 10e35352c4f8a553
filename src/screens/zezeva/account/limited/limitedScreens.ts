// A trading account buys as the ERP does.
export {
  VodidiPurchaseLimitedGoodsDetail as Zezeva2PurchaseLimitedSupplierDetail,
  VodidiPurchaseLimitedGoodsList as Zezeva2PurchaseLimitedSupplierList,
} from '../../../vodidi/purchasing/limited/limitedScreens';
