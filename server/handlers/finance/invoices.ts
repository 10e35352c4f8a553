import type { InvoiceSource } from '@/api/records/finance/invoices';
import { regionData } from '@/core/regionData';
import { readRegions } from '@/core/regions';
import { invoices as issued, type StoredBill, type StoredInvoice, taxNumberOf, waitingBills } from '../../world/finance/invoices';
import { ownCompany } from '../../world/companies';
import { suppliers } from '../../world/partners';
import { tradingCompany, tradingPartner } from '../../world/zezeva/accounts';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** For a customer's account, purchases are invoiced to that customer. */
const seenBy =
  (userName: string) =>
  <Row extends StoredBill | StoredInvoice>(row: Row): Row => {
    const trader = row.side === 'PURCHASE' ? tradingPartner(userName) : undefined;
    return trader ? { ...row, buyerName: trader.companyName, buyerNumber: taxNumberOf(trader) } : row;
  };

/** The rows that fit the request and belong to the user's company. A supplier has no purchases here. */
function listed<Row extends StoredBill | StoredInvoice>(rows: Row[], asked: InvoiceSource & Body, userName: string): Row[] {
  const { businessType, companyName = '', startTime, endTime, ...names } = asked;
  const trader = tradingPartner(userName);
  const company = tradingCompany(userName);
  if (businessType === 'PURCHASE' && trader && suppliers.includes(trader)) return [];
  const own = rows
    .filter(({ side, ownerId = ownCompany }) => side === businessType && ownerId === company)
    .map(seenBy(userName))
    .filter(({ sellerName, buyerName }) => `${sellerName} ${buyerName}`.includes(companyName))
    .filter(isWithin({ startTime, endTime }));
  return search(own, names);
}

const named = (given: unknown): StoredInvoice | undefined => issued.find(({ id }) => id === String(given));

function invoiceFor(id: unknown, userName: string): StoredInvoice | undefined {
  const invoice = named(id);
  return invoice && seenBy(userName)(invoice);
}

/** Sales that wait for an invoice, the invoices, and the delivery of paper invoices. */
export const invoices = {
  vodidiFinance: {
    getWaitInvoiceOutList: (body, userName) => page(listed(waitingBills(), body, userName), body),
    getInvoiceOutList: (body, userName) => page(listed(issued, body, userName), body),
    getWaitInvoiceOutDetailById: ({ id }) => waitingBills().find((bill) => bill.id === String(id)),
    getOutInvoiceShopDetailById: ({ shopIds }) =>
      waitingBills()
        .flatMap(({ lines }) => lines)
        .filter(({ lineId }) => shopIds?.includes(lineId)),
    getInvoiceOutDetailById: ({ id }, userName) => invoiceFor(id, userName),
    getPurchaseInvoiceOutDetailById: ({ id }, userName) => invoiceFor(id, userName),
    getInvoiceCheckList: (asked, userName) => page(listed(issued, { businessType: 'PURCHASE', ...asked }, userName), asked),
    getInvoicedShopDetailById: ({ id }) => named(id)?.lines,
    generateInvoicedShareQrCode: ({ id }) => `invoices/code-${id}.png`,
  },
  vodidiStorage: { getInvoiceExpress: ({ invoiceNos }) => issued.find(({ invoiceNo }) => invoiceNo === invoiceNos)?.express },
  common: { getAllLocationList: () => readRegions(regionData) },
} satisfies Handlers;
