import { group, json, type Params } from './endpoint';

export const vodidiPurchase = group('vodidiPurchase', {
  /** Whether a supplier runs flash sales or group buys. */
  specialCheck: json<Params, boolean | undefined>(),
  selectCutBillByCondition: json(),
  killGetInfo: json(),
  purchaseAuthorizeCompanyInfoFilter: json(),
  purchaseGetInfo: json(),
  getPurchaseOrderList: json(),
  getSupplierList: json(),
  selectSupplierList: json(),
});
