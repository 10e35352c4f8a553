import type { HomeBill } from '@/api/account';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { accessPath } from '@/core/menus/menu';
import { mom } from '@/core/menus/mom';
import { idsAfter } from './record';

let system = 0;

/** Sets the system in which the current user works. */
export const serveIn = (sysId: number): void => void (system = sysId);

const nextId = idsAfter(700);

/** Old entries without a route. The second page is no longer in the menu. */
const early = [
  ['工时报工', 'MomScanReportProcess'],
  ['工序巡查', 'MomProcessPatrol'],
].map(([name = '', route = ''], sort): HomeBill => {
  const { authorityId: authId = 1 } = authoritiesOf([mom], [route]).find(({ authorityType }) => authorityType === 'MID_MENU') ?? {};
  return { id: nextId(), name, path: accessPath(route), authId, sort };
});

/** The pages that users have added to the homes of manufacturing and customer relations, by system and user. */
const kept = new Map<string, HomeBill[]>([['16 yuanliqun', early]]);

export function homeBillsOf(userName: string): HomeBill[] {
  const home = `${system} ${userName}`;
  if (!kept.has(home)) kept.set(home, []);
  return kept.get(home)!;
}

/** Adds a page to the home. If it is already there, its missing data are added. */
export function keepHomeBill(bill: HomeBill, userName: string): void {
  const bills = homeBillsOf(userName);
  const known = bills.find(({ authId }) => authId === bill.authId);
  if (known) Object.assign(known, bill);
  else bills.push({ ...bill, id: nextId() });
}
