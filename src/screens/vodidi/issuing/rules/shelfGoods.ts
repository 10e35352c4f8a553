import type { ShelfGoods, ShelfLevel, ShelfRule, ShelfRuleEntry } from '@/api/records/issuing/storageRules';
import type { ProductClass } from '@/api/records/ordering/trade';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** The shelf that a rule is for. */
export interface ShelfPlace {
  warehouse?: Chosen<Warehouse>;
  /** The area. The server keeps it as a warehouse of its own. */
  storageArea?: Chosen<Warehouse>;
  shelfName?: Choice;
}

/** The values of the rule's dialog. */
export interface ShelfEntry {
  place: ShelfPlace;
  goods: ShelfGoods[];
}

/** A warehouse as a choice. One without a name has to be chosen again, since a rule names its places. */
const named = (warehouseId?: string, warehouseName?: string): Chosen<Warehouse> | undefined =>
  warehouseName ? { label: warehouseName, value: warehouseId, warehouseName } : undefined;

/** An existing rule, as the dialog holds it. */
export const toShelfEntry = (rule: ShelfRule): ShelfEntry => {
  const { warehouseId, warehouseName, storageAreaId, storageAreaName, shelfName, storShelAttGoodEntityList } = rule;
  return {
    place: {
      warehouse: named(warehouseId, warehouseName),
      storageArea: named(storageAreaId, storageAreaName),
      shelfName: { label: shelfName ?? '', value: shelfName },
    },
    goods: storShelAttGoodEntityList ?? [],
  };
};

/** Adds a category. Throws if it is listed already. */
export function addShelfGoods(goods: ShelfGoods[], { classId: goodsId, className: goodsName }: Chosen<ProductClass>): ShelfGoods[] {
  if (goods.some((entry) => String(entry.goodsId) === String(goodsId))) throw '该品类已存在';
  return [...goods, { goodsId, goodsName }];
}

/** The rule as it is sent. Throws what is wrong. */
export function shelfRuleBody({ place: { warehouse, storageArea, shelfName }, goods }: ShelfEntry): ShelfRuleEntry {
  if (!goods.length) throw '请添加数据';
  return {
    warehouseId: warehouse?.value,
    warehouseName: warehouse?.warehouseName,
    storageAreaId: storageArea?.value,
    storageAreaName: storageArea?.warehouseName,
    shelfName: shelfName?.value,
    storShelAttGoodEntityList: goods.map(({ goodsId, goodsName }) => ({ goodsId, goodsName })),
  };
}

/** A level of a shelf with its locations. */
export const levelText = ({ levelName, locationList }: ShelfLevel): string =>
  `${levelName ?? ''}层：${(locationList ?? []).map(({ locationName }) => locationName).join(',')}`;
