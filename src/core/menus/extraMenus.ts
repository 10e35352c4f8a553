import { type MenuEntry, pageEntry } from './menu';
import { menuPages } from './menuTables';

/** How the server knows a page of the ERP menu. */
function pageNames(path: string): { mName: string; mPath?: string } {
  const { name: mName, mPath } = pageEntry(menuPages.get(path)!);
  return { mName, mPath };
}

/** An entry that leads to a page of the ERP menu, under a name of its own. */
const shortcut = (path: string, name: string, look: Partial<MenuEntry>): MenuEntry => ({ name, path, ...pageNames(path), ...look });

/** The cards of the work tab. */
const menuDaily: MenuEntry[] = [
  shortcut('VodidiDailyClockIn', '打卡', { icon: 'clockIn', color: '#00bdab' }),
  shortcut('VodidiUserLeave', '请假', { icon: 'leave', color: '#3298ff' }),
  shortcut('VodidiOvertimeManage', '加班', { icon: 'overtime', color: '#f96202' }),
  shortcut('VodidiOvertimeRest', '调休', { icon: 'rest', color: '#8a63e8' }),
  shortcut('VodidiControlMeetingRoom', '会议室', { icon: 'meeting', color: '#e0a100' }),
];

type Shortcut = readonly [name: string, path: string, icon: string];

/** One group of the work tab's quick menu and the entries in it. */
function quickGroup(group: { name: string; code: string } & Partial<MenuEntry>, entries: readonly Shortcut[]): MenuEntry[] {
  return [{ ...group, level: 1 }, ...entries.map(([name, path, icon]) => shortcut(path, name, { icon, level: 2, parent: group.code }))];
}

const menuCard: MenuEntry[] = [
  ...quickGroup({ name: '申请', code: 'apply', subName: '我要申请', icon: 'my-apply', backgroundColor: '#1f6fd0' }, [
    ['我的申请', 'VodidiDailyApplyList', 'send'],
    ['采购申请', 'VodidiDailyPurchaseList', 'cart'],
    ['非合同采购', 'VodidiControlNoContract', 'bag'],
    ['出差报销', 'VodidiUserTravelCost', 'trip'],
    ['费用申请', 'VodidiControlApprovalCost', 'bill'],
    ['付款申请', 'VodidiDailyApprovalPayList', 'finance-payable'],
    ['其他事务', 'VodidiControlApprovalOther', 'more'],
  ]),
  ...quickGroup({ name: '审批', code: 'approval', subName: '待我审批', icon: 'my-approval', backgroundColor: '#c14b00' }, [
    ['我的审批', 'VodidiDailyApprovalList', 'my-approval'],
    ['抄送我的', 'VodidiDailyApprovalCcList', 'mail'],
    ['请假审批', 'VodidiDailyApprovalLeaveList', 'leave'],
  ]),
  ...quickGroup({ name: '计划', code: 'plan', subName: '工作安排', icon: 'work-plan', backgroundColor: '#007a52' }, [
    ['工作计划', 'VodidiDailyPlanList', 'plan'],
    ['部门计划', 'VodidiControlWorkPlan', 'calendar2'],
    ['计划审批', 'VodidiControlWorkPlanApproval', 'approval'],
  ]),
  ...quickGroup({ name: '汇报', code: 'report', subName: '日报周报', icon: 'my-report', backgroundColor: '#8a6300' }, [
    ['日报', 'VodidiDailyLogDaily', 'log'],
    ['周报', 'VodidiDailyLogWeekly', 'report'],
    ['汇报审阅', 'VodidiDailyLogReview', 'review-reading'],
  ]),
  ...quickGroup({ name: '公文', code: 'document', subName: '公文流转', icon: 'my-document', backgroundColor: '#7550d4' }, [
    ['公文审批', 'VodidiControlOfficialApproval', 'approval'],
    ['公文签发', 'VodidiControlOfficialSign', 'signature'],
    ['公文办理', 'VodidiControlOfficialHandle', 'document'],
  ]),
];

export const extraMenus = { menuDaily, menuCard };

/** Whoever may open one of these may request a purchase from the quick menu. Its entry takes over their fields, so they have no looks of their own. */
export const purchaseRequestMenu: Partial<MenuEntry>[] = [
  'VodidiControlNoContract',
  'VodidiControlOfficeSupplies',
  'VodidiCraftEquipPurchase',
  'VodidiAssetsPurchase',
].map((path) => ({ path, ...pageNames(path) }));
