/*
 * Handles intangible assets in two parallel approval courses, one for rights the company registers
 * and one for those it buys. Both go from entry through approval to Register, the state in which
 * the certificate's data is stored and renewal is possible. Registrations also involve money:
 * their approval and any renewal with a fee pass through `payFor`, while the purchase handlers
 * here don't call it.
 */
import {
  currentRegistrations,
  enterPurchase,
  enterRegistration,
  intangiblePurchases,
  payFor,
  priced,
  registrations,
} from '../../world/administration/intangibles';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { type Body, type Handlers, refuse } from '../handler';
import { oneOf } from './ownedLists';

const usual = {
  id: 'propertyRightId',
  billNo: 'billNo',
  state: 'state',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
} as const;
/**
 * Passes the type of the asset under the key `_type` to the page that opens the bill.
 */
const ofType = ({ type }: { type?: string }) => ({ _type: type });
const own = approvedBills({
  rows: registrations,
  ...usual,
  kind: { type: 'PROPERTY_RIGHT_REGISTER', name: '无形资产注册', path: 'VodidiControlIntangibleRegister', opens: ofType },
});
const bought = approvedBills({
  rows: intangiblePurchases,
  ...usual,
  kind: { type: 'PROPERTY_RIGHT_BUY', name: '无形资产购买', path: 'VodidiControlIntangiblePurchase', opens: ofType },
});

const moved = '单据状态已变更，请刷新后重试';

/** The states under those tabs that have several. */
const states = { Wait_Audit: ['Wait_Audit', 'Wait_Up_Audit'], Wait_Renew: ['Split', 'Split_Invalid', 'pay_wait'] };

/**
 * A tab with several states is widened to all of them: Wait_Audit also finds Wait_Up_Audit. Other
 * states go through unchanged, and a missing one stays undefined.
 */
const inTab = (rows: Body[], { state, ...asked }: Body) =>
  billList(rows, 'state')({ ...asked, state: states[state as keyof typeof states] ?? state });
/**
 * Uses the same tab filter as the lists, so the names offered match the rows shown.
 */
const names = (rows: Body[], { selectData, ...asked }: Body) => inTab(rows, { ...asked, propertyRightName: selectData });

/** Intangible assets: brands, patents, software. */
export const intangibles = {
  vodidiControl: {
    propertyRightRegisterList: (asked) => inTab(currentRegistrations(), asked),
    propertyRightRegisterDetail: (asked) => oneOf(currentRegistrations(), 'propertyRightId', asked),
    getPropertyRightNameSelect: (asked) => names(currentRegistrations(), asked),
    // The values from `priced` come after the form's and replace them; an update does the same, so
    // both stay consistent.
    propertyRightRegisterAdd: (entry, userName) => own.add(enterRegistration({ ...entry, ...priced(entry) }, userName)),
    propertyRightRegisterUpdate: (entry) => own.change({ ...entry, ...priced(entry) }),
    propertyRightRegisterSubmit: ({ ids }) => own.submit(ids),
    propertyRightRegisterCancel: ({ propertyRightId }) => own.revoke(propertyRightId),
    propertyRightRegisterDel: ({ propertyRightId }) => own.remove(propertyRightId),
    // The payment is made in the name of the one who entered the asset, not of the approver, and
    // follows the decision for each id.
    propertyRightRegisterAuditBatch: ({ ids, flag, approvalRemark }, userName) => {
      own.decide(ids, flag, userName, approvalRemark);
      if (flag === 'Already_Audit') ids.map(own.find).forEach((asset) => payFor({ asset }, asset.createUser));
    },
    // The certificate can be stored once, since the state then is no longer Already_Audit.
    propertyRightRegisterRegister: ({ propertyRightId, ...certificate }) => {
      const asset = own.find(propertyRightId);
      if (asset.state !== 'Already_Audit') refuse(moved);
      Object.assign(asset, certificate, { state: 'Register' });
    },
    propertyRightRegisterRenew: ({ propertyRightId, registerMoney, ...renewal }, userName) => {
      const asset = own.find(propertyRightId);
      if (asset.state !== 'Register') refuse(moved);
      // Dates are compared as texts, which needs a format that sorts by time, such as year first.
      // The same day is allowed, and without an old end any start passes.
      if (String(renewal.registerStartTime) < String(asset.registerEndTime ?? '')) refuse('新有效期不能早于原有效期');
      // A fee of 500 sets pay_wait and gives the new period to `payFor`, leaving the old dates on
      // the asset. With 0 the asset stays in Register and takes the new period at once.
      Object.assign(asset, priced({ registerMoney }), { registerMoney, state: Number(registerMoney) ? 'pay_wait' : 'Register' });
      if (Number(registerMoney)) payFor({ asset, renewal }, userName);
      else Object.assign(asset, renewal);
    },

    propertyRightBuyList: (asked) => inTab(intangiblePurchases, asked),
    propertyRightBuyDetail: (asked) => oneOf(intangiblePurchases, 'propertyRightId', asked),
    getPropertyRightNameSelectGm: (asked) => names(intangiblePurchases, asked),
    propertyRightBuyAdd: (entry, userName) => bought.add(enterPurchase(entry, userName)),
    propertyRightBuyUpdate: bought.change,
    propertyRightBuySubmit: ({ ids }) => bought.submit(ids),
    propertyRightBuyCancel: ({ propertyRightId }) => bought.revoke(propertyRightId),
    propertyRightBuyDel: ({ propertyRightId }) => bought.remove(propertyRightId),
    // Nothing further is done here after a purchase is approved.
    propertyRightBuyAuditBatch: ({ ids, flag, approvalRemark }, userName) => bought.decide(ids, flag, userName, approvalRemark),
    propertyRightBuyBuy: ({ propertyRightId, ...certificate }) => {
      const asset = bought.find(propertyRightId);
      if (asset.state !== 'Already_Audit') refuse(moved);
      Object.assign(asset, certificate, { state: 'Register' });
    },
    // The request spells these keys with a capital letter, so they are renamed to match the stored
    // ones. No fee is involved, so the period changes at once and the state stays Register.
    propertyRightBuyRenew: ({ propertyRightId, RegisterStartTime: registerStartTime, RegisterEndTime: registerEndTime }) => {
      const asset = bought.find(propertyRightId);
      if (asset.state !== 'Register') refuse(moved);
      Object.assign(asset, { registerStartTime, registerEndTime });
    },
  },
} satisfies Handlers;
