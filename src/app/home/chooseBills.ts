import type { ActionBill } from '@/api/account';
import type { MenuEntry } from '@/core/menus/menu';
import { unit } from '@/core/unit';
import { firstBills, repairedBills } from './workMenus';

/** Where a system keeps its users' own pages. */
export interface KeptBills<Bill extends ActionBill = ActionBill> {
  load: () => Promise<Bill[] | null | undefined>;
  add: (bills: ActionBill[]) => Promise<unknown>;
  /** How many a new user finds there. */
  firstCount?: number;
}

/** The user's own pages. A first visit chooses them; once they are sent, they are read again, one time. Nothing if they can't be sent. */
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
