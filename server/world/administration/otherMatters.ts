import type { OtherMatter, OtherMatterState } from '@/api/records/administration/otherMatters';
import { approver, decide, leaderOf } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

export interface StoredMatter extends OtherMatter {
  id: string;
  approveNo: string;
  workflowFlag: OtherMatterState;
  createUser: string;
  staffId: string;
  createDate: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

const nextId = idsAfter(9800);

/** A request that was made some days ago. */
export function matterOf(userName: string, workflowFlag: OtherMatterState, days: number, own: Partial<StoredMatter> = {}): StoredMatter {
  const id = nextId();
  const approveNo = billNumber('QT', id, daysAgo(days));
  const asked = findStaff(workflowFlag === 'Approval_Wait' ? leaderOf(userName) : approver)!;
  if (workflowFlag === 'Approval_Agree') decide(approveNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (workflowFlag === 'Approval_Refuse') decide(approveNo, approver, 'Already_Fail', daysAgo(days - 1), '预算已用完，请下季度再提');
  return {
    id,
    approveNo,
    workflowFlag,
    createUser: userName,
    staffId: findStaff(userName)!.staffId,
    createDate: dateTime(daysAgo(days)),
    approvalUser: asked.staffName,
    approvalUserNo: asked.staffNo,
    approvalUserId: asked.staffId,
    enableTemplate: 'LOSE_EFFICACY',
    title: '接待外地客户',
    content: '客户一行六人来访，需安排车辆与午餐。',
    imageUrl: undefined,
    ...own,
  };
}

export const matters: StoredMatter[] = [
  matterOf('wangfang', 'WAIT_SUBMIT', 0),
  matterOf('wangfang', 'ALREADY_REJECT', 3, { title: '更换前台绿植', imageUrl: '["sample.png"]' }),
  matterOf('wangfang', 'Approval_Wait', 1, {
    title: '参加华东建材展',
    enableTemplate: 'TAKE_EFFECT',
    imageUrl: '["sample.png","","goods/boards.png"]',
  }),
  matterOf('baijie', 'Approval_Wait', 1, { title: '组织员工体检', content: '按去年标准安排全员体检，分两批进行。' }),
  // The template of this request was deleted.
  matterOf('zhaomingxuan', 'Approval_Wait', 2, { title: '租用会场', enableTemplate: 'TAKE_EFFECT', content: '' }),
  // This request waits for another approver, whose number is missing.
  matterOf('linjianjun', 'Approval_Wait', 2, { isStart: false, isAudit: false, approvalUserNo: undefined, enableTemplate: undefined }),
  matterOf('wangfang', 'Approval_Agree', 6, { title: '拜访宁波客户', enableTemplate: 'TAKE_EFFECT' }),
  matterOf('wangfang', 'Approval_Agree', 9, { title: '赞助行业协会年会' }),
  matterOf('baijie', 'Approval_Agree', 14, { title: '年度消防演练', imageUrl: 'sample.png' }),
  matterOf('zhaomingxuan', 'Approval_Agree', 20, { title: '展厅搬迁期间临时租用仓库并聘请第三方搬运公司的申请' }),
  matterOf('wangfang', 'Approval_Refuse', 12, { title: '购置咖啡机', deleteSign: true }),
  matterOf('baijie', 'Approval_Refuse', 40),
];

/** The approved matters, which other documents can refer to. */
export const agreedMatters = (): StoredMatter[] => matters.filter(({ workflowFlag }) => workflowFlag === 'Approval_Agree');
