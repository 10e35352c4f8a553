import type { ReturnKind, ReturnMethod, ReturnState } from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { bought, type Side, sold } from '../returnable/lookups';

/** The settings in which returns of sales and returns of purchases differ. */
export interface ReturnSide extends Side {
  /** The text before the number of a line's order. */
  orderLabel: string;
  methods: readonly { label: string; value: ReturnMethod }[];
  /** The field for the other company in requests. */
  company: 'purchaseEnterpriseId' | 'saleEnterpriseId';
  /** The query field for the order whose invoices are read. */
  invoicedOrder: 'orderNo' | 'orderOn';
  states: Record<'pending' | 'approved' | 'cut' | 'expired' | 'removed', ReturnState>;
  approve: typeof vodidiOrder.returnGoodsApproval;
  /** A return can have a reason, and may have been made from a complaint. */
  hasReason: boolean;
}

/** The ways to return goods. Returns from customers are settled with their account only later, if at all. */
export const returnMethods = [
  { label: '退货', value: 'Return_Goods' },
  { label: '换货', value: 'Exchange_Goods' },
  { label: '割账退货', value: 'Cut_Account_Return_Of_Goods' },
] as const satisfies { label: string; value: ReturnMethod }[];

export const soldReturns: ReturnSide = {
  ...sold,
  orderLabel: '订单号:',
  methods: returnMethods.slice(0, 2),
  company: 'purchaseEnterpriseId',
  invoicedOrder: 'orderNo',
  states: {
    pending: 'Sale_Return_Pending',
    approved: 'Sale_Return_Waiting_Return',
    cut: 'Sale_Return_Cuttered',
    expired: 'Sale_Return_Expired',
    removed: 'Sale_Return_Remove',
  },
  approve: vodidiOrder.returnGoodsApproval,
  hasReason: true,
};

export const boughtReturns: ReturnSide = {
  ...bought,
  orderLabel: '采购单号：',
  methods: returnMethods,
  company: 'saleEnterpriseId',
  invoicedOrder: 'orderOn',
  states: {
    pending: 'Purchase_Return_Pending',
    approved: 'Purchase_Return_Out_Of_The_Library',
    cut: 'Purchase_Return_Cuttered',
    expired: 'Purchase_Return_Expired',
    removed: 'Purchase_Return_Remove',
  },
  approve: vodidiOrder.returnGoodsApprovalPurchase,
  hasReason: false,
};

/** The invoice states of returned goods. */
export const taxTypeMap: Partial<Record<ReturnKind, string>> = { Certified_Invoice_Return_Goods: '已认证', Return_Goods: '未开票' };

const numberNames: Partial<Record<ReturnKind, string>> = { Exchange_Goods: '换货单号', Cut_Account_Return_Of_Goods: '割账单号' };

/** The title of a return's number. */
export const orderNoName = (kind: ReturnKind | undefined): string => (kind && numberNames[kind]) || '退货单号';

/** The way of a return. Invoiced goods have no way of their own. */
export const methodOf = (kind: ReturnKind | undefined): ReturnMethod | undefined =>
  kind === 'Exchange_Goods' || kind === 'Cut_Account_Return_Of_Goods' ? kind : kind && 'Return_Goods';
