import { account, type ActionBill, type HomeBill } from '@/api/account';
import type { MenuEntry } from '@/core/menus/menu';

export type NamedBill = ActionBill & Pick<HomeBill, 'name'>;

/** The user's chosen pages for the homes of manufacturing and customer relations. The server keeps those of each system apart. */
export const homeBills = {
  load: async (): Promise<NamedBill[]> =>
    ((await account.getAllMomActionBillsByUid({})) ?? []).map(({ id: actionBillId, ...bill }) => ({ ...bill, actionBillId })),
  /** Adds bills. Here, the server also needs the name of each page, which comes from `menu`. */
  add: (bills: ActionBill[], menu: MenuEntry[]): Promise<void> =>
    account.addMomActionBillsByUid({
      actionBills: bills.map((bill) => ({ ...bill, name: menu.find(({ authorityId }) => authorityId === bill.authId)?.name ?? '' })),
    }),
  remove: (actionBillId: string): Promise<void> => account.deleteMomActionBillsByUid({ ids: [actionBillId] }),
};
