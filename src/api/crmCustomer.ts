import { group, json } from './endpoint';

export const crmCustomer = group('crmCustomer', {
  getSearchBrand: json(),
  getBuyPreferenceAdd: json(),
  getBuyPreferenceUpdate: json(),
  getListBuyPreference: json(),
  getComprehensiveValueCustomerPage: json(),
  getCrmCustomerListDown: json(),
  getCustomer: json(),
  getCustomerList: json(),
  getCustomerPageDown: json(),
  getSearchCustomer: json(),
  getCustomerChannel: json(),
  getSearchCustomerComposite: json(),
  getCustomerStaffPortrait: json(),
  getPageListDown: json(),
  getIdentityByCustomerType: json(),
  getPortrait: json(),
  getListPurchaseByMonth: json(),
  getListPurchaseByOther: json(),
  getListSaleRank: json(),
});
