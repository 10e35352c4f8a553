import type { CountedDepartment } from '@/api/records/people/own';
import { vodidiHuman } from '@/api/vodidiHuman';

export interface DepartmentRow extends CountedDepartment {
  /** "local" if only people who belong directly to the department are listed. */
  type?: 'local';
}

const below = async (departmentId: DepartmentRow['departmentId']): Promise<DepartmentRow[]> =>
  (await vodidiHuman.getMyDepartmentInfoList({ departmentId })) ?? [];

/** The departments below one. At the top: the user's own ones, with the people who belong directly to them, and those below them. */
export async function departmentsIn(departmentId?: DepartmentRow['departmentId']): Promise<DepartmentRow[]> {
  if (departmentId) return below(departmentId);
  const own = (await vodidiHuman.getMyDepartmentInfoList({})) ?? [];
  const parts = await Promise.all(own.map((department) => below(department.departmentId)));
  const direct = own.map((department, index): DepartmentRow => {
    const elsewhere = parts[index]!.reduce((sum, { count }) => sum + (count ?? 0), 0);
    return { ...department, type: 'local', count: Math.max(0, (department.count ?? 0) - elsewhere) };
  });
  return [...direct, ...parts.flat()];
}
