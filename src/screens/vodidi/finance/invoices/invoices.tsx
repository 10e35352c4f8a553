/*
 * Builds a document kind with three tabs from a title, a query and an endpoint: waiting bills,
 * invoices, and the delivery of paper invoices. A tab's `list` fills the cards, `detail` reads an
 * opened one, `complete` adds its goods or address, and `Body` draws the result. The delivery tab
 * isn't listed; `ExpressButton` leads to it by setting `_detailType`, which `tabOf` reads.
 * `searchBy` and `seller` are shared with the received invoices.
 */
import React from 'react';
import { call, type Endpoint } from '@/api/endpoint';
import type { Invoice, InvoiceBill, InvoicedGoods, InvoiceExpress, InvoiceSource } from '@/api/records/finance/invoices';
import { vodidiFinance } from '@/api/vodidiFinance';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { type Fact, type Kind, type Owner, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { totalMoney } from '../kit/amountForms';
import { ExpressBody } from './ExpressBody';
import { withAddress } from './express';
import { InvoiceBody } from './InvoiceBody';
import { InvoicedGoodsList } from './InvoicedGoodsList';
import { ShareInvoice } from './ShareInvoice';

interface InvoiceSide {
  title: string;
  source: InvoiceSource;
  /** Reads one invoice. */
  invoice: Endpoint<Pick<Invoice, 'id'>, Invoice | null | undefined>;
  /** Cards name the buyer, which isn't always the own company. */
  hasBuyers?: boolean;
}

type WaitingBill = InvoiceBill & { goods?: InvoicedGoods[] };
/**
 * The list yields invoices while the detail call yields deliveries, so this tab's type has to
 * cover the fields of both.
 */
type PostedInvoice = Invoice & InvoiceExpress;

/**
 * Returns a function that builds the fields. Just the middle one differs: `searchBy('单据编号',
 * 'billNo')` asks for company, bill number and period.
 */
export const searchBy = (title: string, name: string) => (): FormField[] => [
  { type: 'input', title: '公司名称', name: 'companyName' },
  { type: 'input', title, name },
  periodField,
];

export const seller = ({ sellerName, createDate }: Invoice | InvoiceBill): Owner => ({
  company: { name: sellerName, date: unit.formatDate(createDate) },
});

/**
 * `complete` runs this for several bills at once under `Promise.all`, so one failed read rejects
 * the whole batch.
 */
async function withGoods(bill: WaitingBill, page: Page): Promise<WaitingBill> {
  const { shopIds } = bill;
  // Without shop ids there is nothing to ask for. `goods` then stays undefined, and `WaitingGoods`
  // turns that into the empty view.
  if (!shopIds?.length) return bill;
  return { ...bill, goods: (await page.read(call(vodidiFinance.getOutInvoiceShopDetailById, { shopIds }))) ?? [] };
}

const WaitingGoods = ({ doc: { goods = [] } }: { doc: WaitingBill }): React.ReactNode =>
  goods.length ? <InvoicedGoodsList goods={goods} isWaiting /> : <KtListEmptyView />;

/** Shows the way of a paper invoice. If the server doesn't say which invoices are on paper, all have this button. */
const ExpressButton = ({ doc, onOpen }: { doc: Invoice; onOpen: (doc: Invoice) => void }): React.ReactNode => {
  // A copy, so that the card's own document isn't marked and still opens as a normal invoice.
  const posted = { ...doc, _detailType: 'Express' };
  return doc.expressStatus !== '' && <KtButtonGroup list={[{ title: '查看物流', type: 'white', onPress: () => onOpen(posted) }]} />;
};

/**
 * The bills that wait to be invoiced, and the invoices. The details of a bill show its goods, those of an invoice its facts. An invoice
 * that is opened with the `_detailType` "Express" shows the way of the paper.
 */
export function invoicesOf({ title, source, invoice, hasBuyers = false }: InvoiceSide): Kind {
  // Gives a list instead of a single fact, so that spreading it adds no row where `hasBuyers` is
  // false, as for the supplier invoices.
  const buyer = ({ buyerName }: Invoice | InvoiceBill): Fact[] => (hasBuyers ? [['购买方', buyerName]] : []);
  return {
    title,
    // The parameter wins over the usual choice. It must equal the `value` of a tab: 'Express'
    // leads to the delivery, and without the parameter `usual` stands.
    tabOf: (_doc, { _detailType }: RouteParams & { _detailType?: string }, usual) => _detailType ?? usual,
    tabs: [
      tab<WaitingBill>({
        title: '待开票',
        value: 'WaitTicket',
        list: call(vodidiFinance.getWaitInvoiceOutList, source),
        search: searchBy('单据编号', 'billNo'),
        owner: seller,
        facts: (bill) => [...buyer(bill), ['单据编号', bill.billNo]],
        sum: ({ noInvoiceMoney }) => `待开票金额：${totalMoney(noInvoiceMoney)}`,
        detail: ({ id }) => call(vodidiFinance.getWaitInvoiceOutDetailById, { id }),
        onDetail: { title: '商品信息', complete: (bills, page) => Promise.all(bills.map((bill) => withGoods(bill, page))) },
        Body: WaitingGoods,
      }),
      tab<Invoice>({
        title: '已开票',
        value: 'AlreadyTicket',
        list: call(vodidiFinance.getInvoiceOutList, source),
        search: searchBy('发票号码', 'invoiceNo'),
        owner: seller,
        facts: (doc) => [...buyer(doc), ['发票类型', doc.invoiceTypeStr], ['发票号码', doc.invoiceNo]],
        sum: ({ money }) => `合计金额：${totalMoney(money)}`,
        CardExtra: ExpressButton,
        // The endpoint is the caller's, while the list endpoint is the same for every caller and
        // differs by `source` alone.
        detail: ({ id }) => call(invoice, { id }),
        onDetail: { title: '发票详细', HeaderRight: ShareInvoice },
        Body: InvoiceBody,
      }),
      tab<PostedInvoice>({
        title: '物流',
        value: 'Express',
        isUnlisted: true,
        list: call(vodidiFinance.getInvoiceOutList, source),
        // A delivery is looked up by invoice number, not by id, so the document that
        // `ExpressButton` passes on must carry its `invoiceNo`.
        detail: ({ invoiceNo }) => call(vodidiStorage.getInvoiceExpress, { invoiceNos: invoiceNo }),
        onDetail: { title: '查看物流信息', complete: (docs, page) => Promise.all(docs.map((doc) => withAddress(doc, page))) },
        Body: ExpressBody,
      }),
    ],
  };
}
