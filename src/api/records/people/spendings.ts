/*
 * Types for requests to spend company money. Purchases and payments share one base with the id,
 * state and sum, and `SpendingQuery` narrows a search by optional fields.
 */
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type SpendingState = 'Wait_Audit' | 'Already_Ratify' | 'Already_Expense' | 'Already_Fail';

interface Spending {
  id: Id;
  billNo?: string;
  status?: SpendingState;
  createDate?: WrittenDate;
  /** In yuan. */
  money?: Amount;
  remark?: string;
}

/** An employee's request that the company buys something. */
export interface PurchaseRequest extends Spending {
  purchaseTypeName?: string;
  productList?: PurchasedProduct[];
}

interface PurchasedProduct {
  productName?: string;
  specification?: string;
  quantity?: Amount;
  unitName?: string;
  price?: Amount;
}

/** An employee's request that the company pays a partner. */
export interface PaymentRequest extends Spending {
  /**
   * The partner who is paid is held in the customer fields.
   */
  customerId?: Id;
  customerName?: string;
  payTypeName?: string;
}

export interface SpendingQuery {
  status?: SpendingState;
  staffId?: string;
  customerId?: Id;
  id?: Id;
  billNo?: string;
}

/**
 * One decision for several requests: the same state and remark go with each id in `ids`.
 */
export interface SpendingVerdict {
  ids: Id[];
  status: SpendingState;
  approvalRemark: string;
}
