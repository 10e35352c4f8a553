import { VodidiPurchaseLimitedGoodsDetail, VodidiPurchaseLimitedGoodsList } from '@/screens/vodidi/purchasing/limited/limitedScreens';

// Trading accounts buy on the same screens as the ERP.

export const Zezeva2PurchaseLimitedSupplierList = VodidiPurchaseLimitedGoodsList;

export class Zezeva2PurchaseLimitedSupplierDetail extends VodidiPurchaseLimitedGoodsDetail {
  protected override title = '活动商品详情';
}
