import type { Payable } from '@/api/records/finance/figures';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { invoices, waitingBills } from './invoices';
import { suppliers } from '../partners';

/** The figures of the year. May is missing. */
export const yearFigures = {
  receiveMoney: 861.2,
  payMoney: 702.45,
  recPayMonthInfoDTOList: [
    { moon: 3, receive: 210.5, pay: 180.2 },
    { moon: 4, receive: 268.4, pay: 233.05 },
    { moon: 6, receive: 382.3, pay: 289.2 },
  ],
};

export const lastMonth = { operatingIncome: 382.3, operatingCost: 241.6, periodExpense: 47.6, netProfit: 69.82 };

export const balances = {
  cashMoney: 3.2,
  depositInBankMoney: 1286.45,
  accountsReceivableMoney: 642.18,
  otherReceivablesMoney: undefined,
  accountsPayableMoney: 415.9,
  otherPayablesMoney: 0,
};

/** Old payables of one supplier, which has delivered for years. */
const history: Payable[] = Array.from({ length: 45 }, (_, index) => {
  const days = 40 + 9 * index;
  const orders = Array.from({ length: 1 + (index % 3) }, (_order, place) => billNumber('CG', 10 * index + place, daysAgo(days + 5)));
  return {
    createDate: dateTime(daysAgo(days)),
    billNo: billNumber('YF', index, daysAgo(days)),
    relaBillInfoNo: orders.join(','),
    money: 1800 + 250 * index,
    pendingMoney: index % 4 ? 0 : 1800 + 250 * index,
  };
});

/** The payables to a supplier, with and without an invoice, the newest first. */
export function payablesOf(supplierId: unknown): Payable[] {
  const supplier = suppliers.find(({ companyId }) => companyId === String(supplierId));
  const isOwed = ({ side, sellerName }: { side: string; sellerName?: string }): boolean =>
    side === 'PURCHASE' && sellerName === supplier?.companyName;
  const bills = waitingBills()
    .filter(isOwed)
    .map(({ createDate, billNo, noInvoiceMoney }) => ({
      createDate: dateTime(new Date(Number(createDate))),
      billNo,
      relaBillInfoNo: undefined,
      money: noInvoiceMoney,
      pendingMoney: noInvoiceMoney,
    }));
  const invoiced = invoices
    .filter(isOwed)
    .map(({ createDate, invoiceNo, money }, index) => ({
      createDate: dateTime(new Date(Number(createDate))),
      billNo: invoiceNo,
      relaBillInfoNo: billNumber('CG', invoiceNo.slice(-4)),
      money,
      pendingMoney: index % 2 ? math.divide(money, 2) : money,
    }));
  return [...bills, ...invoiced, ...(supplier === suppliers[0] ? history : [])].sort((one, other) =>
    String(other.createDate).localeCompare(String(one.createDate)),
  );
}
