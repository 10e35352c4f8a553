import type { MenuTable } from '../menu';

/** Staff, their shifts and pay. */
export const people: MenuTable = {
  firstId: 1_700_000,
  name: '人事',
  groups: {
    员工管理: [
      ['转正管理', 'VodidiEmployeeProbation', 'join', '审批 转正申请 自评 评分 查看'],
      ['劳动合同', 'VodidiEmployeeContract', 'contract', '审批 提交 取消 续签'],
      ['物品借用', 'VodidiEmployeeBorrow', 'hand', '取消 审批 提交'],
      ['出差管理', 'VodidiEmployeeBusinessTrip', 'trip', '取消 审批 提交 结束 报销'],
      ['员工培训', 'VodidiTrainingStaff', 'training', '审批 提交 结束 考核'],
      ['研发培训', 'VodidiTrainingResearch', 'microscope', '审批 提交 结束 考核'],
      ['离职申请', 'VodidiEmployeeResign', 'resign', '审批 交接 取消 提交'],
      ['离职办理', 'VodidiEmployeeResignation', 'handover', '办理'],
    ],
    排班与加班: [
      ['排班管理', 'VodidiScheduleWork', 'schedule', '取消 审批 提交'],
      ['排班日程', 'VodidiScheduleDate', 'calendar', '取消 审批 提交'],
      ['班次设置', 'VodidiScheduleShift', 'shift', '取消 审批 提交'],
      ['加班费标准', 'VodidiOvertimeStandard', 'overtime', '取消 审批 提交'],
    ],
    薪酬福利: [
      ['工资发放确认', 'VodidiSalaryPay', 'salary'],
      ['计件作业量', 'VodidiSalaryPiecework', 'calculator'],
      ['销售提成', 'VodidiSalaryCommission', 'commission'],
      ['专项扣除', 'VodidiSalaryDeduction', 'deduction', '取消 审批 提交'],
      ['代理企业', 'VodidiSalaryWithholdAgent', 'partner', '取消 审批 提交'],
      ['员工补贴', 'VodidiSalarySubsidy', 'subsidy', '取消 审批 提交'],
      ['福利发放', 'VodidiSalaryWelfare', 'my-welfare', '取消 审批 提交 发放'],
      ['考核奖惩', 'VodidiSalaryAssess', 'penalty', '取消 审批 提交'],
    ],
  },
};
