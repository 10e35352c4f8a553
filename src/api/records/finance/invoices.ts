import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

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
  sellerName?: string;
  buyerName?: string;
  createDate?: WrittenDate;
}

/** A bill whose goods wait to be invoiced. */
export interface InvoiceBill extends Parties {
  billNo?: string;
  /** What of it is not invoiced yet. */
  noInvoiceMoney?: Amount;
  /** Its goods, for whoever asks for them. */
  shopIds?: Id[] | string;
}

export interface Invoice extends Parties {
  /** Its kind in words, "增值税专用发票" for example. */
  invoiceTypeStr?: string;
  sellerNumber?: string;
  sellerAddress?: string;
  buyerNumber?: string;
  taxPersonTypeStr?: string;
  /** The code of its book; `invoiceNo` is its own number. */
  invoiceNumber?: string;
  invoiceNo?: string;
  /** Stored path of its file. */
  localUrl?: string;
  money?: Amount;
  taxMoney?: Amount;
  /** How far the paper has come, where one was posted. */
  expressStatus?: string;
}

/** A line of a bill or an invoice. The first one has the sums of all. */
export interface InvoicedGoods {
  productName?: string;
  shopPrice?: Amount;
  unitName?: string;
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
  status?: string;
  /** The address as one text, else its codes and what follows them. */
  consigneeMessage?: string;
  pkProvinece?: Id;
  pkMarket?: Id;
  pkRegion?: Id;
  detailedAddress?: string;
  createDate?: WrittenDate;
  collectTime?: WrittenDate;
  sendTime?: WrittenDate;
  receiveTime?: WrittenDate;
  courierName?: string;
  courierNumber?: string;
}
