import { account } from '@/api/account';
import type { FieldSettings } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';

/** Companies and offices with which the company settles accounts. */
export const financeUnits = () => choices(account.unitNameListAllGetForFinance, 'label', 'value');

export const financeUnitField = <Name extends string>(title: string, name: Name, more?: FieldSettings): Named<Name> => ({
  ...choiceField(title, name, 'selectStr', financeUnits(), more),
  required: true,
});
