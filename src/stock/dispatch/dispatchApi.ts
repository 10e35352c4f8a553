import type { DispatchQuery, DispatchRecord } from '@/api/records/receiving/dispatch';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { WarehouseSet } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

interface Goods {
  productId?: string;
  goodsId?: string;
}

type Location = Chosen<{ warehouseSets: WarehouseSet[] | null }>;

/** Locations that are kept for certain goods take no others. */
const takes = ({ warehouseSets }: Location, { productId, goodsId }: Goods): boolean => {
  const own = [productId, goodsId].map(String);
  return !warehouseSets?.length || warehouseSets.some(({ storageCategoryId }) => own.includes(String(storageCategoryId)));
};

/** A place whose locations are all kept for other goods takes none: they would lie there without a location. */
const taking = (locations: Choice[], product: Goods): Choice[] =>
  locations.flatMap((location) => {
    const below = location.children ?? [];
    const children = taking(below, product);
    return takes(location, product) && (children.length || !below.length) ? [{ ...location, children }] : [];
  });

/** Who works on the warehouse's plans, and where their goods can go. */
export const dispatchApi = {
  /** The company's own names of positions, by the system's. */
  getRankPositionNameBySysNames: async (params: { positionNames: string; rel?: string }): Promise<Record<string, string | undefined>> =>
    (await vodidiHuman.getRankPositionNameBySysNames(params)) ?? {},

  getDispatchList: async (params: DispatchQuery & { rel?: string }): Promise<DispatchRecord[]> =>
    (await vodidiStorage.getDispatchList(params)) ?? [],

  /** The locations that take the product, as a picker reads them. */
  formatWarehouseData: (locations: Choice[], product: Goods): Choice[] => {
    const found = taking(locations, product);
    // A warehouse without locations holds the goods itself.
    if (locations.length && !found.length) throw '没有可存放此货品的库位';
    return found;
  },
};
