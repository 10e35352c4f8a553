import { type MenuEntry, pageEntry } from './menu';
import { menuPages } from './menuTables';

/** An entry that opens a page of the ERP menu. It has the same name and icon, so that users recognise the page. */
const shortcut = (path: string, look: Partial<MenuEntry>): MenuEntry => ({ ...pageEntry(menuPages.get(path)!), ...look });

/** The cards of the work tab. */
const menuDaily: MenuEntry[] = [
  shortcut('VodidiDailyClockIn', { color: '#00bdab' }),
  shortcut('VodidiUserLeave', { color: '#3298ff' }),
  shortcut('VodidiOvertimeManage', { color: '#f96202' }),
  shortcut('VodidiOvertimeRest', { color: '#8a63e8' }),
  shortcut('VodidiControlMeetingRoom', { color: '#e0a100' }),
];

/** These pages open with the user's own requests. Under the name of the page, an approver would read that nothing waits for them. */
const requestNames: Partial<Record<string, Partial<MenuEntry>>> = {
  VodidiControlApprovalCost: { name: '费用申请', mName: '费用审批' },
  VodidiDailyApprovalPayList: { name: '付款申请', mName: '付款审批' },
};

/** One group of the work tab's quick menu and the pages in it. */
const quickGroup = (group: { name: string; code: string } & Partial<MenuEntry>, paths: readonly string[]): MenuEntry[] => [
  { ...group, level: 1 },
  ...paths.map((path) => shortcut(path, { level: 2, parent: group.code, ...requestNames[path] })),
];

const menuCard: MenuEntry[] = [
  ...quickGroup({ name: '申请', code: 'apply', subName: '我要申请', icon: 'my-apply', backgroundColor: '#1f6fd0' }, [
    'VodidiControlNoContract',
    'VodidiUserTravelCost',
    'VodidiControlApprovalCost',
    'VodidiControlApprovalOther',
  ]),
  // Purchases and payments are applied for elsewhere: here the user sees how far they are.
  ...quickGroup({ name: '审批', code: 'approval', subName: '审批进度', icon: 'my-approval', backgroundColor: '#c14b00' }, [
    'VodidiDailyApprovalList',
    'VodidiDailyApplyList',
    'VodidiDailyApprovalCcList',
    'VodidiDailyApprovalLeaveList',
    'VodidiDailyPurchaseList',
    'VodidiDailyApprovalPayList',
  ]),
  ...quickGroup({ name: '计划', code: 'plan', subName: '工作安排', icon: 'work-plan', backgroundColor: '#007a52' }, [
    'VodidiDailyPlanList',
    'VodidiControlWorkPlan',
    'VodidiControlWorkPlanApproval',
  ]),
  ...quickGroup({ name: '汇报', code: 'report', subName: '日报周报', icon: 'my-report', backgroundColor: '#8a6300' }, [
    'VodidiDailyLogDaily',
    'VodidiDailyLogWeekly',
    'VodidiDailyLogReview',
  ]),
  ...quickGroup({ name: '公文', code: 'document', subName: '公文流转', icon: 'my-document', backgroundColor: '#7550d4' }, [
    'VodidiControlOfficialApproval',
    'VodidiControlOfficialSign',
    'VodidiControlOfficialHandle',
  ]),
];

export const extraMenus = { menuDaily, menuCard };

/** Access to one of these pages opens the quick menu's purchase requests. Their entry takes over these fields, but has its own icon. */
export const purchaseRequestMenu: Partial<MenuEntry>[] = [
  'VodidiControlNoContract',
  'VodidiControlOfficeSupplies',
  'VodidiCraftEquipPurchase',
  'VodidiAssetsPurchase',
].map((path) => {
  const { name: mName, mPath } = pageEntry(menuPages.get(path)!);
  return { path, mName, mPath };
});
