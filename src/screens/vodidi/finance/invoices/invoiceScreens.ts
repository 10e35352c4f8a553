/*
 * Builds a list screen and a detail screen for supplier invoices and for received ones. Both
 * screens of a pair come from the same kind, so their tabs and queries can't drift apart.
 */
import { vodidiFinance } from '@/api/vodidiFinance';
import { detailOf, listOf } from '@/documents/screens';
import { invoicesOf } from './invoices';
import { receivedInvoices } from './receivedInvoices';

const supplierInvoices = invoicesOf({
  title: '供应商发票',
  source: { businessType: 'PURCHASE' },
  invoice: vodidiFinance.getPurchaseInvoiceOutDetailById,
});

export const VodidiFinanceSupplierInvoice = listOf(supplierInvoices);
export const VodidiFinanceSupplierInvoiceDetail = detailOf(supplierInvoices);
export const VodidiFinanceMyInvoice = listOf(receivedInvoices);
export const VodidiFinanceMyInvoiceDetail = detailOf(receivedInvoices);
