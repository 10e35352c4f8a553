import { group, type Id, json, type Page, type PageQuery } from './endpoint';
import type {
  ComprehensiveValue,
  CustomerBirthday,
  LoyaltyRank,
  LoyaltyShare,
  Member,
  MemberLevel,
  MemberWelfare,
  PointExchange,
  PointRecord,
  RecordView,
  WelfareState,
} from './records/crm/loyalty';

export const crmSatisfaction = group('crmSatisfaction', {
  getComprehensiveValueCustomerPage: json<
    PageQuery & { customerName?: string },
    Page<{ customerName?: string | null; customerId?: Id }> | undefined
  >(),
  getCustomerComprehensiveValue: json<
    { customerId: Id; startMonth: string; endMonth: string; startTime?: string; endTime?: string },
    ComprehensiveValue | [] | undefined
  >(),
  getLoyaltyCustomerComplainProportion: json<{ monthTime: string; flag: true }, LoyaltyShare[] | undefined>(),
  getLoyaltyRankPage: json<PageQuery, Page<LoyaltyRank>>(),
  getMemberPage: json<PageQuery & { memberLevel: MemberLevel }, Page<Member>>(),
  /** The people of a member. */
  getMemberStaffPage: json<
    PageQuery & { customerId?: Id; staffName?: string },
    Page<{ staffId?: Id; staffName?: string | null; positionName?: string | null }>
  >(),
  getMemberWelfarePage: json<PageQuery & { status: WelfareState }, Page<MemberWelfare>>(),
  getMemberWelfareDetail: json<{ id?: Id; welfareNo?: string }, MemberWelfare | undefined>(),
  addMemberWelfare: json<MemberWelfare, void>(),
  updateMemberWelfare: json<MemberWelfare, void>(),
  cancelMemberWelfare: json<{ id?: Id }, void>(),
  approveMemberWelfare: json<{ id?: Id; status: WelfareState | 'ALREADY_REJECT'; approvalRemark: string }, void>(),
  deleteMemberWelfare: json<{ id?: Id }, void>(),
  getCustomerBirthdayPage: json<PageQuery, Page<CustomerBirthday>>(),
  getLoyaltyPointPage: json<PageQuery & { type: RecordView }, Page<PointRecord>>(),
  getLoyaltyPointExchangePage: json<PageQuery & { type: RecordView }, Page<PointExchange>>(),
});
