import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

type Money = number | string;

/** Of one month, in units of ten thousand yuan, as all figures of the overview. */
export interface MonthFigures {
  /** 1 to 12. */
  moon?: number | string;
  receive?: Money;
  pay?: Money;
}

export interface YearFigures {
  receiveMoney?: Money;
  payMoney?: Money;
  recPayMonthInfoDTOList?: MonthFigures[];
}

/** What the last month came to. */
export interface MonthIndicators {
  operatingIncome?: Money;
  operatingCost?: Money;
  periodExpense?: Money;
  netProfit?: Money;
}

export interface Balances {
  cashMoney?: Money;
  depositInBankMoney?: Money;
  accountsReceivableMoney?: Money;
  otherReceivablesMoney?: Money;
  accountsPayableMoney?: Money;
  otherPayablesMoney?: Money;
}

/** Somebody to whom the company owes money. */
export interface Creditor {
  contactsId?: Id;
  contactsName?: string;
}

export interface PayableQuery {
  customerId?: Id;
  startTime?: string;
  endTime?: string;
}

export interface PayableSum {
  money?: Money;
  pendingMoney?: Money;
}

/** Something that was bought: its numbers, joined by ",", what it cost, and what of that is still to be paid. */
export interface Payable extends PayableSum {
  createDate?: WrittenDate;
  billNo?: string;
  relaBillInfoNo?: string;
}
