/*
 * Builds a select field for a company, searched by customerName and loaded in pages of 20. A
 * company without a full name is shown by its short one, and the caller's permission record
 * reaches the list through withRel.
 */
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';

export const companies = (rel: PermissionRecord) =>
  choices(
    vodidiSale.getSaleCompanyPolicyStaff,
    ({ companyName, shortname }) => companyName || shortname,
    'companyId',
    () => withRel({}, rel),
  );

/** One of the company's customers. */
export const companyField = <Name extends string>(name: Name, rel: PermissionRecord): FormField & { name: Name } => ({
  type: 'select',
  title: '客户名称',
  name,
  attr: {
    placeholder: '请选择',
    searchName: 'customerName',
    currentPageName: 'currentPage',
    params: { pageSize: 20 },
    list: companies(rel),
  },
});
