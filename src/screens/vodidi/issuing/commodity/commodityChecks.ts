import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { travelsWithoutVehicle } from '../../receiving/commodity/commodityLines';
import { openItems, refuseDone, refuseReturned } from '../stockOutOperations';

/** Documents whose goods leave without a consignment. */
const withoutConsignment = ['HIRE', 'Authorize', 'ENTRUSTED_PRODUCT_OUTSTORAGE', 'ENTRUSTED'];

/** Throws why a plan cannot be issued. `isPlanned`: the list says that its vehicle has not come, if the plan itself doesn't. */
export function checkIssue(plan: StockOutDocument, items: StockOutItem[], isPlanned: boolean): void {
  const { consignType, sourceType, plateStatus = isPlanned ? 'CAR_NOT_ARRIVED' : 'CAR_HAS_ARRIVED' } = plan;
  const isWithoutVehicle = travelsWithoutVehicle(plan);
  if (isWithoutVehicle && isPlanned) return refuseDone(items);
  if (consignType !== 'CONSIGN' && !withoutConsignment.includes(sourceType ?? '')) throw '非托运单且不是固定资产出租，不能出库';
  if (!openItems(items).length) throw '托运单中商品已出完';
  if (!isWithoutVehicle && plateStatus !== 'CAR_HAS_ARRIVED') throw '车未到,不能出库';
}

/** Throws why issued goods cannot come back. */
export function checkReturn({ sendStatus, sourceType }: StockOutDocument, items: StockOutItem[]): void {
  if (sendStatus === 'STOP') throw '已结案,不能退回';
  if (sourceType === 'Inter') throw '国际业务出库不允许退回';
  if (sourceType === 'Repair') throw '返修单不允许退回';
  refuseReturned(items, 'outPlanCount', '商品已退完或托运单中部分商品已退完');
}
