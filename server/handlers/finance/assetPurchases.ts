/*
 * Takes purchases of fixed assets from entry through approval and receipt to use. `course` handles
 * the approval steps, while `purchaseIn` guards others by refusing a purchase in the wrong state.
 * The methods for payment terms and deposits work only while a purchase is in one of the `entered`
 * states. Later, `buy` needs an approved purchase, and `use` one in `WAITUSE`.
 */
import { startAsset } from '../../world/finance/assets';
import { enterPurchase, purchaseOf, purchases, receivePurchase, type StoredPurchase } from '../../world/finance/assetPurchases';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';
import { depositWithin } from '../../world/deposits';
import { noAssetPayments } from '../../world/leftOut';

const course = approvedBills({
  rows: purchases,
  id: 'buyId',
  billNo: 'orderNo',
  state: 'assetsBuyStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
  kind: { type: 'FIXED_ASSETS_PURCHASE', name: '固定资产采购', path: 'VodidiAssetsPurchase' },
});

/**
 * A purchase matches `productName` if at least one of its assets contains it; a purchase without
 * `assetsList` then drops out.
 */
const purchasesFor = ({ assetsBuyStatus, productName = '', ...asked }: Body) =>
  search(purchases, { ...asked, assetsBuyStatus: withRejected(assetsBuyStatus) })
    .filter(isWithin(asked))
    .filter(({ assetsList }) => !productName || assetsList?.some((asset) => asset.productName?.includes(productName)));

/** Finds a purchase that is in one of the given states. */
function purchaseIn({ buyId }: Body, ...states: string[]): StoredPurchase {
  const purchase = course.find(buyId);
  return states.includes(purchase.assetsBuyStatus) ? purchase : refuse('单据状态已变更，请刷新后重试');
}
const entered = ['WAIT_SUBMIT', 'ALREADY_REJECT'];

/** Sets the payment terms. They can be added only once, and changed afterwards. */
const settle = (isThere: boolean) => (asked: Body) => {
  const purchase = purchaseIn(asked, ...entered);
  // `payStatus` marks whether terms exist: adding needs it unset, changing needs it set.
  if (Boolean(purchase.payStatus) !== isThere) refuse(isThere ? '付款条件不存在' : '付款条件已存在');
  const { payCondition, goodsPayMoney, periodPayMoney } = asked;
  // The defaults come before the amounts, so the new ones win; a group missing from the request
  // adds nothing.
  Object.assign(purchase, { ...noAssetPayments, payCondition, ...goodsPayMoney, ...periodPayMoney, payStatus: 'WAIT' });
};

/** The purchase of fixed assets, from the application to their use. */
export const assetPurchases = {
  vodidiFixedAssets: {
    purchase: {
      find: (asked: Body) => page(purchasesFor(asked), asked),
      findName: (asked: Body) => {
        // Duplicates are removed after this and before paging, so a page counts distinct names.
        const named = purchasesFor(asked).flatMap(({ assetsList }) => assetsList ?? []);
        return page(unique(named, 'productName'), asked);
      },
      findProviderName: (asked: Body) => page(unique(purchasesFor(asked), 'providerName'), asked),
      add: (body, userName) => course.add(enterPurchase(body, userName)),
      update: ({ buyId, ...body }) => {
        // The old values are read, and the stored deposit is checked against the new price, before
        // `change` saves anything.
        const { buyPrice, payCondition, deposit } = course.find(buyId);
        const changed = purchaseOf(body);
        depositWithin(changed['buyPrice'], deposit);
        // Instalments are dropped when the price changes.
        const isOpen = payCondition === 'PERIODPAYMONEY' && Number(buyPrice) !== changed['buyPrice'];
        // With instalments, a price going from 5000 to 6000 clears `payCondition`; saving 5000
        // again leaves the key out.
        course.change({ buyId, ...changed, ...(isOpen && { payCondition: undefined }) });
      },
      cancel: (asked) => course.revoke(purchaseIn(asked, ...entered, 'WAIT', 'APPROVE').buyId),
      deleteById: ({ buyId }) => course.remove(buyId),
      batchSubmit: ({ ids }) => course.submit(ids),
      batchApprove: ({ ids, status, approvalRemark }, userName) =>
        course.decide(ids, status === 'Already_Ratify' ? 'APPROVE' : 'CANCEL', userName, approvalRemark),
      addPayCondition: settle(false),
      updatePayCondition: settle(true),
      addDeposit: ({ deposit, ...asked }) => {
        const purchase = purchaseIn(asked, ...entered);
        if (purchase.deposit) refuse('订金已存在');
        // The id is the purchase's own with a 9 in front, so `buyId` 120 gives `9120`, and
        // `updateDeposit` asks for it back.
        Object.assign(purchase, { deposit: depositWithin(purchase.buyPrice, deposit), sellInfoId: `9${purchase.buyId}` });
      },
      updateDeposit: ({ deposit, sellInfoId, ...asked }) => {
        const purchase = purchaseIn(asked, ...entered);
        if (String(purchase.sellInfoId) !== String(sellInfoId)) refuse('订金不存在');
        purchase.deposit = depositWithin(purchase.buyPrice, deposit);
      },
      buy: ({ contractNo, propertyNo, ...asked }) => {
        const purchase = purchaseIn(asked, 'APPROVE');
        // The numbers are set first, so `receivePurchase` gets a purchase that has them.
        Object.assign(purchase, { contractNo, propertyNo });
        receivePurchase(purchase);
      },
      use: (asked) => {
        const purchase = purchaseIn(asked, 'WAITUSE');
        // Starting the asset comes first, so a failure leaves the purchase in `WAITUSE`.
        startAsset({ ...asked, fixedId: purchase.fixedId });
        purchase.assetsBuyStatus = 'USING';
      },
    },
  },
} satisfies Handlers;
