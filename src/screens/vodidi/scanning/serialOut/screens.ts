import { scanDetailOf, scanOf, type ScanScreen } from '../work/scanScreens';
import { serialOut } from './serialOut';

const screen: ScanScreen = { title: '扫序列码出库', detailTitle: '扫序列码出库详情', operation: '出库', jobs: [serialOut] };

export const VodidiStorageScanSerialOut = scanOf(screen);
export const VodidiStorageScanSerialOutDetail = scanDetailOf(screen);
