import type { MenuTable } from '../menu';

/** What every member of staff does in a day. */
export const office: MenuTable = {
  firstId: 1_400_000,
  name: '日常办公',
  groups: {
    审批中心: [
      ['我的审批', 'VodidiDailyApprovalList', 'my-approval'],
      ['我的全部申请', 'VodidiDailyApplyList', 'send'],
      ['抄送', 'VodidiDailyApprovalCcList', 'mail'],
      ['请假审批', 'VodidiDailyApprovalLeaveList', 'leave'],
      ['补卡审批', 'VodidiDailyApprovalRepunchList', 'clockIn', '审批'],
      ['采购审批', 'VodidiDailyApprovalPurchaseList', 'cart', '审批'],
      ['系统考核', 'VodidiDailyApprovalAssessList', 'assess', '审批'],
    ],
    个人事务: [
      ['打卡', 'VodidiDailyClockIn', 'clockIn'],
      ['请假', 'VodidiUserLeave', 'leave'],
      ['加班申请', 'VodidiOvertimeManage', 'overtime'],
      ['调休申请', 'VodidiOvertimeRest', 'rest', '取消 审批 提交'],
      ['出差报销', 'VodidiUserTravelCost', 'trip'],
      ['采购申请', 'VodidiDailyPurchaseList', 'cart', '审批'],
      ['我的考核', 'VodidiUserRewardList', 'award'],
      ['新版申请', 'VodidiDailyOaApply', 'add'],
    ],
    计划与汇报: [
      ['工作计划', 'VodidiDailyPlanList', 'plan', '停启用'],
      ['日报', 'VodidiDailyLogDaily', 'log'],
      ['周报', 'VodidiDailyLogWeekly', 'report'],
      ['日报审阅', 'VodidiDailyLogReview', 'review-reading'],
      ['部门计划', 'VodidiControlWorkPlan', 'calendar2', '停启用'],
      ['部门计划审批', 'VodidiControlWorkPlanApproval', 'approval', '停启用'],
      ['汇报延误规则', 'VodidiControlReportDelayAttr', 'alarm', '停启用'],
      ['日历', 'VodidiDailyOaCalendar', 'calendar'],
    ],
    学习与文档: [
      ['学习课程', 'VodidiDailyStudyList', 'learning'],
      ['学习资料', 'VodidiDailyStudyMaterial', 'document', '停启用'],
      ['文档工作台', 'VodidiDailyDocWorkbench', 'my-doc'],
    ],
    会议管理: [
      ['会议室', 'VodidiControlMeetingRoom', 'meeting'],
      ['日常会议', 'VodidiMeetingDaily', 'calendar', '审批 提交 结束'],
      ['临时会议', 'VodidiMeetingTemporary', 'flash', '审批 提交 开始 结束'],
      ['公司会议', 'VodidiMeetingCompany', 'group-company', '审批 提交 结束'],
    ],
  },
};
