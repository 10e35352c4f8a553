import { detailOf, listOf } from '@/documents/screens';
import { members } from './members';
import { loyaltyPoints, pointExchanges } from './records';
import { memberWelfare } from './welfare';

export { CrmLoyaltyChartAnalysis } from './CrmLoyaltyChartAnalysis';
export { CrmLoyaltyCustomerBirthday } from './CrmLoyaltyCustomerBirthday';
export { CrmLoyaltyDataAnalysis } from './CrmLoyaltyDataAnalysis';

export const CrmLoyaltyMemberLevel = listOf(members);
export const CrmLoyaltyMemberWelfare = listOf(memberWelfare);
export const CrmLoyaltyMemberWelfareDetail = detailOf(memberWelfare);
export const CrmLoyaltyPoint = listOf(loyaltyPoints);
export const CrmLoyaltyPointExchange = listOf(pointExchanges);
