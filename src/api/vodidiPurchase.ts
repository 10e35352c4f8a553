import { group, json, type Page } from './endpoint';
import type { PartnerQuery, TradePartner } from './trade';

export const vodidiPurchase = group('vodidiPurchase', {
  /** Whether a supplier runs flash sales or group buys. */
  specialCheck: json<{ supplierId?: string | number }, boolean | undefined>(),
  selectCutBillByCondition: json<{ customerId?: string | number }, { money?: number } | undefined>(),
  killGetInfo: json(),
  purchaseAuthorizeCompanyInfoFilter: json<PartnerQuery, Page<TradePartner> | undefined>(),
  purchaseGetInfo: json(),
  getPurchaseOrderList: json(),
  getSupplierList: json(),
  selectSupplierList: json(),
});
