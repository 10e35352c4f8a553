import type { ActionBill } from '@/api/account';
import { crmMenu } from '@/core/menus/crm';
import type { MenuEntry } from '@/core/menus/menu';
import { rightsAsked } from '@/core/requests/rights';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { chooseBills } from './chooseBills';
import { homeBills } from './homeBills';
import { inTurnOfLogin } from './inTurnOfLogin';
import type { OwnMenu } from './MenuEditor';
import { toBills } from './workMenus';

/** The groups and pages of customer relations that the account may open, in one list. Main accounts have no authorities. */
export const grantedPages = (): MenuEntry[] =>
  unit
    .getFlatData(user.getAuthMenuList(crmMenu, appStore.getState().account.authorities, 'MENU'))
    .filter(({ mPath, authorityId }) => mPath && authorityId);

/** Updates the bills with the current authorities and routes of their pages, which may have changed. Returns one bill for each page. */
export function currentBills(granted: MenuEntry[], bills: ActionBill[]): ActionBill[] {
  const current = bills.flatMap((bill) => {
    const page = granted.find(({ authorityId, path }) => authorityId === bill.authId || (path && path === bill.url));
    return page ? { ...bill, authId: page.authorityId, url: page.path } : [];
  });
  return unit.objectArrayReduce(current, 'authId');
}

/** The home and the editor of its pages may both read before the first choice of pages is saved. */
const inOrder = inTurnOfLogin();

const read = (mayChoose: boolean) =>
  inOrder(async () => {
    await rightsAsked();
    const granted = grantedPages();
    const kept = { load: homeBills.load, add: (added: ActionBill[]) => homeBills.add(added, granted), firstCount: 12 };
    const bills = await chooseBills(kept, granted, mayChoose);
    return bills && currentBills(granted, bills);
  });

/** The user's chosen pages of customer relations, for their editor. If the user removes all, none are chosen for them. */
export const crmPages = {
  title: '常用功能',
  menu: grantedPages,
  load: () => read(false),
  add: (page, sort) => homeBills.add([{ ...toBills([page])[0], sort }], [page]),
  remove: homeBills.remove,
} satisfies OwnMenu;

/** The user's chosen pages, for the home of customer relations. If there are none, some are chosen for the user. */
export const crmHomePages: OwnMenu = { ...crmPages, load: () => read(true) };
