import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '@/api/endpoint';
import type { Currency, ShippingCostsEntry, TradeInstalment, TradeProduct } from './foreignTrade';

export type ExportState =
  | 'PENGING'
  | 'SUBSCRIBED'
  | 'WAITPRODUCE'
  | 'PRODUCE'
  | 'INSTOCK'
  | 'WAITGO'
  | 'OUTBOUND'
  | 'PACKING_FOR_APPROVAL'
  | 'ENCASEMENT'
  | 'CANCEL';

/** Goods have a state of their own: a part of an order may be packed before the rest is made. */
export interface ExportItem extends TradeProduct {
  itemId?: Id;
  billNo?: string;
  customerId?: Id;
  exportOrderStatus?: ExportState;
  quantity?: Amount;
  price?: Amount;
  goodUnit?: string;
}

/** An order, what has left the warehouse of one, or what is packed of that. Each has an id of its own. */
export interface ExportDocument extends Currency {
  exportOrderId?: Id;
  exportTransportId?: Id;
  internationalEncasementId?: Id;
  /** The id of a packing on its details. */
  id?: Id;
  /** By which a packing is known once it was approved. */
  batch?: string;
  billNo?: string;
  transportStatus?: ExportState;
  /** Of a packing. */
  status?: ExportState;
  orderItems?: ExportItem[];
  customerId?: Id;
  customerName?: string;
  foreignAmount?: Amount;
  exchangeRate?: Amount;
  transactionTerms?: string;
  paymentName?: string;
  paymentType?: string;
  arrSale?: TradeInstalment[];
  /** Net, in kg. */
  weight?: Amount;
  /** In m³. */
  volume?: Amount;
  billOfLadingNumber?: string;
  /** When the ship leaves. */
  schedule?: string;
  /** The ship, under either name. */
  ferryName?: string;
  transportationInstrument?: string;
  voyageNumber?: string;
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

/** By what they are searched. No state means all. */
export interface ExportQuery {
  billNo?: string;
  exportOrderStatus?: ExportState;
  transportStatus?: ExportState;
  customerId?: Id;
  productId?: Id;
}

export interface PackingQuery {
  status?: ExportState;
  customerId?: Id;
  productId?: Id;
}

/** What their search can be narrowed to. */
export interface PackingChoiceQuery extends PackingQuery {
  queryType: 'CUSTOMER_NAME' | 'CLASS_NAME';
}

export interface ExportDetailQuery {
  orderType: 'EXPORT';
  orderId?: Id;
  /** Approvals name an order by its number. */
  orderNo?: string;
  exportOrderStatus?: ExportState | '';
  choiceType?: 'Single' | 'Multiple';
  batch?: string;
}

export interface ExportCustomer {
  customerId?: Id;
  customerName?: string;
  customerEnglishName?: string;
}

/** Goods whose weight and volume are asked for. */
export interface WeighedGoods {
  customerId: Id;
  productId: Id;
  quantity: number;
  unitType: string;
  baseUnit: string;
}

export interface GoodsWeight {
  /** In kg. */
  weight?: Amount;
  /** In m³. */
  volume?: Amount;
}

interface MovedItem {
  itemId?: Id;
  quantity: number;
}

export interface ExportShipmentEntry extends ShippingCostsEntry {
  exportOrderId?: Id;
  schedule: string;
  transportationInstrument: string;
  voyageNumber: string;
  /** Absent where nobody knows them. */
  weight?: Typed;
  volume?: Typed;
  items: MovedItem[];
}

export interface PackingEntry {
  exportTransportId?: Id;
  billOfLadingNumber: string;
  weight: Typed;
  volume: Typed;
  items: MovedItem[];
}

/** What becomes known of a packing later on. */
export interface PackingCorrection {
  internationalEncasementId?: Id;
  billOfLadingNumber?: string;
  schedule?: string;
  transportationInstrument?: string;
  voyageNumber?: string;
}

export type ExportVerdict = 'APPROVAL' | 'CANCEL' | 'ALREADY_REJECT';
