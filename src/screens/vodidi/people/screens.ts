export * from './employment/employmentScreens';
export * from './pay/payScreens';
export * from './study/studyScreens';
export * from './approvals/approvalScreens';
export * from './leave/leaveScreens';
export * from './overtime/overtimeScreens';
export * from './training/trainingScreens';
export * from './tasks/taskScreens';
export * from './plans/planScreens';
export * from './reports/reportScreens';

export * from './attendance/attendanceScreens';
export * from './schedule/scheduleScreens';

export * from './files/fileScreens';
export * from './own/ownScreens';

export * from './trips/tripScreens';
export * from './meetings/meetingScreens';
