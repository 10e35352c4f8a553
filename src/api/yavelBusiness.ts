import { byPage, change, group, type Id, json, type PageOf } from './endpoint';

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

/** A short lesson about one application. */
export interface MicroClass {
  title?: string;
  summary?: string;
  coverUrl?: string;
  videoUrl?: string;
}

export const yavelBusiness = group('yavelBusiness', {
  afterRoleFilter: byPage<object, PageOf<BusinessGroup> | undefined>(),
  selectAppTypePage: byPage<{ platform: string }, PageOf<{ type: string | number }> | undefined>(),
  selectMicroClassPage: byPage<{ platform: string; type: string; title?: string }, PageOf<MicroClass> | undefined>(),
  queryAdvisoryCompany: byPage<{ companyName?: string }, PageOf<AdvisoryCompany> | undefined>(),
  createAdvisoryGroup: change<{ companyId: Id }, { groupId: string; groupName?: string }>(),
  beforeSellFilter: byPage<object, PageOf<BusinessGroup> | undefined>(),
  storageOutPlanFilter: byPage<object, PageOf<BusinessGroup> | undefined>(),
  approveUnreadDataQuery: json<object, { unReadCount?: number } | undefined>(),
});
