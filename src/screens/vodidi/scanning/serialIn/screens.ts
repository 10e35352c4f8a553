import { scanDetailOf, scanOf, type ScanScreen } from '../work/scanScreens';
import { serialStockIn } from './serialStockIn';

const serialIn: ScanScreen = { title: '扫序列码入库', detailTitle: '扫序列码入库详情', operation: '入库', jobs: [serialStockIn] };

export const VodidiStorageScanSerialEntry = scanOf(serialIn);
export const VodidiStorageScanSerialEntryDetail = scanDetailOf(serialIn);
