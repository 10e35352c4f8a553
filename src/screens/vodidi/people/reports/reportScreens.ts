import { detailOf, listOf } from '@/documents/screens';
import { dailyReports, reviews, weeklyReports } from './reports';

export const VodidiDailyLogDaily = listOf(dailyReports);
export const VodidiDailyLogWeekly = listOf(weeklyReports);
export const VodidiDailyLogReview = listOf(reviews);
export const VodidiDailyLogReviewDetail = detailOf(reviews);
