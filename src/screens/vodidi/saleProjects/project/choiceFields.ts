import { vodidiSale } from '@/api/vodidiSale';
import type { ChoiceLoader } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';

export const companies = (rel: PermissionRecord): ChoiceLoader =>
  choices(
    vodidiSale.getSaleCompanyPolicyStaff,
    ({ companyName, shortname }) => companyName || shortname,
    'companyId',
    () => withRel({}, rel),
  );

/** One of the company's customers. */
export const companyField = <Name extends string>(name: Name, rel: PermissionRecord, list = companies(rel)): Named<Name> =>
  choiceField('客户名称', name, 'customerName', list);
