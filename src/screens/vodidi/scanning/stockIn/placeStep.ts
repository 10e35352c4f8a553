import type { GoodsToReceive } from '@/api/records/scanning/scanning';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { waitFor } from '@/components/overlay/waitFor';
import { askFor, dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { searchByCondition } from '@/stock/placing/warehouseLookups';
import { type Place, placeAlone, placeAmong, sentPlace, withChoice } from '../work/place';
import { PlaceDialog } from '../work/PlaceDialog';
import type { Step } from '../work/scanJob';
import type { InWork, StockInWork } from './stockInWork';

/** For which goods warehouses are searched. */
export interface WarehouseKind {
  /** The server's name for the occasion. Goods from outside can go anywhere. */
  occasion: string;
  /** The goods go to the warehouse that their document names. */
  isFixed?: boolean;
}

type Areas = Chosen<Pick<Warehouse, 'goodsIdList' | 'classIds' | 'parentId'>>;

const conditionOf = ({ occasion }: WarehouseKind, goods: GoodsToReceive) => ({
  hasChildren: true,
  searcherWarehouseParent: occasion,
  productId: goods.productId,
  goodsId: goods.goodsId,
  sourceProductId: goods.sourceProductId ?? goods.productId,
  subjectId: goods.subjectId,
  sourceCompanyId: goods.sourceCompanyId,
  bindingStock: goods.bindingStock,
  sourceRelationOrderType: goods.sourceRelationOrderType,
});

const classesOf = (lines: readonly GoodsToReceive[]): string[] => [...new Set(lines.map(({ goodsId }) => goodsId ?? '').filter(Boolean))];

/** A warehouse that is kept for some classes of goods takes only these. */
export const takesAll = ({ goodsIdList }: Areas, classes: string[]): boolean => {
  const kept = (goodsIdList ?? []).map(String);
  return !kept.length || classes.every((id) => kept.includes(id));
};

/** Why the goods cannot go to an area: its shelves were built for some of them only. */
export function shelfFault({ area }: Place, classes: string[]): string | undefined {
  const built = ((area as Areas | undefined)?.classIds ?? []).map(String);
  const fitting = classes.filter((id) => built.includes(id)).length;
  return fitting && fitting < classes.length ? '设置货架品类和非货架品类不能同时入库位' : undefined;
}

/** The warehouses that can take all goods of the work, with their areas. */
export async function warehousesFor(kind: WarehouseKind, { lines, document }: InWork, { permissions }: Page): Promise<Choice[]> {
  const { perSearchRel } = permissions;
  const target: Areas | undefined = kind.isFixed ? document?.target : undefined;
  if (target) {
    const below = { parentWarehouse: target.parentId ?? '0', warehouseId: target.value };
    return [
      {
        ...target,
        children: await searchByCondition(
          lines.map((line) => ({ ...conditionOf(kind, line), ...below })),
          perSearchRel,
        ),
      },
    ];
  }
  const found = await searchByCondition(
    lines.map((line) => ({ ...conditionOf(kind, line), parentWarehouse: '1' })),
    perSearchRel,
  );
  return found.filter((warehouse) => takesAll(warehouse, classesOf(lines)));
}

/** Throws why the goods cannot go to the chosen place: since then, goods may have been added, or left out of the submission. */
export async function checkPlace(kind: WarehouseKind, work: InWork, page: Page): Promise<void> {
  const { place } = work;
  if (!place) return;
  const now = placeAmong(await warehousesFor(kind, work, page), place);
  const levels = ['warehouse', 'area', 'location'] as const;
  if (levels.some((level) => place[level] && !now[level])) throw '所选仓库不能存放全部商品，请重新选择仓库';
  const fault = kind.isFixed && shelfFault(now, classesOf(work.lines));
  if (fault) throw fault;
}

/** The proposed place: the only warehouse, or the one for which the goods are meant. */
function proposed(warehouses: Choice[], { lines, document }: InWork): Place | undefined {
  const meant = lines[0]?.warehouseTopId ?? document?.target?.value;
  const warehouse = warehouses.length === 1 ? warehouses[0] : warehouses.find(({ value }) => String(value) === String(meant));
  return warehouse && withChoice({}, 'warehouse', warehouse);
}

/** The step that chooses where the goods go. An earlier choice stays until another one is confirmed. */
export const placeStep = (kind: WarehouseKind): Step<GoodsToReceive, StockInWork> => ({
  title: '选择仓库',
  chosen: ({ place }) => (place ? sentPlace(place).warehouseName : ''),
  open: async (session) => {
    const work = session.picked;
    await waitFor('数据加载中...', async () => {
      if (!work.lines.length) throw '商品信息不能为空';
      const warehouses = await warehousesFor(kind, work, session.page);
      if (!warehouses.length) throw '本地没有储存此商品的仓库';
      const isOffered = warehouses.some(({ value }) => value === work.place?.warehouse?.value);
      const place = isOffered ? work.place : proposed(warehouses, work);
      session.change({ place: place && placeAlone(place) });
      const fault = kind.isFixed ? (chosen: Place) => shelfFault(chosen, classesOf(work.lines)) : undefined;
      return () => askFor(dialog(PlaceDialog, { warehouses, place, fault }), (chosen) => session.change({ place: chosen }));
    });
  },
});
