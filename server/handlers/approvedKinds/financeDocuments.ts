/*
 * Lists receipts, payments, surpluses, tax refunds and other finance documents as bills to
 * approve. `kind` takes the table, the name of its id and a function that reads the state, since
 * that field isn't called the same everywhere. The state is then translated by `states`, or kept
 * if it isn't listed there.
 */
import {
  billRecords,
  electricityCosts,
  entries,
  governmentBills,
  payments,
  receipts,
  type StoredDocument,
  surpluses,
  taxRefunds,
} from '../../world/finance/documents';
import type { ApprovedKind } from './kind';

/** How far their approval is, where documents have words of their own for it. */
const states: Record<string, string | undefined> = {
  WAITING: 'Wait_Audit',
  Payment_Audit: 'Wait_Audit',
  INVALIDED: 'Already_Fail',
  Invalid: 'Already_Fail',
  APPROVED: 'Already_Ratify',
  Already_Take: 'Already_Ratify',
  Already_Payment: 'Already_Ratify',
};

const kind = <Row extends StoredDocument>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: Row[],
  id: keyof Row & string,
  stateOf: (row: Row) => string | undefined,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // The array is read on each call, so rows added to it later are listed as well.
  bills: () =>
    rows.map((row) => {
      // A missing state becomes an empty string, which no entry matches, and so stays empty in the
      // bill instead of counting as approved.
      const state = stateOf(row) ?? '';
      // Payment_Audit comes out as Wait_Audit, whereas a word without an entry is passed on as it
      // is. A new word thus needs an entry just when it differs from the approval's own.
      return { billNo: row.billNo, [id]: String(row[id]), isAudit: row.isAudit, status: states[state] ?? state };
    }),
});

/**
 * Asks for nothing but an optional `status`, so it fits rows of different tables.
 */
const statusOf = ({ status }: { status?: string }): string | undefined => status;

export const financeDocumentKinds: ApprovedKind[] = [
  kind(['INVENTORY_SURPLUS', '存货盘盈', 'VodidiFinanceInventorySurplus'], surpluses, 'inventorySurplusId', (row) => row.verifyStatus),
  kind(['SPECIAL_ENTRY', '特殊分录', 'VodidiFinanceSpecialEntry'], entries, 'specialEntryId', statusOf),
  kind(['RECEIPT_PAYMENT', '票据', 'VodidiFinanceBillRecord'], billRecords, 'receiptPaymentId', ({ state }) => state),
  kind(['FINANCE_RECEIPT', '收款', 'VodidiFinanceReceipt'], receipts, 'cashBillId', statusOf),
  kind(['FINANCE_PAYMENT', '付款', 'VodidiFinancePayment'], payments, 'cashBillId', statusOf),
  kind(['ELEC_COSTING', '电费核算', 'VodidiFinanceElectricityCost'], electricityCosts, 'elecCostingId', statusOf),
  kind(['TAX_REFUND', '退税', 'VodidiFinanceTaxRefund'], taxRefunds, 'taxRefundId', statusOf),
  kind(['GOVERNMENT_BILL', '政府部门单据', 'VodidiFinanceGovernment'], governmentBills, 'governmentBillId', statusOf),
];
