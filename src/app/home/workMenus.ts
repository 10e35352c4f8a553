import type { ActionBill } from '@/api/account';
import type { GroupSetting } from '@/api/vodidiControl';
import type { MenuEntry } from '@/core/menus/menu';

/** This file computes the menus of the work tab from the tables and the account's rights. */

/** These pages open with the user's own requests. */
const ownRequests: unknown[] = [
  'VodidiOvertimeManage',
  'VodidiOvertimeRest',
  'VodidiControlNoContract',
  'VodidiUserTravelCost',
  'VodidiControlApprovalCost',
  'VodidiDailyApprovalPayList',
  'VodidiControlApprovalOther',
];
const guardedCards: unknown[] = ['VodidiControlMeetingRoom'];
const alwaysOpen: unknown[] = ['VodidiDailyLogDaily', 'VodidiDailyLogWeekly', 'VodidiDailyLogReview'];
const purchaseRequest = 'VodidiDailyPurchaseList';

/** Filters a list to the entries that the account may open, and adds the fields of their authorities. */
type Match = <Entry extends Partial<MenuEntry>>(entries: Entry[]) => Entry[];

const byPath =
  (granted: MenuEntry[]) =>
  ({ path }: MenuEntry): MenuEntry | undefined =>
    granted.find((entry) => entry.path === path && entry.authorityId);

/** Adds the authority to an entry. If the entry needs one and the account has none, its route is removed. */
function withAuthority(entry: MenuEntry, granted: Partial<MenuEntry> | undefined, isGuarded: boolean): MenuEntry {
  const state = ownRequests.includes(entry.path) ? { state: { _sourceType: 'mySelf' } } : {};
  return { ...entry, ...(isGuarded && !granted && { path: '' }), ...state, ...granted };
}

export function cardMenu(cards: MenuEntry[], match: Match): MenuEntry[] {
  const isGuarded = ({ path }: MenuEntry): boolean => guardedCards.includes(path);
  const granted = byPath(match(cards.filter(isGuarded)));
  return cards.map((card) => withAuthority(card, granted(card), isGuarded(card)));
}

export function quickMenu(entries: MenuEntry[], purchaseRequestMenu: Partial<MenuEntry>[], match: Match): MenuEntry[] {
  const isGuarded = ({ path }: MenuEntry): boolean => Boolean(path) && !alwaysOpen.includes(path);
  const granted = byPath(match(entries.filter(isGuarded)));
  // A user who may request any kind of purchase may open the list of requests, with that authority.
  const request = match(purchaseRequestMenu).find(({ authorityId }) => authorityId);
  return entries.map((entry) => {
    const authority = entry.path === purchaseRequest ? request && { ...request, path: purchaseRequest } : granted(entry);
    return withAuthority(entry, authority, isGuarded(entry));
  });
}

const groupNames: Record<string, string> = {
  APPLY: '申请',
  APPROVAL: '审批',
  PLANNING: '计划',
  REPORTING: '汇报',
  OFFICIAL_DOCUMENT: '公文',
};

/** The quick menu without the groups that the company has switched off, and without their entries. */
export function enabledGroups(entries: MenuEntry[], settings: GroupSetting[]): MenuEntry[] {
  const off = settings.filter(({ status }) => status === 'DISABLE').map(({ type }) => groupNames[type]);
  const codes = entries.filter(({ level, name }) => level === 1 && !off.includes(name)).map(({ code }) => code);
  return entries.filter(({ level, code, parent }) => codes.includes(level === 1 ? code : parent));
}

export const toBills = (entries: MenuEntry[]): ActionBill[] =>
  entries.map(({ path, mPath, authorityId }, sort) => ({ url: path, path: mPath, authId: authorityId, sort }));

const isOpenPage = ({ path, disabled }: MenuEntry): boolean => Boolean(path) && !disabled;

/** The pages that are chosen for a new user. */
export const firstBills = (granted: MenuEntry[], count = 16): ActionBill[] => toBills(granted.filter(isOpenPage).slice(0, count));

/** Old bills have no route. Returns new bills for them, with the route of their authority. */
export function repairedBills(granted: MenuEntry[], bills: ActionBill[]): ActionBill[] {
  // An old bill may already have a repaired copy.
  const isLacking = ({ url, authId }: ActionBill): boolean => !url && !bills.some((other) => other.url && other.authId === authId);
  const pages = bills.filter(isLacking).flatMap(({ authId }) => granted.find(({ authorityId }) => authorityId === authId) ?? []);
  return toBills(pages).filter(({ authId, url }) => authId && url);
}

/** The pages of the bills, in their order. Pages that the account may no longer open are left out. */
export function myPages(granted: MenuEntry[], bills: ActionBill[]): (MenuEntry & ActionBill)[] {
  const parents = new Set(granted.map(({ parentId }) => parentId));
  return bills.flatMap(({ actionBillId, authId, url }) => {
    const entry = granted.find(({ authorityId, path }) => authorityId === authId && path === url);
    const isGroup = entry?.authorityType === 'MENU' && parents.has(entry.authorityId);
    return entry && actionBillId && !isGroup ? [{ ...entry, actionBillId }] : [];
  });
}

/** The route parameters of an entry: its own fields, with those of `state` on top. */
export const entryParams = ({ state, children: _children, ...entry }: MenuEntry): Record<string, unknown> => ({ ...entry, ...state });
