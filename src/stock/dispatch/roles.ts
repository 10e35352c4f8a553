import type { DispatchQuery, DispatchRecord, Worker } from '@/api/records/receiving/dispatch';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { dispatchApi } from './dispatchApi';

export type Role = Worker['dispatchType'];

/** Who moves goods: the system's name of the position, which a company may call otherwise, and how many work on one plan. */
export const roles: Record<Role, { position: string; most: number; mostText: string }> = {
  FORKLIFT: { position: '叉车工', most: 3, mostText: '三' },
  LOADER: { position: '装卸工', most: 6, mostText: '六' },
};

export const roleNames = Object.keys(roles) as Role[];

/** The company's names of the positions, by the system's. */
export type PositionNames = Record<string, string | undefined>;

export const positionOf = (role: Role, names: PositionNames): string => names[roles[role].position] ?? roles[role].position;

/** The same from the server. If it fails, the user is told, and reads the system's names. */
export const positionNames = (rel: PermissionRecord): Promise<PositionNames> =>
  dispatchApi
    .getRankPositionNameBySysNames(withRel({ positionNames: roleNames.map((role) => roles[role].position).join(',') }, rel))
    // oxlint-disable-next-line local/unknown-is-not-none -- only names.
    .catch((message: unknown) => {
      unit.Toast.show(message);
      return {};
    });

/** Who was sent to a plan already. */
export const dispatchedTo = (plan: DispatchQuery, rel: PermissionRecord): Promise<DispatchRecord[]> =>
  dispatchApi.getDispatchList(withRel(plan, rel));

/** A row that offers the staff who hold the role's position. Without a role it offers nobody. */
export function workerField(title: string, role: Role | undefined): FormField<{ staffName?: unknown }> {
  const query = () => ({ positionName: role && roles[role].position });
  const load = choices(vodidiHuman.getStaffNameListByPosNameAndDate, staffLabel, 'staffId', query);
  const field = select(title, 'staffName', 'staffName', role ? load : async () => []);
  return Object.assign(field, { required: true });
}

/** Somebody chosen for a stock-in. */
export interface Helper {
  label: string;
  value?: string;
}

/** What the user reads who adds one helper too many. */
export type FullText = (role: Role) => string;

const fullText: FullText = (role) => `${roles[role].position}最多添加${roles[role].mostText}个`;

/** The helpers with one more, or why that one is refused. */
export function addHelper(role: Role, helpers: Helper[], added: Helper, textOf = fullText): Helper[] | string {
  const { position, most } = roles[role];
  if (helpers.length >= most) return textOf(role);
  return helpers.some(({ value }) => String(value) === String(added.value)) ? `${position}已存在` : [...helpers, added];
}

/** A helper as the server names the staff of a plan. The label is name and number. */
export const toWorker = (dispatchType: Role, { label, value }: Helper): Worker => ({
  staffId: value,
  staffName: label.split(' ')[0],
  dispatchType,
});

export const toWorkers = (role: Role, helpers: Helper[]): Worker[] => helpers.map((helper) => toWorker(role, helper));

export const serial = (index: number): string => unit.serialNumber(index + 1);

/** Somebody sent to a plan ahead of its stock-in. */
export type Job = DispatchRecord & { dispatchType: Role };

export const isJob = (record: DispatchRecord): record is Job => roleNames.some((role) => role === record.dispatchType);

/** The same for the staff of a plan, where nobody stands twice whatever the role. */
export function addJob(jobs: Job[], added: Job): Job[] | string {
  const { position, most, mostText } = roles[added.dispatchType];
  if (jobs.some(({ staffId }) => String(staffId) === String(added.staffId))) return '已存在';
  const sameRole = jobs.filter(({ dispatchType }) => dispatchType === added.dispatchType);
  return sameRole.length >= most ? `${position}最多添加${mostText}位` : [...jobs, added];
}
