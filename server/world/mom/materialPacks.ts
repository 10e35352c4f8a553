import type { PackedMaterial } from '@/api/records/mom/feeding';
import type { LoadedMaterial } from '@/api/records/mom/lineProcedures';
import { math } from '@/core/unit/money';
import { materialsOf } from '../equipment/materialBoms';
import { refuse } from '../record';

/** Packs of raw material by code, such as "YL8901-1". Feeding and the loading of procedures and stations use the same packs. */

export interface Pack extends PackedMaterial {
  barcodeNum: string;
  materialId: string;
  materialName: string;
  quantity: number;
  unitName: string;
  /** The numbers of the pieces, if they have some. */
  sortNoList?: string[];
}

const kinds = new Map(['7001', '7002', '7003'].flatMap(materialsOf).map(({ productId, productName }) => [String(productId), productName]));

const pack = (materialId: string, number: number, quantity: number, more: Partial<Pack> = {}): Pack => ({
  barcodeNum: `YL${materialId}-${number}`,
  materialId,
  materialName: kinds.get(materialId) ?? '',
  quantity,
  unitName: '千克',
  oldUnitName: '千克',
  packagingCode: '袋',
  standardQuantity: 25,
  ...more,
});

/** A pack of numbered pieces for further processing. */
function piecePack(materialId: string, materialName: string, letters: string, count: number): Pack {
  const sortNoList = Array.from({ length: count }, (_, index) => `${letters}-${index + 1}`);
  return pack(materialId, 1, count, { materialName, unitName: '片', oldUnitName: '片', packagingCode: undefined, sortNoList });
}

export const packs: Pack[] = [
  ...[...kinds.keys()].flatMap((id) => [pack(id, 1, 25), pack(id, 2, 8.5)]),
  // Loose material without a known packing
  pack('8904', 3, 4, { packagingCode: undefined, standardQuantity: undefined }),
  // An empty pack
  pack('8901', 3, 0),
  piecePack('8951', '砖坯', 'PK', 4),
  piecePack('8952', '压制坯件', 'YZ', 6),
];

/** Packs what is left of a loaded material, so that it can be loaded by its new code. */
export const packRest = (
  barcodeNum: string,
  { productId = '', productName = '', baseUnitName = '' }: LoadedMaterial,
  quantity: number,
): void => void packs.push({ barcodeNum, materialId: productId, materialName: productName, quantity, unitName: baseUnitName });

export const findPack = (code: unknown): Pack | undefined => packs.find(({ barcodeNum }) => barcodeNum === String(code).trim());

export function takeFrom(code: unknown, quantity: number, pieces: string[] = []): void {
  const found = findPack(code) ?? refuse('条码不存在');
  if (quantity > found.quantity) refuse(`${found.materialName}余量不足`);
  found.quantity = math.subtract(found.quantity, quantity);
  found.sortNoList = found.sortNoList?.filter((number) => !pieces.includes(number));
}
