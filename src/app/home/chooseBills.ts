import type { ActionBill } from '@/api/account';
import type { MenuEntry } from '@/core/menus/menu';
import { unit } from '@/core/unit';
import { firstBills, repairedBills } from './workMenus';

/** The server's methods for the pages that users have chosen in a system. */
export interface KeptBills<Bill extends ActionBill = ActionBill> {
  load: () => Promise<Bill[] | null | undefined>;
  add: (bills: ActionBill[]) => Promise<unknown>;
  /** How many pages a new user gets. */
  firstCount?: number;
}

/** Reads the user's chosen pages. On the first visit, it chooses some, sends them and reads them again. Undefined if they can't be sent. */
export async function chooseBills<Bill extends ActionBill>(
  kept: KeptBills<Bill>,
  granted: MenuEntry[],
  mayChoose = true,
): Promise<Bill[] | undefined> {
  const bills = (await kept.load()) ?? [];
  const missing = bills.length ? repairedBills(granted, bills) : firstBills(granted, kept.firstCount);
  if (!missing.length || !mayChoose) return bills;
  try {
    await kept.add(missing);
  } catch (message) {
    unit.Toast.info(message);
    return undefined;
  }
  return chooseBills(kept, granted, false);
}
