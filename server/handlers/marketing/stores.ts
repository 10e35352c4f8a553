/*
 * Serves stores, the products they sell with prices and discounts, and three types of promotions.
 * All promotions live in one array, and a type is recognised by which id field is filled. The
 * methods for promotions are therefore written once and made three times, then listed under the
 * names that the client calls. Prices and discounts likewise share one record per store product.
 */
import type { Promotion, PromotionApproval, PromotionEntry, PromotionId, PromotionQuery } from '@/api/records/marketing/stores';
import { approvePromotion, changePromotion, findPromotion, promote, promotions } from '../../world/marketing/promotions';
import {
  changeStore,
  closeStore,
  commonUnits,
  findStoreProduct,
  openStore,
  settle,
  storeProducts,
  stores as allStores,
} from '../../world/marketing/stores';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** The methods for one type of promotions. `id` is the field that holds the ids of this type. */
const kept = (id: keyof PromotionId) => ({
  // A promotion belongs to this type if its id field is filled; the other types in the array are
  // skipped before the search.
  list: (body: PromotionQuery) =>
    page(
      search(
        promotions.filter((promotion) => promotion[id]),
        body,
      ),
      body,
    ),
  // The id field is checked along with applyNo, so a number of another type finds nothing and
  // gives undefined.
  one: ({ applyNo }: Pick<Promotion, 'applyNo'>) => promotions.find((promotion) => promotion[id] && promotion.applyNo === applyNo),
  add: (body: PromotionEntry) => void promote(id, body),
  change: (body: PromotionEntry) => changePromotion(id, body),
  // What remains after the result and the remark are taken out is the id, which findPromotion
  // uses. The promotion has to be PENDING.
  approve: ({ approvalStatus, approvalRemark, ...ids }: PromotionApproval, userName: string) =>
    approvePromotion(findPromotion(id, ids, 'PENDING'), approvalStatus, userName, approvalRemark),
  // A pending promotion becomes EXPIRED here, the state that remove asks for. Cancelling thus
  // comes before removing.
  cancel: (ids: PromotionId) => void (findPromotion(id, ids, 'PENDING').tabValue = 'EXPIRED'),
  // indexOf needs the very object that is stored in promotions, which findPromotion has to return.
  remove: (ids: PromotionId) => void promotions.splice(promotions.indexOf(findPromotion(id, ids, 'EXPIRED')), 1),
});

/**
 * Each call binds the methods to one id field. The client's names for them are uneven: delete2,
 * for instance, removes a reduction and delete3 an order gift.
 */
const reductions = kept('fullSubtractId');
const gifts = kept('buySendId');
const orderGifts = kept('fullSendId');

/** The company's stores, with their products, discounts and promotions. */
export const stores = {
  vodidiSale: {
    getStorePage: (body) => page(search(allStores, body), body),
    saveStore: (body) => void openStore(body),
    updateStore: (body) => {
      // Products and promotions carry their own copy of the store's name, so a new name has to be
      // written to them too. Otherwise their lists would go on showing the old one.
      const { storeId, storeName } = changeStore(body);
      for (const each of [...storeProducts, ...promotions]) if (each.storeId === storeId) each.storeName = storeName;
    },
    deleteStore: ({ storeId }) => closeStore(storeId),
    // With discountFlag set, rows without a discountRate are left out, and a rate of 0 counts as
    // none. The product name is nested in productDTO, so it is compared here and not by the
    // search; a row without productDTO passes only if no name is asked for.
    getStoreMerchandisePage: ({ discountFlag, productName = '', ...body }) =>
      page(
        search(storeProducts, body).filter(
          ({ discountRate, productDTO }) => (!discountFlag || discountRate) && (productDTO?.productName ?? '').includes(productName),
        ),
        body,
      ),
    getStoreMerchandiseUnit: ({ productIds }) => commonUnits(productIds),
    // Price and discount go through the same settle call, and its second argument tells which of
    // the two is set.
    saveStoreMerchandise: ({ price, ...body }) => settle(body, { price }),
    updateStoreMerchandise: ({ storeMerchandiseId, price }) => void (findStoreProduct(storeMerchandiseId).price = price),
    // The record holds both the price and the discountRate, so deleting it removes both.
    deleteStoreMerchandise: ({ storeMerchandiseId }) =>
      void storeProducts.splice(storeProducts.indexOf(findStoreProduct(storeMerchandiseId)), 1),
    // The discount counterpart of saveStoreMerchandise; the price is not part of what it sets.
    saveStoreDiscount: ({ discountRate, ...body }) => settle(body, { discountRate }),
    updateStoreDiscount: ({ storeMerchandiseId, discountRate }) => void (findStoreProduct(storeMerchandiseId).discountRate = discountRate),
    fullSubtractPage: reductions.list,
    fullSubtractDetail: reductions.one,
    fullSubtract: reductions.add,
    fullSubtractUpdate: reductions.change,
    fullSubtractApproval: reductions.approve,
    fullSubtractCancel: reductions.cancel,
    delete2: reductions.remove,
    buySendPage: gifts.list,
    buySendDetail: gifts.one,
    buySend: gifts.add,
    update2: gifts.change,
    buySendApproval: gifts.approve,
    buySendCancel: gifts.cancel,
    buySendDelete: gifts.remove,
    fullSendPage: orderGifts.list,
    fullSendDetail: orderGifts.one,
    fullSend: orderGifts.add,
    fullSendUpdate: orderGifts.change,
    fullSendApproval: orderGifts.approve,
    fullSendCancel: orderGifts.cancel,
    delete3: orderGifts.remove,
  },
} satisfies Handlers;
