import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** The figures of one month. All figures of the overview are in units of ten thousand yuan. */
export interface MonthFigures {
  /** 1 to 12. */
  moon?: Amount;
  receive?: Amount;
  pay?: Amount;
}

export interface YearFigures {
  receiveMoney?: Amount;
  payMoney?: Amount;
  recPayMonthInfoDTOList?: MonthFigures[];
}

/** The key figures of the last month. */
export interface MonthIndicators {
  operatingIncome?: Amount;
  operatingCost?: Amount;
  periodExpense?: Amount;
  netProfit?: Amount;
}

export interface Balances {
  cashMoney?: Amount;
  depositInBankMoney?: Amount;
  accountsReceivableMoney?: Amount;
  otherReceivablesMoney?: Amount;
  accountsPayableMoney?: Amount;
  otherPayablesMoney?: Amount;
}

/** A party to which the company owes money. */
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
  money?: Amount;
  pendingMoney?: Amount;
}

/** A purchase: its numbers, separated by ",", its price, and the amount that is still to be paid. */
export interface Payable extends PayableSum {
  createDate?: WrittenDate;
  billNo?: string;
  relaBillInfoNo?: string;
}
