import { byPage, change, group, type Id, json, type Page } from './endpoint';

/** A group about a business record. The platform creates it with the first message. */
export interface BusinessGroup {
  groupId?: Id;
  groupName?: string;
  customerLogo?: string;
  groupType?: number;
  billNo?: string;
  title?: string;
  createDate?: string;
}

/** A company that can be asked for advice. */
export interface AdvisoryCompany {
  companyId: Id;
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
  afterRoleFilter: byPage<object, Page<BusinessGroup> | undefined>(),
  selectAppTypePage: byPage<{ platform: string }, Page<{ type: string | number }> | undefined>(),
  selectMicroClassPage: byPage<{ platform: string; type: string; title?: string }, Page<MicroClass> | undefined>(),
  queryAdvisoryCompany: byPage<{ companyName?: string }, Page<AdvisoryCompany> | undefined>(),
  createAdvisoryGroup: change<{ companyId: Id }, { groupId: string; groupName?: string }>(),
  beforeSellFilter: byPage<object, Page<BusinessGroup> | undefined>(),
  storageOutPlanFilter: byPage<object, Page<BusinessGroup> | undefined>(),
  approveUnreadDataQuery: json<object, { unReadCount?: number } | undefined>(),
});
