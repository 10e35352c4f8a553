import { scanDetailOf, scanOf, type ScanScreen } from '../work/scanScreens';
import { siteInstallation } from './siteInstallation';
import { stockOutJobs } from './stockOutJobs';

const stockOut: ScanScreen = {
  title: '扫码出库',
  detailTitle: '扫码出库详情',
  operation: '出库',
  jobs: [...stockOutJobs, siteInstallation],
};

export const VodidiStorageScanStockout = scanOf(stockOut);
export const VodidiStorageScanStockoutDetail = scanDetailOf(stockOut);
