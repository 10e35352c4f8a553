import { call } from '@/api/endpoint';
import type { Inquiry, InquiryState } from '@/api/records/trade/inquiries';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { adding, free } from '@/documents/usual';
import { inquirySide } from '../entry/entrySides';
import { TradeOrderDialog } from '../entry/TradeOrderDialog';
import { partyOwner } from '../kit/partyOwner';
import { InquiryBody } from './InquiryBody';
import { formatItem, latestCounterOffer, latestItems } from './inquiryStates';
import { OfferDialog } from './OfferDialog';
import { counterOfferEntry, inquiryEntry, latestTerms, offerEntry } from './offers';

const enter = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(TradeOrderDialog, { side: inquirySide, rel: permissions.perSearchRel }),
  send: ({ head, lines }) => call(vodidiInternational.saveInquiryAndOffer, inquiryEntry(head, lines)),
});

const offer = operation({
  ...free,
  title: '报盘',
  ask: (inquiry: Inquiry) => dialog(OfferDialog, { inquiry }),
  send: (inquiry, { lines }) => call(vodidiInternational.updateInquiryAndOfferByOffer, offerEntry(inquiry, lines)),
});

const counter = operation({
  ...free,
  title: '还盘',
  type: 'white',
  stays: true,
  ask: async (inquiry: Inquiry, { permissions: { perSearchRel: rel } }) =>
    dialog(OfferDialog, { inquiry, terms: await latestTerms(inquiry, rel) }),
  send: (inquiry, { head, lines }) =>
    call(vodidiInternational.updateInquiryAndOfferByCounteroffer, counterOfferEntry(inquiry, head, lines)),
});

const conclude = operation({
  ...free,
  title: '结束洽谈',
  // Ending the talks means to accept the last prices, so the inquiry must still be as the user has read it.
  isVerdict: true,
  ask: '您确认交易洽谈结束了吗？',
  send: ({ inquiryAndOfferId }: Inquiry) =>
    call(vodidiInternational.updateInquiryAndOfferConfirm, { inquiryAndOfferIds: [inquiryAndOfferId] }),
});

const order = operation({
  ...free,
  title: '转订单',
  ask: '是否确认转订单？',
  send: ({ inquiryAndOfferId }: Inquiry) => call(vodidiInternational.updateInquiryAndOfferOrderChange, { inquiryAndOfferId }),
});

const searchFields = (orderStatus: InquiryState) => (): FormField[] => {
  const more = () => ({ orderStatus });
  const { listInquiryAndOfferCustomerNamePage, listInquiryAndOfferProductNamePage } = vodidiInternational;
  const customers = choices(listInquiryAndOfferCustomerNamePage, 'customerName', 'customerId', more);
  const products = choices(listInquiryAndOfferProductNamePage, 'productName', 'productId', more);
  return [
    choiceField('客户名称', 'customer', 'customerName', customers),
    { ...choiceField('商品名称', 'product', 'productName', products), within: { row: 'customer', as: 'customerId' } },
  ];
};

const inState = (title: string, state: InquiryState, operations: Operation<Inquiry>[] = []) =>
  tab<Inquiry>({
    title,
    value: state,
    operations,
    list: call(vodidiInternational.inquiryAndOfferPage, { orderStatus: state }),
    detail: ({ inquiryAndOfferId }) => call(vodidiInternational.getInquiryAndOfferById, { inquiryAndOfferId }),
    search: searchFields(state),
    searchNames: { customer: 'customerId', product: 'productId' },
    owner: partyOwner,
    caption: ({ inquiryNo }) => ({ left: `询盘单号：${inquiryNo || '-'}` }),
    lines: (inquiry) => latestItems(inquiry).map((line) => formatItem(line, inquiry, state)),
    facts: (inquiry) => {
      const { transactionTerms, paymentType } = { ...inquiry, ...latestCounterOffer(inquiry) };
      return [
        ['交易条件', transactionTerms],
        ['付款条件', paymentType],
      ];
    },
    onDetail: { complete: withMakers },
    Body: InquiryBody,
  });

/** Inquiries of customers abroad, until they become orders. */
export const inquiries: Kind<Inquiry> = {
  title: '询盘报盘',
  add: enter,
  tabs: [
    inState('询盘', 'INQUIRY', [offer]),
    inState('报盘/还盘', 'OFFER_COUNTEROFFER', [counter, conclude]),
    inState('已确认', 'CONFIRM', [order]),
    inState('已失效', 'EXPIRED'),
  ],
};
