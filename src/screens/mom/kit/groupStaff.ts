import { momCommon } from '@/api/momCommon';
import type { GroupStaff, LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { TeamMember } from '@/api/records/mom/rework';
import { type FormField, type FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { call } from '@/api/endpoint';
import type { Page } from '@/documents/operation';
import { staffLabel } from '@/vocabulary/staff';

const asked = ({ lineSchedulingId, procedureAttributeId }: LineProcedureRow) => ({
  lineSchedulingId: lineSchedulingId ?? '',
  procedureAttributeId,
});

/** Who works in the row's team in its shift. */
export const groupStaffOf = async (row: LineProcedureRow, page: Page): Promise<GroupStaff[]> =>
  (await page.read(call(momCommon.getGroupStaff, asked(row)))) ?? [];

/** The value by which a team member is chosen. Some members have no id. */
export const memberKey = ({ staffId, staffName }: TeamMember): string | undefined => staffId || staffName;

/** The field for one or several members of the row's team. */
export const groupStaffField = <Name extends string>(
  title: string,
  name: Name,
  row: LineProcedureRow,
  attr: FieldSettings = {},
): FormField & { name: Name } => ({
  type: 'select',
  title,
  name,
  attr: { showSearchBar: false, list: choices(momCommon.getGroupStaff, staffLabel, 'staffId', () => asked(row)), ...attr },
});
