import type { OfferedProduct } from '@/api/records/purchasing/demands';
import type { Promotion, PromotionEntry, Reduction, Store, StoreProduct } from '@/api/records/marketing/stores';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, DateRange, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName } from '@/core/productTexts';
import { isNumber } from '@/vocabulary/quantities';
import { daysOf } from '../policies/period';
import { namedStore, packedName } from './storeLookups';

/** The values of the forms for all kinds of promotions. */
export interface PromotionForm {
  storeName?: Chosen<Store>;
  product?: Chosen<StoreProduct>;
  giveProduct?: Chosen<OfferedProduct>;
  date?: DateRange;
  /** `full` is the amount of an order, `main` the number of products. From there on, the customer gets `give` products as a gift. */
  full?: Choice;
  main?: Choice;
  give?: Choice;
}

/** A step of a discount, as it is typed. */
export interface Tier {
  full: string;
  reduce: string;
}

export interface EnteredPromotion {
  values: PromotionForm;
  tiers: Tier[];
}

/** An existing promotion, as the dialog holds it. */
export interface GivenPromotion {
  values: GivenValues<PromotionForm>;
  tiers: Tier[];
}

const noTier: Tier = { full: '', reduce: '' };

/** The steps of a promotion, filled up with empty ones to three. */
export const tiersOf = (list?: Reduction[]): Tier[] =>
  [0, 1, 2].map((place) => {
    const { fullPrice, subtractPrice } = list?.[place] ?? {};
    return { ...noTier, full: String(fullPrice ?? ''), reduce: String(subtractPrice ?? '') };
  });

const isFilled = ({ full, reduce }: Tier): boolean => Number(full) !== 0 && Number(reduce) !== 0;

const isEmpty = ({ full, reduce }: Tier): boolean => Number(full) === 0 && Number(reduce) === 0;

/** Whether a step can be typed: the one before it is complete, or it holds something, which is sent unless it is taken out. */
export const isOpen = (tiers: Tier[], place: number): boolean => place === 0 || isFilled(tiers[place - 1]!) || !isEmpty(tiers[place]!);

/** The steps as they are sent. Throws what is wrong with them, for example if only one of two values was typed. */
export function reductions(tiers: Tier[]): Reduction[] {
  // "9." counts as 9: it was meant to become 9.5.
  if (tiers.some((tier) => !isFilled(tier) && !isEmpty(tier))) throw '请填写活动规则';
  const typed = tiers.filter(isFilled).map(({ full, reduce }) => [full, reduce].map((text) => text.trim().replace(/\.$/, '')));
  if (!typed.length) throw '请填写活动规则';
  if (!typed.flat().every((text) => isNumber(text, { decimals: 2 }))) throw '活动规则请输入大于0的金额，最多保留2位小数';
  const steps = typed.map(([fullPrice, subtractPrice]) => ({ fullPrice: Number(fullPrice), subtractPrice: Number(subtractPrice) }));
  if (steps.some(({ fullPrice, subtractPrice }) => subtractPrice >= fullPrice)) throw '减免金额要小于订单金额';
  return steps;
}

/** The fields that all promotions have: the store, the period, and the product with its pack. */
export const commonBody = ({ storeName, product, date }: PromotionForm): PromotionEntry => ({
  storeId: storeName?.value as string,
  storeName: storeName?.storeName,
  storeMerchandiseId: product?.storeMerchandiseId,
  startDate: `${date?.startTime} 00:00:00`,
  endDate: `${date?.endTime} 23:59:59`,
  ...(product?.packingName && {
    packingInfoId: product.packingInfoId,
    packingName: product.packingName,
    packageValue: product.packageValue,
  }),
});

export function givenPromotion(promotion: Promotion): GivenPromotion {
  const { productDTO, masterProductDTO, sendProductDTO, sendProductId } = promotion;
  const { storeMerchandiseId, packingInfoId, packingName, packageValue } = promotion;
  const product = productDTO ?? masterProductDTO;
  return {
    values: {
      storeName: namedStore(promotion),
      product: namedChoice(packedName(product, promotion), storeMerchandiseId, {
        storeMerchandiseId,
        packingInfoId,
        packingName,
        packageValue,
        productId: promotion.productId ?? promotion.masterProductId,
      }),
      giveProduct: namedChoice(getDistinctProductName(sendProductDTO), sendProductId, { productId: sendProductId }),
      date: daysOf({ startDate: promotion.eventStart, endDate: promotion.eventEnd }),
      full: promotion.fullPrice,
      main: promotion.buyNum,
      give: promotion.sendRatio,
    },
    tiers: tiersOf(promotion.fullSubtractNoList),
  };
}
