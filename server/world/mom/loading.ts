import type { LoadedStation, LoadingRecord, OrderNamed, StationLoading, StationProduct } from '@/api/records/mom/stationLoading';
import { readSortNo } from '@/vocabulary/manufacturing';
import { fitsQuantity } from '@/vocabulary/quantities';
import { dateTime, daysAgo } from '../dates';
import { materialsOf } from '../equipment/materialBoms';
import { findGoods } from '../goods';
import { packs } from './materialPacks';
import { procedures, stations, type StoredProcedure } from './production';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Materials and products that are loaded at stations and unloaded. */

/** The procedures that work on a customer's order. */
export const stepsOf = ({ prodLineId, manufactureSn, orderSn }: OrderNamed): StoredProcedure[] =>
  procedures.filter(
    (each) =>
      each.orderSn &&
      each.procedureName &&
      (!prodLineId || each.prodLineId === prodLineId) &&
      (!manufactureSn || each.manufactureSn === manufactureSn) &&
      (!orderSn || each.orderSn === orderSn),
  );

export const stationOf = ({ procedureAttributeId, procedureName, procedureNo, lineNodeId }: StoredProcedure): LoadedStation => ({
  procedureAttributeId,
  procedureName,
  procedureNo,
  prodLineNodeId: lineNodeId,
  prodLineNodeName: stations().find((station) => station.lineNodeId === lineNodeId)?.prodLineNodeName,
});

/** Whether a procedure belongs to the station with this code. */
export const isStation =
  (code: string) =>
  ({ lineNodeId }: StoredProcedure): boolean =>
    stations().some((station) => station.lineNodeId === lineNodeId && station.barcode === code.trim());

/** Refuses to load materials that the order doesn't need, and to unload products that don't belong to it. */
export function checkBelongs({ scanCodeType, ...order }: OrderNamed, { productId, productName }: StationProduct): void {
  const isLoading = scanCodeType === 'SCAN_LOADING';
  const belongs = (step: StoredProcedure): boolean =>
    isLoading ? materialsOf(step.productId).some((material) => String(material.productId) === productId) : step.productId === productId;
  if (!stepsOf(order).some(belongs)) refuse(`所选订单${isLoading ? '不需要' : '不生产'}${productName ?? '该产品'}`);
}

export interface StoredLoading extends LoadingRecord {
  id: string;
  departmentId: string;
  operateDate: string;
}

export const loadingRecords: StoredLoading[] = [];

const nextId = idsAfter(17_400);

export function loadStation(entry: StationLoading, userName: string, date = new Date()): void {
  const step = procedures.find(({ procedureAttributeId }) => procedureAttributeId === entry.procedureAttributeId) ?? refuse('工位不存在');
  checkBelongs(entry, entry);
  if (!fitsQuantity(String(entry.productionQuantity))) refuse('产量必须大于0');
  if (!entry.batchNo || !entry.sortNo || !entry.state) refuse('请填写完整');
  const { departmentId, productionLineName, prodLineName } = step;
  loadingRecords.unshift({
    ...entry,
    id: nextId(),
    departmentId: departmentId ?? '',
    prodLineName: productionLineName ?? prodLineName,
    unitName: findGoods(entry.productId)?.baseUnitName ?? packs.find(({ materialId }) => materialId === entry.productId)?.unitName,
    staffName: findStaff(userName)?.staffName,
    operateDate: dateTime(date),
  });
}

const seed = (
  step: StoredProcedure,
  days: number,
  entry: Pick<StationLoading, 'scanCodeType' | 'state'> & Partial<StationLoading>,
): void => {
  const { productId, productName, orderSn, manufactureSn, prodLineId, sortNo } = step;
  const made = { productId, productName, orderSn, manufactureSn, prodLineId, batchNo: 'B1201', productionQuantity: 6 };
  const number = readSortNo(sortNo?.[0]).serialNo || 'P-001';
  loadStation({ ...stationOf(step), ...made, sortNo: number, ...entry }, 'yuhongbo', daysAgo(days, '10:40'));
};

const [first, second, third] = stepsOf({}) as [StoredProcedure, StoredProcedure, StoredProcedure];
const glaze = packs.find(({ materialId }) => materialId === '8904')!;
seed(third, 3, { scanCodeType: 'SCAN_UNLOADING', state: 'UN_QUALIFIED', productionQuantity: 1 });
seed(second, 1, { scanCodeType: 'SCAN_UNLOADING', state: 'QUALIFIED' });
seed(first, 1, {
  scanCodeType: 'SCAN_LOADING',
  state: 'NORMAL',
  productId: glaze.materialId,
  productName: glaze.materialName,
  productionQuantity: 12.5,
});
