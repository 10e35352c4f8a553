import type { LineAlert } from '@/api/records/mom/home';

/** Alerts of machines, the latest first. One machine belongs to no line. */
export const alerts: LineAlert[] = [
  { prodLineName: '一号线', deviceName: '压砖机', deviceNo: 'YZ-01', alertInfo: '液压油温度达到68℃，请检查冷却水' },
  { prodLineName: '涂料线', deviceName: '灌装机', deviceNo: 'GZ-01', alertInfo: '连续三桶灌装量低于下限，请停机校准后再继续生产' },
  { prodLineName: undefined, deviceName: '空压机', deviceNo: 'KY-02', alertInfo: '压力不足' },
];
