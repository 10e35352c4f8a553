import type { Id } from '@/api/endpoint';
import type { PickedMaterial, StockCheck } from '@/api/records/receiving/usedMaterials';
import { vodidiStorage } from '@/api/vodidiStorage';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { StockLine } from './outbound/stockOut';

/** Others take from the same stock. Where it gets short, the user decides whether to go on. */
export const onceStockAllows = (check: StockCheck, rel: PermissionRecord, goOn: () => void): Promise<boolean> =>
  waitFor('正在加载中...', async () => {
    const answer = await vodidiStorage.inventoryVerification(withRel(check, rel));
    if (answer?.warehouseStockMessageEnum === 'SUCCESS') return goOn;
    return () => ktOperateBtn.confirm(answer?.message ?? '', [{ text: '取消' }, { text: '确认', onPress: goOn }]);
  });

/** What leaves a location, as the check names it. Another product may leave in the place of the planned one. */
export const checkedLine = (
  { sourceProductId, stockId, placeId, quantity }: StockLine,
  basicProductId: Id | undefined,
): PickedMaterial => ({
  basicProductId,
  sourceProductId: sourceProductId ?? basicProductId,
  warehouseTopId: stockId,
  warehouseId: placeId,
  outCount: quantity,
});
