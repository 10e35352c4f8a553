import type { DispatchRecord, Worker } from '@/api/dispatch';
import type { StockInDocument } from '@/api/stockIn';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { getDispatchItem } from '../kit/getDispatchItem';
import { dispatchedTo, type Helper, positionNames, type PositionNames, type Role, roleNames, toWorkers } from './roles';

/** Who moves the goods of a stock-in, and what the company calls their positions. */
export interface Crew {
  names: PositionNames;
  helpers: Record<Role, Helper[]>;
}

/** Who works on a plan is read with the permission to change it. */
const dispatchRel = ({ permissions: { perSearchRel, perEditRel } }: Page): PermissionRecord => ({
  check: perSearchRel.check && perEditRel.check,
  rel: perEditRel.rel,
});

/** Those who were sent to a plan already. Goods can be received without them, so the user is only told of a failure. */
export const sentTo = async ({ storageInputPlanId }: StockInDocument, page: Page): Promise<DispatchRecord[]> =>
  (await dispatchedTo(storageInputPlanId, dispatchRel(page)).catch(unit.Toast.show)) ?? [];

export async function readCrew(doc: StockInDocument, page: Page): Promise<Crew> {
  const names = positionNames(page.permissions.perSearchRel).catch(unit.Toast.show);
  const sent = (await sentTo(doc, page)).map((record) => getDispatchItem(record));
  const isDriver = ({ dispatchType }: DispatchRecord): boolean => dispatchType === 'FORKLIFT';
  return {
    names: (await names) ?? {},
    helpers: { FORKLIFT: sent.filter(isDriver), LOADER: sent.filter((record) => !isDriver(record)) },
  };
}

export const workersOf = (helpers: Crew['helpers']): Worker[] => roleNames.flatMap((role) => toWorkers(role, helpers[role]));
