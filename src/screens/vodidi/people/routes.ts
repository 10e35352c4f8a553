import { routesOf } from '@/core/route';

export const peopleRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.people(),
  [
    'VodidiOvertimeManage',
    'VodidiOvertimeManageDetail',
    'VodidiDailyStudyList',
    'VodidiDailyStudyDetail',
    'VodidiDailyStudyPreview',
    'VodidiDailyStudyExam',
    'VodidiDailyStudyExamScore',
    'VodidiDailyStudyMaterial',
    'VodidiDailyStudyMaterialDetail',
    'VodidiDailyApplyList',
    'VodidiDailyApprovalList',
    'VodidiDailyApprovalCcList',
    'VodidiDailyApprovalRepunchList',
    'VodidiDailyApprovalRepunchDetail',
    'VodidiDailyApprovalAssessList',
    'VodidiDailyApprovalAssessDetail',
    'VodidiDailyOaCalendar',
    'VodidiDailyOaCalendarEdit',
    'VodidiDailyOaApply',
    'VodidiCommonWorkTasks',
    'VodidiCommonWorkTasksDetail',
  ],
);
