/*
 * Manages purchases of fixed assets, from the form to the entry in the asset ledger. purchaseOf
 * works out the subject, the tax rate and the taxes from the offered product, enterPurchase adds a
 * number and an author to make a draft, and receivePurchase creates the ledger asset and links it
 * to the purchase. The first purchases take the same path when the module loads, and those that
 * wait for use are received at the end.
 */
import type { AssetPurchaseBill, PurchaseState } from '@/api/records/finance/fixedAssets';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { enterAsset, offeredAssets } from './assets';
import { sellers } from '../issuing/forklift';
import { type Body, idsAfter, refuse } from '../record';

export type StoredPurchase = AssetPurchaseBill &
  Body & { buyId: string; orderNo: string; assetsBuyStatus: PurchaseState; createUser: string };

const nextId = idsAfter(89_100);

/** The form data of a purchase, with the values that follow from the product, and the taxes on houses. */
export function purchaseOf({ productId, taxArea, buyPrice, providerId, providerName, connectionFlag }: Body): Body {
  // refuse has to end the call here, because the next line takes the offer apart.
  const offered = offeredAssets.find((product) => product.productId === String(productId)) ?? refuse('该商品已停售，请重新选择');
  const { productName, taxRate, subjectId, subjectName, assetsCategory } = offered;
  const isHouse = assetsCategory === 'HOUSE';
  // Rounds to cents. A house for 3,680,000 gives a deedTax of 110,400 and a stampTax of 1,840.
  const share = (rate: number): number => Number(math.multiply(buyPrice, rate).toFixed(2));
  // Only the fields listed here survive, so a form can't set the tax rate, the subject or the
  // state of a purchase.
  return {
    productId,
    subjectId,
    providerId,
    providerName,
    connectionFlag,
    buyPrice: Number(buyPrice),
    assetsList: [{ productName, taxArea, taxRate, subjectName }],
    deedTax: isHouse ? share(0.03) : 0,
    stampTax: share(5e-4),
  };
}

/**
 * purchaseOf may be spread last because it returns none of the fields set above it. If it ever
 * did, the form data would replace the id or the state.
 */
export function enterPurchase(body: Body, createUser: string, date = new Date()): StoredPurchase {
  const buyId = nextId();
  return {
    buyId,
    orderNo: billNumber('GDCG', buyId.slice(-4), date),
    assetsBuyStatus: 'WAIT_SUBMIT' as PurchaseState,
    createUser,
    createDate: dateTime(date),
    ...purchaseOf(body),
  };
}

/** Enters a purchased asset in the ledger. It is not used yet. */
export function receivePurchase(purchase: StoredPurchase): void {
  const { productId, providerName, buyPrice, assetsList } = purchase;
  // The product must still be among the offered assets, or this throws after the purchase was
  // accepted.
  const { assetsCategory } = offeredAssets.find((product) => product.productId === String(productId))!;
  const [asset] = assetsList ?? [];
  // The ledger value is the price alone, without deedTax and stampTax. No depreciation term is
  // given, so the asset keeps its full value until startAsset sets one.
  const entered = { assetsName: asset?.productName, subjectName: asset?.subjectName, assetsCategory, providerName, originValue: buyPrice };
  // The state matches the one that enterAsset gives a new asset by default, and fixedId leads from
  // the purchase to the ledger.
  Object.assign(purchase, { assetsBuyStatus: 'WAITUSE', fixedId: enterAsset(entered).fixedId });
}

const enter = (productId: string, buyPrice: number, days: number, state: PurchaseState, more: Body = {}): StoredPurchase => {
  const [supplier] = sellers;
  // The offered houses have ids below 8804, and only they get an area.
  const taxArea = Number(productId) < 8804 ? 1280.5 : undefined;
  const given = {
    productId,
    buyPrice,
    taxArea,
    providerId: supplier!.relationId,
    providerName: supplier!.shortname,
    connectionFlag: 'no_connect',
  };
  const purchase = enterPurchase(given, 'wangfang', daysAgo(days, '10:10'));
  // The three states that follow an approval need a decision on record, dated one day after the
  // entry.
  if (['APPROVE', 'WAITUSE', 'USING'].includes(state)) decide(purchase.orderNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (state === 'CANCEL') decide(purchase.orderNo, approver, 'Already_Fail', daysAgo(days - 1), '本年度预算已用完');
  // The extra fields replace computed ones, so that a draft can lack its taxes or its list of
  // assets.
  return Object.assign(purchase, { assetsBuyStatus: state, ...more });
};

const instalments = { payCondition: 'PERIODPAYMONEY', payStatus: 'WAIT' };

/**
 * Where a purchase is paid in instalments, they add up to the price: 260,000 and 600,000 make
 * 860,000, and 120,000, 100,000 and 200,000 make 420,000. A deposit isn't part of that sum.
 */
export const purchases: StoredPurchase[] = [
  enter('8801', 3_680_000, 0, 'WAIT_SUBMIT'),
  enter('8804', 860_000, 1, 'WAIT_SUBMIT', {
    ...instalments,
    firstDate: inDays(10),
    firstMoney: 26e4,
    secondDate: inDays(70),
    secondMoney: 6e5,
    deposit: 2e4,
    sellInfoId: '89001',
  }),
  // The server leaves out the empty fields of a draft.
  enter('8807', 12_800, 2, 'WAIT_SUBMIT', { assetsList: undefined, providerName: undefined, deedTax: undefined, stampTax: undefined }),
  enter('8806', 186_000, 5, 'ALREADY_REJECT'),
  enter('8803', 420_000, 3, 'WAIT', {
    ...instalments,
    firstDate: inDays(5),
    firstMoney: 12e4,
    secondDate: inDays(35),
    secondMoney: 1e5,
    lastDate: inDays(95),
    lastMoney: 2e5,
  }),
  // A record that another user has to approve
  enter('8805', 268_000, 4, 'WAIT', { isAudit: false, isStart: false }),
  enter('8802', 9_200_000, 12, 'APPROVE', { payCondition: 'GOODSPAYMONEY', days: 30, payStatus: 'PARTPAY' }),
  enter('8801', 3_500_000, 30, 'WAITUSE', { contractNo: 'FC2026-0318', payCondition: 'HAVEMONEYORDER', payStatus: 'FINISH' }),
  enter('8804', 830_000, 90, 'USING', { contractNo: 'SB2026-0102', payCondition: 'HAVEMONEYGOODS', payStatus: 'FINISH' }),
  enter('8805', 255_000, 60, 'CANCEL', { deleteSign: true }),
  enter('8807', 9900, 70, 'CANCEL'),
];
// These purchases need a ledger asset behind them, so they go through the same function as later
// ones. Their state stays the same, and they gain a fixedId.
purchases.filter(({ assetsBuyStatus }) => assetsBuyStatus === 'WAITUSE').forEach(receivePurchase);
