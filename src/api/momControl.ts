import { byIndex, group } from './endpoint';
import type { LineAlert } from './records/mom/home';

export const momControl = group('momControl', { getAlertInfoList: byIndex<object, { itemList?: LineAlert[] } | undefined>() });
