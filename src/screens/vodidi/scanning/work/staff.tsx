import type { DispatchQuery, DispatchRecord } from '@/api/records/receiving/dispatch';
import type { SentStaff, ScannedGoods } from '@/api/records/scanning/scanning';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { askedUnder, askFor, dialog } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { crewRel } from '@/stock/dispatch/crew';
import { dispatchedTo, positionNames, positionOf, type Role, roleNames, roles } from '@/stock/dispatch/roles';
import { getDispatchItem, type StaffEntry } from '@/stock/dispatch/getDispatchItem';
import { type ScannerStaff, StorageScannerPerson } from '@/stock/outbound/StorageScannerPerson';
import type { Step, Work, WorkDocument } from './scanJob';

export const nobody: ScannerStaff = { forklift: [], loader: [] };

const listOf: Record<Role, keyof ScannerStaff> = { FORKLIFT: 'forklift', LOADER: 'loader' };

/** The field for a role, with today's staff who can work in it. */
function staffRow(role: Role, title: string): FormField {
  const query = () => ({ positionName: roles[role].position, dateTime: `${unit.formatDate(new Date(), 'YYYY-MM-DD')} 00:00:00` });
  return select(title, listOf[role], 'staffName', choices(vodidiHuman.getStaffListByPosNameAndDate, staffLabel, 'staffId', query));
}

/** The chosen staff. A role without anybody gets the staff who were sent to the plan. Nobody is listed twice. */
export function withPlanned(chosen: ScannerStaff, planned: DispatchRecord[], more?: object): ScannerStaff {
  const known = new Set([...chosen.forklift, ...chosen.loader].map(({ staffId }) => String(staffId)));
  const add = (role: Role): StaffEntry[] =>
    planned
      .filter(({ dispatchType, staffId }) => dispatchType === role && !known.has(String(staffId)))
      .map((record) => getDispatchItem(record, more));
  return {
    forklift: chosen.forklift.length ? chosen.forklift : add('FORKLIFT'),
    loader: chosen.loader.length ? chosen.loader : add('LOADER'),
  };
}

/** The rows of a staff dialog. */
export async function staffRows(rel: PermissionRecord): Promise<FormField[]> {
  const names = await positionNames(rel);
  return roleNames.map((role) => staffRow(role, positionOf(role, names)));
}

/** The step that names those who have moved the goods. The staff who were sent to the plan are proposed. */
export const staffStep = <Goods extends ScannedGoods, Doc extends WorkDocument>(
  planOf: (work: Work<Goods, Doc>) => DispatchQuery | undefined,
): Step<Goods, Doc> => ({
  title: '选择人员',
  chosen: ({ staff = nobody }) => [...staff.forklift, ...staff.loader].map(({ staffName }) => staffName).join('、'),
  open: async (session) => {
    const { work, page } = session;
    const { perSearchRel } = page.permissions;
    const chosen = work.staff ?? nobody;
    const plan = planOf(work);
    await waitFor('正在加载中...', async () => {
      const isComplete = chosen.forklift.length && chosen.loader.length;
      const planned = plan && !isComplete ? await dispatchedTo(plan, crewRel(page.permissions)) : [];
      const isOut = plan?.workloadSourceOrderType === 'OUTBOUND';
      const staff = withPlanned(chosen, planned, isOut ? { stockOutPlanId: plan.storageInputPlanId } : undefined);
      const question = dialog(StorageScannerPerson, { list: await staffRows(perSearchRel), staff });
      return () => askFor(askedUnder(perSearchRel, question), (chosenStaff) => session.change({ staff: chosenStaff }));
    });
  },
});

/** The staff with their roles as submissions name them, loaders first. */
export const sentStaff = ({ forklift, loader }: ScannerStaff = nobody): SentStaff[] => [
  ...loader.map(({ dispatchType: _own, ...person }) => ({ ...person, type: 'LOADER' })),
  ...forklift.map(({ dispatchType: _own, ...person }) => ({ ...person, type: 'FORKLIFT' })),
];
