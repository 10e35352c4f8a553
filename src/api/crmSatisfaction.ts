import { byPage, change, group, type Id, json, type PageOf } from './endpoint';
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
  getComprehensiveValueCustomerPage: byPage<{ customerName?: string }, PageOf<{ customerName?: string; customerId?: Id }> | undefined>(),
  getCustomerComprehensiveValue: json<
    { customerId: Id; startMonth: string; endMonth: string; startTime?: string; endTime?: string },
    ComprehensiveValue | [] | undefined
  >(),
  getLoyaltyCustomerComplainProportion: json<{ monthTime: string; flag: true }, LoyaltyShare[] | undefined>(),
  getLoyaltyRankPage: byPage<object, PageOf<LoyaltyRank>>(),
  getMemberPage: byPage<{ memberLevel: MemberLevel }, PageOf<Member>>(),
  /** The staff of a customer who is a member. */
  getMemberStaffPage: byPage<
    { customerId?: Id; staffName?: string },
    PageOf<{ staffId?: Id; staffName?: string; positionName?: string }>
  >(),
  getMemberWelfarePage: byPage<{ status: WelfareState }, PageOf<MemberWelfare>>(),
  getMemberWelfareDetail: json<{ id?: Id; welfareNo?: string }, MemberWelfare | undefined>(),
  addMemberWelfare: change<MemberWelfare>(),
  updateMemberWelfare: change<MemberWelfare>(),
  cancelMemberWelfare: change<{ id?: Id }>(),
  approveMemberWelfare: change<{ id?: Id; status: WelfareState | 'ALREADY_REJECT'; approvalRemark: string }>(),
  deleteMemberWelfare: change<{ id?: Id }>(),
  getCustomerBirthdayPage: byPage<object, PageOf<CustomerBirthday>>(),
  getLoyaltyPointPage: byPage<{ type: RecordView }, PageOf<PointRecord>>(),
  getLoyaltyPointExchangePage: byPage<{ type: RecordView }, PageOf<PointExchange>>(),
});
