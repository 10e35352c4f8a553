import { account } from '@/api/account';
import type { FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';

/** The picker of companies that are on the platform, and no customers yet. */
export const strangerPicker = (rel: PermissionRecord): FieldSettings => ({
  searchName: 'companyName',
  currentPageName: 'currentPage',
  params: { pageSize: 20 },
  list: choices(account.crmCompanySearchForCustomer, 'companyName', 'companyId', () => withRel({}, rel)),
});
