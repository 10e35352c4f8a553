import { group, json, type PageQuery } from './endpoint';
import type { LineAlert } from './records/mom/home';

export const momControl = group('momControl', {
  getAlertInfoList: json<PageQuery<'pageIndex' | 'pageSize'>, { itemList?: LineAlert[] } | undefined>(),
});
