import type { TraceScan } from '@/api/records/scanning/traceScans';
import { dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { findLabel } from './labels';
import { suppliers } from '../partners';
import { idsAfter, refuse } from '../record';

/** The scans by which the staff look up the origin of goods. */
export const traceScans: TraceScan[] = [];
const nextId = idsAfter(100);

export function trace(barcodeNum: string, createDate = dateTime()): void {
  const [labelled] = findLabel(barcodeNum)?.goods ?? [];
  const goods = findGoods(labelled?.productId) ?? refuse('没有查到该条码的产品');
  const { companyName, cityCode } = suppliers[(Number(goods.productId) + 8) % suppliers.length]!;
  traceScans.unshift({
    traceScanId: nextId(),
    barcodeNum,
    createDate,
    productName: goods.productName,
    productImg: goods.pic1,
    originCode: cityCode,
    supplierName: companyName,
  });
}

for (const [days, code] of ['BX7004-2', 'BX7503-1', 'BX7001-3'].entries()) trace(code, dateTime(daysAgo(3 - days, '14:20')));
// This region doesn't exist any more.
Object.assign(traceScans.at(-1)!, { originCode: '330199', supplierName: undefined });
