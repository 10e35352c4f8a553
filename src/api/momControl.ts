import { group, json } from './endpoint';

export const momControl = group('momControl', {
  getAlertInfoList: json(),
});
