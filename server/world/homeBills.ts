import type { HomeBill } from '@/api/account';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { accessPath } from '@/core/menus/menu';
import { mom } from '@/core/menus/mom';
import { idsAfter } from './record';

let system = 0;

/** In which system whoever is being answered works. */
export const serveIn = (sysId: number): void => void (system = sysId);

const nextId = idsAfter(700);

/** Kept before bills had their routes. The menu has no page of the second one any more. */
const early = [
  ['工时报工', 'MomScanReportProcess'],
  ['工序巡查', 'MomProcessPatrol'],
].map(([name = '', route = ''], sort): HomeBill => {
  const { authorityId: authId = 1 } = authoritiesOf([mom], [route]).find(({ authorityType }) => authorityType === 'MID_MENU') ?? {};
  return { id: nextId(), name, path: accessPath(route), authId, sort };
});

/** The pages that users keep on the homes of manufacturing and customer relations, by system and user. */
const kept = new Map<string, HomeBill[]>([['16 yuanliqun', early]]);

export function homeBillsOf(userName: string): HomeBill[] {
  const home = `${system} ${userName}`;
  if (!kept.has(home)) kept.set(home, []);
  return kept.get(home)!;
}

/** A page stands there once: sent again, its bill gets what it lacked. */
export function keepHomeBill(bill: HomeBill, userName: string): void {
  const bills = homeBillsOf(userName);
  const known = bills.find(({ authId }) => authId === bill.authId);
  if (known) Object.assign(known, bill);
  else bills.push({ ...bill, id: nextId() });
}
