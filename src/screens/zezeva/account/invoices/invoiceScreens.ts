import { vodidiFinance } from '@/api/vodidiFinance';
import { detailOf, listOf } from '@/documents/screens';
import { invoicesOf } from '@/screens/vodidi/finance/invoices/invoices';

const purchaseInvoices = invoicesOf({
  title: '发票列表',
  source: { businessType: 'PURCHASE' },
  invoice: vodidiFinance.getInvoiceOutDetailById,
});

export const Zezeva2PurchaseInvoice = listOf(purchaseInvoices);
export const Zezeva2PurchaseInvoiceDetail = detailOf(purchaseInvoices);
