import { group, json, type Page, type PageQuery } from './endpoint';

type NamedCustomer = { companyId?: string | number; companyName?: string };

export const crmCustomer = group('crmCustomer', {
  getSearchBrand: json(),
  getBuyPreferenceAdd: json(),
  getBuyPreferenceUpdate: json(),
  getListBuyPreference: json(),
  getComprehensiveValueCustomerPage: json(),
  getCrmCustomerListDown: json<PageQuery & { companyName?: string }, Page<NamedCustomer>>(),
  getCustomer: json(),
  getCustomerList: json(),
  getCustomerPageDown: json<PageQuery & { companyName?: string }, Page<NamedCustomer>>(),
  getSearchCustomer: json(),
  getCustomerChannel: json(),
  getSearchCustomerComposite: json(),
  getCustomerStaffPortrait: json(),
  getPageListDown: json(),
  getIdentityByCustomerType: json<PageQuery & { crmCustomerType?: string }, Page<string>>(),
  getPortrait: json(),
  getListPurchaseByMonth: json(),
  getListPurchaseByOther: json(),
  getListSaleRank: json(),
});
