import type { CounterOfferEntry, Inquiry, InquiryEntry, InquiryItem, OfferEntry } from '@/api/inquiries';
import { textOf } from '@/components/form/entries';
import { inquirySide } from '../entry/entrySides';
import { agreedTerms, checkedRate, checkLines, isPrice, type TradeHead, type TradeLine, wrongPrice } from '../entry/tradeLines';

/** Goods of an inquiry with the price that is offered for them. */
export interface OfferedLine {
  productName?: string | null;
  item: InquiryItem;
  price: string;
}

export const offeredLines = ({ inquiryAndOfferItemDTOList }: Inquiry): OfferedLine[] =>
  (inquiryAndOfferItemDTOList ?? []).map((item) => ({ productName: item.productName, item, price: String(item.price ?? '') }));

/** An offer as it is sent. Throws what is wrong with a price. */
export function offerEntry({ inquiryAndOfferId }: Inquiry, lines: OfferedLine[]): OfferEntry {
  if (!lines.every(({ price }) => isPrice(price))) throw wrongPrice;
  return {
    inquiryAndOfferId,
    offerProductList: lines.map(({ item: { inquiryAndOfferItemId, productId }, price }) => ({ inquiryAndOfferItemId, productId, price })),
  };
}

/** The same with other terms. Throws what is wrong with them first. */
export const counterOfferEntry = (inquiry: Inquiry, head: TradeHead, lines: OfferedLine[]): CounterOfferEntry => ({
  ...agreedTerms(head),
  ...offerEntry(inquiry, lines),
});

/** An inquiry as it is sent. Throws what is wrong. */
export function inquiryEntry(head: TradeHead, lines: TradeLine[]): InquiryEntry {
  const { customer, moneyType } = head;
  const exchangeRate = textOf(head.exchangeRate) && checkedRate(head);
  const terms = agreedTerms(head);
  checkLines(inquirySide, lines);
  return {
    ...{ customerId: customer?.customerId, customerName: customer?.customerName ?? '' },
    ...{ currencyId: moneyType?.currencyId, currencyUnit: moneyType?.currencyUnit, currencyMark: moneyType?.currencyMark, exchangeRate },
    ...terms,
    notes: textOf(head.remark),
    productList: lines.map(({ product, packing, quantity }) => ({ ...product, ...(packing && { packingUnitDTO: packing }), quantity })),
  };
}
