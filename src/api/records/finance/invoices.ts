import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

/** Whose invoices: those for what was bought, or for what is traded for others. */
export interface InvoiceSource {
  businessType: 'PURCHASE' | 'AGENT';
}

export interface InvoiceCheckQuery {
  invoiceCheckStatus?: 'NoInvoiceCheck' | 'InvoiceCheck';
  id?: Id;
}

/** Who invoices whom, and since when the record is there. */
interface Parties {
  id?: Id;
  sellerName?: Text;
  buyerName?: Text;
  createDate?: string | number | null;
}

/** A bill whose goods wait to be invoiced. */
export interface InvoiceBill extends Parties {
  billNo?: Text;
  /** What of it is not invoiced yet. */
  noInvoiceMoney?: Amount;
  /** Its goods, for whoever asks for them. */
  shopIds?: Id[] | Text;
}

export interface Invoice extends Parties {
  /** Its kind in words, "增值税专用发票" for example. */
  invoiceTypeStr?: Text;
  sellerNumber?: Text;
  sellerAddress?: Text;
  buyerNumber?: Text;
  taxPersonTypeStr?: Text;
  /** The code of its book; `invoiceNo` is its own number. */
  invoiceNumber?: Text;
  invoiceNo?: Text;
  /** Stored path of its file. */
  localUrl?: Text;
  money?: Amount;
  taxMoney?: Amount;
  /** How far the paper has come, where one was posted. */
  expressStatus?: Text;
}

/** A line of a bill or an invoice. The first one has the sums of all. */
export interface InvoicedGoods {
  productName?: Text;
  shopPrice?: Amount;
  unitName?: Text;
  noInvoiceNum?: Amount;
  noInvoiceMoney?: Amount;
  invoiceNum?: Amount;
  invoiceMoney?: Amount;
  sumShopNum?: Amount;
  sumMoney?: Amount;
}

/** The way of a paper invoice to its buyer. */
export interface InvoiceExpress {
  /** "WAIT_RECEIPT", "WAIT_COLLECT", "SEND" or "RECEIPT". */
  status?: Text;
  /** The address as one text, else its codes and what follows them. */
  consigneeMessage?: Text;
  pkProvinece?: Id | null;
  pkMarket?: Id | null;
  pkRegion?: Id | null;
  detailedAddress?: Text;
  createDate?: string | number | null;
  collectTime?: string | number | null;
  sendTime?: string | number | null;
  receiveTime?: string | number | null;
  courierName?: Text;
  courierNumber?: Text;
}
