import { lesCommon } from '@/api/lesCommon';
import { lesMenu } from '@/core/menus/les';
import type { MenuEntry } from '@/core/menus/menu';
import { rightsAsked } from '@/core/requests/rights';
import { appStore } from '@/core/store/appStore';
import { user } from '@/core/user';
import { inTurnOfLogin } from './inTurnOfLogin';
import type { OwnMenu } from './MenuEditor';
import { toBills } from './workMenus';

/** The groups and pages of logistics that the account may open, in one list. */
const menu = (): MenuEntry[] =>
  user
    .getAuthMenuList(lesMenu, appStore.getState().account.authorities, 'MENU')
    .flatMap(({ children = [], ...group }) => (children.length ? [group, ...children] : []));

export const grantedPages = (): MenuEntry[] => menu().filter(({ path }) => path);

/** The home and the editor of its pages may both read before the first choice of pages is saved. */
const inOrder = inTurnOfLogin();

/** The user's chosen pages of logistics: at first, all of them. They are separate from the chosen pages of the ERP. */
export const lesPages: OwnMenu = {
  title: '常用功能',
  menu,
  load: () =>
    inOrder(async () => {
      await rightsAsked();
      const kept = await lesCommon.getActionBills({});
      const granted = grantedPages();
      if (kept || !granted.length) return kept ?? [];
      await lesCommon.addActionBills({ actionBills: toBills(granted) });
      return (await lesCommon.getActionBills({})) ?? [];
    }),
  add: (page, sort) => lesCommon.addActionBills({ actionBills: [{ ...toBills([page])[0], sort }] }),
  remove: (actionBillId) => lesCommon.deleteActionBills({ actionBillIds: [actionBillId] }),
};
