import type { CashAccount } from '@/api/records/issuing/vehicleSales';
import { vodidiFinance } from '@/api/vodidiFinance';
import type { Chosen, FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';

/** Where a customer's money goes. */
export const accountField = (): FormField<{ account?: Chosen<CashAccount> }> => ({
  type: 'select',
  title: '账号名称',
  name: 'account',
  required: true,
  attr: {
    placeholder: '请选择账号名称',
    searchName: 'accountName',
    list: choices(vodidiFinance.getInternetCashAccount, 'accountName', 'serviceId'),
  },
});
