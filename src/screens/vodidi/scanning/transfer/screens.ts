import { demoDetail } from '@/components/page/DemoStub';
import { scanDetailOf, scanOf, type ScanScreen } from '../work/scanScreens';
import { fastTransfer } from './fastTransfer';
import { localTransfer } from './localTransfer';
import { sortingTransfer } from './sortingTransfer';

const local: ScanScreen = { title: '扫码移库', detailTitle: '扫码移库详情', operation: '移库', jobs: [localTransfer] };
const fast: ScanScreen = { title: '快速移库', detailTitle: '快速移库详情', operation: '移库', jobs: [fastTransfer] };

export const VodidiStorageScanTransferLocal = scanOf(local);
export const VodidiStorageScanTransferLocalDetail = scanDetailOf(local);
export const VodidiStorageScanTransferLocalFast = scanOf(fast);
export const VodidiStorageScanTransferLocalFastDetail = scanDetailOf(fast);
export const VodidiStorageScanTransferSorting = scanOf({ title: '分拣移库', operation: '出库', jobs: [sortingTransfer] });
export const VodidiStorageScanTransferSortingDetail = demoDetail('分拣移库-详情');
