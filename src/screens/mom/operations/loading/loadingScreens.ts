import { loading, unloading } from './stationEntry';
import { stationLoading } from './stationLoading';

export const MomScanLoading = stationLoading(loading);
export const MomScanUnloading = stationLoading(unloading);
