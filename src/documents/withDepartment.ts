import { call, type Id } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { readPage } from '@/components/list/readPage';
import { isSame } from '@/core/trees';
import type { Page } from './operation';

interface Chosen {
  staffId?: Id;
  staffName?: string;
  departmentId?: Id;
  departmentName?: string;
}

const lookups = [vodidiHuman.staffListSearchByName, vodidiHuman.getAllStaffByDepartmentId];

/** A person who was chosen in a form, with their department. Not every server's look-ups for staff tell it, so both are asked. */
export async function withDepartment<Person extends Chosen | undefined>(person: Person, read: Page['read']): Promise<Person> {
  const { staffId, staffName, departmentId: known } = person ?? {};
  if (!staffId || known) return person;
  for (const lookup of lookups) {
    const { rows } = readPage(await read(call(lookup, { staffName, currentPage: 1, pageSize: 100 })));
    const { departmentId, departmentName } = rows.find((other) => isSame(other.staffId, staffId)) ?? {};
    if (departmentId) return { ...person, departmentId, departmentName };
  }
  return person;
}
