import type { PartyType, TradeParty, TradeProduct } from '@/api/records/trade/foreignTrade';
import { product as productApi } from '@/api/product';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getProductShowName } from '@/core/productTexts';
import { type PackingChoice, packingChoices, textOfPackings } from '@/orders/goods/packing';

/** What tells the orders and inquiries of foreign trade from one another, while they are entered. */
export interface EntrySide {
  party: { title: string; type: PartyType };
  /** What its quantities are called. */
  noun: '采购量' | '销售量';
  /** What can only be chosen once the party is known. */
  afterParty: 'moneyType' | 'goodsMess';
  products: (party: TradeParty | undefined) => ChoiceLoader;
  /** In what the product can be packed. Without it, a product has one packing, and is entered in packs. */
  packings?: (product: TradeProduct, party: TradeParty | undefined, rel: PermissionRecord) => Promise<PackingChoice[]>;
  /** An inquiry asks for the price: its quantities need not fill packs, and it has a remark. */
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

/** What is bought from a supplier abroad. */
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

/** What is sold to a customer abroad. */
export const exportSide: EntrySide = {
  party: { title: '客户名称', type: 'CUSTOMER' },
  noun: '销售量',
  afterParty: 'goodsMess',
  products: (party) =>
    choices(vodidiInternational.findCustomerAuthorizationProduct, productLabel, 'productId', { customerId: party?.customerId }),
  packings: queryPackings,
};

/** What a customer abroad asks an offer for. */
export const inquirySide: EntrySide = {
  ...exportSide,
  afterParty: 'moneyType',
  products: (_party) => choices(productApi.getProductSoldAbroadPage, productLabel, 'productId'),
  isInquiry: true,
};
