import type { HomeBill } from '@/api/account';
import { idsAfter } from './record';

let system = 0;

/** In which system whoever is being answered works. */
export const serveIn = (sysId: number): void => void (system = sysId);

/** The pages that users keep on the homes of manufacturing and customer relations, by system and user. */
const kept = new Map<string, HomeBill[]>();
const nextId = idsAfter(700);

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
