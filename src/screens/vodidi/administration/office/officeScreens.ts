import { detailOf, listOf } from '@/documents/screens';
import { delayRules } from './delayRules';
import { companyNotices, departmentNotices } from './notices';
import { staffMonthlyPlans, staffProjectPlans } from './plans/staffPlans';
import { monthlyPlans, projectPlans } from './plans/workPlans';
import { recharges } from './recharges';
import { meetingRooms } from './rooms/meetingRooms';

export const VodidiControlMeetingRoom = listOf(meetingRooms);

const plans = [monthlyPlans, projectPlans];
export const VodidiControlWorkPlan = listOf(plans);
export const VodidiControlWorkPlanDetail = detailOf(plans);
const staffPlans = [staffMonthlyPlans, staffProjectPlans];
export const VodidiControlWorkPlanApproval = listOf(staffPlans);
export const VodidiControlWorkPlanApprovalDetail = detailOf(staffPlans);

export const VodidiControlCompanyNotice = listOf(companyNotices);
export const VodidiControlCompanyNoticeDetail = detailOf(companyNotices);
export const VodidiControlDepartmentNotice = listOf(departmentNotices);
export const VodidiControlDepartmentNoticeDetail = detailOf(departmentNotices);

export const VodidiControlReportDelayAttr = listOf(delayRules);
export const VodidiControlReportDelayAttrDetail = detailOf(delayRules);
export const VodidiControlCardRecharge = listOf(recharges);
export const VodidiControlCardRechargeDetail = detailOf(recharges);
