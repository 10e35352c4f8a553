/*
 * Loads the companies for a choice field, labelled with the full name or else the short one, with
 * companyId as the value that is kept.
 */
import { vodidiSale } from '@/api/vodidiSale';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, type Named } from '@/components/form/lookup';

export const companies = (): ChoiceLoader =>
  choices(vodidiSale.getSaleCompanyPolicyStaff, ({ companyName, shortname }) => companyName || shortname, 'companyId');

/** One of the company's customers. */
export const companyField = <Name extends string>(name: Name, list = companies()): Named<Name> =>
  choiceField('客户名称', name, 'customerName', list);
