/*
 * Answers requests about donations through one approval course over the shared donation rows. A
 * form first passes through `entered`, which picks its fields and adds what `donated` derives, and
 * then enters the course as a new or changed row. New rows start as WAIT_SUBMIT, and passed ones
 * are handed on once the decision is made. Two lookups offer goods and units for the form.
 */
import type { DonationEntry } from '@/api/records/administration/donations';
import { currentDonations, donated, donationOf, donations as rows, donationUnits } from '../../world/administration/donations';
import { goods } from '../../world/goods';
import { handOn } from '../../world/laterSteps';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows,
  id: 'donationId',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  kind: {
    type: 'DONATION_FOREIGN',
    name: '捐赠赞助',
    path: 'VodidiControlDonation',
    current: currentDonations,
    opens: ({ status }) => ({ status }),
  },
});

/**
 * Fields not named here are dropped, so a status or sum in the request never reaches the row. The
 * empty `money` must stand before the spread, or it would wipe out a `money` that `donated`
 * returns.
 */
const entered = ({ donationUnitId, donationUnitName, productId, price, number, taxType }: DonationEntry) => ({
  donationUnitId,
  donationUnitName,
  productId,
  price,
  number,
  taxType,
  money: undefined,
  ...donated(productId, number, price),
});

export const donations = {
  vodidiControl: {
    donationForeignList: (asked) => billList(currentDonations())(asked),
    donationForeignAdd: (body, userName) => course.add({ ...donationOf(userName, 'WAIT_SUBMIT', 0), ...entered(body) }),
    donationForeignUpdate: (body) => course.change({ donationId: body.donationId, ...entered(body) }),
    donationForeignSubmit: ({ ids }) => course.submit(ids),
    donationForeignCancel: ({ donationId }) => course.cancel(donationId),
    donationForeignDelete: ({ donationId }) => course.remove(donationId),
    // The decision comes first, so if it throws, nothing is handed on.
    donationForeignAuditList: ({ ids, states, approvalRemark }, userName) => {
      course.decide(ids, states, userName, approvalRemark);
      if (states === 'Already_Audit') ids.map(course.find).forEach(handOn);
    },
    // Forbidden goods are removed before paging; filtering afterwards would leave pages short.
    donationForeignProductList: ({ productName: typed, ...asked }) => {
      const offered = search(goods, { productName: typed }).filter(({ isForbidden }) => !isForbidden);
      return page(
        offered.map(({ productId, productName, baseUnitName: unitName, unitType }) => ({ productId, productName, unitName, unitType })),
        asked,
      );
    },
    donationForeignUnitList: ({ unitName, ...asked }) => page(search(donationUnits, { unitName }), asked),
  },
} satisfies Handlers;
