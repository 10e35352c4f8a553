import type { DelayRule, Notice, Recharge } from '@/api/records/administration/office';
import { recordsOf } from '../people/hrRecords';

/** The office's records for the whole company. */

export const noticeRecords = recordsOf<Notice>('TZ', 'noticeId', 7850);
const company = { noticeType: 'COMPANY_NOTICE' } as const;
const department = { noticeType: 'DEPARTMENT_NOTICE' } as const;

export const notices = [
  noticeRecords.about('baijie', 'WAIT_SUBMIT', 0, { ...company, noticeName: '元旦放假安排', noticeContext: '1月1日至3日放假，共三天。' }),
  noticeRecords.about('baijie', 'ALREADY_REJECT', 3, {
    ...company,
    noticeName: '厂区停车管理办法调整',
    noticeContext:
      '自下月起，员工车辆统一停放在北区停车场，访客车辆停放在办公楼前。请各部门提前通知来访的客户与供应商，并在门卫处登记车牌。',
  }),
  noticeRecords.about('baijie', 'CONDUCT', 1, { ...company, noticeName: '年度体检通知', noticeContext: '请于本月底前完成预约。' }),
  noticeRecords.about('baijie', 'RATIFY', 9, { ...company, noticeName: '食堂菜单更新', noticeContext: '每周一公布新菜单。' }),
  noticeRecords.about('baijie', 'RATIFY_STOP', 60, { ...company, noticeName: '夏季作息时间', noticeContext: '中午延长休息半小时。' }),
  noticeRecords.about('baijie', 'ABATE', 30, { ...company, noticeName: '春游报名', noticeContext: undefined }),
  noticeRecords.about('wangfang', 'WAIT_SUBMIT', 0, { ...department, noticeName: '客户回访要求', noticeContext: '每周至少回访五家客户。' }),
  noticeRecords.about('zhoujianguo', 'CONDUCT', 2, { ...department, noticeName: '盘点安排', noticeContext: '周六上午全体参加盘点。' }),
  noticeRecords.about('wangfang', 'RATIFY', 12, { ...department, noticeName: '报价审批流程', noticeContext: '折扣低于九折须经理审批。' }),
];

export const delayRuleRecords = recordsOf<DelayRule>('HB', 'delayRuleId', 7880);

export const delayRules = [
  delayRuleRecords.about('baijie', 'WAIT_SUBMIT', 0, { reportType: 'WEEKLY', delayDate: 'TWO', deletionDate: 'SEVEN' }),
  delayRuleRecords.about('baijie', 'CONDUCT', 1, { reportType: 'DAILY', delayDate: 'ZERO', deletionDate: 'TWO' }),
  delayRuleRecords.about('baijie', 'RATIFY', 40, { reportType: 'DAILY', delayDate: 'ONE', deletionDate: 'THREE' }),
  delayRuleRecords.about('baijie', 'ABATE', 80, { reportType: 'WEEKLY', delayDate: 'ONE', deletionDate: 'ONE' }),
];

export const rechargeRecords = recordsOf<Recharge>('CZ', 'rechargeId', 7900);

export const recharges = [
  rechargeRecords.about('wangfang', 'WAIT_SUBMIT', 0, { cardNumber: '6200 1001', thisRechargeMoney: 200 }),
  rechargeRecords.about('zhoujianguo', 'ALREADY_REJECT', 2, { cardNumber: '6200 1027', thisRechargeMoney: 1500 }),
  rechargeRecords.about('yuhongbo', 'CONDUCT', 1, { cardNumber: '6200 1034', thisRechargeMoney: 100.5 }),
  rechargeRecords.about('linjianjun', 'RATIFY', 6, { cardNumber: '6200 1002', thisRechargeMoney: 300, approvalNo: 'CZP0001' }),
  rechargeRecords.about('sunjiayi', 'ABATE', 15, { cardNumber: undefined, thisRechargeMoney: undefined }),
];
