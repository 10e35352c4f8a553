/*
 * Keeps promotions of store products in one list in memory, newest first. promote stores an entry
 * as pending and asks for approval at once, so there is no draft; approvePromotion then sets the
 * state that was decided. The three kinds differ in which id field is filled, and the name of that
 * field is passed through the functions. The calls at the end need the products that stores.ts has
 * already put up for sale.
 */
import type { Promotion, PromotionEntry, PromotionId, PromotionState, StoreProduct } from '@/api/records/marketing/stores';
import { askFor, decide, requireAsked, tellAsked } from '../approvals';
import { billNumber, daysAgo, midnightIn } from '../dates';
import { findGoods, plainGoods } from '../goods';
import { idsAfter, refuse } from '../record';
import { findStoreProduct, jiading, minhang, pudong, storeProducts } from './stores';

/** Promotions of stores for large purchases. */

export const promotions: Promotion[] = [];
const nextId = idsAfter(72_000);

const prefixes: Record<keyof PromotionId, string> = { fullSubtractId: 'MJ', buySendId: 'MZ', fullSendId: 'MS' };

const productOf = (id: unknown) => {
  const found = findGoods(id);
  return found && { ...plainGoods(found), materialId: found.productId };
};

/**
 * Stored promotions call the dates eventStart and eventEnd, and moduleId is dropped. An unknown
 * store product is refused by findStoreProduct, whereas goods that are not found just leave their
 * details undefined.
 */
function withNames(entry: PromotionEntry): Promotion {
  const { startDate: eventStart, endDate: eventEnd, moduleId: _moduleId, ...terms } = entry;
  return {
    ...terms,
    eventStart,
    eventEnd,
    baseUnitName: findStoreProduct(entry.storeMerchandiseId).baseUnitName,
    productDTO: productOf(entry.productId),
    masterProductDTO: productOf(entry.masterProductId),
    sendProductDTO: productOf(entry.sendProductId),
  };
}

export function promote(idName: keyof PromotionId, entry: PromotionEntry, date = new Date()): Promotion {
  const id = nextId();
  const promotion: Promotion = {
    ...withNames(entry),
    [idName]: id,
    applyNo: billNumber(prefixes[idName], id.slice(-4), date),
    tabValue: 'PENDING',
  };
  askFor(promotion.applyNo!);
  promotions.unshift(tellAsked(promotion, promotion.applyNo!));
  return promotion;
}

/** Finds a promotion by its id. It must be in the given state. */
export function findPromotion(idName: keyof PromotionId, ids: PromotionId, state: PromotionState): Promotion {
  const found =
    promotions.find((promotion) => promotion[idName] && promotion[idName] === String(ids[idName])) ?? refuse('促销活动不存在或已被删除');
  if (found.tabValue !== state) throw '促销活动的状态已变更，请刷新后重试';
  return found;
}

/**
 * The entry also supplies the id to look for. Only a pending promotion can be changed, and its
 * request for approval stays as it is.
 */
export const changePromotion = (idName: keyof PromotionId, entry: PromotionEntry): void =>
  void Object.assign(findPromotion(idName, entry, 'PENDING'), withNames(entry));

/**
 * The current state is not compared here, so it has to be checked beforehand, as findPromotion
 * does. Any new state but ENABLED is recorded as a failed approval.
 */
export function approvePromotion(promotion: Promotion, tabValue: PromotionState, userName: string, remark = '', date?: Date): void {
  requireAsked(promotion).tabValue = tabValue;
  decide(promotion.applyNo!, userName, tabValue === 'ENABLED' ? 'Already_Ratify' : 'Already_Fail', date, remark);
}

const sold = (storeId: string, productId: string): StoreProduct =>
  storeProducts.find((product) => product.storeId === storeId && product.productId === productId)!;

/**
 * All dates follow from days, the age of the start: 10 means entered 13 days ago, begun 10 days
 * ago and ending 20 days from now, while -2 begins in two days. Below -3, the entry date would lie
 * in the future. The product must be sold at the store, or taking its record apart throws.
 */
function run(idName: keyof PromotionId, storeId: string, productId: string, days: number, terms: Partial<PromotionEntry>): Promotion {
  const { storeName, storeMerchandiseId, packingInfoId, packingName, packageValue } = sold(storeId, productId);
  return promote(
    idName,
    {
      storeId,
      storeName,
      storeMerchandiseId,
      packingInfoId,
      packingName,
      packageValue,
      [idName === 'fullSubtractId' ? 'productId' : 'masterProductId']: productId,
      startDate: midnightIn(-days),
      endDate: `${daysAgo(days - 30).toLocaleDateString('sv')} 23:59:59`,
      ...terms,
    },
    daysAgo(days + 3),
  );
}
const approver = 'chenjing';

approvePromotion(
  run('fullSubtractId', jiading, '7002', 60, { fullSubtractNoList: [{ fullPrice: 2000, subtractPrice: 100 }] }),
  'EXPIRED',
  approver,
  '力度不够',
  daysAgo(61),
);
const steps = [
  [500, 20],
  [1000, 60],
  [3000, 240],
].map(([fullPrice, subtractPrice]) => ({ fullPrice, subtractPrice }));
approvePromotion(run('fullSubtractId', pudong, '7001', 10, { fullSubtractNoList: steps }), 'ENABLED', approver, '', daysAgo(11));
run('fullSubtractId', minhang, '7004', 0, { fullSubtractNoList: steps.slice(0, 1) });
run('fullSubtractId', jiading, '7001', -2, { fullSubtractNoList: steps.slice(0, 2) });
approvePromotion(run('buySendId', jiading, '7003', 12, { buyNum: 5, sendProductId: '7005', sendRatio: 1 }), 'ENABLED', approver);
run('buySendId', pudong, '7001', -1, { buyNum: 10, sendProductId: '7004', sendRatio: 1 });
approvePromotion(run('fullSendId', jiading, '7002', 40, { fullPrice: 800, sendProductId: '7005', sendRatio: 2 }), 'EXPIRED', approver);
/**
 * Cleared only afterwards, since withNames derives the product details and the end date from the
 * entry.
 */
const sparse = run('fullSendId', minhang, '7001', -1, { fullPrice: 1000, sendProductId: '7004', sendRatio: 1 });
Object.assign(sparse, { storeName: undefined, sendProductDTO: undefined, fullPrice: undefined, eventEnd: undefined });
run('fullSendId', pudong, '7003', -3, { fullPrice: 600, sendProductId: '7005', sendRatio: 3 });
