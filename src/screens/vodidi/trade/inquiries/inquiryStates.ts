import type { CounterOffer, Inquiry, InquiryItem, InquiryState } from '@/api/records/trade/inquiries';
import type { TradeInstalment } from '@/api/records/trade/foreignTrade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { textOfPackings } from '@/orders/goods/packing';
import { byInstalments, paymentName } from '../entry/instalments';
import { productLine, quantityText } from '../kit/productLine';

/** Once there is an offer, prices and the course of the bargaining are shown. */
export const isOffered = (state?: InquiryState): boolean => state === 'OFFER_COUNTEROFFER' || state === 'CONFIRM';

export const latestCounterOffer = ({ counterofferDTOList }: Inquiry): CounterOffer | undefined =>
  [...(counterofferDTOList ?? [])].sort((one, other) => unit.dateDiff(one.createDate, other.createDate, 'second'))[0];

/** The goods at their last proposed prices, which count now. The inquiry itself keeps those of the first offer. */
export function latestItems(inquiry: Inquiry): InquiryItem[] {
  const countered = latestCounterOffer(inquiry)?.inquiryAndOfferItemList ?? [];
  const items = inquiry.inquiryAndOfferItemDTOList ?? [];
  return items.map((item, index) => {
    const named = countered.find(({ inquiryAndOfferItemId }) => inquiryAndOfferItemId === item.inquiryAndOfferItemId);
    // The lines of a counter-offer may not name their goods.
    const last = named ?? (countered.length === items.length ? countered[index] : undefined);
    return { ...item, price: last?.price ?? item.price };
  });
}

const packingOf = ({ packageJsonValue, packingUnitDTO }: InquiryItem): string =>
  textOfPackings(packageJsonValue) || (packingUnitDTO ? unit.getFormatProductAttrs(packingUnitDTO) : '');

const priceOf = ({ price }: InquiryItem, { currencyMark, currencyUnit }: Inquiry): string =>
  isKnown(price) ? `${currencyMark ?? ''}${price}${currencyMark ? '' : (currencyUnit ?? '')}` : '--';

export const formatItem = (line: InquiryItem, inquiry: Inquiry = {}, state?: InquiryState): ProductLine => ({
  ...productLine(line),
  packageValueList: packingOf(line),
  quantity: quantityText(line.quantity, line.baseUnit),
  // The price names its currency by sign or by name. Without both, it would read as yuan.
  price: isOffered(state) ? priceOf(line, inquiry) : '',
});

/** One step of the bargaining: a proposal, with its author and its date. */
export interface Step {
  title: string;
  operator?: string;
  sections: { title?: string; rows: string[] }[];
}

/** The proposed price of a product, such as "抛光砖 2.4美元/片*800片". */
const priceRow = ({ currencyUnit }: Inquiry, line: InquiryItem): string => {
  const name = getDocumentProductName({ ...productLine(line), productName: line.productName, className: line.className });
  const baseUnit = line.baseUnit ?? '';
  return `${name} ${line.price ?? ''}${currencyUnit ?? ''}/${baseUnit}*${line.quantity ?? ''}${baseUnit}`;
};

const termRows = (terms: CounterOffer, instalments?: TradeInstalment[]): string[] => [
  `交易条件：${terms.transactionTerms ?? ''}`,
  `付款方式：${terms.paymentName ?? ''}`,
  `付款条件：${terms.paymentType ?? ''}`,
  ...(terms.paymentType === byInstalments ? (instalments ?? []) : []).map(({ paymentRatio, payDate }, index) => {
    const name = paymentName(index);
    return `${name}比例：${unit.percent(paymentRatio)} ${name}日期：${unit.formatDate(payDate)}`;
  }),
];

/** The bargaining about an inquiry: the counter-offers first, then the offer, then the inquiry. */
export function stepsOf(inquiry: Inquiry, state?: InquiryState): Step[] {
  const counters = inquiry.counterofferDTOList ?? [];
  const lines = inquiry.inquiryAndOfferItemDTOList ?? [];
  const offered = counters.length || state === 'CONFIRM' ? inquiry.createDate : inquiry.offerCreateDate;
  const titled = (date: CounterOffer['createDate'], kind: string): string => `${unit.formatDate(date)} ${kind}`;
  return [
    ...counters.map((counter) => ({
      title: titled(counter.createDate, '还盘'),
      operator: counter.operatorName,
      sections: [
        { title: '交易条款：', rows: termRows(counter, counter.arrSale) },
        { title: '商品报价：', rows: (counter.inquiryAndOfferItemList ?? []).map((line) => priceRow(inquiry, line)) },
      ],
    })),
    { title: titled(offered, '报盘'), operator: inquiry.operatorName, sections: [{ rows: lines.map((line) => priceRow(inquiry, line)) }] },
    { title: titled(inquiry.createDate, '询盘'), sections: [{ rows: termRows(inquiry, inquiry.saleAmountDetailList) }] },
  ];
}
