import { vodidiFinance } from '@/api/vodidiFinance';
import { detailOf, listOf } from '@/documents/screens';
import { invoicesOf } from '@/screens/vodidi/finance/invoices/invoices';

const agentInvoices = invoicesOf({
  title: '我的发票',
  source: { businessType: 'AGENT' },
  invoice: vodidiFinance.getInvoiceOutDetailById,
  hasBuyers: true,
});

export const ZezevaMyAgentInvoice = listOf(agentInvoices);
export const ZezevaMyAgentInvoiceDetail = detailOf(agentInvoices);
