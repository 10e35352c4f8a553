import type { InquiryQuery } from '@/api/records/trade/inquiries';
import {
  addInquiry,
  conclude,
  counterOffer,
  findInquiry,
  inquiries as rows,
  offer,
  type StoredInquiry,
  toOrder,
} from '../../world/trade/inquiries';
import { search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const fitting = ({ orderStatus, customerId, productId }: InquiryQuery): StoredInquiry[] =>
  search(rows, { orderStatus, customerId }).filter(
    ({ inquiryAndOfferItemDTOList: items }) => !productId || items.some((item) => item.productId === productId),
  );

/** Inquiries from foreign customers. */
export const inquiries = {
  vodidiInternational: {
    inquiryAndOfferPage: (asked) => page(fitting(asked), asked),
    listInquiryAndOfferCustomerNamePage: ({ customerName, ...asked }: Body) =>
      page(search(unique(fitting(asked as InquiryQuery), 'customerId'), { customerName }), asked),
    listInquiryAndOfferProductNamePage: ({ productName, ...asked }: Body) => {
      const products = fitting(asked as InquiryQuery).flatMap((inquiry) => inquiry.inquiryAndOfferItemDTOList);
      return page(search(unique(products, 'productId'), { productName }), asked);
    },
    getInquiryAndOfferById: ({ inquiryAndOfferId }) => findInquiry(inquiryAndOfferId),
    saveInquiryAndOffer: (entry, userName) => void addInquiry(entry, userName),
    updateInquiryAndOfferByOffer: (entry, userName) => offer(entry, userName),
    updateInquiryAndOfferByCounteroffer: (entry, userName) => counterOffer(entry, userName),
    updateInquiryAndOfferConfirm: ({ inquiryAndOfferIds }) => inquiryAndOfferIds.forEach(conclude),
    updateInquiryAndOfferOrderChange: ({ inquiryAndOfferId }, userName) => toOrder(inquiryAndOfferId, userName),
  },
} satisfies Handlers;
