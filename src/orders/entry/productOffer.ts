import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { onlyPacking, type PackingChoice, packingChoices } from '../goods/packing';
import type { PolicyOption, Product } from './orderSide';
import type { PartnerTerms } from './PartnerTerms';

/** What a product is offered with, from when it is chosen until it is a line of the order. */
export interface ProductOffer {
  product?: Product;
  packings: PackingChoice[];
  /** The chosen packing, level by level. */
  chain: PackingChoice[];
  /** The price that was paid last. */
  price: string;
  policies: PolicyOption[];
}

export const noOffer: ProductOffer = { packings: [], chain: [], price: '', policies: [] };

/** What fails is told and counts as nothing offered. */
export async function otherwise<Value>(answer: Promise<Value>, value: Value): Promise<Value> {
  try {
    return await answer;
  } catch (message) {
    unit.Toast.show(message);
    // oxlint-disable-next-line local/unknown-is-not-none -- only for what an order can do without.
    return value;
  }
}

/** Fails without the packings: nobody could say how much is ordered. */
export async function loadOffer({ side, partner, hasPolicies }: PartnerTerms, product: Product): Promise<ProductOffer> {
  const [units, price, policies] = await Promise.all([
    side.packings(partner, product),
    otherwise(side.lastPrice(partner, product), ''),
    hasPolicies ? otherwise(side.policies(partner, product), []) : [],
  ]);
  const packings = packingChoices(units);
  return { product, packings, chain: onlyPacking(packings), price: String(price ?? ''), policies };
}

/** The unit in which the quantity counts. */
export const unitOfOffer = ({ product, chain }: ProductOffer): string => chain.at(-1)?.bigUnitName ?? getBaseUnitName(product);
