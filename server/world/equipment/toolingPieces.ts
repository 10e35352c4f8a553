import type { ToolingPiece, ToolingPlace, ToolingProduct } from '@/api/records/equipment/tooling';
import { type Body, refuse } from '../record';
import { findPlace } from '../stock';
import { tools } from '../les/tooling';
import type { Warehouse } from '../warehouses';

/** A type of tooling, and the departments that use it. */
interface StoredType {
  id: string;
  frockAttributeTypeName: string;
  unitName: string;
  departmentIds: string[];
}

interface StoredPiece extends Required<ToolingPiece> {
  frockProductId: string;
  frockProductNo: string;
  typeId: string;
  /** The place of the piece. It is kept while the piece is away. */
  placeId: string;
  state: 'STOCK' | 'BORROWED' | 'SCRAPPED';
  /** Whether the piece is in repair. It can't be borrowed then, but an open loan continues. */
  isInRepair?: boolean;
}

const usualTypes = (): StoredType[] => [
  { id: '1', frockAttributeTypeName: '模具', unitName: '套', departmentIds: ['506'] },
  { id: '2', frockAttributeTypeName: '夹具', unitName: '副', departmentIds: ['506', '510'] },
  { id: '3', frockAttributeTypeName: '喷枪', unitName: '把', departmentIds: ['506'] },
  { id: '4', frockAttributeTypeName: '吊装工具', unitName: '套', departmentIds: ['509'] },
  // A type without departments or pieces
  { id: '5', frockAttributeTypeName: '检具', unitName: '套', departmentIds: [] },
];

export const toolingTypes = usualTypes();

/** Gives a company without any type the usual ones. */
export function initTypes(): void {
  if (!toolingTypes.length) toolingTypes.push(...usualTypes());
}

/** The numbers of a product's pieces by place: a shelf, or a warehouse without shelves. */
const held: [productId: string, typeId: string, places: Record<string, string>][] = [
  ['9101', '1', { 80020101: 'MJ-01 MJ-02 MJ-03', 80020102: 'MJ-04 MJ-05' }],
  ['9111', '1', { 80020101: 'MJ-81', 80020201: 'MJ-82 MJ-83' }],
  ['9103', '2', { 8008: 'JJ-01 JJ-02', 80020201: 'JJ-03 JJ-04' }],
  ['9102', '3', { 80090101: 'PQ-01 PQ-02' }],
  ['9105', '4', { 8008: 'DZ-01' }],
];

const names: Record<string, string | undefined> = { 9111: '压砖模具 800×800' };

export const pieces: StoredPiece[] = held.flatMap(([frockProductId, typeId, places]) => {
  const { frockAttributeTypeName: className, unitName } = toolingTypes.find(({ id }) => id === typeId)!;
  const productName = names[frockProductId] ?? tools[frockProductId]![0];
  return Object.entries(places).flatMap(([placeId, numbers]) =>
    numbers
      .split(' ')
      .map((frockProductNo): StoredPiece => ({
        frockProductId,
        productName,
        frockProductNo,
        classId: `77${typeId}`,
        className,
        unitName,
        typeId,
        placeId,
        state: 'STOCK',
      })),
  );
});

/** A piece as the client gets it. */
export const shown = ({
  typeId: _type,
  placeId: _place,
  state: _state,
  isInRepair: _isInRepair,
  ...piece
}: StoredPiece): Required<ToolingPiece> => piece;

export const findPiece = (productId: unknown, number: unknown): StoredPiece =>
  pieces.find(({ frockProductId, frockProductNo }) => frockProductId === String(productId) && frockProductNo === number) ??
  refuse('工装不存在');

/** The different products among the pieces. */
export const products = (): ToolingProduct[] =>
  [...new Map(pieces.map((piece) => [piece.frockProductId, piece])).values()].map((piece) => {
    const { frockProductNo: _number, ...product } = shown(piece);
    return { ...product, frockAttributeTypeName: product.className };
  });

const isFree = ({ state, isInRepair }: StoredPiece): boolean => state === 'STOCK' && !isInRepair;
export const inStock = (): StoredPiece[] => pieces.filter(isFree);

/** Finds a piece that is free and lies in the given place. */
export function lying({ frockProductId, frockProductNo }: ToolingPiece, placeId: unknown): StoredPiece {
  const piece = findPiece(frockProductId, frockProductNo);
  return isFree(piece) && piece.placeId.startsWith(String(placeId))
    ? piece
    : refuse(`${piece.productName} ${piece.frockProductNo}不在该库位`);
}

/** The warehouses with tooling. One has no areas, and one has a single location. */
const keepers = ['8002', '8008', '8009'];

/** A place with its number of pieces of each product. Levels below the shelves are left out. */
function placeOf({ warehouseId, warehouseName, level, childrenWarehouse }: Warehouse, productIds: string[], depth: number): ToolingPlace {
  const here = inStock().filter(({ placeId }) => placeId.startsWith(warehouseId));
  const count = (id: string): number => here.filter(({ frockProductId }) => frockProductId === id).length;
  return {
    warehouseId,
    warehouseName,
    stockMap: Object.fromEntries(productIds.map((id) => [id, count(id)])),
    children: level < depth ? childrenWarehouse.map((place) => placeOf(place, productIds, depth)) : [],
  };
}

/** The places to which the products can go: warehouses, or locations in one of them. */
export function toolingPlaces({ warehouseId, wareHouseGoodsIdBoLsit: goods }: Body): ToolingPlace[] {
  const productIds = (goods as Body[]).map(({ sourceProductId }) => String(sourceProductId));
  const tops = (warehouseId ? [warehouseId] : keepers).flatMap((id) => findPlace(id) ?? []);
  if (!warehouseId) return tops.map((place) => placeOf(place, productIds, 1));
  return tops.flatMap((place) => placeOf(place, productIds, 3).children ?? []);
}

/** The warehouse, area and location in which a product is kept. */
export function homeOf(productId: unknown): ToolingPlace[] {
  const placeId = inStock().find(({ frockProductId }) => frockProductId === String(productId))?.placeId ?? '';
  const way = [4, 6, 8].filter((length) => length <= placeId.length).flatMap((length) => findPlace(placeId.slice(0, length)) ?? []);
  return way.reduceRight<ToolingPlace[]>((children, { warehouseId, warehouseName }) => [{ warehouseId, warehouseName, children }], []);
}
