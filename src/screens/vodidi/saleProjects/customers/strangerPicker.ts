import { account } from '@/api/account';
import type { FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';

/** The picker of companies that are on the platform, and no customers yet. */
export const strangerPicker = (): FieldSettings => ({
  searchName: 'companyName',
  list: choices(account.crmCompanySearchForCustomer, 'companyName', 'companyId'),
});
