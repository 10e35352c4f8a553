import type { DispatchQuery, DispatchRecord, Worker } from '@/api/records/receiving/dispatch';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { getDispatchItem } from './getDispatchItem';
import { dispatchedTo, type Helper, positionNames, type PositionNames, type Role, roleNames, toWorkers } from './roles';

/** What is known of those who work on a plan before anybody is chosen. */
export interface Crew {
  /** What the company calls their positions. */
  names: PositionNames;
  /** Those who were sent to the plan already. */
  sent: DispatchRecord[];
}

/** Who works on a plan is read with the permission to change it. */
export const crewRel = ({ perSearchRel, perEditRel }: Page['permissions']): PermissionRecord => ({
  check: perSearchRel.check && perEditRel.check,
  rel: perEditRel.rel,
});

const nobody: Crew = { names: {}, sent: [] };

/** The crew for a new dispatch. It has to be known: who was sent before stays only if sent again. */
export async function readCrew(
  planId: string | undefined,
  { permissions }: Page,
  workloadSourceOrderType: DispatchQuery['workloadSourceOrderType'] = 'INBOUND',
): Promise<Crew> {
  const [names, sent] = await Promise.all([
    positionNames(permissions.perSearchRel),
    dispatchedTo({ storageInputPlanId: planId, workloadSourceOrderType }, crewRel(permissions)),
  ]);
  return { names, sent };
}

/** The crew as a proposal for moving goods, which goes on without one. */
export const proposedCrew = (...asked: Parameters<typeof readCrew>): Promise<Crew> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- only proposed.
  readCrew(...asked).catch((message: unknown) => {
    unit.Toast.show(message);
    return nobody;
  });

/** Who moves the goods of a stock-in. */
export type Helpers = Record<Role, Helper[]>;

/** The helpers whom a stock-in begins with: those who were sent. All but the drivers help with loading. */
export function helpersOf({ sent }: Crew): Helpers {
  const isDriver = ({ dispatchType }: DispatchRecord): boolean => dispatchType === 'FORKLIFT';
  const toHelpers = (records: DispatchRecord[]): Helper[] => records.map((record) => getDispatchItem(record));
  return { FORKLIFT: toHelpers(sent.filter(isDriver)), LOADER: toHelpers(sent.filter((record) => !isDriver(record))) };
}

export const workersOf = (helpers: Helpers): Worker[] => roleNames.flatMap((role) => toWorkers(role, helpers[role]));
