import type { NamedStaff } from '@/api/records/people/hrRecord';
import type { SubsidyEntry } from '@/api/records/people/pay';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';

export interface SubsidyForm {
  departmentName?: Choice;
  staffName?: Chosen<NamedStaff>;
  type?: Choice;
  money?: Choice;
}

/** A subsidy as the server takes it. Throws what is wrong with it. */
export function subsidyEntry({ departmentName, staffName, type, money }: SubsidyForm): SubsidyEntry {
  const department = lastLevel(departmentName);
  return {
    staffId: staffName?.value,
    staffName: staffName?.staffName ?? '',
    staffNo: staffName?.staffNo ?? '',
    departmentId: department?.value,
    departmentName: department?.label ?? '',
    staffSubsidyTypeId: type?.value ?? '',
    staffSubsidyTypeName: type?.label ?? '',
    money: textOf(money),
  };
}

/** The subsidies with one more. If the person has this type already, the same array is returned. */
export function addSubsidy(lines: SubsidyEntry[], values: SubsidyForm): SubsidyEntry[] {
  const added = subsidyEntry(values);
  const isThere = lines.some(
    ({ staffId, staffSubsidyTypeId }) => isSame(staffId, added.staffId) && isSame(staffSubsidyTypeId, added.staffSubsidyTypeId),
  );
  return isThere ? lines : [...lines, added];
}
