import type { Id } from '../../endpoint';

export type SpendingState = 'Wait_Audit' | 'Already_Ratify' | 'Already_Expense' | 'Already_Fail';

interface Spending {
  id: Id;
  billNo?: string;
  status?: SpendingState;
  createDate?: string | number;
  /** In yuan. */
  money?: string | number | null;
  remark?: string | null;
}

/** Somebody wants the company to buy something. */
export interface PurchaseRequest extends Spending {
  purchaseTypeName?: string | null;
  productList?: PurchasedProduct[] | null;
}

interface PurchasedProduct {
  productName?: string | null;
  specification?: string | null;
  quantity?: string | number | null;
  unitName?: string | null;
  price?: string | number | null;
}

/** Somebody wants the company to pay a partner. */
export interface PaymentRequest extends Spending {
  customerId?: Id;
  customerName?: string | null;
  payTypeName?: string | null;
}

export interface SpendingQuery {
  status?: SpendingState;
  staffId?: string;
  customerId?: Id;
  id?: Id;
  billNo?: string;
}

export interface SpendingVerdict {
  ids: Id[];
  status: SpendingState;
  approvalRemark: string;
}
