import type { CountedDepartment } from '@/api/records/people/own';
import { vodidiHuman } from '@/api/vodidiHuman';

export interface DepartmentRow extends CountedDepartment {
  /** "local": only who belongs to the department itself. */
  type?: 'local';
}

const below = async (departmentId: DepartmentRow['departmentId']): Promise<DepartmentRow[]> =>
  (await vodidiHuman.getMyDepartmentInfoList({ departmentId })) ?? [];

/** Those below a department; at the top the user's own ones, which count who works in none below them, and all of these. */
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
