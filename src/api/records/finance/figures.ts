import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Of one month, in units of ten thousand yuan, as all figures of the overview. */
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

/** What the last month came to. */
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
  money?: Amount;
  pendingMoney?: Amount;
}

/** Something that was bought: its numbers, joined by ",", what it cost, and what of that is still to be paid. */
export interface Payable extends PayableSum {
  createDate?: WrittenDate;
  billNo?: string;
  relaBillInfoNo?: string;
}
