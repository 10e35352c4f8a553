import { scanDetailOf, scanOf, type ScanScreen } from '../work/scanScreens';
import { stockInJobs } from './stockInJobs';

const stockIn: ScanScreen = { title: '扫码入库', detailTitle: '扫码入库详情', operation: '入库', jobs: stockInJobs };

export const VodidiStorageScanStockin = scanOf(stockIn);
export const VodidiStorageScanStockinDetail = scanDetailOf(stockIn);
