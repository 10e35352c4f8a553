import type { Params } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/form/formField';

export type DispatchType = 'FORKLIFT' | 'LOADER' | 'STORAGE' | 'QUALITY_CONTROL';

/** Somebody who was sent to work on a warehouse plan. */
export interface DispatchRecord {
  dispatchType?: DispatchType;
  staffId?: string | number;
  staffName?: string;
  staffNo?: string;
}

interface Place {
  productId?: unknown;
  goodsId?: unknown;
}

/** Locations that are kept for certain goods take no others. */
const takes = ({ warehouseSets }: Choice, { productId, goodsId }: Place): boolean => {
  const kept = (warehouseSets as { storageCategoryId?: unknown }[] | null | undefined) ?? [];
  const own = [productId, goodsId].map(String);
  return !kept.length || kept.some(({ storageCategoryId }) => own.includes(String(storageCategoryId)));
};

/** Who works on the warehouse's plans, and where their goods can go. */
export const dispatchApi = {
  /** The company's own names of positions, by the system's. */
  getRankPositionNameBySysNames: async (params: Params): Promise<Record<string, string>> =>
    ((await vodidiHuman.getRankPositionNameBySysNames(params)) ?? {}) as Record<string, string>,

  getDispatchList: async (params: Params): Promise<DispatchRecord[]> =>
    ((await vodidiStorage.getDispatchList(params)) ?? []) as DispatchRecord[],

  selectNearDispatchOverload: async (params: Params): Promise<DispatchRecord[]> =>
    ((await vodidiStorage.selectNearDispatchOverload(params)) ?? []) as DispatchRecord[],

  /** The locations that take the product, as a picker reads them. */
  formatWarehouseData: (locations: Choice[], product: Place): Choice[] =>
    locations
      .filter((location) => takes(location, product))
      .map((location) => ({
        ...location,
        children: dispatchApi.formatWarehouseData((location['children'] as Choice[] | undefined) ?? [], product),
      })),
};
