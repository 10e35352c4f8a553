/*
 * Describes received invoices as two tabs, one per check state, both made by `inState`. They reuse
 * the search fields, the seller and the body of the other invoices, but have no goods or delivery
 * to complete.
 */
import { call } from '@/api/endpoint';
import type { Invoice, InvoiceCheckQuery } from '@/api/records/finance/invoices';
import { vodidiFinance } from '@/api/vodidiFinance';
import { firstOf, type Kind, tab } from '@/documents/kind';
import { totalMoney } from '../kit/amountForms';
import { InvoiceBody } from './InvoiceBody';
import { searchBy, seller } from './invoices';

const inState = (title: string, invoiceCheckStatus: InvoiceCheckQuery['invoiceCheckStatus']) =>
  tab<Invoice>({
    title,
    value: invoiceCheckStatus,
    list: call(vodidiFinance.getInvoiceCheckList, { invoiceCheckStatus }),
    search: searchBy('发票号码', 'invoiceNo'),
    owner: seller,
    facts: ({ invoiceTypeStr, invoiceNo }) => [
      ['发票类型', invoiceTypeStr],
      ['发票号码', invoiceNo],
    ],
    sum: ({ money }) => `合计金额：${totalMoney(money)}`,
    // Asks the list endpoint for one id and takes the first record. The check state is left out,
    // so the query doesn't depend on the tab.
    detail: ({ id }) => firstOf(call(vodidiFinance.getInvoiceCheckList, { id })),
    Body: InvoiceBody,
  });

/** Invoices that the company has received, before and after they were checked. */
export const receivedInvoices: Kind = {
  title: '我的发票',
  detailTitle: '我的发票-详情',
  tabs: [inState('待验票', 'NoInvoiceCheck'), inState('已验票', 'InvoiceCheck')],
};
