import { account } from '@/api/account';
import type { DealingsUnit, DealingsUnitQuery } from '@/api/records/administration/owned';
import type { Chosen } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';

export type ChosenUnit = Chosen<DealingsUnit>;

/** The field for a company or office that is paid: a seller, an agency, an authority. */
export const unitField = <Name extends string>(title: string, name: Name, typeList: DealingsUnitQuery['typeList']): Named<Name> => ({
  ...choiceField(title, name, 'unitName', choices(account.getDealingsUnitInfoPage, 'unitName', 'unitId', { typeList }), {
    placeholder: `请选择${title}`,
  }),
  required: true,
});
