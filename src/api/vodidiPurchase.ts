import { byIndex, byPage, change, group, type Id, json, type PageOf } from './endpoint';
import type { ActivityOrder, ActivityProduct, ActivitySlot, ActivitySupplier, ActivityType } from './records/purchasing/limitedGoods';
import type { Order } from './records/ordering/orders';
import type {
  Supplier,
  SupplierAccount,
  SupplierAccountQuery,
  SupplierBalance,
  SupplierCut,
  SupplierNameQuery,
} from './records/zezeva/supplierAccounts';
import type { PartnerKeys, PartnerQuery, TradePartner } from './records/ordering/trade';

export const vodidiPurchase = group('vodidiPurchase', {
  /** Whether a supplier runs flash sales or group buys. */
  specialCheck: json<{ supplierId?: Id }, boolean | undefined>(),
  selectCutBillByCondition: json<PartnerKeys, { money?: number } | undefined>(),
  /** The times of a supplier's activities, with their goods. */
  getActivityGoods: json<{ supplierId?: Id; type: ActivityType }, ActivitySlot[] | undefined>(),
  addActivityOrder: change<{ supplierId?: Id; policyNo?: string; type: ActivityType; count: number }>(),
  killGetInfo: json<{ cid?: Id; secKillPolicyNo?: string }, ActivityProduct | undefined>(),
  purchaseAuthorizeCompanyInfoFilter: byPage<PartnerQuery, PageOf<TradePartner> | undefined>(),
  purchaseGetInfo: json<{ policyCompanyId?: Id; policyNo?: string }, ActivityProduct | undefined>(),
  getPurchaseOrderList: byIndex<{ supplierId?: Id }, PageOf<ActivityOrder>>(),
  getSupplierList: json<object, ActivitySupplier[] | undefined>(),

  selectSupplierList: byIndex<SupplierNameQuery, PageOf<Supplier> | undefined>(),
  /** "0": what can still be ordered, "1": what can still be sent. */
  getAvailableBalancePage: json<{ type: '0' | '1' }, PageOf<SupplierBalance> | undefined>(),
  /** The orders that the balance with the supplier still covers. */
  getAvailableOrderPage: json<SupplierAccountQuery, PageOf<Order> | undefined>(),
  /** "0" asks for the sums, "1" for single bills. */
  getCutBillPage: json<SupplierAccountQuery & { type: '0' | '1' }, PageOf<SupplierCut> | undefined>(),
  getAccountCheckPage: json<SupplierAccountQuery, PageOf<SupplierAccount> | undefined>(),
});
