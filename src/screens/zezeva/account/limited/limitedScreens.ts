import { VodidiPurchaseLimitedGoodsDetail, VodidiPurchaseLimitedGoodsList } from '@/screens/vodidi/purchasing/limited/limitedScreens';

// A trading account buys as the ERP does.

export const Zezeva2PurchaseLimitedSupplierList = VodidiPurchaseLimitedGoodsList;

export class Zezeva2PurchaseLimitedSupplierDetail extends VodidiPurchaseLimitedGoodsDetail {
  protected override title = '活动商品详情';
}
