import type { CounterOfferEntry, Inquiry, InquiryEntry, InquiryItem, OfferEntry } from '@/api/records/trade/inquiries';
import type { PayCondition, PayWay, TradeTerms } from '@/api/records/trade/foreignTrade';
import { textOf } from '@/components/form/entries';
import type { Chosen, FieldSettings } from '@/components/form/formField';
import { offeredFirst } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import { isAmount } from '@/orders/goods/quantityChecks';
import { inquirySide } from '../entry/entrySides';
import { instalmentValues } from '../entry/instalments';
import { payConditionPicker, payWayPicker, termsPicker } from '../kit/tradeLookups';
import { checkLines } from '../kit/typedQuantity';
import { latestCounterOffer, latestItems } from './inquiryStates';
import {
  agreedTerms,
  checkedRate,
  lineFault,
  packedProduct,
  partnerOf,
  type TradeHead,
  type TradeLine,
  wrongPrice,
} from '../entry/tradeLines';

/** Goods of an inquiry with the price that is offered for them. */
export interface OfferedLine {
  productName?: string;
  item: InquiryItem;
  price: string;
}

/** The goods with their last proposed prices. */
export const offeredLines = (inquiry: Inquiry): OfferedLine[] =>
  latestItems(inquiry).map((item) => ({ productName: item.productName, item, price: String(item.price ?? '') }));

/** The last proposed terms, as the form holds them. */
export async function latestTerms(inquiry: Inquiry, rel: PermissionRecord): Promise<TradeHead> {
  const countered = latestCounterOffer(inquiry);
  const last = countered ?? inquiry;
  const find = async <Row>({ list, params, searchName }: FieldSettings, name?: string): Promise<Chosen<Row> | undefined> => {
    if (!name || typeof list !== 'function') return undefined;
    const offered: Chosen<Row>[] = await offeredFirst(list, rel, { ...params, ...(searchName && { [searchName]: name }) });
    return offered.find(({ label }) => label === name);
  };
  const [tradeWay, payWay, payCondition] = await Promise.all([
    find<TradeTerms>(termsPicker(), last.transactionTerms),
    find<PayWay>(payWayPicker(), last.paymentName),
    find<PayCondition>(payConditionPicker(), last.paymentType),
  ]);
  return { tradeWay, payWay, payCondition, ...instalmentValues(countered ? countered.arrSale : inquiry.saleAmountDetailList) };
}

/** An offer as it is sent. Throws what is wrong with a price. */
export function offerEntry({ inquiryAndOfferId }: Inquiry, lines: OfferedLine[]): OfferEntry {
  if (!lines.length) throw wrongPrice;
  checkLines(lines, ({ price }) => (isAmount(price) ? undefined : wrongPrice));
  return {
    inquiryAndOfferId,
    offerProductList: lines.map(({ item: { inquiryAndOfferItemId, productId }, price }) => ({ inquiryAndOfferItemId, productId, price })),
  };
}

/** A counter-offer as it is sent: an offer with other terms. Throws what is wrong with the terms first. */
export const counterOfferEntry = (inquiry: Inquiry, head: TradeHead, lines: OfferedLine[]): CounterOfferEntry => ({
  ...agreedTerms(head),
  ...offerEntry(inquiry, lines),
});

/** An inquiry as it is sent. Throws what is wrong. */
export function inquiryEntry(head: TradeHead, lines: TradeLine[]): InquiryEntry {
  const exchangeRate = textOf(head.exchangeRate) && checkedRate(head);
  const terms = agreedTerms(head);
  checkLines(lines, (line) => lineFault(inquirySide, line));
  return {
    ...partnerOf(head),
    exchangeRate,
    ...terms,
    notes: textOf(head.remark),
    productList: lines.map((line) => ({ ...packedProduct(line), quantity: line.quantity })),
  };
}
