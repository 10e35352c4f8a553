/*
 * Translates a bill between the form and the server: `billBody` turns entries into a request body,
 * and `billEntered` turns a saved bill back into entries. `moveBody` does the same for a transfer
 * between accounts. Wrong input is thrown as a message text, so callers must build the body before
 * they send anything.
 */
import type { BillMove, BillRecord, BillRecordEntry } from '@/api/records/finance/receipts';
import type { FinanceUnit } from '@/api/records/finance/documents';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { numberIn, plainPercent, wrongMoney } from '../kit/amountForms';
import { longest } from './amounts';

export interface BillForm {
  /**
   * A saved bill brings its own `contactsType`. A newly chosen unit may lack it, and `billBody`
   * then uses `customerType`.
   */
  customerName?: Chosen<FinanceUnit & { contactsType?: string }>;
  bankName?: Choice;
  type?: Choice;
  money?: Choice;
  deposit?: Choice;
  limit?: Choice;
  rate?: Choice;
}

/** A bill as the server takes it. Throws what is wrong. */
export function billBody({ customerName, bankName, type, ...typed }: BillForm): BillRecordEntry {
  // An empty field counts as 0.
  const or0 = (entry?: Choice): Choice | undefined => (textOf(entry) ? entry : { value: '0' });
  // The figures are checked one after the other and the first wrong one throws, so a wrong deposit
  // is reported before a wrong amount.
  const deposit = numberIn(or0(typed.deposit), { decimals: 2, from0: true }, '押金请输入最多保留两位小数的正数');
  const money = numberIn(or0(typed.money), { decimals: 2, from0: true }, wrongMoney, longest);
  const receiptTerm = numberIn(or0(typed.limit), { decimals: 0 }, '票据期限请输入正整数', longest);
  const yearRate = numberIn(or0(typed.rate), { decimals: 2, most: 100 }, '非法字符');
  // The value may be a list of nodes or a plain id, as `billEntered` supplies it. For `[{ value:
  // '7' }]` as for '7', the id sent is '7'.
  const path = type?.value;
  return {
    customerId: customerName?.value,
    customerName: customerName?.label,
    contactsType: customerName?.contactsType ?? customerName?.customerType,
    businessId: bankName?.value,
    businessName: bankName?.label ?? '',
    receiptTypeId: Array.isArray(path) ? path[0]?.value : path,
    receiptTypeName: type?.label,
    money,
    deposit,
    receiptTerm,
    yearRate,
  };
}

/** The bill that is changed, as the form holds it. */
export const billEntered = (bill: BillRecord): GivenValues<BillForm> => ({
  customerName: bill.customerName ? { label: bill.customerName, value: bill.customerId, contactsType: bill.contactsType } : undefined,
  bankName: namedChoice(bill.businessName, bill.businessId),
  type: namedChoice(bill.receiptTypeName, bill.receiptTypeId),
  money: String(bill.money ?? ''),
  deposit: String(bill.deposit ?? ''),
  limit: String(bill.receiptTerm ?? ''),
  rate: plainPercent(bill.yearRate),
});

export interface MoveForm {
  out?: Choice;
  in?: Choice;
}

/** The entered move of a bill. Throws if it isn't possible. */
export function moveBody({ receiptPaymentId }: BillRecord, { out, in: to }: MoveForm): BillMove {
  // Compares the ids, not the names. `in` is a reserved word, so it is bound as `to`.
  if (isSame(out?.value, to?.value)) throw '转出账户和转入账户不能相同';
  return { receiptPaymentId, outAccountId: out?.value, outAccountName: out?.label, inAccountId: to?.value, inAccountName: to?.label };
}
