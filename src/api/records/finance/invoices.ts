import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

/** Whose invoices are asked for: those for purchases, or those for trade on behalf of others. */
export interface InvoiceSource {
  businessType: 'PURCHASE' | 'AGENT';
}

export interface InvoiceCheckQuery {
  invoiceCheckStatus?: 'NoInvoiceCheck' | 'InvoiceCheck';
  id?: Id;
}

/** The seller and the buyer, and the date of the record. */
interface Parties {
  id?: Id;
  sellerName?: string;
  buyerName?: string;
  createDate?: WrittenDate;
}

/** A bill whose goods wait to be invoiced. */
export interface InvoiceBill extends Parties {
  billNo?: string;
  /** The amount that is not invoiced yet. */
  noInvoiceMoney?: Amount;
  /** The ids of the goods, by which a request asks for them. */
  shopIds?: Id[] | string;
}

export interface Invoice extends Parties {
  /** The type in words, such as "增值税专用发票". */
  invoiceTypeStr?: string;
  sellerNumber?: string;
  sellerAddress?: string;
  buyerNumber?: string;
  taxPersonTypeStr?: string;
  /** The code of the invoice book. `invoiceNo` is the number of the invoice itself. */
  invoiceNumber?: string;
  invoiceNo?: string;
  /** The stored path of the file. */
  localUrl?: string;
  money?: Amount;
  taxMoney?: Amount;
  /** The state of the delivery, if a paper invoice was posted. */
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

/** The delivery of a paper invoice to its buyer. */
export interface InvoiceExpress {
  /** "WAIT_RECEIPT", "WAIT_COLLECT", "SEND" or "RECEIPT". */
  status?: string;
  /** The address as one text. If it is missing, there are the codes of its regions and `detailedAddress`. */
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
