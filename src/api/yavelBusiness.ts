import { group, json, type Page, type PageQuery } from './endpoint';

/** A group about a business record. The platform creates it with the first message. */
export interface BusinessGroup {
  groupId?: string | number;
  groupName?: string;
  customerLogo?: string;
  groupType?: number;
  billNo?: string;
  title?: string;
  createDate?: string;
}

/** A company that can be asked for advice. */
export interface AdvisoryCompany {
  companyId: string | number;
  companyName?: string;
  logoUrl?: string;
}

/** A short class on one application. */
export interface MicroClass {
  title?: string;
  summary?: string;
  coverUrl?: string;
  videoUrl?: string;
}

export const yavelBusiness = group('yavelBusiness', {
  afterRoleFilter: json<PageQuery, Page<BusinessGroup> | undefined>(),
  selectAppTypePage: json<PageQuery & { platform: string }, Page<{ type: string | number }> | undefined>(),
  selectMicroClassPage: json<PageQuery & { platform: string; type: string; title?: string }, Page<MicroClass> | undefined>(),
  queryAdvisoryCompany: json<PageQuery & { companyName?: string }, Page<AdvisoryCompany> | undefined>(),
  createAdvisoryGroup: json<{ companyId: string | number }, { groupId: string; groupName?: string }>(),
  beforeSellFilter: json<PageQuery, Page<BusinessGroup> | undefined>(),
  storageOutPlanFilter: json<PageQuery, Page<BusinessGroup> | undefined>(),
  approveUnreadDataQuery: json<object, { unReadCount?: number } | undefined>(),
});
