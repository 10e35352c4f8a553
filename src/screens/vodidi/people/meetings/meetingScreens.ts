import { detailOf, listOf } from '@/documents/screens';
import { companyMeetings, dailyMeetings, temporaryMeetings } from './meetings';

export const VodidiMeetingDaily = listOf(dailyMeetings);
export const VodidiMeetingDailyDetail = detailOf(dailyMeetings);
export const VodidiMeetingTemporary = listOf(temporaryMeetings);
export const VodidiMeetingTemporaryDetail = detailOf(temporaryMeetings);
export const VodidiMeetingCompany = listOf(companyMeetings);
export const VodidiMeetingCompanyDetail = detailOf(companyMeetings);
