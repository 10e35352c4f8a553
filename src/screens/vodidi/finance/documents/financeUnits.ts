import { account } from '@/api/account';
import type { FieldSettings } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';

/** Companies and offices outside with which accounts are settled. */
export const financeUnits = (rel: PermissionRecord) =>
  choices(account.unitNameListAllGetForFinance, 'label', 'value', () => withRel({}, rel));

export const financeUnitField = <Name extends string>(
  title: string,
  name: Name,
  rel: PermissionRecord,
  more?: FieldSettings,
): Named<Name> => ({ ...choiceField(title, name, 'selectStr', financeUnits(rel), more), required: true });
