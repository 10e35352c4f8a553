/*
 * Takes inquiries of foreign customers from the first offer through counter-offers to a confirmed
 * deal, and turns that deal into an export order. Each step looks the inquiry up with the state it
 * requires, so steps out of order are refused. The first offer puts its prices on the inquiry's
 * own lines, while each counter-offer keeps a priced copy and replaces the agreed terms. An
 * inquiry leaves the list once its order is placed. The examples at the end run the same steps
 * with earlier dates.
 */
import type { AgreedTerms } from '@/api/records/trade/foreignTrade';
import type { CounterOfferEntry, Inquiry, InquiryEntry, InquiryItem, InquiryState, OfferEntry } from '@/api/records/trade/inquiries';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { placeExport } from './exports';
import { findGoods } from '../goods';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { currencies, partnerAt, payConditions, payWays, toTraded, tradeTerms } from './parties';

/** An inquiry from a foreign customer, which may become an order. */
export interface StoredInquiry extends Inquiry {
  inquiryAndOfferId: string;
  orderStatus: InquiryState;
  inquiryAndOfferItemDTOList: InquiryItem[];
  /**
   * Newest first, and an empty list instead of undefined before the first counter-offer.
   */
  counterofferDTOList: NonNullable<Inquiry['counterofferDTOList']>;
  /** The latest agreed terms. */
  agreed: AgreedTerms;
}

export const inquiries: StoredInquiry[] = [];
const nextId = idsAfter(78_000);
const nextItemId = idsAfter(780_000);

export function addInquiry({ productList, arrSale, ...entry }: InquiryEntry, createUser: string, date = new Date()): StoredInquiry {
  const inquiryAndOfferId = nextId();
  const { transactionId, transactionTerms, paymentId, paymentName, paymentTypeId, paymentType } = entry;
  const inquiry: StoredInquiry = {
    ...entry,
    inquiryAndOfferId,
    inquiryNo: billNumber('XP', inquiryAndOfferId.slice(-4), date),
    orderStatus: 'INQUIRY',
    createUser,
    createDate: dateTime(date),
    saleAmountDetailList: arrSale,
    counterofferDTOList: [],
    agreed: { transactionId, transactionTerms, paymentId, paymentName, paymentTypeId, paymentType, arrSale },
    inquiryAndOfferItemDTOList: productList.map((product) => ({
      ...product,
      inquiryAndOfferItemId: nextItemId(),
      baseUnit: product.baseUnit || product.baseUnitName,
      productImg: product.productImg || product.pic1,
    })),
  };
  inquiries.unshift(inquiry);
  return inquiry;
}

export function findInquiry(id: unknown, state?: InquiryState): StoredInquiry {
  // Also fails for an inquiry that toOrder has removed, which is why the message mentions both
  // cases.
  const found = inquiries.find(({ inquiryAndOfferId }) => inquiryAndOfferId === String(id)) ?? refuse('该询盘不存在或已转订单');
  if (state && found.orderStatus !== state) throw '单据的状态已变更，请刷新后重试';
  return found;
}

const nameOf = (userName: string): string => findStaff(userName)?.staffName ?? userName;

/**
 * Copies the lines, so the prices of earlier rounds stay as they were. Prices are matched by line
 * id and not by position, and a line missing from the offer gets an undefined price instead of its
 * old one.
 */
const priced = ({ inquiryAndOfferItemDTOList }: StoredInquiry, { offerProductList }: OfferEntry): InquiryItem[] =>
  inquiryAndOfferItemDTOList.map((item) => ({
    ...item,
    price: offerProductList.find((offered) => offered.inquiryAndOfferItemId === item.inquiryAndOfferItemId)?.price,
  }));

export function offer(entry: OfferEntry, userName: string, date = new Date()): void {
  // Offering changes the state, so a second offer is refused and further prices have to come
  // through counterOffer.
  const inquiry = findInquiry(entry.inquiryAndOfferId, 'INQUIRY');
  const offered = { offerCreateDate: dateTime(date), operatorName: nameOf(userName), orderStatus: 'OFFER_COUNTEROFFER' };
  Object.assign(inquiry, offered, { inquiryAndOfferItemDTOList: priced(inquiry, entry) });
}

export function counterOffer(
  { inquiryAndOfferId, offerProductList, ...agreed }: CounterOfferEntry,
  userName: string,
  date = new Date(),
): void {
  // The state stays the same afterwards, so counter-offers can follow one another.
  const inquiry = findInquiry(inquiryAndOfferId, 'OFFER_COUNTEROFFER');
  const inquiryAndOfferItemList = priced(inquiry, { offerProductList });
  inquiry.counterofferDTOList.unshift({ ...agreed, inquiryAndOfferItemList, createDate: dateTime(date), operatorName: nameOf(userName) });
  // Replaces the terms as a whole. A term that the counter-offer leaves out isn't kept from the
  // round before.
  inquiry.agreed = agreed;
}

export const conclude = (id: unknown): void => void (findInquiry(id, 'OFFER_COUNTEROFFER').orderStatus = 'CONFIRM');

/** Makes an order from an inquiry, with the latest prices and terms. */
export function toOrder(id: unknown, userName: string): void {
  const inquiry = findInquiry(id, 'CONFIRM');
  const { customerId, customerName, currencyId, currencyUnit, currencyMark, counterofferDTOList, agreed } = inquiry;
  // The latest counter-offer wins, and without one the lines carry the prices of the first offer.
  // In the confirmed example below, 2.5 was offered first and 2.4 came last, so 1600 pieces are
  // ordered for 3840.
  const items = counterofferDTOList[0]?.inquiryAndOfferItemList ?? inquiry.inquiryAndOfferItemDTOList;
  // Takes the rate from the list of currencies and not the one stored with the inquiry. An unknown
  // currency gives an empty rate.
  const exchangeRate = String(currencies.find((currency) => currency.currencyId === currencyId)?.exchangeRate ?? '');
  placeExport(
    {
      customerId,
      customerName: customerName ?? '',
      currencyId,
      currencyUnit,
      currencyMark,
      exchangeRate,
      ...agreed,
      packingUnit: '',
      packingUnitIds: '',
      items: items.map(({ inquiryAndOfferItemId: _item, quantity, price, ...product }) => ({
        ...product,
        quantity: Number(quantity),
        baseQuantity: Number(quantity),
        foreignPrice: String(price),
        total: math.multiply(quantity, price),
      })),
    },
    userName,
  );
  // Happens after the order is placed, so the inquiry survives if placeExport throws.
  inquiries.splice(inquiries.indexOf(inquiry), 1);
}

/**
 * Each row of prices is one round, with a price for each product in the order of the goods: the
 * first row is the offer, the others are counter-offers.
 */
function enter(state: InquiryState, customer: number, goods: string, days: number, prices: string[][] = [], condition = 0): StoredInquiry {
  const party = partnerAt(customer, 'CUSTOMER');
  const { exchangeRate = '', ...money } = party.currencies.at(-1)!;
  const { paymentTypeId, paymentTypeName: paymentType = '' } = payConditions[condition]!;
  // Splits the payment into 30 percent after 30 days and 70 percent after 60. The plan is used
  // with condition 1 alone.
  const arrSale = [0.3, 0.7].map((paymentRatio, index) => ({ paymentRatio, paymentTermNo: index + 1, payDate: inDays(30 * (index + 1)) }));
  const terms = {
    transactionId: tradeTerms[1]!.transactionId,
    transactionTerms: 'FOB',
    paymentId: payWays[0]!.paymentId,
    paymentTypeId,
    paymentName: payWays[0]!.paymentName ?? '',
    paymentType: paymentType ?? '',
    ...(condition === 1 && { arrSale }),
  };
  const productList = goods.split(', ').map((text) => {
    const [id, quantity] = text.split(' ');
    return { ...toTraded(findGoods(id)!), quantity: Number(quantity) };
  });
  const { customerId, customerName } = party;
  const about = { customerId, customerName, ...money, exchangeRate: String(exchangeRate), notes: '请含样品' };
  const inquiry = addInquiry({ ...about, ...terms, productList }, 'linjianjun', daysAgo(days, '10:40'));
  prices.forEach((each, round) => {
    const { inquiryAndOfferId, inquiryAndOfferItemDTOList } = inquiry;
    const offerProductList = inquiryAndOfferItemDTOList.map(({ inquiryAndOfferItemId, productId }, index) => ({
      inquiryAndOfferItemId,
      productId,
      price: each[index] ?? '',
    }));
    // Each round is a day later than the one before. For an inquiry of 34 days ago, the offer is
    // dated 33 and the counter-offer 32 days ago.
    const date = daysAgo(days - 1 - round, '15:10');
    if (round) counterOffer({ inquiryAndOfferId, offerProductList, ...terms }, 'linjianjun', date);
    else offer({ inquiryAndOfferId, offerProductList }, 'linjianjun', date);
  });
  // Set directly, which covers EXPIRED, a state that no function here leads to.
  inquiry.orderStatus = state;
  return inquiry;
}

enter('EXPIRED', 0, '7004 40', 90);
enter(
  'CONFIRM',
  1,
  '7001 1600, 7002 270',
  34,
  [
    ['2.5', '4.8'],
    ['2.4', '4.65'],
  ],
  1,
);
// One offer at 4.75 and two counter-offers, so 4.62 is the price that would go into an order.
enter('OFFER_COUNTEROFFER', 0, '7002 900', 16, [['4.75'], ['4.5'], ['4.62']], 1);
// This offer has no answer yet.
enter('OFFER_COUNTEROFFER', 1, '7003 500', 8, [['12.5']]);
enter('INQUIRY', 0, '7001 2400, 7005 300', 3);
// The platform leaves out empty fields.
Object.assign(enter('INQUIRY', 1, '7003 120.5', 1), {
  currencyMark: undefined,
  paymentName: undefined,
  notes: undefined,
  createUser: undefined,
  counterofferDTOList: [],
});
// Strips the first line of the inquiry entered just above, which is at the front of the list.
Object.assign(inquiries[0]!.inquiryAndOfferItemDTOList[0]!, { packingUnitDTO: undefined, productImg: undefined, className: undefined });
