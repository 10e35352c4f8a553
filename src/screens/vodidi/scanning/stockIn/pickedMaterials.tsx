import React from 'react';
import type { GoodsToReceive } from '@/api/records/scanning/scanning';
import type { PickedForGoods } from '@/api/records/receiving/usedMaterials';
import { unit } from '@/core/unit';
import { dialog, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { loadMaterials } from '@/stock/picking/automaticStock';
import { inUse, type Material } from '@/stock/picking/materials';
import { MaterialsDialog } from '@/stock/picking/MaterialsDialog';
import type { PickingPlaces } from '@/stock/picking/pickingPlaces';
import { type WarehouseKind, warehousesFor } from './placeStep';
import { type InWork, placeOf } from './stockInWork';

const texts: PickingPlaces['texts'] = { excess: (stock) => `使用量不能大于仓库库存${stock}`, nothing: '入库商品不能为空' };

interface Props {
  materials: Material[];
  places: PickingPlaces;
  onSubmit: (materials: Material[]) => void;
  close: () => void;
}

/** Enters from where the materials are taken. Confirming the dialog submits the work. */
function PickingDialog({ materials: found, places, onSubmit, close }: Props): React.ReactNode {
  const [materials, change] = React.useState(found);
  return <MaterialsDialog materials={materials} places={places} onChange={change} onSubmit={() => onSubmit(materials)} close={close} />;
}

/** Asks from where the materials are taken that the goods have used up. Undefined if they have used none. */
export async function askForMaterials(kind: WarehouseKind, work: InWork, page: Page): Promise<Question<Material[]> | undefined> {
  const { perSearchRel: rel } = page.permissions;
  const goods = work.lines.map((line) => ({
    ...line,
    storageInputPlanItemId: line.warehousingPlanItemId,
    inNumber: line.quantity,
    convertUnitName: undefined,
  }));
  const materials = await loadMaterials(goods, rel);
  if (!materials.length) return undefined;
  const places = { rel, texts, offered: await warehousesFor(kind, work, page), chosen: placeOf(work, work.lines[0] ?? {}).warehouseTopId };
  return dialog(PickingDialog, { materials, places });
}

/** One material with the quantities that were taken, as the stock-in names them. */
function pickedForGoods(material: Material, lines: readonly GoodsToReceive[]): PickedForGoods {
  const { dataList: items, basicProductId: baseProductId, storageInputPlanItemId, finProductId, productName, convertUnitType } = material;
  const { convertRatio, convertPlanNum, planCount: planned } = inUse(material);
  const planCount = unit.math.add(...items.map((item) => item.planCount));
  const line = lines.find(({ warehousingPlanItemId }) => warehousingPlanItemId === storageInputPlanItemId);
  return {
    storageInputPlanItemId: storageInputPlanItemId ?? '',
    finProductId,
    baseProductId,
    productName,
    planCount,
    items,
    productClassifyName: material.productClassifyName ?? '',
    productCode: material.productCode ?? '',
    sourceRelationOrderSn: line?.sourceRelationOrderSn ?? material.sourceRelationOrderSn ?? '',
    productId: items[0]?.productId ?? material.productId,
    convertRatio: convertRatio ?? '',
    convertUnitId: material.convertUnitId ?? '',
    convertUnitName: material.convertUnitName ?? '',
    convertUnitType,
    ullage: unit.math.subtract(convertRatio ? convertPlanNum : planned, planCount),
  };
}

/** The materials that were taken. It's no fault if some are not assigned: they may have been issued before. */
export const pickedOf = (materials: readonly Material[], lines: readonly GoodsToReceive[]): PickedForGoods[] =>
  materials.filter(({ dataList }) => dataList.length > 0).map((material) => pickedForGoods(material, lines));
