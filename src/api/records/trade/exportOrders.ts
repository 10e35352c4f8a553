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

/** Goods have their own state: a part of an order may be packed before the rest is made. */
export interface ExportItem extends TradeProduct {
  itemId?: Id;
  billNo?: string;
  customerId?: Id;
  exportOrderStatus?: ExportState;
  quantity?: Amount;
  price?: Amount;
  goodUnit?: string;
}

/** An order, goods of an order that have left the warehouse, or a packing of these. Each has its own field for the id. */
export interface ExportDocument extends Currency {
  exportOrderId?: Id;
  exportTransportId?: Id;
  internationalEncasementId?: Id;
  /** The id of a packing, in details. */
  id?: Id;
  /** The number of a packing, after its approval. */
  batch?: string;
  billNo?: string;
  transportStatus?: ExportState;
  /** Only for packings. */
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
  /** The net weight in kg. */
  weight?: Amount;
  /** In m³. */
  volume?: Amount;
  billOfLadingNumber?: string;
  /** When the ship leaves. */
  schedule?: string;
  /** The name of the ship. Some records have it in `transportationInstrument`. */
  ferryName?: string;
  transportationInstrument?: string;
  voyageNumber?: string;
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

/** Searches export documents. Without a state, all are found. */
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

/** Asks for the customers or classes by which packings can be filtered. */
export interface PackingChoiceQuery extends PackingQuery {
  queryType: 'CUSTOMER_NAME' | 'CLASS_NAME';
}

export interface ExportDetailQuery {
  orderType: 'EXPORT';
  orderId?: Id;
  /** Approvals identify an order by its number. */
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
  /** Undefined if the weight and the volume are unknown. */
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

/** Data of a packing that only become known later. */
export interface PackingCorrection {
  internationalEncasementId?: Id;
  billOfLadingNumber?: string;
  schedule?: string;
  transportationInstrument?: string;
  voyageNumber?: string;
}

export type ExportVerdict = 'APPROVAL' | 'CANCEL' | 'ALREADY_REJECT';
