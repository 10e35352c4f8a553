import { group, json } from './endpoint';

export const yavelBusiness = group('yavelBusiness', {
  afterRoleFilter: json(),
  selectAppTypePage: json(),
  selectMicroClassPage: json(),
  queryAdvisoryCompany: json(),
  createAdvisoryGroup: json(),
  beforeSellFilter: json(),
  storageOutPlanFilter: json(),
  approveUnreadDataQuery: json<object, { unReadCount?: number } | undefined>(),
});
