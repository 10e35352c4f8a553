import type { PartyType, TradeParty, TradeProduct } from '@/api/records/trade/foreignTrade';
import { product as productApi } from '@/api/product';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getProductShowName } from '@/core/productTexts';
import { type PackingChoice, packingChoices, textOfPackings } from '@/orders/goods/packing';

/** The settings in which the entries of imports, exports and inquiries differ. */
export interface EntrySide {
  party: { title: string; type: PartyType };
  /** The title of a quantity. */
  noun: '采购量' | '销售量';
  /** The row that can only be filled in after the customer or supplier. */
  afterParty: 'moneyType' | 'goodsMess';
  products: (party: TradeParty | undefined) => ChoiceLoader;
  /** Reads the possible packings of a product. Without it, a product has one packing, and its quantity counts in packs. */
  packings?: (product: TradeProduct, party: TradeParty | undefined, rel: PermissionRecord) => Promise<PackingChoice[]>;
  /** The entry is an inquiry, which asks for the price. Its quantities need not fill packs, and it has a remark. */
  isInquiry?: boolean;
}

/** The name of a product with its packing. */
export function productLabel({ productName, packageValueList, packageJsonValue, packingUnitDTO }: TradeProduct): string {
  const { packageValue, smallUnitName, packingName } = packingUnitDTO ?? {};
  return getProductShowName([productName, packageValueList || textOfPackings(packageJsonValue), packageValue, smallUnitName, packingName]);
}

const queryPackings: EntrySide['packings'] = async ({ productId, materialId, classId }, party, rel) => {
  if (!party) return [];
  const asked = { level: 'TWO', orderType: 'Sale', productId: productId ?? materialId, classId, enterpriseId: party.customerId } as const;
  return packingChoices((await productApi.queryProductPackingByOrder(withRel(asked, rel)))?.onePackingUnitDTOList);
};

/** Purchases from a supplier abroad. */
export const importSide: EntrySide = {
  party: { title: '供应商名称', type: 'SUPPLIER' },
  noun: '采购量',
  afterParty: 'goodsMess',
  products: (party) =>
    choices(
      vodidiInternational.internationalGoodsMessPullDown,
      productLabel,
      ({ productId, packingId }) => [productId, packingId].filter(Boolean).join('-'),
      { supplierId: party?.sourceId },
    ),
};

/** Sales to a customer abroad. */
export const exportSide: EntrySide = {
  party: { title: '客户名称', type: 'CUSTOMER' },
  noun: '销售量',
  afterParty: 'goodsMess',
  products: (party) =>
    choices(vodidiInternational.findCustomerAuthorizationProduct, productLabel, 'productId', { customerId: party?.customerId }),
  packings: queryPackings,
};

/** Inquiries, in which a customer abroad asks for an offer. */
export const inquirySide: EntrySide = {
  ...exportSide,
  afterParty: 'moneyType',
  products: (_party) => choices(productApi.getProductSoldAbroadPage, productLabel, 'productId'),
  isInquiry: true,
};
