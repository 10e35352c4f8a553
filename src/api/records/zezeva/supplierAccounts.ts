import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';

export interface Supplier {
  supplierId?: Id;
  supplierName?: string;
}

/** How much can still be ordered from a supplier, or sent by them. */
export interface SupplierBalance extends Supplier {
  payTerm?: string;
  /** Credit limit in yuan, where there is one. */
  limitMoney?: Amount;
  availableBalance?: Amount;
}

/** An amount that a supplier owes the company and with which orders can be paid, or the sum of all such amounts. */
export interface SupplierCut extends Supplier {
  billNo?: string;
  createDate?: WrittenDate;
  natureCnValue?: string;
  price?: Amount;
  cutBillComments?: string;
}

/** What was ordered from a supplier, and how much of it was paid. */
export interface SupplierAccount extends Supplier {
  orderMoney?: Amount;
  paidMoney?: Amount;
  unpaidMoney?: Amount;
}

export interface SupplierAccountQuery {
  supplierId?: Id;
  startTime?: string;
  endTime?: string;
}

export type SupplierNameQuery = { supplierName?: string };
