import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { AgreedTerms, Currency, TradeInstalment, TradeProduct } from './foreignTrade';

type Text = string | null;

export type InquiryState = 'INQUIRY' | 'OFFER_COUNTEROFFER' | 'CONFIRM' | 'EXPIRED';

export interface InquiryItem extends TradeProduct {
  inquiryAndOfferItemId?: Id;
  quantity?: Amount;
  price?: Amount;
}

/** What one asks for, or answers to an offer: the terms, and when payments are due. */
interface ProposedTerms {
  transactionTerms?: Text;
  paymentName?: Text;
  paymentType?: Text;
  createDate?: string | number | null;
  operatorName?: Text;
}

export interface CounterOffer extends ProposedTerms {
  arrSale?: TradeInstalment[] | null;
  inquiryAndOfferItemList?: InquiryItem[] | null;
}

/** A customer abroad asks for goods; both sides bargain until an order comes of it, or nothing. */
export interface Inquiry extends Currency, ProposedTerms {
  inquiryAndOfferId?: Id;
  inquiryNo?: Text;
  customerId?: Id;
  customerName?: Text;
  offerCreateDate?: string | number | null;
  notes?: Text;
  saleAmountDetailList?: TradeInstalment[] | null;
  inquiryAndOfferItemDTOList?: InquiryItem[] | null;
  counterofferDTOList?: CounterOffer[] | null;
  createUser?: Text;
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
  exchangeRate: string;
  notes: string;
  productList: (TradeProduct & { quantity: number })[];
}

interface OfferedPrice {
  inquiryAndOfferItemId?: Id;
  productId?: Id;
  price: string;
}

export interface OfferEntry {
  inquiryAndOfferId?: Id;
  offerProductList: OfferedPrice[];
}

export type CounterOfferEntry = OfferEntry & AgreedTerms;
