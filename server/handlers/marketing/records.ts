/*
 * Handles subsidies, cut bills and gifts for customers, plus the goods that can be chosen for
 * them. Lists share one helper for searching, the period and paging. Single records are found by
 * id in the shared arrays and changed in place. Subsidies also depend on their state, which
 * decides whether they can be edited, cancelled or deleted.
 */
import type { WrittenDate } from '@/core/unit/dates';
import { goods } from '../../world/goods';
import {
  adSubsidies,
  approveSubsidy,
  changeCutBill,
  cutBills,
  enterCutBill,
  findCutBill,
  findGift,
  findSubsidy,
  gifts,
  giftOf,
  give,
  requestSubsidy,
  submitSubsidy,
} from '../../world/marketing/records';
import { isWithin, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/**
 * The same body serves three purposes: its fields filter the rows, its period is checked against
 * createDate, and its paging values cut out the page.
 */
const listed = <Row extends { createDate?: WrittenDate }>(rows: Row[], body: Body) => page(search(rows, body).filter(isWithin(body)), body);

/** Subsidies for customers. */
export const subsidies = {
  product: {
    // Name and code are joined, so one query can match either: 'A1' finds a product with the code
    // 'A1' whatever its name. Forbidden goods are left out.
    getDealProductList: ({ queryParam = '', ...body }) =>
      page(
        goods.filter(({ isForbidden, productName, productCode }) => !isForbidden && `${productName}${productCode}`.includes(queryParam)),
        body,
      ),
  },
  vodidiSale: {
    getAdSubsidyPage: (body) => listed(adSubsidies, body),
    getAdSubsidyDetail: ({ billNo }) => adSubsidies.find((subsidy) => subsidy.billNo === billNo),
    saveAdSubsidy: (body) => void requestSubsidy(body),
    // The values are written into the stored subsidy, which has to be in Wait_Submit.
    updateAdSubsidy: (body) => void Object.assign(findSubsidy(body.id, 'Wait_Submit'), body),
    submitAdSubsidy: ({ id }) => submitSubsidy(id),
    approveAdSubsidy: ({ id, auditState, approvalRemark }, userName) => approveSubsidy(id, userName, auditState, approvalRemark),
    // Cancelling leads to Already_Fail, the one state from which the next method deletes. A
    // waiting subsidy therefore has to be cancelled first.
    cancelAdSubsidy: ({ id }) => void (findSubsidy(id, 'Wait_Submit', 'Wait_Audit').tabValue = 'Already_Fail'),
    // indexOf compares by identity, so findSubsidy has to return the stored object itself and not
    // a copy.
    deleteAdSubsidy: ({ id }) => void adSubsidies.splice(adSubsidies.indexOf(findSubsidy(id, 'Already_Fail')), 1),
    getCutBillPage: (body) => listed(cutBills, body),
    getCutBillDetail: ({ id }) => findCutBill(id),
    saveCutBill: (body) => enterCutBill(body),
    updateCutBill: ({ id, price }) => changeCutBill(id, price),
    deleteCutBill: ({ id }) => {
      // The price is set to 0 while the bill is still in the list, since changeCutBill gets
      // nothing but the id to work with.
      changeCutBill(id, 0);
      cutBills.splice(cutBills.indexOf(findCutBill(id)), 1);
    },
    getGiftPage: (body) => listed(gifts, body),
    getGiftDetail: ({ id }) => findGift(id),
    saveGift: (body) => give(body),
    // giftOf builds the values from the request, and assigning them keeps the stored object and
    // any field that giftOf does not set.
    updateGift: (body) => void Object.assign(findGift(body.id), giftOf(body)),
    deleteGift: ({ id }) => void gifts.splice(gifts.indexOf(findGift(id)), 1),
  },
} satisfies Handlers;
