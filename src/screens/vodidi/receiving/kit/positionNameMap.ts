import { type Role, roleNames, roles } from '../dispatch/roles';

/** The role in which the staff of a position work on a plan. */
export const positionNameMap: Record<string, Role | undefined> = Object.fromEntries(roleNames.map((role) => [roles[role].position, role]));
