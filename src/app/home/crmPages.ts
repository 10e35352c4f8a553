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

/** What the account may open of customer relations, as one list: groups with their pages behind them. A main account holds no authorities. */
export const grantedPages = (): MenuEntry[] =>
  unit
    .getFlatData(user.getAuthMenuList(crmMenu, appStore.getState().account.authorities, 'MENU'))
    .filter(({ mPath, authorityId }) => mPath && authorityId);

/** The bills as their pages are called by now: an authority or a route may have changed since. One for each page. */
export function currentBills(granted: MenuEntry[], bills: ActionBill[]): ActionBill[] {
  const current = bills.flatMap((bill) => {
    const page = granted.find(({ authorityId, path }) => authorityId === bill.authId || (path && path === bill.url));
    return page ? { ...bill, authId: page.authorityId, url: page.path } : [];
  });
  return unit.objectArrayReduce(current, 'authId');
}

/** The home and the screen on which its pages are chosen may both come before a first choice was kept. */
const inOrder = inTurnOfLogin();

const read = (mayChoose: boolean) =>
  inOrder(async () => {
    await rightsAsked();
    const granted = grantedPages();
    const kept = { load: homeBills.load, add: (added: ActionBill[]) => homeBills.add(added, granted), firstCount: 12 };
    const bills = await chooseBills(kept, granted, mayChoose);
    return bills && currentBills(granted, bills);
  });

/** The pages of customer relations that the user keeps on its home, where they are arranged: whoever removes all begins anew. */
export const crmPages = {
  title: '常用功能',
  menu: grantedPages,
  load: () => read(false),
  add: (page, sort) => homeBills.add([{ ...toBills([page])[0], sort }], [page]),
  remove: homeBills.remove,
} satisfies OwnMenu;

/** The same on the home itself, which is never without any: a first visit chooses them. */
export const crmHomePages: OwnMenu = { ...crmPages, load: () => read(true) };
