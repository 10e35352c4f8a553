import { leases } from '../../world/finance/assetLeases';
import { purchases } from '../../world/finance/assetPurchases';
import { sales } from '../../world/finance/assetSales';
import type { ApprovedKind, Bill } from './kind';

/** Approved are all that stand here under no name. */
const states: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  CLEAR: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  WAIT: 'Wait_Audit',
  CANCEL: 'Already_Fail',
};

const bill = (billNo: string, state: string, { createUser, isAudit }: Pick<Bill, 'createUser' | 'isAudit'>, id: object): Bill => ({
  billNo,
  createUser,
  isAudit,
  status: states[state] ?? 'Already_Ratify',
  ...id,
});

const leaseKind = (approvalType: string, approvalTypeName: string, path: string, kind: keyof typeof leases): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () => leases[kind].map((lease) => bill(lease.applyNo, lease.rentStatus, lease, {})),
});

/** Fixed assets that are bought, rented, let and sold. */
export const assetKinds: ApprovedKind[] = [
  {
    approvalType: 'FIXED_ASSETS_PURCHASE',
    approvalTypeName: '固定资产采购',
    path: 'VodidiAssetsPurchase',
    bills: () => purchases.map((purchase) => bill(purchase.orderNo, purchase.assetsBuyStatus, purchase, { buyId: purchase.buyId })),
  },
  leaseKind('ORDINARY_LEASE', '普通租赁', 'VodidiAssetsOrdinaryLease', 'ordinary'),
  leaseKind('FINANCE_LEASE', '融资租赁', 'VodidiAssetsFinanceLease', 'finance'),
  leaseKind('ASSETS_LEASING', '资产出租', 'VodidiAssetsLeaseOut', 'letting'),
  {
    approvalType: 'FIXED_ASSETS_SALE',
    approvalTypeName: '资产出售',
    path: 'VodidiAssetsSale',
    bills: () => sales.map((sale) => bill(sale.applyNo, sale.assetsSellStatus, sale, { sellId: sale.sellId })),
  },
];
