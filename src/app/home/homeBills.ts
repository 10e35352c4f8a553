import { account, type ActionBill } from '@/api/account';
import type { MenuEntry } from '@/core/menus/menu';

/** The pages that users keep on the homes of manufacturing and customer relations. The server keeps those of each system apart. */
export const homeBills = {
  load: async (): Promise<ActionBill[]> =>
    ((await account.getAllMomActionBillsByUid({})) ?? []).map(({ id: actionBillId, ...bill }) => ({ ...bill, actionBillId })),
  /** Adds to them. Here a bill names its page, too, as the system's menu calls it. */
  add: (bills: ActionBill[], menu: MenuEntry[]): Promise<void> =>
    account.addMomActionBillsByUid({
      actionBills: bills.map((bill) => ({ ...bill, name: menu.find(({ authorityId }) => authorityId === bill.authId)?.name ?? '' })),
    }),
  remove: (actionBillId: number | string): Promise<void> => account.deleteMomActionBillsByUid({ ids: [actionBillId] }),
};
