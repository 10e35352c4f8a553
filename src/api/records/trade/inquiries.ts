import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '@/api/endpoint';
import type { AgreedTerms, Currency, TradeInstalment, TradeProduct } from './foreignTrade';

export type InquiryState = 'INQUIRY' | 'OFFER_COUNTEROFFER' | 'CONFIRM' | 'EXPIRED';

export interface InquiryItem extends TradeProduct {
  inquiryAndOfferItemId?: Id;
  quantity?: Amount;
  price?: Amount;
}

/** The terms that one side proposes, and when payments are due. */
interface ProposedTerms {
  transactionTerms?: string;
  paymentName?: string;
  paymentType?: string;
  createDate?: WrittenDate;
  operatorName?: string;
}

export interface CounterOffer extends ProposedTerms {
  arrSale?: TradeInstalment[];
  inquiryAndOfferItemList?: InquiryItem[];
}

/** A customer abroad asks for goods. Both sides bargain until there is an order, or none. */
export interface Inquiry extends Currency, ProposedTerms {
  inquiryAndOfferId?: Id;
  inquiryNo?: string;
  customerId?: Id;
  customerName?: string;
  offerCreateDate?: WrittenDate;
  notes?: string;
  saleAmountDetailList?: TradeInstalment[];
  inquiryAndOfferItemDTOList?: InquiryItem[];
  counterofferDTOList?: CounterOffer[];
  createUser?: string;
  staff?: Staff;
}

export interface InquiryQuery {
  orderStatus: InquiryState;
  customerId?: Id;
  productId?: Id;
}

export interface InquiryEntry extends AgreedTerms, Currency {
  customerId?: Id;
  customerName: string;
  exchangeRate: Typed;
  notes: string;
  productList: (TradeProduct & { quantity: number })[];
}

interface OfferedPrice {
  inquiryAndOfferItemId?: Id;
  productId?: Id;
  price: Typed;
}

export interface OfferEntry {
  inquiryAndOfferId?: Id;
  offerProductList: OfferedPrice[];
}

export type CounterOfferEntry = OfferEntry & AgreedTerms;
