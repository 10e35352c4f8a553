import { getBaseUnitName } from '@/core/productTexts';
import { onlyPacking, type PackingChoice, packingChoices } from '../goods/packing';
import type { PolicyOption, Product } from './orderSide';
import type { PartnerTerms } from './PartnerTerms';

/** What a product is offered with, from when it is chosen until it is a line of the order. */
export interface ProductOffer {
  product?: Product;
  packings: PackingChoice[];
  /** The chosen packing, level by level. */
  chain: PackingChoice[];
  policies: PolicyOption[];
}

export const noOffer: ProductOffer = { packings: [], chain: [], policies: [] };

/** Fails without the packings, as nobody could say how much is ordered, and without the policies, as the order would cost more. */
export async function loadOffer({ side, partner, hasPolicies }: PartnerTerms, product: Product): Promise<ProductOffer> {
  const [units, policies] = await Promise.all([side.packings(partner, product), hasPolicies ? side.policies(partner, product) : []]);
  const packings = packingChoices(units);
  return { product, packings, chain: onlyPacking(packings), policies };
}

/** The unit in which the quantity counts. */
export const unitOfOffer = ({ product, chain }: ProductOffer): string => chain.at(-1)?.bigUnitName ?? getBaseUnitName(product);
