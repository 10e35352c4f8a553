import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { LoanLine, ToolingLoan, ToolingPiece, ToolingPlace } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import type { PermissionRecord } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { send } from '@/documents/run';

/** A warehouse, or an area or a location in one. */
export interface Place extends Choice {
  stockMap?: Record<string, number> | null;
  children?: Place[];
}

/** The places as choices. If several areas, or several locations of an area, have the same name, only the first one is kept. */
export const toPlaces = (nodes: ToolingPlace[] | undefined, level = 1): Place[] =>
  (level > 2 ? (nodes ?? []) : unit.objectArrayReduce<ToolingPlace>(nodes ?? [], 'warehouseName')).map(
    ({ warehouseId, warehouseName, stockMap, children }) => ({
      label: warehouseName ?? '',
      value: warehouseId,
      stockMap,
      ...(children?.length && { children: toPlaces(children, level + 1) }),
    }),
  );

export const linesOf = ({ frockBorrowMamagerProductEntities }: ToolingLoan): LoanLine[] => frockBorrowMamagerProductEntities ?? [];

/** The query for places that can take the borrowed tooling. */
const queryFor = (loan: ToolingLoan) => ({
  ...({ planType: 'USE', stockSourceType: 'MOM_WORK', status: 'ENABLE', useNoneProduct: true, initialize: true } as const),
  products: unit.objectArrayReduce<LoanLine>(linesOf(loan), 'frockProductId'),
});

export async function warehousesFor(loan: ToolingLoan, rel: PermissionRecord): Promise<Place[]> {
  const { products, ...query } = queryFor(loan);
  const wareHouseGoodsIdBoLsit = products.map(({ classId, frockProductId, fixedProduct }) => ({
    goodsId: classId,
    sourceProductId: frockProductId,
    warehouseId: loan.warehouseId,
    ...(isYes(fixedProduct) && { productType: 'FIEXD' as const }),
  }));
  const asked = { ...query, hasChildren: false, useNone: 1, current: 1, size: 99_999, wareHouseGoodsIdBoLsit };
  return toPlaces(readPage<ToolingPlace>(await send(call(vodidiStorage.getWarehoseAllReturn, asked), rel)).rows);
}

/** The areas of a warehouse with their locations. A warehouse without areas is its own area. */
export async function placesIn(warehouse: Place, loan: ToolingLoan, rel: PermissionRecord): Promise<Place[]> {
  const { label, value: warehouseId, stockMap } = warehouse;
  const { products, ...query } = queryFor(loan);
  const wareHouseGoodsIdBoLsit = products.map(({ classId, frockProductId }) => ({ goodsId: classId, sourceProductId: frockProductId }));
  const asked = { ...query, hasChildren: true, useNone: '1', warehouseId, wareHouseGoodsIdBoLsit };
  const places = toPlaces(readPage<ToolingPlace>(await send(call(vodidiStorage.getWarehoseAllReturn, asked), rel)).rows);
  return places.length ? places : [{ label, value: warehouseId, stockMap }];
}

/** The path to the location, if there is only one. */
export function onlyWay([area, ...others]: Place[]): Place[] {
  const { children = [] } = area ?? {};
  return area && !others.length && children.length < 2 ? [area, ...children] : [];
}

/**
 * The places without those that have none of the products. Places that don't name their stock are kept, and the stock of an area
 * says nothing about its locations.
 */
export const holdingAny = (places: Place[], productIds: unknown[]): Place[] =>
  places.flatMap(({ children: within, ...place }) => {
    const children = holdingAny(within ?? [], productIds);
    const held = Object.entries(place.stockMap ?? {});
    const holds = held.length ? held.some(([id, count]) => count > 0 && productIds.some((each) => isSame(each, id))) : !within;
    if (children.length) return [{ ...place, children }];
    return holds ? [place] : [];
  });

/** Whether a place has fewer pieces of a product than were chosen. */
export const lacksAny = ({ stockMap }: Place, pieces: ToolingPiece[]): boolean =>
  Object.entries(stockMap ?? {}).some(([id, held]) => pieces.filter(({ frockProductId }) => String(frockProductId) === id).length > held);
